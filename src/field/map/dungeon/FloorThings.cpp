#include "field/map/dungeon/FloorThings.h"

#include <algorithm>
#include <cstdlib>

#include "app/base/Util_Game.h"
#include "field/map/dungeon/FloorTiles.h"

namespace {

constexpr int EMPTY = FloorTiles::EMPTY;

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int TILESET_WIDTH = 8, HANGING = 83, HANGING_KINDS = 5, ON_RIM = 144, ON_RIM_KINDS = 8, BESIDE_ROCK = 160,
              BESIDE_ROCK_KINDS = 4;

constexpr FloorPoint FLAT = {4, 3}, LARGE = {8, 5}, WIDE = {4, WALL_HEIGHT + 1}, NARROW = {2, WALL_HEIGHT + 1};
constexpr FloorPoint GROUP = {2, 2};
constexpr FloorThing GROUPS[] = {{0, GROUP}, {2, GROUP}, {4, GROUP}, {6, GROUP}, {179, GROUP}, {181, GROUP}};
constexpr FloorThing LYING[] = {{640, FLAT}, {644, FLAT}, {664, FLAT}, {668, FLAT}};
constexpr FloorThing CENTREPIECE[] = {{688, LARGE}}, KEEPERS_CENTREPIECE[] = {{728, LARGE}};
constexpr FloorThing LAMP = {800, NARROW}, KEEPERS_LAMP = {868, NARROW};
constexpr FloorThing STANDING[] = {{768, WIDE},   {772, WIDE},   {802, NARROW}, {804, NARROW},
                                   {806, NARROW}, {832, NARROW}, {834, NARROW}};
constexpr FloorThing KEEPERS_STANDING[] = {{864, WIDE}, {870, NARROW}};

// What stands on the rock beside a room, with ground to its east or to its west.
constexpr FloorThing WEST_OF_ROOMS[] = {{1344, NARROW}, {1346, NARROW}, {1348, NARROW}, {1350, NARROW}};
constexpr FloorThing EAST_OF_ROOMS[] = {{1376, NARROW}, {1378, NARROW}, {1380, NARROW}, {1382, NARROW}};

// Stones that fell from a wall, two cells tall: one on the wall, one on the ground.
constexpr FloorThing HEAPS[] = {{1408, {4, 2}}, {1424, {3, 2}}, {1427, {2, 2}}, {1429, {3, 2}}};
constexpr FloorThing HEAPS_WEST[] = {{1412, GROUP}, {1440, GROUP}, {1444, GROUP}};
constexpr FloorThing HEAPS_EAST[] = {{1414, GROUP}, {1442, GROUP}, {1446, GROUP}};

constexpr FloorPoint VIEW = {24, 14}, BETWEEN_LAMPS = {10, 7};
constexpr Vec2 FLAME = {0.12f, 0.36f};  // of a lamp, from the foot of its left column

constexpr int CELLS_A_THING = 110;                                    // of a room
constexpr int TRIES = 10;                                             // to find a place for one
constexpr int MOSTLY = 75, SOMETIMES = 25, SELDOM = 20, RARELY = 12;  // chances in 101

/// Returns the same number for both pictures of what stands on rock, to the west and to the east of rooms.
int KindOf(int first_tile) {
    const int west = WEST_OF_ROOMS[0].m_first_tile, east = EAST_OF_ROOMS[0].m_first_tile;
    return first_tile >= east && first_tile < HEAPS[0].m_first_tile ? first_tile - east + west : first_tile;
}

void Put(FloorGrid& layer, const FloorThing& thing, FloorPoint corner) {
    for (int y = 0; y < thing.m_size.y; ++y) {
        for (int x = 0; x < thing.m_size.x; ++x)
            layer.Set(corner.x + x, corner.y + y, thing.m_first_tile + TILESET_WIDTH * y + x);
    }
}

}  // namespace

FloorThings::FloorThings(const FloorLayout& _layout, const FloorGrid& _relief, bool _is_keepers, FloorDice& _dice)
    : m_map(_layout.Map()),
      m_relief(_relief),
      m_is_keepers(_is_keepers),
      m_dice(_dice),
      m_below(m_map.Width(), m_map.Height(), EMPTY),
      m_above(m_map.Width(), m_map.Height(), EMPTY) {
    FurnishRooms(_layout.Areas());
    FurnishWalls();
    StandOnRims();
    StandBesideRooms();
    StrewCorners();
    GrowBesideRock();
}

