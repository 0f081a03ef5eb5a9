#pragma once

#include "ui/button/Btn_Default.h"

/// Base of the buttons that move when they are pressed and write only afterwards, about a tenth of a second later.
/// The sound comes at the press. Until the button is idle again it ignores presses, and switched off on its way it
/// writes nothing.
class Btn_Animated : public Btn_Default {
public:
    void ButtonProc() override;
    bool IsAnimating() const { return bool(m_task); }
    /// Takes the present look as the one at rest, as every press does. So an idle button may be moved.
    virtual void Reset() = 0;

protected:
    struct sPhases {
        float m_first = 0.05f, m_second = 0.05f;  // seconds
        bool m_write_at_end = false;              // else in the frame after
    };
    virtual sPhases Phases() const { return {}; }
    /// How the button looks in its first phase (0) or its second (1), at a rate from 0 to 1.
    virtual void Apply(int _phase, float _rate) = 0;
    /// Exactly as at rest.
    virtual void Restore() = 0;
    virtual bool CanStart() { return !IsAnimating(); }

    void OnCreate() override;
    void OnDisable() override { StopAnim(); }
    void StopAnim();

private:
    Task Press_Async();
    TaskRef m_task;
};
