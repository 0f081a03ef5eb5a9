#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// Lays a random pattern of one tile into a room: diamonds, dots, blocks, stripes, a lattice or scattered squares.
class FloorPatterns {
public:
    /// What the cells of a decoration layer hold besides tiles.
    static constexpr int NO_GROUND = -1, BARE = 0;

    /// Paints into `_layer`, within the box from `_min` up to `_max`, and never on a cell with NO_GROUND.
    FloorPatterns(FloorGrid& _layer, FloorPoint _min, FloorPoint _max, int _tile, FloorDice& _dice)
        : m_layer(_layer), m_min(_min), m_max(_max), m_size(_max - _min), m_tile(_tile), m_dice(_dice) {}
    /// Chooses a pattern that suits the shape of the box and paints it.
    void PaintAny();

private:
    void Blocks(int _side);
    void Stripes(int _width, bool _upright);
    void Lattice(int _side);
    void ScatteredSquares();
    void Dots();
    void Circle(FloorPoint _center, int _radius);
    void Diamonds(int _size);
    void Diamond(FloorPoint _center, int _radius);
    /// Lets a diamond fray out at the ends of two of its rows, and at its tips if these rows hold them.
    void Tendrils(int _left, int _right, int _top, int _bottom, bool _at_tips);
    /// Perhaps paints along a row from a cell on, with `_chances` in 101 for each cell. Returns the number painted.
    int Run(int _x, int _y, int _direction, int _chances);
    /// Gives each cell of the tile that is alone in its column, or in its row, a neighbour toward the centre.
    void ThickenColumns(int _center_y);
    void ThickenRows(int _center_x);

    bool CanPaint(int _x, int _y) const { return m_layer.At(_x, _y) != NO_GROUND; }
    bool IsPainted(int _x, int _y) const { return m_layer.At(_x, _y) == m_tile; }
    void Paint(int _x, int _y);
    void PaintBox(FloorPoint _corner, FloorPoint _size);

    FloorGrid& m_layer;
    FloorPoint m_min, m_max, m_size;
    int m_tile;
    FloorDice& m_dice;
};
