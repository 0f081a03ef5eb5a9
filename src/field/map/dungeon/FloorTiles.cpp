#include "field/map/dungeon/FloorTiles.h"

#include <algorithm>

#include "field/map/dungeon/FloorPatterns.h"

namespace {

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int TILESET_WIDTH = 8, GROUND = 16, GROUNDS = 8, WALLS = 32, WALL_PICTURES = 2, TRAIL = 192, PATTERNS = 256,
              ROCK = 1024, WANDERING = 1088, INNER_CORNERS = 1248, NARROW_ROCK = 1256, LEDGES = 1260;
constexpr int PICTURES = 4;  // of narrow rock and of ledges
constexpr int SHADED_GROUND = 1280;
constexpr int CORNER_SHAPES = 16, ALL_CORNERS = 15, OTHER_MIDDLE = 0, PATTERN_SIDE = 2;
constexpr int SOMETIMES = 30, SELDOM = 2;  // chances in 101

/// Rock without an edge: the farther from the ground, the less of its stones is seen.
struct DeepRock {
    int m_reach, m_first_tile, m_tiles;
};
constexpr DeepRock NEAR = {2, 29, 3}, FARTHER = {3, 27, 2}, DEEPEST = {0, 24, 3};

/// Sides and corners of a rock cell on which there is none.
enum eOpen { NORTH = 1, EAST = 2, WEST = 4, NORTH_EAST = 8, NORTH_WEST = 16, SOUTH = 32 };

// How deep in the rock its edge can run.
constexpr int DEPTHS = 4, NO_EDGE = -1, AT_THE_GROUND = 0, PLAIN_DEPTH = 1, DEEP = 2;

/// An edge that wanders between two corners of its cell, each with any depth.
struct Wandering {
    int m_sides;
    FloorPoint m_from, m_to;
};
constexpr Wandering WANDERINGS[] = {{EAST + NORTH_EAST, {1, 0}, {1, 1}},
                                    {WEST + NORTH_WEST, {0, 0}, {0, 1}},
                                    {NORTH, {0, 0}, {1, 0}},
                                    {NORTH + EAST, {0, 0}, {1, 1}},
                                    {NORTH + WEST, {1, 0}, {0, 1}}};
constexpr int WANDERING_VARIANTS = 2, VARIANT_SIZE = DEPTHS * DEPTHS * static_cast<int>(std::size(WANDERINGS));

int FirstTile(int pattern) {
    if (pattern == FloorPatterns::TRAIL) return TRAIL;
    if (pattern == FloorPatterns::SHADE) return SHADED_GROUND;
    return PATTERNS + CORNER_SHAPES * PATTERN_SIDE * PATTERN_SIDE * (pattern - 1);
}

}  // namespace

int FloorTiles::OpenSides(int _x, int _y) const {
    int sides = 0;
    const auto add = [&](int dx, int dy, eOpen side) { sides |= IsOpen(_x + dx, _y + dy) ? side : 0; };
    add(0, -1, NORTH);
    add(1, 0, EAST);
    add(-1, 0, WEST);
    add(0, 1, SOUTH);
    if (sides & NORTH) return sides;  // which hides what lies at the upper corners
    add(1, -1, NORTH_EAST);
    add(-1, -1, NORTH_WEST);
    return sides;
}

bool FloorTiles::ShowsGround(int _x, int _y) const { return IsOpen(_x, _y) || (OpenSides(_x, _y) & ~SOUTH) != 0; }

FloorGrid FloorTiles::Ground() {
    FloorGrid layer(m_map.Width(), m_map.Height(), EMPTY);
    m_map.ForEach([&](int x, int y) {
        if (ShowsGround(x, y)) layer.Set(x, y, GROUND + m_dice.Draw(0, m_dice.Draw(1, GROUNDS + 1)));
    });
    return layer;
}

bool FloorTiles::IsWallBeside(int _x, int _y) const {
    return IsWall(m_map.At(_x - 1, _y)) || IsWall(m_map.At(_x + 1, _y));
}

