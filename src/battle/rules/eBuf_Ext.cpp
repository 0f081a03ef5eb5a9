/*
 * Answers questions about a buff kind from one constant table with a row per kind. The getters
 * look up their row through RuleOf and fall back to a neutral value, such as -1, when the kind has
 * no row, so `None` may be passed. GetArrayIndex works from the order of the enum instead of the
 * table. The two text getters also fetch localized text, and GetHelpText looks up its number in
 * the master data.
 */
#include "battle/rules/eBuf_Ext.h"

#include <cstdlib>

#include "app/base/ConstantName.h"
#include "app/base/FastString.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"

using namespace ConstantName;
using namespace LocaleTextNames;

namespace {

using eRst = Util_Game::eSkl_Eff_FlgSts;
using eConstant = LoadDataManager::eConstant;

// Marks a row whose help text has no constant to look up; it must differ from every real eConstant
// value.
constexpr auto NO_CONSTANT = static_cast<eConstant>(-1);

struct sRule {
    bool m_is_tick;
    eRst m_rst;
    int m_eff_id;
    int m_icon_p;
    int m_name_id;
    int m_help_id;
    eConstant m_help_val;
};

// The value of a kind is its index here, so the rows must stay in the order of eBuf; a swapped
// pair would still compile and give both kinds the wrong rules.
constexpr sRule RULES[] = {
    {false, eRst::None, -1, 0, BUFF_ATK_UP_NAME_ID, HELP_BUFF_P_ATK_ID, eConstant::Buf_Atk_Up},
    {false, eRst::None, -1, 1, BUFF_DEF_UP_NAME_ID, HELP_BUFF_P_DEF_ID, eConstant::Buf_Def_Up},
    {false, eRst::None, -1, 2, BUFF_SPD_UP_NAME_ID, HELP_BUFF_P_SPD_ID, eConstant::Buf_Spd_Up},
    {false, eRst::None, -1, 3, BUFF_DODGE_UP_NAME_ID, HELP_BUFF_P_DODGE_ID, eConstant::Buf_Dodge_Up},
    {false, eRst::None, -1, 4, BUFF_CR_UP_NAME_ID, HELP_BUFF_P_CR_ID, eConstant::Buf_CR_Up},
    {true, eRst::None, EFF_BUF_AUTO_HEAL, 8, BUFF_AUTOCURE_NAME_ID, HELP_BUFF_P_AUTO_HEAL_ID, eConstant::Buf_Auto_Heal},
    {false, eRst::None, -1, 9, BUFF_PROTECT_NAME_ID, HELP_BUFF_P_PROTECT_ID, NO_CONSTANT},
    {false, eRst::None, -1, 10, BUFF_INVISIBLE_NAME_ID, HELP_BUFF_P_INVISIBLE_ID, NO_CONSTANT},
    {false, eRst::None, -1, 5, BUFF_ATK_DOWN_NAME_ID, HELP_BUFF_M_ATK_ID, eConstant::Buf_Atk_Down},
    {false, eRst::None, -1, 6, BUFF_DEF_DOWN_NAME_ID, HELP_BUFF_M_DEF_ID, eConstant::Buf_Def_Down},
    {false, eRst::None, -1, 7, BUFF_SPD_DOWN_NAME_ID, HELP_BUFF_M_SPD_ID, eConstant::Buf_Spd_Down},
    {false, eRst::Rst_Sleep, EFF_BUF_SLEEP, 11, BUFF_SLEEP_NAME_ID, HELP_BUFF_M_SLEEP_ID, NO_CONSTANT},
    {false, eRst::Rst_Silence, -1, 12, BUFF_SILENT_NAME_ID, HELP_BUFF_M_SILENCE_ID, NO_CONSTANT},
    {true, eRst::Rst_Poison, EFF_BUF_POISON, 13, BUFF_POISON_NAME_ID, HELP_BUFF_M_POISON_ID, eConstant::Buf_Poison},
    {true, eRst::Rst_Bomb, EFF_BUF_BOMB, 14, BUFF_BOMB_NAME_ID, HELP_BUFF_M_BOMB_ID, NO_CONSTANT},
    {false, eRst::Rst_Heal_Block, -1, 15, BUFF_HEALBLOCK_NAME_ID, HELP_BUFF_M_HEAL_BLOCK_ID, NO_CONSTANT},
};

// Catches a kind added to eBuf without a row, for which RuleOf would read past the end of the
// table.
static_assert(std::size(RULES) == static_cast<size_t>(Util_Game::eBuf::None));

const sRule* RuleOf(Util_Game::eBuf e) { return eBuf_Ext::IsKind(e) ? &RULES[static_cast<int>(e)] : nullptr; }

}  // namespace

int eBuf_Ext::GetArrayIndex(eBuf _e) {
    if (!IsKind(_e)) return -1;
    // Relies on all good kinds standing before Debuf_Atk in the enum.
    return _e < eBuf::Debuf_Atk ? Util_Game::BUF_TYPE_GOOD : Util_Game::BUF_TYPE_BAD;
}

bool eBuf_Ext::IsTick(eBuf _e) {
    const sRule* rule = RuleOf(_e);
    return rule && rule->m_is_tick;
}

Util_Game::eSkl_Eff_FlgSts eBuf_Ext::GetRstType(eBuf _e) {
    const sRule* rule = RuleOf(_e);
    return rule ? rule->m_rst : eRst::None;
}

int eBuf_Ext::GetEffID(eBuf _e) {
    const sRule* rule = RuleOf(_e);
    return rule ? rule->m_eff_id : -1;
}

int eBuf_Ext::GetIconP(eBuf _e) {
    const sRule* rule = RuleOf(_e);
    return rule ? rule->m_icon_p : -1;
}

std::u16string eBuf_Ext::GetName(eBuf _e) {
    const sRule* rule = RuleOf(_e);
    return GetLocaleText(rule ? rule->m_name_id : NO_TEXT);
}

std::u16string eBuf_Ext::GetHelpText(eBuf _e) {
    const sRule* rule = RuleOf(_e);
    if (!rule) return {};
    const int val =
        rule->m_help_val == NO_CONSTANT ? 0 : LoadDataManager::Instance()->Const_Get_Value_Int(rule->m_help_val);
    FastString number;
    // The sign is dropped, so a constant of -20 shows as 20.
    number.Append(std::abs(val));
    return FastString().Set(GetLocaleText(rule->m_help_id)).Replace(u"【置換：値】", number.View()).ToString();
}
