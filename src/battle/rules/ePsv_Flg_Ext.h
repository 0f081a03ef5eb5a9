#pragma once

#include <string>

#include "battle/rules/BattleEnums.h"

class BattleRules;
class Chr_Root;

/// Evaluates all battle conditions.
class ePsv_Flg_Ext {
public:
    /// Tests a condition on `chr` for the given user. `_psv_chr_p` and `_psv_slot_p` select the copy of its event
    /// records.
    static bool IsFlg(eBtl_PsvFlg _e, const Chr_Root& _chr, int _val, int _psv_chr_p, int _psv_slot_p,
                      const BattleRules& _btl, bool _user_aly, int _user_p);
    /// Uses up the event that satisfied a condition, in this passive's copy only. Conditions on a state have no event.
    static void Reset(eBtl_PsvFlg _e, Chr_Root& _chr, int _val, int _psv_chr_p, int _psv_slot_p);
    /// Returns the condition in words; empty for most kinds.
    static std::u16string GetString(eBtl_PsvFlg _e, int _val);
};
