/*
 * Measures the current tile map in world units and renders that area through the camera into a
 * sprite. Without a map the size is zero, which Generate answers with null.
 */
#include "field/map/interface/minimap/MiniMapGenerator.h"

#include "app/base/LayerName.h"
#include "field/map/data/FieldTileMap.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Sprite.h"

Vec2 MiniMapGenerator::GetMapSize() {
    const FieldTileMap* map = FieldTileMap::Instance();
    if (!map) return {};
    return map->CellSize() * Vec2{static_cast<float>(map->MapTileWidth()), static_cast<float>(map->MapTileHeight())};
}

std::shared_ptr<Sprite> MiniMapGenerator::Generate() {
    constexpr uint32_t LAYERS = 1u << LayerName::Default_Minimap | 1u << LayerName::Minimap_Only;
    const Vec2 size = GetMapSize();
    if (size.x <= 0 || size.y <= 0) return nullptr;
    // A 1920x1080 window and a 60x40 map give 32 and 27. The smaller one keeps the whole map
    // inside the window.
    const Vec2 fit = Device::WindowSize() / size;
    // The map hangs down from y = 0, so its lower edge is at -size.y.
    auto picture = Camera::RenderWorldRect({0, -size.y, size.x, size.y}, LAYERS, std::min(fit.x, fit.y));
    return picture ? Sprite::Whole(std::move(picture)) : nullptr;
}
