/*
 * Creates dungeon floors from many fixed seeds and checks what must hold for all of them: the
 * rooms hang together, the tile layers fit the heights, and things neither block the way nor
 * repeat within one view. A floor is read in two ways, through its heights, where 0 is rock and 4
 * a room, and through its layers, which CellsOf lays out as one tile number a cell. Most tests
 * need only sizes and tile counts; those that ask the real tile sets start a Game first. Several
 * also demand a least number of finds, since a check that meets nothing would pass.
 */
#include "field/map/dungeon/AutoMappingController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <map>
#include <set>

#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/dungeon/FloorThings.h"
#include "platform/tilemap/TileSet.h"
#include "play/Game.h"

namespace {

using Floor = FieldTileMapSerializeData;
constexpr AutoMappingController::TileCounts TILES = {4, 2, 1};
constexpr FloorLayout::Size SMALL = {32, 24, 4, 6}, MEDIUM = {60, 40, 4, 6}, LARGE = {80, 60, 6, 10};

/// Returns how many room cells can't be walked to from the first one.
long CutOffCells(const Floor& floor) {
    // The fill works on a copy, because it wipes out each cell that it has visited. Whatever 4 is
    // left at the end was never reached.
    std::vector<int16_t> steps = floor.m_tiles_step;
    const int width = floor.TileMapWidth, count = static_cast<int>(steps.size());
    // Without any room cell the start is one past the end; the loop drops it and the result is 0.
    // A count of 0 alone thus doesn't prove that there are rooms.
    std::vector<int> open = {static_cast<int>(std::ranges::find(steps, 4) - steps.begin())};
    while (!open.empty()) {
        const int cell = open.back();
        open.pop_back();
        // Cells above or below the floor are dropped before steps is touched. The exchange reads
        // and clears in one go, so a cell that was pushed by several neighbours spreads only once.
        if (cell < 0 || cell >= count || std::exchange(steps[static_cast<size_t>(cell)], 0) == 0) continue;
        // At the left and right edge -1 stands in for the neighbour, or the fill would run on into
        // the next row. With a width of 32, cell 31 would otherwise lead to cell 32, the first of
        // the row below.
        open.insert(open.end(), {cell - width, cell + width, cell % width > 0 ? cell - 1 : -1,
                                 (cell + 1) % width > 0 ? cell + 1 : -1});
    }
    return std::ranges::count(steps, 4);
}

// The result is indexed by layer, then by cell, with -1 where a layer has no tile.
std::vector<std::vector<int>> CellsOf(const Floor& floor) {
    std::vector<std::vector<int>> layers;
    for (const TileLayer& layer : floor.TileData) layers.push_back(layer.Cells(floor.m_tiles_step.size()));
    return layers;
}

TEST(AutoMappingController, EveryRoomCanBeReachedAndHoldsTheObjects) {
    for (const auto& [size, floors] : {std::pair(SMALL, 100), {MEDIUM, 300}, {LARGE, 100}}) {
        for (int seed = 1; seed <= floors; ++seed) {
            const auto floor = AutoMappingController::Create(size, TILES, seed);
            ASSERT_EQ(CutOffCells(*floor), 0) << size.m_width << " seed " << seed;
            // The fill is content with a floor that has no rooms, so their cells are counted as
            // well.
            ASSERT_GE(std::ranges::count(floor->m_tiles_step, 4), 32) << size.m_width << " seed " << seed;
        }
    }
}

/// A rule that closes roads would go unnoticed above, where such layouts are thrown away.
TEST(AutoMappingController, RoomyLayoutsSeldomComeApart) {
    // Builds the bare layout, before anything is thrown away, and counts those that aren't
    // connected.
    const auto apart = [](const FloorLayout::Size& size, int floors) {
        int count = 0;
        for (int seed = 1; seed <= floors; ++seed) {
            FloorDice dice(seed);
            count += !FloorLayout(size, dice).IsConnected(1);
        }
        return count;
    };
    EXPECT_LE(apart(MEDIUM, 200), 5);
    EXPECT_EQ(apart(LARGE, 50), 0);
}

TEST(AutoMappingController, TheLayersAgreeWithTheHeights) {
    // The order is that of the layers in TileData. LARGE here is a layer and hides the floor size
    // of the same name within this test.
    enum { GROUND, PATTERN, WALL, NIGHT, LARGE, SMALL_THING, FOREGROUND };
    constexpr int SLOPES = 2448, RIDGES = 2496;  // the foot of a wall that slopes down on the ground
    std::set<int> patterns, objects;
    for (int seed = 1; seed <= 30; ++seed) {
        const auto floor = AutoMappingController::Create(MEDIUM, TILES, seed);
        const auto layers = CellsOf(*floor);
        for (size_t cell = 0; cell < floor->m_tiles_step.size(); ++cell) {
            const auto is_set = [&](int layer) { return layers[static_cast<size_t>(layer)][cell] != -1; };
            const bool walkable = floor->m_tiles_step[cell] > 0;
            const bool is_slope = layers[WALL][cell] >= SLOPES && layers[WALL][cell] < RIDGES;
            // A cell can be walked on exactly when it has neither night nor wall, except that wall
            // tiles from 2448 to 2495 may lie on open ground.
            ASSERT_EQ(walkable, !is_set(NIGHT) && (!is_set(WALL) || is_slope)) << "seed " << seed << " cell " << cell;
            ASSERT_TRUE(!walkable || is_set(GROUND));
            ASSERT_TRUE(walkable || !is_set(SMALL_THING));
            // Reduces a tile to its group of 64: 192 gives -1, 256 gives 0 and 1280 gives 16.
            if (is_set(PATTERN)) patterns.insert((layers[PATTERN][cell] - 256) / 64);
            objects.insert(layers[SMALL_THING][cell]);
        }
    }
    constexpr int TRAIL = -1, SHADE = 16;
    // The sets are sorted and must match exactly, so a kind that no longer appears fails just as a
    // new one does.
    EXPECT_THAT(patterns, testing::ElementsAre(TRAIL, 0, 1, 2, 3, SHADE));
    EXPECT_THAT(objects, testing::ElementsAre(-1, 112, 113, 128));
}

/// What would be in the way must stand at a wall.
TEST(AutoMappingController, LargeThingsLeaveTheWayFree) {
    constexpr int LYING = 640, CENTREPIECE = 688, KEEPERS_CENTREPIECE = 728, STANDING = 768, LAMP = 800,
                  KEEPERS_LAMP = 868;
    for (const bool is_keepers : {false, true}) {
        std::map<int, size_t> count;
        size_t lamps = 0;
        for (int seed = 1; seed <= 30; ++seed) {
            const auto floor = AutoMappingController::Create(LARGE, TILES, seed, is_keepers);
            const std::vector<int> things = CellsOf(*floor)[4];
            const auto width = static_cast<size_t>(floor->TileMapWidth);
            for (size_t cell = 0; cell < things.size(); ++cell) {
                ++count[things[cell]];
                // Numbers below LYING aren't looked at, nor is anything on rock, where it can be
                // in nobody's way.
                if (things[cell] < LYING || floor->m_tiles_step[cell] == 0) continue;
                // From 768 on a thing needs rock in the cell right above it, while 640 to 767 may
                // lie in the open. The top row has no row above it, so it has to be rock.
                ASSERT_TRUE(things[cell] < STANDING || floor->m_tiles_step[cell - width] == 0) << seed << ' ' << cell;
            }
            lamps += floor->m_lamps.size();
        }
        // Each kind of floor has a centrepiece and a lamp of its own. The one must not show the
        // other's centrepiece, and every entry in m_lamps must have its tile.
        EXPECT_GT(count[is_keepers ? KEEPERS_CENTREPIECE : CENTREPIECE], 20u);
        EXPECT_EQ(count[is_keepers ? CENTREPIECE : KEEPERS_CENTREPIECE], 0u);
        EXPECT_EQ(count[is_keepers ? KEEPERS_LAMP : LAMP], lamps);
        EXPECT_GT(lamps, 100u);
    }
}

/// People keep their trail free, and the floors that they have laid: only what stands at a wall reaches onto them.
TEST(AutoMappingController, NothingLiesWherePeopleWalk) {
    constexpr int TRAIL = 192, BEHIND_TRAIL = 256, BUILT = 448, BEHIND_BUILT = 640, STANDING = 768;
    int built = 0, trodden = 0;
    for (int seed = 1; seed <= 30; ++seed) {
        const auto floor = AutoMappingController::Create(LARGE, TILES, seed, seed % 2 == 0);
        const auto layers = CellsOf(*floor);
        for (size_t cell = 0; cell < floor->m_tiles_step.size(); ++cell) {
            // Layer 1 holds the patterns and layer 7 the sand; 4 and 5 below are the large and the
            // small things. A trail may show in either of the first two.
            const int pattern = layers[1][cell], sand = layers[7][cell];
            const bool is_built = pattern >= BUILT && pattern < BEHIND_BUILT;
            const bool is_trail = (pattern >= TRAIL && pattern < BEHIND_TRAIL) || sand != -1;
            if ((!is_built && !is_trail) || floor->m_tiles_step[cell] == 0) continue;
            // Small things are forbidden altogether, large ones only below 768, since the others
            // stand at a wall.
            ASSERT_TRUE(layers[4][cell] == -1 || layers[4][cell] >= STANDING) << seed << ' ' << cell;
            ASSERT_EQ(layers[5][cell], -1) << seed << ' ' << cell;
            built += is_built;
            trodden += is_trail;
        }
    }
    // Without these the test would also pass on floors that have neither trails nor built ground.
    EXPECT_GT(built, 3000);
    EXPECT_GT(trodden, 3000);
}

/// Logs and boulders are in the way, but there is always one around them.
TEST(AutoMappingController, WhatBlocksCutsNobodyOff) {
    const Game game;  // for the tables and pictures
    for (int row = 0; row < 6; ++row) {
        const auto tiles = AutoMappingController::GetTileSet(row);
        int blocked = 0;
        for (int seed = 1; seed <= 50; ++seed) {
            const auto floor = AutoMappingController::Create(seed % 2, row, seed, seed % 5 == 0);
            for (const std::vector<int>& layer : CellsOf(*floor)) {
                for (size_t cell = 0; cell < layer.size(); ++cell) {
                    // Turns the cell under a blocking tile into rock, so that the fill below has
                    // to find a way around it. A cell blocked in two layers is counted once, and
                    // one that was rock before not at all.
                    if (tiles->Coll(layer[cell]) == TileColl::Block)
                        blocked += std::exchange(floor->m_tiles_step[cell], 0) != 0;
                }
            }
            ASSERT_EQ(CutOffCells(*floor), 0) << row << " seed " << seed;
        }
        EXPECT_GT(blocked, 500) << row;
    }
}

/// A generator is given away by the same skull or statue at both ends of a room.
TEST(AutoMappingController, NoThingIsThereTwiceInOneView) {
    constexpr int VIEW_WIDTH = 24, VIEW_HEIGHT = 14;
    // Only these tiles are compared; others may repeat as they like.
    const std::set<int> things = {0,   3,   32,   35,   48,   51,   64,   67,   83,   84,   85,   86,  87,
                                  112, 113, 640,  644,  664,  668,  768,  772,  802,  804,  806,  832, 834,
                                  864, 870, 1024, 1028, 1344, 1346, 1348, 1350, 1412, 1414, 1440, 1442};
    for (int seed = 1; seed <= 30; ++seed) {
        const auto floor = AutoMappingController::Create(LARGE, TILES, seed, seed % 2 == 0);
        const auto layers = CellsOf(*floor);
        // The places are kept by tile and not by layer, so the same tile in two layers counts as a
        // repetition too.
        std::map<int, std::vector<std::pair<int, int>>> places;
        for (int cell = 0; cell < static_cast<int>(floor->m_tiles_step.size()); ++cell) {
            const std::pair place = {cell % floor->TileMapWidth, cell / floor->TileMapWidth};
            for (const size_t layer : {4, 5, 6}) {
                const int tile = layers[layer][static_cast<size_t>(cell)];
                if (!things.contains(tile)) continue;
                for (const auto [x, y] : places[tile]) {
                    // Being far apart in one direction is enough. Two equal tiles 10 columns and
                    // 13 rows apart would be seen together and fail; with 14 rows they pass.
                    ASSERT_TRUE(std::abs(x - place.first) >= VIEW_WIDTH || std::abs(y - place.second) >= VIEW_HEIGHT)
                        << "seed " << seed << " tile " << tile;
                }
                places[tile].push_back(place);
            }
        }
        EXPECT_GT(places.size(), 12u) << seed;
    }
}

/// Every area's set must have what the generator writes, and the ground opaque, or holes show the night colour.
TEST(AutoMappingController, TheTileSetsAreWhole) {
    const Game game;  // for the tables and pictures
    for (int row = 0; row < 6; ++row) {
        const auto tiles = AutoMappingController::GetTileSet(row);
        ASSERT_TRUE(tiles) << row;
        for (int seed = 1; seed <= 10; ++seed) {
            const auto layers = CellsOf(*AutoMappingController::Create(0, row, seed, seed % 2 == 0));
            // The ground and its pattern must not let anything shine through, so every pixel
            // counts here. For the layers after these it is enough that a tile shows something at
            // all.
            for (const size_t opaque : {0, 1}) {
                for (const int tile : layers[opaque])
                    ASSERT_TRUE(tile == -1 || tiles->IsOpaque(tile)) << row << ' ' << tile;
            }
            for (const size_t clear : {2, 3, 5, 7}) {
                for (const int tile : layers[clear])
                    ASSERT_TRUE(tile == -1 || tiles->VisiblePart(tile).width > 0) << row << ' ' << tile;
            }
            // A thing's tile must leave the collision to what lies below it, which Overlay does;
            // the exceptions are the tiles that CanBlock names.
            for (const size_t above_walls : {4, 5, 7}) {  // a wall stays one below a thing
                for (const int tile : layers[above_walls])
                    ASSERT_TRUE(tile == -1 || tiles->Coll(tile) == TileColl::Overlay || FloorThings::CanBlock(tile))
                        << row << ' ' << tile;
            }
        }
    }
}

TEST(AutoMappingController, OnlyTheSeedDecides) {
    const auto first = CellsOf(*AutoMappingController::Create(MEDIUM, TILES, 7));
    // Disturbs the game's common random numbers between the two calls. The floor must come out the
    // same, so it may draw from nothing but its own seed.
    Random::Seed(99);
    EXPECT_EQ(CellsOf(*AutoMappingController::Create(MEDIUM, TILES, 7)), first);
    // Without a second seed that differs, the equality above would also hold for a generator that
    // ignores the seed.
    EXPECT_NE(CellsOf(*AutoMappingController::Create(MEDIUM, TILES, 8)), first);
}

/// A saved run holds where its stairs and chests are, but of the floor only the seed. When this fails, players who load
/// such a run may find them in the rock: bring the old layout back, and leave the number as it is. Draws for something
/// new come after those of the layout, and a new layout is only for runs that begin with it.
TEST(AutoMappingController, SavedRunsFindTheirFloorAgain) {
    uint32_t checksum = 0;
    for (const FloorLayout::Size& size : {SMALL, MEDIUM, LARGE}) {
        for (int seed = 1; seed <= 40; ++seed) {
            const auto floor = AutoMappingController::Create(size, TILES, seed);
            // Only whether a cell is open goes in, so other tiles or another height above 0 leave
            // the sum alone. Position counts: open, rock, open gives 1, 31, 962. Overflow is meant
            // to wrap, as it does for unsigned numbers, and the order of sizes and seeds is part
            // of the result.
            for (const int height : floor->m_tiles_step) checksum = checksum * 31 + (height > 0);
        }
    }
    EXPECT_EQ(checksum, 2562949367u);
}

TEST(AutoMappingController, AreasAreWalkedLikeASnake) {
    FloorDice dice(1);
    const FloorLayout layout({60, 40, 5, 5}, dice);
    std::vector<std::array<int, 4>> areas;
    for (const auto& area : layout.Areas())
        areas.push_back({area.s_AreaMin.x, area.s_AreaMin.y, area.s_AreaMax.x, area.s_AreaMax.y});
    // Two areas run to the right along the top, then three back to the left below. Neighbours
    // share their border line: the first ends at x = 29, where the second begins.
    const std::vector<std::array<int, 4>> expected = {
        {0, 0, 29, 19}, {29, 0, 59, 19}, {39, 19, 59, 39}, {19, 19, 39, 39}, {0, 19, 19, 39}};
    EXPECT_EQ(areas, expected);
}

TEST(AutoMappingController, HopelessSettingsStillGiveOnePiece) {
    // Floors too small for their rooms, without any rooms, or without any size. Even seeds also
    // set all the tile counts to 0. What is asked is that Create returns and that such rooms as
    // there are hang together.
    for (const FloorLayout::Size& size :
         {FloorLayout::Size{24, 20, 8, 10}, {5, 4, 3, 3}, {30, 20, 0, 0}, {0, 0, 2, 2}}) {
        for (int seed = 1; seed <= 5; ++seed) {
            EXPECT_EQ(CutOffCells(*AutoMappingController::Create(size, seed % 2 ? TILES : decltype(TILES){}, seed)), 0);
        }
    }
}

}  // namespace
