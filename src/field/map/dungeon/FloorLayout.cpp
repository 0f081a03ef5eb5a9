/*
 * Carves a floor out of solid rock: the map is divided into areas, each gets one room, and roads
 * join the rooms in the order of m_AreaDatas, which is therefore also the route. Rooms must come
 * before roads, because a road starts at a room's edge and overwrites its wall cells. Afterwards a
 * flood fill over the finished map numbers the connected parts, and both IsConnected and
 * KeepLargestPart build on that numbering.
 */
#include "field/map/dungeon/FloorLayout.h"

#include <algorithm>
#include <cstdlib>

#include "field/map/dungeon/FloorWalls.h"

namespace {

constexpr int ROAD_WIDTH = 3;
constexpr int NO_PART = -1;
constexpr FloorPoint UP = {0, -1}, DOWN = {0, 1}, LEFT = {-1, 0}, RIGHT = {1, 0};

}  // namespace

FloorLayout::FloorLayout(const Size& _size, FloorDice& _dice) : m_map(_size.m_width, _size.m_height, T_W_NORMAL) {
    CreateArea(_dice.Draw(_size.m_room_min, _size.m_room_max + 1));
    for (AreaData& area : m_AreaDatas) CreateRoom(area, _dice);
    for (size_t next = 1; next < m_AreaDatas.size(); ++next) {
        // The two roads end on either side of the border that the areas share, and the Dig calls
        // below join these ends along it. For areas side by side way.x is 1 or -1, so the sideways
        // call digs nothing; for one above the other way.y is 1 and the upright call digs a single
        // step.
        const FloorPoint from = DigOut(m_AreaDatas[next - 1], m_AreaDatas[next], _dice);
        const FloorPoint way = DigOut(m_AreaDatas[next], m_AreaDatas[next - 1], _dice) - from;
        const FloorPoint upright = way.y < 0 ? UP : DOWN, sideways = way.x < 0 ? LEFT : RIGHT;
        Dig(from + upright, upright, std::abs(way.y));
        Dig(from + sideways, sideways, std::abs(way.x) - 1);
    }
    FloorWalls(m_map).Build();
}

void FloorLayout::CreateArea(int _rooms) {
    const int half = m_map.Height() / 2, upper = _rooms / 2, lower = _rooms - upper;
    // Neighbouring areas share their border line.
    const auto add = [&](int column, int columns, int top, int bottom) {
        const int width = m_map.Width() / columns;
        m_AreaDatas.push_back({{std::max(column * width - 1, 0), top}, {(column + 1) * width - 1, bottom}, {}, {}});
    };
    for (int column = 0; column < upper; ++column) add(column, upper, 0, half - 1);
    const int bottom = lower > upper ? m_map.Height() - 1 : 2 * half - 1;
    // Runs from right to left, so that the first lower area lies below the last upper one and the
    // road can turn there.
    for (int column = lower - 1; column >= 0; --column) add(column, lower, std::max(half - 1, 0), bottom);
}

void FloorLayout::CreateRoom(AreaData& _area, FloorDice& _dice) {
    constexpr int MARGIN = 3, BOTTOM_MARGIN = 2;
    const FloorPoint space = _area.s_AreaMax - _area.s_AreaMin;
    // An area from 13 to 27 has a space.x of 14: the width starts at 14 / 3 = 4, and a room that
    // wide begins 3 to 6 cells from the area's left edge.
    const int width = _dice.Draw(space.x / 3, space.x - MARGIN);
    const int height = _dice.Draw(space.y / 3, space.y - BOTTOM_MARGIN);
    const int left = _dice.Draw(MARGIN, space.x - MARGIN - width);
    const int top = _dice.Draw(MARGIN, space.y - BOTTOM_MARGIN - height);
    _area.s_RoomMin = _area.s_AreaMin + FloorPoint{left, top};
    _area.s_RoomMax = _area.s_RoomMin + FloorPoint{width, height};

    constexpr eFloorCode WALL[WALL_HEIGHT] = {T_W_CENTER_UP, T_W_CENTER_CENTER, T_W_CENTER_DOWN};
    for (int row = 0; row < height; ++row) {
        // The walls count as part of the room: with a height of 6, rows 0 to 2 are wall, 3 and 4
        // ground, and 5 is T_W_HALF_HIDE.
        const eFloorCode code = row == height - 1 ? T_W_HALF_HIDE : row < WALL_HEIGHT ? WALL[row] : T_G_ROOM;
        for (int x = _area.s_RoomMin.x; x < _area.s_RoomMax.x; ++x) m_map.Set(x, _area.s_RoomMin.y + row, code);
    }
}

