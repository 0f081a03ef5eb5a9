/*
 * Collects the goods of one kind for the shop's list and translates entries into sShopItem.
 * SetShop comes first, because its values decide where the goods come from and what an entry's
 * number means. Register then builds the sorted list; the sorting, the cells and the selection get
 * their rows and prices through GetItem.
 */
#include "menu/shop/ShopScroll.h"

#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "menu/common/AlbumOrder.h"
#include "menu/shop/ShopNode.h"
#include "savedata/SaveDataManager.h"

COMPONENT(ShopScroll)

namespace {

// A negative id marks an unused record, a negative user one that nobody wears.
std::vector<int> GetUnwornQuartzRecords() {
    constexpr eItem_Type QUARTZ = eItem_Type::Quartz;
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    std::vector<int> records;
    for (int record = 0; record < SaveDataManager::Item_GetArraySize(QUARTZ); ++record) {
        if (save_m.Item_GetID(QUARTZ, record) >= 0 && save_m.Item_GetEqpUserID(QUARTZ, record) < 0)
            records.push_back(record);
    }
    return records;
}

}  // namespace

void ShopScroll::SetShop(int _shop_p, bool _is_buy) {
    m_shop_p = _shop_p;
    m_is_buy = _is_buy;
}

void ShopScroll::Register(eItem_Type _type) {
    // SetCell reads the kind from here, so it is set before the rebuild.
    m_list_type = _type;
    Rebuild(CreateItemList(_type), BTN_GP_LIST);
}

std::vector<int> ShopScroll::CreateItemList(eItem_Type _type) const {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    std::vector<int> indexes;
    if (m_is_buy) {
        load_m.Shop_GetItemIDs(m_shop_p, _type, indexes);
    } else if (_type == eItem_Type::Quartz) {
        indexes = GetUnwornQuartzRecords();
    } else {
        // The rows become item ids, because GetItem expects ids for everything but quartz that the
        // player sells.
        for (const int row : AlbumOrder::GetFreeRows(_type)) indexes.push_back(LoadDataManager::Item_GetID(_type, row));
    }
    // Pieces of the same quartz share an album number; the stable sort leaves them in record
    // order.
    std::ranges::stable_sort(indexes, {},
                             [&](int index) { return load_m.Item_GetAlbum(_type, GetItem(_type, index).m_row); });
    return indexes;
}

sShopItem ShopScroll::GetItem(eItem_Type _type, int _index) const {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    if (_index < 0) return {.m_type = _type};
    if (!m_is_buy && _type == eItem_Type::Quartz) {
        // The index is a record here, and the record's id serves as the master row. A lock makes
        // the single piece unsellable, whatever its master price.
        const int row = save_m.Item_GetID(_type, _index);
        return {_type, row, _index,
                save_m.Item_IsLock(_type, _index) ? sShopItem::NOT_FOR_SALE : load_m.Item_GetSell(_type, row)};
    }
    // m_record stays -1 on this path, which later tells Trade to add or subtract pieces instead of
    // releasing a record.
    const int row = LoadDataManager::Item_GetArrP(_type, _index);
    return {.m_type = _type,
            .m_row = row,
            .m_price = m_is_buy ? load_m.Item_GetBuy(_type, row) : load_m.Item_GetSell(_type, row)};
}

void ShopScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    _cell.Get<ShopNode>()->Setup(GetItem(m_list_type, _entry.m_index));
}
