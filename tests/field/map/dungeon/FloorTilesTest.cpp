/*
 * Draws small maps as text and checks the tile numbers that FloorTiles picks for night, walls,
 * ridges and patterns. The numbers are taken apart by arithmetic: a base for the kind of tile,
 * then parts for its shape, its depths or its place in a picture. Where the dice have a say, tests
 * run over several seeds and compare only the part that must hold.
 */
#include "field/map/dungeon/FloorTiles.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "field/map/dungeon/FloorPatterns.h"

namespace {

/// '#' is night, 'a' the face of a wall, 'r' a ridge and '.' ground.
FloorGrid Map(const std::vector<std::string>& rows) {
    // The first row sets the width, so there must be one, and the others must be at least as long.
    // Unknown characters become night.
    FloorGrid map(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), R_NIGHT);
    map.ForEach([&](int x, int y) {
        const char cell = rows[static_cast<size_t>(y)][static_cast<size_t>(x)];
        map.Set(x, y, cell == '.' ? R_GROUND : cell == 'a' ? R_STONES : cell == 'r' ? R_RIDGE : R_NIGHT);
    });
    return map;
}

TEST(FloorTiles, TheNightHasTheEdgesThatItsSurroundingsAskFor) {
    constexpr int DEEPEST = 24, RIMS = 1088, CREST_ENDS = 1536, CRESTS = 1600, VARIANT = 80, SHAPE = 16, CORNER = 1248,
                  LOW_CORNER = 1476, MIXED = 1456;
    const struct {
        std::vector<std::string> Map;
        // Tiles is how many numbers from First on suit the middle cell, and Every the distance to
        // the next variant of them.
        int First, Tiles, Every;
    } cases[] = {{{"##.", "##.", "##."}, RIMS, SHAPE, VARIANT},
                 {{".##", ".##", ".##"}, RIMS + SHAPE, SHAPE, VARIANT},
                 {{"...", "###", "###"}, RIMS + 2 * SHAPE, SHAPE, VARIANT},
                 {{"..#", "##a", "##a"}, RIMS + 2 * SHAPE, SHAPE, VARIANT},
                 {{"#..", "a##", "a##"}, RIMS + 2 * SHAPE, SHAPE, VARIANT},
                 {{"...", "##.", "##."}, RIMS + 3 * SHAPE, SHAPE, VARIANT},
                 {{"...", ".##", ".##"}, RIMS + 4 * SHAPE, SHAPE, VARIANT},
                 {{"###", "##a", "##a"}, CREST_ENDS, SHAPE, 1000},
                 {{"###", "a##", "a##"}, CREST_ENDS + SHAPE, SHAPE, 1000},
                 {{"###", "###", "aaa"}, CRESTS, 256, 1000},
                 {{"##a", "##a", "aaa"}, CREST_ENDS + 2 * SHAPE, SHAPE, 1000},
                 {{"a##", "a##", "aaa"}, CREST_ENDS + 3 * SHAPE, SHAPE, 1000},
                 {{"##.", "###", "###"}, CORNER, 4, 1000},
                 {{".##", "###", "###"}, CORNER + 4, 4, 1000},
                 {{"###", "###", "##a"}, LOW_CORNER, 4, 1000},
                 {{"###", "###", "a##"}, LOW_CORNER + 4, 4, 1000},
                 {{"...", "###", "aaa"}, MIXED, 1, 1000},
                 {{"###", "###", "###"}, DEEPEST, 3, 1000}};
    for (const auto& [rows, first, tiles, every] : cases) {
        const FloorGrid map = Map(rows);
        for (int seed = 1; seed <= 8; ++seed) {
            FloorDice dice(seed);
            // Rims repeat after 80 numbers, five shapes of 16. With First = 1120, tile 1205
            // passes, as 85 % 80 = 5, and 1140 fails with 20. A tile below First leaves a negative
            // remainder, which Ge(0) catches.
            const int tile = FloorTiles(map, dice).Night().At(1, 1) - first;
            EXPECT_THAT(tile % every, testing::AllOf(testing::Ge(0), testing::Lt(tiles)))
                << rows[0] << '/' << rows[1] << '/' << rows[2];
        }
    }
}

