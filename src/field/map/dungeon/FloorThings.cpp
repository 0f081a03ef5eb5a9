/*
 * Chooses where decorations go on a generated floor and writes their tiles into three grids:
 * large, small and hanging. The constructor sets landmarks first and then goes along the walls
 * with heaps, lamps and other standing things. FurnishGround comes afterwards: it marks the cells
 * to keep free in m_ways, then fills the rooms, the corners and last the small gaps. Each step
 * asks m_placed and m_large what earlier steps have put down, so their order decides who gets a
 * place. Place writes the tiles and the record together, which keeps both in step.
 */
#include "field/map/dungeon/FloorThings.h"

#include <algorithm>

#include "app/base/Util_Game.h"
#include "field/map/dungeon/FloorPatterns.h"
#include "field/map/dungeon/FloorTiles.h"

namespace {

constexpr int EMPTY = FloorTiles::EMPTY;

// Where the tile set keeps its tiles; data/maps/README.md lists them for whoever draws one.
constexpr int TILESET_WIDTH = 8;

// WIDE and NARROW things are one row taller than a wall: they begin at its top row and end on the
// ground in front of its foot.
constexpr FloorPoint FLAT = {4, 3}, LARGE = {8, 5}, WIDE = {4, WALL_HEIGHT + 1}, NARROW = {2, WALL_HEIGHT + 1};
constexpr FloorPoint HEAP = {2, 2}, IN_CORNER = {3, 2}, FROM_CREST = {1, WALL_HEIGHT};
constexpr FloorThing SCENES[] = {{0, IN_CORNER},  {3, IN_CORNER},  {32, IN_CORNER}, {35, IN_CORNER},
                                 {48, IN_CORNER}, {51, IN_CORNER}, {64, IN_CORNER}, {67, IN_CORNER}};
constexpr FloorThing HANGINGS[] = {
    {83, FROM_CREST}, {84, FROM_CREST}, {85, FROM_CREST}, {86, FROM_CREST}, {87, FROM_CREST}};
// Lay takes the size of the first entry for the whole table, so the entries of one table must be
// equally large. HeapStones asks the same of the heaps.
constexpr FloorThing LYING_THINGS[] = {{640, FLAT}, {644, FLAT}, {664, FLAT}, {668, FLAT}};
constexpr FloorThing CENTREPIECE[] = {{688, LARGE}}, KEEPERS_CENTREPIECE[] = {{728, LARGE}};
constexpr FloorThing USUAL_LAMP = {800, NARROW}, KEEPERS_LAMP = {868, NARROW};
constexpr FloorThing WIDE_THINGS[] = {{768, WIDE}, {772, WIDE}, {1024, WIDE}, {1028, WIDE}};
constexpr FloorThing NARROW_THINGS[] = {{802, NARROW},  {804, NARROW},  {806, NARROW},  {832, NARROW},
                                        {1344, NARROW}, {1346, NARROW}, {1348, NARROW}, {1350, NARROW}};
constexpr FloorThing KEEPERS_STANDING[] = {{864, WIDE}};

// What a built floor leads to. The last ones are only there.
constexpr FloorThing LANDMARKS[] = {{768, WIDE}, {772, WIDE}, {802, NARROW}, {832, NARROW}, {834, NARROW}};
constexpr FloorThing KEEPERS_LANDMARKS[] = {{864, WIDE}, {870, NARROW}};

// Stones that fell from a wall, two cells tall: one on the wall, one on the ground.
constexpr FloorThing HEAPS_WEST[] = {{1412, HEAP}, {1440, HEAP}, {1444, HEAP}};
constexpr FloorThing HEAPS_EAST[] = {{1414, HEAP}, {1442, HEAP}, {1446, HEAP}};

constexpr FloorPoint TWO_VIEWS = VIEW * 2;
constexpr FloorPoint BETWEEN_LAMPS = {20, 11}, BETWEEN_SCENES = {9, 6}, BETWEEN_SMALL = {7, 5},
                     BETWEEN_STANDING = {9, 6}, BETWEEN_HANGINGS = {14, 8};

constexpr int CELLS_A_THING = 150;      // of a room
constexpr int WAY = 2;                  // cells beside a scene that stay free
constexpr int TRIES = 10;               // to find a place for one
constexpr int MOSTLY = 75, SELDOM = 8;  // chances in 101

/// Returns the scene or the thing in a room that a tile belongs to, or null.
const FloorThing* ThingOnGround(int tile) {
    for (const std::span<const FloorThing> things : {std::span<const FloorThing>(SCENES), {LYING_THINGS}}) {
        const auto found = std::ranges::find_if(things, [&](const FloorThing& thing) { return thing.Contains(tile); });
        if (found != things.end()) return &*found;
    }
    return nullptr;
}

}  // namespace

