#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "platform/object/FieldText.h"
#include "platform/object/Object.h"
#include "platform/object/Types.h"

class AssetObjectList;
class Text;

/// Shared by the whole game: enums whose values are stored in tables and saves, map cell coordinates, and access to the
/// persistent objects.
namespace Util_Game {

constexpr int BUF_TYPE_GOOD = 0, BUF_TYPE_BAD = 1, BUF_TYPE_LENGTH = 2;

/// Elements; tables and saves store these numbers.
enum class eElem { None = -1, Normal = 0, Ground = 1, Water = 2, Fire = 3, Wind = 4, Max = 5 };
ENUM(eElem, None, Normal, Ground, Water, Fire, Wind, Max)

/// Buffs and debuffs, as combatants carry them.
enum class eBuf {
    Buf_Atk = 0,
    Buf_Def = 1,
    Buf_Spd = 2,
    Buf_Dodge = 3,
    Buf_Critical = 4,
    Support_Auto_Heal = 5,
    Support_Protect = 6,
    Support_Invincible = 7,
    Debuf_Atk = 8,
    Debuf_Def = 9,
    Debuf_Spd = 10,
    Bad_Sleep = 11,
    Bad_Silence = 12,
    Bad_Poison = 13,
    Bad_Bomb = 14,
    Bad_Heal_Block = 15,
    None = 16,
    Sts_Up = 17
};
ENUM(eBuf, Buf_Atk, Buf_Def, Buf_Spd, Buf_Dodge, Buf_Critical, Support_Auto_Heal, Support_Protect, Support_Invincible,
     Debuf_Atk, Debuf_Def, Debuf_Spd, Bad_Sleep, Bad_Silence, Bad_Poison, Bad_Bomb, Bad_Heal_Block, None, Sts_Up)

/// Groups of buffs that an effect may name in place of a single one.
enum class eBuf_Ext {
    Plus_Buf = 130,
    Plus_Sup = 131,
    Plus = 132,
    Minus_DeBuf = 133,
    Minus_Bad = 134,
    Minus = 135,
    Stop = 136,
    Split_Dmg = 137,
    Minus_StopSkip = 138
};

/// What gear, quartz and materials do.
enum class eItemEff {
    None = -1,
    None_1 = 0,
    HP = 1,
    HP_Rate = 2,
    AT = 3,
    AT_Rate = 4,
    DF = 5,
    DF_Rate = 6,
    SPD = 7,
    SPD_Rate = 8,
    Split = 9,
    Dodge = 10,
    CR = 11,
    CR_AT = 12,
    SP = 13,
    SP_Heal = 14,
    Exp = 15,
    Gold = 16,
    Drop = 17,
    Heal_Plus = 20,
    Dispel = 21,
    Blood = 22,
    Auto_Heal = 23,
    Boss_Dmg = 24,
    Elem_Rst = 25,
    Buf_Rst = 26,
    Skl_Power_Up = 30,
    Skl_Consume_SP_Down = 31,
    Skl_Elem_Add = 32,
    Skl_Absolute_Hit = 33,
    Skl_SubEff_Rate_Up = 34,
    Skl_Buf_Turn_Add = 35,
    Skl_Power_Up_Rate = 36,
    Skl_Power_Up_Elem = 37,
    Skl_Power_Up_Elem_Rate = 38,
    Skl_Power_Up_Range = 39,
    Skl_Power_Up_Range_Rate = 40,
    Skl_Heal_Power_Up = 41,
    Skl_Heal_Power_Up_Rate = 42,
    Max = 43
};
ENUM(eItemEff, None, None_1, HP, HP_Rate, AT, AT_Rate, DF, DF_Rate, SPD, SPD_Rate, Split, Dodge, CR, CR_AT, SP, SP_Heal,
     Exp, Gold, Drop, Heal_Plus, Dispel, Blood, Auto_Heal, Boss_Dmg, Elem_Rst, Buf_Rst, Skl_Power_Up,
     Skl_Consume_SP_Down, Skl_Elem_Add, Skl_Absolute_Hit, Skl_SubEff_Rate_Up, Skl_Buf_Turn_Add, Skl_Power_Up_Rate,
     Skl_Power_Up_Elem, Skl_Power_Up_Elem_Rate, Skl_Power_Up_Range, Skl_Power_Up_Range_Rate, Skl_Heal_Power_Up,
     Skl_Heal_Power_Up_Rate, Max)

/// Kinds of skill and passive effects.
enum class eSkl_Eff {
    None_0 = -1,
    None_1 = 0,
    A_Buf_Atk = 1,
    A_Buf_Def = 2,
    A_Buf_Spd = 3,
    A_Buf_Dodge = 4,
    A_Buf_Critical = 5,
    A_Auto_Heal = 6,
    A_Protect = 7,
    A_Invincible = 8,
    A_Debuf_Atk = 9,
    A_Debug_Def = 10,
    A_Debuf_Spd = 11,
    A_Stun = 12,
    A_Silence = 13,
    A_Poison = 14,
    A_Bomb = 15,
    A_Heal_Block = 16,
    A_Buf_Rnd = 20,
    A_Change_Buf_Buf = 21,
    A_Buf_TwoWhichOne = 22,
    B_HP_Heal = 30,
    B_HP_Heal_Dmg = 31,
    B_HP_Heal_LostHP = 32,
    B_HP_Heal_AlyDead = 33,
    B_SP_Heal = 34,
    B_SP_Heal_Alive = 35,
    B_SP_Heal_Buf = 36,
    B_SP_Heal_KillCnt = 37,
    B_Dmg = 50,
    B_Dmg_Pent = 51,
    B_Dmg_Rate = 52,
    B_Dmg_Blood = 53,
    B_Dmg_HP_Break = 54,
    B_Dmg_Fix = 55,
    B_Dmg_Buf = 56,
    B_Dmg_HPLine = 57,
    B_Dmg_SameTgt = 58,
    B_Dmg_Fix_HP = 59,
    B_Dmg_Debuf_Disable = 60,
    B_Dmg_Elem = 61,
    B_Dmg_Tgt_Cnt_Rate = 62,
    B_Dmg_Rate_Now = 63,
    B_Death = 70,
    B_Revival = 71,
    B_Cure = 72,
    B_Dispel = 73,
    B_Cure_Stop = 74,
    B_Buf_Plus_Turn = 75,
    B_Buf_Minus_Turn = 76,
    B_Buf_Minus_Turn_SkipStop = 77,
    B_Buf_LostTurn = 78,
    B_PsvReset = 79,
    B_Event = 80,
    B_Event_NonView = 81,
    B_TurnCntReset = 82,
    B_Act_Counter_Calc = 83,
    B_Act_Counter_Calc_Kill = 84,
    B_Act_Counter_Fix = 85,
    B_Act_Counter_Absorb = 86,
    B_Turn_Get = 87,
    B_Cool_Time_Calc = 88,
    B_Cost_Half = 89,
    B_Chase_Rate_Add = 90,
    C_Sts = 100,
    C_Sts_RateUp = 101,
    C_Sts_DeadCnt = 102,
    C_Sts_VeilCnt = 103,
    C_Sts_Disable = 104,
    C_Sts_SklDup = 105,
    C_Dmg_Absorb = 106,
    C_Dmg_Disable = 107
};

/// The status that a lasting effect changes.
enum class eSkl_Eff_FlgSts {
    None = -1,
    AT = 0,
    DF = 1,
    Spd = 2,
    Split = 3,
    Dodge = 4,
    CR = 5,
    CR_AT = 6,
    AT_DF = 10,
    Dmg_Cut = 20,
    Dmg_Limit = 21,
    Dmg_Add = 22,
    Rst_Elem_Ground = 30,
    Rst_Elem_Water = 31,
    Rst_Elem_Fire = 32,
    Rst_Elem_Wind = 33,
    Rst_Sleep = 50,
    Rst_Silence = 51,
    Rst_Poison = 52,
    Rst_Bomb = 53,
    Rst_Heal_Block = 54,
    Rst_Debuf = 60,
    Rst_Bad = 61,
    Rst_Dmg_Buf = 62,
    Rst_Weak = 63,
    Rst_Stop = 64,
    Rst_Split = 65,
    Rst_Death = 66
};

/// The targets that a lasting effect is limited to.
enum class eSkl_Eff_FlgSts_Limit_Tgt { All = 1, Aly_Only = 2, Eny_Only = 3, All_Boss_Other = 4, Eny_Boss_Other = 5 };

/// Which hits an absorbing effect takes.
enum class eSkl_Absorb {
    All = 0,
    Atk_Normal = 1,
    Atk_Skill = 2,
    Elem_None = 10,
    Elem_Fever = 11,
    Elem_Water = 12,
    Elem_Iron = 13,
    Elem_Magnet = 14,
    Elem_None_Other = 20,
    Elem_Fever_Other = 21,
    Elem_Water_Other = 22,
    Elem_Iron_Other = 23,
    Elem_Magnet_Other = 24
};

/// The group of an effect kind: a buff, an instant effect, or a lasting flag.
enum class eSkl_Eff_Group { None = -1, Buf = 0, Proc = 1, Flg = 2 };

/// An item effect together with its type, such as the element that it works on. Both are compared when it is a map's
/// key.
struct sItemEff {
    eItemEff m_eff = eItemEff::None;
    int m_eff_type = 0;

