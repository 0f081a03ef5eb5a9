/*
 * Runs the status screen around m_chr_p, the character that the panels, the popups and the screens
 * opened from here all work on. In each frame the popups get the input first, and the screen's own
 * buttons are read only if neither took it. Before it changes to the equipment or quartz screen,
 * it leaves in m_menu the character, the way back and a function to call on return.
 */
#include "menu/status/MenuStatusController.h"

#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/MenuScene.h"
#include "menu/detail/Equip_Delta.h"
#include "menu/skill/SkillUIController.h"
#include "menu/status/Chara_Delta.h"
#include "menu/status/PartyRow.h"
#include "menu/status/StsEffController.h"
#include "platform/object/WeakCall.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuStatusController)

using Key = GamePadController::Key;

void MenuStatusController::Initialize() {
    MenuBaseController::Initialize(LocaleTextNames::M_STS_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_party->Setup();
    m_party->Select(m_chr_p);
    SetEnable(true);
    m_eqp_connector->Initialize();
    // The window disables itself before this call, so only its object has to be hidden and the
    // cursors given back.
    m_skl_ctrl->Initialize([this](bool) { Skl_SetEnable(false); }, true);
}

void MenuStatusController::SetEnable(bool _enable) {
    m_sts_space->SetActive(_enable);
    if (!_enable) return;
    m_sts_delta->Setup(m_chr_p);
    m_eqp_delta->Setup(m_chr_p);
}

void MenuStatusController::Comeback_FromQuartz(int _chr_id) {
    // If the row doesn't accept the id, the former member stays. The panels are refreshed either
    // way, as the gear may have changed.
    if (m_party->Select(_chr_id)) m_chr_p = _chr_id;
    SetEnable(true);
}

bool MenuStatusController::MainProc() {
    // An open popup ends the frame here, so the same press can't also reach the buttons of the
    // screen behind it.
    if (m_skl_ctrl->MainProc() || m_sts_rst_ctrl->MainProc()) return true;
    PadShortcuts(
        {{Key::Cross, m_back_btn}, {Key::L1, m_sts_rst_btn}, {Key::R1, m_skl_btn}, {Key::Triangle, m_eqp_quartz_btn}});
    m_party->KeyProc();
    m_eqp_connector->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        m_menu->ChangeMenu(eMenu::Top);
    } else if (group == BTN_GRP) {
        // The button numbers are the values of eBtn, so their order has to match the screen: 1 is
        // Skill.
        Btn_Proc(static_cast<eBtn>(select));
    } else if (group == PartyRow::BTN_GROUP) {
        m_chr_p = select;
        SetEnable(true);
    } else if (select >= 0) {
        // Whatever the groups above didn't claim is taken for a gear slot, with the item type as
        // its number.
        OpenEquip(static_cast<eItem_Type>(select));
    }
    return true;
}

void MenuStatusController::Btn_Proc(eBtn _btn) {
    switch (_btn) {
        case eBtn::Rst:
            return m_sts_rst_ctrl->Setup(m_chr_p);
        case eBtn::Skill:
            return Skl_SetEnable(true);
        case eBtn::Quartz:
            return OpenQuartz();
    }
}

void MenuStatusController::Skl_SetEnable(bool _enable) {
    // The cursors of the party and the gear rest while the window is open.
    m_party->SetCursorEnable(!_enable);
    m_eqp_connector->SetCursorEnable(!_enable);
    m_skl_ctrl->Owner().SetActive(_enable);
    if (_enable) m_skl_ctrl->Setup(m_chr_p);
}

void MenuStatusController::OpenEquip(eItem_Type _slot) {
    m_menu->m_equ_prev_state = eMenu::Status;
    m_menu->m_equ_type = _slot;
    m_menu->m_list_p = m_chr_p;
    m_menu->m_func_enable = WeakCall(this, &MenuStatusController::SetEnable);
    m_menu->ChangeMenu(eMenu::Eqp);
}

void MenuStatusController::OpenQuartz() {
    m_menu->m_quartz_prev_menu = eMenu::Status;
    m_menu->m_quartz_is_proc_equip = true;
    m_menu->m_quartz_chr_p = m_chr_p;
    m_menu->m_quartz_func_back = WeakCall(this, &MenuStatusController::Comeback_FromQuartz);
    m_menu->ChangeMenu(eMenu::Quartz, false, 1);  // a layer above this screen, which stays alive
}