FloorPoint FloorThing::PartOf(int _tile) const {
    return {(_tile - m_first_tile) % TILESET_WIDTH, (_tile - m_first_tile) / TILESET_WIDTH};
}

// The rows of a thing lie TILESET_WIDTH tiles apart: in the one at 640, tile 649 is column 1, row
// 1, while tile 644 is column 4 and so outside its width of 4. The first comparison is needed
// because division rounds towards zero: tile 639 would give column -1, row 0 and pass the other
// two.
bool FloorThing::Contains(int _tile) const {
    const auto [column, row] = PartOf(_tile);
    return _tile >= m_first_tile && column < m_size.x && row < m_size.y;
}

void FloorThing::PutInto(FloorGrid& _layer, FloorPoint _corner) const {
    for (int y = 0; y < m_size.y; ++y) {
        for (int x = 0; x < m_size.x; ++x)
            _layer.Set(_corner.x + x, _corner.y + y, m_first_tile + TILESET_WIDTH * y + x);
    }
}

FloorThings::FloorThings(const FloorLayout& _layout, const FloorGrid& _relief, std::span<const int> _patterns,
                         bool _is_keepers, FloorDice& _dice)
    : m_map(_layout.Map()),
      m_relief(_relief),
      m_is_keepers(_is_keepers),
      m_dice(_dice),
      m_large(m_map.Width(), m_map.Height(), EMPTY),
      m_small(m_large),
      m_hanging(m_large),
      m_ways(m_map.Width(), m_map.Height(), 0) {
    // Landmarks go before everything else at the walls, since later things give way to what
    // already stands.
    for (size_t i = 0; i < _patterns.size(); ++i) {
        if (FloorPatterns::IsBuilt(_patterns[i])) SetLandmark(_layout.Areas()[i]);
    }
    FurnishWalls();
}

void FloorThings::FurnishGround(const std::vector<FloorLayout::AreaData>& _rooms, const FloorGround& _ground,
                                const FloorGrid& _small) {
    // Patterns belong to the corners of cells, and corner (x, y) is the upper left one of cell (x,
    // y). It therefore touches four cells: corner (5, 7) marks (5, 7), (4, 7), (5, 6) and (4, 6).
    _ground.Corners().ForEach([&](int x, int y) {
        const int pattern = _ground.Corners().At(x, y);
        if (pattern != FloorPatterns::TRAIL && !FloorPatterns::IsBuilt(pattern) && _ground.Sand().At(x, y) == 0) return;
        for (int i = 0; i < 4; ++i) m_ways.Set(x - i % 2, y - i / 2, 1);
    });
    // The ways have to be marked by now, as all three steps read them. Large things look for room
    // first, scenes take corners that are left, and small things fit in between.
    FurnishRooms(_rooms);
    SetScenes();
    ThinOut(_small);
}

// Distances are taken between upper left corners, whatever the sizes of the two things, so a reach
// has to allow for their own width and height.
bool FloorThings::IsNear(eKind _kind, FloorPoint _corner, FloorPoint _reach) const {
    return std::ranges::any_of(m_placed, [&](const Placed& other) {
        return other.m_kind == _kind && IsWithin(other.m_corner - _corner, _reach);
    });
}

bool FloorThings::IsNearItsLike(int _first_tile, FloorPoint _corner, FloorPoint _reach) const {
    return std::ranges::any_of(m_placed, [&](const Placed& other) {
        return other.m_first_tile == _first_tile && IsWithin(other.m_corner - _corner, _reach);
    });
}

// Starts at a random entry and goes round the table once at most: with four things and first = 2
// the order is 2, 3, 0, 1. The first one without its like in reach is taken.
const FloorThing* FloorThings::Choose(std::span<const FloorThing> _things, FloorPoint _corner, FloorPoint _reach) {
    const size_t first = static_cast<size_t>(m_dice.Draw(0, static_cast<int>(_things.size())));
    for (size_t i = 0; i < _things.size(); ++i) {
        const FloorThing& thing = _things[(first + i) % _things.size()];
        if (!IsNearItsLike(thing.m_first_tile, _corner, _reach)) return &thing;
    }
    return nullptr;
}

void FloorThings::Place(FloorGrid& _layer, eKind _kind, const FloorThing& _thing, FloorPoint _corner) {
    _thing.PutInto(_layer, _corner);
    m_placed.push_back({_kind, _thing.m_first_tile, _corner});
}

