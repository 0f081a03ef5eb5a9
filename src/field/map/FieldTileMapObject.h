#pragma once

#include <memory>

class TileSet;
struct TileMapData;

/// What the tile map of the field shows.
struct FieldTileMapObject {
    std::shared_ptr<TileSet> m_tile_set;
    std::shared_ptr<TileMapData> m_tile_map;
    std::shared_ptr<TileMapData> m_auto_mapping_tile_map;  ///< the generated dungeon floor
};
