#pragma once

union SDL_Event;

/// The audio output. It plays what the Mixer adds up.
class SoundDevice {
public:
    static bool Open();
    /// Call it after the last SoundSource is gone.
    static void Close();
    /// Takes note when the output is lost, as when the system's sound server restarts.
    static void Feed(const SDL_Event& event);
    /// Opens a lost output again as soon as it can be. Call it once a frame.
    static void Recover();
};
