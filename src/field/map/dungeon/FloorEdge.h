#pragma once

#include <span>

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// The edge of a mass of cells. It wanders inside the cells that lie along it, so that the mass has no straight sides.
class FloorEdge {
public:
    /// Sides of a cell that lie open, and corners where only the cell beyond the corner does.
    enum eOpen {
        NORTH = 1,
        EAST = 2,
        WEST = 4,
        NORTH_EAST = 8,
        NORTH_WEST = 16,
        SOUTH = 32,
        SOUTH_EAST = 64,
        SOUTH_WEST = 128
    };
    /// How deep inside the mass the edge can run where it leaves a cell.
    static constexpr int DEPTHS = 4, AT_THE_CORNER = 0, PLAIN = 1, DEEP = 2;

    /// Cells with a value up to `_last` of the grid belong to the mass. The edge is plain around cells whose sides are
    /// in `_mixed`, and around thin places except at their inner corners.
    FloorEdge(const FloorGrid& _cells, int _last, std::span<const int> _mixed, FloorDice& _dice);

    bool IsInside(int _x, int _y) const { return m_cells.At(_x, _y) <= m_last; }
    int Sides(int _x, int _y) const;
    /// Returns the depth at the upper left corner of a cell.
    int Depth(int _x, int _y) const { return m_depths.At(_x, _y); }

private:
    /// Returns whether the mass is only two cells wide there, so that deep edges would leave little of it.
    bool IsThin(int _x, int _y) const;
    int ChooseDepth(int _x, int _y, std::span<const int> _mixed, FloorDice& _dice) const;

    const FloorGrid& m_cells;
    int m_last;
    FloorGrid m_depths;
};
