#pragma once

#include <memory>

#include "field/map/dungeon/FloorLayout.h"

class TileSet;
struct FieldTileMapSerializeData;

/// Generates the floors of a dungeon run. The same seed and settings give the same floor on every machine, and every
/// room of a floor can be reached from every other.
class AutoMappingController {
public:
    static constexpr int STEP_ROAD = 3, STEP_ROOM = 4;  ///< heights; rock and walls have 0, so nobody climbs them
    /// A floor needs room cells for the start, the exit and 30 objects.
    static constexpr int MIN_ROOM_CELLS = 32;

    /// How many tiles of each kind the tile set offers.
    struct TileCounts {
        int m_patterns = 0, m_fixed_objects = 0, m_animated_objects = 0;
    };

    /// Returns a floor for a row of the floor sizes and a row of the table TILE_SET. A Keeper's floor is furnished with
    /// things of its own.
    static std::shared_ptr<FieldTileMapSerializeData> Create(int _floor_id, int _tile_id, int _seed, bool _is_keepers);
    static std::shared_ptr<FieldTileMapSerializeData> Create(const FloorLayout::Size& _size, TileCounts _tiles,
                                                             int _seed, bool _is_keepers = false);
    static std::shared_ptr<TileSet> GetTileSet(int _tile_id);
};