bool FloorThings::CanBlock(int _tile) { return ThingOnGround(_tile) != nullptr; }

void FloorThings::TakeAway(FloorGrid& _large, FloorPoint _cell) {
    const int tile = _large.At(_cell.x, _cell.y);
    const FloorThing* thing = ThingOnGround(tile);
    if (!thing) return;
    // Goes back from the cell to the thing's upper left corner, so that the whole thing disappears
    // whichever of its cells was given.
    const FloorPoint corner = _cell - thing->PartOf(tile), size = thing->m_size;
    for (int i = 0; i < size.x * size.y; ++i) _large.Set(corner.x + i % size.x, corner.y + i / size.x, EMPTY);
}

/// The centrepiece lies in the largest room that has a place for it.
void FloorThings::FurnishRooms(std::vector<FloorLayout::AreaData> _rooms) {
    const auto cells = [](const FloorLayout::AreaData& room) {
        const FloorPoint size = room.s_RoomMax - room.s_RoomMin;
        return size.x * size.y;
    };
    std::ranges::sort(_rooms, std::ranges::greater(), cells);
    const std::span<const FloorThing> centrepiece = m_is_keepers ? KEEPERS_CENTREPIECE : CENTREPIECE;
    for (const FloorLayout::AreaData& room : _rooms) {
        if (Lay(centrepiece, room)) break;
    }
    for (const FloorLayout::AreaData& room : _rooms) {
        // One attempt for every 150 cells: a room of 20 by 16 has 320 and gets two, a room below
        // 150 gets none. Attempts may fail, so this is an upper limit.
        for (int i = cells(room) / CELLS_A_THING; i > 0; --i) Lay(LYING_THINGS, room);
    }
}

bool FloorThings::Lay(std::span<const FloorThing> _things, const FloorLayout::AreaData& _room) {
    const FloorPoint size = _things.front().m_size;
    // The room's first WALL_HEIGHT rows are its north wall, and one more row stays free below it.
    // The loop condition also guards the draws: a room too small for the thing leaves no range to
    // draw from and gets nothing.
    const FloorPoint first = _room.s_RoomMin + FloorPoint{1, WALL_HEIGHT + 1}, end = _room.s_RoomMax - size;
    for (int i = 0; i < TRIES && first.x < end.x && first.y < end.y; ++i) {
        const FloorPoint corner = {m_dice.Draw(first.x, end.x), m_dice.Draw(first.y, end.y)};
        if (!IsEmpty(corner - FloorPoint{1, 1}, size + FloorPoint{2, 2}) || IsTrodden(corner, size) ||
            IsNear(LYING, corner, VIEW))
            continue;
        if (const FloorThing* thing = Choose(_things, corner, TWO_VIEWS)) {
            Place(m_large, LYING, *thing, corner);
            return true;
        }
    }
    return false;
}

bool FloorThings::IsEmpty(FloorPoint _corner, FloorPoint _size) const {
    for (int y = _corner.y; y < _corner.y + _size.y; ++y) {
        for (int x = _corner.x; x < _corner.x + _size.x; ++x) {
            if (!IsFloor(m_map.At(x, y)) || m_large.At(x, y) != EMPTY) return false;
        }
    }
    return true;
}

bool FloorThings::IsTrodden(FloorPoint _corner, FloorPoint _size) const {
    for (int i = 0; i < _size.x * _size.y; ++i) {
        if (m_ways.At(_corner.x + i % _size.x, _corner.y + i / _size.x) != 0) return true;
    }
    return false;
}

/// Looks for a place from the middle of the wall on.
void FloorThings::SetLandmark(const FloorLayout::AreaData& _room) {
    const FloorPoint wall = _room.s_RoomMin;
    const FloorThing* thing = m_is_keepers ? Choose(KEEPERS_LANDMARKS, wall, TWO_VIEWS) : nullptr;
    if (!thing) thing = Choose(LANDMARKS, wall, TWO_VIEWS);
    if (!thing) return;
    const int width = _room.s_RoomMax.x - wall.x - thing->m_size.x;
    // The sign of i alternates, so the search swings out from the middle: with width 6 the offsets
    // are 3, 2, 4, 1, 5, 0, 6. A room narrower than the thing makes width negative, and the loop
    // doesn't run. No other thing is tried when this one finds no place.
    for (int i = 0; i <= width; ++i) {
        const FloorPoint corner = {wall.x + (width + (i % 2 == 0 ? i : -i)) / 2, wall.y};
        const FloorPoint foot = corner + FloorPoint{0, WALL_HEIGHT - 1};
        if (!IsBareFoot(foot, thing->m_size.x) || !HasRoomAtWall(*thing, corner)) continue;
        m_landmarks.push_back(foot + FloorPoint{thing->m_size.x / 2, 1});
        return Place(m_large, STANDING, *thing, corner);
    }
}

