#pragma once

#include <span>

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorLayout.h"

/// Decides what covers the ground of a dungeon floor. What somebody has built is laid in rectangles that lead
/// to a landmark at a wall or from one side of the room to the other, one trail leads through the rooms, and what grows
/// or gathers by itself leans on the rock. The rest stays calm.
///
/// Patterns end in the middle of cells, so it is the corners of the cells that are covered. No two corners of one cell
/// have different patterns: no tile shows that.
class FloorGround {
public:
    /// `_patterns` holds the pattern of each room. `_landmarks` are the places in front of a wall where a floor leads
    /// to, and `_stops` those of the trail.
    FloorGround(const FloorLayout& _layout, std::span<const int> _patterns, std::span<const FloorPoint> _landmarks,
                std::span<const FloorPoint> _stops, FloorDice& _dice);

    const FloorGrid& Corners() const { return m_corners; }  ///< the pattern that covers each corner, or BARE
    /// 1 for each corner where feet have carried the trail's sand onto a built floor, and across the gap before it.
    const FloorGrid& Sand() const { return m_sand; }
    const FloorGrid& Broken() const { return m_broken; }  ///< 1 for each cell with a piece of a hole or a gap

private:
    struct Growth {
        int m_farthest;  ///< how many cells from the rock it reaches at most
        int m_bare;      ///< about how many percent of the rock it leaves out
    };
    static constexpr Growth PLANTS = {6, 42}, DAMP = {4, 40};

    void MeasureClearance();
    /// Lays a floor from the north wall on, in front of the room's landmark. Without one it runs along the whole wall,
    /// and no gap stays between it and the rock that is too narrow to walk in.
    void Build(const FloorLayout::AreaData& _room, int _pattern, std::span<const FloorPoint> _landmarks,
               FloorDice& _dice);
    /// Leaves a hole in a floor, and a gap in its southern border.
    void Break(FloorPoint _from, FloorPoint _to, FloorDice& _dice);
    /// Covers the ground along the rock, here more and there less, with the patterns of `_growing`.
    void LetGrow(const FloorGrid& _growing, Growth _growth, FloorDice& _dice);
    /// Returns whether a pattern fits there beside those that are there already.
    bool IsApart(int _x, int _y, int _pattern) const;
    /// Lays bare what would look like a stain: tiny patches, and those in the open.
    void DropStains();
    /// Lets the trail reach the floors that it meets. `_trail` holds the corners of its whole way, also below them.
    void CarrySand(std::span<const FloorPoint> _trail);

    const FloorGrid& m_map;
    FloorGrid m_corners, m_broken, m_sand;
    FloorGrid m_clearance;  ///< how many cells the corners are from the rock
};