/// Each of these tiles names the depths of its edge at both ends.
TEST(FloorTiles, WanderingEdgesHaveNoGaps) {
    constexpr int RIMS = 1088, SHAPE = 16, FEET = 1856, STONES = 16, DEPTHS = 4;
    // Column 1 of the first map is night beside ground, and row 0 of the second is a wall above
    // ground: one long edge each.
    const FloorGrid beside = Map(std::vector<std::string>(20, "##.")),
                    above = Map({std::string(20, 'a'), std::string(20, '.')});
    std::set<int> depths;
    const auto expect_joined = [&](int before, int after) {
        // The last two digits to base 4 are the depths at both ends. 6 = 1 * 4 + 2 ends at depth 2
        // and 9 = 2 * 4 + 1 starts there, so these two join.
        EXPECT_EQ(before % DEPTHS, after / DEPTHS % DEPTHS);
        depths.insert(after % DEPTHS);
    };
    for (int seed = 1; seed <= 8; ++seed) {
        FloorDice dice(seed);
        const FloorGrid night = FloorTiles(beside, dice).Night(), walls = FloorTiles(above, dice).Walls();
        for (int i = 1; i < 18; ++i) {
            expect_joined((night.At(1, i) - RIMS) % SHAPE, (night.At(1, i + 1) - RIMS) % SHAPE);
            expect_joined((walls.At(i, 0) - FEET) / STONES, (walls.At(i + 1, 0) - FEET) / STONES);
        }
    }
    // A straight edge would join as well, so three different depths have to occur.
    EXPECT_EQ(depths.size(), 3u);
}

TEST(FloorTiles, WallsAreCutFromOnePicture) {
    constexpr int STONES = 16, NEXT_ROW = 4;
    FloorDice dice(1);
    // Twelve cells are 'a', so a count above twelve shows that wall tiles also lie on cells of
    // night or ground.
    const FloorGrid map = Map({"######", "#aa###", "#aaaa.", "#aaaa.", "#..aa.", "......"});
    const FloorGrid walls = FloorTiles(map, dice).Walls();
    int seen = 0;
    map.ForEach([&](int x, int y) {
        if (map.At(x, y) == R_STONES) EXPECT_NE(walls.At(x, y), FloorTiles::EMPTY);
        if (walls.At(x, y) == FloorTiles::EMPTY) return;
        // The stone depends on the place alone: (2, 3) needs 2 + 4 * 3 = 14. One row down equals
        // four columns to the east, so neighbours fit whatever their shapes.
        EXPECT_EQ(walls.At(x, y) % STONES, (x + NEXT_ROW * y) % STONES) << x << ", " << y;
        ++seen;
    });
    // The stones go on below the edge of the night, and slope down into the corner where the foot moves forward.
    EXPECT_GT(seen, 12);
    EXPECT_NE(walls.At(2, 4), FloorTiles::EMPTY);
    EXPECT_EQ(walls.At(1, 5), FloorTiles::EMPTY);
}

/// Its foot runs down into their corner, also where the night covers that and where the wall before it is narrow.
TEST(FloorTiles, AWallMeetsTheOneThatStandsFurtherForward) {
    constexpr int FEET = 1856, STONES = 16, DEPTHS = 4;
    const struct {
        std::vector<std::string> Map;
        int Foot;
        bool MeetsInTheEast;
    } cases[] = {{{"########", "aaa#aaaa", "...aaaaa", "...aaaaa"}, 2, true},
                 {{"########", "aaaa#aaa", "aaaaa...", "aaaaa..."}, 5, false},
                 {{"########", "aaaaaaaa", "...aa...", "...aa..."}, 2, true}};
    for (const auto& [rows, foot, is_east] : cases) {
        const FloorGrid map = Map(rows);
        for (int seed = 1; seed <= 4; ++seed) {
            FloorDice dice(seed);
            // Leaves west * 4 + east, the depths of the foot at its two ends: 8 means 2 in the
            // west and 0 in the east. Depth 0 is asked for on the side where the other wall stands
            // further forward.
            const int depths = (FloorTiles(map, dice).Walls().At(foot, 1) - FEET) / STONES;
            EXPECT_EQ(is_east ? depths % DEPTHS : depths / DEPTHS, 0) << rows[1] << '/' << rows[2];
        }
    }
}

