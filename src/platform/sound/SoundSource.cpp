#include "platform/sound/SoundSource.h"

#include <algorithm>
#include <limits>

#include "platform/object/Clock.h"
#include "platform/sound/SoundDevice.h"

COMPONENT(SoundSource)

void SoundSource::TakeChannel() {
    if (m_channel < 0) m_channel = SoundDevice::TakeChannel();
}

void SoundSource::OnDestroy() {
    Stop();
    SoundDevice::FreeChannel(m_channel);
}

void SoundSource::SetVolume(float volume) {
    m_volume = std::clamp(volume, 0.0f, 1.0f);
    SoundDevice::SetVolume(m_channel, Audible());
}

void SoundSource::SetMute(bool mute) {
    m_mute = mute;
    SoundDevice::SetVolume(m_channel, Audible());
}

void SoundSource::Play() { Begin(ClipOn, Loop); }
void SoundSource::PlayOnce(std::shared_ptr<Clip> clip) { Begin(std::move(clip), false); }

void SoundSource::Begin(std::shared_ptr<Clip> clip, bool loop) {
    Stop();
    if (!clip || !IsRunning()) return;
    m_end = loop ? std::numeric_limits<double>::infinity() : Clock::RealTime() + clip->Length;
    m_playing = std::move(clip);
    TakeChannel();  // another component's OnCreate may play before this one's has run
    SoundDevice::Play(m_channel, *m_playing, loop, Audible());
}

void SoundSource::Stop() {
    if (!m_playing) return;
    SoundDevice::Stop(m_channel);
    m_playing = nullptr;
}

bool SoundSource::IsPlaying() const { return m_playing && Clock::RealTime() < m_end; }
