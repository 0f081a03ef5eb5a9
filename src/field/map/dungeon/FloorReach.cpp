/*
 * Floods the free ground from the start in four directions, using its own copy of the grid for the
 * marks, and then looks for ground or places that were missed.
 */
#include "field/map/dungeon/FloorReach.h"

#include <algorithm>

bool IsAllInReach(FloorGrid _open, FloorPoint _start, std::span<const FloorPoint> _places) {
    constexpr int CLOSED = 0, OPEN = 1, REACHED = 2;
    constexpr FloorPoint BESIDE[] = {{0, -1}, {-1, 0}, {1, 0}, {0, 1}};
    // Closing the places first makes the flood go around them. They are then no longer OPEN, so
    // the search for leftover ground ignores them and each needs its own test for a reached
    // neighbour.
    for (const auto [x, y] : _places) _open.Set(x, y, CLOSED);
    std::vector<FloorPoint> way = {_start};
    _open.Set(_start.x, _start.y, REACHED);
    for (size_t next = 0; next < way.size(); ++next) {
        for (const FloorPoint step : BESIDE) {
            const FloorPoint cell = way[next] + step;
            if (_open.At(cell.x, cell.y) != OPEN) continue;
            _open.Set(cell.x, cell.y, REACHED);
            way.push_back(cell);
        }
    }
    if (std::ranges::find(_open.Cells(), OPEN) != _open.Cells().end()) return false;
    return std::ranges::all_of(_places, [&](FloorPoint place) {
        return std::ranges::any_of(
            BESIDE, [&](FloorPoint step) { return _open.At(place.x + step.x, place.y + step.y) == REACHED; });
    });
}