bool FloorTiles::IsOpenWithin(int _reach, int _x, int _y) const {
    for (int y = _y - _reach; y <= _y + _reach; ++y) {
        for (int x = _x - _reach; x <= _x + _reach; ++x) {
            if (m_map.Contains(x, y) && IsOpen(x, y)) return true;
        }
    }
    return false;
}

int FloorTiles::EdgeDepth(int _x, int _y, int _before) {
    bool has_edge = false, is_inner_corner = false;
    for (const auto [x, y] : {FloorPoint{_x - 1, _y - 1}, {_x, _y - 1}, {_x - 1, _y}, {_x, _y}}) {
        const int sides = IsOpen(x, y) ? 0 : OpenSides(x, y);
        if (sides == 0) continue;
        has_edge = true;
        if (sides == NORTH_EAST || sides == NORTH_WEST) {
            is_inner_corner = true;
        } else if (std::ranges::find(WANDERINGS, sides, &Wandering::m_sides) == std::end(WANDERINGS)) {
            return PLAIN_DEPTH;
        }
    }
    if (!has_edge) return NO_EDGE;
    if (is_inner_corner) return AT_THE_GROUND;
    return _before <= AT_THE_GROUND ? m_dice.Draw(DEEP, DEPTHS)
                                    : std::clamp(_before + m_dice.Draw(-1, 2), AT_THE_GROUND, DEPTHS - 1);
}

FloorGrid FloorTiles::EdgeDepths() {
    FloorGrid depths(m_map.Width() + 1, m_map.Height() + 1, NO_EDGE);
    depths.ForEach(
        [&](int x, int y) { depths.Set(x, y, EdgeDepth(x, y, std::max(depths.At(x - 1, y), depths.At(x, y - 1)))); });
    return depths;
}

int FloorTiles::RockTile(int _x, int _y, const FloorGrid& _depths) {
    const int sides = OpenSides(_x, _y);
    if (sides == 0) {
        const DeepRock& rock = IsOpenWithin(NEAR.m_reach, _x, _y)      ? NEAR
                               : IsOpenWithin(FARTHER.m_reach, _x, _y) ? FARTHER
                                                                       : DEEPEST;
        return rock.m_first_tile + m_dice.Draw(0, rock.m_tiles);
    }
    if (sides == NORTH_EAST) return INNER_CORNERS + _depths.At(_x + 1, _y);
    if (sides == NORTH_WEST) return INNER_CORNERS + DEPTHS + _depths.At(_x, _y);
    if (sides == EAST + WEST + NORTH_EAST + NORTH_WEST) return NARROW_ROCK + m_dice.Draw(0, PICTURES);
    if (sides == NORTH + SOUTH) return LEDGES + m_dice.Draw(0, PICTURES);
    const auto* shape = std::ranges::find(WANDERINGS, sides, &Wandering::m_sides);
    if (shape == std::end(WANDERINGS)) return ROCK + sides;
    const auto depth = [&](FloorPoint corner) { return _depths.At(_x + corner.x, _y + corner.y); };
    const int number = static_cast<int>(shape - WANDERINGS);
    return WANDERING + VARIANT_SIZE * m_dice.Draw(0, WANDERING_VARIANTS) +
           DEPTHS * (DEPTHS * number + depth(shape->m_from)) + depth(shape->m_to);
}

FloorGrid FloorTiles::Rock() {
    FloorGrid layer(m_map.Width(), m_map.Height(), EMPTY);
    const FloorGrid depths = EdgeDepths();
    m_map.ForEach([&](int x, int y) {
        if (!IsOpen(x, y)) layer.Set(x, y, RockTile(x, y, depths));
    });
    return layer;
}

/// A wall is cut from a picture eight columns wide that goes on without a seam.
int FloorTiles::WallTile(int _x, int _y) const {
    const int row = WallRow(m_map.At(_x, _y)), foot = _y + WALL_HEIGHT - row;
    return WALLS + TILESET_WIDTH * (WALL_HEIGHT * (foot % WALL_PICTURES) + row) + _x % TILESET_WIDTH;
}

