#pragma once

#include "platform/object/Random.h"

/// Whether the battle darkens the scene for this use. A value of 1000 + x always does on the first use, otherwise it
/// is the chance in percent.
inline bool ShowsBlackOut(int value, int use_count) {
    constexpr int FIRST_ALWAYS = 1000;
    if (use_count <= 1 && value > FIRST_ALWAYS) return true;
    const int chance = value % FIRST_ALWAYS;
    return chance >= 100 || Random::Int(0, 100) < chance;
}
