/*
 * Turns a floor's relief into layers of tile numbers for ground, night, walls, patterns and sand,
 * each a grid of the relief's size with EMPTY where nothing is drawn. The constructor makes two
 * edges, one for the foot of the walls and one for the crest. The layers ask them which sides of a
 * cell are open and how deep the edge lies at a corner. Neighbouring cells share corners and so
 * depths, which lets their tiles meet and keeps the layers in agreement.
 */
#include "field/map/dungeon/FloorTiles.h"

#include <algorithm>

#include "field/map/dungeon/FloorPatterns.h"

namespace {

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int GROUND = 16, GROUNDS = 8, TRAIL = 192, PATTERNS = 256, BEHIND_PATTERNS = 640, SHADED_GROUND = 1280,
              SAND = 1424;
// A pattern takes 64 tiles: sixteen corner shapes for each cell of a block of two by two. The bits
// of a shape are 1 for the upper left corner, 2 for the upper right, 4 for the lower left and 8
// for the lower right.
constexpr int CORNER_SHAPES = 16, ALL_CORNERS = 15, OTHER_MIDDLE = 0, PATTERN_SIDE = 2,
              PATTERN_SIZE = CORNER_SHAPES * PATTERN_SIDE * PATTERN_SIDE;
// Built patterns have no corners that only meet diagonally. One of these shapes is a gap in their southern border.
constexpr int UPPER_CORNERS = 3, BROKEN_BORDER = 9;
constexpr int OTHER_MIDDLE_CHANCE = 30;  // chances in 101

constexpr int DEPTHS = FloorEdge::DEPTHS;
using enum FloorEdge::eOpen;

/// Rock without an edge: the farther from the ground, the less of its stones is seen.
struct DeepRock {
    int m_reach, m_first_tile, m_tiles;
};
constexpr DeepRock NEAR = {2, 29, 3}, FARTHER = {3, 27, 2}, DEEPEST = {0, 24, 3};

/// An edge that wanders between two corners of its cell, each with any depth.
struct Wandering {
    int m_sides;
    FloorPoint m_from, m_to;
};
// An entry's position gives the place of its tiles, so none can be put in between or moved without
// moving the tiles too. The same goes for AT_STONES and MIXED_SIDES.
constexpr Wandering AT_GROUND[] = {{EAST, {1, 0}, {1, 1}},
                                   {WEST, {0, 0}, {0, 1}},
                                   {NORTH, {0, 0}, {1, 0}},
                                   {NORTH + EAST, {0, 0}, {1, 1}},
                                   {NORTH + WEST, {1, 0}, {0, 1}}};
constexpr Wandering AT_STONES[] = {
    {EAST, {1, 0}, {1, 1}}, {WEST, {0, 0}, {0, 1}}, {SOUTH + EAST, {0, 1}, {1, 0}}, {SOUTH + WEST, {1, 1}, {0, 0}}};
constexpr int RIMS = 1088, RIM_VARIANTS = 2, VARIANT_SIZE = DEPTHS * DEPTHS * static_cast<int>(std::size(AT_GROUND)),
              CREST_ENDS = 1536;

/// Corners that cut into the night, for each depth.
struct Corner {
    int m_side, m_first_tile;
    FloorPoint m_corner;
};
constexpr Corner CORNERS[] = {
    {NORTH_EAST, 1248, {1, 0}}, {NORTH_WEST, 1252, {0, 0}}, {SOUTH_EAST, 1476, {1, 1}}, {SOUTH_WEST, 1480, {0, 1}}};

/// The last of the night where narrow rock ends in a wall: with ground to the east, then to the west. Its edge goes
/// straight down to the crest, and the wall is as wide.
constexpr int NARROW_ENDS = 1484, NARROW_WIDTH = 5;

/// Night with several edges.
constexpr int MIXED = 1456;
constexpr int MIXED_SIDES[] = {NORTH + SOUTH,
                               NORTH + SOUTH + EAST,
                               NORTH + SOUTH + WEST,
                               NORTH + SOUTH_EAST,
                               NORTH + SOUTH_WEST,
                               WEST + SOUTH_EAST,
                               EAST + SOUTH_WEST,
                               SOUTH + NORTH_EAST,
                               SOUTH + NORTH_WEST,
                               NORTH_EAST + SOUTH_EAST,
                               NORTH_WEST + SOUTH_WEST,
                               NORTH_EAST + SOUTH_WEST,
                               NORTH_WEST + SOUTH_EAST,
                               WEST + NORTH_EAST,
                               EAST + NORTH_WEST,
                               SOUTH + WEST + NORTH_EAST,
                               SOUTH + EAST + NORTH_WEST,
                               NORTH + WEST + SOUTH_EAST,
                               NORTH + EAST + SOUTH_WEST};

// The stones of all walls are cut from one picture that goes on without a seam: a row of tiles, and each row of cells
// begins a few tiles further on.
constexpr int STONES = 16, ROW_SHIFT = 4, RIDGE_HEIGHT = 4;
// The first tiles of each shape, in the order of the picture.
constexpr int CRESTS = 1600, FEET = 1856, FACE = 2112, SIDES = FACE + STONES, ENDS = SIDES + 4 * STONES,
              SLOPES = ENDS + 4 * DEPTHS * STONES, RIDGES = SLOPES + 3 * STONES, TAPERS = RIDGES + STONES,
              FRIEZE = TAPERS + 2 * STONES;
constexpr int LEANING_SIDES = 144, UPPER_SIDES = 1376;  // each with ground to the east, then to the west

/// Returns which of the stones are seen in a cell.
int Stones(int x, int y) { return (x + ROW_SHIFT * y) % STONES; }

int FirstTile(int pattern) {
    if (pattern == FloorPatterns::TRAIL) return TRAIL;
    if (pattern == FloorPatterns::SHADE) return SHADED_GROUND;
    return PATTERNS + PATTERN_SIZE * (pattern - 1);
}

}  // namespace

