#pragma once

#include <cstdint>

/// Where random numbers come from. Tests put a list of their own in its place.
class RandomSource {
public:
    virtual ~RandomSource() = default;
    /// Uniform in [a, b); only asked when a < b.
    virtual int Int(int a, int b) = 0;
    /// In the closed range; only asked when a < b.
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

/// The one source of chance for the whole program.
class Random {
public:
    /// Uniform in [a, b), and a when b <= a.
    static int Int(int a, int b);
    /// In the closed range, and a when b <= a.
    static float Float(float a, float b);
    static void Seed(uint64_t seed);
    /// Null puts the program's own source back. Answers the one that was set before, or null.
    static RandomSource* Replace(RandomSource* source);
};
