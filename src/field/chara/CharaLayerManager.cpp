/*
 * Turns the position on the map into a draw order. EntryList puts a renderer on its sorting layer
 * and keeps it only if that layer is sorted by depth. OnLateStep then gives each kept renderer an
 * order by its distance from the map's upper edge. The map is looked up by its tag when none is
 * held.
 */
#include "field/chara/CharaLayerManager.h"

#include <algorithm>

#include "app/base/SortingLayerIDs.h"
#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/tilemap/TileMap.h"

COMPONENT(CharaLayerManager)

namespace {

constexpr float PRIORITY_ADD = Util_Game::CELL_SIZE / 100;
constexpr float DEFAULT_ORDER_RANGE_MIN = -30000, DEFAULT_ORDER_RANGE_MAX = 30000;

}  // namespace

int eLayerTypeExtension::GetSortingLayerID(eLayerType _type) {
    switch (_type) {
        case eLayerType::Overlay:
            return DrawEntry::LayerId(SortingLayerIDs::MapOverlay);
        case eLayerType::Ground:
            return DrawEntry::LayerId(SortingLayerIDs::MapUnder);
        default:
            return DrawEntry::LayerId(SortingLayerIDs::Default);
    }
}

bool CharaLayerManager::EntryList(Object& _obj, const sLayer& _s_layer, MeshRenderer* _renderer) {
    // An object that is already kept keeps its old layer and renderer. To change them, call
    // RemoveList first.
    if (std::ranges::find(m_entries, &_obj, &Entry::Place) != m_entries.end()) return true;
    if (_renderer) _renderer->SetLayer(eLayerTypeExtension::GetSortingLayerID(_s_layer.m_type));
    if (eLayerTypeExtension::CheckFixCoordinate(_s_layer.m_type)) {
        if (_renderer) _renderer->SetOrder(_s_layer.m_order);
        return false;
    }
    m_entries.push_back({_obj, _s_layer, _renderer});
    return true;
}

void CharaLayerManager::RemoveList(const Object& _obj) {
    std::erase_if(m_entries, [&_obj](const Entry& entry) { return entry.Place.Get() == &_obj; });
}

const TileMap* CharaLayerManager::CurrentMap() {
    if (!m_map) {
        const Ref<Object> tagged = Object::FindTag("Map/FieldTileMap");
        m_map = tagged ? tagged->Get<TileMap>() : nullptr;
    }
    return m_map.Get();
}

void CharaLayerManager::OnLateStep() {
    // The party is kept, hidden, through a battle, where there is no map to search for.
    const auto is_seen = [](const Entry& entry) { return entry.Place && entry.Place->IsActiveInScene(); };
    const TileMap* map = std::ranges::any_of(m_entries, is_seen) ? CurrentMap() : nullptr;
    // A map without rows would leave no range to map from.
    if (!map || map->Height() == 0) return;
    const float top = map->Owner().Place.World().y;
    const float height = static_cast<float>(map->Height()) * Util_Game::CELL_SIZE;
    for (const Entry& entry : m_entries) {
        // Entries whose object is gone, or that came without a renderer, are passed over but stay
        // in the list.
        if (!entry.Place || !entry.Renderer) continue;
        const float y = entry.Place->Place.World().y - static_cast<float>(entry.Layer.m_priority) * PRIORITY_ADD;
        // On a map 100 cells high, an object 25 cells below the top gets -30000 + 0.25 * 60000 =
        // -15000, and one further down gets a higher order.
        entry.Renderer->SetOrder(static_cast<int>(
            Util::Map(std::abs(top - y), 0, height, DEFAULT_ORDER_RANGE_MIN, DEFAULT_ORDER_RANGE_MAX)));
    }
}
