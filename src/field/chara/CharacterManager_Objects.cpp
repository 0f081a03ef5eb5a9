#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/party/SubPlayerController.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/MapScene.h"
#include "field/map/data/AStar.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "field/map/objects/EncountController.h"
#include "field/map/objects/IImgEffController.h"
#include "field/map/objects/TreasureController.h"
#include "field/map/objects/WarpContlloer.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int SKY_WARP_P = 33;  // the only warp of a map that takes a flying leader

/// Returns the direction in which the leader is steered straight at something. Along a wall, a diagonal pushes at that.
Vec2 GetPush(const MainPlayerController& _leader, Vec2 _steered) {
    const Vec2 way = Util_Extension::ConvertEightDirection(_steered), here = _leader.GetPosition();
    if (way.x == 0 || way.y == 0) return way;
    for (const Vec2 part : {Vec2{0, way.y}, Vec2{way.x, 0}}) {
        if (_leader.Coll_IsCollision(here + part * _leader.Move_GetStep(), here))
            return FieldGeometry::Normalized(part);
    }
    return {};
}

/// Returns what has to touch a warp to set it off. On foot it is little more than the leader's middle, so that nobody
/// falls into a pit whose rim he only brushes. The walls beside a door may stop him up to one step before them, so it
/// reaches that far ahead of him when he is steered straight at something. Most doors are too narrow for the sea
/// vehicle: it enters what it is steered at, and passes the others.
Rect GetWarpCheckRect(const MainPlayerController& _leader, Vec2 _steered) {
    const Rect whole = _leader.Coll_GetRect();
    if (SaveDataManager::Instance()->User_GetRiderType() != eRider::Didoze) {
        const Vec2 ahead = GetPush(_leader, _steered) * (whole.height / 2 + _leader.Move_GetStep());
        return FieldGeometry::Around(whole.Center() + ahead / 2,
                                     whole.Size() / 4 + Vec2{std::abs(ahead.x), std::abs(ahead.y)});
    }
    if (!_leader.Move_IsEnable()) return FieldGeometry::FAR_AWAY;
    const Rect body = _leader.Coll_GetRect(_leader.GetPosition(), {.SkipLargeCheck = true});
    const Vec2 facing = _leader.GetAnimDirection(), ahead{std::round(facing.x), std::round(facing.y)};
    const Vec2 bow = FieldGeometry::Nearest(FieldGeometry::Grown(whole, -body.Size()), body.Center() + ahead);
    // The walls beside a door may stop it up to one step before them.
    return FieldGeometry::Around(bow + ahead * _leader.Move_GetStep(), body.Size());
}

void MarkCells(AStar& _astar, const Rect& _rect) {
    constexpr float OVERHANG = 0.01f;  // a cell that it covers by no more than this still has room for the leader
    const Rect core = FieldGeometry::Grown(_rect, {-2 * OVERHANG, -2 * OVERHANG});
    const auto cell = [](float distance) { return static_cast<int>(std::floor(distance / Util_Game::CELL_SIZE)); };
    const int column = std::max(cell(core.x), 0), row = std::max(cell(-core.Top()), 0);
    _astar.SetObjectColl(Util_Game::ConvertGridToMapCoordinate(column, row, true), cell(core.Right()) - column + 1,
                         cell(-core.y) - row + 1);
}

}  // namespace

// What stands in the way

bool CharacterManager::IsColl_Chr(const Rect& _rect, bool _self_player, int _self_id, bool _player_check,
                                  bool _npc_check, bool _skip_disable) const {
    const auto overlaps = [&](const SubPlayerController& follower) { return follower.Coll_GetRect().Overlaps(_rect); };
    // The leader may touch people as it may touch walls. It must not hold them there.
    const auto hits_leader = [&] {
        return m_main_ctrl && m_main_ctrl->Coll_GetTestRect(m_main_ctrl->GetPosition(), {}).Overlaps(_rect);
    };
    if (_player_check && (hits_leader() || m_sub_ctrls.Any(overlaps))) return true;
    const auto blocks = [&](const NPCController& npc) {
        const bool is_self = _self_id >= 0 && npc.GetID() == _self_id;
        return !is_self && npc.Coll_IsCollision(_rect, _self_player, _skip_disable);
    };
    return _npc_check && (m_npc_neighbours.Empty() ? m_npcs.Any(blocks) : m_npc_neighbours.Any(_rect, blocks));
}

