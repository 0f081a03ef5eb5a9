/*
 * Draws one ally's slot on the result screen and announces its new levels. Register fills in the
 * character and notes where the level text and the level-up picture rest, so it has to come before
 * UpdUI, which is then given a growing share of the battle's experience. Both draw through Show,
 * which leaves the drawn level in m_lv_prev for UpdUI to compare.
 */
#include "battle/scene/ending/Ret_Chr.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/scene/ending/BattleRewards.h"
#include "effects/Create_XmlAnim.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "menu/common/PartyFigure.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/TimedChange.h"

COMPONENT(Ret_Chr)

namespace {

constexpr int PORTRAIT_ANIM = 7;
/// The second is for the one figure that is drawn larger than the others.
constexpr float PORTRAIT_SCALE = 3, PORTRAIT_SCALE_LARGE = 2.5f;
/// How far a figure lies from its root at scale 1.
constexpr Vec2 PORTRAIT_OFFSET{-16, -48};
constexpr float LEVEL_UP_STAGING_TIME = 2, LEVEL_TEXT_MOVE_DIS = 6, LEVEL_IMG_MOVE_DIS = 12;

}  // namespace

void Ret_Chr::Register(int _id) {
    m_id = _id;
    m_name->Set(LoadDataManager::Instance()->Chr_GetName(_id));
    if (const auto xml = UserCacheManager::Instance()->PartyXmls_Get_AtID(_id)) {
        using Tw_XmlAnim::Tw_XmlAnim_Ctrl;
        Util_Game::Create_XmlAnim(*m_anim_root, m_create, xml, Tw_XmlAnim_Ctrl::eViewType::RawImage, 0, PORTRAIT_ANIM);
        const float scale = PartyFigure::IsLarge(_id) ? PORTRAIT_SCALE_LARGE : PORTRAIT_SCALE;
        m_anim_root->Place.SetScale({scale, scale, 1});
        // Makes up for the smaller scale: at 2.5 the shift is half the offset, {-8, -24}, and at 3
        // it is nothing.
        Util_Extension::AddAnchoredPosition(*m_anim_root->Get<UIRect>(), PORTRAIT_OFFSET * (PORTRAIT_SCALE - scale));
    }
    // The staging computes its heights from these resting places and not from the current ones, so
    // restarting it halfway adds no drift.
    m_lv_pos_init_y = m_lv_text->Place().Anchored().y;
    m_lv_up_pos_init_y = m_lv_up->Place().Anchored().y;
    Util_Extension::SetAlpha(*m_lv_up, 0);
    Show(0);
}

bool Ret_Chr::UpdUI(int _exp) {
    // Kept in a local because Show overwrites m_lv_prev.
    const int level = m_lv_prev;
    // At the highest level the slot stays as it was last drawn, its experience text included.
    if (level >= ConstantName::CHR_LV_MAX) return false;
    Show(_exp);
    if (m_lv_prev <= level) return false;
    // Two stagings at once would fight over the same height and alpha. A jump of several levels in
    // one call is announced once.
    m_lv_up_task.Stop();
    Start(m_lv_up_task, LevelUpStaging());
    return true;
}

void Ret_Chr::Show(int _exp) {
    const auto [level, rest] = BattleRewards::GetProgress(m_id, _exp);
    const int need = LoadDataManager::Instance()->EXP_GetNextNeedVal(level, m_id);
    const bool is_full = level >= ConstantName::CHR_LV_MAX || rest >= need;
    // A rest of 30 out of 120 fills a quarter, and a negative rest counts as empty.
    m_exp_gauge->SetFill(is_full ? 1 : static_cast<float>(std::max(rest, 0)) / static_cast<float>(need));
    m_exp->Set(FillText(LocaleTextNames::STS_EXP_ADD_ID, {{u"【経験値】", _exp}}));
    m_lv_text->Set(MenuTexts::Level(level));
    m_lv_prev = level;
}

/// The picture rises while it fades in and out; the level hops once.
Task Ret_Chr::LevelUpStaging() {
    return TimedChange(LEVEL_UP_STAGING_TIME, [this](float rate) {
        // Runs 0, 1, 0 while the rate runs 0, 0.5, 1, so the level text ends where it began.
        const float there_and_back = Util::Pingpong(2 * rate, 1);
        Util_Extension::SetAlpha(*m_lv_up, there_and_back);
        Util_Extension::SetAnchoredPositionY(m_lv_up->Place(), m_lv_up_pos_init_y + LEVEL_IMG_MOVE_DIS * rate);
        Util_Extension::SetAnchoredPositionY(m_lv_text->Place(),
                                             m_lv_pos_init_y + LEVEL_TEXT_MOVE_DIS * there_and_back);
    });
}