FloorGrid FloorTiles::Walls() const {
    FloorGrid layer(m_map.Width(), m_map.Height(), EMPTY);
    m_map.ForEach([&](int x, int y) {
        if (!IsWall(m_map.At(x, y))) return;
        layer.Set(x, y, WallTile(x, y));
        // It goes on a little below the edge of the rock beside it.
        for (const int side : {x - 1, x + 1}) {
            if (!IsOpen(side, y))
                layer.Set(side, y, WallTile(x, y) / TILESET_WIDTH * TILESET_WIDTH + side % TILESET_WIDTH);
        }
    });
    return layer;
}

FloorGrid FloorTiles::WornSpots() {
    FloorGrid worn(m_map.Width() + 1, m_map.Height() + 1, 0);
    worn.ForEach([&](int x, int y) {
        if (!m_dice.Chance(SELDOM)) return;
        const int width = m_dice.Draw(1, 4), height = m_dice.Draw(1, 3);
        for (int i = 0; i < width * height; ++i) worn.Set(x + i % width, y + i / width, 1);
    });
    return worn;
}

FloorGrid FloorTiles::CoveredCorners(const FloorGrid& _painted) {
    FloorGrid corners(m_map.Width() + 1, m_map.Height() + 1, FloorPatterns::BARE);
    const FloorGrid worn = WornSpots();
    corners.ForEach([&](int x, int y) {
        int painted = 0, pattern = FloorPatterns::BARE;
        for (const FloorPoint cell : {FloorPoint{x - 1, y - 1}, {x, y - 1}, {x - 1, y}, {x, y}}) {
            const int value = _painted.At(cell.x, cell.y);
            if (value <= FloorPatterns::BARE) continue;
            ++painted;
            pattern = value;
        }
        if (painted >= 2 && (pattern == FloorPatterns::TRAIL || worn.At(x, y) == 0)) corners.Set(x, y, pattern);
    });
    return corners;
}

void FloorTiles::Shade(FloorGrid& _corners) {
    constexpr int PATCH = 4, DARK = 55;  // cells between two draws, and how many of 101 are dark
    FloorGrid clouds(_corners.Width() / PATCH + 2, _corners.Height() / PATCH + 2, 0);
    clouds.ForEach([&](int x, int y) { clouds.Set(x, y, m_dice.Draw(0, 101)); });
    const auto darkness = [&](int x, int y) {
        const int column = x / PATCH, row = y / PATCH, right = x % PATCH, down = y % PATCH;
        const auto across = [&](int r) {
            return clouds.At(column, r) * (PATCH - right) + clouds.At(column + 1, r) * right;
        };
        return (across(row) * (PATCH - down) + across(row + 1) * down) / (PATCH * PATCH);
    };
    const auto is_apart = [&](int x, int y) {
        for (int i = 0; i < 9; ++i) {
            const int pattern = _corners.At(x - 1 + i % 3, y - 1 + i / 3);
            if (pattern != FloorPatterns::BARE && pattern != FloorPatterns::SHADE) return false;
        }
        return true;
    };
    _corners.ForEach([&](int x, int y) {
        if (darkness(x, y) >= DARK && is_apart(x, y)) _corners.Set(x, y, FloorPatterns::SHADE);
    });
}

FloorGrid FloorTiles::Patterns(const FloorGrid& _painted) {
    FloorGrid layer(m_map.Width(), m_map.Height(), EMPTY), covered = CoveredCorners(_painted);
    Shade(covered);
    m_map.ForEach([&](int x, int y) {
        const bool shows_wall = IsWall(m_map.At(x, y)) || (!IsOpen(x, y) && IsWallBeside(x, y));
        if (shows_wall || !ShowsGround(x, y)) return;
        int corners = 0, pattern = FloorPatterns::BARE;
        for (int corner = 0; corner < 4; ++corner) {
            const int value = covered.At(x + corner % 2, y + corner / 2);
            if (value == FloorPatterns::BARE) continue;
            corners |= 1 << corner;
            pattern = value;
        }
        if (corners == 0) return;
        if (corners == ALL_CORNERS && m_dice.Chance(SOMETIMES)) corners = OTHER_MIDDLE;
        const int part = x % PATTERN_SIDE + PATTERN_SIDE * (y % PATTERN_SIDE);
        layer.Set(x, y, FirstTile(pattern) + CORNER_SHAPES * part + corners);
    });
    return layer;
}
