#pragma once

#include <iterator>

#include "platform/object/Random.h"

/// The random numbers of a random play. They are apart from the game's, so that neither shifts the other's.
class Dice {
public:
    explicit Dice(uint64_t seed) : m_source(seed) {}

    /// Both ends are included.
    int Between(int least, int most) { return m_source.Int(least, most + 1); }
    float Float(float least, float most) { return m_source.Float(least, most); }
    bool Percent(int chance) { return Between(1, 100) <= chance; }
    uint64_t Seed() { return static_cast<uint64_t>(Between(1, 1'000'000'000)); }
    /// The list must not be empty.
    template <class List>
    auto OneOf(const List& list) {
        return std::data(list)[m_source.Int(0, static_cast<int>(std::size(list)))];
    }

private:
    SeededRandom m_source;
};
