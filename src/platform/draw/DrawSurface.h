#pragma once

#include <cstdint>

#include "platform/object/Types.h"

/// What is drawn into: a part of a frame buffer, and the window pixels that it stands for.
/// With a reduction there are fewer pixels than it stands for.
struct DrawSurface {
    uint32_t Frame = 0;  ///< 0 is the window
    Rect Pixels, Window;

    static DrawSurface Whole(uint32_t frame, Vec2 size) {
        const Rect all{0, 0, size.x, size.y};
        return {frame, all, all};
    }
};
