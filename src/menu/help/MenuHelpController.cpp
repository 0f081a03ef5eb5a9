/*
 * Runs the help screen as two states, the list of topics and an open page, and the visibility of
 * `m_page_space` tells which one is on. Proc_Btn and Proc_Page handle a frame of each, and the
 * ChangeProc methods switch between them. A page is built from its template when its topic is
 * opened, and is kept until another topic replaces it.
 */
#include "menu/help/MenuHelpController.h"

#include <array>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/MenuScene.h"
#include "menu/common/ButtonColumn.h"
#include "menu/help/Help_DeltaBase.h"
#include "platform/asset/Assets.h"
#include "platform/asset/Template.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(MenuHelpController)

namespace {

using namespace LocaleTextNames;

constexpr float PAGE_SCROLL_STEP = 20;  // units a frame while a key is held

struct sTopic {
    int m_title_id;
    std::string_view m_page;
};
// In the order of eHelp.
constexpr auto TOPICS = std::to_array<sTopic>({
    {HELP_FIELD_TITLE_ID, "help_A_field"},
    {HELP_MENU_TITLE_ID, "help_B_menu"},
    {HELP_STS_P1_TITLE_ID, "help_C_status_01"},
    {HELP_STS_P2_TITLE_ID, "help_C_status_02"},
    {HELP_BTL_P1_TITLE_ID, "help_D_btl_01"},
    {HELP_BTL_P2_TITLE_ID, "help_D_btl_02"},
    {HELP_BTL_P3_TITLE_ID, "help_D_btl_03"},
    {HELP_BUFF_TITLE_ID, "help_E_buff"},
    {HELP_EQU_TITLE_ID, "help_F_equip"},
    {HELP_QUARTZ_P1_TITLE_ID, "help_G_quartz_01"},
    {HELP_QUARTZ_P2_TITLE_ID, "help_G_quartz_02"},
    {HELP_QUARTZ_P2_TITLE_ID, "help_G_quartz_03"},
});

}  // namespace

void MenuHelpController::Initialize() {
    MenuBaseController::Initialize(-1, -1);
    ChangeProc_Btn();
    m_btn_space->Initialize();
}

bool MenuHelpController::MainProc() {
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    m_page_space->IsActive() ? Proc_Page() : Proc_Btn();
    return true;
}

void MenuHelpController::Proc_Btn() {
    m_btn_space->KeyProc();
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // Back is checked before the selection, so a frame that holds both leaves the screen.
    if (uniq == eButtonUniqueType::Menu_Back) return m_menu->ChangeMenu(eMenu::Top);
    if (select == -1) return;
    const auto topic = static_cast<eHelp>(select);
    // `m_btn_sel` starts as Field, so the very first press on that topic already counts as the
    // second and opens it. Any other topic needs two presses.
    const bool is_move = std::exchange(m_btn_sel, topic) != topic;
    AudioManager::Instance()->SE_Play(ConstantName::GetSE_Cursor(is_move));
    if (!is_move) ChangeProc_Page();
}

void MenuHelpController::Proc_Page() {
    m_page_scroll->HardkeyScroll(false, 0, true, PAGE_SCROLL_STEP, ScrollRectCustom::eKeyAxis::Both);
    // Back only closes the page here; leaving the screen takes another press in the list.
    if (UIManager::Instance()->GetAllBtnEvt().m_uniq == eButtonUniqueType::Menu_Back) ChangeProc_Btn();
}

void MenuHelpController::ChangeProc_Btn() {
    SetTopText(M_HELP_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_btn_space->Owner().SetActive(true);
    m_page_space->SetActive(false);
}

void MenuHelpController::ChangeProc_Page() {
    // `at` throws for a topic outside the table, such as Non.
    const sTopic& topic = TOPICS.at(static_cast<size_t>(m_btn_sel));
    SetTopText(topic.m_title_id, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_btn_space->Owner().SetActive(false);
    m_page_space->SetActive(true);
    // Field opened twice in a row is built once and keeps its scroll position. Field, Menu, Field
    // builds three pages.
    if (std::exchange(m_btn_prev_sel, m_btn_sel) != m_btn_sel) BuildPage(topic.m_page);
}

void MenuHelpController::BuildPage(std::string_view _name) {
    if (m_page) m_page->DestroyNow();
    const auto page = Assets::Get<Template>("Prefabs/Help/" + std::string(_name));
    if (!page) return;
    UIRect& content = *m_page_scroll->Content;
    m_page = page->Make(&content.Owner());
    // Setup comes first: the page has its full height only afterwards, and the content takes that
    // height. The scroll bar is updated last, when the content's size is known.
    m_page->Get<Help_DeltaBase>()->Setup();
    // Back to the top, or the new page would start where the last one was scrolled to.
    Util_Extension::SetAnchoredPositionY(content, 0);
    Util_Extension::SetSizeDeltaH(content, m_page->Get<UIRect>()->Size().y);
    m_page_scroll->SetVerticalScrollBarActive();
}
