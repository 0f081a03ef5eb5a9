/*
 * Turns the touches and the wheel of each frame into calls on the components under them. RunEvents
 * passes every touch to Run, which begins, follows, drags or ends the press kept for that finger
 * in s_state. Targets are found by hit-testing the canvases and then walking up the parents to the
 * nearest running handler. Handlers run in the middle of this and may switch the input off or
 * change objects, so state is updated before calls and checked again after them.
 */
#include "platform/interface/PointerInput.h"

#include <algorithm>
#include <array>

#include "platform/input/Input.h"
#include "platform/interface/Button.h"
#include "platform/interface/Canvas.h"

namespace {

constexpr int DRAG_THRESHOLD = 5;

/// The state of one finger between touching down and lifting.
struct Pointer {
    PointerEvent Event;
    bool Down = false, Dragging = false;
};

struct State {
    bool Enabled = true;
    float Threshold = DRAG_THRESHOLD;
    Ref<Object> Selected;
    std::array<Pointer, 10> Pointers;  // by finger
};
State s_state;

/// Calls every handler of one kind on an object. A handler may change the object.
template <class Handler, class Call>
void Tell(const Ref<Object>& target, Call call) {
    // The target and the count are checked anew at each step instead of using iterators, which a
    // changed component list would invalidate.
    for (size_t i = 0; target && i < target->Components().size(); ++i) {
        if (auto* handler = dynamic_cast<Handler*>(target->Components()[i])) call(*handler);
    }
}

/// Like Tell, but skips handlers that are disabled or inactive.
template <class Handler, class Call>
void TellRunning(const Ref<Object>& target, Call call) {
    for (size_t i = 0; target && i < target->Components().size(); ++i) {
        Component& c = *target->Components()[i];
        auto* handler = c.IsRunning() ? dynamic_cast<Handler*>(&c) : nullptr;
        if (handler) call(*handler);
    }
}

// Returns the element itself or its closest ancestor with a running handler of this kind, or null.
// Disabled handlers are passed over, so an ancestor may get the event instead.
template <class Handler>
Object* Nearest(Object* element) {
    for (; element; element = element->Parent()) {
        const auto handles = [](Component* c) { return c->IsRunning() && dynamic_cast<Handler*>(c); };
        if (std::ranges::any_of(element->Components(), handles)) return element;
    }
    return nullptr;
}

void EndPress(Pointer& pointer, bool click) {
    // Handlers get this copy, which still names the pressed object. If OnPointerUp clears MayClick
    // in it, no click follows.
    PointerEvent event = pointer.Event;
    pointer.Event.Pressed = nullptr;  // a handler may switch the input off, which must not end the press again
    // Tell rather than TellRunning, so that a handler disabled during the press still learns of
    // its end.
    Tell<IPress>(event.Pressed, [&](IPress& handler) { handler.OnPointerUp(event); });
    if (!click || !event.MayClick || !event.Pressed) return;
    // The finger must lift over something that leads to the same object. Moving from a button's
    // label to its icon still clicks; leaving the button does not.
    if (Nearest<IClick>(event.Hit.Target.Get()) == event.Pressed.Get()) PointerInput::Click(event);
}

void Begin(Pointer& pointer, const Touch& touch) {
    pointer = {};
    pointer.Down = true;
    PointerEvent& event = pointer.Event;
    event.Finger = touch.Finger;
    event.Pos = event.PressPos = touch.Pos;
    event.Hit = event.PressHit = PointerInput::HitFirst(touch.Pos);
    event.World = event.Hit.World;
    event.RawPressed = event.Hit.Target;
    Object* hit = event.Hit.Target.Get();
    // A press handler comes first, even if a click handler is nearer. The click handler is taken
    // only if nothing above the hit handles presses.
    event.Pressed = PointerInput::PressHandler(hit);
    if (!event.Pressed) event.Pressed = Nearest<IClick>(hit);
    Object* button = Nearest<Button>(hit);
    event.DragTarget = Nearest<IDrag>(hit);
    TellRunning<IPress>(event.Pressed, [&](IPress& handler) { handler.OnPointerDown(event); });
    // This is null if no button was hit, so pressing elsewhere clears the selection.
    PointerInput::Select(button);
    TellRunning<IDrag>(event.DragTarget, [&](IDrag& handler) { handler.OnMayDrag(event); });
}

void Follow(Pointer& pointer, Vec2 pos) {
    PointerEvent& event = pointer.Event;
    event.Delta = pos - event.Pos;
    event.Pos = pos;
    event.Hit = PointerInput::HitFirst(pos);
    // Projects onto the canvas where the press began, not the one now under the finger, so that a
    // drag keeps one coordinate system.
    if (event.PressHit.On) event.PressHit.On->ToWorld(pos, event.World);
}

void Drag(Pointer& pointer) {
    PointerEvent& event = pointer.Event;
    if (!event.DragTarget) return;
    if (!pointer.Dragging) {
        // Measured from where the finger touched down, so slow movements add up. With a threshold
        // of 5, a move by (3, 4) is exactly 5 long and does not start a drag yet.
        if ((event.Pos - event.PressPos).Length() <= s_state.Threshold) return;
        pointer.Dragging = true;
        // When another object takes over the drag, such as a list around a button, the pressed one
        // is released without a click. If both are the same object, its press lasts until the
        // finger lifts.
        if (event.Pressed && event.Pressed != event.DragTarget) EndPress(pointer, false);
        const Ref<Object> first_target = event.DragTarget;  // a handler may pass the drag on to another object
        TellRunning<IDrag>(first_target, [&](IDrag& handler) { handler.OnBeginDrag(event); });
    }
    // The first OnDrag follows OnBeginDrag at once and goes to the new target if the drag was
    // passed on.
    TellRunning<IDrag>(event.DragTarget, [&](IDrag& handler) { handler.OnDrag(event); });
}

/// Ends a touch. `whole` is false if it was cancelled; there is then no click and no end of the drag.
void End(Pointer& pointer, bool whole) {
    // Cleared first, so that a handler that switches the input off does not make SetEnabled end
    // this touch again.
    pointer.Down = false;
    EndPress(pointer, whole);
    // The flag is cleared before the call, so IsDragging is already false inside OnEndDrag. The
    // order for the handlers is release, click, end of drag.
    if (std::exchange(pointer.Dragging, false) && whole) {
        Tell<IDrag>(pointer.Event.DragTarget, [&](IDrag& handler) { handler.OnEndDrag(pointer.Event); });
    }
    if (!pointer.Down) pointer = {};
}

void Run(const Touch& touch) {
    if (touch.Finger < 0 || touch.Finger >= static_cast<int>(s_state.Pointers.size())) return;
    Pointer& pointer = s_state.Pointers[static_cast<size_t>(touch.Finger)];
    if (touch.Phase == TouchPhase::Began) {
        Begin(pointer, touch);
        return;
    }
    // Ignores the rest of a touch that began while input was off or was ended by switching it off;
    // the finger must touch down again.
    if (!pointer.Down) return;
    // A resting finger sends no drag events.
    if (touch.Pos != pointer.Event.Pos) {
        Follow(pointer, touch.Pos);
        Drag(pointer);
    } else if (touch.Phase == TouchPhase::Ended) {
        Follow(pointer, touch.Pos);  // something may have moved under the finger
    }
    if (!pointer.Down) return;  // a handler switched the input off
    if (touch.Phase == TouchPhase::Ended) End(pointer, true);
    if (touch.Phase == TouchPhase::Cancelled) End(pointer, false);
}

void TurnWheel(const InputFrame& input) {
    PointerEvent event;
    event.Pos = event.PressPos = input.WheelPos;
    event.Hit = event.PressHit = PointerInput::HitFirst(input.WheelPos);
    event.World = event.Hit.World;
    const Ref<Object> target = Nearest<IWheel>(event.Hit.Target.Get());
    TellRunning<IWheel>(target, [&](IWheel& handler) { handler.OnWheel(event, input.Wheel); });
}

PointerEvent Synthetic(Object* target) {
    PointerEvent event;
    event.Pressed = event.RawPressed = target;
    event.IsSynthetic = true;
    return event;
}

}  // namespace

