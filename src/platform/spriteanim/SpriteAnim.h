#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/object/Types.h"

class Texture;

/// Data attached to a frame of an animation and passed to `OnData`. The game decides what it means.
struct SpriteAnimData {
    int Frame = 0;
    bool HasInt = false, HasText = false, HasPos = false;
    int Int = 0;
    std::string Text;
    Vec2 Pos;
};

/// A set of animations, called actions, over the cells of one sheet. One pixel of the sheet is one unit.
class SpriteAnim {
public:
    struct Key {
        int Frame = 0;
        Vec2 Pos;
        float Scale = 1, Angle = 0, Alpha = 1;
    };
    struct Action {
        std::string Name;
        std::vector<int> Cells;  ///< one for each `Hold` frames
        int Hold = 1;
        std::vector<Key> Keys;             ///< sorted by frame
        std::vector<SpriteAnimData> Data;  ///< sorted by frame
        int Length() const { return static_cast<int>(Cells.size()) * Hold; }
        /// Returns the cell shown at a frame. Before the start and after the end it is the first or the last one.
        int CellAt(float frame) const;
        /// Returns the keys interpolated linearly at a frame, clamped to the first and the last key.
        Key At(float frame) const;
    };
    std::shared_ptr<Texture> Sheet;
    /// The sheet of an animation that follows this one, such as a boss's second form, if `next-sheet` names one.
    /// Holding it here saves loading it in the middle of a fight.
    std::shared_ptr<Texture> NextSheet;
    Vec2 CellSize;
    Vec2 Pivot{0.5f, 0.5f};  ///< as a fraction of the cell, from its lower left
    float Rate = 30;         ///< frames a second at speed 1
    std::vector<Action> Actions;
    std::string Name;

    int CellCount() const;
    /// Returns a cell's texture coordinates. Cells count row by row from the top.
    Rect CellArea(int cell) const;
    /// Returns null for an unknown action.
    const Action* FindAction(int number) const;
};
