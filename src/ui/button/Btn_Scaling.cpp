/*
 * Shrinks the button towards SCALE_MIN and returns it to the scale that Reset stored.
 */
#include "ui/button/Btn_Scaling.h"

COMPONENT(Btn_Scaling)

void Btn_Scaling::Reset() { m_scale_init = Owner().Place.Scale().xy(); }

void Btn_Scaling::Apply(int _phase, float _rate) {
    // Halfway through either phase, a resting scale of 1 gives 0.95.
    const float small = _phase == 0 ? _rate : 1 - _rate;
    const Vec2 scale = Lerp(m_scale_init, {SCALE_MIN, SCALE_MIN}, {small, small});
    Owner().Place.SetScale({scale.x, scale.y, 1});
}

void Btn_Scaling::Restore() { Owner().Place.SetScale({m_scale_init.x, m_scale_init.y, 1}); }
