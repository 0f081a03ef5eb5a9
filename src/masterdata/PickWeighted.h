#pragma once

#include "platform/object/Random.h"

/// Picks an index below `count` at random, by weight. Returns -1 if no index has a weight.
template <class Weight>
int PickWeighted(int count, Weight weight_of) {
    int sum = 0;
    for (int i = 0; i < count; ++i) sum += weight_of(i);
    const int drawn = Random::Int(0, sum);
    int passed = 0;
    for (int i = 0; i < count; ++i) {
        passed += weight_of(i);
        if (drawn < passed) return i;
    }
    return -1;
}
