#include "platform/tilemap/TileMapData.h"

std::vector<int> TileLayer::Cells(size_t count) const {
    std::vector<int> cells;
    cells.reserve(count);
    for (size_t i = 0; i < Tiles.size() && cells.size() < count; ++i) {
        const bool run = Tiles[i] <= -2 && i + 1 < Tiles.size();
        const size_t copies = run ? static_cast<size_t>(-static_cast<int64_t>(Tiles[i])) : 1;
        if (run) ++i;
        cells.resize(std::min(count, cells.size() + copies), Tiles[i]);
    }
    cells.resize(count, -1);
    return cells;
}
