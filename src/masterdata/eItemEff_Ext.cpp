/*
 * Keeps one row of text ids and categories for each item effect, and answers the queries about
 * effects from it. A query finds its row through Of, which falls back to NO_KIND for a number
 * without a row, so the callers need no null test. Names and equipment lines start as locale texts
 * with placeholders; WithType then fills in the element, buff or range for the kinds that have a
 * type. The sItemEff methods at the end pass their own effect and type on to the same functions.
 */
#include "masterdata/eItemEff_Ext.h"

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/eBuf_Ext_Ext.h"
#include "masterdata/eElem_Ext.h"
#include "savedata/SaveEnums.h"

namespace {

using namespace LocaleTextNames;
using Util_Game::eItemEff;

// Rate and Normal each answer one of the EffectTypeIs queries. Other answers neither, so false
// from one of them doesn't mean true from the other: Skl_Buf_Turn_Add is Other and is picked out
// by EffectTypeIsSpecial instead.
enum class eAmount { Other, Normal, Rate };
/// What the type of a kind stands for.
enum class eSub { No, Elem, Buf, BufSide, Range };

// A row of KINDS. The text ids are looked up on each query, so the table itself holds nothing that
// depends on the language.
struct Kind {
    // The key by which Of files the row. It must be unique, since of two rows with the same key
    // the later one would win.
    eItemEff Eff;
    // Line is the text for GetEqpText, which puts the amount in place of 【値】. NO_TEXT marks a text
    // that the kind doesn't have.
    int SortName, Name, ShortName, Line;
    eAmount Amount;
    // Decides which placeholder WithType replaces, and whether IsEqual compares the types at all.
    eSub Sub;
    // Set for each kind by itself, not for a pair: AT is left out of the panels while AT_Rate is
    // in.
    bool InSort;
    // None where the effect belongs to no character status, as with Exp or Drop. A plain kind and
    // its rate share the status, so only Amount tells HP from HP_Rate.
    eChr_Sts Status;
};

// The order of the rows doesn't matter, because Of indexes them by Eff. An effect added to the
// enum needs a row here; until it has one, it gets the texts and categories of NO_KIND.
constexpr Kind KINDS[] = {
    {eItemEff::None, FILTER_ITEM_NONE_ID, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, eAmount::Other,
     eSub::No, false, eChr_Sts::None},
    {eItemEff::None_1, FILTER_ITEM_NONE_ID, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, NO_TEXT, eAmount::Other, eSub::No,
     false, eChr_Sts::None},
    {eItemEff::HP, ITEM_EFF_HP_SORT_ID, ITEM_EFF_HP_NAME_ID, ITEM_EFF_HP_NAME_ID, ITEM_EFF_HP_ID, eAmount::Normal,
     eSub::No, true, eChr_Sts::HP},
    {eItemEff::HP_Rate, ITEM_EFF_HP_PER_SORT_ID, ITEM_EFF_HP_NAME_ID, ITEM_EFF_HP_NAME_ID, ITEM_EFF_HP_PER_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::HP},
    {eItemEff::AT, ITEM_EFF_AT_SORT_ID, ITEM_EFF_AT_NAME_ID, ITEM_EFF_AT_NAME_ID, ITEM_EFF_AT_ID, eAmount::Normal,
     eSub::No, false, eChr_Sts::AT},
    {eItemEff::AT_Rate, ITEM_EFF_AT_PER_SORT_ID, ITEM_EFF_AT_NAME_ID, ITEM_EFF_AT_NAME_ID, ITEM_EFF_AT_PER_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::AT},
    {eItemEff::DF, ITEM_EFF_DF_SORT_ID, ITEM_EFF_DF_NAME_ID, ITEM_EFF_DF_NAME_ID, ITEM_EFF_DF_ID, eAmount::Normal,
     eSub::No, true, eChr_Sts::DF},
    {eItemEff::DF_Rate, ITEM_EFF_DF_PER_SORT_ID, ITEM_EFF_DF_NAME_ID, ITEM_EFF_DF_NAME_ID, ITEM_EFF_DF_PER_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::DF},
    {eItemEff::SPD, ITEM_EFF_SPD_SORT_ID, ITEM_EFF_SPD_NAME_ID, ITEM_EFF_SPD_NAME_ID, ITEM_EFF_SPD_ID, eAmount::Normal,
     eSub::No, true, eChr_Sts::Spd},
    {eItemEff::SPD_Rate, ITEM_EFF_SPD_PER_SORT_ID, ITEM_EFF_SPD_NAME_ID, ITEM_EFF_SPD_NAME_ID, ITEM_EFF_SPD_PER_ID,
     eAmount::Rate, eSub::No, false, eChr_Sts::Spd},
    {eItemEff::Split, ITEM_EFF_SPLIT_SORT_ID, ITEM_EFF_SPLIT_NAME_ID, ITEM_EFF_SPLIT_NAME_ID, ITEM_EFF_SPLIT_ID,
     eAmount::Normal, eSub::No, false, eChr_Sts::Split},
    {eItemEff::Dodge, ITEM_EFF_DODGE_SORT_ID, ITEM_EFF_DODGE_NAME_ID, ITEM_EFF_DODGE_NAME_ID, ITEM_EFF_DODGE_ID,
     eAmount::Normal, eSub::No, true, eChr_Sts::Dodge},
    {eItemEff::CR, ITEM_EFF_CR_SORT_ID, ITEM_EFF_CR_NAME_ID, ITEM_EFF_CR_NAME_ID, ITEM_EFF_CR_ID, eAmount::Normal,
     eSub::No, true, eChr_Sts::CR},
    {eItemEff::CR_AT, ITEM_EFF_CR_AT_SORT_ID, ITEM_EFF_CR_AT_NAME_ID, ITEM_EFF_CR_AT_NAME_ID, ITEM_EFF_CR_AT_ID,
     eAmount::Normal, eSub::No, true, eChr_Sts::CR_AT},
    {eItemEff::SP, ITEM_EFF_SP_SORT_ID, ITEM_EFF_SP_NAME_ID, ITEM_EFF_SP_NAME_ID, ITEM_EFF_SP_ID, eAmount::Normal,
     eSub::No, true, eChr_Sts::SP},
    {eItemEff::SP_Heal, ITEM_EFF_SP_HEAL_SORT_ID, ITEM_EFF_SP_HEAL_NAME_ID, ITEM_EFF_SP_HEAL_NAME_ID,
     ITEM_EFF_SP_HEAL_ID, eAmount::Normal, eSub::No, true, eChr_Sts::SP_Cure},
    {eItemEff::Exp, ITEM_EFF_EXP_SORT_ID, ITEM_EFF_EXP_NAME_ID, ITEM_EFF_EXP_NAME_ID, ITEM_EFF_EXP_ID, eAmount::Rate,
     eSub::No, true, eChr_Sts::None},
    {eItemEff::Gold, ITEM_EFF_GOLD_SORT_ID, ITEM_EFF_GOLD_NAME_ID, ITEM_EFF_GOLD_NAME_ID, ITEM_EFF_GOLD_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Drop, ITEM_EFF_DROP_SORT_ID, ITEM_EFF_DROP_NAME_ID, ITEM_EFF_DROP_NAME_ID, ITEM_EFF_DROP_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Heal_Plus, ITEM_EFF_HEAL_SORT_ID, ITEM_EFF_HEAL_NAME_ID, ITEM_EFF_HEAL_NAME_ID, ITEM_EFF_HEAL_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Dispel, ITEM_EFF_DISPEL_SORT_ID, ITEM_EFF_DISPEL_NAME_ID, ITEM_EFF_DISPEL_NAME_ID, ITEM_EFF_DISPEL_ID,
     eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Blood, ITEM_EFF_BLOOD_SORT_ID, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, ITEM_EFF_BLOOD_ID, eAmount::Other,
     eSub::No, false, eChr_Sts::None},
    {eItemEff::Auto_Heal, ITEM_EFF_AUTO_HEAL_SORT_ID, ITEM_EFF_AUTO_HEAL_NAME_ID, ITEM_EFF_AUTO_HEAL_NAME_ID,
     ITEM_EFF_AUTO_HEAL_ID, eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Boss_Dmg, NO_TEXT, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, ITEM_EFF_BOSS_ID, eAmount::Other, eSub::No, false,
     eChr_Sts::None},
    {eItemEff::Elem_Rst, ITEM_EFF_RST_ELEM_SORT_ID, ITEM_EFF_RST_ELEM_NAME_ID, ITEM_EFF_RST_ELEM_NAME_ID,
     ITEM_EFF_RST_ELEM_ID, eAmount::Rate, eSub::Elem, true, eChr_Sts::None},
    {eItemEff::Buf_Rst, ITEM_EFF_RST_BUF_SORT_ID, ITEM_EFF_RST_BUF_NAME_ID, ITEM_EFF_RST_BUF_NAME_ID,
     ITEM_EFF_RST_BUF_ID, eAmount::Rate, eSub::Buf, false, eChr_Sts::None},
    {eItemEff::Skl_Power_Up, ITEM_EFF_SKL_POW_UP_SORT_ID, ITEM_EFF_SKL_POW_UP_NAME_ID,
     ITEM_EFF_SKL_POW_UP_NAME_SHORT_ID, ITEM_EFF_SKL_POW_UP_ID, eAmount::Normal, eSub::No, true, eChr_Sts::None},
    {eItemEff::Skl_Consume_SP_Down, ITEM_EFF_SKL_SP_DOWN_SORT_ID, ITEM_EFF_SKL_SP_DOWN_NAME_ID,
     ITEM_EFF_SKL_SP_DOWN_NAME_ID, ITEM_EFF_SKL_SP_DOWN_ID, eAmount::Normal, eSub::No, true, eChr_Sts::None},
    {eItemEff::Skl_Elem_Add, NO_TEXT, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, NO_TEXT, eAmount::Other, eSub::No, false,
     eChr_Sts::None},
    {eItemEff::Skl_Absolute_Hit, ITEM_EFF_SKL_ABS_HIT_SORT_ID, ITEM_EFF_SKL_ABS_HIT_NAME_ID,
     ITEM_EFF_SKL_ABS_HIT_NAME_ID, ITEM_EFF_SKL_ABS_HIT_ID, eAmount::Other, eSub::No, true, eChr_Sts::None},
    {eItemEff::Skl_SubEff_Rate_Up, ITEM_EFF_SKL_SUB_RATE_UP_SORT_ID, ITEM_EFF_SKL_SUB_RATE_UP_NAME_ID,
     ITEM_EFF_SKL_SUB_RATE_UP_NAME_ID, ITEM_EFF_SKL_SUB_RATE_UP_ID, eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Skl_Buf_Turn_Add, ITEM_EFF_SKL_BUF_TURN_SORT_ID, ITEM_EFF_SKL_BUF_TURN_NAME_ID,
     ITEM_EFF_SKL_BUF_TURN_NAME_SHORT_ID, ITEM_EFF_SKL_BUF_TURN_ID, eAmount::Other, eSub::BufSide, true,
     eChr_Sts::None},
    {eItemEff::Skl_Power_Up_Rate, ITEM_EFF_SKL_POW_UP_RATE_SORT_ID, ITEM_EFF_SKL_POW_UP_NAME_ID,
     ITEM_EFF_SKL_POW_UP_NAME_SHORT_ID, ITEM_EFF_SKL_POW_UP_RATE_ID, eAmount::Rate, eSub::No, true, eChr_Sts::None},
    {eItemEff::Skl_Power_Up_Elem, ITEM_EFF_SKL_POW_UP_ELEM_SORT_ID, ITEM_EFF_SKL_POW_UP_ELEM_NAME_ID,
     ITEM_EFF_SKL_POW_UP_ELEM_NAME_SHORT_ID, ITEM_EFF_SKL_POW_UP_ELEM_ID, eAmount::Normal, eSub::Elem, true,
     eChr_Sts::None},
    {eItemEff::Skl_Power_Up_Elem_Rate, ITEM_EFF_SKL_POW_UP_ELEM_RATE_SORT_ID, ITEM_EFF_SKL_POW_UP_ELEM_NAME_ID,
     ITEM_EFF_SKL_POW_UP_ELEM_NAME_SHORT_ID, ITEM_EFF_SKL_POW_UP_ELEM_RATE_ID, eAmount::Rate, eSub::Elem, true,
     eChr_Sts::None},
    {eItemEff::Skl_Power_Up_Range, ITEM_EFF_SKL_POW_UP_RANGE_SORT_ID, ITEM_EFF_SKL_POW_UP_RANGE_NAME_ID,
     ITEM_EFF_SKL_POW_UP_RANGE_NAME_SHORT_ID, ITEM_EFF_SKL_POW_UP_RANGE_ID, eAmount::Normal, eSub::Range, true,
     eChr_Sts::None},
    {eItemEff::Skl_Power_Up_Range_Rate, ITEM_EFF_SKL_POW_UP_RANGE_RATE_SORT_ID, ITEM_EFF_SKL_POW_UP_RANGE_NAME_ID,
     ITEM_EFF_SKL_POW_UP_RANGE_NAME_SHORT_ID, ITEM_EFF_SKL_POW_UP_RANGE_RATE_ID, eAmount::Rate, eSub::Range, true,
     eChr_Sts::None},
    {eItemEff::Skl_Heal_Power_Up, ITEM_EFF_SKL_HEAL_POW_UP_SORT_ID, ITEM_EFF_SKL_HEAL_POW_UP_NAME_ID,
     ITEM_EFF_SKL_HEAL_POW_UP_NAME_SHORT_ID, ITEM_EFF_SKL_HEAL_POW_UP_ID, eAmount::Normal, eSub::No, true,
     eChr_Sts::None},
    {eItemEff::Skl_Heal_Power_Up_Rate, ITEM_EFF_SKL_HEAL_POW_UP_RATE_SORT_ID, ITEM_EFF_SKL_HEAL_POW_UP_NAME_ID,
     ITEM_EFF_SKL_HEAL_POW_UP_NAME_SHORT_ID, ITEM_EFF_SKL_HEAL_POW_UP_RATE_ID, eAmount::Rate, eSub::No, false,
     eChr_Sts::None},
};
/// Used for numbers between the kinds and beyond the last one.
constexpr Kind NO_KIND = {eItemEff::None, NO_TEXT, ITEM_EFF_NONE_ID, ITEM_EFF_NONE_ID, NO_TEXT, eAmount::Other,
                          eSub::No,       true,    eChr_Sts::None};

// Finds the row without a search, through an array of pointers that is built at compile time.
const Kind& Of(eItemEff eff) {
    static constexpr auto BY_NUMBER = [] {
        // Slots are shifted by one so that -1 lands in slot 0. The numbers -1 to Max - 1 therefore
        // need Max + 1 slots. The braces set them all to null, which marks the gaps that no row
        // fills.
        std::array<const Kind*, static_cast<size_t>(eItemEff::Max) + 1> found{};
        // A row whose Eff lay outside that span would stop the build, as the array is a constant
        // expression.
        for (const Kind& kind : KINDS) found[static_cast<size_t>(static_cast<int>(kind.Eff) + 1)] = &kind;
        return found;
    }();
    // The shift must match the one used for filling. A number below -1 wraps: -2 gives -1, which
    // as size_t is huge and fails the size test below.
    const auto number = static_cast<size_t>(static_cast<int>(eff) + 1);
    return number < BY_NUMBER.size() && BY_NUMBER[number] ? *BY_NUMBER[number] : NO_KIND;
}

// Single buffs and buff groups come in the same int but belong to two enums, so IsGroup has to be
// asked before the cast.
std::u16string BuffName(int type) {
    if (eBuf_Ext_Ext::IsGroup(type)) return eBuf_Ext_Ext::GetName(static_cast<Util_Game::eBuf_Ext>(type));
    return eBuf_Ext::GetName(static_cast<Util_Game::eBuf>(type));
}

/// Puts the type's name into a text. `both` is the text id for helpful and harmful buffs together.
std::u16string WithType(const std::u16string& text, eSub sub, int type, int both = BUFF_ALL_NAME_ID) {
    // One placeholder at most is replaced, the one that fits the kind. For eSub::No the text comes
    // back unchanged and the type is ignored.
    switch (sub) {
        case eSub::Elem:
            return Util::ReplaceText(text, u"【属性】", eElem_Ext::GetName(static_cast<Util_Game::eElem>(type)));
        case eSub::Buf:
            return Util::ReplaceText(text, u"【バフ】", BuffName(type));
        case eSub::BufSide:
            // Only the sign of the type counts: 2 gives the text for helpful buffs, -1 the one for
            // harmful buffs, and 0 the text that the caller passed as `both`.
            return Util::ReplaceText(text, u"【バフ】",
                                     GetLocaleText(type > 0   ? BUFF_PLUS_NAME_ID
                                                   : type < 0 ? BUFF_MINUS_NAME_ID
                                                              : both));
        case eSub::Range:
            // Works as a flag: 0 names the single range, and any other number the range of all.
            return Util::ReplaceText(text, u"【範囲】",
                                     GetLocaleText(type != 0 ? SKL_RANGE_ALL_ID : SKL_RANGE_SINGLE_ID));
        default:
            return text;
    }
}

}  // namespace

