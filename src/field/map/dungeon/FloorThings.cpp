#include "field/map/dungeon/FloorThings.h"

#include <algorithm>

#include "app/base/Util_Game.h"
#include "field/map/dungeon/FloorTiles.h"

namespace {

constexpr int EMPTY = FloorTiles::EMPTY;

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int TILESET_WIDTH = 8, WALL_ENDS = 80, HANGING = 83, HANGING_KINDS = 5, FOOT = 104, ON_RIM = 144,
              ON_RIM_KINDS = 8, BESIDE_ROCK = 160, BESIDE_ROCK_KINDS = 4;

/// A rectangle of the tile set.
struct Thing {
    int m_first_tile;
    FloorPoint m_size;
};

constexpr FloorPoint FLAT = {4, 3}, LARGE = {8, 5}, WIDE = {4, WALL_HEIGHT + 1}, NARROW = {2, WALL_HEIGHT + 1};
constexpr Thing LYING[] = {{640, FLAT}, {644, FLAT}, {664, FLAT}, {668, FLAT}};
constexpr Thing CENTREPIECE = {688, LARGE}, KEEPERS_CENTREPIECE = {728, LARGE};
constexpr Thing LAMP = {800, NARROW}, KEEPERS_LAMP = {868, NARROW};
constexpr Thing STANDING[] = {{768, WIDE},   {772, WIDE},   {802, NARROW}, {804, NARROW},
                              {806, NARROW}, {832, NARROW}, {834, NARROW}};
constexpr Thing KEEPERS_STANDING[] = {{864, WIDE}, {870, NARROW}};

constexpr Vec2 FLAME = {0.12f, 0.36f};  // of a lamp, from the foot of its left column

constexpr int CELLS_A_THING = 110;                     // of a room
constexpr int TRIES = 10;                              // to find a place for one
constexpr int HALF = 50, SOMETIMES = 25, SELDOM = 20;  // chances in 101

void Put(FloorGrid& layer, const Thing& thing, FloorPoint corner) {
    for (int y = 0; y < thing.m_size.y; ++y) {
        for (int x = 0; x < thing.m_size.x; ++x)
            layer.Set(corner.x + x, corner.y + y, thing.m_first_tile + TILESET_WIDTH * y + x);
    }
}

}  // namespace

FloorThings::FloorThings(const FloorLayout& _layout, bool _is_keepers, FloorDice& _dice)
    : m_map(_layout.Map()),
      m_is_keepers(_is_keepers),
      m_dice(_dice),
      m_below(m_map.Width(), m_map.Height(), EMPTY),
      m_above(m_map.Width(), m_map.Height(), EMPTY) {
    FurnishRooms(_layout.Areas());
    FurnishWalls();
    StandOnRims();
    GrowBesideRock();
}

void FloorThings::FurnishRooms(const std::vector<FloorLayout::AreaData>& _rooms) {
    const auto cells = [](const FloorLayout::AreaData& room) {
        const FloorPoint size = room.s_RoomMax - room.s_RoomMin;
        return size.x * size.y;
    };
    const auto lay = [&](const Thing& thing, const FloorLayout::AreaData& room) {
        const FloorPoint first = room.s_RoomMin + FloorPoint{1, WALL_HEIGHT + 1}, end = room.s_RoomMax - thing.m_size;
        for (int i = 0; i < TRIES && first.x < end.x && first.y < end.y; ++i) {
            const FloorPoint corner = {m_dice.Draw(first.x, end.x), m_dice.Draw(first.y, end.y)};
            if (IsFree(corner, thing.m_size)) return Put(m_below, thing, corner);
        }
    };
    if (_rooms.empty()) return;
    lay(m_is_keepers ? KEEPERS_CENTREPIECE : CENTREPIECE, *std::ranges::max_element(_rooms, {}, cells));
    int kind = m_dice.Draw(0, std::size(LYING));
    for (const FloorLayout::AreaData& room : _rooms) {
        for (int i = cells(room) / CELLS_A_THING; i > 0; --i) lay(LYING[kind++ % std::size(LYING)], room);
    }
}

