/*
 * Steps a value along a clock-driven ramp, yielding after each step until time is up.
 */
#include "field/chara/motion/TimedChange.h"

#include "platform/object/Clock.h"

Task TimedChange(float _seconds, std::function<void(float)> _set) {
    for (const Ramp way(Clock::Now(), _seconds); !way.Done(Clock::Now()); co_yield -1) _set(way.Rate(Clock::Now()));
    _set(1);
}
