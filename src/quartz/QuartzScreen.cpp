#include "quartz/QuartzScreen.h"

#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "ui/UIManager.h"

COMPONENT(QuartzScreen)

bool QuartzScreen::PanelProc() {
    if (m_map->QuartzDelta_IsEnable()) {
        m_map->QuartzDelta_Proc();
    } else if (m_map->QuartzBonus_IsEnable()) {
        m_map->QuartzBonus_Proc();
    } else if (m_map->Sort_IsEnable()) {
        m_map->Sort_Proc();
    } else if (m_map->Filter_IsEnable()) {
        m_map->Filter_Proc();
    } else if (!MenuMessage::MainProc()) {
        return false;
    }
    // A finger may still rest on a cell below the panel. Its long press must not act when the panel closes.
    UIManager::Instance()->ResetLongPressBtnData();
    return true;
}

bool QuartzScreen::IsFromStatus() const { return m_menu->m_quartz_prev_menu == eMenu::Status; }

void QuartzScreen::ChangeScreen(eMenu _state) { m_menu->ChangeMenu(_state, false, IsFromStatus() ? 1 : 0, true, true); }
