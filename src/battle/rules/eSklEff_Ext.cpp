/*
 * Sorts skill effects into groups and finds the words for the statuses that lasting flags change.
 * Both tasks lean on the order of enums: effects are classed by ranges, and a buff effect is
 * turned into its buff by its distance from A_Buf_Atk. For a status that resists one buff kind,
 * ResistedBy searches the rules of eBuf_Ext from status to kind, and the name is built from that
 * kind's name.
 */
#include "battle/rules/eSklEff_Ext.h"

#include "app/base/FastString.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/rules/eBuf_Ext.h"

namespace {

using eSkl_Eff = Util_Game::eSkl_Eff;
using eFlgSts = Util_Game::eSkl_Eff_FlgSts;

bool IsBetween(eSkl_Eff e, eSkl_Eff first, eSkl_Eff last) { return e >= first && e <= last; }

/// Returns the kind that only this status resists, or `None`.
Util_Game::eBuf ResistedBy(eFlgSts e) {
    using Util_Game::eBuf;
    // Without this line the search would stop at kind 0, whose rule also has None.
    if (e == eFlgSts::None) return eBuf::None;  // it stands for kinds that no status resists
    // Kinds are tried in ascending order, and the loop ends at eBuf::None if no rule has the
    // status.
    int kind = 0;
    while (static_cast<eBuf>(kind) != eBuf::None && eBuf_Ext::GetRstType(static_cast<eBuf>(kind)) != e) ++kind;
    return static_cast<eBuf>(kind);
}

int NameID(eFlgSts e) {
    namespace Names = LocaleTextNames;
    switch (e) {
        case eFlgSts::AT:
            return Names::BUFF_STS_ATK_ID;
        case eFlgSts::DF:
            return Names::BUFF_STS_DEF_ID;
        case eFlgSts::Spd:
            return Names::BUFF_STS_SPD_ID;
        case eFlgSts::Split:
            return Names::BUFF_STS_SPLIT_ID;
        case eFlgSts::Dodge:
            return Names::BUFF_STS_DODGE_ID;
        case eFlgSts::CR:
            return Names::BUFF_STS_CR_ID;
        case eFlgSts::CR_AT:
            return Names::BUFF_STS_CR_AT_ID;
        case eFlgSts::Dmg_Cut:
            return Names::BUFF_STS_DMG_CUT_ID;
        // Statuses that resist one kind need no case, since GetFlgStsName names them after that
        // kind.
        default:
            return -1;
    }
}

}  // namespace

Util_Game::eSkl_Eff_Group eSklEff_Ext::GetEffType(eSkl_Eff _e) {
    // The two effects named here count as Buf whatever GetBufType returns for them.
    if (GetBufType(_e) != Util_Game::eBuf::None || _e == eSkl_Eff::A_Change_Buf_Buf ||
        _e == eSkl_Eff::A_Buf_TwoWhichOne) {
        return eSkl_Eff_Group::Buf;
    }
    if (IsBetween(_e, eSkl_Eff::B_HP_Heal, eSkl_Eff::B_SP_Heal_KillCnt) ||
        IsBetween(_e, eSkl_Eff::B_Dmg, eSkl_Eff::B_Dmg_Tgt_Cnt_Rate) ||
        IsBetween(_e, eSkl_Eff::B_Death, eSkl_Eff::B_Chase_Rate_Add)) {
        return eSkl_Eff_Group::Proc;
    }
    return IsBetween(_e, eSkl_Eff::C_Sts, eSkl_Eff::C_Dmg_Disable) ? eSkl_Eff_Group::Flg : eSkl_Eff_Group::None;
}

Util_Game::eBuf eSklEff_Ext::GetBufType(eSkl_Eff _e) {
    if (!IsBetween(_e, eSkl_Eff::A_Buf_Atk, A_BUF_LAST)) return Util_Game::eBuf::None;
    // An effect 3 places after A_Buf_Atk gives the buff with the value 3, so the two enums must
    // grow together.
    return static_cast<Util_Game::eBuf>(static_cast<int>(_e) - static_cast<int>(eSkl_Eff::A_Buf_Atk));
}

std::u16string eSklEff_Ext::GetFlgStsName(eSkl_Eff_FlgSts _e) {
    const Util_Game::eBuf kind = ResistedBy(_e);
    if (kind == Util_Game::eBuf::None) return LocaleTextNames::GetLocaleText(NameID(_e));
    return FastString()
        .Set(LocaleTextNames::GetLocaleText(LocaleTextNames::ITEM_EFF_RST_BUF_NAME_ID))
        .Replace(u"【バフ】", eBuf_Ext::GetName(kind))
        .ToString();
}

std::u16string eSklEff_Ext::GetFlgStsPlus(eSkl_Eff_FlgSts _e, int _val) {
    const bool is_told = (_e >= eFlgSts::AT && _e <= eFlgSts::CR_AT) || ResistedBy(_e) != Util_Game::eBuf::None ||
                         _e == eFlgSts::Rst_Debuf;
    if (!is_told) return {};
    // Only a value above 0 takes the ADD text; 0 goes with the negative ones.
    return LocaleTextNames::GetLocaleText(_val > 0 ? LocaleTextNames::BUFF_STS_CHAIN_ADD_ID
                                                   : LocaleTextNames::BUFF_STS_CHAIN_SUB_ID);
}
