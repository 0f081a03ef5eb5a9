/*
 * Sums the effects of a quartz from the master data into one entry per effect and type. The
 * constructor first adds the effects from the item's slots to the base, then walks the levels and
 * adds what they bring to the growth. Find looks up or creates the entries, and the growth mode
 * decides whether a level may create one.
 */
#include "quartz/QuartzEffectSum.h"

#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "masterdata/eItemEff_Ext.h"
#include "savedata/SaveEnums.h"

namespace {
constexpr int LEAST_LEVELS_TO_LIST = 3;  // the growth of a quartz with two levels is left to its growth list
}  // namespace

QuartzEffectSum::QuartzEffectSum(int _id, int _level, eGrowth _growth) : m_growth(_growth) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    constexpr eItem_Type KIND = eItem_Type::Quartz;
    for (int slot = 0; slot < TableLayout::ITEM_EFFECT_LEN; ++slot) {
        // Slots with the same effect and type add up in one entry.
        if (sEntry* entry = Find(load_m.Item_GetEff(KIND, _id, slot), load_m.Item_GetEff_Type(KIND, _id, slot), true)) {
            entry->m_base += load_m.Item_GetEff_Val(KIND, _id, slot);
        }
    }

    const bool lists_all = _growth == eGrowth::ListsAll;
    const int grow = load_m.Quartz_GetItemGrow(_id), max_level = load_m.Quartz_GetMaxLevel(_id);
    if (grow < 0 || (lists_all && max_level < LEAST_LEVELS_TO_LIST)) return;
    // Level 1 is the starting state, so growth begins with the step to level 2.
    for (int level = 2; level <= max_level; ++level) {
        const int step = TableLayout::StepToLevel(level);
        // Called even for levels not yet reached: with ListsAll, an effect first gained at level 5
        // is listed at level 3 with a growth of 0.
        sEntry* const entry =
            Find(load_m.ItemGrow_GetItemEff(grow, step), load_m.ItemGrow_GetVal(grow, step), lists_all);
        if (entry && level <= _level) entry->m_growth += load_m.ItemGrow_GetAdd(grow, step);
    }
}

QuartzEffectSum::sEntry* QuartzEffectSum::Find(Util_Game::eItemEff _eff, int _type, bool _may_add) {
    if (_eff <= Util_Game::eItemEff::None_1) return nullptr;
    // In this mode the types of a status effect share one entry.
    const bool ignores_type = m_growth == eGrowth::ListsAll && eItemEff_Ext::IsStatus(_eff);
    const Util_Game::sItemEff key{_eff, ignores_type ? -1 : _type};
    const auto found = std::ranges::find(m_entries, key, &sEntry::m_key);
    if (found != m_entries.end()) return &*found;
    // Adding an entry may move the others, so a returned pointer is good just until the next call.
    return _may_add ? &m_entries.emplace_back(key) : nullptr;
}
