/*
 * Decides where a party member may stand, and cuts its step back when something is in the way.
 * Coll_GetRect picks the rectangle, Coll_GetTestRect shrinks it, and Coll_IsCollision tests it
 * against the map's edge, NPCs, chests, walls and steps; Move_DoCollision relies on the answer.
 * Two flags let the leader out of an obstacle it was placed in: CheckStartContain sets them, and
 * Coll_ReleaseStartContain takes them back once it is clear.
 */
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/motion/RectMoveTest.h"
#include "field/chara/party/BaseCharacterController.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/vehicle/VehicleController.h"
#include "savedata/SaveDataManager.h"

using FieldGeometry::Grown;

namespace {

/// The tested rectangle is this much smaller, so that a character fits through a gap of its own width.
constexpr float COLL_CHECK_SUB_SIZE = 0.02f, COLL_CHECK_SUB_SIZE_SEA = 0.03f;

bool HitsNpcOrChest(const Rect& _rect, bool _skip_disable) {
    const CharacterManager& chr = *CharacterManager::Instance();
    return chr.IsColl_Chr(_rect, true, -1, false, true, _skip_disable) || chr.Trsr_IsCollision(_rect, _skip_disable);
}

/// A boat's sides may reach the sea between its corners.
bool AreSidesBlocked(const FieldTileMap& _map, const RectMoveTest& _test) {
    const Vec2 left{_test.Next.x, _test.Next.Center().y}, right{_test.Next.Right(), left.y};
    return !_map.CheckSurpassStep(left, left, _test.UmiEnable, false) ||
           !_map.CheckSurpassStep(right, right, _test.UmiEnable, false);
}

/// An airship that a save or a script has put beyond the edge may come back.
bool IsOutsideSky(Vec2 _next, Vec2 _prev) {
    const Rect sky = VehicleController::GetSky();
    const auto way_back = [&sky](Vec2 pos) { return (FieldGeometry::Nearest(sky, pos) - pos).Length(); };
    const float distance = way_back(_next);
    // Inside the sky the distance is 0 and nothing blocks. Outside, a step must bring it nearer:
    // from 3 beyond the edge to 2 is free, from 2 to 2 is blocked.
    return distance > 0 && distance >= way_back(_prev);
}

}  // namespace

Rect BaseCharacterController::Coll_GetRect(Vec2 _pos, const sRectOptions& _options) const {
    // A rectangle far off stands for having none, so callers need no case of their own. SkipCancel
    // lifts m_coll_rect_skip, but not being hidden.
    if (!m_self_active || (m_coll_rect_skip && !_options.SkipCancel)) return FieldGeometry::FAR_AWAY;
    const eRider rider = SaveDataManager::Instance()->User_GetRiderType();
    const bool wants_large = _options.CheckLargeSize || rider == eRider::Didoze || rider == eRider::Ruro;
    // SkipLargeCheck wins over CheckLargeSize, and while input is stopped the small size counts
    // even on a vehicle.
    const bool is_large = wants_large && !_options.SkipLargeCheck && !EventManager::Instance()->IsInputStop();
    return FieldGeometry::StandingOn(_pos, (is_large ? m_coll_rect_large : m_coll_rect).Size());
}

Rect BaseCharacterController::Coll_GetTestRect(Vec2 _pos, const sRectOptions& _options) const {
    const bool is_boat = SaveDataManager::Instance()->User_GetRiderType() == eRider::Didoze;
    const float sub = is_boat ? COLL_CHECK_SUB_SIZE_SEA : COLL_CHECK_SUB_SIZE;
    return Grown(Coll_GetRect(_pos, _options), {-sub, -sub});
}

bool BaseCharacterController::Coll_IsCollision(Vec2 _pos, Vec2 _prev_pos) const {
    return Coll_IsCollision(_pos, _prev_pos, {});
}

bool BaseCharacterController::Coll_IsCollision(Vec2 _pos, Vec2 _prev_pos, const sCollOptions& _options) const {
    const eRider rider = SaveDataManager::Instance()->User_GetRiderType();
    const bool is_boat = rider == eRider::Didoze;
    FieldTileMap* map = FieldTileMap::Instance();
    // Without a map each place counts as blocked, so nobody walks before one is there.
    if (!map) return true;
    if (rider == eRider::Ruro && !_options.RuroCheckForce) return IsOutsideSky(_pos, _prev_pos);

    const Rect rect = Coll_GetTestRect(_pos, {_options.CheckLargeSize, _options.SkipCancel, _options.SkipLargeCheck});
    if (m_self_kind == eCharacterKind::Main && RectMoveTest::IsOffMap(map, rect)) return true;
    // A leader placed inside an NPC ignores NPCs and chests until it has come out, or it would be
    // stuck.
    if (_options.NpcCheck && !m_coll_start_contain_npc && HitsNpcOrChest(rect, true)) return true;

    // Prev has the size of Next and differs from it by the step alone, so shrinking the rectangle
    // doesn't look like movement.
    const RectMoveTest test{
        .Next = rect,
        .Prev = FieldGeometry::Around(rect.Center() + (_prev_pos - _pos), rect.Size()),
        .Points = is_boat ? RectMoveTest::DO_COLL_MAP_DIVISION_11 : RectMoveTest::DO_COLL_MAP_DIVISION,
        .SubW = _options.SubW,
        .SubH = _options.SubH,
        .UmiEnable = is_boat && EventManager::Instance()->CheckFlg(ConstantName::FLG_RIDER_DIDOZE_LV2),
        .IgnoreWalls = m_coll_start_contain_map};
    return test.IsLatticeBlocked(*map) || test.AreEdgesBlocked(*map) || (is_boat && AreSidesBlocked(*map, test));
}

