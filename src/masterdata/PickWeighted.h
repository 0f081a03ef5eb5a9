#pragma once

#include "platform/object/Random.h"

/// A random number below `count`, each as likely as its weight; -1 when there is none with a weight.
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
