/*
 * Generates a dungeon floor from a seed and packs it into tile map data. One `FloorDice` goes
 * through the stages in turn: layout, room patterns, scattered objects, relief, things, ground.
 * They share one sequence of random numbers, so another order of the stages can give another floor
 * for the same seed. The first `Create` looks up sizes and tile counts in the master data and
 * hands them to the second, which does the work.
 */
#include "field/map/dungeon/AutoMappingController.h"

#include <algorithm>
#include <cstdlib>

#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/dungeon/FloorGround.h"
#include "field/map/dungeon/FloorPatterns.h"
#include "field/map/dungeon/FloorThings.h"
#include "field/map/dungeon/FloorTiles.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Assets.h"
#include "platform/object/Utf.h"
#include "platform/tilemap/TileSet.h"

namespace {

using TileCounts = AutoMappingController::TileCounts;

constexpr int MAX_ATTEMPTS = 50;
// Out of 101, as `FloorDice::Chance` counts, so about one floor cell in twenty gets an object.
constexpr int SET_OBJECT_PROBABILITY = 5;

// Where the tile set keeps its small things; data/maps/README.md lists them for whoever draws one.
constexpr int TILE_ID_FIX_OBJ_BASE_ID = 112, TILE_ID_ANIM_OBJ_BASE_ID = 128, ANIM_FRAMES = 4;

// Numbers below the count of fixed objects mean those, the rest animated ones, which take four
// tiles each. With 3 fixed objects, 2 gives tile 112 + 2 = 114 and 4 gives 128 + 4 * 1 = 132.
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
    // The dice aren't reset, so each attempt goes on with new numbers, and the failed ones shift
    // all later draws as well. After the 50th failure the last layout is cut down to its largest
    // part, which ends the loop.
    for (int attempt = 1;; ++attempt) {
        FloorLayout layout(size, dice);
        if (layout.IsConnected(AutoMappingController::MIN_ROOM_CELLS)) return layout;
        if (attempt < MAX_ATTEMPTS) continue;
        layout.KeepLargestPart();
        return layout;
    }
}

/// Draws the pattern of each room.
std::vector<int> DrawPatterns(const FloorLayout& layout, TileCounts tiles, FloorDice& dice) {
    // Entry i belongs to area i, and `FloorGround` relies on that.
    std::vector<int> patterns(layout.Areas().size(), FloorPatterns::BARE);
    if (tiles.m_patterns <= 0) return patterns;
    // The upper bound of `Draw` is left out, so 3 patterns give 1, 2 or 3.
    for (int& pattern : patterns) pattern = 1 + dice.Draw(0, tiles.m_patterns);
    return patterns;
}

/// Returns where the trail leads: in each room to the place in front of the lamp that is nearest to the middle. A room
/// without a lamp only has a trail when it lies on the way.
std::vector<FloorPoint> StopsOfTrail(const FloorLayout& layout, const std::vector<FloorPoint>& lamps) {
    std::vector<FloorPoint> stops;
    for (const FloorLayout::AreaData& room : layout.Areas()) {
        const int middle = (room.s_RoomMin.x + room.s_RoomMax.x) / 2;
        const FloorPoint* nearest = nullptr;
        for (const FloorPoint& lamp : lamps) {
            const bool is_inside = lamp.x >= room.s_RoomMin.x && lamp.x < room.s_RoomMax.x &&
                                   lamp.y >= room.s_RoomMin.y && lamp.y < room.s_RoomMax.y;
            // Only columns count here. With the middle at 10 and lamps at 8 and 12, the one listed
            // first stays, since the other isn't strictly nearer.
            if (is_inside && (!nearest || std::abs(lamp.x - middle) < std::abs(nearest->x - middle))) nearest = &lamp;
        }
        if (nearest) stops.push_back(*nearest);
    }
    return stops;
}

FloorGrid ScatterObjects(const FloorGrid& map, TileCounts tiles, FloorDice& dice) {
    FloorGrid layer(map.Width(), map.Height(), FloorTiles::EMPTY);
    const int kinds = tiles.m_fixed_objects + tiles.m_animated_objects;
    if (kinds <= 0) return layer;
    map.ForEach([&](int x, int y) {
        // Cells that aren't floor use no draw, and a kind is drawn only after a hit, so the number
        // of draws depends on the map.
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
    const std::vector<int> patterns = DrawPatterns(layout, _tiles, dice);
    const FloorGrid objects = ScatterObjects(map, _tiles, dice);

    // The draws up to here decide over the layout. Those from here on decide over its look, and over where a log lies
    // in the way, which cuts off nothing that a saved run has placed.
    const FloorRelief relief(map, dice);
    FloorTiles drawn(relief.Cells(), dice);
    // The things come first because the ground needs their landmarks and lamps; `FurnishGround`
    // has to wait until the ground is known.
    FloorThings things(layout, relief.Cells(), patterns, _is_keepers, dice);
    const FloorGround ground(layout, patterns, things.Landmarks(), StopsOfTrail(layout, things.Lamps()), dice);
    things.FurnishGround(layout.Areas(), ground, objects);

    using enum TileLayerType;
    auto floor = std::make_shared<FieldTileMapSerializeData>();
    floor->TileMapWidth = map.Width();
    floor->TileMapHeight = map.Height();
    // The entries are evaluated from top to bottom. Their sorting orders, not their places in this
    // list, tell the depth: the sand with -9500 belongs between the patterns and the walls.
    floor->TileData = {
        ToLayer(u"Ground", Ground, -11000, drawn.Ground()),
        ToLayer(FloorTiles::PATTERN_LAYER, Ground, -10000, drawn.Patterns(ground.Corners(), ground.Broken())),
        ToLayer(u"Wall", Ground, -9000, drawn.Walls()),
        ToLayer(u"Overlay", Overlay, 1000, drawn.Night()),
        ToLayer(FloorThings::LAYER, Ground, -1100, things.Large()),
        ToLayer(u"Object", Ground, -1000, things.Small()),
        ToLayer(u"Foreground", Overlay, 1100, things.Hanging()),
        ToLayer(u"Sand", Ground, -9500, drawn.Sand(ground.Sand())),
    };
    std::ranges::transform(things.Lamps(), std::back_inserter(floor->m_lamps), FloorThings::Flame);
    // The heights come from the layout's own map, not from the cells of the relief that the
    // drawing uses.
    std::ranges::transform(map.Cells(), std::back_inserter(floor->m_tiles_step), GetStep);
    return floor;
}

std::shared_ptr<TileSet> AutoMappingController::GetTileSet(int _tile_id) {
    return Assets::Get<TileSet>(Utf8(LoadDataManager::Instance()->AM_Tile_GetName(_tile_id)));
}
