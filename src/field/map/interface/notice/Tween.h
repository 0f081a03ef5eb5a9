#pragma once

#include "platform/object/Clock.h"
#include "platform/object/Task.h"

/// Calls `apply` once a frame with a rate that goes from 0 to exactly 1 in that many seconds of game time.
template <class Apply>
Task Tween(float seconds, Apply apply) {
    for (const Ramp ramp(Clock::Now(), seconds); !ramp.Done(Clock::Now());) {
        apply(ramp.Rate(Clock::Now()));
        co_yield -1;
    }
    apply(1.0f);
}

inline Task Pause(float seconds) {
    return Tween(seconds, [](float) {});
}