/// Returns whether a thing can lie there with a cell to spare all around.
bool FloorThings::IsFree(FloorPoint _corner, FloorPoint _size) const {
    for (int y = _corner.y - 1; y <= _corner.y + _size.y; ++y) {
        for (int x = _corner.x - 1; x <= _corner.x + _size.x; ++x) {
            if (!IsFloor(m_map.At(x, y)) || m_below.At(x, y) != EMPTY) return false;
        }
    }
    return true;
}

void FloorThings::FurnishWalls() {
    const auto is_foot = [&](int x, int y) { return IsWall(m_map.At(x, y)) && IsFloor(m_map.At(x, y + 1)); };
    m_map.ForEach([&](int x, int y) {
        if (!is_foot(x, y) || is_foot(x - 1, y)) return;
        int end = x + 1;
        while (is_foot(end, y)) ++end;
        FurnishWall({x, y}, end);
    });
}

void FloorThings::FurnishWall(FloorPoint _foot, int _end) {
    constexpr int LEFT = 1, RIGHT = 2;
    int x = _foot.x;
    const int top = _foot.y - WALL_HEIGHT + 1, floor = _foot.y + 1;
    for (int column = x; column < _end; ++column) {
        if (m_below.At(column, floor) == EMPTY) m_below.Set(column, floor, FOOT + column % TILESET_WIDTH);
        const int free = (column == x && IsFloor(m_map.At(column - 1, _foot.y)) ? LEFT : 0) +
                         (column == _end - 1 && IsFloor(m_map.At(column + 1, _foot.y)) ? RIGHT : 0);
        if (free != 0) Put(m_below, {WALL_ENDS + free - 1, {1, WALL_HEIGHT}}, {column, top});
    }
    const auto is_bare = [&](int column) { return m_below.At(column, top) == EMPTY; };
    bool is_lamp = m_dice.Chance(HALF);
    while (x < _end) {
        for (int gap = m_dice.Draw(1, 5); gap > 0 && x < _end; --gap, ++x) {
            if (is_bare(x) && m_dice.Chance(SOMETIMES))
                Put(m_below, {HANGING + m_dice.Draw(0, HANGING_KINDS), {1, WALL_HEIGHT}}, {x, top});
        }
        const Thing thing = is_lamp        ? (m_is_keepers ? KEEPERS_LAMP : LAMP)
                            : m_is_keepers ? KEEPERS_STANDING[m_dice.Draw(0, std::size(KEEPERS_STANDING))]
                                           : STANDING[m_dice.Draw(0, std::size(STANDING))];
        const int right = x + thing.m_size.x;
        if (right > _end || !is_bare(x) || !is_bare(right - 1)) continue;
        Put(m_below, thing, {x, top});
        if (is_lamp) m_lamps.push_back(Util_Game::ConvertGridToMapCoordinate(x, _foot.y) + FLAME);
        is_lamp = !is_lamp;
        x = right;
    }
}

void FloorThings::StandOnRims() {
    const auto is_rim = [&](int x, int y) { return IsCeiling(m_map.At(x, y)) && IsFloor(m_map.At(x, y - 1)); };
    m_map.ForEach([&](int x, int y) {
        if (!is_rim(x, y) || !is_rim(x - 1, y) || !is_rim(x + 1, y) || !m_dice.Chance(SELDOM)) return;
        if (m_above.At(x - 1, y) == EMPTY) Put(m_above, {ON_RIM + m_dice.Draw(0, ON_RIM_KINDS), {1, 2}}, {x, y - 1});
    });
}

void FloorThings::GrowBesideRock() {
    m_map.ForEach([&](int x, int y) {
        const bool west = IsCeiling(m_map.At(x - 1, y)), east = IsCeiling(m_map.At(x + 1, y));
        if (!IsFloor(m_map.At(x, y)) || west == east || m_below.At(x, y) != EMPTY || !m_dice.Chance(SELDOM)) return;
        m_below.Set(x, y, BESIDE_ROCK + (east ? BESIDE_ROCK_KINDS : 0) + m_dice.Draw(0, BESIDE_ROCK_KINDS));
    });
}
