#pragma once

/// The enums of the static tables. They are declared outside `LoadDataManager`, so that others can name them with a
/// forward declaration; the class has aliases for them (`LoadDataManager::eSkl_Type`). The values are stored in the
/// tables.

enum class eConstant : int {
    HP_Rate = 0,
    Def_Const = 1,
    Def_Divide = 2,
    Elem_Good = 3,
    Elem_Bad = 4,
    Elem_Match = 5,
    Buf_Atk_Up = 8,
    Buf_Def_Up = 9,
    Buf_Spd_Up = 10,
    Buf_Dodge_Up = 11,
    Buf_CR_Up = 12,
    Buf_Atk_Down = 13,
    Buf_Def_Down = 14,
    Buf_Spd_Down = 15,
    Buf_Poison = 16,
    Buf_Auto_Heal = 17,
    Quartz_Exp_Extend_Rate = 18,
    Max = 19,
};

/// The statistics that grow with the level.
enum class eGrow_Sts : int { HP = 0, AT = 1, DF = 2, SPD = 3 };

enum class eChrSkl_Learn : int { Lv = 0, Matl = 1, Flg = 2 };
enum class eEnemyDrop : int { Success = 0, NoData = 1, RateOut = 2, NoItemCnt = 3, NoSpace = 4 };

/// Where an encounter area lies: on land, on the sea, in the sky.
enum class eEncnt_Type : int { Riku = 0, Umi = 1, Ruro = 2, Max = 3 };
enum class eEncTbl_Esc : int { Def = 0, Disable = 1, Success = 2 };

enum class eBtlLog_Act : int {
    Atk = 0,
    Skl = 1,
    Passive = 2,
    HP = 3,
    SP = 4,
    Dead = 5,
    Revival = 6,
    Resist = 7,
    Dodge = 8,
    Critical = 9,
    Act_Counter = 10,
    Act_Counter_Resist = 11,
    Turn_Get = 12,
};
enum class eBtlLog_BufTim : int { Take = 0, Release = 1, Proc = 2 };

enum class eMap_Type : int { Town = 0, Dungeon = 1, World = 2, RogueLike = 3 };
enum class eMapEff_Place : int { Camera = 0, Player = 1 };
enum class eLight_Tracking : int { None = 0, Player = 1, Player_Hand = 2, Camera = 3 };
enum class eWind_Dir : int {
    Down = 0,
    Left_Down = 1,
    Left = 2,
    Left_Up = 3,
    Up = 4,
    Right_Up = 5,
    Right = 6,
    Right_Down = 7,
};

enum class eWpn_Category : int { Sword = 0, Stick = 1, Knuckle = 2, Machine = 3 };
enum class eQuartz_Category : int { Skill = 0, Skill_SP = 1, Status = 2, Max = 3 };
/// Where a quartz comes from. There is no value 2.
enum class eQuartz_GetPlace : int { Shop = 0, Drop = 1, Treasure = 3, Event_NPC = 4, Gacha = 5, Max = 6 };
/// What a set bonus counts.
enum class eQuartzBonus_Flag : int { None = -1, Category = 0, Elem = 1, Place = 2, Max = 3 };
enum class eItem_Sort : int { None = 0, Max = 1 };

enum class eSkl_Type : int { ATK = 0, Heal = 1, Revival = 2, Cure = 3, Jam = 4, Dispel = 5, Assist = 6, Other = 7 };
enum class eSkl_Range : int {
    None = -1,
    Eny = 0,
    Eny_All = 1,
    Eny_Rnd = 2,
    Aly = 10,
    Aly_All = 11,
    Aly_Rnd = 12,
    Self = 20,
};
enum class eSkl_Tim : int { Def = 0, Fast = 1, Slow = 2 };
/// Which condition decides whether an attack pierces: the skill's own, or that of one of its effects.
enum class eSkl_Penetrate : int { None = -1, Enable = 0, Disable = 1, Eff_1 = 2, Eff_2 = 3 };

/// When a passive skill fires.
enum class ePsv_Tim : int {
    Always = 0,
    Flg = 1,
    Btl_Start = 2,
    Action = 3,
    Action_AllChr = 4,
    Action_Eny = 5,
    Action_Aly = 6,
    TurnCnt_ActAfter = 7,
    Atk_Normal = 8,
    Atk = 9,
    Guard = 10,
    Turn_When = 11,
    Turn_Until = 12,
    Turn_From = 13,
    Turn_During = 14,
    Turn_Odd = 15,
    Turn_Even = 16,
    Turn_Get = 17,
    Turn_Start = 18,
    Turn_End = 19,
    Dead = 20,
    Break = 21,
    Dmg_Take = 22,
    Esc = 23,
};
/// The value passed along when checking for `Always`.
enum class ePsv_Tim_Always : int { None = 0, Act_Before = 1, Act_After = 2 };
enum class ePsv_Sort : int {
    None = -1,
    Other = 0,
    Sts_UP = 1,
    Sts_Down = 2,
    HP = 3,
    SP = 4,
    Revival = 5,
    Buf_Str = 6,
    Buf_Weak = 7,
    Buf_Sup = 8,
    Buf_Bad = 9,
    Dmg = 10,
    Cure_Plus = 11,
    Cure_Minus = 12,
};

enum class eQstClear : int { Kill = 0, Flg = 1 };
/// What a treasure chest holds.
enum class eTrsr : int { None = -1, Item = 0, Gold = 1, Bill_Point = 2, Psv = 3, Eny = 4 };
