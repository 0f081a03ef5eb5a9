/*
 * Holds the time in one shared record that Advance moves on step by step. At scale 0, Now stands
 * still while Real and Frame go on.
 */
#include "platform/object/Clock.h"

namespace {

struct Times {
    double Now = 0, Real = 0;
    float Delta = 0, RealDelta = 0, Scale = 1;
    long Frame = 0;
};
Times s_times;

}  // namespace

double Clock::Now() { return s_times.Now; }
double Clock::RealTime() { return s_times.Real; }
float Clock::Delta() { return s_times.Delta; }
float Clock::RealDelta() { return s_times.RealDelta; }
float Clock::Scale() { return s_times.Scale; }
void Clock::SetScale(float scale) { s_times.Scale = scale < 0 ? 0 : scale; }
long Clock::Frame() { return s_times.Frame; }
// This also puts the scale back to 1.
void Clock::Reset() { s_times = {}; }

void Clock::Advance(float real_seconds) {
    Times& t = s_times;
    t.RealDelta = real_seconds;
    // For example, 0.02 seconds at scale 0.5 give 0.01.
    t.Delta = real_seconds * t.Scale;
    t.Real += t.RealDelta;
    t.Now += t.Delta;
    ++t.Frame;
}
