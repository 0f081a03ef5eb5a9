#pragma once

#include "battle/rules/BattleEnums.h"

class eTgt_Ext {
public:
    /// Returns true if every combatant of this kind must satisfy the condition; one that fails empties the list.
    static constexpr bool IsAllEqual(eBtl_Tgt _e) {
        return _e == eBtl_Tgt::Aly_All || _e == eBtl_Tgt::Aly_Alive_All || _e == eBtl_Tgt::Aly_Dead_All ||
               _e == eBtl_Tgt::Eny_All || _e == eBtl_Tgt::Eny_Alive_All || _e == eBtl_Tgt::Eny_Dead_All;
    }
    /// Returns true for kinds that a dead user may still use.
    static constexpr bool IsSelfDead(eBtl_Tgt _e) {
        return _e == eBtl_Tgt::Self || _e == eBtl_Tgt::Self_Killer || _e == eBtl_Tgt::Self_AtkTgt;
    }
};
