#include "FrameRecorder.h"

#include <GLES3/gl3.h>

#include <cstdlib>
#include <ctime>

namespace {

double Milliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

/// Waits until the driver has finished the picture, and returns the time that this took.
TimeTaken FinishPicture() {
    const double wall = Milliseconds(CLOCK_MONOTONIC), cpu = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    glFinish();
    return {Milliseconds(CLOCK_MONOTONIC) - wall, Milliseconds(CLOCK_THREAD_CPUTIME_ID) - cpu};
}

}  // namespace

/// Has a software renderer fill the pixels in the game's own thread. Shared among threads, a picture costs up to twice
/// the CPU time, depending on how many cores other programs leave free.
FrameRecorder::FrameRecorder(int frames_a_picture) : m_frames_a_picture(frames_a_picture) {
    setenv("LP_NUM_THREADS", "0", true);
}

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
        if (m_has_pixels && frame.Stats.DrawCalls > 0) frame.Picture = frame.Stats.Drawing + finish;
        m_stretches.back().Frames.push_back(frame);
    }
    PrepareFrame();
}

void FrameRecorder::PrepareFrame() {
    // A load's pixels would count as its own work.
    m_has_pixels = m_is_recording && m_stretches.back().Kind != Stretch::eKind::Load &&
                   std::ssize(m_stretches.back().Frames) % m_frames_a_picture == 0;
    m_has_pixels ? glDisable(GL_RASTERIZER_DISCARD) : glEnable(GL_RASTERIZER_DISCARD);
}

void FrameRecorder::Print() const {
    for (const Stretch& stretch : m_stretches) stretch.PrintValues();
    for (const Stretch& stretch : m_stretches) stretch.PrintGoals();
}
