#pragma once

#include <vector>

#include "platform/object/Component.h"

class Canvas;

struct PointerHit {
    Ref<Object> Target;
    Ref<Canvas> On;  ///< the canvas that draws the target
    Vec3 World;      // the hit point in world space
    explicit operator bool() const { return bool(Target); }
};

struct PointerEvent {
    Vec2 Pos, PressPos;  ///< window pixels; where the finger is and where it touched down
    Vec2 Delta;          // movement since the last event
    Vec3 World;          ///< where the finger is in the world of the pressed element's canvas
    int Finger = 0;
    PointerHit Hit, PressHit;
    Ref<Object> Pressed, RawPressed, DragTarget;  ///< the object with the handler; the element that was hit
    bool MayClick = true;
    bool IsSynthetic = false;  // true if made by code; it then has no position
};

// Components implement these interfaces to receive pointer events. An event goes to the hit object or its nearest
// ancestor that has such a component, and there to all of them.
class IPress {
public:
    virtual ~IPress() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
class IClick {
public:
    virtual ~IClick() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
class IDrag {
public:
    virtual ~IDrag() = default;
    virtual void OnMayDrag(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent& event) = 0;
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnEndDrag(PointerEvent& event) = 0;
};
class IWheel {
public:
    virtual ~IWheel() = default;
    virtual void OnWheel(PointerEvent& event, float notches) = 0;
};

/// Turns touches into pointer events for the graphics under them. Each finger presses and drags independently.
class PointerInput {
public:
    /// Turns pointer input on or off. Turning it off releases a press without a click and drops a drag without its end
    /// event.
    static void SetEnabled(bool enabled);
    static bool IsEnabled();
    static void SetDragThreshold(int pixels);
    static Ref<Object> Selected();
    static void Select(Object* element);
    /// Collects everything under a window position, topmost first.
    static void HitAll(Vec2 window_pos, std::vector<PointerHit>& out);
    /// Returns the topmost hit, or an empty one.
    static PointerHit HitFirst(Vec2 window_pos);
    /// Returns true if the finger is over a graphic at its current position, rather than last frame's.
    static bool IsOver(int finger);
    static bool IsDragging(const Object& target);

    // These send synthetic events. The handlers run immediately, even if the target is covered or input is off.
    static void Click(Object* target);
    static void Click(PointerEvent event);  // clicks the event's pressed object
    static void Press(Object* target);
    static void Release(Object* target);
    /// Returns the element or its nearest ancestor that handles presses, or null.
    static Object* PressHandler(Object* element);

    /// Sends this frame's pointer events. Program calls it once a frame.
    static void RunEvents();
    static void Reset();
};
