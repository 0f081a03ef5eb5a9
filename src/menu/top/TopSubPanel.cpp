/*
 * Opens and closes a panel together with its entry's draw override. The connector is only
 * initialised on opening, and the entry blocks the pointer only while closed.
 */
#include "menu/top/TopSubPanel.h"

#include "platform/interface/Canvas.h"
#include "ui/cursor/BtnConnector.h"

COMPONENT(TopSubPanel)

void TopSubPanel::SetEnable(bool _enable, bool _use_cursor) {
    Owner().SetActive(_enable);
    m_entry->SetOverride(_enable);
    m_entry->Get<CanvasGroup>()->BlocksPointer = !_enable;
    if (!_enable) return;
    m_self_connector->Initialize();
    m_self_connector->SetCursorEnable(_use_cursor);
}

void TopSubPanel::KeyProc() { m_self_connector->KeyProc(); }

void TopSubPanel::LiftEntry() { m_entry->SetOverride(true); }