bool FloorThings::IsNearItsLike(const FloorThing& _thing, FloorPoint _corner, FloorPoint _reach) const {
    return std::ranges::any_of(m_placed, [&](const Placed& other) {
        const FloorPoint way = other.m_corner - _corner;
        return KindOf(other.m_first_tile) == KindOf(_thing.m_first_tile) && std::abs(way.x) < _reach.x &&
               std::abs(way.y) < _reach.y;
    });
}

const FloorThing* FloorThings::Choose(std::span<const FloorThing> _things, FloorPoint _corner) {
    const size_t first = static_cast<size_t>(m_dice.Draw(0, static_cast<int>(_things.size())));
    for (size_t i = 0; i < _things.size(); ++i) {
        const FloorThing& thing = _things[(first + i) % _things.size()];
        if (!IsNearItsLike(thing, _corner, VIEW)) return &thing;
    }
    return nullptr;
}

void FloorThings::Place(FloorGrid& _layer, const FloorThing& _thing, FloorPoint _corner) {
    Put(_layer, _thing, _corner);
    m_placed.push_back({_thing.m_first_tile, _corner});
}

void FloorThings::FurnishRooms(const std::vector<FloorLayout::AreaData>& _rooms) {
    const auto cells = [](const FloorLayout::AreaData& room) {
        const FloorPoint size = room.s_RoomMax - room.s_RoomMin;
        return size.x * size.y;
    };
    if (_rooms.empty()) return;
    Lay(m_is_keepers ? KEEPERS_CENTREPIECE : CENTREPIECE, *std::ranges::max_element(_rooms, {}, cells));
    for (const FloorLayout::AreaData& room : _rooms) {
        for (int i = cells(room) / CELLS_A_THING; i > 0; --i) Lay(LYING, room);
    }
}

void FloorThings::Lay(std::span<const FloorThing> _things, const FloorLayout::AreaData& _room) {
    const FloorPoint size = _things.front().m_size;
    const FloorPoint first = _room.s_RoomMin + FloorPoint{1, WALL_HEIGHT + 1}, end = _room.s_RoomMax - size;
    for (int i = 0; i < TRIES && first.x < end.x && first.y < end.y; ++i) {
        const FloorPoint corner = {m_dice.Draw(first.x, end.x), m_dice.Draw(first.y, end.y)};
        if (!IsFree(corner, size)) continue;
        if (const FloorThing* thing = Choose(_things, corner)) return Place(m_below, *thing, corner);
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
        // Fallen stones lie in most corners and here and there between them, so that a wall's foot is no straight line.
        if (!IsFloor(m_map.At(x - 1, y + 1)) && m_dice.Chance(MOSTLY)) HeapStones(HEAPS_WEST, {x, y});
        if (!IsFloor(m_map.At(end, y + 1)) && m_dice.Chance(MOSTLY)) HeapStones(HEAPS_EAST, {end - 1, y}, true);
        FurnishWall({x, y}, end);
        for (int column = x; column < end; ++column) {
            if (m_dice.Chance(SOMETIMES)) HeapStones(HEAPS, {column, y});
        }
    });
}

bool FloorThings::IsBareWall(int _column, int _top) const {
    const int foot = _top + WALL_HEIGHT - 1;
    return m_relief.At(_column, _top) == R_STONES && !IsFloor(m_map.At(_column - 1, foot)) &&
           !IsFloor(m_map.At(_column + 1, foot)) && m_below.At(_column, _top) == EMPTY &&
           m_below.At(_column, foot) == EMPTY;
}

void FloorThings::HangOnWall(int _column, int _top) {
    if (IsBareWall(_column, _top) && m_dice.Chance(SOMETIMES))
        Put(m_below, {HANGING + m_dice.Draw(0, HANGING_KINDS), {1, WALL_HEIGHT}}, {_column, _top});
}

void FloorThings::FurnishWall(FloorPoint _foot, int _end) {
    const int top = _foot.y - WALL_HEIGHT + 1;
    const FloorThing& lamp = m_is_keepers ? KEEPERS_LAMP : LAMP;
    for (int x = _foot.x; x < _end;) {
        for (int gap = m_dice.Draw(1, 5); gap > 0 && x < _end; --gap) HangOnWall(x++, top);
        const FloorPoint corner = {x, top};
        const FloorThing* thing = IsNearItsLike(lamp, corner, BETWEEN_LAMPS) ? nullptr : &lamp;
        if (!thing && m_is_keepers) thing = Choose(KEEPERS_STANDING, corner);
        if (!thing) thing = Choose(STANDING, corner);
        if (!thing || x + thing->m_size.x > _end || !IsBareWall(x, top) || !IsBareWall(x + thing->m_size.x - 1, top))
            continue;
        Place(m_below, *thing, corner);
        if (thing == &lamp) m_lamps.push_back(Util_Game::ConvertGridToMapCoordinate(x, _foot.y) + FLAME);
        x += thing->m_size.x;
    }
}

