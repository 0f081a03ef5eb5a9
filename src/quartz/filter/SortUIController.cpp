/*
 * Keeps the player's sort key and direction, and shows them on the key buttons and in the title.
 * SetEnable opens the panel and saves the choice for Undo; while it is open, MainProc turns button
 * events into a call of Choose or into closing. Choose changes the state, redraws through
 * ShowChoice and then runs the registered callback, so a list that reads the choice in the
 * callback already gets the new one.
 */
#include "quartz/filter/SortUIController.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "platform/interface/Text.h"
#include "quartz/filter/SortNodeGroup.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(SortUIController)

using namespace LocaleTextNames;

namespace {

/// By eSort_Quartz.
constexpr int KEY_CAPTIONS[] = {
    SORT_TYPE_DEFAULT_ID,      SORT_TYPE_QUARTZ_ID_ID,     SORT_TYPE_QUARTZ_GET_ID,     SORT_TYPE_QUARTZ_HAVE_CNT_ID,
    SORT_TYPE_QUARTZ_RARE_ID,  SORT_TYPE_QUARTZ_ELEM_ID,   SORT_TYPE_QUARTZ_TYPE_ID,    SORT_TYPE_QUARTZ_PLACE_ID,
    SORT_TYPE_QUARTZ_LEVEL_ID, SORT_TYPE_QUARTZ_MAX_LV_ID, SORT_TYPE_QUARTZ_GET_EXP_ID,
};

}  // namespace

void SortUIController::Initialize() {
    // Both copies are reset, so an Undo before the next opening also gives the default.
    m_choice = m_choice_prev = {};
    m_func_sort = nullptr;
}

void SortUIController::Release() {
    SetEnable(false);
    m_keys->Release();
    Get<BtnConnector>()->Register_BtnRelease();
}

void SortUIController::SetEnable(bool _enable) {
    Owner().SetActive(_enable);
    if (!_enable) return;
    // Only an opening takes this copy; changes made while the panel is open leave it alone, which
    // is what lets Undo go back past several presses.
    m_choice_prev = m_choice;
    BtnConnector& cursor = *Get<BtnConnector>();
    // The place of a caption is the value of its key, so KEY_CAPTIONS must stay in the order of
    // eSort_Quartz for the casts of m_key to name the right button.
    if (!m_keys->IsBuilt()) m_keys->Setup({std::begin(KEY_CAPTIONS), std::end(KEY_CAPTIONS)}, cursor);
    cursor.Initialize(static_cast<int>(m_choice.m_key));
    ShowChoice();
}

SortUIController::eReturnCode SortUIController::MainProc() {
    if (!IsEnable()) return eReturnCode::None;
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    Get<BtnConnector>()->KeyProc();

    using enum eButtonUniqueType;
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // Undo is only reported here: m_choice stays changed until the caller calls Undo() itself.
    if (uniq == Menu_Common_Yes || uniq == Menu_Common_No || uniq == Menu_Back) {
        SetEnable(false);
        return uniq == Menu_Common_Yes ? eReturnCode::Done : eReturnCode::Undo;
    }
    if (group == SortNodeGroup::BTN_GRP_UNIQUE) Choose(eSort_Quartz{select});
    return eReturnCode::Proc;
}

void SortUIController::Choose(eSort_Quartz _key) {
    // The exchange stores the new key and yields the old one. Pressing the current key flips the
    // direction, and another key keeps it: from Rarity ascending, Rarity gives Rarity descending,
    // and Level after that gives Level descending.
    if (std::exchange(m_choice.m_key, _key) == _key) m_choice.m_is_asc = !m_choice.m_is_asc;
    ShowChoice();
    if (m_func_sort) m_func_sort();
}

void SortUIController::ShowChoice() {
    m_keys->BtnSwitch(static_cast<int>(m_choice.m_key));
    m_keys->BtnSwitchSprite(IsOrderAsc());
    const std::u16string& order = GetLocaleText(IsOrderAsc() ? SORT_ORDER_ASC_ID : SORT_ORDER_DESC_ID);
    m_title->Set(FillText(SORT_HEAD_ID, {{u"【置換：ソート】", order}}));
    m_title->SetColor(IsOrderAsc() ? m_title_color_asc : m_title_color_desc);
}
