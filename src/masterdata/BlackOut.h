#pragma once

#include "platform/object/Random.h"

/// Returns true if the battle darkens the scene for this use. `value` is a chance in per cent; adding 1000 makes the
/// first use certain.
inline bool ShowsBlackOut(int value, int use_count) {
    constexpr int FIRST_ALWAYS = 1000;
    if (use_count <= 1 && value > FIRST_ALWAYS) return true;
    const int chance = value % FIRST_ALWAYS;
    return chance >= 100 || Random::Int(0, 100) < chance;
}
