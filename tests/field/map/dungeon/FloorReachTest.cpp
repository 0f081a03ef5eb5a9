/*
 * Checks, in a passage of 9 x 2 cells, when chests cut off the exit or one another.
 */
#include "field/map/dungeon/FloorReach.h"

#include <gtest/gtest.h>

namespace {

/// Two chests that stand askew close a passage two cells wide.
TEST(FloorReach, ChestsCanCloseAWay) {
    constexpr int WIDTH = 9;
    FloorGrid open(WIDTH, 4, 0);
    for (int x = 0; x < WIDTH; ++x) {
        for (const int y : {1, 2}) open.Set(x, y, 1);
    }
    constexpr FloorPoint START = {0, 1}, EXIT = {8, 2};
    EXPECT_TRUE(IsAllInReach(open, START, std::vector<FloorPoint>{EXIT, {4, 1}}));
    EXPECT_TRUE(IsAllInReach(open, START, std::vector<FloorPoint>{EXIT, {4, 1}, {6, 2}}));
    // Chests at (4, 1) and (5, 2) touch diagonally and nobody slips between them; with (6, 2)
    // instead, column 5 still lets the way change rows.
    EXPECT_FALSE(IsAllInReach(open, START, std::vector<FloorPoint>{EXIT, {4, 1}, {5, 2}}));
    EXPECT_FALSE(IsAllInReach(open, START, std::vector<FloorPoint>{EXIT, {8, 1}, {7, 2}, {7, 1}})) << "behind chests";
}

}  // namespace
