#pragma once

#include <memory>

class TileSet;
struct FieldTileMapSerializeData;

/// What the tile map of the field shows.
struct FieldTileMapObject {
    std::shared_ptr<TileSet> m_tile_set;
    std::shared_ptr<FieldTileMapSerializeData> m_tile_map;
    std::shared_ptr<FieldTileMapSerializeData> m_auto_mapping_tile_map;  ///< the generated dungeon floor
};
