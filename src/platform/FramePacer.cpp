#include "platform/FramePacer.h"

#include <algorithm>

namespace {

// A single step may come this much early. Without it, the jitter of a 60 Hz display would give no step in one picture
// and two in the next.
constexpr double EARLY = FramePacer::STEP / 5;

}  // namespace

int FramePacer::Advance(double passed) {
    m_owed += passed;
    if (m_owed < STEP - EARLY) return 0;
    const int steps = std::max(1, static_cast<int>(m_owed / STEP));
    m_owed -= steps * STEP;
    return std::min(steps, MOST_STEPS);
}
