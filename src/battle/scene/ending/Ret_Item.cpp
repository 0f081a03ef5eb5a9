/*
 * Fills one row of the drop list, either with an item's icon, name and count or, for a negative
 * id, with the empty notice alone.
 */
#include "battle/scene/ending/Ret_Item.h"

#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"

COMPONENT(Ret_Item)

void Ret_Item::Setup(int _id, int _cnt) {
    const bool has_item = _id >= 0;
    m_empty->Owner().SetActive(!has_item);
    for (Object* part : {&m_icon->Owner(), &m_name->Owner(), &m_cnt->Owner()}) part->SetActive(has_item);
    // The lookups below need a real item id.
    if (!has_item) return;

    ItemUIDataView::SetIcon(*m_icon, LoadDataManager::Item_GetArrType(_id), LoadDataManager::Item_GetArrP(_id));
    m_name->Set(LoadDataManager::Instance()->Item_GetName(_id));
    m_cnt->Set(MenuTexts::Count(_cnt));
}
