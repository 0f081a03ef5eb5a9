/*
 * Decides what covers the ground of a floor, held as pattern numbers at cell corners, and which
 * cells are broken. The constructor does all of it in a fixed order. Clearance from the rock comes
 * first, since the trail and the growth take it as input. Built floors are laid next; then trail,
 * plants and shade each keep a distance from what lies there already, so the earlier one wins.
 * Small leftovers are dropped before the sand is spread, because the sand looks for the trail that
 * remains.
 */
#include "field/map/dungeon/FloorGround.h"

#include <algorithm>

#include "field/map/dungeon/FloorClouds.h"
#include "field/map/dungeon/FloorPatterns.h"
#include "field/map/dungeon/FloorTrail.h"

namespace {

constexpr int BARE = FloorPatterns::BARE, FIRST_PATTERN = 1;

}  // namespace

FloorGround::FloorGround(const FloorLayout& _layout, std::span<const int> _patterns,
                         std::span<const FloorPoint> _landmarks, std::span<const FloorPoint> _stops, FloorDice& _dice)
    : m_map(_layout.Map()),
      m_corners(m_map.Width() + 1, m_map.Height() + 1, BARE),
      m_broken(m_map.Width(), m_map.Height(), 0),
      m_sand(m_map.Width() + 1, m_map.Height() + 1, 0),
      m_clearance(m_map.Width() + 1, m_map.Height() + 1, 0) {
    MeasureClearance();
    FloorGrid growing(m_corners.Width(), m_corners.Height(), FIRST_PATTERN);
    for (size_t i = 0; i < _patterns.size(); ++i) {
        const FloorLayout::AreaData& room = _layout.Areas()[i];
        const int pattern = _patterns[i];
        if (FloorPatterns::IsBuilt(pattern)) {
            Build(room, pattern, _landmarks, _dice);
        } else if (pattern != BARE) {
            for (int y = room.s_AreaMin.y; y <= room.s_AreaMax.y; ++y) {
                for (int x = room.s_AreaMin.x; x <= room.s_AreaMax.x; ++x) growing.Set(x, y, pattern);
            }
        }
    }
    const FloorTrail trail(m_map, m_clearance, _stops, _dice);
    for (const auto [x, y] : trail.Corners()) {
        // Trail corners next to a built floor are left out here and looked at again by
        // `CarrySand`.
        if (IsApart(x, y, FloorPatterns::TRAIL)) m_corners.Set(x, y, FloorPatterns::TRAIL);
    }
    LetGrow(growing, PLANTS, _dice);
    LetGrow(FloorGrid(m_corners.Width(), m_corners.Height(), FloorPatterns::SHADE), DAMP, _dice);
    DropStains();
    CarrySand(trail.Corners());
}

void FloorGround::MeasureClearance() {
    // In the end each corner holds its steps to the nearest corner that touches a cell without
    // floor, with a diagonal step counting as one. This pass brings the distances from above and
    // the left, the one below from the other side. Across a long road four cells wide the corners
    // get 0, 1, 2, 1, 0.
    m_clearance.ForEach([&](int x, int y) {
        const bool is_free = IsFloor(m_map.At(x - 1, y - 1)) && IsFloor(m_map.At(x, y - 1)) &&
                             IsFloor(m_map.At(x - 1, y)) && IsFloor(m_map.At(x, y));
        const int nearest = std::min({m_clearance.At(x - 1, y), m_clearance.At(x, y - 1), m_clearance.At(x - 1, y - 1),
                                      m_clearance.At(x + 1, y - 1)});
        m_clearance.Set(x, y, is_free ? nearest + 1 : 0);
    });
    for (int y = m_clearance.Height() - 1; y >= 0; --y) {
        for (int x = m_clearance.Width() - 1; x >= 0; --x) {
            const int nearest = std::min({m_clearance.At(x + 1, y), m_clearance.At(x, y + 1),
                                          m_clearance.At(x + 1, y + 1), m_clearance.At(x - 1, y + 1)});
            m_clearance.Set(x, y, std::min(m_clearance.At(x, y), nearest + 1));
        }
    }
}

