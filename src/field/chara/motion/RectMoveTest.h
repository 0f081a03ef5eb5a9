#pragma once

#include "platform/object/Types.h"

class FieldTileMap;

/// Tests the move of a character's rectangle against the tile map: at a lattice of points and along its four edges.
/// Nothing between the points is tested.
struct RectMoveTest {
    static constexpr int DO_COLL_MAP_DIVISION = 6, DO_COLL_MAP_DIVISION_11 = 11;

    Rect Next{}, Prev{};
    int Points = DO_COLL_MAP_DIVISION;  ///< on each side
    int SubW = 0, SubH = 0;             ///< columns and rows that are left out on each side
    bool UmiEnable = false;             ///< it may travel on the sea
    bool UmiSkip = false;               ///< the sea is ground like any other
    bool IgnoreWalls = false;           ///< only the heights count

    /// Returns whether a point of the lattice ends in a wall or climbs too far.
    bool IsLatticeBlocked(FieldTileMap& _map) const;
    /// Returns whether the rectangle would lie across a cliff or a shore.
    bool AreEdgesBlocked(const FieldTileMap& _map) const;
    /// Returns whether a point of the lattice lies in a wall.
    bool TouchesWall(FieldTileMap& _map) const;

    static bool IsWall(FieldTileMap& _map, Vec2 _point);
    /// Returns whether any part of the rectangle lies beyond the map's edge. Without a map everything does.
    static bool IsOffMap(const FieldTileMap* _map, const Rect& _rect);
    /// Returns the whole map in the world.
    static Rect MapRect(const FieldTileMap& _map);
};
