#pragma once

#include <cstdint>

#include "platform/object/Types.h"

/// A drawing target: a part of a frame buffer, and the area of the window that it represents.
/// With a reduction it has fewer pixels than that area.
struct DrawSurface {
    uint32_t Frame = 0;  ///< 0 is the window
    Rect Pixels, Window;

    static DrawSurface Whole(uint32_t frame, Vec2 size) {
        const Rect all{0, 0, size.x, size.y};
        return {frame, all, all};
    }
};
