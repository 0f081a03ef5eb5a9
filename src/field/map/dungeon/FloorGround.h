#pragma once

#include <span>

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorLayout.h"

/// Decides what covers the ground of a dungeon floor. What somebody has built is laid in rectangles with one side at a
/// wall, one trail leads through the rooms, and what grows or gathers by itself leans on the rock. The rest stays calm.
///
/// Patterns end in the middle of cells, so it is the corners of the cells that are covered. No two corners of one cell
/// have different patterns: no tile shows that.
class FloorGround {
public:
    /// `_patterns` holds the layout's pattern for each cell: which one a room gets, and how much of it.
    FloorGround(const FloorLayout& _layout, const FloorGrid& _patterns, std::span<const FloorPoint> _stops,
                FloorDice& _dice);

    const FloorGrid& Corners() const { return m_corners; }  ///< the pattern that covers each corner, or BARE
    const FloorGrid& Broken() const { return m_broken; }    ///< 1 for each cell with a piece of a hole or a gap

private:
    struct Cover {
        int m_pattern, m_percent;
    };
    struct Growth {
        int m_farthest;  ///< how many cells from the rock it reaches at most
        int m_bare;      ///< about how many percent of the rock it leaves out
    };
    static constexpr Growth PLANTS = {6, 42}, DAMP = {4, 40};

    void MeasureClearance();
    Cover CoverOf(const FloorLayout::AreaData& _room, const FloorGrid& _patterns) const;
    void Build(const FloorLayout::AreaData& _room, Cover _cover, FloorDice& _dice);
    /// Leaves a hole in a floor, and a gap in its southern border.
    void Break(FloorPoint _from, FloorPoint _to, FloorDice& _dice);
    /// Covers the ground along the rock, here more and there less, with the patterns of `_growing`.
    void LetGrow(const FloorGrid& _growing, Growth _growth, FloorDice& _dice);
    /// Returns whether a pattern fits there beside those that are there already.
    bool IsApart(int _x, int _y, int _pattern) const;
    /// Lays bare what would look like a stain: tiny patches, and those in the open.
    void DropStains();

    const FloorGrid& m_map;
    FloorGrid m_corners, m_broken;
    FloorGrid m_clearance;  ///< how many cells the corners are from the rock
};
