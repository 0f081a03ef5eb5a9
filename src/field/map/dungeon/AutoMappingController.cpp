#include "field/map/dungeon/AutoMappingController.h"

#include <algorithm>

#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/dungeon/FloorPatterns.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Assets.h"
#include "platform/object/Utf.h"
#include "platform/tilemap/TileSet.h"

namespace {

using TileCounts = AutoMappingController::TileCounts;

constexpr int MAX_ATTEMPTS = 50;
constexpr int SET_OBJECT_PROBABILITY = 5;

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int TILESET_WIDTH = 8, TILE_UNUSED_ID = -1, TILE_GROUND_ID = 16, TILE_GROUND_BASE_ID = 17,
              TILE_CEILING_ID = 24, TILE_ID_FIX_OBJ_BASE_ID = 528, TILE_ID_RIM_BASE = 637, TILE_ID_WALL_BASE = 645,
              TILE_ID_ANIM_OBJ_BASE_ID = 1024;

int PatternTile(int n) { return TILE_GROUND_BASE_ID + n / 2 + TILESET_WIDTH * (n % 2); }

int ObjectTile(int n, TileCounts tiles) {
    if (n < tiles.m_fixed_objects) return TILE_ID_FIX_OBJ_BASE_ID + n;
    const int animated = n - tiles.m_fixed_objects;
    return TILE_ID_ANIM_OBJ_BASE_ID + 2 * (animated / 2) + TILESET_WIDTH * (animated % 2);
}

int GroundTileOf(int code) { return code == T_W_NORMAL ? TILE_UNUSED_ID : TILE_GROUND_ID; }
int CeilingTileOf(int code) { return IsCeiling(code) ? TILE_CEILING_ID : TILE_UNUSED_ID; }
int DecorationTileOf(int value) { return value == FloorPatterns::BARE ? TILE_UNUSED_ID : value; }
int WallTileOf(int code) {
    const int piece = code - T_W_LEFT_UP;
    return IsWall(code) ? TILE_ID_WALL_BASE + TILESET_WIDTH * (piece / 3) + piece % 3 : TILE_UNUSED_ID;
}

int16_t GetStep(int code) {
    return code == T_G_ROAD   ? AutoMappingController::STEP_ROAD
           : code == T_G_ROOM ? AutoMappingController::STEP_ROOM
                              : 0;
}

/// The wall rules sometimes close a road, and on small floors a road can miss its room. Such a layout is thrown away.
FloorLayout ConnectedLayout(const FloorLayout::Size& size, FloorDice& dice) {
    for (int attempt = 1;; ++attempt) {
        FloorLayout layout(size, dice);
        if (layout.IsConnected(AutoMappingController::MIN_ROOM_CELLS)) return layout;
        if (attempt < MAX_ATTEMPTS) continue;
        layout.KeepLargestPart();
        return layout;
    }
}

FloorGrid BareLayer(const FloorGrid& map) {
    FloorGrid layer(map.Width(), map.Height(), FloorPatterns::NO_GROUND);
    map.ForEach([&](int x, int y) {
        if (IsFloor(map.At(x, y))) layer.Set(x, y, FloorPatterns::BARE);
    });
    return layer;
}

FloorGrid LayPatterns(const FloorLayout& layout, TileCounts tiles, FloorDice& dice) {
    FloorGrid layer = BareLayer(layout.Map());
    if (tiles.m_patterns <= 0) return layer;
    for (const FloorLayout::AreaData& area : layout.Areas()) {
        const int tile = PatternTile(dice.Draw(0, tiles.m_patterns));
        FloorPatterns(layer, area.s_RoomMin + FloorPoint{1, WALL_HEIGHT}, area.s_RoomMax - FloorPoint{1, 1}, tile, dice)
            .PaintAny();
    }
    return layer;
}

FloorGrid ScatterObjects(const FloorGrid& map, TileCounts tiles, FloorDice& dice) {
    FloorGrid layer = BareLayer(map);
    const int kinds = tiles.m_fixed_objects + tiles.m_animated_objects;
    if (kinds <= 0) return layer;
    map.ForEach([&](int x, int y) {
        if (IsFloor(map.At(x, y)) && dice.Chance(SET_OBJECT_PROBABILITY))
            layer.Set(x, y, ObjectTile(dice.Draw(0, kinds), tiles));
    });
    return layer;
}

/// Gives the floor a ragged rim where it has rock to its west, to its east or on both sides.
FloorGrid LayRims(const FloorGrid& map) {
    FloorGrid layer = BareLayer(map);
    map.ForEach([&](int x, int y) {
        const int sides = IsCeiling(map.At(x - 1, y)) + 2 * IsCeiling(map.At(x + 1, y));
        if (IsFloor(map.At(x, y)) && sides > 0) layer.Set(x, y, TILE_ID_RIM_BASE + sides - 1);
    });
    return layer;
}

TileLayer ToLayer(const char16_t* name, TileLayerType type, int order, const FloorGrid& grid, int (*tile_of)(int)) {
    TileLayer layer;
    layer.Name = name;
    layer.LayerType = type;
    layer.SortingOrder = order;
    layer.SetCells(grid.Cells());
    for (int& entry : layer.Tiles) {
        const bool is_run_length = entry < TILE_UNUSED_ID;
        if (!is_run_length) entry = tile_of(entry);
    }
    return layer;
}

}  // namespace

