/*
 * Checks what SurroundTreasures lays around treasures and what it clears away. Floor builds an
 * open map with one layer of things, the call changes that map in place, and Things reads the
 * layer back as a flat list, where cell (x, y) has the index y * WIDTH + x. Its second argument
 * takes the treasures, its third whoever else stands there.
 */
#include "field/map/dungeon/FloorTreasures.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/dungeon/FloorThings.h"
#include "field/map/dungeon/FloorTiles.h"

namespace {

using testing::Contains;

constexpr int WIDTH = 40, HEIGHT = 10;

/// A floor without rock, on which things lie.
FieldTileMapSerializeData Floor(const std::vector<std::pair<FloorThing, FloorPoint>>& things) {
    // -1 is an empty cell, which the tests look for where nothing may lie.
    FloorGrid cells(WIDTH, HEIGHT, -1);
    for (const auto& [thing, corner] : things) thing.PutInto(cells, corner);
    FieldTileMapSerializeData floor;
    floor.TileMapWidth = WIDTH;
    floor.TileMapHeight = HEIGHT;
    floor.m_tiles_step.assign(WIDTH * HEIGHT, 4);
    floor.TileData.resize(1);
    floor.TileData[0].Name = FloorThings::LAYER;
    floor.TileData[0].SetCells(cells.Cells());
    return floor;
}

std::vector<int> Things(const FieldTileMapSerializeData& floor) { return floor.TileData[0].Cells(WIDTH * HEIGHT); }

TEST(FloorTreasures, NothingLiesHalfBelowWhatStands) {
    constexpr FloorThing RAILS = {640, {4, 3}}, SCENE = {48, {3, 2}}, LAMP = {800, {2, 4}};
    FieldTileMapSerializeData floor = Floor({{RAILS, {2, 2}}, {SCENE, {20, 2}}, {LAMP, {30, 0}}});
    SurroundTreasures(floor, {}, std::vector<FloorPoint>{{6, 5}, {21, 3}, {30, 4}});
    // Rails and scene have numbers below 800, so not one of their tiles may remain, not even those
    // far from the points: a thing goes as a whole.
    EXPECT_THAT(Things(floor), testing::Each(testing::AnyOf(-1, testing::Ge(800)))) << "rails, scene";
    // The lamp covers rows 0 to 3, so somebody in row 4 stands just below it and it stays. 824 =
    // 800 + 3 * 8 is the first tile of its lowest row.
    EXPECT_THAT(Things(floor), Contains(824)) << "the foot of the lamp";

    floor = Floor({});
    SurroundTreasures(floor, std::vector<FloorPoint>{{4, 4}, {21, 5}, {20, 4}}, std::vector<FloorPoint>{{5, 4}});
    EXPECT_EQ(Things(floor)[4 * WIDTH + 5], -1) << "somebody beside a treasure";
    EXPECT_EQ(Things(floor)[5 * WIDTH + 21], -1) << "a treasure beside another";
}

TEST(FloorTreasures, SomeTreasuresAreSurroundedWithWhatIsNotSeenNearby) {
    constexpr FloorThing CRYSTALS = {0, {3, 2}};
    const std::vector<FloorPoint> treasures = {{4, 4}, {10, 4}, {39, 4}, {25, 4}};
    FieldTileMapSerializeData floor = Floor({{CRYSTALS, {12, 7}}});
    SurroundTreasures(floor, treasures, {});
    const std::vector<int> once = Things(floor);
    // Reads the cell above a treasure, which stands for whether and with what it was surrounded.
    const auto above = [&](size_t i) {
        return once[static_cast<size_t>((treasures[i].y - 1) * WIDTH + treasures[i].x)];
    };
    EXPECT_EQ(above(0), 1060) << "not the crystals of 1056";
    EXPECT_EQ(above(1), -1) << "too near";
    EXPECT_EQ(above(2), -1) << "at the border";
    EXPECT_EQ(above(3), 1073) << "not what lies around the first one";

    SurroundTreasures(floor, treasures, {});  // as after a battle
    // A second call on its own result must neither add nor swap anything, so the choice may not
    // depend on chance or on what the first call laid.
    EXPECT_EQ(Things(floor), once);
}

TEST(FloorTreasures, NothingLiesAroundATreasureWherePeopleWalk) {
    constexpr int TRAIL = 207, MOSS = 256, PLANKS = 448, SHADE = 1280;
    for (const auto& [pattern, is_surrounded] :
         {std::pair(TRAIL, false), {MOSS, true}, {PLANKS, false}, {SHADE, true}}) {
        FieldTileMapSerializeData floor = Floor({});
        TileLayer& ground = floor.TileData.emplace_back();
        ground.Name = FloorTiles::PATTERN_LAYER;
        ground.SetCells(std::vector(WIDTH * HEIGHT, pattern));
        SurroundTreasures(floor, std::vector<FloorPoint>{{4, 4}}, {});
        // The pattern covers the whole map, so the cell above the treasure, 3 * 40 + 4 = 124,
        // tells whether that ground allows things.
        EXPECT_EQ(Things(floor)[3 * WIDTH + 4] != -1, is_surrounded) << pattern;
    }
}

/// What lies around a treasure blocks.
TEST(FloorTreasures, ATreasureAndTheWayPastItStayInReach) {
    constexpr FloorPoint TREASURE = {4, 4};
    const struct {
        int Top, Bottom;  // the rows of a passage
        bool IsSurrounded;
    } CASES[] = {{3, 5, true}, {3, 4, false}, {2, 4, false}};
    for (const auto& one : CASES) {
        FieldTileMapSerializeData floor = Floor({});
        for (int cell = 0; cell < WIDTH * HEIGHT; ++cell) {
            const int row = cell / WIDTH;
            // A step of 0 closes the cells outside the passage.
            if (row < one.Top || row > one.Bottom) floor.m_tiles_step[static_cast<size_t>(cell)] = 0;
        }
        SurroundTreasures(floor, std::vector{TREASURE}, {});
        EXPECT_EQ(Things(floor)[3 * WIDTH + 4] != -1, one.IsSurrounded) << one.Top << ' ' << one.Bottom;
    }
}

}  // namespace
