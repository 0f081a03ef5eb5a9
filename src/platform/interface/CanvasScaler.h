#pragma once

#include "platform/object/Component.h"

/// Scales the canvas on its object so that the reference size matches the window's width or height.
class CanvasScaler : public Component {
public:
    Vec2 Reference{1920, 1080};
    float Match = 0;  ///< 0 width, 1 height
    float Scale(Vec2 window) const { return Lerp(window.x / Reference.x, window.y / Reference.y, Match); }
    FIELDS(Reference, Match)
};
