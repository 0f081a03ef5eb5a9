#pragma once

#include <span>

#include "field/map/dungeon/FloorGrid.h"

/// Returns whether somebody who walks from `_start` gets everywhere although something stands in each of the places,
/// and beside all of these too. `_open` holds 1 for each cell of free ground.
bool IsAllInReach(FloorGrid _open, FloorPoint _start, std::span<const FloorPoint> _places);
