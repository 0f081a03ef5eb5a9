/*
 * Drives the banner object that Create makes. m_news_show remembers the last request, so repeated
 * calls to Show or Hide reach the banner once. Reset instead asks the banner itself whether the
 * news is open.
 */
#include "app/services/VesmorNews.h"

#include "platform/device/Device.h"

namespace {

constexpr char BANNER[] = "game.vesmor.newsview.vesmorAdvPop";
constexpr int LEFT = 75, ABOVE_LOWER_EDGE = 175;  // pixels

}  // namespace

COMPONENT(VesmorNews)

void VesmorNews::Create(std::u16string_view _locale) {
    m_news_show = false;
    if (!m_vesmor_adv_pop) m_vesmor_adv_pop = Bridge::New(BANNER, {Bridge::Activity(), std::u16string(_locale)});
}

void VesmorNews::Show(bool _is_news) {
    if (!m_vesmor_adv_pop || m_news_show) return;
    m_news_show = true;
    // The position counts down from the top: a window 1080 pixels high gives 1080 - 175 = 905.
    const auto top = static_cast<int64_t>(Device::WindowSize().y) - ABOVE_LOWER_EDGE;
    Bridge::Call(m_vesmor_adv_pop, "setOpenFlag", {_is_news});
    Bridge::Call(m_vesmor_adv_pop, "adv_view", {int64_t{LEFT}, top});
}

void VesmorNews::Hide() {
    if (!m_vesmor_adv_pop || !m_news_show) return;
    m_news_show = false;
    Bridge::Call(m_vesmor_adv_pop, "adv_view_off");
}

bool VesmorNews::CheckNowShow() const { return Bridge::AsBool(Bridge::Call(m_vesmor_adv_pop, "reOpenFlag")); }

bool VesmorNews::Reset() {
    if (!CheckNowShow()) return false;
    // Hide has to clear m_news_show first, or else Show would return at once.
    Hide();
    Show(false);
    return true;
}