bool FloorTiles::IsTrodden(int _tile) {
    if (_tile >= TRAIL && _tile < PATTERNS) return true;
    // The reverse of FirstTile: tile 400 lies 144 after PATTERNS, so it belongs to pattern 1 + 144
    // / 64 = 3.
    return _tile >= PATTERNS && _tile < BEHIND_PATTERNS &&
           FloorPatterns::IsBuilt(1 + (_tile - PATTERNS) / PATTERN_SIZE);
}

FloorTiles::FloorTiles(const FloorGrid& _relief, FloorDice& _dice)
    : m_relief(_relief),
      m_dice(_dice),
      m_foot(_relief, R_STONES, {}, _dice),
      m_crest(_relief, R_NIGHT, MIXED_SIDES, _dice) {}

bool FloorTiles::ShowsGround(int _x, int _y) const {
    // The edge of the rock may leave ground in sight within a cell that isn't ground. For a stone
    // cell, an open north or a mere diagonal doesn't count.
    const int sides = m_foot.Sides(_x, _y);
    return IsGround(_x, _y) || (IsStone(_x, _y) ? sides & (SOUTH | EAST | WEST) : sides) != 0;
}

FloorGrid FloorTiles::Ground() {
    FloorGrid layer(m_relief.Width(), m_relief.Height(), EMPTY);
    m_relief.ForEach([&](int x, int y) {
        // Drawing the upper limit first favours the low numbers: with even chances, the first
        // ground tile comes up in about a third of the cells, the eighth in one of 64.
        if (ShowsGround(x, y)) layer.Set(x, y, GROUND + m_dice.Draw(0, m_dice.Draw(1, GROUNDS + 1)));
    });
    return layer;
}

// Climbs from the wall to the row above it and counts the cells there to both sides until ground.
// With ground at columns 2 and 6, a cell at column 4 gets width 3. Counting stops above
// NARROW_WIDTH, so wide rock isn't walked to its end.
bool FloorTiles::IsNarrow(int _x, int _y) const {
    while (IsStone(_x, _y)) --_y;
    int width = 1;
    for (const int step : {-1, 1}) {
        for (int x = _x + step; width <= NARROW_WIDTH && !IsGround(x, _y); x += step) ++width;
    }
    return width <= NARROW_WIDTH && !IsGround(_x, _y);
}

bool FloorTiles::IsOpenWithin(int _reach, int _x, int _y) const {
    for (int y = _y - _reach; y <= _y + _reach; ++y) {
        for (int x = _x - _reach; x <= _x + _reach; ++x) {
            if (m_relief.At(x, y) != R_NIGHT) return true;
        }
    }
    return false;
}

