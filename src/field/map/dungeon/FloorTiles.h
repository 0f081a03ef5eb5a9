#pragma once

#include "field/map/dungeon/FloorEdge.h"
#include "field/map/dungeon/FloorRelief.h"

/// Picks the tiles of a floor's rock, walls and ground by what lies around each cell, so that rock has edges and
/// corners and a wall runs on as one picture. data/maps/README.md shows where the tile sets keep them.
///
/// It draws its variants after the layout has made its draws, so more of them never change the one that a save knows.
class FloorTiles {
public:
    static constexpr int EMPTY = -1;
    static constexpr const char16_t* PATTERN_LAYER = u"Object Tile";  ///< of the floor's tile map

    /// Returns whether a tile of the patterns shows the trail or what somebody has built.
    static bool IsTrodden(int _tile);

    /// `_relief` holds an eRelief for each cell.
    FloorTiles(const FloorGrid& _relief, FloorDice& _dice);

    FloorGrid Ground();
    /// The face of the rock, with its foot on the ground.
    FloorGrid Walls();
    /// The night behind the rock, as a layer over the characters: clear where rock or ground go on below its edge.
    FloorGrid Night();
    /// Turns the patterns that cover the corners of the cells into tiles. They end in the middle of a cell. What
    /// somebody has built is broken in the cells where `_broken` isn't 0.
    FloorGrid Patterns(const FloorGrid& _corners, const FloorGrid& _broken);
    /// Turns the corners that sand covers into clear tiles, which lie over patterns.
    FloorGrid Sand(const FloorGrid& _corners) const;

private:
    bool IsGround(int _x, int _y) const { return m_relief.At(_x, _y) >= R_RIDGE; }
    bool IsStone(int _x, int _y) const { return m_relief.At(_x, _y) == R_STONES; }
    /// Returns whether ground can be seen in the cell.
    bool ShowsGround(int _x, int _y) const;
    /// Returns whether the face of the rock can be seen in the cell. It goes on a little below the edge of the night.
    bool ShowsStones(int _x, int _y) const;
    /// Returns whether the rock above a wall is only a few cells wide there, with ground on both sides.
    bool IsNarrow(int _x, int _y) const;
    bool IsOpenWithin(int _reach, int _x, int _y) const;
    /// Returns from which sides a wall slopes down into a cell of the ground, where its foot moves forward.
    int SlopesInto(int _x, int _y) const;
    /// Returns the first of the tiles with the shape that the rock has there.
    int WallTile(int _x, int _y) const;
    int RidgeTile(int _x, int _y) const;
    int NightTile(int _x, int _y);

    const FloorGrid& m_relief;
    FloorDice& m_dice;
    FloorEdge m_foot, m_crest;  ///< of the rock on the ground, and of the night behind it
};