// Takes no type, so resistance to fire and resistance to water share one sort name.
std::u16string eItemEff_Ext::GetSortName(eItemEff _e) { return GetLocaleText(Of(_e).SortName); }

// `_v1` is the type, not an amount. It has no influence on kinds whose Sub is No.
std::u16string eItemEff_Ext::GetName(eItemEff _eff, int _v1) {
    return WithType(GetLocaleText(Of(_eff).Name), Of(_eff).Sub, _v1);
}

// Differs from GetName in two ways: it reads the ShortName column, which repeats the Name id for
// many kinds, and for Skl_Buf_Turn_Add with type 0 it uses the second text for all buffs.
std::u16string eItemEff_Ext::GetShortName(eItemEff _eff, int _v1) {
    return WithType(GetLocaleText(Of(_eff).ShortName), Of(_eff).Sub, _v1, BUFF_ALL_NAME_2_ID);
}

// `_v1` is the type and `_v2` the signed amount. The amount goes in first, then the name of the
// type, and the sign is put right last.
std::u16string eItemEff_Ext::GetEqpText(eItemEff _eff, int _v1, int _v2) {
    const std::u16string line = Util::ReplaceText(GetLocaleText(Of(_eff).Line), u"【値】", Util::ToText(_v2));
    const std::u16string text = WithType(line, Of(_eff).Sub, _v1);
    // The text brings its own plus and a negative number its own minus. For -5 the line "攻撃力 +-5"
    // becomes "攻撃力 -5", while 5 and 0 keep the plus.
    return _v2 < 0 ? Util::ReplaceText(text, u"+", u"") : text;
}

