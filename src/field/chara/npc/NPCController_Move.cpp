/*
 * Walks an NPC by itself: round a loop of fixed points, or at random inside its allowed areas,
 * where it can also flee from the leader. Each call of Move_Update does one thing: it counts down
 * a wait, flees, walks to a target or chooses the next one. Move_Register has to come first,
 * because it fills the points, areas and speed that these steps read. Scripts enter through
 * Move_SetTargetPosition and share the target with the NPC's own walks, so Move_Walk carries out
 * both. Move_Stop drops target and flight together and can roll a new pause.
 */
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/data/MapDataObject.h"
#include "platform/object/Clock.h"
#include "platform/object/Random.h"

using namespace Use_Tools_MapTool;
using FieldGeometry::CellsInWorld;
using FieldGeometry::Normalized;

namespace {

constexpr int MOVE_WAIT_EVT_AFTER_FRAMES = 11;
constexpr float LOOK_AHEAD = Util_Game::CELL_SIZE / 10;
// The four straight ways must stay in front: Move_Upd_Random draws an index from 0 to 3 for four
// directions and from 0 to 7 for eight.
constexpr Vec2 WANDER_DIRECTIONS[] = {{0, 1},
                                      {0, -1},
                                      {1, 0},
                                      {-1, 0},
                                      Util::UnitVector2RightUp(),
                                      Util::UnitVector2LeftUp(),
                                      Util::UnitVector2RightDown(),
                                      Util::UnitVector2LeftDown()};

float Cells(int _count) { return static_cast<float>(_count) * Util_Game::CELL_SIZE; }

}  // namespace

// Setting up

void NPCController::Move_Register() {
    const MapData_NPC_Move& move = m_data->m_move_ctrl;
    m_move_roots.clear();
    m_move_rects.clear();
    m_move_spd = move.m_speed;
    // Runs before the check of m_enable, so an NPC that doesn't walk by itself starts clean too
    // and can still be sent somewhere by Move_SetTargetPosition.
    Move_Initialize();
    if (!move.m_enable) return;

    if (move.m_move_type == eNPC_AutoMoveType::Fixed) {
        for (size_t p = 0; p < std::min(move.m_fix_roots_x.size(), move.m_fix_roots_y.size()); ++p) {
            m_move_roots.push_back(Util_Game::ConvertGridToMapCoordinate(move.m_fix_roots_x[p], move.m_fix_roots_y[p]));
        }
        const auto distance = [here = GetPosition()](Vec2 point) { return (point - here).Length(); };
        // The nearest point counts as already reached, so the first walk leads to the one after
        // it. Without points the index is 0 and Move_Choose doesn't use it.
        m_move_line_index =
            static_cast<size_t>(std::ranges::min_element(m_move_roots, {}, distance) - m_move_roots.begin());
    } else if (const FieldTileMap* map = FieldTileMap::Instance(); map && move.m_map_all_move) {
        m_move_rects.push_back(CellsInWorld(0, 0, map->MapTileWidth(), map->MapTileHeight()));
    } else {
        for (const auto [x, y, w, h] : move.m_can_move_rects) m_move_rects.push_back(CellsInWorld(x, y, w, h));
    }
}

void NPCController::Move_Initialize() {
    Move_ValReset();
    m_move_prev_pos = GetPosition();
    m_move_interval_time.reset();
    m_move_auto_cancel = false;
    m_move_wait_evt_after_frame = 0;
}

void NPCController::Move_ValReset() {
    m_move_tgt_exist = m_move_esc_enable = false;
    m_move_esc_total_dis = m_move_esc_one_dis = 0;
    m_move_esc_interval = -1;
}

// What others ask of it

void NPCController::Move_SetPosition(Vec2 _pos) {
    Util_Extension::SetPositionXY(Owner().Place, _pos);
    m_move_prev_pos = _pos;
}

void NPCController::Move_SetTargetPosition(Vec2 _pos, int _dir_fix, bool _evt) {
    if (_evt) Move_ValReset();  // a script's order ends a flight
    m_move_tgt_pos = _pos;
    m_move_tgt_exist = true;
    const bool looks_ahead = _dir_fix == CharacterManager::NO_FACING;
    Move_SetAnimDir(looks_ahead ? Normalized(_pos - GetPosition()) : eAnimDirExtension::GetVector(_dir_fix));
}

