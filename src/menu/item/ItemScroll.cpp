/*
 * Collects the list's entries for one kind of item and hands them to the base class, which asks
 * SetCell to fill each cell. The wearer and the slot travel in an entry's group: GetWornEntries
 * packs them and SetCell unpacks the wearer.
 */
#include "menu/item/ItemScroll.h"

#include "masterdata/LoadDataManager.h"
#include "menu/common/AlbumOrder.h"
#include "menu/common/ItemNode.h"
#include "savedata/SaveDataManager.h"

COMPONENT(ItemScroll)

namespace {

std::vector<sListEntry> GetWornEntries(eItem_Type _type) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const bool is_quartz = _type == eItem_Type::Quartz;
    // Materials cannot be worn, so they have no slots; quartz has several for each character and
    // other kinds have one.
    const int slots = is_quartz ? CHR_SH_EQUIP_QUARTZ_LEN : _type == eItem_Type::Matl ? 0 : 1;
    std::vector<sListEntry> entries;
    for (int chr = 0; chr < LoadDataManager::Instance()->Chr_GetLength(); ++chr) {
        for (int slot = 0; slot < slots; ++slot) {
            const int row = is_quartz ? save_m.Chr_Eqp_GetQuartz(chr, slot, false, false)
                                      : save_m.Chr_Eqp_GetID(chr, static_cast<int>(_type));
            // Slot 3 of character 2 gives 3 + 10 x 2 = 23. This holds while a character has at
            // most 10 slots. A negative row is an empty slot.
            if (row >= 0) entries.push_back({row, slot + ItemScroll::BTN_GP_EQUIPED * chr});
        }
    }
    return entries;
}

}  // namespace

void ItemScroll::Register(eItem_Type _type) {
    m_list_type = _type;
    std::vector<sListEntry> entries = GetWornEntries(_type);
    for (const int row : AlbumOrder::GetFreeRows(_type)) {
        // Rows without a place in the album are left out here, but not among the worn pieces
        // above.
        if (LoadDataManager::Instance()->Item_GetAlbum(_type, row) != -1) entries.push_back({row, -1});
    }
    Rebuild(std::move(entries));
}

void ItemScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    _cell.Get<ItemNode>()->Setup(m_list_type, _entry.m_index,
                                 _entry.m_group < 0 ? -1 : _entry.m_group / BTN_GP_EQUIPED);
}
