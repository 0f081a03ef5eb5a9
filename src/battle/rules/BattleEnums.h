#pragma once

/// The battle's enums. They are declared outside its classes, so that master data and save data can name them with a
/// forward declaration; inside the rules they carry the short names (`BattleRules::eTgt` is `eBtl_Tgt`). The values are
/// stored in the master tables.

/// Whom a condition tests and an effect reaches. Aly and Eny are seen from the user: its own and the other side.
enum class eBtl_Tgt : int {
    FixTgt = -1,
    None = 0,
    Flg = 1,
    Flg_One = 2,
    Self = 3,
    Self_Killer = 4,
    Self_AtkTgt = 5,
    Tgt = 6,
    Tgt_Adjacent_Both = 7,
    Tgt_Adjacent = 8,
    Tgt_Rnd = 9,
    Tgt_Rnd_2 = 10,
    Tgt_Rnd_3 = 11,
    Tgt_Rnd_4 = 12,
    Aly = 20,
    Aly_All = 21,
    Aly_Alive = 22,
    Aly_Alive_All = 23,
    Aly_Dead = 24,
    Aly_Dead_All = 25,
    Aly_HP_Min = 26,
    Aly_HP_Min_2 = 27,
    Aly_Rnd = 28,
    Aly_Rnd_SelfOther = 29,
    Aly_BtlPow_Max = 30,
    Aly_Self_Other = 31,
    Eny = 40,
    Eny_All = 41,
    Eny_Alive = 42,
    Eny_Alive_All = 43,
    Eny_Dead = 44,
    Eny_Dead_All = 45,
    Eny_HP_Max = 46,
    Eny_HP_Min = 47,
    Eny_HP_Min_2 = 48,
    Eny_Rnd = 49,
    Eny_BtlPow_Max = 50,
    Chr_1 = 100,
    Chr_2 = 101,
    Chr_3 = 102,
    Chr_4 = 103,
    Eff_1 = 104,
    AutoRating = 105,
    Condition1_Tgt = 106,
};

/// Which of the recorded targets of the user's skill the kinds `Tgt` to `Tgt_Rnd_4` use.
enum class eBtl_SklTgt : int { Main = 0, All = 1, Sub = 2, Main_Alive = 3, All_Alive = 4, Sub_Alive = 5 };

/// The target lists, one family for each rule that looks for combatants.
enum class eBtl_TgtList : int {
    Skl_Flg = 0,
    Skl_Proc = 1,
    Psv_Flg = 2,
    Psv_Proc = 3,
    Act_Flg = 4,
    Act_Proc = 5,
    Act_Cant = 6,
    Max = 7,
};

/// The conditions of passives, skills and scripted actions.
enum class eBtl_PsvFlg : int {
    None = 0,
    Always = 1,
    HP_Up = 2,
    HP_Down = 3,
    HP_Up_Real = 4,
    HP_Down_Real = 5,
    HP_Up_When = 6,
    HP_Down_When = 7,
    Status_Over = 8,
    Status_Under = 9,
    Status_HalfUnder = 10,
    Buf = 20,
    Buf_None = 21,
    Buf_Get = 22,
    Buf_Set_Success = 23,
    Buf_Set_Failed = 24,
    Buf_Release = 25,
    Buf_Rst = 26,
    Buf_Plus_Cnt = 27,
    Buf_Mins_Cnt = 28,
    Elem_Skl_Use = 30,
    Elem_Get = 31,
    Elem_Get_None = 32,
    Act = 33,
    Atk_Set = 34,
    Atk_Get = 35,
    CR_Set = 36,
    CR_Get = 37,
    Dodge_Set = 38,
    Dodge_Get = 39,
    Hp_Heal = 40,
    Sp_Heal = 41,
    Kill = 42,
    Dead = 43,
    Revival = 44,
    Guard = 45,
    Eqp = 46,
    Aly = 50,
    Aly_Alive = 51,
    Aly_Dead = 52,
    Aly_Dead_Always = 53,
    Aly_Dead_Other = 54,
    Aly_DeadCnt = 55,
    Aly_DeadHalf = 56,
    Eny_Alive = 57,
    Eny_Dead = 58,
    Eny_Dead_Always = 59,
    Eny_DeadCnt = 60,
    Eny_DeadHalf = 61,
    Eff1_Ret = 100,
    DeriveCnt = 101,
    Skl_Use_Cnt = 102,
    Turn_Same = 103,
    MainEffTgtCnt = 104,
    Boss = 105,
    Flg = 106,
    Rate = 107,
};

/// How the two conditions of a passive combine.
enum class eBtl_PsvFlgMultiple : int { And = 0, Or = 1, Only = 2 };

/// What a combatant is about to do.
enum class eBtl_Act : int { None = -1, Attack = 0, Guard = 1, Auto = 2, Buf = 3, Buf_Stop = 4, Skl = 5 };

/// Why a skill can't be used; `None` means that it can.
enum class eBtl_SklCant : int { None = 0, SP = -1, Silence = -2, Found = -3, Flg = -4, SP_And_Flg = -5 };

/// The areas in which a combatant's auto battle has a level.
enum class eBtl_AI : int { Guard = 0, Heal = 1, Assist = 2, Jamming = 3, Atk = 4 };

/// Labels that float over a combatant.
enum class eBtl_ActView : int {
    None = 0,
    AtkNormal_Eqp = 1,
    AtkNormal_Skl = 2,
    Guard = 3,
    Skl = 4,
    Psv = 5,
    SP_Short = 6,
    Silence = 7,
    Buf = 8,
    Buf_Proc = 9,
    Buf_Resist = 10,
    Buf_Disable = 11,
    Buf_Dispel = 12,
    Buf_Cure = 13,
    Buf_Sts_UP = 14,
    Not_Found = 15,
    Not_Flg = 16,
    Learn_Miss = 17,
    Get_Turn = 18,
    Act_Counter = 19,
    Act_Counter_Resist = 20,
};

/// Numbers that float over a combatant.
enum class eBtl_Num : int { Dmg = 0, Dmg_Big = 1, HP_Heal = 2, HP_Heal_Big = 3, SP_Heal = 4, Miss = 5, CR = 6 };

/// What a staging record shows.
enum class eBtl_TurnView : int {
    Show_Act = 0,
    Show_Eff = 1,
    Show_Eff_CR = 2,
    Show_Num = 3,
    Chr_Act_Prev = 4,
    Chr_Act = 5,
    Chr_Dmg = 6,
    Chr_HP_UI = 7,
    Chr_SP_UI = 8,
    Chr_Revival = 9,
    Chr_Dead = 10,
    Chr_Elem = 11,
    Chr_Motion = 12,
    Cam_Move = 13,
    Cam_Move_Tgt = 14,
    Wait = 15,
    BlackOut = 16,
};

/// What starts a battle script.
enum class eBtl_Evt : int {
    Enc_List_Begin = 0,
    Enc_Tbl_Begin = 1,
    Psv = 2,
    Skl = 3,
    Enc_List_End = 4,
    Enc_Tbl_End = 5,
    End = 6,
};
