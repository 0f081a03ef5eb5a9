/*
 * Runs the settings screen, which shows one of two tabs at a time. In each frame an open message
 * takes the input first; otherwise the keys are handled, and then the button event goes to the
 * visible tab, the back callback or the tab row. What back, a change or the way to the title leads
 * to is left to the callbacks of whoever opens the screen.
 */
#include "menu/config/MenuConfigController.h"

#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/MenuScene.h"
#include "menu/common/ButtonColumn.h"
#include "menu/common/MenuMessage.h"
#include "menu/common/MenuTabs.h"
#include "menu/config/ConfigGameTab.h"
#include "menu/config/ConfigOtherTab.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuConfigController)

void MenuConfigController::OnOpen() {
    // Each callback copies m_menu instead of capturing this, so it doesn't depend on the life of
    // the screen.
    Initialize([menu = m_menu] { menu->ChangeMenu(eMenu::Top); }, [menu = m_menu] { menu->SetAutoSaveEnable(); },
               [menu = m_menu] { menu->RequestTitleBack(); });
}

void MenuConfigController::Initialize(std::function<void()> _func_back, std::function<void()> _func_data_change,
                                      std::function<void()> _func_title_back) {
    MenuBaseController::Initialize(-1, -1);
    m_func_back = std::move(_func_back);
    m_game_space->Initialize(std::move(_func_data_change));
    // Switched on for its setup only; ShowTab hides it again below.
    m_other_space->Owner().SetActive(true);
    m_other_space->Initialize(std::move(_func_title_back));
    // Must precede ShowTab, which asks m_tabs for the tab to show. The values of eProc are the tab
    // numbers.
    m_tabs->Initialize(static_cast<int>(eProc::Game));
    ShowTab();
}

bool MenuConfigController::MainProc() {
    if (MenuMessage::MainProc()) return true;
    (IsGameTab() ? m_game_space->Get<ButtonColumn>() : m_other_space->Get<ButtonColumn>())->KeyProc();
    m_tabs->KeyProc();
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // A select index other than -1 belongs to a button inside the visible tab; back and the tab
    // row are told by their identity.
    if (select != -1) {
        IsGameTab() ? m_game_space->Press(group, select) : m_other_space->Press(group, select);
    } else if (uniq == eButtonUniqueType::Menu_Back) {
        const std::function<void()> func_back = m_func_back;  // the title destroys this screen inside the call
        // No member may be touched after this call, hence the return right behind it.
        func_back();
        return false;
    } else if (m_tabs->Press(uniq)) {
        ShowTab();
    }
    return true;
}

bool MenuConfigController::IsGameTab() const { return static_cast<eProc>(m_tabs->GetTab()) == eProc::Game; }

void MenuConfigController::ShowTab() {
    SetTopText(IsGameTab() ? LocaleTextNames::CONFIG_HEADER_GAME_ID : LocaleTextNames::CONFIG_HEADER_OTHER_ID,
               LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_game_space->Owner().SetActive(IsGameTab());
    m_other_space->Owner().SetActive(!IsGameTab());
}
