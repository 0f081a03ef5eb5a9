/*
 * Collects table rows in ascending order, filters them and sorts them by album number. The sort is
 * stable, which is what keeps rows with equal numbers in row order.
 */
#include "menu/common/AlbumOrder.h"

#include <algorithm>

#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

void AlbumOrder::Sort(std::vector<int>& _rows, eItem_Type _type) {
    std::ranges::stable_sort(_rows, {},
                             [_type](int row) { return LoadDataManager::Instance()->Item_GetAlbum(_type, row); });
}

std::vector<int> AlbumOrder::GetFreeRows(eItem_Type _type) {
    std::vector<int> rows;
    for (int row = 0; row < LoadDataManager::Instance()->Item_GetArrayLength(_type); ++row) {
        if (SaveDataManager::Instance()->Item_GetLeft(_type, row) > 0) rows.push_back(row);
    }
    Sort(rows, _type);
    return rows;
}

std::vector<int> AlbumOrder::GetNumberedRows(int _row_cnt, const std::function<int(int)>& _album_of) {
    std::vector<int> rows;
    for (int row = 0; row < _row_cnt; ++row) {
        if (_album_of(row) != -1) rows.push_back(row);
    }
    // Album numbers 2, -1, 1, 2 for rows 0 to 3 give the rows 2, 0, 3.
    std::ranges::stable_sort(rows, {}, _album_of);
    return rows;
}