FloorPoint FloorLayout::DigOut(const AreaData& _from, const AreaData& _toward, FloorDice& _dice) {
    const auto dig = [&](FloorPoint start, FloorPoint direction, int further) {
        Dig(start, direction, further + 1);
        return start + direction * std::max(further, 0);
    };
    const auto& [area_min, area_max, room_min, room_max] = _from;
    const FloorPoint way = _toward.s_AreaMin - area_min;
    if (way.y != 0) {
        const int x = _dice.Draw(room_min.x + ROAD_WIDTH, room_max.x - ROAD_WIDTH);
        return way.y > 0 ? dig({x, room_max.y - 1}, DOWN, area_max.y - room_max.y)
                         : dig({x, room_min.y}, UP, room_min.y - area_min.y);
    }
    if (way.x == 0) return {};
    const int y = _dice.Draw(room_min.y + ROAD_WIDTH, room_max.y - WALL_HEIGHT - ROAD_WIDTH);
    return way.x > 0 ? dig({room_max.x - 1, y}, RIGHT, area_max.x - room_max.x)
                     : dig({room_min.x, y}, LEFT, room_min.x - area_min.x);
}

void FloorLayout::Dig(FloorPoint _start, FloorPoint _direction, int _length) {
    // Swapping x and y turns a step along one axis into one across it. As -3 / 2 is -1, side runs
    // from -1 to 1.
    const FloorPoint across = {_direction.y, _direction.x};
    for (int along = 0; along < _length; ++along) {
        for (int side = -ROAD_WIDTH / 2; side <= ROAD_WIDTH / 2; ++side) {
            const FloorPoint cell = _start + _direction * along + across * side;
            m_map.Set(cell.x, cell.y, T_G_ROAD);
        }
    }
}

FloorLayout::Parts FloorLayout::FindParts() const {
    Parts parts = {FloorGrid(m_map.Width(), m_map.Height(), NO_PART), {}};
    std::vector<FloorPoint> open;
    const auto reach = [&](FloorPoint cell) {
        const int code = m_map.At(cell.x, cell.y);
        if (!IsFloor(code) || parts.m_part_of.At(cell.x, cell.y) != NO_PART) return;
        // Marked when found and not when taken from the stack, so that no cell gets onto it twice.
        parts.m_part_of.Set(cell.x, cell.y, static_cast<int>(parts.m_room_cells.size()) - 1);
        parts.m_room_cells.back() += code == T_G_ROOM;
        open.push_back(cell);
    };
    // Only room cells start a part, so a road that touches no room keeps NO_PART.
    m_map.ForEach([&](int x, int y) {
        if (m_map.At(x, y) != T_G_ROOM || parts.m_part_of.At(x, y) != NO_PART) return;
        parts.m_room_cells.push_back(0);
        for (reach({x, y}); !open.empty();) {
            const FloorPoint cell = open.back();
            open.pop_back();
            for (const FloorPoint step : {UP, DOWN, LEFT, RIGHT}) reach(cell + step);
        }
    });
    return parts;
}

bool FloorLayout::IsConnected(int _min_room_cells) const {
    const std::vector<int> sizes = FindParts().m_room_cells;
    // Without any room cell there is no part at all, and the floor counts as not connected.
    return sizes.size() == 1 && sizes[0] >= _min_room_cells;
}

void FloorLayout::KeepLargestPart() {
    const Parts parts = FindParts();
    const auto largest = std::ranges::max_element(parts.m_room_cells) - parts.m_room_cells.begin();
    m_map.ForEach([&](int x, int y) {
        // NO_PART never equals largest, so roads without a room are filled too. Among equally
        // large parts the first one stays.
        if (IsFloor(m_map.At(x, y)) && parts.m_part_of.At(x, y) != largest) m_map.Set(x, y, T_W_NORMAL);
    });
}
