#pragma once

#include <memory>
#include <string>

#include "platform/draw/Texture.h"

/// A part of a picture with the point that it stands on.
class Sprite {
public:
    std::shared_ptr<Texture> Tex;
    Rect Area;               ///< in pixels from the lower left
    Vec2 Pivot{0.5f, 0.5f};  ///< as a fraction of the area
    Vec4 Border;             ///< left, bottom, right, top, in pixels; what a nine-slice keeps
    float PixelsPerUnit = 100;
    std::string Name;

    Rect TexCoords() const;  ///< 0 to 1, y upward
    static std::shared_ptr<Sprite> Whole(std::shared_ptr<Texture> texture);
};
