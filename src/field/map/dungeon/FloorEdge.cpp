/*
 * Chooses how deep the edge of a mass of cells runs at each cell corner. The constructor visits
 * the corners row by row, and `ChooseDepth` continues from the depths already set to the left and
 * above, so the order of the visit shapes the result as much as the draws do. `Sides` and `IsThin`
 * tell it what the cells around a corner look like.
 */
#include "field/map/dungeon/FloorEdge.h"

#include <algorithm>

// `m_cells` refers to the caller's grid, which must outlive this object.
FloorEdge::FloorEdge(const FloorGrid& _cells, int _last, std::span<const int> _mixed, FloorDice& _dice)
    : m_cells(_cells), m_last(_last), m_depths(_cells.Width() + 1, _cells.Height() + 1, AT_THE_CORNER) {
    m_depths.ForEach([&](int x, int y) { m_depths.Set(x, y, ChooseDepth(x, y, _mixed, _dice)); });
}

int FloorEdge::Sides(int _x, int _y) const {
    const auto open = [&](int dx, int dy, eOpen side) { return IsInside(_x + dx, _y + dy) ? 0 : side; };
    int sides = open(0, -1, NORTH) | open(1, 0, EAST) | open(-1, 0, WEST) | open(0, 1, SOUTH);
    // A corner counts only when both sides next to it are closed: open north and north-east give
    // 1, open north-east alone gives 8.
    if (!(sides & (NORTH | EAST))) sides |= open(1, -1, NORTH_EAST);
    if (!(sides & (NORTH | WEST))) sides |= open(-1, -1, NORTH_WEST);
    if (!(sides & (SOUTH | EAST))) sides |= open(1, 1, SOUTH_EAST);
    if (!(sides & (SOUTH | WEST))) sides |= open(-1, 1, SOUTH_WEST);
    return sides;
}

bool FloorEdge::IsThin(int _x, int _y) const {
    // These are the left ends of both pairs that contain the cell. For cell 5, the pair 4 and 5 is
    // thin if 3 and 6 lie outside.
    for (const int first : {_x - 1, _x}) {
        if (!IsInside(first - 1, _y) && !IsInside(first + 2, _y)) return true;
    }
    return false;
}

int FloorEdge::ChooseDepth(int _x, int _y, std::span<const int> _mixed, FloorDice& _dice) const {
    bool has_edge = false, is_inner_corner = false, is_outer_corner = false, is_thin = false;
    for (const auto [x, y] : {FloorPoint{_x - 1, _y - 1}, {_x, _y - 1}, {_x - 1, _y}, {_x, _y}}) {
        const int sides = IsInside(x, y) ? Sides(x, y) : 0;
        if (sides == 0) continue;
        has_edge = true;
        if (std::ranges::find(_mixed, sides) != _mixed.end()) return PLAIN;
        is_thin |= IsThin(x, y);
        is_outer_corner |= (sides & (NORTH | SOUTH)) && (sides & (EAST | WEST));
        if (sides != NORTH_EAST && sides != NORTH_WEST && sides != SOUTH_EAST && sides != SOUTH_WEST) continue;
        // A wall's inner corner may lie behind the night.
        const int in_row = m_cells.At(sides & (NORTH_EAST | SOUTH_EAST) ? x + 1 : x - 1, y),
                  in_column = m_cells.At(x, sides & (SOUTH_EAST | SOUTH_WEST) ? y + 1 : y - 1);
        is_inner_corner |= m_cells.At(x, y) == m_last || (in_row == m_last && in_column == m_last);
    }
    if (!has_edge || is_inner_corner) return AT_THE_CORNER;
    if (is_thin || is_outer_corner) return PLAIN;  // which leaves the most room for cutting it off
    const int before = std::max(m_depths.At(_x - 1, _y), m_depths.At(_x, _y - 1));
    // Without a depth to continue from, the edge starts at 2 or 3. Otherwise it moves by at most
    // one and stays within 1 to 3, so 3 + 1 remains 3.
    return before == AT_THE_CORNER ? _dice.Draw(DEEP, DEPTHS)
                                   : std::clamp(before + _dice.Draw(-1, 2), PLAIN, DEPTHS - 1);
}
