/*
 * Plays music on a single source and moves from one piece to the next. BGM_Play either starts a
 * piece at once or stores it as the next one and fades out the present one. BGM_Step carries the
 * fades forward, and when the volume reaches zero, BGM_StopAndPlayNext starts what waits. Names
 * decide the rest: looping music clears the name kept in m_bgm_after_name, while a jingle puts the
 * interrupted music there, for BGM_Step to bring back.
 */
#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/Util.h"
#include "platform/object/Clock.h"
#include "platform/sound/SoundSource.h"

namespace {

constexpr float RINGING_OUT = 1.2f;  // the end of a jingle, in seconds; other music may follow already
constexpr char NO_MUSIC[] = "none", LOOPING_MUSIC[] = "bgm";

// The text may stand anywhere in the name; a name without it is treated as a jingle.
bool IsLooping(const std::string& name) { return name.find(LOOPING_MUSIC) != std::string::npos; }

}  // namespace

void AudioManager::BGM_Play(const std::string& _bgm_name, float _fad_in_spd, float _fad_out_spd, bool _loop_enable) {
    if (_bgm_name.empty() || _bgm_name == NO_MUSIC || !m_bgm_source) return;
    // A jingle only interrupts what plays or is about to.
    const std::string& wanted = m_bgm_now_fade_out ? m_bgm_next_play_name : m_bgm_now_play_name;
    if (IsLooping(_bgm_name)) {
        m_bgm_after_name.clear();
    } else if (IsLooping(wanted)) {
        // If a second jingle interrupts the first, wanted is no looping music, so the name kept
        // earlier survives.
        m_bgm_after_name = wanted;
    }
    if (m_bgm_source->IsPlaying() && _bgm_name == m_bgm_now_play_name) {
        // If it was fading out, it comes back from where it is, as fast as music makes way.
        const float speed = _fad_in_spd < 0 ? SelfData->m_bgm_playFadeOutSpeedOld : _fad_in_spd;
        if (m_bgm_now_fade_out) BGM_FadeIn(speed, m_bgm_source->Volume());
        // Asking again for the present music also cancels whatever was waiting to replace it.
        m_bgm_next_play_name.clear();
        return;
    }
    if (m_bgm_source->IsPlaying()) {
        // Must be set before BGM_FadeOut, which takes an empty next name as a wish for silence and
        // then forgets the music to return to.
        m_bgm_next_play_name = _bgm_name;
        BGM_Load(_bgm_name);  // so that it can follow without a pause
        BGM_FadeOut(false, _fad_out_spd < 0 ? SelfData->m_bgm_playFadeOutSpeedOld : _fad_out_spd, _fad_in_spd);
        return;
    }
    BGM_EndFades();
    // Keeps BGM_Step from taking the silent source for a jingle at its end while the clip is still
    // loading.
    m_bgm_has_begun = false;
    // Must be set before the load: for a cached clip the callback runs at once and compares this
    // name.
    m_bgm_now_play_name = _bgm_name;
    m_bgm_next_play_name.clear();
    BGM_Load(_bgm_name, [=, this](std::shared_ptr<Clip> clip) {
        // Other music may have been asked for, or silence, while the clip was loading.
        if (_bgm_name == m_bgm_now_play_name) BGM_PlayClip(std::move(clip), _fad_in_spd, _loop_enable);
    });
}

void AudioManager::BGM_PlayClip(std::shared_ptr<Clip> _clip, float _fad_in_spd, bool _loop_enable) {
    m_bgm_source->ClipOn = std::move(_clip);
    m_bgm_source->Loop = _loop_enable && IsLooping(m_bgm_now_play_name);
    BGM_FadeIn(_fad_in_spd, 0);
    m_bgm_source->Play();
    m_bgm_has_begun = true;
}

void AudioManager::BGM_FadeIn(float _fad_in_spd, float _from_volume) {
    BGM_EndFades();
    m_bgm_now_fade_in_spd = _fad_in_spd < 0 ? SelfData->m_bgm_playFadeInSpeed : _fad_in_spd;
    // With fade-ins switched off or a speed of 0, the music starts at full volume.
    m_bgm_now_fade_in = SelfData->m_bgm_playFadeIn && m_bgm_now_fade_in_spd > 0;
    m_bgm_source->SetVolume(m_bgm_now_fade_in ? _from_volume : BGM_FullVolume());
}

void AudioManager::BGM_FadeOut(bool _is_time_fad_out, float _fad_out_spd, float _fad_in_spd) {
    if (!m_bgm_source) return;
    // A timed fade gets no default: a negative duration falls through to the immediate stop below.
    if (_fad_out_spd < 0 && !_is_time_fad_out) _fad_out_spd = SelfData->m_bgm_playFadeOutSpeedNow;
    // Music whose clip is still loading has nothing to fade, and must not start afterwards.
    if (!SelfData->m_bgm_playFadeOut || _fad_out_spd <= 0 || !m_bgm_source->IsPlaying()) {
        BGM_StopAndPlayNext(_fad_in_spd, _fad_out_spd);
        return;
    }
    if (_is_time_fad_out) m_bgm_next_play_name.clear();          // music that makes way for other goes by speed
    if (m_bgm_next_play_name.empty()) m_bgm_after_name.clear();  // silence is wanted
    m_bgm_now_fade_in = false;
    m_bgm_now_fade_out = true;
    m_bgm_now_time_fade_out = _is_time_fad_out;
    m_bgm_now_fade_out_spd = _fad_out_spd;
    // May still be negative; BGM_FadeIn replaces it with the default when the next music starts.
    m_bgm_now_fade_in_spd = _fad_in_spd;
    m_bgm_now_fade_out_time = Clock::Now();
    m_bgm_now_fade_out_time_val = m_bgm_source->Volume();
}

