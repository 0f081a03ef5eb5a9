#pragma once

#include "ui/button/Btn_Default.h"

/// Base class of buttons that animate when pressed and write the latch afterwards, about a tenth of a second later.
/// The sound plays at the press. Presses are ignored during the animation, and a button that is disabled during it
/// writes nothing.
class Btn_Animated : public Btn_Default {
public:
    void ButtonProc() override;
    bool IsAnimating() const { return bool(m_task); }
    /// Forgets a press that has not been written yet.
    void StopAnim();
    /// Takes the current look as the resting one. Every press does this, so an idle button may be moved.
    virtual void Reset() = 0;

protected:
    struct sPhases {
        float m_first = 0.05f, m_second = 0.05f;  // seconds
        bool m_write_at_end = false;              // if false, it writes one frame after the end
    };
    virtual sPhases Phases() const { return {}; }
    /// Applies the look of the first (0) or second (1) phase, at a rate from 0 to 1.
    virtual void Apply(int _phase, float _rate) = 0;
    /// Restores the resting look exactly.
    virtual void Restore() = 0;
    virtual bool CanStart() { return !IsAnimating(); }

    void OnCreate() override;
    void OnDisable() override { StopAnim(); }

private:
    Task Press_Async();
    TaskRef m_task;
};
