#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorLayout.h"
#include "platform/object/Types.h"

/// Furnishes a floor with what is larger than a cell: things that stand against the walls, things that lie in the rooms
/// and may be walked over, growth that hangs from the rims, and what stands on the rock in front.
class FloorThings {
public:
    /// On a Keeper's floor its own things take the place of the others.
    FloorThings(const FloorLayout& _layout, bool _is_keepers, FloorDice& _dice);

    const FloorGrid& Below() const { return m_below; }          ///< the tiles below the characters
    const FloorGrid& Above() const { return m_above; }          ///< the tiles above them
    const std::vector<Vec2>& Lamps() const { return m_lamps; }  ///< their flames, as points of the world

private:
    void FurnishRooms(const std::vector<FloorLayout::AreaData>& _rooms);
    void FurnishWalls();
    /// The columns from that of `_foot`, in the wall's lowest row, up to `_end`.
    void FurnishWall(FloorPoint _foot, int _end);
    void StandOnRims();
    void GrowBesideRock();
    bool IsFree(FloorPoint _corner, FloorPoint _size) const;

    const FloorGrid& m_map;
    bool m_is_keepers;
    FloorDice& m_dice;
    FloorGrid m_below, m_above;
    std::vector<Vec2> m_lamps;
};
