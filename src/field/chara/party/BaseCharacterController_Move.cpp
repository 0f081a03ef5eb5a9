#include <limits>

#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/BaseCharacterController.h"
#include "field/chara/party/BaseCharacterMove.h"
#include "field/chara/tables/eRiderExtension.h"
#include "field/map/MapScene.h"
#include "field/map/RouteSearch.h"
#include "field/map/data/AStar.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"

using FieldGeometry::Normalized;
using RouteSearch::HALF_CELL_UP;

namespace {

// Sliding past a corner
constexpr float COL_CORRECT_STRAIGHT = 0.9f;  // a direction with this much of one axis is not diagonal
constexpr float COL_CORRECT_DIV_FIRST = 0.096f, COL_CORRECT_DIV_SECOND = 0.18f;  // how far it looks to each side
constexpr float COL_CORRECT_ADD = 0.25f;                                         // how much it bends its way
constexpr int COL_CORRECT_CHECK_SUB = 2;

// Routes
constexpr int SIDE_SEARCH_CNT = 6;
constexpr float HELD_UP_TIME = 0.25f, GIVE_UP_TIME = 2, LEAST_HEADWAY = 0.001f;
constexpr int MOST_DETOURS = 5;  // or it might run to and fro for ever

Vec2 RoutePoint(int _p) { return AStar::ROOTS_POS.at(static_cast<size_t>(_p)); }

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
        return here + Normalized(_move_dir + side * (is_plus_blocked ? -COL_CORRECT_ADD : COL_CORRECT_ADD)) * _step;
    }
    return _target;
}

// Routes

void BaseCharacterController::Tgt_Register() {
    m_tgt_enable = AStar::ROOT_POS_INDEX > 0;
    m_tgt_is_led = false;
    m_tgt_detours = 0;
    Tgt_SetPoint(0);
}

void BaseCharacterController::Tgt_Register(Vec2 _pos) {
    MapScene* field = CharacterManager::GetMapScene();
    if (!field) return;
    field->Root_Search(_pos, false, false, false, false);
    field->Root_PosListCreate(_pos);
    Tgt_Register();
    m_tgt_is_led = true;
}

void BaseCharacterController::Tgt_Stop() {
    m_tgt_enable = false;
    m_move_dir = {};
    AnimStop();
}

Vec2 BaseCharacterController::Tgt_GetGoal() { return RoutePoint(AStar::ROOT_POS_INDEX - 1) + HALF_CELL_UP; }

void BaseCharacterController::Tgt_SetPoint(int _p) {
    m_tgt_analyz_p = _p;
    m_tgt_nearest = std::numeric_limits<float>::max();
    m_tgt_stuck_time = 0;
}

void BaseCharacterController::Tgt_CheckDirection() {
    // A new search or a new map may have replaced the route by a shorter one. And a vehicle may already stand where a
    // point leaves it room.
    for (; m_tgt_analyz_p < AStar::ROOT_POS_INDEX; Tgt_SetPoint(m_tgt_analyz_p + 1)) {
        m_move_dir = Tgt_GetNextPos() - GetPosition();
        if (!Util_Extension::ApproximatelyZero(m_move_dir)) return;
    }
    Tgt_Stop();
}

/// Returns the next point of the route. The sea vehicle travels between the four cells that the search has found free,
/// a little below their common corner: the cell under its middle decides whether enemies of the land or the sea come.
Vec2 BaseCharacterController::Tgt_GetPoint() const {
    const Vec2 point = RoutePoint(m_tgt_analyz_p);
    const bool is_last = m_tgt_analyz_p == AStar::ROOT_POS_INDEX - 1;
    const bool is_large = !m_tgt_is_led && SaveDataManager::Instance()->User_GetRiderType() == eRider::Didoze;
    if (is_last || !is_large) return point;
    return point + Vec2{Util_Game::CELL_SIZE / 2, -Util_Game::CELL_SIZE};
}

/// Returns the next point of the route, or the nearest free place to it.
Vec2 BaseCharacterController::Tgt_GetNextPos() const {
    constexpr Vec2 WAYS[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};
    const Vec2 here = GetPosition(), point = Tgt_GetPoint();
    // A vehicle enters a door by pressing against it, however narrow it is.
    const bool is_door = CharacterManager::Instance()->Warp_IsAt(point + HALF_CELL_UP);
    if (is_door || !Coll_IsCollision(point, here)) return point;
    const Vec2 stride = (m_coll_rect_large.Size() - m_coll_rect.Size()) / 2;
    for (int k = 1; k <= SIDE_SEARCH_CNT; ++k) {
        for (const Vec2 way : WAYS) {
            const Vec2 aside = point + stride * way * static_cast<float>(k);
            if (!Coll_IsCollision(aside, here)) return aside;
        }
    }
    return point;
}

/// What a step has left at a point leads on towards the next one. Without it, the speed would drop in every cell.
Vec2 BaseCharacterController::Tgt_Update(float _step) {
    Vec2 here = GetPosition();
    for (bool has_arrived = true; has_arrived && m_tgt_enable;) {
        const auto walked = FieldGeometry::StepToward(here, Tgt_GetNextPos(), _step);
        _step = std::max(_step - (walked.Pos - here).Length(), 0.0f);
        here = walked.Pos;
        has_arrived = walked.HasArrived;
        if (has_arrived) Tgt_SetPoint(m_tgt_analyz_p + 1);
        if (m_tgt_analyz_p >= AStar::ROOT_POS_INDEX) Tgt_Stop();
    }
    return here;
}

/// Gives up a route that something blocks, so that neither the player nor a script waits for ever.
void BaseCharacterController::Tgt_CheckHeadway() {
    const float distance = (Tgt_GetPoint() - GetPosition()).Length();
    if (distance < m_tgt_nearest - LEAST_HEADWAY) {
        m_tgt_nearest = distance;
        m_tgt_stuck_time = 0;
        return;
    }
    const bool was_held_up = m_tgt_stuck_time >= HELD_UP_TIME;
    m_tgt_stuck_time += Clock::Delta();
    if (m_tgt_stuck_time >= GIVE_UP_TIME) return Tgt_Stop();
    if (m_tgt_stuck_time >= HELD_UP_TIME && !was_held_up) Tgt_GoAround();
}

/// Takes another way when something blocks its own, such as a villager who has walked into it.
void BaseCharacterController::Tgt_GoAround() {
    const Vec2 goal = Tgt_GetGoal();
    const RouteSearch::Options options = m_tgt_is_led ? RouteSearch::Options() : RouteSearch::OptionsOfVehicle();
    RouteSearch::Search(goal, options);
    const bool has_way = RouteSearch::EndsIn(goal), is_before_goal = m_tgt_analyz_p == AStar::ROOT_POS_INDEX - 1;
    if (!has_way && (m_tgt_is_led || !is_before_goal)) return;  // it waits for them to walk on
    const bool is_too_wide = is_before_goal && options.LargeMode;
    if (!has_way || is_too_wide || ++m_tgt_detours > MOST_DETOURS) return Tgt_Stop();
    RouteSearch::PosListCreate(goal);
    Tgt_SetPoint(0);
}
