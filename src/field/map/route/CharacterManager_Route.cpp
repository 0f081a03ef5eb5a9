/*
 * Marks on the path finder's grid what a route has to avoid. CreateObjColls wipes the old marks
 * and enters NPCs and chests, so it must run before Warp_CreateColls, which adds warps and stairs.
 * Both turn rectangles of the world into whole cells through MarkCells.
 */
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/objects/TreasureController.h"
#include "field/map/objects/WarpContlloer.h"
#include "field/map/route/AStar.h"

// What a route leads around

namespace {

void MarkCells(AStar& _astar, const Rect& _rect) {
    constexpr float OVERHANG = 0.01f;  // a cell that it covers by no more than this still has room for the leader
    const Rect core = FieldGeometry::Grown(_rect, {-2 * OVERHANG, -2 * OVERHANG});
    const auto cell = [](float distance) { return static_cast<int>(std::floor(distance / Util_Game::CELL_SIZE)); };
    // World y falls as rows rise, so the top edge gives the first row. Negative cells are cut to
    // 0, because SetObjectColl drops a corner outside the map: columns -1 to 1 become column 0
    // with a width of 2.
    const int column = std::max(cell(core.x), 0), row = std::max(cell(-core.Top()), 0);
    _astar.SetObjectColl(Util_Game::ConvertGridToMapCoordinate(column, row, true), cell(core.Right()) - column + 1,
                         cell(-core.y) - row + 1);
}

}  // namespace

void CharacterManager::CreateObjColls(AStar& _astar) const {
    _astar.ResetObjectColls();
    for (const auto& npc : m_npcs) {
        if (npc->Coll_IsPlayerEnable()) MarkCells(_astar, npc->Coll_GetRect());
    }
    for (const auto& chest : m_trsr) {
        if (chest->Coll_IsBlocking()) MarkCells(_astar, chest->Coll_GetRect());
    }
}

void CharacterManager::Warp_CreateColls(AStar& _astar, const Rect& _goal, bool _large_mode) const {
    constexpr Vec2 CELL = {Util_Game::CELL_SIZE, Util_Game::CELL_SIZE};
    for (const auto& warp : m_warps) {
        // A warp that the goal touches stays open, or the route could not end in it.
        if (!warp->IsFlg() || warp->IsOverlaped(_goal)) continue;
        // A vehicle leaves room around it, unless it was called there: it would be shut in.
        const Rect around = FieldGeometry::Grown(warp->GetRect(), CELL * 2);
        const bool leaves_room = _large_mode && !around.Contains(m_main_ctrl->Coll_GetRect().Center());
        MarkCells(_astar, leaves_room ? around : warp->GetRect());
    }
    for (const auto& trigger : m_evts) {
        if (!trigger->IsStoodIn()) continue;
        const Rect stairs = FieldGeometry::StandingOn(trigger->Owner().Place.World().xy(), CELL);
        // Stairs that the goal touches stay open for the same reason.
        if (!stairs.Overlaps(_goal)) MarkCells(_astar, stairs);
    }
}
