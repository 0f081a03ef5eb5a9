#pragma once

#include "ui/button/Btn_Animated.h"
#include "ui/layout/ILinkChildAnim.h"

/// Grows around its middle and comes back.
class Btn_Extend : public Btn_Animated, public ILinkChildAnim {
public:
    static constexpr float PUSH_SCALE = 1.2f, PUSH_TIME = 0.05f, PULL_TIME = 0.05f;
    bool m_force_kill_anim = false;  ///< a press during the animation writes the previous one and restarts

    void Reset() override;
    bool NowAnimProc() const override { return IsAnimating(); }
    UIRect* GetUIRect() const override;
    FIELDS(m_force_kill_anim)

protected:
    sPhases Phases() const override { return {PUSH_TIME, PULL_TIME, false}; }
    void Apply(int _phase, float _rate) override;
    void Restore() override;
    bool CanStart() override;

private:
    Vec2 m_start_scale{1, 1}, m_start_pivot{0.5f, 0.5f};
};