void FloorGround::Build(const FloorLayout::AreaData& _room, int _pattern, std::span<const FloorPoint> _landmarks,
                        FloorDice& _dice) {
    constexpr int NARROWEST = 3, WIDEST = 6;    // to either side of a landmark
    constexpr int SHORTEST = 40, LONGEST = 80;  // percent of the room
    constexpr int GAP = 3;                      // cells that somebody can walk in
    // `s_RoomMax` lies one past the last cell. A room from (5, 10) to (15, 20) has its floor from
    // row 13 to row 19, and `last.x` 15 is the corner at its right side.
    const FloorPoint first = _room.s_RoomMin + FloorPoint{0, WALL_HEIGHT}, last = _room.s_RoomMax - FloorPoint{0, 1};
    // Beyond the room's sides the floor ends below the rock, or as a threshold.
    FloorPoint from = first - FloorPoint{1, 1}, to = last + FloorPoint{1, 1};
    // With 50 percent, that room gets 13 + 6 * 50 / 100 = 16. Both numbers are drawn even if they
    // aren't used below, so the sequence of draws stays the same.
    const int bottom = first.y + (last.y - first.y) * _dice.Draw(SHORTEST, LONGEST) / 100;
    const int side = _dice.Draw(NARROWEST, WIDEST + 1);
    // If fewer than 3 rows would stay free, the laid floor fills the room down to its end.
    if (last.y - bottom >= GAP) {
        to.y = bottom;
        const auto landmark = std::ranges::find_if(
            _landmarks, [&](FloorPoint p) { return p.y == first.y && p.x > first.x && p.x < last.x; });
        if (landmark != _landmarks.end()) {
            // Each side is narrowed only if 3 cells stay free beside it. With a landmark at 10 and
            // `side` 3, 10 - 3 - 5 = 2 is too few, so the left edge stays where it was.
            if (landmark->x - side - first.x >= GAP) from.x = landmark->x - side;
            if (last.x - landmark->x - side >= GAP) to.x = landmark->x + side;
        }
    }
    for (int y = from.y; y <= to.y; ++y) {
        for (int x = from.x; x <= to.x; ++x) m_corners.Set(x, y, _pattern);
    }
    Break(from, to, _dice);
}

/// Their pictures are two tiles wide and begin in even columns, and that of the hole in an even row.
void FloorGround::Break(FloorPoint _from, FloorPoint _to, FloorDice& _dice) {
    constexpr int SIDE = 2, TRIES = 6;
    const auto even = [](int n) { return n / SIDE * SIDE; };
    const auto break_somewhere = [&](int top, int bottom, int height) {
        for (int i = 0; i < TRIES; ++i) {
            const int left = even(_dice.Draw(_from.x + 1, _to.x - SIDE)), row = _dice.Draw(top, bottom);
            const FloorPoint corner = {left, height == SIDE ? even(row) : row};
            std::vector<FloorPoint> cells;
            for (int j = 0; j < SIDE * height; ++j) cells.push_back(corner + FloorPoint{j % SIDE, j / SIDE});
            if (!std::ranges::all_of(cells, [&](FloorPoint p) { return IsFloor(m_map.At(p.x, p.y)); })) continue;
            for (const auto [x, y] : cells) m_broken.Set(x, y, 1);
            return;
        }
    };
    break_somewhere(_from.y + 1, _to.y - SIDE, SIDE);
    // An empty range makes `Draw` return `_to.y` without using a random number, so this break lies
    // on the lower edge.
    break_somewhere(_to.y, _to.y, 1);
}