void NPCController::Move_Stop(bool _set_intervals, bool _anim_initialize) {
    Move_ValReset();
    if (_set_intervals) Move_CalcInteval();
    if (_anim_initialize && m_anim_ctrl) m_anim_ctrl->SetAction(eFixActionType::Idle);
}

void NPCController::Move_SetAutoCancel(bool _active) {
    // Rolls the pause when the switch goes from off to on, so repeated calls don't push it back. A
    // walk or flight under way goes on, for Move_Update doesn't ask this flag.
    if (_active && !m_move_auto_cancel) Move_CalcInteval();
    m_move_auto_cancel = _active;
}

void NPCController::Move_EnableEvtAfterWait() { m_move_wait_evt_after_frame = MOVE_WAIT_EVT_AFTER_FRAMES; }

// One frame

void NPCController::Move_Update() {
    if (!m_data || !m_active) return;
    // Counts 11 down to 0 in 11 frames without a move; the twelfth acts again.
    if (m_move_wait_evt_after_frame > 0) {
        --m_move_wait_evt_after_frame;
    } else if (m_move_esc_enable) {
        // A flight sets m_move_tgt_exist too, so it has to be tested before the walk.
        Move_Flee();
    } else if (m_move_tgt_exist) {
        Move_Walk();
    } else {
        Move_Choose();
    }
}

void NPCController::Move_Walk() {
    const auto [pos, has_arrived] =
        FieldGeometry::StepToward(GetPosition(), m_move_tgt_pos, FieldGeometry::StepOfFrame(m_move_spd));
    Util_Extension::SetPositionXY(Owner().Place, pos);
    if (has_arrived) {
        Move_Stop(true, true);
        // With points 0 to 2 and index 1 it has just reached 2; the index becomes 2, and
        // Move_Choose next takes (2 + 1) % 3 = 0.
        Move_CalcNextPoint();
    }
    Coll_DoCollision(false);
}

void NPCController::Move_Flee() {
    const MapData_NPC_Move& move = m_data->m_move_ctrl;
    const float step = FieldGeometry::StepOfFrame(m_move_spd);
    // The total limits the whole flight. The other count starts again at each turn and asks for a
    // new direction once it has passed one cell.
    m_move_esc_total_dis += step;
    m_move_esc_one_dis += step;
    Util_Extension::SetPositionXY(Owner().Place, GetPosition() + m_move_esc_dir * step);
    if (m_move_esc_total_dis >= Cells(move.m_esc_can_move_dis)) {
        Move_Stop(true, true);
        // Has to follow Move_Stop, whose reset would put this time back to -1.
        m_move_esc_interval = Clock::Now() + move.m_esc_interval;
    } else if (m_move_esc_one_dis > Util_Game::CELL_SIZE && !Move_Upd_Escape()) {
        Move_Stop(true, true);
    }
    Coll_DoCollision(true);
}

/// After its pause it picks the next walk, and sets out in the next frame.
void NPCController::Move_Choose() {
    if (!m_data->m_move_ctrl.m_enable || m_move_auto_cancel) return;
    // Without a stored time it chooses at once, as after Move_Initialize. While the pause lasts,
    // no flight starts here either.
    if (m_move_interval_time && Clock::Now() <= *m_move_interval_time) return;
    m_move_interval_time.reset();

    std::optional<Vec2> target;
    if (m_data->m_move_ctrl.m_move_type == eNPC_AutoMoveType::Random) {
        target = Move_Upd_Random();
    } else if (!m_move_roots.empty()) {
        target = m_move_roots[(m_move_line_index + 1) % m_move_roots.size()];
    }
    if (!target) return;
    // When the way is blocked it pauses and keeps m_move_line_index, so the same point is tried
    // again.
    if (Move_ObstacleNotExistsCheck(Normalized(*target - GetPosition()), LOOK_AHEAD)) return Move_Stop(true, false);
    Move_SetTargetPosition(*target, CharacterManager::NO_FACING, false);
}