void FloorThings::FurnishWalls() {
    const auto is_foot = [&](int x, int y) { return IsWall(m_map.At(x, y)) && IsFloor(m_map.At(x, y + 1)); };
    m_map.ForEach([&](int x, int y) {
        if (!is_foot(x, y) || is_foot(x - 1, y)) return;
        int end = x + 1;
        while (is_foot(end, y)) ++end;
        // Where the ground in front of the wall stops at rock, the stretch ends in an inner
        // corner, and stones gather there. They come before FurnishWall, which then keeps off
        // their cells.
        if (!IsFloor(m_map.At(x - 1, y + 1))) HeapStones(HEAPS_WEST, {x, y});
        if (!IsFloor(m_map.At(end, y + 1))) HeapStones(HEAPS_EAST, {end - 1, y}, true);
        FurnishWall({x, y}, end);
    });
}

bool FloorThings::IsBareWall(int _column, int _top) const {
    const int foot = _top + WALL_HEIGHT - 1;
    // Two cells of the column are enough to ask for large things: a standing one fills both the
    // top and the foot row, a heap only the foot row.
    return m_relief.At(_column, _top) == R_STONES && !IsFloor(m_map.At(_column - 1, foot)) &&
           !IsFloor(m_map.At(_column + 1, foot)) && m_large.At(_column, _top) == EMPTY &&
           m_large.At(_column, foot) == EMPTY;
}

void FloorThings::HangOnWall(int _column, int _top) {
    // The thing starts one row above the wall's top, over the night, and ends one row above the
    // foot. Where that upper row isn't night, the crest isn't at its usual height and nothing is
    // hung.
    const FloorPoint corner = {_column, _top - 1};
    if (!IsBareWall(_column, _top) || m_relief.At(_column, _top - 1) != R_NIGHT || !m_dice.Chance(SELDOM) ||
        IsNear(HANGING, corner, BETWEEN_HANGINGS))
        return;
    if (const FloorThing* thing = Choose(HANGINGS, corner, TWO_VIEWS)) Place(m_hanging, HANGING, *thing, corner);
}

bool FloorThings::HasRoomAtWall(const FloorThing& _thing, FloorPoint _corner) const {
    for (int x = _corner.x; x < _corner.x + _thing.m_size.x; ++x) {
        if (!IsBareWall(x, _corner.y)) return false;
    }
    return true;
}

const FloorThing* FloorThings::ChooseForWall(FloorPoint _corner) {
    const auto fits = [&](const FloorThing* thing) { return thing && HasRoomAtWall(*thing, _corner); };
    // While no lamp is near, the place is kept for one: if the lamp doesn't fit, nothing else may
    // take it, and FurnishWall tries again further on.
    if (!IsNear(LAMP, _corner, BETWEEN_LAMPS)) {
        const FloorThing& lamp = m_is_keepers ? KEEPERS_LAMP : USUAL_LAMP;
        return fits(&lamp) ? &lamp : nullptr;
    }
    if (IsNear(STANDING, _corner, BETWEEN_STANDING)) return nullptr;
    for (const std::span<const FloorThing> things :
         {std::span<const FloorThing>(KEEPERS_STANDING), {WIDE_THINGS}, {NARROW_THINGS}}) {
        if (things.data() == KEEPERS_STANDING && !m_is_keepers) continue;
        const FloorThing* thing = Choose(things, _corner, things.front().m_size == WIDE ? TWO_VIEWS : VIEW);
        if (fits(thing)) return thing;
    }
    return nullptr;
}

void FloorThings::FurnishWall(FloorPoint _foot, int _end) {
    const int top = _foot.y - WALL_HEIGHT + 1;
    for (int x = _foot.x; x < _end;) {
        // The gap is one to four columns wide, so x moves on even when no thing is placed, and the
        // loop ends. Only these columns are offered to hangings, and what stands comes after them,
        // so the two don't overlap.
        for (int gap = m_dice.Draw(1, 5); gap > 0 && x < _end; --gap) HangOnWall(x++, top);
        const FloorPoint corner = {x, top};
        const FloorThing* thing = ChooseForWall(corner);
        if (!thing || x + thing->m_size.x > _end) continue;
        const bool is_lamp = thing == &USUAL_LAMP || thing == &KEEPERS_LAMP;
        Place(m_large, is_lamp ? LAMP : STANDING, *thing, corner);
        if (is_lamp) m_lamps.push_back({x + thing->m_size.x / 2, _foot.y + 1});
        x += thing->m_size.x;
    }
}