bool eItemEff_Ext::EffectTypeIsRate(eItemEff _e) { return Of(_e).Amount == eAmount::Rate; }
bool eItemEff_Ext::EffectTypeIsNormal(eItemEff _e) { return Of(_e).Amount == eAmount::Normal; }
bool eItemEff_Ext::IsSortIncluding(eItemEff _e) { return Of(_e).InSort; }
// HP and HP_Rate both give eChr_Sts::HP. A caller that applies the amount must also ask
// EffectTypeIsRate.
eChr_Sts eItemEff_Ext::GetStatusType(eItemEff _e) { return Of(_e).Status; }
// Goes by the row's status, whereas IsStatusEffect in the header goes by the order of the enum, so
// the two can't stand in for each other.
bool eItemEff_Ext::IsStatus(eItemEff _e) { return GetStatusType(_e) != eChr_Sts::None; }

// One row is enough for the test, since both effects are the same by then. HP with types 0 and 3
// is equal; Elem_Rst with two different types is not.
bool eItemEff_Ext::IsEqual(eItemEff _eff, int _type, eItemEff _tgt_eff, int _tgt_type) {
    return _eff == _tgt_eff && (Of(_eff).Sub == eSub::No || _type == _tgt_type);
}

// Compares effect and type only. The amount plays no part, so a +5 and a +10 of the same effect
// match.
bool Util_Game::sItemEff::IsMatch(eItemEff _tgt_eff, int _tgt_type) const {
    return eItemEff_Ext::IsEqual(m_eff, m_eff_type, _tgt_eff, _tgt_type);
}

std::u16string Util_Game::sItemEff::GetName(bool _short_name) const {
    return _short_name ? eItemEff_Ext::GetShortName(m_eff, m_eff_type) : eItemEff_Ext::GetName(m_eff, m_eff_type);
}

// The caller supplies the amount, and `_add` is shown as the whole figure.
std::u16string Util_Game::sItemEff::GetEqpText(int _add) const {
    return eItemEff_Ext::GetEqpText(m_eff, m_eff_type, _add);
}
