/*
 * Both coroutines start their Ramp in the first step, so the time before that does not count.
 */
#include "platform/object/TimedChange.h"

#include "platform/object/Clock.h"

Task TimedChange(float seconds, std::function<void(float)> set) {
    for (const Ramp ramp(Clock::Now(), seconds); !ramp.Done(Clock::Now()); co_yield -1) set(ramp.Rate(Clock::Now()));
    set(1);
}

Task WaitSeconds(float seconds) {
    for (const Ramp ramp(Clock::Now(), seconds); !ramp.Done(Clock::Now());) co_yield -1;
}
