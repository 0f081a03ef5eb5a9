#pragma once

#include <string_view>
#include <vector>

#include "platform/object/Object.h"
#include "platform/object/World.h"

/// Finds objects the way a player would name them, and says where they are in the window.
class Elements {
public:
    /// By its whole path, or by the end of the path of one active object. Null when there is none;
    /// throws when several fit.
    static Object* Find(std::string_view path);
    /// Returns every T on an active object, in hierarchy order.
    template <class T>
    static std::vector<T*> AllActive() {
        std::vector<T*> all;
        for (const Object* top : World::TopObjects()) {
            if (!top->IsActive()) continue;
            for (T* one : top->AllBelow<T>(false)) all.push_back(one);
        }
        return all;
    }
    static Vec2 Middle(const Object& element);  ///< in window pixels
    /// Active, on enabled canvases, alpha above 0, inside the window.
    static bool IsVisible(const Object& element);
    /// What a touch there would reach instead of the element: its path, or empty when it is reached.
    static std::string InTheWay(const Object& element, Vec2 window_pos);
};
