#pragma once

#include "platform/object/FieldText.h"

/// Enums of field characters. They are declared outside their classes, so that others can name them with a forward
/// declaration. Save files and maps store their numbers.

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

/// How a sheet lays out its animations: eight or four facings for each action, or no facings at all.
enum class eXmlType : int { Other = -1, Eight_Dir = 0, Four_Dir = 1 };
/// The actions that a sheet with facings holds, in this order.
enum class eFixActionType : int { None = -1, Idle = 0, Move = 1 };

enum class eCharacterKind : int { Main = 0, Sub = 1, Non = 2, Object = 3 };
enum class ePlayerAnimationKind : int { Idle = 0, Walk = 1, Run = 2 };
