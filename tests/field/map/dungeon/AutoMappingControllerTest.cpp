#include "field/map/dungeon/AutoMappingController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "field/map/data/FieldTileMapSerializeData.h"

namespace {

using Floor = FieldTileMapSerializeData;
constexpr AutoMappingController::TileCounts TILES = {4, 2, 1};
constexpr FloorLayout::Size SMALL = {32, 24, 4, 6}, MEDIUM = {60, 40, 4, 6}, LARGE = {80, 60, 6, 10};

/// Returns how many room cells can't be walked to from the first one.
long CutOffCells(const Floor& floor) {
    std::vector<int16_t> steps = floor.m_tiles_step;
    const int width = floor.TileMapWidth, count = static_cast<int>(steps.size());
    std::vector<int> open = {static_cast<int>(std::ranges::find(steps, 4) - steps.begin())};
    while (!open.empty()) {
        const int cell = open.back();
        open.pop_back();
        if (cell < 0 || cell >= count || std::exchange(steps[static_cast<size_t>(cell)], 0) == 0) continue;
        open.insert(open.end(), {cell - width, cell + width, cell % width > 0 ? cell - 1 : -1,
                                 (cell + 1) % width > 0 ? cell + 1 : -1});
    }
    return std::ranges::count(steps, 4);
}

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
            ASSERT_GE(std::ranges::count(floor->m_tiles_step, 4), 32) << size.m_width << " seed " << seed;
        }
    }
}

/// A rule that closes roads would go unnoticed above, where such layouts are thrown away.
TEST(AutoMappingController, RoomyLayoutsSeldomComeApart) {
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
    std::set<int> walls, patterns, objects;
    for (int seed = 1; seed <= 30; ++seed) {
        const auto floor = AutoMappingController::Create(MEDIUM, TILES, seed);
        const auto layers = CellsOf(*floor);
        for (size_t cell = 0; cell < floor->m_tiles_step.size(); ++cell) {
            const int ground = layers[0][cell], wall = layers[1][cell], ceiling = layers[2][cell];
            const bool walkable = floor->m_tiles_step[cell] > 0;
            ASSERT_EQ(walkable + (wall != -1) + (ceiling == 24), 1) << "seed " << seed << " cell " << cell;
            ASSERT_TRUE(ground == 16 || ceiling == 24);
            ASSERT_TRUE(walkable || (layers[3][cell] == -1 && layers[4][cell] == -1));
            const bool west = walkable && layers[2][cell - 1] == 24, east = walkable && layers[2][cell + 1] == 24;
            ASSERT_EQ(layers[5][cell], west && east ? 639 : east ? 638 : west ? 637 : -1);
            walls.insert(wall);
            patterns.insert(layers[3][cell]);
            objects.insert(layers[4][cell]);
        }
    }
    EXPECT_THAT(walls, testing::ElementsAre(-1, 645, 646, 647, 653, 654, 655, 661, 662, 663));
    EXPECT_THAT(patterns, testing::ElementsAre(-1, 17, 18, 25, 26));
    EXPECT_THAT(objects, testing::ElementsAre(-1, 528, 529, 1024));
}

TEST(AutoMappingController, OnlyTheSeedDecides) {
    const auto first = CellsOf(*AutoMappingController::Create(MEDIUM, TILES, 7));
    Random::Seed(99);
    EXPECT_EQ(CellsOf(*AutoMappingController::Create(MEDIUM, TILES, 7)), first);
    EXPECT_NE(CellsOf(*AutoMappingController::Create(MEDIUM, TILES, 8)), first);
}

TEST(AutoMappingController, AreasAreWalkedLikeASnake) {
    FloorDice dice(1);
    const FloorLayout layout({60, 40, 5, 5}, dice);
    std::vector<std::array<int, 4>> areas;
    for (const auto& area : layout.Areas())
        areas.push_back({area.s_AreaMin.x, area.s_AreaMin.y, area.s_AreaMax.x, area.s_AreaMax.y});
    const std::vector<std::array<int, 4>> expected = {
        {0, 0, 29, 19}, {29, 0, 59, 19}, {39, 19, 59, 39}, {19, 19, 39, 39}, {0, 19, 19, 39}};
    EXPECT_EQ(areas, expected);
}

TEST(AutoMappingController, HopelessSettingsStillGiveOnePiece) {
    for (const FloorLayout::Size& size :
         {FloorLayout::Size{24, 20, 8, 10}, {5, 4, 3, 3}, {30, 20, 0, 0}, {0, 0, 2, 2}}) {
        for (int seed = 1; seed <= 5; ++seed) {
            EXPECT_EQ(CutOffCells(*AutoMappingController::Create(size, seed % 2 ? TILES : decltype(TILES){}, seed)), 0);
        }
    }
}

}  // namespace
