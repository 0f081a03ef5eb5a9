#pragma once

#include <span>

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorLayout.h"
#include "field/map/dungeon/FloorRelief.h"
#include "platform/object/Types.h"

/// A rectangle of a dungeon's tile set that shows one thing.
struct FloorThing {
    int m_first_tile;
    FloorPoint m_size;
};

/// Furnishes a floor with what is larger than a cell: things that stand against the walls, things that lie in the rooms
/// and may be walked over, and what stands on the rock around them. Small things gather in the corners. Apart from
/// lamps, no thing is there twice in one view.
class FloorThings {
public:
    /// On a Keeper's floor its own things come first.
    FloorThings(const FloorLayout& _layout, const FloorGrid& _relief, bool _is_keepers, FloorDice& _dice);

    const FloorGrid& Below() const { return m_below; }          ///< the tiles below the characters
    const FloorGrid& Above() const { return m_above; }          ///< the tiles above them
    const std::vector<Vec2>& Lamps() const { return m_lamps; }  ///< their flames, as points of the world

private:
    struct Placed {
        int m_first_tile;
        FloorPoint m_corner;
    };

    void FurnishRooms(const std::vector<FloorLayout::AreaData>& _rooms);
    void Lay(std::span<const FloorThing> _things, const FloorLayout::AreaData& _room);
    void FurnishWalls();
    /// The columns from that of `_foot`, in the wall's lowest row, up to `_end`.
    void FurnishWall(FloorPoint _foot, int _end);
    /// Lays fallen stones along a wall, from its foot there to the east or to the west.
    void HeapStones(std::span<const FloorThing> _heaps, FloorPoint _foot, bool _to_west = false);
    /// Returns whether nothing hides the wall and the ground in front of it where a heap would lie.
    bool IsBareFoot(FloorPoint _corner, int _width) const;
    void HangOnWall(int _column, int _top);
    /// Returns whether there is room at that column of a wall: nothing hangs or stands there, the crest isn't too low,
    /// and it isn't the round end of the wall.
    bool IsBareWall(int _column, int _top) const;
    void StandOnRims();
    void StandBesideRooms();
    bool IsRock(FloorPoint _corner, FloorPoint _size) const;
    void GrowBesideRock();
    void StrewCorners();
    bool IsFree(FloorPoint _corner, FloorPoint _size) const;
    /// Returns whether the same thing already stands fewer cells away.
    bool IsNearItsLike(const FloorThing& _thing, FloorPoint _corner, FloorPoint _reach) const;
    /// Chooses a thing that isn't seen elsewhere from this place. Returns null when all are.
    const FloorThing* Choose(std::span<const FloorThing> _things, FloorPoint _corner);
    void Place(FloorGrid& _layer, const FloorThing& _thing, FloorPoint _corner);

    const FloorGrid &m_map, &m_relief;
    bool m_is_keepers;
    FloorDice& m_dice;
    FloorGrid m_below, m_above;
    std::vector<Vec2> m_lamps;
    std::vector<Placed> m_placed;
};
