#pragma once

#include <cstdint>

/// A source of random numbers. Tests substitute a fixed sequence.
class RandomSource {
public:
    virtual ~RandomSource() = default;
    /// Returns a uniform number in [a, b). Called only with a < b.
    virtual int Int(int a, int b) = 0;
    /// Returns a uniform number in [a, b]. Called only with a < b.
    virtual float Float(float a, float b) = 0;
};

/// A reproducible stream of numbers from a seed.
class SeededRandom : public RandomSource {
public:
    explicit SeededRandom(uint64_t seed = 1) : m_state(seed) {}
    int Int(int a, int b) override;
    float Float(float a, float b) override;

private:
    uint64_t Next();
    uint64_t m_state;
};

/// The random numbers of the whole program.
class Random {
public:
    /// Returns a uniform number in [a, b), or a if b <= a.
    static int Int(int a, int b);
    /// Returns a uniform number in [a, b], or a if b <= a.
    static float Float(float a, float b);
    static void Seed(uint64_t seed);
    /// Substitutes a source; null restores the built-in one. Returns the previous substitute, or null.
    static RandomSource* Replace(RandomSource* source);
};