    bool operator==(const sItemEff&) const = default;
    auto operator<=>(const sItemEff&) const = default;
    /// Returns true if both effects are shown as one line. The type is compared only for kinds that have one.
    bool IsMatch(eItemEff _tgt_eff, int _tgt_type) const;
    std::u16string GetName(bool _short_name = false) const;
    std::u16string GetEqpText(int _add) const;
};

// Map cells are CELL_SIZE wide. x grows to the right, y downward from world y 0. A negative number is half a cell less.

constexpr float CELL_SIZE = 0.24f;

/// Returns the middle of the cell's lower edge, where characters stand, or with _center_cancel its upper left corner.
Vec2 ConvertGridToMapCoordinate(int _x, int _y, bool _center_cancel = false);
/// Returns the centre of the cell under a point.
Vec2 VectorMapChipCenterConvert(Vec2 _pos);
Rect ConvertGridToMapRect(int _x, int _y, int _w, int _h);
Rect ConvertGridToMapRect(const Rect& _rect);
/// Converts a position to a cell. A point more than 60 % into a cell belongs to the next one. Between 40 and 60 % the
/// number is negative, unless _half_cancel.
void ConvertMapCoordinateToGrid(Vec2 _pos, int& _x, int& _y, bool _center_cancel, bool _half_cancel);

/// Returns the persistent object that carries the managers, which is tagged "SingletonObject".
Object* GetSingletonObjectRoot();
template <class T>
T* GetSingletonObjectComponent() {
    const Object* root = GetSingletonObjectRoot();
    return root ? root->Get<T>() : nullptr;
}
/// Returns the managers' settings, or null outside the start-up scene.
AssetObjectList* GetAssetObjectList();

constexpr int LF_CONV_EN_TYPE_0 = 0, LF_CONV_EN_TYPE_1 = 1, LF_CONV_EN_TYPE_2 = 2, LF_CONV_EN_TYPE_3 = 3;
/// Adds line and page breaks to an English message for a speech balloon, measuring with `_ctrl`. Type 1 has no pages.
std::u16string LFConv_EN(int _type, std::u16string_view _mes, const Text& _ctrl);
/// Like the above, with any function that measures width.
std::u16string LFConv_EN(int _type, std::u16string_view _mes, const std::function<float(std::u16string_view)>& _width);

/// Returns the text unchanged. Every message and speaker name passes through here.
inline std::u16string ConvCharaName(std::u16string _text) { return _text; }
/// Counts the occurrences of a word, overlapping ones too, up to 100.
int CheckWordsCnt(std::u16string_view _text, std::u16string_view _word);

/// Returns the number of slots in a group of buffs.
constexpr int Buf_GetArrayLength(int _p) { return _p == BUF_TYPE_GOOD ? 8 : _p == BUF_TYPE_BAD ? 10 : 0; }
// Both return false: no element is strong or weak against another by itself, only through the tables.
constexpr bool Elem_IsGood(eElem, eElem) { return false; }
constexpr bool Elem_IsBad(eElem, eElem) { return false; }

}  // namespace Util_Game