void PointerInput::SetEnabled(bool enabled) {
    s_state.Enabled = enabled;
    if (enabled) return;
    // Enabled is already false here, so handlers called by End see the input as off.
    for (Pointer& pointer : s_state.Pointers) {
        if (pointer.Down) End(pointer, false);
    }
}

bool PointerInput::IsEnabled() { return s_state.Enabled; }
void PointerInput::SetDragThreshold(int pixels) { s_state.Threshold = static_cast<float>(pixels); }
Ref<Object> PointerInput::Selected() { return s_state.Selected; }
void PointerInput::Select(Object* element) { s_state.Selected = element; }

// Appends to `out` without clearing it. Canvases are walked from the last to the first, as the
// last is on top.
void PointerInput::HitAll(Vec2 window_pos, std::vector<PointerHit>& out) {
    static std::vector<Graphic*> found;
    const std::vector<Canvas*>& canvases = Canvas::AllShown();
    for (size_t i = canvases.size(); i-- > 0;) {
        Canvas& canvas = *canvases[i];
        Vec3 world;
        if (!canvas.ToWorld(window_pos, world)) continue;
        found.clear();
        canvas.HitAll(world, found);
        for (Graphic* graphic : found) out.push_back({graphic->Owner(), canvas, world});
    }
}

PointerHit PointerInput::HitFirst(Vec2 window_pos) {
    static std::vector<PointerHit> hits;  // reused to avoid allocations
    hits.clear();
    HitAll(window_pos, hits);
    // Copied out before the list is cleared, so that the list keeps no references between calls.
    const PointerHit first = hits.empty() ? PointerHit() : hits.front();
    hits.clear();
    return first;
}

