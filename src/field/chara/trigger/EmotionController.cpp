/*
 * Pops an icon in and out by scaling its object, and lifts it clear of the leader. A request only
 * starts a ramp, which OnStep then applies frame by frame. SetPosition supplies the base place and
 * the full scale that both the ramp and the lift build on. Requests may be repeated, since
 * m_now_show lets only a change start a new ramp.
 */
#include "field/chara/trigger/EmotionController.h"

#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "platform/draw/SpriteRenderer.h"

COMPONENT(EmotionController)

namespace {

constexpr float SCALE_TIME = 0.2f;  // from hidden to shown, or back
constexpr float DEF_POS_Y = 0.4f;
constexpr float FULL_STRENGTH_ABOVE = 0.51f;
constexpr float LIFT_SPEED = 2;  // world units a second

}  // namespace

void EmotionController::RequestShowProc(float _alpha) {
    // Set on each request, so a shown icon can change between half and full strength without
    // popping in again.
    GetSpriteRenderer().Tint.a = _alpha;
    // Has to come before m_now_show is set: an icon that is still hidden takes its lift at once,
    // while a shown one glides there.
    ClearLeader();
    if (!std::exchange(m_now_show, true)) ScaleTo(m_add_scale);
}

/// Moves over the leader's head where it would cover the leader, who stands behind the one with the icon.
void EmotionController::ClearLeader() {
    constexpr float REACH = Util_Game::CELL_SIZE / 2;  // to each side
    const Object* leader = CharacterManager::Instance()->MainPlayer_GetTransform();
    if (!leader) return;
    const Vec2 feet = leader->Place.World().xy(), place = Owner().Parent()->Place.ToWorld(m_place).xy();
    // With the leader's feet at 1.2 and the icon at 1.4 this is 1.2 + 0.4 - 1.4 = 0.2. That lies
    // between 0 and 0.4, so the icon rises by 0.2.
    const float to_head = feet.y + DEF_POS_Y - place.y;
    const bool covers = std::abs(feet.x - place.x) < REACH && to_head > 0 && to_head < DEF_POS_Y;
    const float lift = covers ? to_head : 0, most = LIFT_SPEED * Clock::Delta();
    m_lift = m_now_show ? std::clamp(lift, m_lift - most, m_lift + most) : lift;
    // The lift is measured in the world; m_add_scale converts it to the units of the scaled
    // parent.
    Owner().Place.SetLocal(m_place + Vec2{0, m_lift * m_add_scale});
}

void EmotionController::RequestHideProc(bool _skip_anim) {
    if (_skip_anim) return HideIcon();
    if (std::exchange(m_now_show, false)) ScaleTo(0);
}

void EmotionController::HideIcon() {
    // A ramp left running would scale the icon up again in the next OnStep.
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
    // Dropped only after the scale has been applied, so the last step of the ramp still counts.
    if (m_scaling->Done(Clock::Now())) m_scaling.reset();
}

void EmotionController::SetPosition(float _add_scale, Vec3 _pos, bool _def_cancel) {
    m_place = _pos.xy() + Vec2{0, _def_cancel ? 0 : DEF_POS_Y};
    Owner().Place.SetLocal(m_place);
    // A parent scaled by 2 gives 0.5. Zero or less gives 1, which avoids a division by zero here
    // and in ScaleTo.
    m_add_scale = _add_scale > 0 ? 1 / _add_scale : 1;
}

bool EmotionController::IsTouch(Vec2 _point) const { return m_now_show && GetSpriteBounds().Contains(_point); }
// The limit lies just above HALF_ALPHA, so an icon at half strength does not pass.
bool EmotionController::IsFullStrength() const { return GetSpriteAlpha() > FULL_STRENGTH_ABOVE; }
Rect EmotionController::GetSpriteBounds() const { return GetSpriteRenderer().Bounds(); }
float EmotionController::GetSpriteAlpha() const { return GetSpriteRenderer().Tint.a; }
SpriteRenderer& EmotionController::GetSpriteRenderer() const { return Owner().GetOrAdd<SpriteRenderer>(); }
