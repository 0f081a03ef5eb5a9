#pragma once

#include <algorithm>
#include <cstdint>

#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "masterdata/eItemEff_Ext.h"
#include "savedata/SaveEnums.h"

/// Calls `_func(effect, type, amount)` for all that an item does: its own two effects, then what each level has added
/// to a quartz. Level 1 and below add nothing.
template <class Func>
void ForEachItemEff(eItem_Type _e, int _row, int _level, const Func& _func) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    for (int slot = 0; slot < TableLayout::ITEM_EFFECT_LEN; ++slot) {
        _func(load_m.Item_GetEff(_e, _row, slot), load_m.Item_GetEff_Type(_e, _row, slot),
              load_m.Item_GetEff_Val(_e, _row, slot));
    }
    const int grow = _e == eItem_Type::Quartz ? load_m.Quartz_GetItemGrow(_row) : -1;
    if (grow == -1) return;
    const int last_step = TableLayout::StepToLevel(std::min(std::max(_level, 1), load_m.Quartz_GetMaxLevel(_row)));
    for (int step = 0; step <= last_step; ++step) {
        _func(load_m.ItemGrow_GetItemEff(grow, step), load_m.ItemGrow_GetVal(grow, step),
              load_m.ItemGrow_GetAdd(grow, step));
    }
}

/// Returns an item's total for one effect.
inline int64_t SumItemEff(eItem_Type _e, int _row, int _level, Util_Game::eItemEff _tgt_eff, int _tgt_type) {
    int64_t sum = 0;
    ForEachItemEff(_e, _row, _level, [&](Util_Game::eItemEff eff, int type, int val) {
        if (eItemEff_Ext::IsEqual(eff, type, _tgt_eff, _tgt_type)) sum += val;
    });
    return sum;
}
