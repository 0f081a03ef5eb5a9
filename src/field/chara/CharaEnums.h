#pragma once

#include "platform/object/FieldText.h"

/// Enumerations of field characters that save files and maps store. They stand outside their classes, so that others
/// can name them with a forward declaration.

enum class ePlayDir : int {
    Down = 0,
    Down_Right = 1,
    Right = 2,
    Up_Right = 3,
    Up = 4,
    Up_Left = 5,
    Left = 6,
    Down_Left = 7,
};
ENUM(ePlayDir, Down, Down_Right, Right, Up_Right, Up, Up_Left, Left, Down_Left)

/// How a character is sorted by depth: with the others, or above or below all of them.
enum class eLayerType : int { Default = 0, Overlay = 1, Ground = 2, None = 99 };
ENUM(eLayerType, Default, Overlay, Ground, None)
