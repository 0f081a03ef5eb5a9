#include "app/base/Util_Extension.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/interface/minimap/Map_Minimap.h"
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

/// Returns what has to touch a warp to set it off. It is little more than the leader's middle, so that nobody falls
/// into a pit whose rim he only brushes. The walls beside a door may stop him up to one step before them, so it reaches
/// that far ahead of him when he is steered straight at something.
Rect GetReach(const MainPlayerController& _leader, Vec2 _steered) {
    const Rect whole = _leader.Coll_GetRect();
    const Vec2 ahead = GetPush(_leader, _steered) * (whole.height / 2 + _leader.Move_GetStep());
    return FieldGeometry::Around(whole.Center() + ahead / 2,
                                 whole.Size() / 4 + Vec2{std::abs(ahead.x), std::abs(ahead.y)});
}

/// Most doors are too narrow for the sea vehicle: it enters what it is steered at, and passes the others.
Rect GetReachOfSeaVehicle(const MainPlayerController& _leader) {
    if (!_leader.Move_IsEnable()) return FieldGeometry::FAR_AWAY;
    const Rect whole = _leader.Coll_GetRect();
    const Rect body = _leader.Coll_GetRect(_leader.GetPosition(), {.SkipLargeCheck = true});
    const Vec2 facing = _leader.GetAnimDirection(), ahead{std::round(facing.x), std::round(facing.y)};
    const Vec2 bow = FieldGeometry::Nearest(FieldGeometry::Grown(whole, -body.Size()), body.Center() + ahead);
    // The walls beside a door may stop it up to one step before them.
    return FieldGeometry::Around(bow + ahead * _leader.Move_GetStep(), body.Size());
}

}  // namespace

void CharacterManager::Warp_Entry(WarpContlloer& _ctrl) { m_warps.Entry(_ctrl); }
void CharacterManager::Warp_Remove(WarpContlloer& _ctrl) { m_warps.Remove(_ctrl); }

bool CharacterManager::Warp_IsCollPlayer(MapScene& _map) {
    if (!m_main_ctrl) return false;
    const eRider rider = SaveDataManager::Instance()->User_GetRiderType();
    const bool is_at_sea = rider == eRider::Didoze, is_steered = m_player_move_vector != Vec2{};
    // The sea vehicle is so large that a tapped way touches the doors beside its end.
    const auto is_sent_in = [this] { return m_main_ctrl->Tgt_IsEnable() && Warp_IsAt(m_main_ctrl->Tgt_GetGoal()); };
    if (is_at_sea && !is_steered && !is_sent_in()) return false;
    const Rect check = is_at_sea ? GetReachOfSeaVehicle(*m_main_ctrl) : GetReach(*m_main_ctrl, m_player_move_vector);
    const auto takes_leader = [&check](const WarpContlloer& warp) { return warp.IsCollision(check); };
    const WarpContlloer* warp = m_warps.At(rider == eRider::Ruro ? SKY_WARP_P : m_warps.Find(takes_leader));
    if (!warp || !takes_leader(*warp)) return false;
    _map.Load_RequestMapChange(warp->GetChangeMapName(), warp->GetChangeMapLocationNumber(), true, false, true, false);
    Player_Stop();
    return true;
}

std::optional<Vec2> CharacterManager::Warp_Find(Vec2 _pos) const {
    const auto covers = [_pos](const WarpContlloer& warp) { return warp.IsCollision({_pos.x, _pos.y, 0, 0}); };
    const WarpContlloer* warp = m_warps.At(m_warps.Find(covers));
    return warp ? std::optional(warp->GetRect().Center()) : std::nullopt;
}

bool CharacterManager::Warp_IsAt(Vec2 _pos) const { return Warp_Find(_pos).has_value(); }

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
