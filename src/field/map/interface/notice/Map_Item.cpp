/*
 * Switches between a quick view and a detail view of one item, whose kind and row Register stores
 * for both. Proc lets the item detail window go first and handles its own buttons only when that
 * one is idle. Quartz has no panel here: the detail window shows it, and Proc watches the map to
 * learn when that popup has gone. Initialize must come first, since closing calls the map.
 */
#include "field/map/interface/notice/Map_Item.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "field/chara/tables/eTrsr_Ext.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/ItemDetail.h"
#include "menu/detail/UI_EquipData.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "savedata/SaveEnums.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(Map_Item)

void Map_Item::Initialize(MapScene& _map) {
    m_map = _map;
    m_item_detail->Initialize(_map);
}

void Map_Item::Register(eTrsr trsr, int id, bool delta_only, int count, const std::u16string& text) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    const bool is_passive = trsr == eTrsr::Psv;
    m_item_type = is_passive ? eItem_Type::Psv : LoadDataManager::Item_GetArrType(id);
    m_item_id = eTrsr_Ext::GetArrP(trsr, id);
    m_delta_only = delta_only;
    Owner().SetActive(true);
    ItemUIDataView::SetIcon(*m_quick_icon, eTrsr_Ext::GetIconType(trsr, id), m_item_id);
    std::u16string name = is_passive ? load.Psv_GetName(id) : load.Item_GetName(id);
    if (count > 1) name += FillText(LocaleTextNames::MAP_TRSR_CNT_FORMAT_ID, {{u"【数値】", count}});
    m_quick_name->Set(name);
    m_quick_text->Set(text);
    // The kind and row must be stored by now, because SwitchUI uses them to choose and fill the
    // detail view.
    SwitchUI(!delta_only);
    UIManager::Instance()->ResetBtnData();  // a press from before the window must not act on it
}

bool Map_Item::ShowsQuartz() const { return m_delta_enable && m_item_type == eItem_Type::Quartz; }

void Map_Item::SwitchUI(bool _quick) {
    // Set before anything else, because ShowsQuartz depends on it.
    m_delta_enable = !_quick;
    m_quick_space->SetActive(_quick);
    m_delta_space->SetActive(!_quick && !ShowsQuartz());
    if (_quick) {
        m_quick_hk->Initialize();
    } else if (ShowsQuartz()) {
        m_item_detail->ShowItemDetail(m_item_type, m_item_id);
    } else {
        m_delta_equ->Setup(m_item_type, m_item_id);
    }
}

bool Map_Item::Proc() {
    if (!IsEnable()) return false;
    if (m_delta_enable) {
        // The value kept here is what NoticeBackKey receives in the first frame after a return to
        // the quick view, so it knows of a back key that was down in the detail view.
        m_backkey_repeat_cancel = GamePadController::GetNowKey_Android_Back();  // it counts as Cross here
    } else {
        NoticeBackKey(m_backkey_repeat_cancel);
    }
    // While the detail window handles the frame, the buttons below it get no input.
    if (!m_item_detail->MainProc()) InputProc();
    // The popup can close by itself. That counts as going back, so the window does not stay open
    // with nothing to show.
    if (ShowsQuartz() && !m_map->QuartzDelta_IsEnable()) GoBack();
    return true;
}

void Map_Item::InputProc() {
    using Key = GamePadController::Key;
    if (m_delta_enable) {
        // The quartz popup has no such button here, so both shortcuts get null.
        const Ref<Object> more = ShowsQuartz() ? nullptr : m_delta_equ->GetDeltaBtn();
        PadShortcuts({{Key::Cross, m_back_btn}, {Key::Triangle, more}, {Key::Circle, more}});
    } else {
        m_quick_hk->KeyProc();
        PadShortcuts({{Key::Triangle, m_quick_delta_btn}});
    }
    switch (UIManager::Instance()->GetAllBtnEvt().m_uniq) {
        case eButtonUniqueType::Menu_Back:
        case eButtonUniqueType::Menu_Common_Yes:
            return GoBack();
        case eButtonUniqueType::Menu_Item_Detail:
            return m_item_detail->ShowItemDetail(m_item_type, m_item_id);
        // This leads from the quick view to the detail view of the same item.
        case eButtonUniqueType::Menu_Common_Change:
            return SwitchUI(false);
        default:
            return;
    }
}

void Map_Item::GoBack() {
    // A detail view reached from the quick view returns there. One opened by itself closes the
    // window.
    if (m_delta_enable && !m_delta_only) return SwitchUI(true);
    Owner().SetActive(false);
    // Reached only when the window really closes, not on the step back to the quick view.
    m_map->Log_TimerStopOff();
}
