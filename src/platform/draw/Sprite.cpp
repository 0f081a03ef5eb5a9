/*
 * Converts a sprite's pixel area to texture coordinates and wraps a whole texture as a sprite.
 */
#include "platform/draw/Sprite.h"

Rect Sprite::TexCoords() const {
    const Vec2 size{static_cast<float>(Tex->Width()), static_cast<float>(Tex->Height())};
    return {Area.x / size.x, Area.y / size.y, Area.width / size.x, Area.height / size.y};
}

std::shared_ptr<Sprite> Sprite::Whole(std::shared_ptr<Texture> texture) {
    auto sprite = std::make_shared<Sprite>();
    sprite->Area = {0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    sprite->Name = texture->Name;
    // Moved last, since the lines above still read from the texture.
    sprite->Tex = std::move(texture);
    return sprite;
}
