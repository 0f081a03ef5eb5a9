/*
 * Decides where an NPC may stand, what it blocks and how it gives way. All tests go through
 * Coll_GetRect, except those for making room, which build their rectangles from the size alone.
 * After a step Coll_DoCollision compares the new place with m_move_prev_pos and takes the step
 * back if it is blocked. Coll_CheckStartup instead moves the NPC off the leader, to its spare
 * place, an area or a point of its route.
 */
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/motion/RectMoveTest.h"
#include "field/chara/npc/NPCController.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/data/MapDataObject.h"

using namespace Use_Tools_MapTool;

void NPCController::Coll_Register() {
    m_coll_enable = m_coll_enable_temp = true;
    const CellRect& cells = m_data->m_coll_rect;
    m_coll_rect = Util_Game::ConvertGridToMapRect(cells.x, cells.y, cells.w, cells.h);
}

Rect NPCController::Coll_GetRect(Vec2 _pos) const {
    // Being hidden or without collision is expressed by the place, so overlap tests elsewhere need
    // no check of their own.
    if (!m_active || !m_coll_enable) return FieldGeometry::FAR_AWAY;
    return FieldGeometry::StandingOn(_pos + Vec2{m_coll_rect.x, m_coll_rect.y}, m_coll_rect.Size());
}

bool NPCController::Coll_IsCollision(const Rect& _rect, bool _self_player, bool _disable_skip) const {
    // A pass-through NPC lets only the leader through and still blocks others.
    if (!m_data || !m_data->m_coll_player || (_self_player && m_data->m_coll_map_through)) return false;
    return (m_active || !_disable_skip) && Coll_GetRect().Overlaps(_rect);
}

bool NPCController::Coll_IsPlayerEnable() const {
    // Leaves m_coll_enable out, so a route goes around an NPC even while its collision is switched
    // off.
    return m_active && m_data && m_data->m_coll_player && !m_data->m_coll_map_through;
}

void NPCController::Coll_RegisterAlwaysPassable(FieldTileMap& _map) const {
    if (m_active && m_coll_enable && m_data && m_data->m_coll_map_through) _map.AlwaysPassable_Add(Coll_GetRect());
}

bool NPCController::IsCollisionMap(Vec2 _pos, Vec2 _prev_pos) const {
    const Rect rect = Coll_GetRect(_pos);
    if (m_data->m_coll_map) {
        FieldTileMap* map = FieldTileMap::Instance();
        const RectMoveTest test{.Next = rect, .Prev = Coll_GetRect(_prev_pos), .UmiSkip = true};
        // IsOffMap has to come first: it is true without a map, which keeps the later tests from
        // using a null pointer.
        if (RectMoveTest::IsOffMap(map, rect) || test.IsLatticeBlocked(*map) || test.AreEdgesBlocked(*map)) return true;
    }
    if (!m_data->m_coll_player) return false;
    const CharacterManager& chr = *CharacterManager::Instance();
    return chr.IsColl_Chr(rect, false, GetID(), true, true, true) || chr.Trsr_IsCollision(rect, true);
}

/// An NPC does not slide along what it meets: it steps back and pauses.
void NPCController::Coll_DoCollision(bool _fix_anim_stop) {
    // With collision off Coll_GetRect gives FAR_AWAY, and the test would judge that place instead
    // of the NPC's own.
    if (m_coll_enable && IsCollisionMap(GetPosition(), m_move_prev_pos)) {
        Move_SetPosition(m_move_prev_pos);
        Move_Stop(true, _fix_anim_stop || m_data->m_move_ctrl.m_interval_max > 0);
    }
    // Runs after the step back and also with collision off, so the next step is always measured
    // from where the NPC now stands.
    m_move_prev_pos = GetPosition();
}

// Making room for the leader

void NPCController::Coll_CheckStartup(const Rect& _other_rect) {
    if (!m_data || !m_active) return;
    // Doesn't ask m_coll_enable, so an NPC whose collision is off makes room too.
    if (!FieldGeometry::StandingOn(GetPosition(), m_coll_rect.Size()).Overlaps(_other_rect)) return;
    if (!m_data->m_move_ctrl.m_enable) {
        if (!m_data->m_use_sub_pos) return;
        return Move_SetPosition(Util_Game::ConvertGridToMapCoordinate(m_data->m_sub_pos_x, m_data->m_sub_pos_y));
    }
    // Of several free areas the last one wins.
    for (const Rect& area : m_move_rects) {
        if (!FieldGeometry::Around(area.Center(), m_coll_rect.Size()).Overlaps(_other_rect))
            Move_SetPosition(area.Center());
    }
    if (m_move_roots.empty()) return;
    // Storing the index lets the walk go on from the point where the NPC is put.
    m_move_line_index = Coll_FindFreeRoutePoint(_other_rect);
    Move_SetPosition(m_move_roots[m_move_line_index]);
}

/// Returns the first point of the route on which nobody stands, or else the first of all.
size_t NPCController::Coll_FindFreeRoutePoint(const Rect& _other_rect) const {
    for (size_t p = 0; p < m_move_roots.size(); ++p) {
        const Rect rect = FieldGeometry::Around(m_move_roots[p], m_coll_rect.Size());
        const auto stands_there = [&](const NPCController& other) {
            // Its own rectangle is left out, or it could block a point that it stands on itself.
            return other.GetID() != GetID() && other.Coll_GetRect().Overlaps(rect);
        };
        if (!rect.Overlaps(_other_rect) && !CharacterManager::Instance()->NPC_GetAllCtrl().Any(stands_there)) return p;
    }
    // This point may be taken. The caller has made sure that the route is not empty.
    return 0;
}
