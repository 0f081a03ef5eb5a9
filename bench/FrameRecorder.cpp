#include "FrameRecorder.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <ctime>

namespace {

double Milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// Returns the CPU time of all threads but this one. A software renderer fills its pixels on those.
double OtherThreadsMs() { return Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - Milliseconds(CLOCK_THREAD_CPUTIME_ID); }

/// Waits until the driver has finished the picture, and returns the time that this took.
TimeTaken FinishPicture() {
    const double wall = Milliseconds(CLOCK_MONOTONIC), cpu = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    glFinish();
    return {Milliseconds(CLOCK_MONOTONIC) - wall, Milliseconds(CLOCK_THREAD_CPUTIME_ID) - cpu};
}

}  // namespace

PlayOptions FrameRecorder::Options() {
    return {.Window = {1920, 1080}, .Measured = true, .AfterFrame = [this] { AfterFrame(); }};
}

void FrameRecorder::Record(Stretch stretch, const std::function<void()>& play) {
    m_stretches.push_back(std::move(stretch));
    m_is_recording = true;
    PrepareFrame();
    play();
    m_is_recording = false;
    PrepareFrame();
}

void FrameRecorder::AfterFrame() {
    const TimeTaken finish = FinishPicture();
    if (m_is_recording) {
        MeasuredFrame frame{Program::Stats(), {}};
        if (m_has_pixels) frame.Picture = frame.Stats.Drawing + finish + TimeTaken{0, OtherThreadsMs() - m_others_ms};
        m_stretches.back().Frames.push_back(frame);
    }
    PrepareFrame();
}

void FrameRecorder::PrepareFrame() {
    // A load's drawing is not compared with the title's, and its pixels would count as its own work.
    m_has_pixels = m_is_recording && m_stretches.back().Kind != Stretch::eKind::Load &&
                   std::ssize(m_stretches.back().Frames) % m_frames_a_picture == 0;
    m_has_pixels ? glDisable(GL_RASTERIZER_DISCARD) : glEnable(GL_RASTERIZER_DISCARD);
    m_others_ms = OtherThreadsMs();
}

void FrameRecorder::Print(const std::string& title) const {
    for (const Stretch& stretch : m_stretches) stretch.PrintValues();
    const auto found = std::ranges::find(m_stretches, title, &Stretch::Name);
    if (found == m_stretches.end()) return;
    for (const Stretch& stretch : m_stretches) stretch.PrintGoals(found->TypicalPicture());
}
