#include "field/map/dungeon/AutoMappingController.h"

#include <algorithm>
#include <cstdlib>

#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/dungeon/FloorPatterns.h"
#include "field/map/dungeon/FloorThings.h"
#include "field/map/dungeon/FloorTiles.h"
#include "field/map/dungeon/FloorTrail.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Assets.h"
#include "platform/object/Utf.h"
#include "platform/tilemap/TileSet.h"

namespace {

using TileCounts = AutoMappingController::TileCounts;

constexpr int MAX_ATTEMPTS = 50;
constexpr int SET_OBJECT_PROBABILITY = 5;

// Where the tile set keeps its small things; data/maps/README.md lists them for whoever draws one.
constexpr int TILE_ID_FIX_OBJ_BASE_ID = 112, TILE_ID_ANIM_OBJ_BASE_ID = 128, ANIM_FRAMES = 4;

int ObjectTile(int n, TileCounts tiles) {
    if (n < tiles.m_fixed_objects) return TILE_ID_FIX_OBJ_BASE_ID + n;
    return TILE_ID_ANIM_OBJ_BASE_ID + ANIM_FRAMES * (n - tiles.m_fixed_objects);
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
        const int pattern = 1 + dice.Draw(0, tiles.m_patterns);
        FloorPatterns(layer, area.s_RoomMin + FloorPoint{1, WALL_HEIGHT}, area.s_RoomMax - FloorPoint{1, 1}, pattern,
                      dice)
            .PaintAny();
    }
    return layer;
}

/// Returns whether a pattern above this one lies so near that both would share an edge tile.
bool IsNearPatternAbove(const FloorGrid& patterns, int pattern, int x, int y) {
    constexpr int DISTANCE = 2;
    for (int i = x - DISTANCE; i <= x + DISTANCE; ++i) {
        for (int j = y - DISTANCE; j <= y + DISTANCE; ++j) {
            if (patterns.At(i, j) > pattern) return true;
        }
    }
    return false;
}

/// Draws a trail from room to room over the ground that the rooms' patterns leave bare. Nobody would take a few cells
/// for a trail, so short pieces are left out.
void WearTrail(FloorGrid& patterns, const FloorLayout& layout, FloorDice& dice) {
    constexpr size_t SHORTEST = 7;
    std::vector<FloorPoint> piece;
    const auto finish = [&] {
        for (const auto [x, y] : piece) {
            if (piece.size() >= SHORTEST) patterns.Set(x, y, FloorPatterns::TRAIL);
        }
        piece.clear();
    };
    const FloorGrid laid = patterns;
    const FloorTrail trail(layout, dice);
    for (const FloorPoint cell : trail.Cells()) {
        const bool is_bare = !IsNearPatternAbove(laid, FloorPatterns::BARE, cell.x, cell.y);
        const FloorPoint way = piece.empty() ? FloorPoint{} : cell - piece.back();
        if (!is_bare || std::abs(way.x) + std::abs(way.y) > 1) finish();
        if (is_bare) piece.push_back(cell);
    }
    finish();
}

/// Lets the first pattern grow along the rock, in round patches, where the ground is still bare.
void LetGrow(FloorGrid& patterns, FloorDice& dice) {
    constexpr int FIRST_PATTERN = 1, GROWTH_PROBABILITY = 7;
    const auto is_beside_rock = [&](int x, int y) {
        return patterns.At(x - 1, y) == FloorPatterns::NO_GROUND || patterns.At(x + 1, y) == FloorPatterns::NO_GROUND ||
               patterns.At(x, y - 1) == FloorPatterns::NO_GROUND || patterns.At(x, y + 1) == FloorPatterns::NO_GROUND;
    };
    const auto grow = [&](int x, int y) {
        if (patterns.At(x, y) == FloorPatterns::BARE && !IsNearPatternAbove(patterns, FIRST_PATTERN, x, y))
            patterns.Set(x, y, FIRST_PATTERN);
    };
    patterns.ForEach([&](int x, int y) {
        if (patterns.At(x, y) == FloorPatterns::NO_GROUND || !is_beside_rock(x, y) || !dice.Chance(GROWTH_PROBABILITY))
            return;
        const int width = dice.Draw(2, 5), height = dice.Draw(1, 4);
        for (int i = -width; i <= width; ++i) {
            for (int j = -height; j <= height; ++j) {
                const int across = i * height, down = j * width, reach = width * height;
                if (across * across + down * down <= reach * reach) grow(x + i, y + j);
            }
        }
    });
}

