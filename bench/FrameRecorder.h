#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Stretch.h"
#include "play/Play.h"

/// Collects what the frames of a played game cost, by stretch.
///
/// Every frame is drawn, but most without their pixels, which take a software renderer a hundred times as long as all
/// the rest. Outside a stretch it stores nothing, so that it does not disturb a count of the live bytes.
class FrameRecorder {
public:
    explicit FrameRecorder(int frames_a_picture);

    /// Returns the options for a game that reports to this recorder.
    PlayOptions Options();
    /// Records the frames that `play` steps.
    void Record(Stretch stretch, const std::function<void()>& play);
    /// Prints all stretches and their goals.
    void Print() const;

private:
    void AfterFrame();
    void PrepareFrame();

    int m_frames_a_picture;
    std::vector<Stretch> m_stretches;
    bool m_is_recording = false, m_has_pixels = false;
};
