#include "field/chara/trigger/EmotionController.h"

#include "platform/draw/SpriteRenderer.h"

COMPONENT(EmotionController)

namespace {

constexpr float SCALE_TIME = 0.2f;  // from hidden to shown, or back
constexpr float DEF_POS_Y = 0.4f;
constexpr float FULL_STRENGTH_ABOVE = 0.51f;

}  // namespace

void EmotionController::RequestShowProc(float _alpha) {
    GetSpriteRenderer().Tint.a = _alpha;
    if (!std::exchange(m_now_show, true)) ScaleTo(m_add_scale);
}

void EmotionController::RequestHideProc(bool _skip_anim) {
    if (_skip_anim) return HideIcon();
    if (std::exchange(m_now_show, false)) ScaleTo(0);
}

void EmotionController::HideIcon() {
    m_scaling.reset();
    m_now_show = false;
    Owner().Place.SetScale({0, 0, 1});
}

/// Turning back half-way takes half the time.
void EmotionController::ScaleTo(float _scale) {
    m_scale_from = Owner().Place.Scale().x;
    m_scale_to = _scale;
    m_scaling.emplace(Clock::Now(), std::abs(m_scale_to - m_scale_from) / m_add_scale * SCALE_TIME);
}

void EmotionController::OnStep() {
    if (!m_scaling) return;
    const float scale = Lerp(m_scale_from, m_scale_to, m_scaling->Rate(Clock::Now()));
    Owner().Place.SetScale({scale, scale, 1});
    if (m_scaling->Done(Clock::Now())) m_scaling.reset();
}

void EmotionController::SetPosition(float _add_scale, Vec3 _pos, bool _def_cancel) {
    Owner().Place.SetLocal(_pos + Vec3(0, _def_cancel ? 0 : DEF_POS_Y));
    m_add_scale = _add_scale > 0 ? 1 / _add_scale : 1;
}

bool EmotionController::IsTouch(Vec2 _point) const { return m_now_show && GetSpriteBounds().Contains(_point); }
bool EmotionController::IsFullStrength() const { return GetSpriteAlpha() > FULL_STRENGTH_ABOVE; }
Rect EmotionController::GetSpriteBounds() const { return GetSpriteRenderer().Bounds(); }
float EmotionController::GetSpriteAlpha() const { return GetSpriteRenderer().Tint.a; }
SpriteRenderer& EmotionController::GetSpriteRenderer() const { return Owner().GetOrAdd<SpriteRenderer>(); }
