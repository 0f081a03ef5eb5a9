#pragma once

#include <cstdint>
#include <memory>
#include <span>

class Clip;

/// Adds up all sounds that play. Any change of loudness takes some milliseconds, since a jump would click, and so do a
/// stop and the start of a loop. SoundDevice fetches the result on a thread of its own; while the mixer is off, as in a
/// simulated run, all is silent.
class Mixer {
public:
    static constexpr int RATE = 44100, CHANNELS = 2;
    using Voice = uint32_t;  ///< a clip that plays; 0 is none

    /// Clips that are loaded while the mixer is off stay silent.
    static void TurnOn();
    static void TurnOff();
    static bool IsOn();

    static Voice Play(std::shared_ptr<const Clip> clip, bool loop, float volume);
    static void SetVolume(Voice voice, float volume);
    static void Stop(Voice voice);
    /// Returns 0 once the clip has ended or was stopped. A loop counts to the end of this round.
    static float SecondsLeft(Voice voice);
    /// Holds all sounds where they are, or lets them go on.
    static void SetPaused(bool paused);

    /// Moves all sounds on by this many samples and writes what is heard, left and right in turn.
    static void Mix(std::span<int16_t> out);
};
