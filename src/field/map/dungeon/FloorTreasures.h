#pragma once

#include <span>

#include "field/map/dungeon/FloorGrid.h"

struct FieldTileMapSerializeData;

/// Treasures, stairs and people get their places only when a floor is whole. Takes away what would lie half below them,
/// and gathers a few small things around some of the treasures. To do it once more changes nothing.
void SurroundTreasures(FieldTileMapSerializeData& _floor, std::span<const FloorPoint> _treasures,
                       std::span<const FloorPoint> _others);