TEST(FloorTiles, NarrowRockEndsInAWallOfItsOwnWidth) {
    constexpr int NIGHT_ENDS = 1484, STONES = 16, SIDES = 2128 / STONES, SHAPES = 2;
    for (int width = 2; width <= 6; ++width) {
        const auto row = [&](char cell) { return '.' + std::string(static_cast<size_t>(width), cell) + '.'; };
        const FloorGrid map = Map({row('.'), row('#'), row('#'), row('a'), row('a'), row('a'), row('.')});
        FloorDice dice(1);
        FloorTiles tiles(map, dice);
        const FloorGrid night = tiles.Night(), walls = tiles.Walls();
        // Rock of two to five cells has ends of its own; six cells are wide enough to do without.
        // Column 1 is its western side and column width its eastern one.
        const bool is_narrow = width < 6;
        EXPECT_EQ(night.At(width, 2) == NIGHT_ENDS, is_narrow) << width;
        EXPECT_EQ(night.At(1, 2) == NIGHT_ENDS + 1, is_narrow) << width;
        for (int y = 2; y < 5; ++y) {  // from below the edge of the night down to the foot
            // Here 2128 / 16 = 133 stands for the eastern side, and 133 + 2 = 135 for the western.
            // Dividing by 16 drops the stone, which changes with the place.
            EXPECT_EQ(walls.At(width, y) / STONES == SIDES, is_narrow) << width << ", " << y;
            EXPECT_EQ(walls.At(1, y) / STONES == SIDES + SHAPES, is_narrow) << width << ", " << y;
        }
    }
}

TEST(FloorTiles, RidgesHaveEnds) {
    constexpr int RIDGES = 2496, HEIGHT = 4;
    FloorDice dice(1);
    const FloorGrid walls = FloorTiles(Map({"...", ".r.", ".r.", ".r.", "...", ".r.", "..."}), dice).Walls();
    // An open upper end adds 1 and an open lower end 2, so the lone ridge in row 5 has 3 and the
    // middle one of three has 0.
    const auto ends = [&](int y) { return (walls.At(1, y) - RIDGES) / HEIGHT; };
    EXPECT_THAT((std::vector{ends(1), ends(2), ends(3), ends(5)}), testing::ElementsAre(1, 0, 2, 3));
}

TEST(FloorTiles, PatternsEndInTheMiddleOfCells) {
    FloorDice dice(1);
    const FloorGrid map = Map({"....", "....", "....", "...."});
    // Four cells have five corners each way. Those set below form a plus around the corner (2, 2).
    FloorGrid corners(5, 5, FloorPatterns::BARE);
    for (const auto& [x, y] : {std::pair(2, 1), {1, 2}, {2, 2}, {3, 2}, {2, 3}}) corners.Set(x, y, 2);
    const FloorGrid tiles = FloorTiles(map, dice).Patterns(corners, FloorGrid(4, 4, 0));
    constexpr int SECOND_PATTERN = 320, ODD_COLUMN = 16, ODD_ROW = 32;
    const auto shape = [&](int x, int y) {
        // What remains is a sum over the covered corners: 1 upper left, 2 upper right, 4 lower
        // left, 8 lower right. Cell (1, 1) lacks only the upper left, so its tile is 320 + 16 + 32
        // + 14 = 382.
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
