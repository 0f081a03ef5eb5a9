#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// Lays a pattern of the ground into a room: diamonds, dots, blocks, stripes, a lattice or scattered squares.
class FloorPatterns {
public:
    /// What the cells of the layer hold besides the numbers of patterns.
    static constexpr int NO_GROUND = -1, BARE = 0;
    /// Patterns that every tile set has: a worn trail, and darker ground.
    static constexpr int TRAIL = 1000, SHADE = 1001;
    /// The first patterns grow or gather by themselves, like moss and gravel. Somebody has built the others.
    static constexpr bool IsBuilt(int _pattern) { return _pattern > 3 && _pattern < TRAIL; }
    /// Returns the pattern that `_layer` shows within a box, from `_min` up to `_max`, or BARE.
    static int Within(const FloorGrid& _layer, FloorPoint _min, FloorPoint _max);

    /// Paints into `_layer`, within the box from `_min` up to `_max`, and never on a cell with NO_GROUND.
    FloorPatterns(FloorGrid& _layer, FloorPoint _min, FloorPoint _max, int _pattern, FloorDice& _dice)
        : m_layer(_layer), m_min(_min), m_max(_max), m_size(_max - _min), m_pattern(_pattern), m_dice(_dice) {}
    /// Chooses a shape that suits the box and paints it.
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
    /// Gives each painted cell that is alone in its column, or in its row, a neighbour toward the centre.
    void ThickenColumns(int _center_y);
    void ThickenRows(int _center_x);

    bool CanPaint(int _x, int _y) const { return m_layer.At(_x, _y) != NO_GROUND; }
    bool IsPainted(int _x, int _y) const { return m_layer.At(_x, _y) == m_pattern; }
    void Paint(int _x, int _y);
    void PaintBox(FloorPoint _corner, FloorPoint _size);

    FloorGrid& m_layer;
    FloorPoint m_min, m_max, m_size;
    int m_pattern;
    FloorDice& m_dice;
};
