#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// The rooms, roads and walls of one dungeon floor. The floor is cut into two bands of areas with one room each, and
/// a road leads from each room to the next: along the upper band to the right, then back along the lower one.
class FloorLayout {
public:
    struct Size {
        int m_width = 0, m_height = 0;
        int m_room_min = 0, m_room_max = 0;
    };
    struct AreaData {
        FloorPoint s_AreaMin, s_AreaMax;  ///< both corner cells belong to the area
        FloorPoint s_RoomMin, s_RoomMax;  ///< the room ends before the second one
    };

    /// Lays out one floor. Some of its rooms may be cut off, above all on a small floor.
    FloorLayout(const Size& _size, FloorDice& _dice);

    const FloorGrid& Map() const { return m_map; }  ///< an eFloorCode for each cell
    const std::vector<AreaData>& Areas() const { return m_AreaDatas; }
    /// Returns whether all room cells hang together and there are at least that many.
    bool IsConnected(int _min_room_cells) const;
    /// Fills all floor with rock, except for the connected part with the most room cells.
    void KeepLargestPart();

private:
    /// The floor cells that can be reached from each other, numbered from 0.
    struct Parts {
        FloorGrid m_part_of;
        std::vector<int> m_room_cells;  // of each part
    };

    void CreateArea(int _rooms);
    void CreateRoom(AreaData& _area, FloorDice& _dice);
    /// Digs from a room to the edge of its area, toward another area. Returns the last cell.
    FloorPoint DigOut(const AreaData& _from, const AreaData& _toward, FloorDice& _dice);
    /// Digs `_length` cells of road from `_start` on.
    void Dig(FloorPoint _start, FloorPoint _direction, int _length);
    Parts FindParts() const;

    FloorGrid m_map;
    std::vector<AreaData> m_AreaDatas;
};
