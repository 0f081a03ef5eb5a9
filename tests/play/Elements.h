#pragma once

#include <string_view>

#include "platform/object/Object.h"

/// Finds objects the way a player would name them, and says where they are in the window.
class Elements {
public:
    /// By its whole path, or by the end of the path of one active object. Null when there is none;
    /// throws when several fit.
    static Object* Find(std::string_view path);
    static Vec2 Middle(const Object& element);  ///< in window pixels
    /// Active, on enabled canvases, alpha above 0, inside the window.
    static bool IsVisible(const Object& element);
    /// What a touch there would reach instead of the element: its path, or empty when it is reached.
    static std::string InTheWay(const Object& element, Vec2 window_pos);
};
