#pragma once

#include <memory>
#include <string>

#include "platform/draw/Texture.h"

/// A rectangle of a texture, with a pivot.
class Sprite {
public:
    std::shared_ptr<Texture> Tex;
    Rect Area;               ///< in pixels from the lower left
    Vec2 Pivot{0.5f, 0.5f};  ///< as a fraction of the area
    Vec4 Border;             // nine-slice borders in pixels: left, bottom, right, top
    float PixelsPerUnit = 100;
    std::string Name;

    /// Returns the area in texture coordinates: 0 to 1, y upward.
    Rect TexCoords() const;
    static std::shared_ptr<Sprite> Whole(std::shared_ptr<Texture> texture);
};
