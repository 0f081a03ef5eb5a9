#pragma once

#include <string_view>

#include "platform/device/Bridge.h"
#include "platform/object/Component.h"

/// The news banner over the title. It is drawn outside the game, through Bridge.
class VesmorNews : public Component {
public:
    void Create(std::u16string_view _locale);  ///< u"ja" or u"en"
    void Show(bool _is_news);
    void Hide();
    void RequestDestroy() { Hide(); }
    bool CheckNowShow() const;
    /// Closes the news if the player has opened it. Returns true if it was open.
    bool Reset();
    bool CheckProcCancel() const { return !m_vesmor_adv_pop; }

protected:
    void OnPause(bool _pause) override { _pause ? Hide() : Show(true); }

private:
    BridgeObject m_vesmor_adv_pop;
    bool m_news_show = false;
};