int FloorTiles::NightTile(int _x, int _y) {
    int sides = m_crest.Sides(_x, _y);
    // Where ground ends at the side of a wall, its edge goes straight on to the stones.
    if ((sides == NORTH + EAST && IsStone(_x + 1, _y)) || (sides == NORTH + WEST && IsStone(_x - 1, _y))) sides = NORTH;
    if (sides == 0) {
        const DeepRock& rock = IsOpenWithin(NEAR.m_reach, _x, _y)      ? NEAR
                               : IsOpenWithin(FARTHER.m_reach, _x, _y) ? FARTHER
                                                                       : DEEPEST;
        return rock.m_first_tile + m_dice.Draw(0, rock.m_tiles);
    }
    const auto depth = [&](FloorPoint corner) { return m_crest.Depth(_x + corner.x, _y + corner.y); };
    // The depths at both lower corners pick the shape, and the cell's place picks the stones. The
    // right corner of a cell is the left one of the next, so the crest goes on without a step.
    if (sides == SOUTH) return CRESTS + STONES * (DEPTHS * depth({0, 1}) + depth({1, 1})) + Stones(_x, _y);
    const bool to_west = sides == SOUTH + WEST;
    if ((to_west || sides == SOUTH + EAST) && IsGround(to_west ? _x - 1 : _x + 1, _y) && IsNarrow(_x, _y))
        return NARROW_ENDS + to_west;
    const bool at_stones = (sides & SOUTH) || (sides != NORTH && (IsStone(_x + 1, _y) || IsStone(_x - 1, _y)));
    const std::span<const Wandering> shapes = at_stones ? std::span<const Wandering>(AT_STONES) : AT_GROUND;
    if (const auto shape = std::ranges::find(shapes, sides, &Wandering::m_sides); shape != shapes.end()) {
        // Tiles are numbered by shape, then by the depth at m_from, then by that at m_to. Rims at
        // the ground come in two variants, drawn at random.
        const int first = at_stones ? CREST_ENDS : RIMS + VARIANT_SIZE * m_dice.Draw(0, RIM_VARIANTS);
        return first + DEPTHS * (DEPTHS * static_cast<int>(shape - shapes.begin()) + depth(shape->m_from)) +
               depth(shape->m_to);
    }
    for (const Corner& corner : CORNERS) {
        if (sides == corner.m_side) return corner.m_first_tile + depth(corner.m_corner);
    }
    const auto* mixed = std::ranges::find(MIXED_SIDES, sides);
    return mixed == std::end(MIXED_SIDES) ? NEAR.m_first_tile : MIXED + static_cast<int>(mixed - MIXED_SIDES);
}

FloorGrid FloorTiles::Night() {
    FloorGrid layer(m_relief.Width(), m_relief.Height(), EMPTY);
    m_relief.ForEach([&](int x, int y) {
        if (m_relief.At(x, y) == R_NIGHT) layer.Set(x, y, NightTile(x, y));
    });
    return layer;
}

// Finds ground in an inner corner, with stones above and beside it. The result is 1 for stones to
// the east, 2 to the west and 3 for both, which is also the order of the SLOPES tiles in Walls.
int FloorTiles::SlopesInto(int _x, int _y) const {
    constexpr int FROM_EAST = 1, FROM_WEST = 2;
    if (!IsGround(_x, _y) || !IsStone(_x, _y - 1)) return 0;
    return (IsStone(_x + 1, _y) ? FROM_EAST : 0) + (IsStone(_x - 1, _y) ? FROM_WEST : 0);
}

// Returns the first of a run of STONES tiles; Walls adds the cell's place in the picture.
int FloorTiles::WallTile(int _x, int _y) const {
    const int sides = m_foot.Sides(_x, _y), west = m_foot.Depth(_x, _y + 1), east = m_foot.Depth(_x + 1, _y + 1);
    if (!IsStone(_x, _y)) {  // what is seen below the edge of the night
        if (sides & (EAST | WEST)) {
            const int to_west = (sides & WEST) != 0;
            return IsStone(_x, _y + 1) && IsNarrow(_x, _y) ? SIDES + 2 * STONES * to_west : TAPERS + STONES * to_west;
        }
        const int depth = sides & SOUTH_EAST ? east : west;
        return sides & (SOUTH_EAST | SOUTH_WEST) ? FEET + STONES * (DEPTHS + 1) * depth : FACE;
    }
    if (sides & (EAST | WEST)) {
        const bool to_west = sides & WEST;
        const int beside = to_west ? _x - 1 : _x + 1, shape = 2 * to_west + (SlopesInto(beside, _y) != 0);
        // Where the foot ends, only the depth at the corner away from the open side picks the
        // tile.
        if (sides & SOUTH) return ENDS + STONES * (DEPTHS * shape + (to_west ? east : west));
        const auto slopes = [&](int row) { return SlopesInto(beside, row) != 0; };
        // The plain SIDES serve where a slope lies beside this row or the two above, and on narrow
        // rock, whose night goes straight down to the crest too. Otherwise the row above the foot
        // leans, and the rows higher up get UPPER_SIDES.
        if (slopes(_y) || slopes(_y - 1) || slopes(_y - 2) || IsNarrow(_x, _y)) return SIDES + STONES * shape;
        return (m_foot.Sides(_x, _y + 1) & SOUTH ? LEANING_SIDES : UPPER_SIDES) + STONES * to_west;
    }
    if (sides & SOUTH) return FEET + STONES * (DEPTHS * west + east);
    return m_foot.Sides(_x, _y + 1) & SOUTH ? FRIEZE : FACE;
}

