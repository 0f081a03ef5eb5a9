#include "field/map/load/Arrival.h"

#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/data/MapDataObject.h"
#include "field/map/load/MapLoadRequest.h"
#include "savedata/SaveDataManager.h"

using namespace Use_Tools_MapTool;

namespace {

/// Returns true if feet at this point are on the loaded map. A damaged save can hold any point.
bool IsOnMap(Vec2 _feet) {
    constexpr float SLACK = 0.1f;  // in cells; feet in the last row stand on the edge, or a hair beyond it
    const FieldTileMap& tiles = *FieldTileMap::Instance();
    const auto is_within = [](float place, int cells) {
        const float cell = place / Util_Game::CELL_SIZE;
        return cell >= -SLACK && cell <= static_cast<float>(cells) + SLACK;
    };
    return is_within(_feet.x, tiles.Width()) && is_within(-_feet.y, tiles.Height());
}

}  // namespace

Arrival Arrival::Choose(const MapLoadRequest& _request, const MapDataObject& _map) {
    const EventManager& evt = *EventManager::Instance();
    const SaveDataManager& save = *SaveDataManager::Instance();
    if (evt.Map_IsWarpPosFixed()) return {evt.Map_GetWarpPosFixed()};
    if (_request.UseSaveData && IsOnMap(save.User_GetPlayerPos()))
        return {save.User_GetPlayerPos(), save.User_GetPlayerDir()};
    if (_request.ComeBackBtl) return {UserCacheManager::m_playerPrevPosition, UserCacheManager::m_playerPrevDirection};
    if (save.Rogue_IsEnable()) return {save.Rogue_GetStartPos(), ePlayDir::Down, true};

    const std::vector<MapDataLocation>& locations = _map.m_locat_datas;
    if (locations.empty()) return {};
    auto found = std::ranges::find(locations, _request.Location, &MapDataLocation::m_self_number);
    if (_request.Location == -1 || found == locations.end()) found = locations.begin();
    return {Util_Game::ConvertGridToMapCoordinate(found->m_pos_x, found->m_pos_y), found->m_direction, true};
}
