#pragma once

#include <string>

#include "app/base/Util_Game.h"

/// What the kinds of skill and passive effects have in common.
class eSklEff_Ext {
public:
    using eSkl_Eff = Util_Game::eSkl_Eff;
    using eSkl_Eff_Group = Util_Game::eSkl_Eff_Group;
    using eSkl_Eff_FlgSts = Util_Game::eSkl_Eff_FlgSts;

    /// Each kind of buff has an effect that gives it, in the same order.
    static constexpr auto A_BUF_LAST =
        static_cast<eSkl_Eff>(static_cast<int>(eSkl_Eff::A_Buf_Atk) + static_cast<int>(Util_Game::eBuf::None) - 1);

    static eSkl_Eff_Group GetEffType(eSkl_Eff _e);
    /// Returns the buff that an effect gives, or `None`.
    static Util_Game::eBuf GetBufType(eSkl_Eff _e);
    static bool IsDmg(eSkl_Eff _e) {
        return (_e >= eSkl_Eff::B_Dmg && _e <= eSkl_Eff::B_Dmg_Fix_HP) || _e == eSkl_Eff::B_Dmg_Tgt_Cnt_Rate;
    }
    static bool IsHeal(eSkl_Eff _e) { return _e >= eSkl_Eff::B_HP_Heal && _e <= eSkl_Eff::B_HP_Heal_AlyDead; }
    static bool IsSpHeal(eSkl_Eff _e) { return _e >= eSkl_Eff::B_SP_Heal && _e <= eSkl_Eff::B_SP_Heal_KillCnt; }
    /// Returns true if the effect targets the dead.
    static bool IsDeadSelect(eSkl_Eff _e) { return _e == eSkl_Eff::B_Revival; }
    static bool IsEvt(eSkl_Eff _e) { return _e == eSkl_Eff::B_Event || _e == eSkl_Eff::B_Event_NonView; }
    /// Returns true if a stacking lasting flag grows in its amount rather than in its status.
    static bool GetFlgValP(eSkl_Eff _e) {
        return (_e >= eSkl_Eff::C_Sts && _e <= eSkl_Eff::C_Sts_VeilCnt) || _e == eSkl_Eff::C_Sts_SklDup;
    }
    /// These return the name of the stat that a lasting flag changes, and the word for "more" or "less".
    static std::u16string GetFlgStsName(eSkl_Eff_FlgSts _e);
    static std::u16string GetFlgStsPlus(eSkl_Eff_FlgSts _e, int _val);
};