/// Keeps as much of a blocked step as it can: the horizontal part, else the vertical one, else nothing.
void BaseCharacterController::Move_DoCollision() {
    const Vec2 wanted = GetPosition(), prev = m_move_prev_pos;
    // From (1, 1) to (2, 2) it tries (2, 2), then (2, 1), then (1, 2), and stays at (1, 1) when
    // none is free. This makes it slide along walls.
    for (const Vec2 place : {wanted, Vec2{wanted.x, prev.y}, Vec2{prev.x, wanted.y}}) {
        if (!Coll_IsCollision(place, prev)) return Util_Extension::SetPositionXY(Owner().Place, place);
    }
    Util_Extension::SetPositionXY(Owner().Place, prev);
}

std::array<int, 9> BaseCharacterController::Coll_GetNineCornerStep(Vec2 _pos, bool _is_large_mode,
                                                                   bool _skip_check_large, Vec2 _sub) const {
    std::array<int, 9> steps;
    steps.fill(FieldTileMap::NO_STEP);
    const Rect rect = Grown(Coll_GetRect(_pos, {_is_large_mode, true, _skip_check_large}), -_sub);
    FieldTileMap* map = FieldTileMap::Instance();
    // An NPC or chest anywhere in the rectangle leaves all nine at NO_STEP, even over free ground.
    if (!map || HitsNpcOrChest(rect, true)) return steps;
    auto step = steps.begin();
    // The upper edge comes first: index 0 is top left, 4 the middle, 8 bottom right.
    for (const float y : {rect.Top(), rect.Center().y, rect.y}) {
        for (const float x : {rect.x, rect.Center().x, rect.Right()}) {
            *step++ = RectMoveTest::IsWall(*map, {x, y}) ? FieldTileMap::NO_STEP : map->GetStep({x, y});
        }
    }
    return steps;
}

void BaseCharacterController::CheckStartContain() {
    m_coll_start_contain_npc = m_coll_start_contain_map = false;
    FieldTileMap* map = FieldTileMap::Instance();
    if (m_self_kind != eCharacterKind::Main || !map) return;
    // Scripts place the leader while it is hidden, when it has no rectangle of its own.
    const Rect whole = m_self_active ? Coll_GetRect() : FieldGeometry::StandingOn(GetPosition(), m_coll_rect.Size());
    // Shrinks in proportion to the size: 0.36 against 0.24 gives 1.5 * 0.02 = 0.03, while the
    // small rectangle keeps 0.02.
    const Rect rect = Grown(whole, whole.Size() / m_coll_rect.Size() * -COLL_CHECK_SUB_SIZE);
    m_coll_start_contain_npc = HitsNpcOrChest(rect, false);
    m_coll_start_contain_map = RectMoveTest{.Next = rect}.TouchesWall(*map);
}

void BaseCharacterController::Coll_StepClear(float _distance) {
    // Staying comes first, so it isn't moved without need. A diagonal goes _distance on both axes,
    // about 1.4 times as far.
    constexpr Vec2 WAYS[] = {{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};
    m_coll_start_contain_map = false;  // or walls would not count
    for (const Vec2 way : WAYS) {
        const Vec2 place = GetPosition() + way * _distance;
        // It comes from the same place, so the place itself is judged and not a step. NPCs are
        // left out, because the call below lets the leader walk out of them.
        if (Coll_IsCollision(place, place, {.NpcCheck = false})) continue;
        Util_Extension::SetPositionXY(Owner().Place, place);
        m_move_prev_pos = place;
        break;
    }
    // When no place was clear it hasn't moved, and this lets the leader walk out of the wall after
    // all.
    CheckStartContain();
}

/// Only where it really stands counts. Looking ahead along a route must not shut it in.
void BaseCharacterController::Coll_ReleaseStartContain() {
    const bool was_in_npc = m_coll_start_contain_npc, was_in_wall = m_coll_start_contain_map;
    if (!was_in_npc && !was_in_wall) return;
    CheckStartContain();
    // A flag can go off here but not on; otherwise touching an NPC met later would switch
    // collisions with NPCs off.
    m_coll_start_contain_npc &= was_in_npc;
    m_coll_start_contain_map &= was_in_wall;
}
