/*
 * Closes the popup on its back button, and still reports the frame that closed it as taken.
 */
#include "menu/common/ClosingPanel.h"

#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(ClosingPanel)

bool ClosingPanel::MainProc() {
    if (!IsEnable()) return false;
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    if (UIManager::Instance()->GetAllBtnEvt().m_uniq == eButtonUniqueType::Menu_Back) SetEnable(false);
    return true;
}
