#pragma once

#include <vector>

#include "menu/gacha/GachaEffect.h"
#include "platform/object/Component.h"

namespace Tw_XmlAnim {
class Tw_XmlAnim_Data;
}

/// The lights behind the gacha's screen and the party's figures on it. The screen stays black until both have loaded,
/// and is then faded in from here.
class GachaBackground : public Component {
public:
    void Setup();
    /// Runs one frame. Returns true until everything is shown and the fade is over.
    bool LoadProc();

protected:
    void OnDestroy() override { m_lights.Stop(); }

private:
    static constexpr int EFF_BG_ID = 409, EFF_ORDER = 100;

    Ref<Object> m_eff_space;
    std::vector<Ref<Object>> m_figure_places;  // by character id; the last one is the ember's
    FIELDS(m_eff_space, m_figure_places)

    GachaEffect m_lights;
    AssetLoad<Tw_XmlAnim::Tw_XmlAnim_Data> m_ember;
    bool m_is_shown = false;
};
