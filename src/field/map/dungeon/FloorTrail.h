#pragma once

#include <span>

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// The trail that many feet have worn into the ground of a dungeon floor, from stop to stop. It bends softly, as people
/// walk: they keep away from the rock and cut corners.
class FloorTrail {
public:
    /// `_clearance` holds how far the corners of the cells are from the rock; cells at a corner with 0 touch it.
    FloorTrail(const FloorGrid& _map, const FloorGrid& _clearance, std::span<const FloorPoint> _stops,
               FloorDice& _dice);

    const std::vector<FloorPoint>& Corners() const { return m_corners; }  ///< of the cells, that lie on the trail

private:
    /// Finds the easiest way from a cell to every other. Each cell then knows the one before it.
    void Explore(FloorPoint _start, FloorDice& _dice);
    void FollowBack(FloorPoint _end);
    void Tread(std::span<const FloorPoint> _way);

    const FloorGrid &m_map, &m_clearance;
    FloorGrid m_before, m_trodden;
    std::vector<FloorPoint> m_corners;
};