void AudioManager::BGM_Stop() {
    if (!m_bgm_source) return;
    BGM_EndFades();
    m_bgm_now_play_name.clear();
    m_bgm_next_play_name.clear();
    m_bgm_after_name.clear();
    m_bgm_source->Stop();
    // A fade may have left the source at zero, so its volume is restored here.
    BGM_UpdateVolume();
}

void AudioManager::BGM_StopAndPlayNext(float _fad_in_spd, float _fad_out_spd) {
    // Copies, because BGM_Stop clears both names.
    const std::string next = m_bgm_next_play_name, after = m_bgm_after_name;
    BGM_Stop();
    // Does nothing if next is empty, which leaves silence.
    BGM_Play(next, _fad_in_spd, _fad_out_spd, true);
    // After the stop BGM_Play sees no interrupted music, so the name to return to is put back by
    // hand.
    if (!next.empty()) m_bgm_after_name = after;
}

void AudioManager::BGM_EndFades() { m_bgm_now_fade_in = m_bgm_now_fade_out = m_bgm_now_time_fade_out = false; }

void AudioManager::BGM_Step() {
    const bool rings_out = m_bgm_has_begun && m_bgm_source->SecondsLeft() < RINGING_OUT;
    // The name is copied because BGM_Play clears m_bgm_after_name while still reading its
    // argument. If the jingle still sounds, the call sets the next name, and the check for an
    // empty one keeps later steps from asking again.
    if (rings_out && m_bgm_next_play_name.empty()) BGM_Play(std::string(m_bgm_after_name));
    if (m_bgm_now_fade_in) {
        // At a speed of 0.5, a rise from 0 to 1 takes two seconds.
        const float volume = m_bgm_source->Volume() + Clock::Delta() * m_bgm_now_fade_in_spd;
        m_bgm_now_fade_in = volume < BGM_FullVolume();
        m_bgm_source->SetVolume(m_bgm_now_fade_in ? volume : BGM_FullVolume());
    }
    if (!m_bgm_now_fade_out) return;
    const auto passed = static_cast<float>(Clock::Now() - m_bgm_now_fade_out_time);
    // A timed fade is worked out from its starting moment and volume; the other kind subtracts a
    // little on each step, so at 0.9 it takes about 1.1 seconds from full volume.
    const float volume = m_bgm_now_time_fade_out
                             ? Util::Map(passed, 0, m_bgm_now_fade_out_spd, m_bgm_now_fade_out_time_val, 0.0f)
                             : m_bgm_source->Volume() - Clock::Delta() * m_bgm_now_fade_out_spd;
    m_bgm_source->SetVolume(volume);
    if (volume <= 0) BGM_StopAndPlayNext(m_bgm_now_fade_in_spd, -1);
}

std::string AudioManager::BGM_GetPlayingName() const {
    return m_bgm_source && m_bgm_source->IsPlaying() ? m_bgm_now_play_name : "";
}

void AudioManager::BGM_Load(const std::string& _bgm_name, PlayFunc _func) {
    m_bgm_dic.Load(*this, _bgm_name, SelfData->m_bgm_loadMaxCount, std::move(_func));
}

void AudioManager::BGM_Load(const std::vector<std::string>& _bgm_names, bool _isReset) {
    const int count = static_cast<int>(_bgm_names.size());
    // A longer list would push out its own first clips, so none of it is loaded.
    if (count > SelfData->m_bgm_loadMaxCount) return;
    if (_isReset) BGM_Reset();
    BGM_Delete(count);
    for (const std::string& name : _bgm_names) BGM_Load(name);
}

void AudioManager::BGM_Delete(int _delete_cnt) { m_bgm_dic.Delete(_delete_cnt, SelfData->m_bgm_loadMaxCount); }
void AudioManager::BGM_Reset() { m_bgm_dic.Reset(); }
// Clips beyond a lowered limit stay until the next load of a new name or the next BGM_Delete.
void AudioManager::BGM_SetLoadMaxCnt(int _cnt) { SelfData->m_bgm_loadMaxCount = _cnt; }

void AudioManager::BGM_SetMute(bool _enable) {
    SelfData->m_bgm_mute = _enable;
    // Before OnStart there is no source; the stored setting is applied there.
    if (m_bgm_source) m_bgm_source->SetMute(_enable);
}
bool AudioManager::BGM_IsMute() const { return SelfData->m_bgm_mute; }

void AudioManager::BGM_SetVolume(float _vol) {
    SelfData->m_bgm_volume = _vol;
    BGM_UpdateVolume();
}
float AudioManager::BGM_GetVolume() const { return SelfData->m_bgm_volume; }

/// Returns the target volume. It is clamped to what the source can reach, or a fade-in would never end.
float AudioManager::BGM_FullVolume() const {
    return std::clamp(SelfData->m_bgm_VolumeRate * SelfData->m_bgm_volume, 0.0f, 1.0f);
}

void AudioManager::BGM_UpdateVolume() {
    if (m_bgm_source) m_bgm_source->SetVolume(BGM_FullVolume());
}
