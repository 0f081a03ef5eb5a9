#pragma once

#include <map>

#include "app/audio/AudioCache.h"
#include "app/audio/AudioManagerObject.h"
#include "app/audio/SeNames.h"
#include "app/base/SingletonBehaviour.h"

class SoundSource;

/// Plays all sound: one piece of music at a time, and effects on a fixed set of channels.
/// Music is named by file (BgmNames), effects by number (SeNames). A missing clip is silent.
class AudioManager : public SingletonBehaviour<AudioManager> {
public:
    using PlayFunc = AudioKeepData::PlayFunc;

    // Music. Fade speeds are volume per second; a negative one means the default from the settings.

    /// Plays music. If it is already playing it continues, even out of a fade; other music fades out first. A jingle
    /// never loops, and the music that it has interrupted comes back behind it.
    void BGM_Play(const std::string& _bgm_name, float _fad_in_spd = -1, float _fad_out_spd = -1,
                  bool _loop_enable = true);
    /// Fades the music out at a speed, or over that many seconds if `_is_time_fad_out`: then no other follows.
    /// `_fad_in_spd` applies to the music that waits for this one to end.
    void BGM_FadeOut(bool _is_time_fad_out, float _fad_out_spd, float _fad_in_spd = -1);
    void BGM_Stop();
    /// Lets this music follow when the present one, which does not repeat, has ended.
    void BGM_SetAfter(const std::string& _bgm_name) { m_bgm_after_name = _bgm_name; }
    /// Returns an empty name while no music plays.
    std::string BGM_GetPlayingName() const;
    void BGM_Load(const std::string& _bgm_name, PlayFunc _func = nullptr);
    void BGM_Load(const std::vector<std::string>& _bgm_names, bool _isReset);
    void BGM_Delete(int _delete_cnt);
    void BGM_Reset();
    void BGM_SetLoadMaxCnt(int _cnt);
    void BGM_SetMute(bool _enable);
    bool BGM_IsMute() const;
    void BGM_SetVolume(float _vol);
    float BGM_GetVolume() const;
    void BGM_UpdateVolume();

    // Effects

    /// Plays an effect, unless it has just begun. If all channels are busy it is dropped, unless `force_stop` cuts off
    /// the first.
    void SE_Play(int _se_name, bool force_stop = false);
    void SE_PlayLoop(int _se_name, bool _fad_in = false, float _fad_in_proc = 0);
    /// Stops all looping effects.
    void SE_StopLoop();
    /// Stops the loops of this effect.
    void SE_Stop(int _se);
    /// Stops all effects. With `_entry_se_cancel`, button sounds keep playing.
    void SE_AllStop(bool _entry_se_cancel);
    void SE_RegisterFadeOut(int _se_name, float _fad_timer);
    void SE_Load(int _se_name, PlayFunc _func = nullptr);
    void SE_Delete(int _delete_cnt);
    void SE_Reset();
    void SE_SetLoadMaxCnt(int _cnt);
    void SE_RegisterKeepAudioClip(std::shared_ptr<Clip> _clip, int _num);
    void SE_SetMute(bool _enable);
    bool SE_IsMute() const;
    void SE_SetVolume(float _vol);
    float SE_GetVolume() const;
    float SE_GetVolumeReal() const { return m_se_volume_real; }
    void SE_UpdateVolume();
    /// Blocks or allows new effects. Loops are not blocked.
    void SE_SetMuteRoot(bool _enable) { m_se_mute_root = _enable; }
    void SE_Initialize();

    void UpdateVolume();

    std::shared_ptr<AudioManagerObject> SelfData;
    FIELDS(SelfData)

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnStep() override;

private:
    enum class eFade { None, In, Out };
    struct cSeSource {
        Ref<SoundSource> m_source;
        std::string m_name;  // of the clip started last; emptied by a stop
        int m_number = SeNames::None;
        eFade m_fade = eFade::None;
        double m_fad_timer_s = 0;  // in game time
        float m_fad_time = 0;
    };

    float BGM_FullVolume() const;
    void BGM_PlayClip(std::shared_ptr<Clip> _clip, float _fad_in_spd, bool _loop_enable);
    void BGM_FadeIn(float _fad_in_spd, float _from_volume);
    void BGM_EndFades();
    void BGM_StopAndPlayNext(float _fad_in_spd, float _fad_out_spd);
    void BGM_Step();

    cSeSource* SE_FreeChannel(bool force_stop);
    void SE_Start(cSeSource& _channel, const Clip& _clip, int _se_name, float _volume);
    void SE_StopChannel(cSeSource& _channel);
    void SE_Fade(cSeSource& _channel, eFade _fade, float _time);
    void SE_StepFade(cSeSource& _channel);
    void SE_Step();

    Ref<SoundSource> m_bgm_source;
    std::vector<cSeSource> m_se_source_list;
    AudioCache m_bgm_dic, m_se_dic;
    std::map<int, std::shared_ptr<Clip>> m_se_keeps;  // by number; never released

    std::string m_bgm_now_play_name, m_bgm_next_play_name;  // the next one waits for the current to fade out
    std::string m_bgm_after_name;                           // follows a jingle
    bool m_bgm_has_begun = false;                           // the current one, whose clip was loaded or is missing
    bool m_bgm_now_fade_in = false, m_bgm_now_fade_out = false, m_bgm_now_time_fade_out = false;
    float m_bgm_now_fade_in_spd = 0;
    float m_bgm_now_fade_out_spd = 0;       // for a timed fade, its seconds
    double m_bgm_now_fade_out_time = -1;    // when the timed fade started
    float m_bgm_now_fade_out_time_val = 0;  // the volume at that moment

    bool m_se_mute_root = false;
    std::map<int, double> m_se_starts;    // when each effect has played last
    std::map<int, int> m_se_times;        // how often each effect has played, for its variants
    std::vector<int> m_se_waiting_loops;  // requested, but their clip is still loading
    float m_se_volume_real = 0;
};
