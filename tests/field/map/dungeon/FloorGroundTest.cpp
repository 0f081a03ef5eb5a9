/*
 * Generates floors from fixed seeds and checks the rules that their ground must keep. A Floor runs
 * dice, layout and ground once and copies the resulting grids, which the tests then only read.
 * Patterns are kept by corners, the points where four cells meet: cell (x, y) has the corners x to
 * x + 1 and y to y + 1, and several checks convert between the two. Where a test counts what it
 * has seen over 30 seeds, a threshold keeps it from succeeding on floors where nothing was laid.
 */
#include "field/map/dungeon/FloorGround.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "field/map/dungeon/FloorPatterns.h"

namespace {

constexpr int GRASS = 1, GRAVEL = 2, PLANKS = 4, PAVING = 5;
constexpr FloorLayout::Size SIZE = {80, 60, 6, 10};

/// A floor whose rooms have the given patterns in turn, with a trail to the middle of each. Every other room has a
/// landmark.
struct Floor {
    // The layout draws from the dice while it is constructed, so m_dice has to be declared before
    // m_layout: members are initialised in the order of their declaration, not in that of this
    // list.
    Floor(int seed, const std::vector<int>& patterns) : m_dice(seed), m_layout(SIZE, m_dice) {
        std::vector<int> of_rooms;
        for (const auto& room : m_layout.Areas()) {
            const FloorPoint middle = {(room.s_RoomMin.x + room.s_RoomMax.x) / 2,
                                       (room.s_RoomMin.y + WALL_HEIGHT + room.s_RoomMax.y) / 2};
            // The number of stops so far is the index of this room, so both uses of it must come
            // before the stop is added. With {PLANKS, PAVING}, rooms 0, 2 and 4 get planks and a
            // landmark, rooms 1, 3 and 5 paving and none.
            of_rooms.push_back(patterns[m_stops.size() % patterns.size()]);
            if (m_stops.size() % 2 == 0) m_landmarks.push_back({middle.x, room.s_RoomMin.y + WALL_HEIGHT});
            m_stops.push_back(middle);
        }
        const FloorGround ground(m_layout, of_rooms, m_landmarks, m_stops, m_dice);
        m_corners = ground.Corners();
        m_broken = ground.Broken();
        m_sand = ground.Sand();
    }

    // Takes a corner, not a cell: the cells that meet there are (x - 1, y - 1) to (x, y), and one
    // without floor is enough.
    bool TouchesRock(int x, int y) const {
        const FloorGrid& map = m_layout.Map();
        return !IsFloor(map.At(x, y)) || !IsFloor(map.At(x - 1, y)) || !IsFloor(map.At(x, y - 1)) ||
               !IsFloor(map.At(x - 1, y - 1));
    }

    /// Returns the patches that hang together, of all patterns.
    std::vector<std::vector<FloorPoint>> Patches() const {
        std::vector<std::vector<FloorPoint>> patches;
        // Corners are struck from this copy as soon as they join a patch, so that none is taken
        // twice and the search ends.
        FloorGrid left = m_corners;
        m_corners.ForEach([&](int x, int y) {
            const int pattern = left.At(x, y);
            if (pattern == FloorPatterns::BARE) return;
            std::vector<FloorPoint>& patch = patches.emplace_back(1, FloorPoint{x, y});
            left.Set(x, y, FloorPatterns::BARE);
            // The patch is its own queue: what the inner loop adds is visited later by this one.
            // It goes by index because push_back may move the elements.
            for (size_t next = 0; next < patch.size(); ++next) {
                for (int i = 0; i < 9; ++i) {
                    // i from 0 to 8 gives the steps (-1, -1) to (1, 1), so corners that touch only
                    // diagonally hang together as well.
                    const FloorPoint beside = patch[next] + FloorPoint{i % 3 - 1, i / 3 - 1};
                    if (left.At(beside.x, beside.y) != pattern) continue;
                    left.Set(beside.x, beside.y, FloorPatterns::BARE);
                    patch.push_back(beside);
                }
            }
        });
        return patches;
    }

