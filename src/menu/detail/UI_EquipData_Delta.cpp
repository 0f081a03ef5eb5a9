/*
 * Fills a card in two stages. Setup settles which item is meant, turning an inventory record into
 * its master row, and then calls the virtual method for the filled, the empty or the dummy look. A
 * card is reused for one item after another, so the filled look shows again the roots that
 * SetNoItem hides.
 */
#include "menu/detail/UI_EquipData_Delta.h"

#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "menu/common/OptionalParts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(UI_EquipData_Delta)

using namespace LocaleTextNames;

eItem_Type UI_EquipData_Delta::GetItemType() const {
    return m_eqp_type == eEqp::Psv ? eItem_Type::None : static_cast<eItem_Type>(m_eqp_type);
}

void UI_EquipData_Delta::Setup(int _id, bool _is_sav_index, bool _same_skip, bool _cnt_view_left) {
    // This is the id as the caller last passed it: the record if one was named, otherwise the row.
    const int shown = m_sav_index >= 0 ? m_sav_index : m_item_id;
    // m_item_id starts at -1, so without m_is_filled a first Setup with -1 and _same_skip would
    // return before the empty look was drawn.
    if (std::exchange(m_is_filled, true) && _same_skip && _id == shown) return;
    m_item_id = _id;
    m_sav_index = -1;
    // EQP_LOCK_ID is negative and so counts as empty too.
    m_is_empty = _id < 0 || _id == ItemUIDataView::EQP_RELEASE_ID;
    if (m_is_empty) return m_show_dummy_data ? Set_DummyData() : Set_Unique_Delta_Empty();
    if (_is_sav_index && m_eqp_type != eEqp::Psv) {
        m_sav_index = _id;
        m_item_id = SaveDataManager::Instance()->Item_GetID(GetItemType(), _id);
    }
    Set_Unique_Delta(_cnt_view_left);
}

void UI_EquipData_Delta::Set_Unique_Delta(bool _cnt_view_left) {
    const eItem_Type type = GetItemType();
    ShowPart(m_empty_root, false);
    ShowPart(m_delta_root, true);
    ShowPart(m_info_space, true);
    ShowPart(m_have_root, m_eqp_type != eEqp::Psv);
    if (m_icon) ItemUIDataView::SetIcon(*m_icon, type, m_item_id);
    // The queries below need an inventory kind, and GetItemType gives None for a passive skill.
    if (m_eqp_type == eEqp::Psv) return SetPassive();

    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    SetPartText(m_name, load_m.Item_GetName(type, m_item_id));
    SetPartText(m_item_type, load_m.Item_GetType(type, m_item_id));
    const int cnt = _cnt_view_left ? save_m.Item_GetLeft(type, m_item_id) : save_m.Item_GetCnt(type, m_item_id);
    SetPartText(m_have, MenuTexts::NowAndMax(ITEM_CNT_FORMAT_ID, cnt, load_m.Item_GetLimit(type, m_item_id)));
    if (m_flavor) m_flavor->SetText(load_m.Item_GetFlavor(type, m_item_id));
}

void UI_EquipData_Delta::SetPassive() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    SetPartText(m_name, load_m.Psv_GetName(m_item_id));
    SetPartText(m_item_type, GetLocaleText(UTIL_PSV_ID));
    if (m_flavor) m_flavor->SetText(load_m.Psv_GetText(m_item_id));
}

void UI_EquipData_Delta::SetNoItem(int _name_id) {
    SetPartText(m_name, GetLocaleText(_name_id));
    ShowPart(m_delta_root, false);
    ShowPart(m_have_root, false);
    ShowPart(m_info_space, false);
}

void UI_EquipData_Delta::Set_Unique_Delta_Empty() {
    SetNoItem(UTIL_EMPTY_ID);
    ShowPart(m_empty_root, true);
    SetPartText(m_item_type, u"");
    if (m_icon) ItemUIDataView::SetIcon(*m_icon, eItem_Type::None, -1);
}

void UI_EquipData_Delta::Set_DummyData() {
    // Indexed by the number of the kind, so the order must follow eEqp from Wpn to Boots. Ring is
    // 2 and gets icon 40, which is column 0 of row 5 on the sheet.
    static constexpr struct {
        int m_icon, m_caption_id;
    } SLOTS[] = {{0, ITEM_WPN_ID}, {32, ITEM_ARMR_ID}, {40, ITEM_RING_ID}, {48, ITEM_BOOTS_ID}};
    SetNoItem(ITEM_NO_EQUIP_ID);
    // Other kinds have no gear slot; their cards keep the kind text and the icon they had.
    if (m_eqp_type < eEqp::Wpn || m_eqp_type > eEqp::Boots) return;
    const auto [icon, caption_id] = SLOTS[static_cast<int>(m_eqp_type)];
    SetPartText(m_item_type, GetLocaleText(caption_id));
    if (!m_icon) return;
    ItemUIDataView::SetIconDataAtTexture(*m_icon, icon, ItemUIDataView::ICON_DARK, UserCacheManager::eIconType::Other);
}
