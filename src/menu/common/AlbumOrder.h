#pragma once

#include <functional>
#include <vector>

enum class eItem_Type : int;

/// The order in which lists show the rows of a table: by album number, and by row where the numbers are equal.
namespace AlbumOrder {

void Sort(std::vector<int>& _rows, eItem_Type _type);
/// Returns the rows of a kind of which the party holds a piece that nobody wears, sorted.
std::vector<int> GetFreeRows(eItem_Type _type);
/// Returns those of a table's rows that have an album number, sorted.
std::vector<int> GetNumberedRows(int _row_cnt, const std::function<int(int _row)>& _album_of);

}  // namespace AlbumOrder
