/*
 * Runs the monster album screen, where the list's selection decides what the detail side shows. In
 * a frame that no popup takes, one button event is read and goes to the back action, the drop's
 * detail or the list, in that order. When the list reports another selection, SetDelta refills the
 * detail side, and through it SetDrop stores the item id that ShowDropDetail reads on a later
 * press.
 */
#include "menu/album/MenuMonsterController.h"

#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/album/MonsterPicture.h"
#include "menu/album/MonsterScroll.h"
#include "menu/common/ClosingPanel.h"
#include "menu/common/ItemDetail.h"
#include "menu/detail/ItemUIDataView.h"
#include "menu/detail/UI_EquipData.h"
#include "platform/interface/Image.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuMonsterController)

using Key = GamePadController::Key;

void MenuMonsterController::Initialize() {
    MenuBaseController::Initialize(LocaleTextNames::M_MONSTER_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    // The monster's picture is drawn at order 201, so the quartz popup needs 300 here; the default
    // of 10 would put it below the picture.
    m_detail->Initialize(m_map, ItemDetail::ORDER_ABOVE_EFFECTS);
    m_scroll->CreateMonsterList();
    // Building the list selects its first entry without a press, so the detail side has to be
    // filled by hand, and only after the list exists.
    SetDelta();
}

bool MenuMonsterController::MainProc() {
    if (m_detail->MainProc() || m_item_space->MainProc()) return true;
    PadShortcuts({{Key::Cross, m_back_btn}, {Key::Triangle, m_drop_item_btn_1}});
    m_scroll->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) {
        // A load may still be running at this point. Releasing sets the wanted row to -1, so its
        // result is thrown away when it arrives.
        m_picture->Eff_Release();
        m_menu->ChangeMenu(eMenu::Top);
    } else if (group == BTN_GP_UTIL && select != -1) {
        ShowDropDetail();
    } else if (m_scroll->Press(select, group) == EntryScroll::ePress::Other) {
        SetDelta();
    }
    return true;
}

void MenuMonsterController::SetDelta() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int row = m_scroll->GetSelected().m_index;
    // The row is -1 when the list is empty, and the first test keeps that from the save data. From
    // here on, an unmet monster is treated like no monster at all.
    const bool is_met = row >= 0 && SaveDataManager::Instance()->Mnstr_IsRelease(row);
    m_delta_root->SetActive(is_met);
    m_empty->SetActive(!is_met);
    m_picture->Show(is_met ? row : -1);
    SetDrop(is_met ? load_m.Mnstr_GetDropID_Item(row) : -1);
    if (!is_met) return;
    m_elem->SetSprite(UserCacheManager::Instance()->GetElemIcon(load_m.Mnstr_GetElem(row)));
    m_name->Set(load_m.Mnstr_GetName(row));
    m_place->Set(load_m.Mnstr_GetPlace(row));
    m_flavor->SetText(load_m.Mnstr_GetFlavor(row));
}

void MenuMonsterController::SetDrop(int _item_id) {
    // Stored before the early return, so that -1 also replaces the drop of the monster shown
    // before.
    m_item_id = _item_id;
    m_drop_item_btn_1->SetActive(_item_id != -1);
    m_item_empty->SetActive(_item_id == -1);
    if (_item_id == -1) return;
    const eItem_Type type = LoadDataManager::Item_GetArrType(_item_id);
    const int row = LoadDataManager::Item_GetArrP(_item_id);
    ItemUIDataView::SetIcon(*m_icon_1, type, row);
    m_name_1->Set(LoadDataManager::Instance()->Item_GetName(type, row));
}

void MenuMonsterController::ShowDropDetail() {
    if (m_item_id == -1) return;  // the press arrives a moment late, when the selection may have moved on
    const eItem_Type type = LoadDataManager::Item_GetArrType(m_item_id);
    const int row = LoadDataManager::Item_GetArrP(m_item_id);
    // A quartz goes to the field's popup, as a new piece of level 1. Other kinds open the panel
    // below, which MainProc runs from the next frame on.
    if (type == eItem_Type::Quartz) return m_detail->ShowItemDetail(type, row);
    m_item_space->SetEnable(true);
    m_equip->Setup(type, row);
    // This popup leads no further, not even to a weapon's skill.
    if (Object* delta_btn = m_equip->GetDeltaBtn()) delta_btn->SetActive(false);
}
