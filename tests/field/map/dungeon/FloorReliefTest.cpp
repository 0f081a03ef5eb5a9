/*
 * Checks the relief made from a floor's map: ground stays where it was, night is at least two
 * cells wide, and the crest of a wall falls gradually. One test takes generated layouts, the other
 * a map built by hand.
 */
#include "field/map/dungeon/FloorRelief.h"

#include <gtest/gtest.h>

#include "field/map/dungeon/FloorLayout.h"

namespace {

TEST(FloorRelief, OnlyWhatNobodyEntersChanges) {
    for (int seed = 1; seed <= 8; ++seed) {
        FloorDice dice(seed);
        const FloorLayout layout({60, 40, 4, 6}, dice);
        const FloorRelief relief(layout.Map(), dice);
        int moved = 0;
        layout.Map().ForEach([&](int x, int y) {
            const int code = layout.Map().At(x, y), cell = relief.Cells().At(x, y);
            ASSERT_EQ(IsFloor(code), cell == R_GROUND) << seed << ": " << x << ", " << y;
            // Counts cells where wall and stones no longer agree; with none, the relief would have
            // changed nothing.
            moved += IsWall(code) != (cell == R_STONES);
            // Rock between two grounds would show no night, and a crest that meets the ground above it no edge.
            if (cell != R_NIGHT) return;
            EXPECT_TRUE(relief.Cells().At(x - 1, y) == R_NIGHT || relief.Cells().At(x + 1, y) == R_NIGHT)
                << seed << ": " << x << ", " << y;
        });
        EXPECT_GT(moved, 0);
    }
}

TEST(FloorRelief, CrestsFallInSlopes) {
    FloorGrid map(12, 14, T_W_NORMAL);
    for (int x = 0; x < 12; ++x) {
        // The foot of the wall drops by three rows between columns 5 and 6.
        const int foot = x < 6 ? 8 : 11;
        for (int y = foot + 1; y < 14; ++y) map.Set(x, y, T_G_ROOM);
        for (int row = 0; row < WALL_HEIGHT; ++row) map.Set(x, foot - row, T_W_CENTER_UP);
    }
    for (int seed = 1; seed <= 8; ++seed) {
        FloorDice dice(seed);
        const FloorRelief relief(map, dice);
        const auto crest = [&](int x) {
            int y = 0;
            while (relief.Cells().At(x, y) == R_NIGHT) ++y;
            return y;
        };
        // Eastwards the crest may fall one row per column: row 4 in column 5 allows at most row 5
        // in column 6 and row 6 in column 7. How far it rises is left open.
        for (int x = 6; x < 12; ++x) EXPECT_LE(crest(x), crest(x - 1) + 1) << seed << ": " << x;
    }
}

}  // namespace
