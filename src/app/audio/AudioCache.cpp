/*
 * Keeps loaded and loading clips in a list ordered by age. A request for a known key reuses its
 * entry; a new key first makes room, then starts a load whose callback hands over the clip.
 */
#include "app/audio/AudioCache.h"

#include <algorithm>

#include "app/base/AssetAddress_Porting.h"

void AudioCache::Load(Component& _owner, const std::string& _key, int _max, AudioKeepData::PlayFunc _func) {
    const auto found = std::ranges::find(m_datas, _key, &AudioKeepData::m_key);
    if (found != m_datas.end()) {
        AudioKeepData& known = **found;
        if (!known.m_load.Done()) {
            // A preload leaves this empty, so a later request can still claim it while the clip
            // loads.
            if (!known.m_play_func) known.m_play_func = std::move(_func);
        } else if (_func) {
            _func(known.m_clip);
        }
        return;
    }
    Delete(1, _max);
    const auto data = std::make_shared<AudioKeepData>();
    m_datas.push_back(data);
    data->m_key = _key;
    data->m_play_func = std::move(_func);
    data->m_load = AssetAddress_Porting::LoadAsset<Clip>(_key);
    // The callback owns the entry, so the clip plays even if the cache has dropped it meanwhile.
    data->m_load.Then(_owner, [data](std::shared_ptr<Clip> clip) {
        data->m_clip = std::move(clip);
        if (const auto play = std::exchange(data->m_play_func, nullptr)) play(data->m_clip);
    });
}

void AudioCache::Delete(int _cnt, int _max) {
    if (_cnt <= 0) return;
    // With 3 clips held, a capacity of 3 and 1 new one, 1 + 3 - 3 = 1 clip goes.
    const int over = Count() < _cnt ? Count() : std::clamp(_cnt + Count() - _max, 0, Count());
    m_datas.erase(m_datas.begin(), m_datas.begin() + over);
}
