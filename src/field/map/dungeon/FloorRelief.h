#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// What is seen of a cell. The layout's walls are three cells tall and end in right angles; grown rock isn't.
enum eRelief : int {
    R_NIGHT,   ///< rock so far behind its edge that only the night is seen
    R_STONES,  ///< the face of a wall
    R_RIDGE,   ///< rock that is only one cell wide: a ridge on the ground
    R_GROUND,
};

/// Lets the crest of a floor's walls rise and fall, with slopes between high and low places, and breaks up thin rock.
/// Which cells are ground stays as it is.
class FloorRelief {
public:
    FloorRelief(const FloorGrid& _map, FloorDice& _dice);

    const FloorGrid& Cells() const { return m_cells; }  ///< an eRelief for each cell

private:
    void BreakUpThinRock();
    void LowerCrests();
    void Slope();
    void LeaveBoulders();
    /// Returns whether the night has a straight edge from a cell on, with the ground on that side.
    bool IsStraight(FloorPoint _cell, FloorPoint _along, FloorPoint _ground) const;
    /// Returns whether the cell is night and stays apart from the ground above when it becomes a part of the wall.
    bool CanRise(int _x, int _y) const;

    FloorDice& m_dice;
    FloorGrid m_cells;
};
