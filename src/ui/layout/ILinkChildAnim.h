#pragma once

class UIRect;

/// A button whose press moves an arrow beside it.
class ILinkChildAnim {
public:
    virtual ~ILinkChildAnim() = default;
    virtual bool NowAnimProc() const = 0;  ///< its press is being shown
    virtual UIRect* GetUIRect() const = 0;
};
