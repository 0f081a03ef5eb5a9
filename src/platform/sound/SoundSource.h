#pragma once

#include "platform/object/Component.h"
#include "platform/sound/Clip.h"
#include "platform/sound/Mixer.h"

/// Plays one clip at a time and keeps it loaded. Disabling the source stops the sound; it does not resume.
class SoundSource : public Component {
public:
    std::shared_ptr<Clip> ClipOn;
    bool Loop = false;

    /// Sets the volume, clamped to 0..1.
    void SetVolume(float volume);
    float Volume() const { return m_volume; }
    void SetMute(bool mute);
    /// Plays the clip from the beginning.
    void Play();
    /// Plays a clip without looping, whatever Loop says.
    void PlayOnce(std::shared_ptr<Clip> clip);
    void Stop();
    /// Returns true until the clip has ended, or for a loop until Stop, even without audible sound. It ends as it is
    /// heard, which the game's clock can lag behind; that clock only counts while no sound is made at all.
    bool IsPlaying() const { return SecondsLeft() > 0; }
    float SecondsLeft() const;

protected:
    void OnDisable() override { Stop(); }
    void OnDestroy() override { Stop(); }

private:
    void Begin(std::shared_ptr<Clip> clip, bool loop);
    float Audible() const { return m_mute ? 0 : m_volume; }

    std::shared_ptr<Clip> m_playing;
    double m_end = 0;
    float m_volume = 1;
    Mixer::Voice m_voice = 0;
    bool m_mute = false;
};