std::shared_ptr<FieldTileMapSerializeData> AutoMappingController::Create(int _floor_id, int _tile_id, int _seed) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    const FloorLayout::Size size = {load.Rogue_GetWidth(_floor_id), load.Rogue_GetHeight(_floor_id),
                                    load.Rogue_GetMinRoom(_floor_id), load.Rogue_GetMaxRoom(_floor_id)};
    const TileCounts tiles = {load.AM_Tile_GetTileLength(_tile_id), load.AM_Tile_GetFixObjectLength(_tile_id),
                              load.AM_Tile_GetAnimObjectLength(_tile_id)};
    const auto floor = Create(size, tiles, _seed);
    floor->m_anim_speed = static_cast<float>(load.AM_Tile_GetAnimSpd(_tile_id));
    return floor;
}

std::shared_ptr<FieldTileMapSerializeData> AutoMappingController::Create(const FloorLayout::Size& _size,
                                                                         TileCounts _tiles, int _seed) {
    FloorDice dice(_seed);
    const FloorLayout layout = ConnectedLayout(_size, dice);
    const FloorGrid& map = layout.Map();
    const FloorGrid patterns = LayPatterns(layout, _tiles, dice);
    const FloorGrid objects = ScatterObjects(map, _tiles, dice);

    using enum TileLayerType;
    auto floor = std::make_shared<FieldTileMapSerializeData>();
    floor->TileMapWidth = map.Width();
    floor->TileMapHeight = map.Height();
    floor->TileData = {
        ToLayer(u"Ground", Ground, -11000, map, GroundTileOf),
        ToLayer(u"Wall", Ground, -10000, map, WallTileOf),
        ToLayer(u"Overlay", Overlay, 1000, map, CeilingTileOf),
        ToLayer(u"Object Tile", Ground, -9000, patterns, DecorationTileOf),
        ToLayer(u"Object", Ground, -1000, objects, DecorationTileOf),
        ToLayer(u"Rim", Ground, -900, LayRims(map), DecorationTileOf),
    };
    std::ranges::transform(map.Cells(), std::back_inserter(floor->m_tiles_step), GetStep);
    return floor;
}

std::shared_ptr<TileSet> AutoMappingController::GetTileSet(int _tile_id) {
    return Assets::Get<TileSet>(Utf8(LoadDataManager::Instance()->AM_Tile_GetName(_tile_id)));
}
