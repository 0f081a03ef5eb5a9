/*
 * Each step computes the position or the alpha afresh from the clock instead of adding to it, so
 * elements in the same mode stay in step whenever they were created.
 */
#include "ui/layout/UtilUIAnim.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "platform/interface/Image.h"
#include "platform/interface/UIRect.h"
#include "ui/layout/IdleSwing.h"

COMPONENT(UtilUIAnim)
COMPONENT(UtilUIAnim_Img)

namespace {

constexpr double FADE_SPEED = 1.5;

}  // namespace

void UtilUIAnim::Sway(UIRect& _target, eAnim _anim) {
    // This replaces the coordinate, so the element swings around 0 and not around its former
    // place.
    if (_anim == eAnim::Pingpong_X) Util_Extension::SetAnchoredPositionX(_target, IdleSwing::Offset());
    if (_anim == eAnim::Pingpong_Y) Util_Extension::SetAnchoredPositionY(_target, IdleSwing::Offset());
}

void UtilUIAnim::OnStep() {
    if (m_target) Sway(*m_target, m_anim);
}

void UtilUIAnim_Img::OnStep() {
    if (!m_target) return;
    if (m_anim == UtilUIAnim::eAnim::Pingpong_Alpha) {
        // Wrapping before the cast keeps the float precise in long sessions. After 1 second the
        // time is 1.5 and the alpha 0.5.
        const auto time = static_cast<float>(std::fmod(Clock::Now() * FADE_SPEED, 2));
        Util_Extension::SetAlpha(*m_target, Util::Pingpong(time, 1));
    }
    UtilUIAnim::Sway(m_target->Place(), m_anim);
}