int FloorTiles::RidgeTile(int _x, int _y) const {
    const int begins = m_relief.At(_x, _y - 1) != R_RIDGE, ends = m_relief.At(_x, _y + 1) != R_RIDGE;
    // A lone boulder at (3, 6) has begins and ends set and piece 9, so it gets RIDGES + 4 * 3 + 1.
    // Longer ridges count by row alone, so their pieces follow one another downwards.
    const int piece = begins && ends ? _x + _y : _y;  // single boulders needn't go on in the next row
    return RIDGES + RIDGE_HEIGHT * (begins + 2 * ends) + piece % RIDGE_HEIGHT;
}

bool FloorTiles::ShowsStones(int _x, int _y) const {
    if (m_relief.At(_x, _y) != R_NIGHT) return IsStone(_x, _y);
    const int sides = m_crest.Sides(_x, _y);
    // A crest that is open only to the south is left out: NightTile has already chosen its tile by
    // the stones.
    return sides != SOUTH && !(sides & NORTH) &&
           ((sides & (SOUTH | SOUTH_EAST | SOUTH_WEST)) || IsStone(_x - 1, _y) || IsStone(_x + 1, _y));
}

FloorGrid FloorTiles::Walls() {
    FloorGrid layer(m_relief.Width(), m_relief.Height(), EMPTY);
    m_relief.ForEach([&](int x, int y) {
        const int slopes = SlopesInto(x, y);
        if (m_relief.At(x, y) == R_RIDGE) {
            layer.Set(x, y, RidgeTile(x, y));
        } else if (slopes != 0) {
            layer.Set(x, y, SLOPES + STONES * (slopes - 1) + Stones(x, y));
        } else if (ShowsStones(x, y)) {
            layer.Set(x, y, WallTile(x, y) + Stones(x, y));
        }
    });
    return layer;
}

FloorGrid FloorTiles::Patterns(const FloorGrid& _corners, const FloorGrid& _broken) {
    FloorGrid layer(m_relief.Width(), m_relief.Height(), EMPTY);
    m_relief.ForEach([&](int x, int y) {
        if (!ShowsGround(x, y)) return;
        int corners = 0, pattern = FloorPatterns::BARE;
        for (int corner = 0; corner < 4; ++corner) {
            const int value = _corners.At(x + corner % 2, y + corner / 2);
            if (value == FloorPatterns::BARE) continue;
            corners |= 1 << corner;
            pattern = value;
        }
        if (corners == 0) return;
        const bool is_built = FloorPatterns::IsBuilt(pattern);
        // A full cell may take shape 0 instead, which is free because cells without a corner have
        // returned above. Built patterns use it where they are broken, others by chance.
        if (corners == ALL_CORNERS && (is_built ? _broken.At(x, y) != 0 : m_dice.Chance(OTHER_MIDDLE_CHANCE)))
            corners = OTHER_MIDDLE;
        if (is_built && corners == UPPER_CORNERS && _broken.At(x, y) != 0) corners = BROKEN_BORDER;
        // Patterns repeat every two cells: at (5, 4) part is 1, so pattern 2 with all corners gets
        // tile 320 + 16 + 15 = 351.
        const int part = x % PATTERN_SIDE + PATTERN_SIDE * (y % PATTERN_SIDE);
        layer.Set(x, y, FirstTile(pattern) + CORNER_SHAPES * part + corners);
    });
    return layer;
}

FloorGrid FloorTiles::Sand(const FloorGrid& _corners) const {
    FloorGrid layer(m_relief.Width(), m_relief.Height(), EMPTY);
    m_relief.ForEach([&](int x, int y) {
        int corners = 0;
        // The bits are those of the patterns: sand at both right corners gives 2 + 8 = 10 and so
        // tile 1434.
        for (int corner = 0; corner < 4; ++corner)
            corners |= _corners.At(x + corner % 2, y + corner / 2) != 0 ? 1 << corner : 0;
        if (corners != 0 && ShowsGround(x, y)) layer.Set(x, y, SAND + corners);
    });
    return layer;
}