void CharacterManager::CreateObjColls(AStar& _astar) const {
    _astar.ResetObjectColls();
    for (const auto& npc : m_npcs) {
        if (npc->Coll_IsPlayerEnable()) MarkCells(_astar, npc->Coll_GetRect());
    }
    for (const auto& chest : m_trsr) {
        if (chest->Coll_IsBlocking()) MarkCells(_astar, chest->Coll_GetRect());
    }
}

// Chests

void CharacterManager::Trsr_Entry(TreasureController& _ctrl) { m_trsr.Entry(_ctrl); }
void CharacterManager::Trsr_Remove(TreasureController& _ctrl) { m_trsr.Remove(_ctrl); }

void CharacterManager::Trsr_IsOpen() {
    m_trsr_around_alive = false;
    const Rect front = FieldGeometry::Halved(GetMainPlayerFrontCheckRect()), around = GetMainPlayerSerachAroundRect();
    for (int p = 0; p < m_trsr.Count(); ++p) {
        if (m_trsr.At(p)->Coll_IsSearch(front, around, *this, m_player_front_check, p)) return;
    }
}

bool CharacterManager::Trsr_IsCollision(const Rect& _rect, bool _skip_disable) const {
    return m_trsr.Any([&](const TreasureController& chest) { return chest.Coll_IsMove(_rect, _skip_disable); });
}

int CharacterManager::Trsr_CheckTouchEmotions(Vec3 _touch_pos) const {
    return m_trsr.Find([_touch_pos](const TreasureController& chest) { return chest.Emo_IsTouch(_touch_pos); });
}

void CharacterManager::Trsr_StartTouchEmotion(int _p) {
    if (m_main_ctrl && m_trsr.At(_p)) m_trsr.At(_p)->Emo_TouchFuncStart(*m_main_ctrl, false);
}

void CharacterManager::Trsr_Open(int _p) {
    if (TreasureController* chest = m_trsr.At(_p)) chest->SetOpen();
}

void CharacterManager::Trsr_AllClose() {
    for (const auto& chest : m_trsr) chest->SetClose();
}

void CharacterManager::Trsr_SetAllVisual(bool _enable) {
    for (const auto& chest : m_trsr) chest->SetVisual(_enable);
}

void CharacterManager::Trsr_HideEmotion() {
    for (const auto& chest : m_trsr) chest->Emo_Hide();
}

void CharacterManager::Trsr_CreateMinimapIcon(MapScene& _map) {
    for (const auto& chest : m_trsr) chest->Minmap_Create(_map);
}

void CharacterManager::Trsr_UpdMinimapIcon(MapScene& _map) {
    for (const auto& chest : m_trsr) chest->Minmap_Upd(_map);
}

// Warps

void CharacterManager::Warp_Entry(WarpContlloer& _ctrl) { m_warps.Entry(_ctrl); }
void CharacterManager::Warp_Remove(WarpContlloer& _ctrl) { m_warps.Remove(_ctrl); }

