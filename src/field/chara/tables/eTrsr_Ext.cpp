/*
 * Turns the kind and id of a chest's contents into an icon type and a table row. Only items need a
 * lookup by id; the other kinds have a fixed icon and keep their id as it is.
 */
#include "field/chara/tables/eTrsr_Ext.h"

#include "masterdata/LoadDataManager.h"

ItemUIDataView::eItemType eTrsr_Ext::GetIconType(eTrsr _e, int _id) {
    using eItemType = ItemUIDataView::eItemType;
    switch (_e) {
        case eTrsr::Item:
            return ItemUIDataView::GetItemType(LoadDataManager::Item_GetArrType(_id));
        case eTrsr::Gold:
            return eItemType::Gold;
        case eTrsr::Bill_Point:
            return eItemType::Bill_Point;
        case eTrsr::Psv:
            return eItemType::Psv;
        default:
            return eItemType::None;
    }
}

int eTrsr_Ext::GetArrP(eTrsr _e, int _id) { return _e == eTrsr::Item ? LoadDataManager::Item_GetArrP(_id) : _id; }
