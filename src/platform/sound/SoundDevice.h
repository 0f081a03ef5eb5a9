#pragma once

class Clip;

/// The speaker. While it is closed everything goes on silently: a simulated run never opens it.
class SoundDevice {
public:
    static bool Open();
    static void Close();  ///< after the last source has gone
    static bool IsOpen();
    static void SetPaused(bool paused);  ///< while the program is in the background

    /// Each source has a channel of its own, so that it never touches another one's sound.
    static int TakeChannel();
    static void FreeChannel(int channel);
    static void Play(int channel, const Clip& clip, bool loop, float volume);
    static void SetVolume(int channel, float volume);
    static void Stop(int channel);
};
