#pragma once

#include "field/map/dungeon/FloorGrid.h"

/// Shapes the walls of a floor whose rooms and roads are dug: opens walls that a road cuts through, gives roads their
/// walls and rounds off the ends. Each rule rewrites the cells around one cell and sees what earlier rules wrote, so
/// the order of cells and rules is part of the result.
class FloorWalls {
public:
    explicit FloorWalls(FloorGrid& _map) : m_map(_map) {}
    void Build();

private:
    /// Which of a wall's three kinds of columns.
    enum eSide { LEFT, CENTER, RIGHT };
    /// Which neighbours were floor before the rules of a cell began.
    struct Floors {
        bool m_left, m_right, m_up, m_down;
    };

    void CleanUpRoomWall();
    void AddRoadWalls();
    void JoinRockToWall();
    void ShapeWallEnd();
    void Polish();
    void PolishCeiling(Floors _floor);
    void PolishLeftTop(Floors _floor);
    void PolishCenterTop(Floors _floor);
    void PolishRightTop(Floors _floor);
    void PolishLeftMiddle(Floors _floor);
    void PolishCenterMiddle(Floors _floor);
    void PolishRightMiddle();
    void PolishLeftBottom(Floors _floor);
    void PolishCenterBottom(Floors _floor);

    // Places count from the current cell, y downward.

    int At(int _dx, int _dy) const { return m_map.At(m_x + _dx, m_y + _dy); }
    bool FloorAt(int _dx, int _dy) const { return IsFloor(At(_dx, _dy)); }
    void Set(int _dx, int _dy, int _code) { m_map.Set(m_x + _dx, m_y + _dy, _code); }
    /// Sets the cells of a column from `_top` to `_bottom`.
    void Fill(int _dx, int _top, int _bottom, int _code);
    /// Writes a wall column whose lowest piece stands at that place.
    void Column(eSide _side, int _dx = 0, int _dy = 0);
    /// Makes the current cell road and puts a wall column on top of it.
    void LiftColumn(eSide _side);
    /// Returns whether the neighbour on that side is a wall piece that goes on toward the current cell.
    bool IsOpenWall(eSide _side) const;
    /// Turns the column below the current top piece into road when another wall stands right on top of it.
    void OpenIfUnderWall();

    FloorGrid& m_map;
    int m_x = 0, m_y = 0;  // the current cell
};
