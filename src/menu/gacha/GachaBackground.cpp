/*
 * Builds the party's walking figures at once in Setup and starts loading the lights and the ember.
 * LoadProc then polls those loads each frame, places both and starts the fade, so Setup has to run
 * first.
 */
#include "menu/gacha/GachaBackground.h"

#include "app/base/AssetAddress_Porting.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "effects/Create_XmlAnim.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "savedata/BattleMembers.h"

COMPONENT(GachaBackground)

namespace {

constexpr const char* EMBER_XML = "XmlAnim_8_chara_main_01";
constexpr int ANIM_WALK_DOWN = 8, ANIM_EMBER = 0;
constexpr float FADE_IN_TIME = 0.1f;

void ShowFigure(Object& _place, const UserCacheManager::XmlAnim& _xml, int _anim_number) {
    if (!_xml) return;
    Ref<Object> figure;
    _place.SetActive(true);
    Util_Game::Create_XmlAnim(_place, figure, _xml, Tw_XmlAnim::Tw_XmlAnim_Ctrl::eViewType::RawImage, 1, _anim_number);
}

}  // namespace

void GachaBackground::Setup() {
    m_lights.Load(EFF_BG_ID);
    for (const int id : GetBattleMembers()) {
        // The last place is the ember's: with nine places, ids 0 to 7 get a figure and id 8 is
        // skipped.
        if (id >= std::ssize(m_figure_places) - 1) continue;
        ShowFigure(*m_figure_places[static_cast<size_t>(id)], UserCacheManager::Instance()->PartyXmls_Get_AtID(id),
                   ANIM_WALK_DOWN);
    }
    if (EventManager::Instance()->CheckFlg(ConstantName::FLG_WINA_JOIN)) {
        m_ember = AssetAddress_Porting::LoadAsset<Tw_XmlAnim::Tw_XmlAnim_Data>(EMBER_XML);
    }
}

bool GachaBackground::LoadProc() {
    if (m_is_shown) return FadeManager::Instance()->IsFading();
    // An ember that Setup never requested must not hold up the wait, hence the test before Done().
    if ((m_ember && !m_ember.Done()) || m_lights.IsLoading()) return true;
    ShowFigure(*m_figure_places.back(), m_ember.Result(), ANIM_EMBER);
    m_lights.Play(*m_eff_space, EFF_ORDER, true);
    FadeManager::Instance()->FadeIn(FADE_IN_TIME);
    m_is_shown = true;
    // The fade has only just begun; later frames return its state instead.
    return true;
}
