/*
 * Converts a layer's cells to and from runs: 5 5 5 7 is stored as -3 5 7.
 */
#include "platform/tilemap/TileMapData.h"

std::vector<int> TileLayer::Cells(size_t count) const {
    std::vector<int> cells;
    cells.reserve(count);
    for (size_t i = 0; i < Tiles.size() && cells.size() < count; ++i) {
        // A count in the last place has nothing to repeat and is taken as a single cell.
        const bool run = Tiles[i] <= -2 && i + 1 < Tiles.size();
        // Widened first, since the lowest int has no positive counterpart.
        const size_t copies = run ? static_cast<size_t>(-static_cast<int64_t>(Tiles[i])) : 1;
        if (run) ++i;
        cells.resize(std::min(count, cells.size() + copies), Tiles[i]);
    }
    cells.resize(count, -1);
    return cells;
}

void TileLayer::SetCells(const std::vector<int>& cells) {
    Tiles.clear();
    for (size_t first = 0, end = 0; first < cells.size(); first = end) {
        while (end < cells.size() && cells[end] == cells[first]) ++end;
        // A run has at least two cells, so -1 always remains an empty cell.
        if (end - first > 1) Tiles.push_back(-static_cast<int>(end - first));
        Tiles.push_back(cells[first]);
    }
}
