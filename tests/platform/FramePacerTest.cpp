/*
 * Feeds the pacer with simulated picture times and counts the steps it hands out, without a real
 * clock. Slow, fast and uneven pictures must all come to about 1200 steps in 20 seconds.
 */
#include "platform/FramePacer.h"

#include <gtest/gtest.h>

namespace {

TEST(FramePacerTest, GivesSixtyStepsASecond) {
    constexpr double SECONDS = 20;
    const struct {
        // For example, 60 ms hold 3.6 steps, so one picture may need 4.
        double Pass, Jitter;  // milliseconds that a picture takes
        int Most;             // steps for one picture
    } cases[] = {{1, 0, 1}, {6.94, 0, 1}, {15.1, 0, 1}, {1000.0 / 60, 1.5, 1}, {17.7, 0, 2}, {33.3, 0, 2}, {60, 0, 4}};
    for (const auto& [pass, jitter, most] : cases) {
        FramePacer pacer;
        int total = pacer.Advance(0), pictures = 0, sleeps = 0;
        for (double now = 0, passed = pass / 1000; now < SECONDS; now += passed) {
            const int steps = pacer.Advance(passed);
            total += steps;
            ASSERT_LE(steps, most) << pass;
            if (steps == 0) ++sleeps;
            // Without a step no picture is drawn, so the time asked for passes instead.
            passed = steps == 0 ? pacer.TimeToNextStep() : (pass + (++pictures % 2 ? jitter : -jitter)) / 1000;
        }
        EXPECT_NEAR(total, SECONDS * 60, 5) << pass;
        EXPECT_LE(sleeps, jitter > 0 ? 0 : pictures + 1) << pass;
    }
}

TEST(FramePacerTest, DoesNotCatchUpWithALongStall) {
    FramePacer pacer;
    EXPECT_EQ(pacer.Advance(5.001), FramePacer::MOST_STEPS);
    // The rest of the stall is dropped, not saved up.
    EXPECT_EQ(pacer.Advance(0.001), 0);
}

}  // namespace
