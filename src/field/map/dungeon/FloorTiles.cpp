#include "field/map/dungeon/FloorTiles.h"

#include "field/map/dungeon/FloorPatterns.h"

namespace {

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int TILESET_WIDTH = 8, GROUND = 16, GROUNDS = 8, DEEP_ROCK = 24, WALLS = 32, WALL_PICTURES = 2,
              PATTERNS = 256, ROCK = 1024, ROCK_VARIANTS = 4;
constexpr int EDGE_SHAPES = 64;  // of rock, in each variant
constexpr int CORNER_SHAPES = 16, ALL_CORNERS = 15, OTHER_MIDDLE = 0, PATTERN_SIDE = 2;
constexpr int SOMETIMES = 30;  // chances in 101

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

FloorGrid FloorTiles::Rock() {
    FloorGrid layer(m_map.Width(), m_map.Height(), EMPTY);
    m_map.ForEach([&](int x, int y) {
        if (IsOpen(x, y)) return;
        const int sides = OpenSides(x, y);
        layer.Set(x, y, sides == 0 ? DEEP_ROCK : ROCK + EDGE_SHAPES * m_dice.Draw(0, ROCK_VARIANTS) + sides);
    });
    return layer;
}

/// A wall is cut from a picture eight columns wide that goes on without a seam.
int FloorTiles::WallTile(int _x, int _y) const {
    const int row = (m_map.At(_x, _y) - T_W_LEFT_UP) / WALL_HEIGHT, foot = _y + WALL_HEIGHT - row;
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

FloorGrid FloorTiles::Patterns(const FloorGrid& _painted) {
    FloorGrid layer(m_map.Width(), m_map.Height(), EMPTY);
    m_map.ForEach([&](int x, int y) {
        if (IsWall(m_map.At(x, y)) || !ShowsGround(x, y)) return;
        int corners = 0, pattern = FloorPatterns::BARE;
        for (int corner = 0; corner < 4; ++corner) {
            int painted = 0;
            for (int cell = 0; cell < 4; ++cell) {
                const int value = _painted.At(x - 1 + corner % 2 + cell % 2, y - 1 + corner / 2 + cell / 2);
                if (value <= FloorPatterns::BARE) continue;
                ++painted;
                pattern = value;
            }
            if (painted >= 2) corners |= 1 << corner;
        }
        if (corners == 0) return;
        if (corners == ALL_CORNERS && m_dice.Chance(SOMETIMES)) corners = OTHER_MIDDLE;
        const int part = x % PATTERN_SIDE + PATTERN_SIDE * (y % PATTERN_SIDE);
        layer.Set(x, y, PATTERNS + CORNER_SHAPES * (PATTERN_SIDE * PATTERN_SIDE * (pattern - 1) + part) + corners);
    });
    return layer;
}
