/*
 * Lists the master rows of one kind that the save data counts at least once, in table order. A row
 * appears once, however many pieces are held.
 */
#include "menu/equip/MenuEquipEnforceScroll.h"

#include "masterdata/LoadDataManager.h"
#include "menu/common/ItemNode.h"
#include "savedata/SaveDataManager.h"

COMPONENT(MenuEquipEnforceScroll)

void MenuEquipEnforceScroll::Register(eItem_Type _type) {
    // Set before the rebuild because SetCell needs the kind.
    m_item_type = _type;
    std::vector<int> rows;
    for (int row = 0; row < LoadDataManager::Instance()->Item_GetArrayLength(_type); ++row) {
        if (SaveDataManager::Instance()->Item_GetCnt(_type, row) > 0) rows.push_back(row);
    }
    Rebuild(rows, BTN_GRP_LIST);
}

void MenuEquipEnforceScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    ItemNode& node = *_cell.Get<ItemNode>();
    node.Setup(m_item_type, _entry.m_index);
    node.SetValue(u"");
}
