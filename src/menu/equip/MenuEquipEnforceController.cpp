/*
 * Lets the player pick a piece and a number of levels to add, and charges gold for them. The tab
 * decides the kind, SetList fills the list, SetDelta takes over the selected piece, and
 * UpdateLevel redraws what depends on the level. m_base_level and m_add_level carry the state
 * between these calls: their sum is the previewed level, and GetCost works from the same two.
 * CheckCanEnforce asks first, and Enforce carries out the upgrade.
 */
#include "menu/equip/MenuEquipEnforceController.h"

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "menu/common/MenuTabs.h"
#include "menu/common/MenuTexts.h"
#include "menu/detail/Gear_Delta.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/equip/MenuEquipEnforceScroll.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuEquipEnforceController)

using namespace LocaleTextNames;
using Key = GamePadController::Key;

void MenuEquipEnforceController::Initialize() {
    MenuBaseController::Initialize(M_EQU_ENFORCE_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    // SetList asks the tabs for the kind, so they must be ready before it.
    m_tabs->Initialize();
    SetList();
}

bool MenuEquipEnforceController::MainProc() {
    if (MenuMessage::MainProc()) return true;
    m_tabs->KeyProc();
    PadShortcuts(
        {{Key::Cross, m_back_btn}, {Key::Left, m_btn_minus}, {Key::Right, m_btn_plus}, {Key::Circle, m_btn_yes}});
    m_scroll->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // Handled before the buttons, so that they act on the new selection and its fresh level count.
    if (m_scroll->Press(select, group, true) == EntryScroll::ePress::Other) SetDelta();
    if (uniq == eButtonUniqueType::Menu_Back) m_menu->ChangeMenu(eMenu::Top);
    if (uniq == eButtonUniqueType::Menu_Common_Yes) CheckCanEnforce();
    if (uniq == eButtonUniqueType::Menu_Common_Minus_1) UpdateLevel(-1);
    if (uniq == eButtonUniqueType::Menu_Common_Plus_1) UpdateLevel(1);
    if (m_tabs->Press(uniq)) SetList();
    return true;
}

// The cast needs the tabs to stand in the order of the kinds, with weapons at 0 and armour at 1.
eItem_Type MenuEquipEnforceController::GetItemType() const { return static_cast<eItem_Type>(m_tabs->GetTab()); }

void MenuEquipEnforceController::SetList() {
    m_scroll->Register(GetItemType());
    SetDelta();
}

void MenuEquipEnforceController::SetDelta() {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const int record = m_scroll->GetSelected().m_index;
    // _same_skip is false because after an upgrade the same id has to be drawn again.
    m_delta->Setup(GetItemType(), record, false, true);
    // Must follow Setup, since the weapon card sets the button's visibility anew whenever it is
    // filled.
    if (Object* detail_btn = m_delta->GetDeltaBtn()) detail_btn->SetActive(false);  // this screen has no skill popup
    m_have_gold_text->Set(MenuTexts::Gold(save_m.User_GetGold()));
    // Without a selection the piece counts as fully upgraded: nothing can be added, and GetCost
    // looks up no row.
    m_base_level = record < 0 ? Gear_Delta::MAX_LEVEL : save_m.Item_GetLevel(GetItemType(), record);
    m_add_level = m_base_level < Gear_Delta::MAX_LEVEL ? 1 : 0;
    UpdateLevel(0);
}

void MenuEquipEnforceController::UpdateLevel(int _step) {
    // The sum is not clamped here; the range is kept by the visibility of the two buttons set
    // below. From level 3 the count starts at +1; one press on plus makes it +2, which is level 5,
    // so plus disappears and minus appears.
    m_add_level += _step;
    m_delta->UpdateDelta(m_base_level + m_add_level);
    m_level_text->Set(u"+" + Util::ToText(m_add_level));
    m_btn_plus->SetActive(m_base_level + m_add_level < Gear_Delta::MAX_LEVEL);
    m_btn_minus->SetActive(m_add_level > 1);
    m_use_gold_text->Set(MenuTexts::Gold(GetCost()));
}

/// Step 0 leads from level 1 to level 2.
int MenuEquipEnforceController::GetCost() const {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int row = m_scroll->GetSelected().m_index;
    int cost = 0;
    // Adding two levels to a piece of level 2 sums steps 1 and 2, the ways to levels 3 and 4. With
    // nothing to add the loop does not run and the cost is 0.
    for (int step = m_base_level - 1; step < m_base_level - 1 + m_add_level; ++step) {
        cost += GetItemType() == eItem_Type::Wpn ? load_m.Wpn_GetEnforceGold(row, step)
                                                 : load_m.Armr_GetEnforceGold(row, step);
    }
    return cost;
}

void MenuEquipEnforceController::CheckCanEnforce() {
    // Nothing can be added at the highest level or without a selection.
    if (m_add_level == 0) return;
    UIManager& ui_m = *UIManager::Instance();
    if (SaveDataManager::Instance()->User_GetGold() < GetCost()) {
        return MenuMessage::Refuse(MenuMessage::Notice(GetLocaleText(M_EQU_ENFORCE_NG_GOLD_ID)));
    }
    const std::u16string text = FillText(M_EQU_ENFORCE_CHECK_ID, {{u"【金額】", MenuTexts::Gold(GetCost())}});
    ui_m.SysMes_Register(
        MenuMessage::CautiousQuestion(text, UTIL_YES_ID, WeakCall(this, &MenuEquipEnforceController::Enforce)));
}

void MenuEquipEnforceController::Enforce() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const int record = m_scroll->GetSelected().m_index;
    save_m.Item_AddLevel(GetItemType(), record, m_add_level);
    // Gold is taken only if the saved level has really risen. GetCost still gives the agreed price
    // here, because both level members keep their values until SetDelta reads them anew.
    if (save_m.Item_GetLevel(GetItemType(), record) > m_base_level) save_m.User_AddGold(-GetCost());
    SetDelta();
}
