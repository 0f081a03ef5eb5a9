#pragma once

#include "platform/object/Random.h"

/// The random numbers of one dungeon floor. A saved run keeps only the seed, so a change to the order or the ranges of
/// the draws changes the floor under the feet of a player who loads such a save.
class FloorDice {
public:
    explicit FloorDice(int seed) : m_random(static_cast<uint64_t>(seed)) {}

    /// Returns a number from `low` up to, but not including, `high`; `low` when there is no such number.
    int Draw(int low, int high) { return high > low ? m_random.Int(low, high) : low; }
    /// Returns true in `chances` of 101 cases.
    bool Chance(int chances) { return Draw(0, 101) < chances; }

private:
    SeededRandom m_random;
};
