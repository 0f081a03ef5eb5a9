#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"

namespace {

/// Puts a landmark on the minimap, or takes it off when its flag does not hold. Its row is its icon's id.
void ShowLandmark(MapScene& map, int row, const LoadDataManager::sMapIcon& icon, bool move_only) {
    if (!EventManager::Instance()->CheckFlg(icon.Flag)) return map.Minimap_IconDelete(row);
    if (move_only) return map.Minimap_IconUpd(row, icon.Pos, {}, icon.Picture, false);
    map.Minimap_IconCreate(row, icon.Pos, {}, icon.Picture, std::u16string(icon.Label),
                           static_cast<int>(icon.LabelOffset.x), static_cast<int>(icon.LabelOffset.y));
}

}  // namespace

void LoadDataManager::MapIcon_Create(MapScene& _map, int _map_id, bool _upd_only) const {
    for (int row = 0; row < MapIcon_GetLength(); ++row) {
        if (const sMapIcon icon = MapIcon_Get(row); icon.Map == _map_id) ShowLandmark(_map, row, icon, _upd_only);
    }
}

void LoadDataManager::MapIcon_Update(MapScene& _map, int _map_id, bool _upd_only) const {
    for (int row = 0; row < MapIcon_GetLength(); ++row) {
        const sMapIcon icon = MapIcon_Get(row);
        if (icon.Map == _map_id && icon.Flag != 0) ShowLandmark(_map, row, icon, _upd_only);
    }
}
