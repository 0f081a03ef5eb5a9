/*
 * Holds one warp's rectangle and keeps its minimap icon in line with the event flags. Register
 * copies the map's data and turns the cells into a world rectangle; until then m_registered keeps
 * the overlap test false. The icon follows a changed flag only when CreateMinimapIcon or
 * UpdMinimapIcon is called.
 */
#include "field/map/objects/WarpContlloer.h"

#include "app/base/Util_Game.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/map/MapScene.h"

COMPONENT(WarpContlloer)

void WarpContlloer::OnCreate() {
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->Warp_Entry(*this);
}

void WarpContlloer::OnDestroy() {
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->Warp_Remove(*this);
}

void WarpContlloer::Register(const Use_Tools_MapTool::MapDataWarp& _warp, bool _new_entry) {
    CharacterManager& chr_m = *CharacterManager::Instance();
    m_self = _warp;
    m_registered = true;
    if (_new_entry) chr_m.Warp_Entry(*this);
    const auto [x, y, w, h] = _warp.m_coll_rect;
    m_coll_rect = FieldGeometry::CellsInWorld(x, y, w, h);
    m_icon_alloc_id = -1;  // gives up the id that it had on the last map
    m_icon_alloc_id = chr_m.Warp_GetAllocateID();
}

bool WarpContlloer::IsFlg() const { return EventManager::Instance()->CheckFlg(m_self.m_enable_flag); }

bool WarpContlloer::IsMinimapIcon() const {
    // The icon needs an id, the warp's own flag and the icon's flag, so a warp may work without
    // showing on the minimap.
    return m_self.m_icn_id != -1 && IsFlg() && EventManager::Instance()->CheckFlg(m_self.m_icn_flg);
}

Vec2 WarpContlloer::GetMinimapAddPos() const { return m_self.m_icn_add * Util_Game::CELL_SIZE; }

void WarpContlloer::CreateMinimapIcon(MapScene& _map) const {
    // Deletes first, so that a warp whose flag has gone loses its icon even though no new one
    // follows.
    if (_map.Minimap_IconSearchP(m_icon_alloc_id) != -1) _map.Minimap_IconDelete(m_icon_alloc_id);
    if (!IsMinimapIcon()) return;
    _map.Minimap_IconCreate(m_icon_alloc_id, m_coll_rect.Center(), GetMinimapAddPos(), m_self.m_icn_id, {}, 0, 0);
}

void WarpContlloer::UpdMinimapIcon(MapScene& _map) const {
    // CreateMinimapIcon serves both cases: it removes an icon no longer wanted and makes one that
    // is missing.
    if (!IsMinimapIcon() || _map.Minimap_IconSearchP(m_icon_alloc_id) == -1) return CreateMinimapIcon(_map);
    _map.Minimap_IconUpd(m_icon_alloc_id, m_coll_rect.Center(), GetMinimapAddPos(), m_self.m_icn_id, false);
}
