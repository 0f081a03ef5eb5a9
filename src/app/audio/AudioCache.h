#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/asset/Assets.h"
#include "platform/sound/Clip.h"

/// One clip that was loaded by address, or still is on its way.
class AudioKeepData {
public:
    using PlayFunc = std::function<void(std::shared_ptr<Clip>)>;

    std::string m_key;             // the file name
    std::shared_ptr<Clip> m_clip;  // none until it is loaded, or for good when it can't be
    PlayFunc m_play_func;          // gets the clip once it is there
    AssetLoad<Clip> m_load;
};

/// Clips in the order in which they were asked for.
class AudioCache {
public:
    /// Hands over the clip, now or when it is loaded. Of several requests that wait for one clip the first is served.
    /// `_max` is how many the cache holds.
    void Load(Component& _owner, const std::string& _key, int _max, AudioKeepData::PlayFunc _func);
    /// Makes room for so many.
    void Delete(int _cnt, int _max);
    void Reset() { m_datas.clear(); }
    int Count() const { return static_cast<int>(m_datas.size()); }

private:
    std::vector<std::shared_ptr<AudioKeepData>> m_datas;
};
