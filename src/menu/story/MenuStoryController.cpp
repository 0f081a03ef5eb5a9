/*
 * Drives the story and quest log. The tab decides which list is registered, and the selected row
 * decides which text is shown. A change of tab runs SetList, which ends in SetDelta; a press in
 * the list that needs a new text runs SetDelta alone.
 */
#include "menu/story/MenuStoryController.h"

#include "app/base/Util_Game.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuTabs.h"
#include "menu/story/StoryScroll.h"
#include "platform/interface/Text.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuStoryController)

using namespace LocaleTextNames;

void MenuStoryController::Initialize() {
    MenuBaseController::Initialize(M_STORY_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    // The tabs come before SetList, which asks them for the current tab.
    m_tabs->Initialize(static_cast<int>(eTab::Story));
    SetList();
}

bool MenuStoryController::MainProc() {
    m_tabs->KeyProc();
    m_tabs->SideKeyProc();
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    m_scroll->KeyProc();

    // One event is read per call and offered to the back button, the tabs and the list in turn, so
    // at most one of them acts on it.
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        m_menu->ChangeMenu(eMenu::Top);
    } else if (m_tabs->Press(uniq)) {
        SetList();
    } else if (m_scroll->Press(select, group) == EntryScroll::ePress::Other) {
        SetDelta();
    }
    return true;
}

bool MenuStoryController::IsQstTab() const { return static_cast<eTab>(m_tabs->GetTab()) == eTab::Qst; }

void MenuStoryController::SetList() {
    SetTopText(IsQstTab() ? M_QST_TOP_ID : M_STORY_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_sub_title->Set(GetLocaleText(IsQstTab() ? M_QST_DELTA_ID : M_STORY_DELTA_ID));
    m_scroll->Register(IsQstTab() ? StoryScroll::eList::Qst : StoryScroll::eList::Story);
    // Register has put new rows in the list, so the selected entry must be read again.
    SetDelta();
}

void MenuStoryController::SetDelta() {
    const int p = m_scroll->GetSelected().m_index;
    m_title->Set(m_scroll->GetName(p));
    m_delta_space->SetActive(p >= 0);
    // A negative index stands for no entry. The lookups below need a real one.
    if (p < 0) return;
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    m_text->SetText(Util_Game::ConvCharaName(IsQstTab() ? load_m.Qst_GetText(p) : load_m.Story_GetText(p)));
    m_clear->SetActive(IsQstTab() && EventManager::Instance()->CheckFlg(load_m.Qst_GetRewardFlg(p)));
    // Displaying the text is what counts as reading, so this also happens for the entry selected
    // when a tab opens.
    m_scroll->ClearNewFlg(p);
}
