/*
 * Ties together a party member's picture, facing, shadow and trail. A direction passes from
 * UpdateDirection, which stores it in m_move_dir or lets the route choose, to
 * UpdateDirectionAnimation, the gate where a fixed facing holds changes of the picture back. New
 * sheets go through Anim_SetXml, those of emotions too, because the sheet decides whether there is
 * a shadow. The graphic and the trail may be missing, and calls that need them are then skipped.
 */
#include "field/chara/party/BaseCharacterController.h"

#include "app/base/Util_Extension.h"
#include "app/cache/UserCacheManager.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/BaseCharacterMove.h"
#include "field/chara/party/FollowController.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/object/TimedChange.h"

COMPONENT(BaseCharacterController)

// Life

void BaseCharacterController::Initialize() {
    RequestAllCache();
    m_self_active = m_self_active_temp = true;
    m_is_anim_change_skip = false;
    Move_Initialize();
    Tgt_Initialize();
}

void BaseCharacterController::RequestAllCache() {
    m_anim_ctrl = Get<Chara_GraphicInterface>();
    m_move_ctrl = Get<BaseCharacterMove>();
    m_follow_ctrl = Get<FollowController>();
}

void BaseCharacterController::OnStart() {
    // Looks again, so a sibling that wasn't there yet at Initialize is found now.
    RequestAllCache();
    if (m_layer_type == eLayerType::None || !m_anim_ctrl) return;
    CharaLayerManager::Instance()->EntryList(Owner(), {m_layer_type, 0, m_layer_priority},
                                             m_anim_ctrl->GetMeshRenderer());
}

void BaseCharacterController::OnDestroy() {
    // The manager may already be gone when the object is destroyed.
    if (CharaLayerManager* layers = CharaLayerManager::Instance()) layers->RemoveList(Owner());
}

void BaseCharacterController::SetActive(bool _enable) {
    // m_skip_enable holds back showing alone; hiding still gets through.
    if (m_skip_enable && _enable) return;
    m_self_active = _enable;
    if (m_anim_ctrl) m_anim_ctrl->SetViewEnable(_enable);
    UserCacheManager::Light_SetShadowEnable(Owner(), _enable);
    Shadow_SetActive(_enable);
}

// The sheet

void BaseCharacterController::Anim_SetXml(XmlAnim _data) {
    if (!m_anim_ctrl || !_data) return;
    // Must be read before _data is moved away, and set before Shadow_SetActive, which uses it.
    // Passing m_self_active there keeps a hidden character's shadow hidden under the new sheet.
    m_shadow_enable = _data->GetFrameCY(0) == 0;
    m_anim_ctrl->ChangeSheet(std::move(_data));
    Shadow_SetActive(m_self_active);
}

void BaseCharacterController::Anim_SetEmoXml(XmlAnim _data, int _anim_number, bool _loop, int _repeat_cnt) {
    // Both the swap and the way back go through Anim_SetXml, so the shadow follows each sheet.
    m_emotion.Begin(
        m_anim_ctrl.Get(), [this](XmlAnim sheet) { Anim_SetXml(std::move(sheet)); }, std::move(_data), _anim_number,
        _loop, _repeat_cnt);
}

void BaseCharacterController::Anim_RevertPrevXml() {
    m_emotion.Revert(m_anim_ctrl.Get(), [this](XmlAnim sheet) { Anim_SetXml(std::move(sheet)); });
}

bool BaseCharacterController::Anim_IsRunning() const {
    return m_self_active && m_anim_ctrl && m_anim_ctrl->IsAnimRunning();
}

// Facing

Vec2 BaseCharacterController::GetAnimDirection() const {
    return eAnimDirExtension::GetVector(m_anim_ctrl ? m_anim_ctrl->m_dir : ePlayDir::Down);
}

ePlayerAnimationKind BaseCharacterController::GetPlayerAnimationKind() const {
    if (!m_anim_ctrl || m_anim_ctrl->GetAction() == eFixActionType::Idle) return ePlayerAnimationKind::Idle;
    // The dash is asked of CharacterManager, so it isn't this character's own speed that tells
    // running from walking.
    return CharacterManager::Instance()->GetNowDash() ? ePlayerAnimationKind::Run : ePlayerAnimationKind::Walk;
}

void BaseCharacterController::UpdateDirection(Vec2 _dir) {
    if (m_tgt_enable) {
        Tgt_CheckDirection();
    } else {
        m_move_dir = _dir;
    }
    UpdateDirectionAnimation();
}