bool FloorThings::IsBareFoot(FloorPoint _corner, int _width) const {
    for (int x = _corner.x; x < _corner.x + _width; ++x) {
        if (!IsWall(m_map.At(x, _corner.y)) || m_below.At(x, _corner.y) != EMPTY) return false;
        if (!IsFloor(m_map.At(x, _corner.y + 1)) || m_below.At(x, _corner.y + 1) != EMPTY) return false;
    }
    return true;
}

void FloorThings::HeapStones(std::span<const FloorThing> _heaps, FloorPoint _foot, bool _to_west) {
    const FloorPoint corner = {_to_west ? _foot.x - _heaps.front().m_size.x + 1 : _foot.x, _foot.y};
    const FloorThing* heap = Choose(_heaps, corner);
    if (heap && IsBareFoot(corner, heap->m_size.x)) Place(m_below, *heap, corner);
}

void FloorThings::StandOnRims() {
    const auto is_rim = [&](int x, int y) { return m_relief.At(x, y) == R_NIGHT && IsFloor(m_map.At(x, y - 1)); };
    m_map.ForEach([&](int x, int y) {
        if (!is_rim(x, y) || !is_rim(x - 1, y) || !is_rim(x + 1, y) || !m_dice.Chance(SELDOM)) return;
        if (m_above.At(x - 1, y) == EMPTY) Put(m_above, {ON_RIM + m_dice.Draw(0, ON_RIM_KINDS), {1, 2}}, {x, y - 1});
    });
}

void FloorThings::StandBesideRooms() {
    m_map.ForEach([&](int x, int y) {
        for (const int side : {-1, 1}) {
            if (m_relief.At(x, y) != R_NIGHT || !IsFloor(m_map.At(x + side, y)) || !m_dice.Chance(RARELY)) continue;
            const FloorPoint corner = {side > 0 ? x - 1 : x, y - NARROW.y + 1};
            if (!IsRock(corner, NARROW)) continue;
            if (const FloorThing* thing = Choose(side > 0 ? WEST_OF_ROOMS : EAST_OF_ROOMS, corner))
                Place(m_above, *thing, corner);
        }
    });
}

/// Returns whether there is nothing but bare rock.
bool FloorThings::IsRock(FloorPoint _corner, FloorPoint _size) const {
    for (int y = _corner.y; y < _corner.y + _size.y; ++y) {
        for (int x = _corner.x; x < _corner.x + _size.x; ++x) {
            if (!m_map.Contains(x, y) || m_relief.At(x, y) != R_NIGHT || m_above.At(x, y) != EMPTY) return false;
        }
    }
    return true;
}

void FloorThings::StrewCorners() {
    const auto is_floor = [&](int x, int y) { return IsFloor(m_map.At(x, y)); };
    m_map.ForEach([&](int x, int y) {
        const bool east = is_floor(x + 1, y), south = is_floor(x, y + 1);
        if (!is_floor(x, y) || is_floor(x - 1, y) == east || is_floor(x, y - 1) == south || !m_dice.Chance(MOSTLY))
            return;
        const FloorPoint corner = {east ? x : x - 1, south ? y : y - 1};
        for (int i = 0; i < GROUP.x * GROUP.y; ++i) {
            const int column = corner.x + i % GROUP.x, row = corner.y + i / GROUP.x;
            if (!is_floor(column, row) || m_below.At(column, row) != EMPTY) return;
        }
        if (const FloorThing* group = Choose(GROUPS, corner)) Place(m_below, *group, corner);
    });
}

void FloorThings::GrowBesideRock() {
    m_map.ForEach([&](int x, int y) {
        const bool west = IsCeiling(m_map.At(x - 1, y)), east = IsCeiling(m_map.At(x + 1, y));
        const bool is_at_ridge = m_relief.At(x - 1, y) == R_RIDGE || m_relief.At(x + 1, y) == R_RIDGE;
        if (!IsFloor(m_map.At(x, y)) || west == east || m_below.At(x, y) != EMPTY || m_below.At(x, y - 1) != EMPTY ||
            !m_dice.Chance(is_at_ridge ? MOSTLY : SELDOM))
            return;
        m_below.Set(x, y, BESIDE_ROCK + (east ? BESIDE_ROCK_KINDS : 0) + m_dice.Draw(0, BESIDE_ROCK_KINDS));
    });
}
