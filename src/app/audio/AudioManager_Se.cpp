/*
 * Plays sound effects by number on the channels of m_se_source_list. A request gets its clip
 * through SE_Load, from the kept clips or from m_se_dic, and the callback then claims a channel,
 * resets its state and starts it. Requested loops wait in m_se_waiting_loops until their clip
 * arrives, so a stop in the meantime cancels them. Fades move on only while SE_Step is being
 * called, and a finished fade-out frees its channel.
 */
#include <algorithm>
#include <array>

#include "app/audio/AudioManager.h"
#include "app/audio/SeNames.h"
#include "app/base/Util.h"
#include "platform/object/Clock.h"
#include "platform/sound/SoundSource.h"

namespace {

/// Button sounds, which keep playing through a scene change.
constexpr std::array<std::string_view, 4> SE_CANCEL_LIST{"se000", "se001", "se006", "se096"};

constexpr std::array SE_VARIED{9, 10, 14, 33};  // steps and blows

/// In seconds. Two of a kind that begin closer together are heard as one that is too loud.
constexpr double SE_APART = 0.06;

// Compares only the start of the name, so that longer names such as "se096_cursor" are spared too.
bool IsSpared(std::string_view clip_name) {
    return std::ranges::any_of(SE_CANCEL_LIST, [&](std::string_view start) { return clip_name.starts_with(start); });
}

/// What is heard all the time has variants, which take turns: "se014", "se014_2", "se014_3".
std::string VariantName(int number, int time) {
    constexpr int VARIANTS = 3;
    // For number 9, times 1, 2 and 3 give variants 1, 2 and 0, hence "se009_2", "se009_3" and
    // "se009".
    const int variant = std::ranges::find(SE_VARIED, number) == SE_VARIED.end() ? 0 : time % VARIANTS;
    return SeNames::GetFileName(number) + (variant > 0 ? "_" + std::to_string(variant + 1) : "");
}

}  // namespace

void AudioManager::SE_Play(int _se_name, bool force_stop) {
    if (m_se_mute_root || _se_name < 0) return;
    // An existing entry is left as it is, so last->second still holds the previous start for the
    // test below.
    const auto [last, is_first] = m_se_starts.emplace(_se_name, Clock::RealTime());
    // A request 0.04 s after the last start is dropped without moving the stored time, so one at
    // 0.07 s plays.
    if (!is_first && Clock::RealTime() - last->second < SE_APART) return;
    last->second = Clock::RealTime();
    // Must come before SE_Load, which picks the variant from this count.
    ++m_se_times[_se_name];
    SE_Load(_se_name, [=, this](std::shared_ptr<Clip> clip) {
        cSeSource* channel = clip ? SE_FreeChannel(force_stop) : nullptr;
        if (!channel) return;
        // Reads the clip's name, so it has to run before the pointer is moved away.
        SE_Start(*channel, *clip, _se_name, m_se_volume_real);
        channel->m_source->PlayOnce(std::move(clip));
    });
}

void AudioManager::SE_PlayLoop(int _se_name, bool _fad_in, float _fad_in_proc) {
    if (_se_name < 0) return;
    // Must come before SE_Load: for a kept clip the callback runs at once and looks for this
    // entry.
    m_se_waiting_loops.push_back(_se_name);
    SE_Load(_se_name, [=, this](std::shared_ptr<Clip> clip) {
        // Erases all entries of the number, so two requests made before the clip arrives start one
        // loop. After SE_Stop none is left and nothing starts.
        const bool wanted = std::erase(m_se_waiting_loops, _se_name) > 0;
        cSeSource* channel = clip && wanted ? SE_FreeChannel(false) : nullptr;
        if (!channel) return;
        const bool fades = _fad_in && _fad_in_proc > 0;
        SE_Start(*channel, *clip, _se_name, fades ? 0 : m_se_volume_real);
        // Has to follow SE_Start, which sets the fade to None.
        if (fades) SE_Fade(*channel, eFade::In, _fad_in_proc);
        channel->m_source->ClipOn = std::move(clip);
        channel->m_source->Loop = true;
        channel->m_source->Play();
    });
}

// Returns null if force_stop is false and every channel is playing; the callers then drop the
// sound.
AudioManager::cSeSource* AudioManager::SE_FreeChannel(bool force_stop) {
    const auto found = std::ranges::find_if(
        m_se_source_list, [&](const cSeSource& channel) { return force_stop || !channel.m_source->IsPlaying(); });
    if (found == m_se_source_list.end()) return nullptr;
    // Clears the Loop and ClipOn of an earlier loop, which SE_Play does not set itself.
    SE_StopChannel(*found);
    return &*found;
}

void AudioManager::SE_Start(cSeSource& _channel, const Clip& _clip, int _se_name, float _volume) {
    _channel.m_name = _clip.Name;
    _channel.m_number = _se_name;
    _channel.m_fade = eFade::None;
    _channel.m_source->SetVolume(_volume);
}

// Leaves m_number and m_fade as they were, so code that reads them must also check that the
// channel plays or loops.
void AudioManager::SE_StopChannel(cSeSource& _channel) {
    _channel.m_source->Stop();
    _channel.m_source->Loop = false;
    _channel.m_source->ClipOn = nullptr;
    _channel.m_name.clear();
}

