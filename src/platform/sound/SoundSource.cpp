/*
 * Plays one clip at a time through the Mixer: Begin stops the previous one, and m_playing is set
 * while there is something to stop. The end is noted by the clock as well, so a clip runs its time
 * even if the Mixer gave no voice.
 */
#include "platform/sound/SoundSource.h"

#include <algorithm>
#include <limits>

#include "platform/object/Clock.h"

COMPONENT(SoundSource)

void SoundSource::SetVolume(float volume) {
    m_volume = std::clamp(volume, 0.0f, 1.0f);
    Mixer::SetVolume(m_voice, Audible());
}

void SoundSource::SetMute(bool mute) {
    m_mute = mute;
    Mixer::SetVolume(m_voice, Audible());
}

void SoundSource::Play() { Begin(ClipOn, Loop); }
void SoundSource::PlayOnce(std::shared_ptr<Clip> clip) { Begin(std::move(clip), false); }

void SoundSource::Begin(std::shared_ptr<Clip> clip, bool loop) {
    Stop();
    if (!clip || !IsRunning()) return;
    // Infinity marks a loop, which SecondsLeft then doesn't take from the Mixer, as that counts
    // only the current round.
    m_end = loop ? std::numeric_limits<double>::infinity() : Clock::RealTime() + clip->Length;
    m_playing = std::move(clip);
    m_voice = Mixer::Play(m_playing, loop, Audible());
}

void SoundSource::Stop() {
    if (!m_playing) return;
    Mixer::Stop(m_voice);
    m_playing = nullptr;
}

float SoundSource::SecondsLeft() const {
    if (!m_playing) return 0;
    const bool is_loop = m_end == std::numeric_limits<double>::infinity();
    if (m_voice && !is_loop) return Mixer::SecondsLeft(m_voice);
    return static_cast<float>(std::max(0.0, m_end - Clock::RealTime()));
}