/// Returns where to wander; nothing when it flees instead, or when the place lies outside its areas.
std::optional<Vec2> NPCController::Move_Upd_Random() {
    const MapData_NPC_Move& move = m_data->m_move_ctrl;
    // With m_esc_other_stop it moves for a flight alone; no pause is rolled, so the next frame
    // looks for the leader again.
    if (Move_Upd_Escape() || move.m_esc_other_stop) return std::nullopt;
    const Vec2 direction = WANDER_DIRECTIONS[Random::Int(0, move.m_dir_type == eNPC_MoveDirType::Eight ? 8 : 4)];
    const Vec2 target = GetPosition() + direction * Random::Float(Cells(move.m_can_dis_min), Cells(move.m_can_dis_max));
    // Tests the middle of the rectangle it would have there. A miss costs a new pause instead of a
    // second draw.
    if (Move_IsInArea(Coll_GetRect(target).Center())) return target;
    Move_CalcInteval();
    return std::nullopt;
}

/// Starts or steers a flight from the leader, and returns whether it flees.
bool NPCController::Move_Upd_Escape() {
    const MapData_NPC_Move& move = m_data->m_move_ctrl;
    const Object* leader = CharacterManager::Instance()->MainPlayer_GetTransform();
    if (!move.m_esc_enable || !leader || Clock::Now() < m_move_esc_interval) return false;
    const Vec2 away = GetPosition() - leader->Place.World().xy();
    if (away.Length() > Cells(move.m_esc_start_dis)) return false;

    Vec2 direction = move.m_dir_type == eNPC_MoveDirType::Eight ? Util_Extension::ConvertEightDirection(away)
                                                                : Util_Extension::ConvertFourDirection(away);
    const auto is_closed = [this](Vec2 way) { return Move_EscObstacleNotExistsCheck(way, Util_Game::CELL_SIZE); };
    // Tries straight away from the leader, then one side at random, then the opposite side. With
    // the leader below, that is up, then say left, then right.
    if (is_closed(direction)) {
        direction = Util_Extension::RotateToDegree(direction, Random::Int(0, 2) == 1 ? -90 : 90);
        if (is_closed(direction)) direction = -direction;
        if (is_closed(direction)) return false;
    }
    m_move_esc_dir = direction;
    m_move_esc_enable = m_move_tgt_exist = true;
    // m_move_esc_total_dis stays as it is, so turning doesn't lengthen the flight.
    m_move_esc_one_dis = 0;
    Move_SetAnimDir(direction);
    return true;
}

void NPCController::Move_CalcInteval() {
    if (!m_data || !m_data->m_move_ctrl.m_enable) return;
    const MapData_NPC_Move& move = m_data->m_move_ctrl;
    m_move_interval_time = Clock::Now() + Random::Float(move.m_interval_min, move.m_interval_max);
}

void NPCController::Move_CalcNextPoint() {
    if (!m_move_roots.empty()) m_move_line_index = (m_move_line_index + 1) % m_move_roots.size();
}

// Without areas this is false everywhere: a random walker then finds no target and no way to flee.
bool NPCController::Move_IsInArea(Vec2 _point) const {
    return std::ranges::any_of(m_move_rects, [_point](const Rect& area) { return area.Contains(_point); });
}

// Goes against its name: true means that the map blocks the way.
bool NPCController::Move_ObstacleNotExistsCheck(Vec2 _dir, float _dis) const {
    return IsCollisionMap(GetPosition() + _dir * _dis, GetPosition());
}

// True when the way is closed; leaving the allowed areas counts as closed too.
bool NPCController::Move_EscObstacleNotExistsCheck(Vec2 _dir, float _dis) const {
    return !Move_IsInArea(GetPosition() + _dir * _dis) || Move_ObstacleNotExistsCheck(_dir, _dis);
}

void NPCController::Move_SetAnimDir(Vec2 _dir) {
    if (!m_anim_ctrl || m_data->m_anim_ctrl.m_action_fix) return;
    m_anim_ctrl->SetAnimationFromDirection(_dir, eFixActionType::Move, false);
}
