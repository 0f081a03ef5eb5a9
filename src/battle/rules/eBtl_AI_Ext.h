#pragma once

#include <algorithm>

#include "battle/rules/BattleEnums.h"

/// What the levels of auto mode mean, which characters and enemies have in the columns `aiN`.
class eBtl_AI_Ext {
public:
    static constexpr int LEVEL_MAX = 4;

    /// Returns from how much of the HP down somebody is healed, or in how many of the turns skills assist or hinder, in
    /// per cent. 0 is never. Levels below 1 count as 1.
    static constexpr int GetPercent(eBtl_AI _e, int _level) {
        constexpr int HEAL[] = {30, 50, 70, 0}, OTHER[] = {0, 30, 60, 100};
        if (_level > LEVEL_MAX) return 0;
        return (_e == eBtl_AI::Heal ? HEAL : OTHER)[std::max(_level, 1) - 1];
    }
};
