#pragma once

#include <cstdint>
#include <vector>

#include "platform/object/Types.h"
#include "platform/tilemap/TileMapData.h"

/// The tile layers of a field map, with the height of the ground in each cell.
struct FieldTileMapSerializeData : TileMapData {
    /// The heights of plain ground, coast and sea.
    static constexpr int STEP_INIT_NUMBER = 4, STEP_KAIGAN = 8, STEP_UMI = 9;
    /// Nobody climbs a difference of this much or more.
    static constexpr int STEP_SURPASS_NUMBER = 2;

    std::vector<int16_t> m_tiles_step;  ///< row by row from the top
    std::vector<Vec2> m_lamps;          ///< points of the world; the dungeon generator sets them up
    float m_anim_speed = 4;             ///< frames a second of animated tiles
};
