#pragma once

#include "platform/object/Component.h"
#include "platform/sound/Clip.h"

/// Plays one clip, or one after another. Keeps its clip alive. Switched off, it is silent and does not go on later.
class SoundSource : public Component {
public:
    std::shared_ptr<Clip> ClipOn;
    bool Loop = false;

    void SetVolume(float volume);  ///< clamped to 0..1
    float Volume() const { return m_volume; }
    void SetMute(bool mute);
    void Play();                                ///< from the beginning
    void PlayOnce(std::shared_ptr<Clip> clip);  ///< never loops, whatever Loop says
    void Stop();
    /// By the clip's length and real time, not by the device: for a loop until Stop, muted or not.
    bool IsPlaying() const;

protected:
    void OnCreate() override { TakeChannel(); }
    void OnDisable() override { Stop(); }
    void OnDestroy() override;

private:
    void TakeChannel();
    void Begin(std::shared_ptr<Clip> clip, bool loop);
    float Audible() const { return m_mute ? 0 : m_volume; }

    std::shared_ptr<Clip> m_playing;
    double m_end = 0;
    float m_volume = 1;
    int m_channel = -1;
    bool m_mute = false;
};
