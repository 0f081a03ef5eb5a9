#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/asset/Assets.h"
#include "platform/sound/Clip.h"

/// A cached clip, loaded or still loading.
class AudioKeepData {
public:
    using PlayFunc = std::function<void(std::shared_ptr<Clip>)>;

    std::string m_key;             // the file name
    std::shared_ptr<Clip> m_clip;  // null while loading, or if the load failed
    PlayFunc m_play_func;          // called with the clip once it is loaded
    AssetLoad<Clip> m_load;
};

/// A cache of clips that drops the oldest first.
class AudioCache {
public:
    /// Passes the clip to `_func`, now or once it is loaded. Of several requests that wait for one clip only the first
    /// is served. `_max` is the cache's capacity.
    void Load(Component& _owner, const std::string& _key, int _max, AudioKeepData::PlayFunc _func);
    /// Drops the oldest clips to make room for `_cnt` new ones.
    void Delete(int _cnt, int _max);
    void Reset() { m_datas.clear(); }
    int Count() const { return static_cast<int>(m_datas.size()); }

private:
    std::vector<std::shared_ptr<AudioKeepData>> m_datas;
};
