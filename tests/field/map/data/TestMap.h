#pragma once

#include <string>
#include <vector>

#include "field/map/data/FieldTileMap.h"

/// Adds the field's tile map, without pictures, from one text a row: '#' is a wall, a digit is open ground of that
/// height, anything else is plain ground.
inline FieldTileMap& AddTestMap(const std::vector<std::string>& rows) {
    constexpr int TILE_PIXELS = 24, FLOOR = 0, WALL = 1;
    const auto tiles = std::make_shared<TileSet>(nullptr, TILE_PIXELS, TILE_PIXELS);
    tiles->SetTile(WALL, TileColl::Wall);
    const auto data = std::make_shared<FieldTileMapSerializeData>();
    data->TileMapWidth = static_cast<int>(rows.at(0).size());
    data->TileMapHeight = static_cast<int>(rows.size());
    TileLayer& layer = data->TileData.emplace_back();
    layer.Visible = false;
    for (const std::string& row : rows) {
        for (const char cell : row) {
            layer.Tiles.push_back(cell == '#' ? WALL : FLOOR);
            const int step = cell >= '0' && cell <= '9' ? cell - '0' : FieldTileMapSerializeData::STEP_INIT_NUMBER;
            data->m_tiles_step.push_back(static_cast<int16_t>(step));
        }
    }
    Object& object = Object::Create("map");
    object.Tag = "Map/FieldTileMap";
    FieldTileMap& map = object.Add<FieldTileMap>();
    map.LoadMap({tiles, data, nullptr});
    return map;
}
