#pragma once

#include <vector>

enum class eItem_Type : int;

/// The order in which lists show items: by album number, and by row where the numbers are equal.
namespace AlbumOrder {

void Sort(std::vector<int>& _rows, eItem_Type _type);
/// Returns the rows of a kind of which the party holds a piece that nobody wears, sorted.
std::vector<int> GetFreeRows(eItem_Type _type);

}  // namespace AlbumOrder
