#pragma once

class UIRect;

/// A button whose press moves an arrow beside it.
class ILinkChildAnim {
public:
    virtual ~ILinkChildAnim() = default;
    /// Returns true while the press animation runs.
    virtual bool NowAnimProc() const = 0;
    virtual UIRect* GetUIRect() const = 0;
};
