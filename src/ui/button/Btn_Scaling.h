/*
 * Supplies only the look and the times of a shrinking press; Btn_Animated runs it.
 */
#pragma once

#include "ui/button/Btn_Animated.h"

/// Shrinks a little and comes back.
class Btn_Scaling : public Btn_Animated {
public:
    // SCALE_MIN is an absolute scale, not a factor of the resting one.
    static constexpr float TIME_SMALL = 0.05f, TIME_BIG = 0.05f, SCALE_MIN = 0.9f;
    void Reset() override;

protected:
    sPhases Phases() const override { return {TIME_SMALL, TIME_BIG, false}; }
    void Apply(int _phase, float _rate) override;
    void Restore() override;

private:
    Vec2 m_scale_init{1, 1};
};
