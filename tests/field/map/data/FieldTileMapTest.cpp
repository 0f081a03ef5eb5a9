/*
 * Checks the tile map's rules for heights, edges and cells opened for a while, on small maps built
 * from text. Positions are in world units, with y falling from row to row, so Middle turns a cell
 * into the point that the map is asked about.
 */
#include <gtest/gtest.h>

#include "field/map/data/TestMap.h"
#include "platform/object/World.h"

namespace {

constexpr float CELL = 0.24f;

// Middle(1) is (0.36, -0.12): one and a half cells to the right, half a cell down.
Vec2 Middle(int x, int y = 0) {
    return {(static_cast<float>(x) + 0.5f) * CELL, -(static_cast<float>(y) + 0.5f) * CELL};
}

class FieldTileMapTest : public testing::Test {
    // AddTestMap puts an object into the world, and the next test must not find it there.
    void TearDown() override { World::End(); }
};

TEST_F(FieldTileMapTest, StepRule) {
    enum eBy { Foot, Sea, Flight };
    const struct {
        const char* m_row;  // the move leads from its first cell to its last
        eBy m_by;
        bool m_passes;
    } CASES[] = {
        {"34", Foot, true},  {"35", Foot, false}, {"53", Foot, false},  {"48", Foot, false},
        {"89", Foot, false}, {"98", Foot, true},  {"48", Sea, true},    {"82", Sea, true},
        {"89", Sea, true},   {"99", Sea, true},   {"489", Sea, true},   {"449", Sea, false},
        {"994", Sea, false}, {"46", Sea, false},  {"89", Flight, true}, {"46", Flight, false},
    };
    for (const auto& [row, by, passes] : CASES) {
        const FieldTileMap& map = AddTestMap({row});
        // The target is passed before the start. A longer row such as "489" asks for a move across
        // more than one cell.
        EXPECT_EQ(map.CheckSurpassStep(Middle(map.Width() - 1), Middle(0), by == Sea, by == Flight), passes)
            << row << " " << by;
    }
}

TEST_F(FieldTileMapTest, EdgesCountFromTheMapsObject) {
    FieldTileMap& map = AddTestMap({"#7", "2#"});
    map.Owner().Place.SetWorld({1, 1});
    EXPECT_EQ(map.GetAutotileCollisionAtPosition({1, 1}, false), TileColl::Wall);
    EXPECT_EQ(map.GetStep(Vec2{1, 1} + Middle(0, 1)), 2);
    // The map spans 1 to 1.48 across and 1 down to 0.52, so each point lies just beyond another
    // edge.
    for (const Vec2 outside : {Vec2{0.999f, 1}, Vec2{1, 1.001f}, Vec2{1.49f, 0.6f}, Vec2{1.3f, 0.51f}}) {
        EXPECT_EQ(map.GetStep(outside), -1);
        EXPECT_EQ(map.GetAutotileCollisionAtPosition(outside, false), TileColl::Passable);
        EXPECT_TRUE(map.CheckSurpassStep(outside, {1, 1}, false, false));
    }
}

TEST_F(FieldTileMapTest, ARectangleOnACellOpensExactlyThatCell) {
    constexpr int SIDE = 80;
    FieldTileMap& map = AddTestMap(std::vector(SIDE, std::string(SIDE, '#')));
    // The outermost cells are left out so that every n has neighbours on the map.
    for (int n = 1; n < SIDE - 1; ++n) {
        map.AlwaysPassable_Reset();
        ASSERT_FALSE(map.AlwaysPassable_IsColl(n, n));
        // For n = 1 the rectangle runs from 0.24 to 0.48 across and from -0.48 to -0.24 down,
        // exactly cell (1, 1). Its edges lie on the borders of cells, where a rounding error would
        // open a neighbour.
        const Vec2 feet = {0.12f + CELL * static_cast<float>(n), -(CELL + CELL * static_cast<float>(n))};
        map.AlwaysPassable_Add({feet.x - CELL / 2, feet.y, CELL, CELL});
        EXPECT_EQ(map.GetAutotileCollisionAtPosition(Middle(n, n), true), TileColl::Passable) << n;
        EXPECT_EQ(map.GetAutotileCollisionAtPosition(Middle(n, n), false), TileColl::Wall) << n;
        for (const int d : {-1, 1})
            EXPECT_FALSE(map.AlwaysPassable_IsColl(n + d, n) || map.AlwaysPassable_IsColl(n, n + d)) << n;
    }
    World::RunStarts();
    World::RunSteps();
    EXPECT_FALSE(map.AlwaysPassable_IsColl(SIDE - 2, SIDE - 2)) << "the next frame collects the rectangles anew";
}

}  // namespace
