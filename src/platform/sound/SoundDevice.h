#pragma once

class Clip;

/// The audio output. While it is closed, as in a simulated run, sounds play silently.
class SoundDevice {
public:
    static bool Open();
    /// Closes the output. Call it after the last SoundSource is gone.
    static void Close();
    static bool IsOpen();
    /// Pauses or resumes all sound, for when the program is in the background.
    static void SetPaused(bool paused);

    /// Reserves a mixer channel. Each source has its own, so that it never cuts off another's sound.
    static int TakeChannel();
    static void FreeChannel(int channel);
    static void Play(int channel, const Clip& clip, bool loop, float volume);
    static void SetVolume(int channel, float volume);
    static void Stop(int channel);
};
