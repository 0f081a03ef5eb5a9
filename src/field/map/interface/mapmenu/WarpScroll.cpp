/*
 * Supplies the warp list with its rows and draws its cells. GetUnlocked picks the rows of the warp
 * table whose event flag is set, and SetCell reads a row number back from an entry to show its
 * name and icon.
 */
#include "field/map/interface/mapmenu/WarpScroll.h"

#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"

COMPONENT(WarpScroll)

std::vector<int> WarpScroll::GetUnlocked() {
    const LoadDataManager& load = *LoadDataManager::Instance();
    std::vector<int> rows;
    for (int row = 0; row < load.Warp_GetLength(); ++row) {
        if (EventManager::Instance()->CheckFlg(load.Warp_GetFlg(row))) rows.push_back(row);
    }
    // Rows with the same album number keep the order of the table: the albums 2, 1, 2 for rows 0,
    // 1, 2 give 1, 0, 2.
    std::ranges::stable_sort(rows, {}, [&](int row) { return load.Warp_GetAlbum(row); });
    return rows;
}

void WarpScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    const int row = _entry.m_index;
    RawImage& icon = *_cell.Child("icon")->Get<RawImage>();
    Text& name = *_cell.Child("name")->Get<Text>();
    // A negative index stands for an empty entry. The icon is switched either way, so a cell that
    // is filled again gets it back.
    icon.Owner().SetActive(row >= 0);
    // Leaves before the lookups below, which need a real row.
    if (row < 0) return name.Set(LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_EMPTY_ID));
    name.Set(load.Warp_GetText(row));
    ItemUIDataView::SetIconDataAtTexture(icon, load.Warp_GetIcon(row), Color(), UserCacheManager::eIconType::Other);
}
