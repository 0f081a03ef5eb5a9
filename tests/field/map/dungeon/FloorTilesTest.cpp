#include "field/map/dungeon/FloorTiles.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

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
    constexpr int DEEPEST = 24, PLAIN = 1024, WANDERING = 1088, VARIANT = 80, SHAPE = 16, INNER_CORNERS = 1248,
                  NARROW = 1256;
    const struct {
        std::vector<std::string> Map;
        int First, Tiles, Every;
    } cases[] = {{{"##.", "##.", "##."}, WANDERING, SHAPE, VARIANT},
                 {{".##", ".##", ".##"}, WANDERING + SHAPE, SHAPE, VARIANT},
                 {{"...", "###", "###"}, WANDERING + 2 * SHAPE, SHAPE, VARIANT},
                 {{"...", "##.", "##."}, WANDERING + 3 * SHAPE, SHAPE, VARIANT},
                 {{"...", ".##", ".##"}, WANDERING + 4 * SHAPE, SHAPE, VARIANT},
                 {{"##.", "###", "###"}, INNER_CORNERS, 4, 1000},
                 {{".##", "###", "###"}, INNER_CORNERS + 4, 4, 1000},
                 {{"###", ".##", "###"}, PLAIN + 4, 1, 1000},
                 {{"###", "###", "aaa"}, PLAIN + 32, 1, 1000},
                 {{"...", ".#.", "aaa"}, PLAIN + 39, 1, 1000},
                 {{".#.", ".#.", ".#."}, NARROW, 4, 1000},
                 {{"...", "###", "aaa"}, NARROW + 4, 4, 1000},
                 {{".#.", "###", ".#."}, PLAIN + 24, 1, 1000},
                 {{"###", "###", "##."}, DEEPEST + 5, 3, 1000},
                 {{"###", "###", "###"}, DEEPEST, 3, 1000}};
    for (const auto& [rows, first, tiles, every] : cases) {
        const FloorGrid map = Map(rows);
        for (int seed = 1; seed <= 8; ++seed) {
            FloorDice dice(seed);
            const int tile = FloorTiles(map, dice).Rock().At(1, 1) - first;
            EXPECT_THAT(tile % every, testing::AllOf(testing::Ge(0), testing::Lt(tiles)))
                << rows[0] << '/' << rows[1] << '/' << rows[2];
        }
    }
}

/// Each of these tiles names the depths of its edge at both ends.
TEST(FloorTiles, AWanderingEdgeHasNoGaps) {
    constexpr int WANDERING = 1088, SHAPE = 16, DEPTHS = 4;
    const FloorGrid map = Map(std::vector<std::string>(20, "##."));
    std::set<int> depths;
    for (int seed = 1; seed <= 8; ++seed) {
        FloorDice dice(seed);
        const FloorGrid rock = FloorTiles(map, dice).Rock();
        for (int y = 1; y < 18; ++y) {
            const int upper = (rock.At(1, y) - WANDERING) % SHAPE, lower = (rock.At(1, y + 1) - WANDERING) % SHAPE;
            EXPECT_EQ(upper % DEPTHS, lower / DEPTHS);
            depths.insert(upper % DEPTHS);
        }
    }
    EXPECT_EQ(depths.size(), 4u);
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
