#pragma once

#include <functional>

/// A button of a group in which one is pushed and pulls the others back. The group hands it the calls that do so.
class IBtnGroup {
public:
    virtual ~IBtnGroup() = default;
    virtual void SetPullAnim(std::function<void()> _func) = 0;
    virtual void RunPullAnim() = 0;
    virtual void SetFuncAlign(std::function<void()> _func) = 0;
    virtual void RunFuncAlign() = 0;
};
