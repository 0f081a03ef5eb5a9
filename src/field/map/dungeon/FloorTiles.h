#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// Picks the tiles of a floor's rock, walls and ground by what lies around each cell, so that rock has edges and
/// corners and a wall runs on as one picture. data/maps/README.md shows where the tile sets keep them.
///
/// It draws its variants after the layout has made its draws, so more of them never change a floor that a save knows.
class FloorTiles {
public:
    static constexpr int EMPTY = -1;

    FloorTiles(const FloorGrid& _map, FloorDice& _dice) : m_map(_map), m_dice(_dice) {}

    FloorGrid Ground();
    /// Rock, as a layer over the characters: clear where the ground goes on a little below its edge.
    FloorGrid Rock();
    FloorGrid Walls() const;
    /// Turns a layer of patterns (BARE or the number of a pattern) into tiles with soft edges. They reach half a cell
    /// beyond the painted cells.
    FloorGrid Patterns(const FloorGrid& _painted);

private:
    bool IsOpen(int _x, int _y) const { return !IsCeiling(m_map.At(_x, _y)); }
    int OpenSides(int _x, int _y) const;
    /// Returns whether ground can be seen in the cell.
    bool ShowsGround(int _x, int _y) const;
    bool IsWallBeside(int _x, int _y) const;
    bool IsOpenWithin(int _reach, int _x, int _y) const;
    /// Chooses for each corner of the cells how deep in the rock its edge runs there, so that it wanders and cuts the
    /// corners of rooms.
    FloorGrid EdgeDepths();
    int EdgeDepth(int _x, int _y, int _before);
    int RockTile(int _x, int _y, const FloorGrid& _depths);
    /// Chooses the corners of cells at which patterns are worn away.
    FloorGrid WornSpots();
    /// Returns the pattern that covers each corner of the cells.
    FloorGrid CoveredCorners(const FloorGrid& _painted);
    /// Darkens bare ground in large soft patches.
    void Shade(FloorGrid& _corners);
    int WallTile(int _x, int _y) const;

    const FloorGrid& m_map;
    FloorDice& m_dice;
};