Vec2 FloorThings::Flame(FloorPoint _lamp) {
    constexpr float HEIGHT = 1.5f * Util_Game::CELL_SIZE;
    return Util_Game::ConvertGridToMapCoordinate(_lamp.x, _lamp.y, true) + Vec2{0, HEIGHT};
}

bool FloorThings::IsBareFoot(FloorPoint _corner, int _width) const {
    for (int x = _corner.x; x < _corner.x + _width; ++x) {
        if (!IsWall(m_map.At(x, _corner.y)) || m_large.At(x, _corner.y) != EMPTY) return false;
        if (!IsFloor(m_map.At(x, _corner.y + 1)) || m_large.At(x, _corner.y + 1) != EMPTY) return false;
    }
    return true;
}

void FloorThings::HeapStones(std::span<const FloorThing> _heaps, FloorPoint _foot, bool _to_west) {
    // A heap in an eastern corner must end at _foot: two cells wide and with _foot at column 11,
    // it begins at column 10.
    const FloorPoint corner = {_to_west ? _foot.x - _heaps.front().m_size.x + 1 : _foot.x, _foot.y};
    if (IsNear(FALLEN_STONES, corner, VIEW) || !IsBareFoot(corner, _heaps.front().m_size.x)) return;
    if (const FloorThing* heap = Choose(_heaps, corner, VIEW)) Place(m_large, FALLEN_STONES, *heap, corner);
}

void FloorThings::SetScenes() {
    const auto is_floor = [&](int x, int y) { return IsFloor(m_map.At(x, y)); };
    const auto is_open = [&](FloorPoint p) { return is_floor(p.x, p.y) && !CanBlock(m_large.At(p.x, p.y)); };
    m_map.ForEach([&](int x, int y) {
        const bool west = is_floor(x - 1, y), east = is_floor(x + 1, y), north = is_floor(x, y - 1),
                   south = is_floor(x, y + 1);
        const bool is_corner = west != east && north != south,
                   is_at_rock = is_corner || west + east + north + south == 3;
        if (!is_floor(x, y) || !is_at_rock || !m_dice.Chance(is_corner ? MOSTLY : SELDOM)) return;
        // The scene touches the rock, and there is a way past it.
        const int to_west = !west ? 0 : east ? 1 : IN_CORNER.x - 1, to_north = south ? 0 : IN_CORNER.y - 1;
        // With rock to the north and east of cell (10, 20), to_west is 2 and to_north 0, so the
        // scene's corner is (8, 20). The way is {2, 2} towards the open sides, so first is (6,
        // 20), and 5 by 4 cells have to be empty.
        const FloorPoint corner = {x - to_west, y - to_north};
        const FloorPoint way = {west == east ? 0 : WAY, north == south ? 0 : WAY};
        const FloorPoint first = {east ? corner.x : corner.x - way.x, south ? corner.y : corner.y - way.y};
        if (!IsEmpty(first, IN_CORNER + way) || IsTrodden(corner, IN_CORNER) ||
            !HasWayAround(corner, IN_CORNER, is_open) || IsNear(SCENE, corner, BETWEEN_SCENES))
            return;
        if (const FloorThing* scene = Choose(SCENES, corner, VIEW)) Place(m_large, SCENE, *scene, corner);
    });
}

void FloorThings::ThinOut(const FloorGrid& _small) {
    _small.ForEach([&](int x, int y) {
        const FloorPoint cell = {x, y};
        const bool is_at_rock = !IsFloor(m_map.At(x - 1, y)) || !IsFloor(m_map.At(x + 1, y)) ||
                                !IsFloor(m_map.At(x, y - 1)) || !IsFloor(m_map.At(x, y + 1));
        if (_small.At(x, y) == EMPTY || m_ways.At(x, y) != 0 || !is_at_rock || m_large.At(x, y) != EMPTY ||
            IsNear(SCENE, cell, BETWEEN_SMALL) || IsNear(SMALL, cell, BETWEEN_SCENES) ||
            IsNearItsLike(_small.At(x, y), cell, VIEW))
            return;
        // A single tile becomes a thing of one cell, with the tile itself as its first, so that
        // IsNearItsLike finds equal ones later.
        Place(m_small, SMALL, {_small.At(x, y), {1, 1}}, cell);
    });
}
