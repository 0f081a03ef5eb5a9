/*
 * Sorts a table's prizes for the box list and fills each cell on request.
 */
#include "menu/gacha/GachaScroll.h"

#include <algorithm>
#include <numeric>

#include "masterdata/LoadDataManager.h"
#include "menu/gacha/GachaNode.h"
#include "savedata/SaveDataManager.h"

COMPONENT(GachaScroll)

void GachaScroll::Register(int _tbl) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // SetCell reads the table from here, so it is set before the rebuild.
    m_tbl = _tbl;
    std::vector<int> entries(load_m.Gacha_GetTable_List(_tbl).size());
    std::iota(entries.begin(), entries.end(), 0);
    // In stock with rank 2 comes before in stock with rank 1, and both before a sold-out rank 5.
    // Equal pairs keep the table's order.
    std::ranges::stable_sort(entries, std::greater(), [&](int entry) {
        return std::pair(SaveDataManager::Instance()->GachaList_GetStock(entry) > 0,
                         load_m.Gacha_GetItem_Rank(_tbl, entry));
    });
    Rebuild(entries, BTN_GP_LIST);
}

void GachaScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    _cell.Get<GachaNode>()->Setup(m_tbl, _entry.m_index);
}
