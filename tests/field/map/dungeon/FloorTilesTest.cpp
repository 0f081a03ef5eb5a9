#include "field/map/dungeon/FloorTiles.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "field/map/dungeon/FloorPatterns.h"

namespace {

using testing::ElementsAre;

/// '#' is rock, '.' ground, and the letters a, b and c are the rows of a wall.
FloorGrid Map(const std::vector<std::string>& rows) {
    FloorGrid map(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), T_W_NORMAL);
    map.ForEach([&](int x, int y) {
        const char cell = rows[static_cast<size_t>(y)][static_cast<size_t>(x)];
        map.Set(x, y, cell == '.' ? T_G_ROOM : cell == '#' ? T_W_NORMAL : T_W_CENTER_UP + 3 * (cell - 'a'));
    });
    return map;
}

std::vector<int> Row(const FloorGrid& layer, int y) {
    std::vector<int> row;
    for (int x = 0; x < layer.Width(); ++x) row.push_back(layer.At(x, y));
    return row;
}

TEST(FloorTiles, RockHasTheEdgesThatItsSurroundingsAskFor) {
    constexpr int ROCK = 1024, SHAPES = 64, VARIANTS = 4;
    const struct {
        std::vector<std::string> Map;
        int Shape;
    } cases[] = {{{"...", "###", "###"}, 1},  {{"##.", "##.", "##."}, 2 + 8}, {{"###", ".##", "###"}, 4},
                 {{"##.", "###", "###"}, 8},  {{".##", "###", "###"}, 16},    {{"###", "###", "aaa"}, 32},
                 {{"...", ".#.", "aaa"}, 39}, {{".#.", "###", ".#."}, 24}};
    for (const auto& [rows, shape] : cases) {
        const FloorGrid map = Map(rows);
        for (int seed = 1; seed <= 8; ++seed) {
            FloorDice dice(seed);
            const int tile = FloorTiles(map, dice).Rock().At(1, 1) - ROCK;
            EXPECT_EQ(tile % SHAPES, shape) << rows[0] << '/' << rows[1] << '/' << rows[2];
            EXPECT_THAT(tile / SHAPES, testing::AllOf(testing::Ge(0), testing::Lt(VARIANTS)));
        }
    }
    FloorDice dice(1);
    const FloorGrid solid = Map({"###", "###", "##."});
    EXPECT_EQ(FloorTiles(solid, dice).Rock().At(1, 1), 24);
}

TEST(FloorTiles, AWallIsCutFromOnePicture) {
    FloorDice dice(1);
    const FloorGrid map = Map({"##########", "#aaaaaaaaa", "#bbbbbbbbb", "#ccccccccc", "#........."});
    const FloorGrid walls = FloorTiles(map, dice).Walls();
    const int first = walls.At(0, 1);  // below the edge of the rock
    EXPECT_THAT(Row(walls, 1), ElementsAre(first, first + 1, first + 2, first + 3, first + 4, first + 5, first + 6,
                                           first + 7, first, first + 1));
    EXPECT_EQ(walls.At(3, 2), walls.At(3, 1) + 8);
    EXPECT_EQ(walls.At(3, 3), walls.At(3, 1) + 16);
    EXPECT_EQ(walls.At(3, 4), FloorTiles::EMPTY);
}

TEST(FloorTiles, PatternsEndInTheMiddleOfTheNextCell) {
    FloorDice dice(1);
    const FloorGrid map = Map({"....", "....", "....", "...."});
    FloorGrid painted(4, 4, FloorPatterns::BARE);
    for (const auto& [x, y] : {std::pair(1, 1), {2, 1}, {1, 2}, {2, 2}}) painted.Set(x, y, 2);
    const FloorGrid tiles = FloorTiles(map, dice).Patterns(painted);
    // Only the corners with two painted cells or more are covered: all but the four outer ones of the square.
    constexpr int SECOND_PATTERN = 320, ODD_COLUMN = 16, ODD_ROW = 32;
    const auto shape = [&](int x, int y) {
        return tiles.At(x, y) - SECOND_PATTERN - x % 2 * ODD_COLUMN - y % 2 * ODD_ROW;
    };
    EXPECT_EQ(tiles.At(0, 0), FloorTiles::EMPTY);
    EXPECT_EQ(shape(1, 0), 8);
    EXPECT_EQ(shape(2, 0), 4);
    EXPECT_EQ(shape(0, 1), 8);
    EXPECT_EQ(shape(1, 1), 2 + 4 + 8);
    EXPECT_EQ(shape(2, 2), 1 + 2 + 4);
    EXPECT_EQ(shape(3, 2), 1);
}

}  // namespace