bool CharacterManager::Warp_IsCollPlayer(MapScene& _map) {
    if (!m_main_ctrl) return false;
    const eRider rider = SaveDataManager::Instance()->User_GetRiderType();
    const bool is_steered = m_player_move_vector != Vec2{};
    // The sea vehicle is so large that a tapped way touches the doors beside its end.
    if (rider == eRider::Didoze && !is_steered &&
        !(m_main_ctrl->Tgt_IsEnable() && Warp_IsAt(m_main_ctrl->Tgt_GetGoal())))
        return false;
    const Rect check = GetWarpCheckRect(*m_main_ctrl, m_player_move_vector);
    const auto takes_leader = [&check](const WarpContlloer& warp) { return warp.IsCollision(check); };
    const WarpContlloer* warp = m_warps.At(rider == eRider::Ruro ? SKY_WARP_P : m_warps.Find(takes_leader));
    if (!warp || !takes_leader(*warp)) return false;
    _map.Load_RequestMapChange(warp->GetChangeMapName(), warp->GetChangeMapLocationNumber(), true, false, true, false);
    Player_Stop();
    return true;
}

std::optional<Vec2> CharacterManager::Warp_Find(const Rect& _area) const {
    const WarpContlloer* warp =
        m_warps.At(m_warps.Find([&_area](const WarpContlloer& one) { return one.IsCollision(_area); }));
    return warp ? std::optional(warp->GetRect().Center()) : std::nullopt;
}

bool CharacterManager::Warp_IsAt(Vec2 _pos) const { return Warp_Find({_pos.x, _pos.y, 0, 0}).has_value(); }

void CharacterManager::Warp_CreateColls(AStar& _astar, const Rect& _goal, bool _large_mode) const {
    constexpr Vec2 CELL = {Util_Game::CELL_SIZE, Util_Game::CELL_SIZE};
    for (const auto& warp : m_warps) {
        if (!warp->IsFlg() || warp->IsOverlaped(_goal)) continue;
        // A vehicle leaves room around it, unless it was called there: it would be shut in.
        const Rect around = FieldGeometry::Grown(warp->GetRect(), CELL * 2);
        const bool leaves_room = _large_mode && !around.Contains(m_main_ctrl->Coll_GetRect().Center());
        MarkCells(_astar, leaves_room ? around : warp->GetRect());
    }
    for (const auto& trigger : m_evts) {
        if (!trigger->IsStoodIn()) continue;
        const Rect stairs = FieldGeometry::StandingOn(trigger->Owner().Place.World().xy(), CELL);
        if (!stairs.Overlaps(_goal)) MarkCells(_astar, stairs);
    }
}

int CharacterManager::Warp_GetAllocateID() const {
    int id = Map_Minimap::ICON_ID_WARP;
    while (m_warps.Any([id](const WarpContlloer& warp) { return warp.m_icon_alloc_id == id; })) ++id;
    return id;
}

void CharacterManager::Warp_CreateMinimapIcon(MapScene& _map) {
    for (const auto& warp : m_warps) warp->CreateMinimapIcon(_map);
}

void CharacterManager::Warp_UpdMinimapIcon(MapScene& _map) {
    for (const auto& warp : m_warps) warp->UpdMinimapIcon(_map);
}

// Encounter areas

void CharacterManager::Encnt_Entry(EncountController& _ctrl) { m_encnts.Entry(_ctrl); }
void CharacterManager::Encnt_Remove(EncountController& _ctrl) { m_encnts.Remove(_ctrl); }

// Pictures that lie over the screen

void CharacterManager::ImgEff_Entry(IImgEffController& _ctrl) { m_img_effs.Entry(_ctrl); }
void CharacterManager::ImgEff_Remove(IImgEffController& _ctrl) { m_img_effs.Remove(_ctrl); }

void CharacterManager::ImgEff_TrakingChange_Player() {
    for (const auto& picture : m_img_effs) picture->ChangePropertyTarget_Player();
}

void CharacterManager::ImgEff_TrakingChange_NPC(int _id) {
    for (const auto& picture : m_img_effs) picture->ChangePropertyTarget_NPC(_id);
}

void CharacterManager::ImgEff_Comeback_Btl() {
    for (const auto& picture : m_img_effs) {
        picture->TrakingRegister_Camera();
        picture->SetProperty();
    }
}

void CharacterManager::ImgEff_SetEnable(bool _enable) {
    for (const auto& picture : m_img_effs) picture->Owner().SetActive(_enable);
}
