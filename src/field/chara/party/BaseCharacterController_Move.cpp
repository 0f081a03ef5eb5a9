#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/BaseCharacterController.h"
#include "field/chara/party/BaseCharacterMove.h"
#include "field/chara/tables/eRiderExtension.h"
#include "savedata/SaveDataManager.h"

using FieldGeometry::Normalized;

namespace {

// Sliding past a corner
constexpr float COL_CORRECT_STRAIGHT = 0.9f;  // a direction with this much of one axis is not diagonal
constexpr float COL_CORRECT_DIV_FIRST = 0.096f, COL_CORRECT_DIV_SECOND = 0.18f;  // how far it looks to each side
constexpr float COL_CORRECT_ADD = 0.25f;                                         // how much it bends its way
constexpr int COL_CORRECT_CHECK_SUB = 2;
constexpr float COL_CORRECT_AGAINST = 0.3f;  // how far to the other side a finger may point

/// Returns whether a finger on the screen may steer the leader. Keys may do so too then, but they always point in one
/// of the eight directions.
bool IsSteeredByFinger() { return SaveDataManager::Instance()->Sys_IsEqualMoveType(eSys_Move::Touch); }

}  // namespace

void BaseCharacterController::Move_Initialize() {
    m_move_enable = false;
    m_move_prev_pos = GetPosition();
    m_move_dir = {};
}

void BaseCharacterController::Move_SetPosition(Vec3 _pos) {
    Owner().Place.SetWorld(_pos);
    m_move_prev_pos = _pos.xy();
}

void BaseCharacterController::Move_Stop() {
    m_move_enable = false;
    m_move_dir = {};
    Follow_UpdateStop();
    AnimStop();
}

void BaseCharacterController::Move_OverwriteSpd(bool _enable, float _spd) {
    m_move_overwrite_spd_enable = _enable;
    m_move_overwrite_spd = _spd;
}

bool BaseCharacterController::CheckMoveDistanceOverOneChipSize() {
    if (m_move_total_distance < Util_Game::CELL_SIZE) return false;
    m_move_total_distance = std::fmod(m_move_total_distance, Util_Game::CELL_SIZE);
    return true;
}

// One frame

void BaseCharacterController::Move_Update(bool _ext_move, Vec2 _ext_vec) {
    if (!_ext_move && (!m_move_ctrl || !m_move_ctrl->IsMove)) return;
    Move_UpdateSpeed();
    if (!_ext_move && !m_move_enable) return;

    const Vec2 start = GetPosition();
    const float step = Move_GetStep();
    const Vec2 walked = m_tgt_enable ? Tgt_Update(step) : Move_Walk(step);
    Util_Extension::SetPositionXY(Owner().Place, _ext_move ? walked + _ext_vec : walked);
    if (m_coll_enable) Move_DoCollision();
    Coll_ReleaseStartContain();
    m_move_prev_pos = GetPosition();
    if (m_tgt_enable) Tgt_CheckHeadway();

    if (m_self_kind != eCharacterKind::Main) return;
    Follow_UpdatePosition(GetPosition(), GetPlayerAnimationKind());
    m_move_total_distance += (GetPosition() - start).Length();
}

void BaseCharacterController::Move_UpdateSpeed() {
    if (!m_move_ctrl) return;
    const bool is_steered = !Util_Extension::ApproximatelyZero(m_move_dir);
    if (!is_steered && !m_move_enable) return;
    m_move_ctrl->SetMoveSpd(is_steered);
    m_move_enable = is_steered || !m_move_ctrl->IsMinSpd();
    if (!m_move_enable) Follow_UpdateStop();
}

float BaseCharacterController::Move_GetStep() const { return FieldGeometry::StepOfFrame(Move_GetSpeed()); }

float BaseCharacterController::Move_GetSpeed() const {
    const float own = m_move_ctrl ? m_move_ctrl->GetMoveSpd() : 0;
    const float speed =
        CharacterManager::Instance()->CalcDashMove(m_move_overwrite_spd_enable ? m_move_overwrite_spd : own);
    return speed * eRiderExtension::GetSpdRate(SaveDataManager::Instance()->User_GetRiderType());
}

/// Returns where the given direction takes it, before collision.
Vec2 BaseCharacterController::Move_Walk(float _step) const {
    const bool snaps = CharacterManager::Instance()->IsMoveDirectionEight();
    const Vec2 direction = Normalized(snaps ? Util_Extension::ConvertEightDirection(m_move_dir) : m_move_dir);
    const Vec2 target = GetPosition() + direction * _step;
    const bool may_slide = snaps && m_self_kind == eCharacterKind::Main;
    return may_slide ? Move_EightDirMoveByDestHitCheck(target, direction, _step) : target;
}

/// Bends a blocked step towards the side that is open nearby, so that the leader slips into doors and past corners.
Vec2 BaseCharacterController::Move_EightDirMoveByDestHitCheck(Vec2 _target, Vec2 _move_dir, float _step) const {
    const Vec2 here = GetPosition();
    if (!Coll_IsCollision(_target, here)) return _target;
    const bool is_vertical = std::abs(_move_dir.y) >= COL_CORRECT_STRAIGHT;
    if (!is_vertical && std::abs(_move_dir.x) < COL_CORRECT_STRAIGHT) return here + Normalized(m_move_dir) * _step;

    const Vec2 side = is_vertical ? Vec2{1, 0} : Vec2{0, 1};
    sCollOptions narrow;
    (is_vertical ? narrow.SubW : narrow.SubH) = COL_CORRECT_CHECK_SUB;
    for (const float reach : {COL_CORRECT_DIV_FIRST, COL_CORRECT_DIV_SECOND}) {
        const bool is_plus_blocked = Coll_IsCollision(_target + side * reach, _target, narrow);
        const bool is_minus_blocked = Coll_IsCollision(_target - side * reach, _target, narrow);
        if (is_plus_blocked && is_minus_blocked) break;
        if (!is_plus_blocked && !is_minus_blocked) continue;
        const Vec2 open = is_plus_blocked ? side * -1 : side;
        // At the map's edge the view stands still. The finger would call the leader back, and he would tremble.
        const float towards_finger = m_move_dir.x * open.x + m_move_dir.y * open.y;
        if (IsSteeredByFinger() && towards_finger < -COL_CORRECT_AGAINST) break;
        return here + Normalized(_move_dir + open * COL_CORRECT_ADD) * _step;
    }
    return _target;
}
