/*
 * Checks the route search on small maps drawn as text, and the walking points made from its
 * result. SetMap hands the grid to the search, RootSearch leaves its cells in static arrays, and
 * Route or CreateRootsPos reads them before the next search replaces them. The cells are stored
 * from the goal back to the start, whereas the points are in walking order.
 */
#include "field/map/route/AStar.h"

#include <gtest/gtest.h>

#include "platform/object/World.h"

namespace {

class AStarTest : public testing::Test {
protected:
    void TearDown() override { World::End(); }

    /// '#' is blocked, a digit is a height.
    void SetMap(const std::vector<std::string>& rows) {
        std::vector<bool> blocked;
        std::vector<int16_t> steps;
        for (const std::string& row : rows) {
            for (const char cell : row) {
                blocked.push_back(cell == '#');
                // A dot stands for height 4, plain land; a blocked cell gets 4 too. The width is
                // taken from the first row, so all rows must be equally long.
                steps.push_back(std::isdigit(cell) ? static_cast<int16_t>(cell - '0') : 4);
            }
        }
        m_astar.CacheCreate(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()), blocked, steps);
    }
    /// The cells of the last route in walking order, as "00 10 21".
    std::string Route() const {
        std::string text;
        // Counting down from ROOT_INDEX turns the stored order round. A failed search gives an
        // empty text, while a route that only gets near its goal counts as a success.
        for (int i = AStar::ROOT_INDEX; m_astar.CheckSuccess() && i >= 0; --i) {
            const AStar::sPoint cell = AStar::ROOTS[static_cast<size_t>(i)];
            text += (text.empty() ? "" : " ") + std::to_string(cell.m_x) + std::to_string(cell.m_y);
        }
        return text;
    }

    AStar& m_astar = Object::Create("search").Add<AStar>();
};

TEST_F(AStarTest, RoutesFromTheUpperLeftCell) {
    enum eBy { Foot, Sea, Flight };
    // A step may change the height by 1 at most, so "stairs" goes 4, 5, 6, 6 instead of straight
    // from 4 to 6. A diagonal also needs both cells beside it: in the cliff case the 5 next to the
    // goal's 3 rules it out. At sea, 9 is reached from 4 only by way of an 8.
    const struct {
        const char* m_what;
        std::vector<std::string> m_rows;
        AStar::sPoint m_goal;
        eBy m_by;
        const char* m_route;
    } CASES[] = {
        {"diagonal", {"...", "...", "..."}, {2, 2}, Foot, "00 11 22"},
        {"already there", {".."}, {0, 0}, Foot, "00"},
        {"no corner is cut", {".#", ".."}, {1, 1}, Foot, "00 01 11"},
        {"around a wall", {".#.", ".#.", "..."}, {2, 0}, Foot, "00 01 02 12 22 21 20"},
        {"no diagonal past a cliff", {"45", "43"}, {1, 1}, Foot, "00 01 11"},
        {"stairs", {"46", "56"}, {1, 0}, Foot, "00 01 11 10"},
        {"no wrapping at the edge", {".#.", ".#."}, {2, 0}, Foot, "00"},
        {"as near as it gets", {"...#."}, {4, 0}, Foot, "00 10 20"},
        {"the shore on foot", {"4489"}, {3, 0}, Foot, "00 10"},
        {"over the shore", {"4899"}, {3, 0}, Sea, "00 10 20 30"},
        {"no shore at height 3", {"438"}, {2, 0}, Sea, "00 10"},
        {"not straight into the sea", {"49"}, {1, 0}, Sea, "00"},
        {"flight", {".#9"}, {2, 0}, Flight, "00 10 20"},
        {"off a blocked start", {"#.."}, {2, 0}, Foot, "00 10 20"},
        {"walled in on a blocked start", {"##."}, {2, 0}, Foot, ""},
        {"left of the map", {".."}, {-1, 0}, Foot, ""},
    };
    for (const auto& [what, rows, goal, by, route] : CASES) {
        SetMap(rows);
        m_astar.RootSearch(0, 0, goal.m_x, goal.m_y, by == Flight, by == Flight, by == Sea, false);
        EXPECT_EQ(Route(), route) << what;
    }
}

TEST_F(AStarTest, OccupiedCellsAreAvoidedEvenInFlight) {
    SetMap({"...", "...", "..."});
    // Position 0.24 is column 1, and the size of 1 by 2 closes its rows 0 and 1, which leaves only
    // the bottom row as a passage.
    m_astar.SetObjectColl({0.24f, 0}, 1, 2);
    m_astar.SetObjectColl({0, 0}, 1, 1);  // the start itself
    m_astar.RootSearch(0, 0, 2, 0, true, true, false, false);
    EXPECT_EQ(Route(), "00 01 02 12 22 21 20");
    m_astar.ResetObjectColls();
    m_astar.RootSearch(0, 0, 2, 0, true, true, false, false);
    EXPECT_EQ(Route(), "00 10 20");
}

TEST_F(AStarTest, PointsToWalkTo) {
    m_astar.RootSearch(0, 0, 1, 0, false, false, false, false);
    m_astar.CreateRootsPos({5, -5});
    // Without a route the position passed in becomes the only point.
    ASSERT_EQ(AStar::ROOT_POS_INDEX, 1) << "there is no route before the first map";
    EXPECT_EQ(AStar::ROOTS_POS[0], (Vec2{5, -5}));

    SetMap({"..."});
    m_astar.RootSearch(0, 0, 2, 0, false, false, false, false);
    m_astar.CreateRootsPos({});
    ASSERT_EQ(AStar::ROOT_POS_INDEX, 2);
    // The starting cell is left out, and the points are cell centres: 1.5 * 0.24 = 0.36 and 2.5 *
    // 0.24 = 0.6.
    EXPECT_FLOAT_EQ(AStar::ROOTS_POS[0].x, 0.36f);
    EXPECT_FLOAT_EQ(AStar::ROOTS_POS[1].x, 0.6f);

    m_astar.RootSearch(1, 0, 1, 0, false, false, false, false);
    m_astar.CreateRootsPos({});
    // When start and goal are the same cell, its centre is kept as the one point.
    ASSERT_EQ(AStar::ROOT_POS_INDEX, 1);
    EXPECT_FLOAT_EQ(AStar::ROOTS_POS[0].x, 0.36f);
}

}  // namespace
