#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorLayout.h"

/// The trail that many feet have worn into the ground, from room to room. It bends as people walk: they keep away from
/// the rock and cut corners.
class FloorTrail {
public:
    FloorTrail(const FloorLayout& _layout, FloorDice& _dice);

    const std::vector<FloorPoint>& Cells() const { return m_cells; }

private:
    /// Finds the easiest way from a cell to every other. Each cell then knows the one before it.
    void Explore(FloorPoint _start, FloorDice& _dice);
    void FollowBack(FloorPoint _end);

    const FloorGrid& m_map;
    FloorGrid m_before;
    std::vector<FloorPoint> m_cells;
};
