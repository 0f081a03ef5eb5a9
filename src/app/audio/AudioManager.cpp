/*
 * Sets up the sound sources and drives music and effects on each step. OnCreate provides the
 * settings, which OnStart needs for the channel count and the mutes.
 */
#include "app/audio/AudioManager.h"

#include "platform/sound/SoundSource.h"

namespace {

constexpr char AUDIO_OBJECT[] = "AudioObject";

}  // namespace

COMPONENT(AudioManager)
SETTINGS(AudioManagerObject)

void AudioManager::OnCreate() {
    // Settings that are already assigned are kept; otherwise the defaults of AudioManagerObject
    // apply.
    if (CheckInstance() && !SelfData) SelfData = std::make_shared<AudioManagerObject>();
}

void AudioManager::OnStart() {
    const Ref<Object> tagged = Object::FindTag(AUDIO_OBJECT);
    // Without a tagged object the sources go on the manager's own object.
    Object& root = tagged ? *tagged : Owner();
    m_bgm_source = root.Add<SoundSource>();
    for (int i = 0; i < SelfData->m_se_channelCount; ++i) {
        m_se_source_list.emplace_back().m_source = root.Add<SoundSource>();
    }
    BGM_SetMute(SelfData->m_bgm_mute);
    SE_SetMute(SelfData->m_se_mute);
    BGM_UpdateVolume();
}

void AudioManager::OnStep() {
    BGM_Step();
    SE_Step();
}

void AudioManager::UpdateVolume() {
    BGM_UpdateVolume();
    SE_UpdateVolume();
}