    FloorDice m_dice;
    FloorLayout m_layout;
    std::vector<FloorPoint> m_stops, m_landmarks;
    FloorGrid m_corners{0, 0, 0}, m_broken{0, 0, 0}, m_sand{0, 0, 0};
};

/// A patch in the middle of a room, or a ragged piece of paving, gives a generator away.
TEST(FloorGround, FloorsAreRectanglesAndTheRestLeansOnRock) {
    int floors = 0, grown = 0;
    for (int seed = 1; seed <= 30; ++seed) {
        const Floor floor(seed, {GRASS, PLANKS, GRAVEL, PAVING});
        for (const auto& patch : floor.Patches()) {
            const int pattern = floor.m_corners.At(patch[0].x, patch[0].y);
            if (FloorPatterns::IsBuilt(pattern)) {
                const auto [left, right] = std::ranges::minmax(patch, {}, &FloorPoint::x);
                const auto [top, bottom] = std::ranges::minmax(patch, {}, &FloorPoint::y);
                // A rectangle has as many corners as its bounding box: x from 4 to 7 and y from 2
                // to 4 need 4 * 3 = 12. A notch or a bulge breaks the equality.
                ASSERT_EQ(patch.size(), static_cast<size_t>((right.x - left.x + 1) * (bottom.y - top.y + 1))) << seed;
                ++floors;
            } else if (pattern != FloorPatterns::TRAIL) {
                ASSERT_TRUE(std::ranges::any_of(patch, [&](FloorPoint p) { return floor.TouchesRock(p.x, p.y); }))
                    << "seed " << seed << " pattern " << pattern << " at " << patch[0].x << ", " << patch[0].y;
                ++grown;
            }
        }
    }
    EXPECT_GT(floors, 60);
    EXPECT_GT(grown, 200);
}

/// A strip of paving that ends at blank rock leads nowhere.
TEST(FloorGround, FloorsLeadToALandmarkOrFromWallToWall) {
    constexpr int LEAST_GAP = 3;
    int centred = 0, whole = 0;
    for (int seed = 1; seed <= 30; ++seed) {
        const Floor floor(seed, {PLANKS, PAVING});
        for (const auto& room : floor.m_layout.Areas()) {
            const int row = room.s_RoomMin.y + WALL_HEIGHT;
            // Both ends close in on the first row below the wall, where the landmarks stand too.
            // If nothing is built there, west runs up to the eastern end, and the room fails below
            // for its gap.
            int west = room.s_RoomMin.x, east = room.s_RoomMax.x;
            while (west < east && !FloorPatterns::IsBuilt(floor.m_corners.At(west, row))) ++west;
            while (west < east && !FloorPatterns::IsBuilt(floor.m_corners.At(east, row))) --east;
            const int gap_west = west - room.s_RoomMin.x, gap_east = room.s_RoomMax.x - east;
            const auto landmark = std::ranges::find_if(
                floor.m_landmarks, [&](FloorPoint p) { return p.y == row && p.x >= west && p.x <= east; });
            if (landmark == floor.m_landmarks.end()) {
                ASSERT_EQ(gap_west + gap_east, 0) << seed;
                ++whole;
                continue;
            }
            ASSERT_TRUE(gap_west == 0 || gap_west >= LEAST_GAP) << seed;
            ASSERT_TRUE(gap_east == 0 || gap_east >= LEAST_GAP) << seed;
            // A floor that reaches one wall need not have the landmark in its middle. With both
            // sides open it must: a landmark at x = 20 and a floor from 17 to 23 leave 3 on either
            // side.
            if (gap_west == 0 || gap_east == 0) continue;
            ASSERT_EQ(landmark->x - west, east - landmark->x) << seed;
            ++centred;
        }
    }
    EXPECT_GT(centred, 20);
    EXPECT_GT(whole, 60);
}

TEST(FloorGround, NoCellHasTwoPatterns) {
    for (int seed = 1; seed <= 30; ++seed) {
        const Floor floor(seed, {GRASS, PLANKS, GRAVEL, PAVING});
        floor.m_layout.Map().ForEach([&](int x, int y) {
            int seen = FloorPatterns::BARE;
            for (int corner = 0; corner < 4; ++corner) {
                const int pattern = floor.m_corners.At(x + corner % 2, y + corner / 2);
                if (pattern == FloorPatterns::BARE) continue;
                // Bare corners may mix with a pattern, and the trail counts as a pattern like the
                // others. A failed ASSERT leaves only this lambda, so ForEach still goes on.
                ASSERT_TRUE(seen == FloorPatterns::BARE || seen == pattern) << seed << ": " << x << ", " << y;
                seen = pattern;
            }
        });
    }
}

/// The picture of a hole has 2 x 2 tiles, and that of a gap in a border two. They are drawn for even columns and rows.
TEST(FloorGround, PavingBreaksInWholePictures) {
    // Bit i stands for the corner (i % 2, i / 2) of a cell: 15 = 1 + 2 + 4 + 8 has all four
    // covered, 3 = 1 + 2 only the upper two, as along the lower edge of a floor.
    constexpr int WHOLE = 15, SOUTHERN_BORDER = 3;
    int holes = 0, gaps = 0;
    for (int seed = 1; seed <= 30; ++seed) {
        const Floor floor(seed, {PLANKS, PAVING});
        const auto shape = [&](int x, int y) {
            int covered = 0;
            for (int i = 0; i < 4; ++i)
                covered |= FloorPatterns::IsBuilt(floor.m_corners.At(x + i % 2, y + i / 2)) ? 1 << i : 0;
            // No set of corners yields -1, so a broken cell beside an unbroken one cannot compare
            // as equal.
            return floor.m_broken.At(x, y) != 0 ? covered : -1;
        };
        floor.m_broken.ForEach([&](int x, int y) {
            const int broken = shape(x, y);
            if (broken < 0) return;
            ASSERT_TRUE(broken == WHOLE || broken == SOUTHERN_BORDER) << seed << ": " << x << ", " << y;
            // x ^ 1 swaps an even column with the odd one after it, such as 6 and 7, but not 7 and
            // 8. Holes need the same of their rows, which leaves blocks of 2 x 2 that begin at
            // even places.
            ASSERT_EQ(shape(x ^ 1, y), broken) << seed << ": " << x << ", " << y;
            if (broken == WHOLE) ASSERT_EQ(shape(x, y ^ 1), broken) << seed << ": " << x << ", " << y;
            ++(broken == WHOLE ? holes : gaps);
        });
    }
    EXPECT_GT(holes, 400);
    EXPECT_GT(gaps, 50);
}

TEST(FloorGround, OneNarrowTrailLeadsToAllStops) {
    constexpr int WIDE = 4;
    for (int seed = 1; seed <= 30; ++seed) {
        const Floor floor(seed, {GRASS});
        // In a layout that falls apart, one trail could not lead to all rooms.
        if (!floor.m_layout.IsConnected(1)) continue;
        int trails = 0, wide = 0;
        for (const auto& patch : floor.Patches())
            trails += floor.m_corners.At(patch[0].x, patch[0].y) == FloorPatterns::TRAIL;
        EXPECT_EQ(trails, 1) << seed;
        const auto is_trail = [&](int x, int y) { return floor.m_corners.At(x, y) == FloorPatterns::TRAIL; };
        // A stop is a cell while the trail is kept by corners, so any of the cell's four corners
        // will do.
        for (const auto [x, y] : floor.m_stops)
            EXPECT_TRUE(is_trail(x, y) || is_trail(x + 1, y) || is_trail(x, y + 1) || is_trail(x + 1, y + 1)) << seed;
        floor.m_corners.ForEach([&](int x, int y) {
            bool is_full = true;
            // A 4 x 4 square of trail counts by its upper left corner, and overlapping squares add
            // up: a block of 5 x 5 holds four of them.
            for (int i = 0; i < WIDE * WIDE; ++i) is_full = is_full && is_trail(x + i % WIDE, y + i / WIDE);
            wide += is_full;
        });
        EXPECT_LE(wide, 4) << seed;  // where ways meet
    }
}

/// Sand lies where the trail meets a floor, and closes the gap between them.
TEST(FloorGround, TheTrailReachesTheFloorsOnItsWay) {
    int floors = 0, reached = 0;
    for (int seed = 1; seed <= 30; ++seed) {
        const Floor floor(seed, {GRASS, PLANKS, GRAVEL, PAVING});
        for (const auto& patch : floor.Patches()) {
            if (!FloorPatterns::IsBuilt(floor.m_corners.At(patch[0].x, patch[0].y))) continue;
            ++floors;
            reached += std::ranges::any_of(patch, [&](FloorPoint p) { return floor.m_sand.At(p.x, p.y) != 0; });
        }
        floor.m_sand.ForEach([&](int x, int y) {
            if (floor.m_sand.At(x, y) == 0) return;
            bool is_at_floor = false;
            // Looks at 7 x 7 corners, from -3 to +3 both ways; i = 24 is the sand's own corner.
            for (int i = 0; i < 49; ++i)
                is_at_floor |= FloorPatterns::IsBuilt(floor.m_corners.At(x - 3 + i % 7, y - 3 + i / 7));
            ASSERT_TRUE(is_at_floor) << seed << ": " << x << ", " << y;
        });
    }
    // A few floors may lie off the way. The division rounds down: of 75 floors, more than 67 must
    // have sand on a corner.
    EXPECT_GT(reached, floors * 9 / 10);
}

}  // namespace