void AudioManager::SE_StopLoop() {
    m_se_waiting_loops.clear();
    for (cSeSource& channel : m_se_source_list) {
        if (channel.m_source->Loop) SE_StopChannel(channel);
    }
}

void AudioManager::SE_Stop(int _se) {
    std::erase(m_se_waiting_loops, _se);
    for (cSeSource& channel : m_se_source_list) {
        if (channel.m_source->Loop && channel.m_number == _se) SE_StopChannel(channel);
    }
}

void AudioManager::SE_AllStop(bool _entry_se_cancel) {
    // Ends loops whatever their name; only sounds played once can be spared below.
    SE_StopLoop();
    for (cSeSource& channel : m_se_source_list) {
        const bool goes_on = _entry_se_cancel && IsSpared(channel.m_name);
        if (channel.m_source->IsPlaying() && !goes_on) SE_StopChannel(channel);
    }
}

void AudioManager::SE_RegisterFadeOut(int _se_name, float _fad_timer) {
    std::erase(m_se_waiting_loops, _se_name);
    const auto found = std::ranges::find_if(m_se_source_list, [&](const cSeSource& channel) {
        return channel.m_number == _se_name && channel.m_source->IsPlaying();
    });
    if (found == m_se_source_list.end()) return;
    // Together with the check in SE_PlayLoop, this keeps fade times above zero for SE_StepFade.
    if (_fad_timer <= 0) return SE_StopChannel(*found);
    found->m_source->SetVolume(m_se_volume_real);
    SE_Fade(*found, eFade::Out, _fad_timer);
}

void AudioManager::SE_Fade(cSeSource& _channel, eFade _fade, float _time) {
    _channel.m_fade = _fade;
    _channel.m_fad_timer_s = Clock::Now();
    _channel.m_fad_time = _time;
}

void AudioManager::SE_Step() {
    for (cSeSource& channel : m_se_source_list) {
        if (channel.m_fade != eFade::None && channel.m_source->IsPlaying()) SE_StepFade(channel);
    }
}

// Works out the volume from the time passed, not from the last volume, so uneven steps do no harm.
// With a time of 2, a step at 2.1 ends the fade: a fade-in plays on, a fade-out frees the channel.
void AudioManager::SE_StepFade(cSeSource& _channel) {
    const auto passed = static_cast<float>(Clock::Now() - _channel.m_fad_timer_s);
    const bool is_in = _channel.m_fade == eFade::In, ended = passed >= _channel.m_fad_time;
    const float full = m_se_volume_real;
    _channel.m_source->SetVolume(
        Util::Map_Clamp(passed, 0, _channel.m_fad_time, is_in ? 0.0f : full, is_in ? full : 0.0f));
    if (!ended) return;
    _channel.m_fade = eFade::None;
    if (!is_in) SE_StopChannel(_channel);
}

// Tries the kept clips, then the built-in effects, which are kept from then on, and last m_se_dic.
// For the first two, an empty function just makes sure that the clip is kept.
void AudioManager::SE_Load(int _se_name, PlayFunc _func) {
    const auto kept = m_se_keeps.find(_se_name);
    if (kept != m_se_keeps.end()) {
        if (_func) _func(kept->second);
    } else if (SeNames::CheckRes(_se_name)) {
        SE_RegisterKeepAudioClip(Assets::Get<Clip>(SeNames::GetResPath(_se_name)), _se_name);
        if (_func) _func(m_se_keeps[_se_name]);
    } else {
        m_se_dic.Load(*this, VariantName(_se_name, m_se_times[_se_name]), SelfData->m_se_loadMaxCount,
                      std::move(_func));
    }
}

void AudioManager::SE_RegisterKeepAudioClip(std::shared_ptr<Clip> _clip, int _num) {
    // Does not replace a clip that is already kept under this number.
    m_se_keeps.emplace(_num, std::move(_clip));
}

void AudioManager::SE_Delete(int _delete_cnt) { m_se_dic.Delete(_delete_cnt, SelfData->m_se_loadMaxCount); }
void AudioManager::SE_Reset() { m_se_dic.Reset(); }
void AudioManager::SE_SetLoadMaxCnt(int _cnt) { SelfData->m_se_loadMaxCount = _cnt; }

void AudioManager::SE_SetMute(bool _enable) {
    SelfData->m_se_mute = _enable;
    for (cSeSource& channel : m_se_source_list) channel.m_source->SetMute(_enable);
}
bool AudioManager::SE_IsMute() const { return SelfData->m_se_mute; }

void AudioManager::SE_SetVolume(float _vol) {
    SelfData->m_se_volume = _vol;
    SE_UpdateVolume();
}
float AudioManager::SE_GetVolume() const { return SelfData->m_se_volume; }

void AudioManager::SE_UpdateVolume() {
    // A volume of 0.5 and a rate of 0.8 give 0.4.
    m_se_volume_real = SelfData->m_se_volume * SelfData->m_se_VolumeRate;
    // This also hits channels in mid-fade; the next SE_Step puts them back to their faded volume.
    for (cSeSource& channel : m_se_source_list) channel.m_source->SetVolume(m_se_volume_real);
}

void AudioManager::SE_Initialize() {
    // Forgets the last starts, so the next sound of each number is not held back by SE_APART.
    m_se_starts.clear();
    m_se_mute_root = false;
}
