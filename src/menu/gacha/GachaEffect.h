#pragma once

#include "platform/asset/Assets.h"
#include "platform/object/Object.h"

class Template;

/// One row of the effect table, loaded once and played on the gacha's screen. An effect that could not be loaded is
/// never seen and counts as played to its end, so nobody waits for it.
class GachaEffect {
public:
    void Load(int _eff_id);
    bool IsLoading() const { return !m_load.Done(); }
    /// Plays it in the middle of `_place`, with this order on the menu's layer.
    void Play(Object& _place, int _order, bool _loop);
    bool IsPlaying() const;
    void Stop();

private:
    AssetLoad<Template> m_load;
    int m_eff_id = -1;
    int m_handle = -1;
};
