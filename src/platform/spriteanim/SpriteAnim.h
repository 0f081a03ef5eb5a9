#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/object/Types.h"

class Texture;

/// What an animation tells its player's user at a frame. The meaning is the game's.
struct SpriteAnimData {
    int Frame = 0;
    bool HasInt = false, HasText = false, HasPos = false;
    int Int = 0;
    std::string Text;
    Vec2 Pos;
};

/// Actions over the cells of one sheet; one pixel of the sheet is one unit.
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
        std::vector<Key> Keys;             ///< by frame
        std::vector<SpriteAnimData> Data;  ///< by frame
        int Length() const { return static_cast<int>(Cells.size()) * Hold; }
        int CellAt(float frame) const;  ///< the first and the last one hold outside
        Key At(float frame) const;      ///< evenly from key to key, which hold outside too
    };
    std::shared_ptr<Texture> Sheet;
    Vec2 CellSize;
    Vec2 Pivot{0.5f, 0.5f};  ///< as a fraction of the cell, from its lower left
    float Rate = 30;         ///< frames a second at speed 1
    std::vector<Action> Actions;
    std::string Name;

    int CellCount() const;
    Rect CellArea(int cell) const;               ///< texture coordinates; cells count row by row from the top
    const Action* FindAction(int number) const;  ///< or null
};
