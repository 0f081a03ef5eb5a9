#pragma once

#include <vector>

#include "platform/object/Component.h"

class Canvas;

struct PointerHit {
    Ref<Object> Target;
    Ref<Canvas> On;  ///< the canvas that draws the target
    Vec3 World;      ///< the point in the target's world
    explicit operator bool() const { return bool(Target); }
};

struct PointerEvent {
    Vec2 Pos, PressPos;  ///< window pixels; where the finger is and where it touched down
    Vec2 Delta;          ///< since the last notice
    Vec3 World;          ///< where the finger is in the world of the pressed element's canvas
    int Finger = 0;
    PointerHit Hit, PressHit;
    Ref<Object> Pressed, RawPressed, DragTarget;  ///< the object with the handler; the element that was hit
    bool MayClick = true;
    bool IsSynthetic = false;  ///< without any place
};

// Components implement these to hear of the pointer. Notices go to the nearest object above the hit element, itself
// included, that has such a component, and there to all of them.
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

/// Turns touches into notices to the elements below them. Each finger presses and drags for itself.
class PointerInput {
public:
    /// False ends a press with a release and no click, and a drag without its end.
    static void SetEnabled(bool enabled);
    static bool IsEnabled();
    static void SetDragThreshold(int pixels);
    static Ref<Object> Selected();
    static void Select(Object* element);
    /// Topmost first.
    static void HitAll(Vec2 window_pos, std::vector<PointerHit>& out);
    static PointerHit HitFirst(Vec2 window_pos);  ///< the topmost, or an empty one
    /// Where the finger is now, not where it was in the last frame.
    static bool IsOver(int finger);
    static bool IsDragging(const Object& target);

    // Synthetic: they run the handlers inside the call, whatever covers the target, and also while input is off.
    static void Click(Object* target);
    static void Click(PointerEvent event);  ///< on its pressed object
    static void Press(Object* target);
    static void Release(Object* target);
    static Object* PressHandler(Object* element);  ///< itself or the nearest above, or null

    static void RunEvents();  ///< Program calls it once a frame
    static void Reset();
};
