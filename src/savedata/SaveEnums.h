#pragma once

/// The enums of the save state. They are declared outside `SaveDataManager`, so that others can name them with a
/// forward declaration; the class has aliases for them (`SaveDataManager::eItem_Type`). The values are stored.

/// Kinds of the inventory. Passive skills are given like items, but have no records.
enum class eItem_Type : int {
    None = -1,
    Wpn = 0,
    Armr = 1,
    Ring = 2,
    Boots = 3,
    Quartz = 4,
    Matl = 5,
    Max = 6,
    Psv = 7,
};

enum class eChr_Sts : int {
    HP = 0,
    Phy = 1,
    AT = 2,
    DF = 3,
    Spd = 4,
    CR = 5,
    CR_AT = 6,
    Split = 7,
    Dodge = 8,
    SP = 9,
    SP_Cure = 10,
    None = 11,
};

/// The "new" mark of an inventory record.
enum class eMatl_Get : int { None = 0, New = 1, Old = 2 };

enum class eSys_Move : int { Pad = 0, Touch = 1 };
enum class eSys_Pad : int { Fixed = 0, Float = 1 };
enum class eSys_Touch : int { Click = 0, Hold = 1 };
enum class eSys_MinimapSize : int { Small = 0, Normal = 1, Big = 2 };
enum class eSys_PadSize : int { Small = 0, Normal = 1, Big = 2, Big_Ex = 3 };
enum class eSys_LowMode : int { ON = 0, OFF = 1 };

/// What the party rides.
enum class eRider : int { None = -1, Dungeon = 0, Didoze = 1, Ruro = 2 };
