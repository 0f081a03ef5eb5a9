/*
 * Scales the button to 1.2 and back, and puts back the scale and pivot that Reset stored.
 */
#include "ui/button/Btn_Extend.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/UIRect.h"

COMPONENT(Btn_Extend)
COMPONENT(ILinkChildAnim)

UIRect* Btn_Extend::GetUIRect() const { return Get<UIRect>(); }

void Btn_Extend::Reset() {
    m_start_scale = Owner().Place.Scale().xy();
    m_start_pivot = Owner().GetOrAdd<UIRect>().Pivot();
}

bool Btn_Extend::CanStart() {
    if (!IsAnimating()) return true;
    if (!m_force_kill_anim) return false;
    // StopAnim drops the task together with its pending write, so the earlier press is written
    // here first.
    SelfEvent();
    StopAnim();
    return true;
}

void Btn_Extend::Apply(int _phase, float _rate) {
    // Scale around the centre, whatever the template's pivot is.
    if (GetUIRect()->Pivot() != Vec2{0.5f, 0.5f}) Util_Extension::SetPivotFixPosition(*GetUIRect(), {0.5f, 0.5f});
    // From a resting scale of 1, a rate of 0.5 gives 1.1 in both phases.
    const float big = _phase == 0 ? _rate : 1 - _rate;
    const Vec2 scale = Lerp(m_start_scale, {PUSH_SCALE, PUSH_SCALE}, {big, big});
    Owner().Place.SetScale({scale.x, scale.y, 1});
}

void Btn_Extend::Restore() {
    Owner().Place.SetScale({m_start_scale.x, m_start_scale.y, 1});
    Util_Extension::SetPivotFixPosition(*GetUIRect(), m_start_pivot);
}