void BaseCharacterController::UpdateDirectionUseDash(Vec2 _dir) {
    UpdateDirection(_dir);
    // Standing counts as running here, so the animation goes back to full speed: 1 instead of the
    // 0.5 for walking.
    const bool walks = m_move_enable && !CharacterManager::Instance()->GetNowDash();
    UpdateAnimationSpdSetWalk(walks ? ePlayerAnimationKind::Walk : ePlayerAnimationKind::Run);
}

void BaseCharacterController::UpdateAnimationSpdSetWalk(ePlayerAnimationKind _kind) {
    constexpr float WALK_ANIM_SPD = 0.5f, RUN_ANIM_SPD = 1;
    if (!m_anim_ctrl || _kind == ePlayerAnimationKind::Idle) return;
    m_anim_ctrl->SetAnimationSpd(_kind == ePlayerAnimationKind::Walk ? WALK_ANIM_SPD : RUN_ANIM_SPD);
}

void BaseCharacterController::UpdateDirectionAnimation(Vec2 _dir) {
    UpdateDirectionAnimation(_dir,
                             Util_Extension::ApproximatelyZero(_dir) ? eFixActionType::Idle : eFixActionType::Move);
}

void BaseCharacterController::UpdateDirectionAnimation(Vec2 _dir, eFixActionType _action) {
    // While the facing is fixed, changes of action are dropped too, not just turns.
    if (!m_anim_ctrl || !m_anim_ctrl->IsPlaying || m_is_anim_change_skip) return;
    m_anim_ctrl->SetAnimationFromDirection(_dir, _action, false);
}

void BaseCharacterController::TurnTo(Vec2 _point) {
    UpdateDirectionAnimation(FieldGeometry::Normalized(_point - GetPosition()), eFixActionType::Idle);
}

void BaseCharacterController::AnimDirectionFixed(ePlayDir _dir) {
    // Turns first, since the flag would make this call return early. For the same reason a second
    // fixed direction has no effect until the first is released.
    UpdateDirectionAnimation(eAnimDirExtension::GetVector(_dir));
    m_is_anim_change_skip = true;
}

void BaseCharacterController::AnimStop() {
    if (m_is_anim_change_skip) CharacterManager::Instance()->Player_AnimDirectionFixedRelease();
    // Cleared before the update below, which would otherwise return early; the picture then takes
    // m_move_dir again.
    m_is_anim_change_skip = false;
    UpdateDirectionAnimation();
}

// The trail

void BaseCharacterController::Follow_Initialize() {
    if (m_follow_ctrl) m_follow_ctrl->Initialize();
}

void BaseCharacterController::Follow_StopTask() {
    if (m_follow_ctrl) m_follow_ctrl->KillTask();
}

void BaseCharacterController::Follow_UpdateDelayFunction() {
    if (m_follow_ctrl) m_follow_ctrl->UpdateDelayFunction();
}

void BaseCharacterController::Follow_UpdatePosition(Vec2 _pos, ePlayerAnimationKind _kind) {
    if (m_follow_ctrl) m_follow_ctrl->UpdatePosition(_pos, _kind);
}

void BaseCharacterController::Follow_UpdateStop() {
    if (m_follow_ctrl) m_follow_ctrl->StopMove();
}

// The shadow

void BaseCharacterController::Shadow_SetActive(bool _enable) { Shadow_SetEnable(_enable && m_shadow_enable); }
void BaseCharacterController::Shadow_SetEnable(bool _enable) {
    if (m_shadow_renderer) m_shadow_renderer->SetEnabled(_enable);
}
std::shared_ptr<Sprite> BaseCharacterController::Shadow_GetSprite() const { return m_shadow_renderer->Picture; }
Transform& BaseCharacterController::Shadow_GetTransform() const { return m_shadow_renderer->Owner().Place; }
// A sheet without a shadow reads as 0, whatever the renderer still holds.
float BaseCharacterController::Shadow_GetAlpha() const {
    return m_shadow_enable && m_shadow_renderer ? m_shadow_renderer->Tint.a : 0;
}

void BaseCharacterController::Shadow_SetAlpha(float _alpha) {
    if (m_shadow_enable && m_shadow_renderer) m_shadow_renderer->Tint.a = _alpha;
}

void BaseCharacterController::Shadow_StartFade(float _time, float _start_a, float _end_a) {
    // Each step goes through Shadow_SetAlpha, so a change to a sheet without a shadow in the
    // middle of a fade leaves the opacity where it was.
    Start(TimedChange(_time, [=, this](float rate) { Shadow_SetAlpha(Lerp(_start_a, _end_a, rate)); }));
}
