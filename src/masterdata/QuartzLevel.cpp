/*
 * Derives a quartz's level from its total experience, with every level costing the same.
 */
#include "masterdata/QuartzLevel.h"

#include <algorithm>

#include "masterdata/LoadDataManager.h"

int QuartzLevel::GetExpPerLevel(int _id) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int max = load_m.Quartz_GetMaxLevel(_id);
    // Level 1 is free, so 900 needed for 10 levels makes 100 each; fractions are cut off.
    return max > 1 ? load_m.Quartz_GetNeedEXP(_id) / (max - 1) : 0;
}

int QuartzLevel::GetLevel(int _id, int _exp) {
    const int per_level = GetExpPerLevel(_id);
    // At 100 per level, 250 gives 250 / 100 + 1 = 3.
    return per_level > 0 ? std::min(_exp / per_level + 1, LoadDataManager::Instance()->Quartz_GetMaxLevel(_id)) : 1;
}

int QuartzLevel::GetExpToNext(int _id, int _exp) {
    const int per_level = GetExpPerLevel(_id);
    // This also keeps a zero out of the modulo below.
    if (per_level <= 0 || GetLevel(_id, _exp) >= LoadDataManager::Instance()->Quartz_GetMaxLevel(_id)) return 0;
    return per_level - _exp % per_level;
}

int QuartzLevel::GetMaterialValue(int _id, int _exp) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // The rate is a percentage: 50 adds 125 for 250 experience.
    const float rate = load_m.Const_Get_Value(eConstant::Quartz_Exp_Extend_Rate);
    return load_m.Quartz_GetGetEXP(_id) + static_cast<int>(rate * static_cast<float>(_exp) / 100);
}
