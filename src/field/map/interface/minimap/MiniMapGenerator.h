#pragma once

#include <memory>

#include "platform/object/Types.h"

class Sprite;

namespace MiniMapGenerator {

/// Returns the size of the current map in world units.
Vec2 GetMapSize();
/// Returns a picture of the current map, with the NPCs and effects on the minimap's render layers, as large as fits
/// the window. Null without a map.
std::shared_ptr<Sprite> Generate();

}  // namespace MiniMapGenerator
