/*
 * Shows the party's items by tab. The chosen tab gives the kind, the list gives the selected
 * entry, and the side panel and the detail window are filled from these two. Each change of tab or
 * selection therefore has to be followed by SetDelta. The detail window can page through the list
 * by calling back into Quartz_DeltaMove.
 */
#include "menu/item/MenuItemController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/MenuScene.h"
#include "menu/common/ItemDetail.h"
#include "menu/common/MenuTabs.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/item/ItemScroll.h"
#include "platform/object/WeakCall.h"
#include "quartz/QuartzSockets.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuItemController)

using Key = GamePadController::Key;

void MenuItemController::Initialize() {
    MenuBaseController::Initialize(LocaleTextNames::M_ITEM_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    // The tabs come before SetList, which reads the current tab to choose the kind.
    m_tabs->Initialize();
    m_detail->Initialize(m_map, ItemDetail::ORDER_DEFAULT, WeakCall(this, &MenuItemController::Quartz_DeltaMove));
    SetList();
}

bool MenuItemController::MainProc() {
    // While the detail window handles the frame, the list and tabs beneath it get no input.
    if (m_detail->MainProc()) return true;
    m_tabs->KeyProc();
    m_tabs->SideKeyProc();
    PadShortcuts({{Key::Cross, m_back_btn}, {Key::Triangle, m_panel_delta->GetDeltaBtn()}});
    m_scroll->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // The latch can hold a cell and a button at once; the selection must follow the cursor even then.
    if (m_scroll->Press(select, group) != EntryScroll::ePress::None) SetDelta();
    if (uniq == eButtonUniqueType::Menu_Back) {
        m_menu->ChangeMenu(eMenu::Top);
    } else if (uniq == eButtonUniqueType::Menu_Item_Detail) {
        ShowDetail();
    } else if (m_tabs->Press(uniq)) {
        SetList();
    }
    return true;
}

// The tabs stand in the order of the inventory's kinds.
eItem_Type MenuItemController::GetItemType() const { return static_cast<eItem_Type>(m_tabs->GetTab()); }

void MenuItemController::SetList() {
    m_scroll->Register(GetItemType());
    // The list was rebuilt, so the panel must be filled from its new selection.
    SetDelta();
}

void MenuItemController::SetDelta() { m_panel_delta->Setup(GetItemType(), m_scroll->GetSelected().m_index); }

void MenuItemController::ShowDetail() {
    const auto [row, group] = m_scroll->GetSelected();
    const bool is_worn_quartz = GetItemType() == eItem_Type::Quartz && group >= 0;
    // Splits the group that ItemScroll packed: 23 is character 23 / 10 = 2 and slot 23 % 10 = 3.
    // Free quartz and other kinds have no socket to look up and pass -1.
    const int record = is_worn_quartz
                           ? QuartzSockets::Get(group / ItemScroll::BTN_GP_EQUIPED, group % ItemScroll::BTN_GP_EQUIPED)
                           : -1;
    m_detail->ShowItemDetail(GetItemType(), row, ItemDetail::sQuartz::OfRecord(record, group));
}

void MenuItemController::Quartz_DeltaMove(bool _next) {
    // The sound plays only if the list could move. Moving the selection comes first, as both the
    // window and the panel read it again.
    if (m_scroll->Page(_next)) AudioManager::Instance()->SE_Play(ConstantName::SE_DELTA);
    ShowDetail();
    SetDelta();
}