bool PointerInput::IsOver(int finger) {
    const auto& touches = Input::Now().Touches;
    const auto touch = std::ranges::find(touches, finger, &Touch::Finger);
    return touch != touches.end() && HitFirst(touch->Pos);
}

bool PointerInput::IsDragging(const Object& target) {
    return std::ranges::any_of(s_state.Pointers, [&](const Pointer& pointer) {
        return pointer.Dragging && pointer.Event.DragTarget.Get() == &target;
    });
}

void PointerInput::Click(Object* target) { Click(Synthetic(target)); }

void PointerInput::Click(PointerEvent event) {
    TellRunning<IClick>(event.Pressed, [&](IClick& handler) { handler.OnPointerClick(event); });
}

// Leaves the finger state alone, so nothing releases this press by itself; the caller has to call
// Release.
void PointerInput::Press(Object* target) {
    PointerEvent event = Synthetic(target);
    TellRunning<IPress>(target, [&](IPress& handler) { handler.OnPointerDown(event); });
}

void PointerInput::Release(Object* target) {
    PointerEvent event = Synthetic(target);
    Tell<IPress>(target, [&](IPress& handler) { handler.OnPointerUp(event); });
}

Object* PointerInput::PressHandler(Object* element) { return Nearest<IPress>(element); }

void PointerInput::RunEvents() {
    if (!s_state.Enabled) return;
    const InputFrame& input = Input::Now();
    // Checked before each touch, because a handler of an earlier one may have switched the input
    // off.
    for (size_t i = 0; s_state.Enabled && i < input.Touches.size(); ++i) Run(input.Touches[i]);
    if (input.Wheel != 0 && s_state.Enabled) TurnWheel(input);
}

// Drops presses and drags without telling their handlers, clears the selection, and restores the
// default threshold and enabled input.
void PointerInput::Reset() { s_state = {}; }
