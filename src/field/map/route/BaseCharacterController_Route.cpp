#include <limits>

#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/BaseCharacterController.h"
#include "field/map/MapScene.h"
#include "field/map/route/AStar.h"
#include "field/map/route/RouteSearch.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"

using RouteSearch::HALF_CELL_UP;

namespace {

constexpr int SIDE_SEARCH_CNT = 6;
constexpr float HELD_UP_TIME = 0.25f, GIVE_UP_TIME = 2, LEAST_HEADWAY = 0.001f;
constexpr int MOST_DETOURS = 5;  // or it might run to and fro for ever

Vec2 RoutePoint(int _p) { return AStar::ROOTS_POS.at(static_cast<size_t>(_p)); }

}  // namespace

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
