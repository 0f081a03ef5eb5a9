/*
 * Supplies the program's random numbers from one shared seeded generator, or from a substitute
 * while one is set. Seeding replaces only the built-in generator's state.
 */
#include "platform/object/Random.h"

namespace {

SeededRandom s_own;
RandomSource* s_replacement = nullptr;

RandomSource& Source() { return s_replacement ? *s_replacement : s_own; }

}  // namespace

uint64_t SeededRandom::Next() {
    m_state += 0x9E3779B97F4A7C15;
    uint64_t z = m_state;
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
    return z ^ (z >> 31);
}

int SeededRandom::Int(int a, int b) {
    // Widening first keeps the difference from overflowing int.
    const uint64_t range = static_cast<uint64_t>(int64_t(b) - a);
    // Scales the upper 32 bits to the range: 0x80000000 with range 10 gives 5.
    return static_cast<int>(a + static_cast<int64_t>((Next() >> 32) * range >> 32));
}

float SeededRandom::Float(float a, float b) {
    // Equals the largest 24-bit draw, so b itself can occur.
    constexpr double STEPS = (1 << 24) - 1;
    return static_cast<float>(a + (double(b) - a) * static_cast<double>(Next() >> 40) / STEPS);
}

int Random::Int(int a, int b) { return b <= a ? a : Source().Int(a, b); }
float Random::Float(float a, float b) { return b <= a ? a : Source().Float(a, b); }
void Random::Seed(uint64_t seed) { s_own = SeededRandom(seed); }
RandomSource* Random::Replace(RandomSource* source) {
    RandomSource* before = s_replacement;
    s_replacement = source;
    return before;
}