FloorGrid ScatterObjects(const FloorGrid& map, TileCounts tiles, FloorDice& dice) {
    FloorGrid layer(map.Width(), map.Height(), FloorTiles::EMPTY);
    const int kinds = tiles.m_fixed_objects + tiles.m_animated_objects;
    if (kinds <= 0) return layer;
    map.ForEach([&](int x, int y) {
        if (IsFloor(map.At(x, y)) && dice.Chance(SET_OBJECT_PROBABILITY))
            layer.Set(x, y, ObjectTile(dice.Draw(0, kinds), tiles));
    });
    return layer;
}

TileLayer ToLayer(const char16_t* name, TileLayerType type, int order, const FloorGrid& grid) {
    TileLayer layer;
    layer.Name = name;
    layer.LayerType = type;
    layer.SortingOrder = order;
    layer.SetCells(grid.Cells());
    return layer;
}

}  // namespace

std::shared_ptr<FieldTileMapSerializeData> AutoMappingController::Create(int _floor_id, int _tile_id, int _seed,
                                                                         bool _is_keepers) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    const FloorLayout::Size size = {load.Rogue_GetWidth(_floor_id), load.Rogue_GetHeight(_floor_id),
                                    load.Rogue_GetMinRoom(_floor_id), load.Rogue_GetMaxRoom(_floor_id)};
    const TileCounts tiles = {load.AM_Tile_GetTileLength(_tile_id), load.AM_Tile_GetFixObjectLength(_tile_id),
                              load.AM_Tile_GetAnimObjectLength(_tile_id)};
    const auto floor = Create(size, tiles, _seed, _is_keepers);
    floor->m_anim_speed = static_cast<float>(load.AM_Tile_GetAnimSpd(_tile_id));
    return floor;
}

std::shared_ptr<FieldTileMapSerializeData> AutoMappingController::Create(const FloorLayout::Size& _size,
                                                                         TileCounts _tiles, int _seed,
                                                                         bool _is_keepers) {
    FloorDice dice(_seed);
    const FloorLayout layout = ConnectedLayout(_size, dice);
    const FloorGrid& map = layout.Map();
    FloorGrid patterns = LayPatterns(layout, _tiles, dice);
    const FloorGrid objects = ScatterObjects(map, _tiles, dice);

    // The draws up to here decide over the layout, those from here on only over its look.
    if (_tiles.m_patterns > 0) {
        WearTrail(patterns, layout, dice);
        LetGrow(patterns, dice);
    }
    const FloorRelief relief(map, dice);
    FloorTiles drawn(relief.Cells(), dice);
    const FloorThings things(layout, relief.Cells(), _is_keepers, dice);

    using enum TileLayerType;
    auto floor = std::make_shared<FieldTileMapSerializeData>();
    floor->TileMapWidth = map.Width();
    floor->TileMapHeight = map.Height();
    floor->TileData = {
        ToLayer(u"Ground", Ground, -11000, drawn.Ground()),
        ToLayer(u"Object Tile", Ground, -10000, drawn.Patterns(patterns)),
        ToLayer(u"Wall", Ground, -9000, drawn.Walls()),
        ToLayer(u"Overlay", Overlay, 1000, drawn.Night()),
        ToLayer(u"Large Object", Ground, -1100, things.Below()),
        ToLayer(u"Object", Ground, -1000, objects),
        ToLayer(u"Foreground", Overlay, 1100, things.Above()),
    };
    floor->m_lamps = things.Lamps();
    std::ranges::transform(map.Cells(), std::back_inserter(floor->m_tiles_step), GetStep);
    return floor;
}

std::shared_ptr<TileSet> AutoMappingController::GetTileSet(int _tile_id) {
    return Assets::Get<TileSet>(Utf8(LoadDataManager::Instance()->AM_Tile_GetName(_tile_id)));
}
