#pragma once

#include "battle/rules/BattleEnums.h"

/// How the families of target lists belong together: each has one for conditions and one for effects.
class eTgtList_Ext {
public:
    /// Returns the list whose sub-list 0 holds the targets of the first effect.
    static constexpr eBtl_TgtList GetP_Eff_1(eBtl_TgtList _e) { return ROWS[static_cast<int>(_e)].m_eff_1; }
    /// Returns the condition list that belongs to a list.
    static constexpr eBtl_TgtList GetP_Flg(eBtl_TgtList _e) { return ROWS[static_cast<int>(_e)].m_flg; }
    /// Returns true if a satisfied condition uses up the event that satisfied it.
    static constexpr bool IsFlgReset(eBtl_TgtList _e) {
        return _e == eBtl_TgtList::Psv_Flg || _e == eBtl_TgtList::Psv_Proc;
    }
    /// Returns true if the list ignores targets that a script fixed; only a skill effect's condition uses them.
    static constexpr bool IsSkipFixTgt(eBtl_TgtList _e) { return _e != eBtl_TgtList::Skl_Flg; }
    /// Returns true for condition lists, which have no other condition list to copy targets from.
    static constexpr bool IsSkipFlgTgt(eBtl_TgtList _e) {
        return _e == eBtl_TgtList::Skl_Flg || _e == eBtl_TgtList::Psv_Flg || _e == eBtl_TgtList::Act_Flg;
    }

private:
    struct sRow {
        eBtl_TgtList m_eff_1, m_flg;
    };
    static constexpr sRow ROWS[] = {
        {eBtl_TgtList::Skl_Proc, eBtl_TgtList::Skl_Flg}, {eBtl_TgtList::Skl_Proc, eBtl_TgtList::Skl_Flg},
        {eBtl_TgtList::Psv_Proc, eBtl_TgtList::Psv_Flg}, {eBtl_TgtList::Psv_Proc, eBtl_TgtList::Psv_Flg},
        {eBtl_TgtList::Skl_Flg, eBtl_TgtList::Skl_Flg},  {eBtl_TgtList::Skl_Flg, eBtl_TgtList::Act_Flg},
        {eBtl_TgtList::Skl_Flg, eBtl_TgtList::Skl_Flg},
    };
};
