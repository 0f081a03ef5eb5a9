#pragma once

#include "platform/asset/Settings.h"

/// The sound settings. AudioManager also keeps the player's volumes and mutes here.
class AudioManagerObject : public Settings {
public:
    int m_se_channelCount = 10;
    bool m_bgm_mute = false, m_se_mute = false;
    float m_bgm_volume = 1, m_se_volume = 1;          // the player's, 0 to 1
    float m_bgm_VolumeRate = 1, m_se_VolumeRate = 1;  // the actual volume at the player's maximum
    bool m_bgm_playFadeIn = true, m_bgm_playFadeOut = true;
    float m_bgm_playFadeInSpeed = 0.5f;                 // fade speeds are volume per second
    float m_bgm_playFadeOutSpeedNow = 0.5f;             // when music is stopped
    float m_bgm_playFadeOutSpeedOld = 0.9f;             // when music is replaced
    int m_bgm_loadMaxCount = 1, m_se_loadMaxCount = 1;  // cache sizes
    FIELDS(m_se_channelCount, m_bgm_mute, m_bgm_volume, m_bgm_VolumeRate, m_se_mute, m_se_volume, m_se_VolumeRate,
           m_bgm_playFadeIn, m_bgm_playFadeInSpeed, m_bgm_playFadeOut, m_bgm_playFadeOutSpeedNow,
           m_bgm_playFadeOutSpeedOld, m_bgm_loadMaxCount, m_se_loadMaxCount)
};
