#pragma once

union SDL_Event;

/// The audio output. It plays what the Mixer adds up. While there is none, sounds go by unheard.
class SoundDevice {
public:
    /// Returns false if there is no output yet.
    static bool Open();
    /// Call it after the last SoundSource is gone and everything is saved: if the output hangs, this ends the program.
    static void Close();
    /// Takes note when the output is lost, as when the system's sound server restarts.
    static void Feed(const SDL_Event& event);
    /// Opens a lost or missing output as soon as it can be. Call it once a frame. Returns false while there is none.
    static bool Recover();
};
