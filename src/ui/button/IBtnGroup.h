#pragma once

#include <functional>

/// A button in a group where pushing one pulls the others back. The group gives it the callbacks for that.
class IBtnGroup {
public:
    virtual ~IBtnGroup() = default;
    virtual void SetPullAnim(std::function<void()> _func) = 0;
    virtual void RunPullAnim() = 0;
    virtual void SetFuncAlign(std::function<void()> _func) = 0;
    virtual void RunFuncAlign() = 0;
};