void FloorGround::LetGrow(const FloorGrid& _growing, Growth _growth, FloorDice& _dice) {
    constexpr int PATCH = 7, TUFT = 3, BORDER = 16, MOST = 5;
    const auto [farthest, bare] = _growth;
    const FloorClouds patches(m_corners.Width(), m_corners.Height(), PATCH, _dice);
    const FloorClouds tufts(m_corners.Width(), m_corners.Height(), TUFT, _dice);  // so that no edge is straight
    FloorGrid lush(m_corners.Width(), m_corners.Height(), 0);
    lush.ForEach([&](int x, int y) {
        const int growth = (2 * patches.At(x, y) + tufts.At(x, y)) / 3;
        // Growth at or below `bare` covers nothing; above it the reach rises evenly towards
        // `farthest`. If `farthest` were 4, `bare` 40 and growth 70, 60 * clearance would have to
        // be below 120, so corners with clearance 0 and 1 would be lush.
        lush.Set(x, y, m_clearance.At(x, y) * (100 - bare) < (growth - bare) * farthest);
    });
    m_corners.ForEach([&](int x, int y) {
        int around = 0;
        for (int i = 0; i < 9; ++i) around += lush.At(x - 1 + i % 3, y - 1 + i / 3);
        // The shift is between -3 and 3 corners, which makes the border between two patterns
        // waver.
        const int pattern = _growing.At(x + (tufts.At(x, y) - 50) / BORDER, y);
        if (around >= MOST && IsApart(x, y, pattern)) m_corners.Set(x, y, pattern);  // this rounds the patches off
    });
}

bool FloorGround::IsApart(int _x, int _y, int _pattern) const {
    // Looking at all nine corners leaves a bare one between two patterns, so that a cell doesn't
    // get both at its corners.
    for (int i = 0; i < 9; ++i) {
        const int other = m_corners.At(_x - 1 + i % 3, _y - 1 + i / 3);
        if (other != BARE && other != _pattern) return false;
    }
    return true;
}

void FloorGround::DropStains() {
    constexpr size_t SMALLEST = 6, SHORTEST_TRAIL = 14;
    FloorGrid seen(m_corners.Width(), m_corners.Height(), 0);
    std::vector<FloorPoint> patch;
    m_corners.ForEach([&](int left, int top) {
        const int pattern = m_corners.At(left, top);
        if (pattern == BARE || seen.At(left, top) != 0) return;
        patch = {{left, top}};
        seen.Set(left, top, 1);
        size_t in_sight = 0;
        bool is_held = pattern == FloorPatterns::TRAIL || FloorPatterns::IsBuilt(pattern);
        // `patch` is also the queue: it grows while the loop walks it, and marking a corner before
        // it is added keeps it from entering twice.
        for (size_t next = 0; next < patch.size(); ++next) {
            const FloorPoint corner = patch[next];
            const bool is_at_rock = m_clearance.At(corner.x, corner.y) == 0;
            in_sight += !is_at_rock;
            is_held = is_held || is_at_rock;
            for (int i = 0; i < 9; ++i) {
                const FloorPoint beside = corner + FloorPoint{i % 3 - 1, i / 3 - 1};
                if (seen.At(beside.x, beside.y) != 0 || m_corners.At(beside.x, beside.y) != pattern) continue;
                seen.Set(beside.x, beside.y, 1);
                patch.push_back(beside);
            }
        }
        // Plants and shade need contact with the rock, trail and built floors don't. The size
        // counts only corners off the rock: a patch of plants with 5 of them goes, one at the rock
        // with 6 stays.
        if (is_held && in_sight >= (pattern == FloorPatterns::TRAIL ? SHORTEST_TRAIL : SMALLEST)) return;
        for (const auto [x, y] : patch) m_corners.Set(x, y, BARE);
    });
}

void FloorGround::CarrySand(std::span<const FloorPoint> _trail) {
    constexpr int REACH = 2, AROUND = 2 * REACH + 1;
    std::vector<FloorPoint> seen;
    for (const FloorPoint corner : _trail) {
        if (IsApart(corner.x, corner.y, FloorPatterns::TRAIL)) continue;  // it isn't at a floor
        seen.clear();
        for (int i = 0; i < AROUND * AROUND; ++i) {
            const FloorPoint other = corner + FloorPoint{i % AROUND - REACH, i / AROUND - REACH};
            if (m_corners.At(other.x, other.y) == FloorPatterns::TRAIL) seen.push_back(other);
        }
        // No trail is left within two corners, for example because it was dropped as too short.
        if (seen.empty()) continue;
        m_sand.Set(corner.x, corner.y, 1);
        for (const auto [x, y] : seen) m_sand.Set(x, y, 1);  // so that both become one
    }
}
