/*
 * Links a bar and its grip to a scroll view in both directions. Each late step places the grip
 * from the view's position, while presses and drags on the bar are turned into a new position for
 * the view. Both work in fractions of the bar's length, and the view alone holds the position. The
 * helpers use View unchecked, so callers must test it first.
 */
#include "platform/interface/ScrollBar.h"

COMPONENT(ScrollBar)

namespace {

constexpr float SHORTEST_GRIP = 0.05f;  // as a fraction of the bar, so that a finger can still hit it

float Along(Vec2 v, bool horizontal) { return horizontal ? v.x : v.y; }

}  // namespace

ScrollBar::Part ScrollBar::SeenPart() const {
    const float view = Along(View->ViewSize(), Horizontal), hidden = Along(View->Hidden(), Horizontal);
    // A view of 200 with 600 hidden gives a length of 0.25. The grip then has 0.75 to travel, so
    // halfway it starts at 0.375.
    const float length = view > 0 ? std::max(SHORTEST_GRIP, view / (view + hidden)) : 1;
    return {(1 - length) * Along(View->Normalized(), Horizontal), length};
}

float ScrollBar::PlaceOn(Vec3 world) const {
    const Rect bar = Owner().GetOrAdd<UIRect>().Local();
    const Vec2 at = Owner().Place.FromWorld(world).xy() - Vec2{bar.x, bar.y};
    const float length = Along(bar.Size(), Horizontal);
    return length > 0 ? Along(at, Horizontal) / length : 0;
}

void ScrollBar::MoveTo(float start) {
    const float room = 1 - SeenPart().Length;
    // The grip fills the bar, so there is nothing to scroll and no room to divide by.
    if (room <= 0) return;
    Vec2 place = View->Normalized();
    (Horizontal ? place.x : place.y) = std::clamp(start / room, 0.0f, 1.0f);
    View->StopInertia();
    View->SetNormalized(place);
}

void ScrollBar::OnPointerDown(PointerEvent& event) {
    if (!View || event.IsSynthetic) return;
    const Part seen = SeenPart();
    const float at = PlaceOn(event.World);
    // A press beside the grip moves it by its own length towards the finger; a press on it moves
    // nothing. MoveTo clamps at the ends.
    if (at < seen.Start) MoveTo(seen.Start - seen.Length);
    if (at > seen.Start + seen.Length) MoveTo(seen.Start + seen.Length);
}

void ScrollBar::OnBeginDrag(PointerEvent& event) {
    // Remembers where on the grip the press was, so that the grip does not jump to the finger when
    // the drag starts.
    if (View) m_grabbed = PlaceOn(event.PressHit.World) - SeenPart().Start;
}

void ScrollBar::OnDrag(PointerEvent& event) {
    if (View) MoveTo(PlaceOn(event.World) - m_grabbed);
}

void ScrollBar::OnWheel(PointerEvent& event, float notches) {
    if (View) View->OnWheel(event, notches);
}

void ScrollBar::Show(bool shown) {
    const Vec3 scale = shown ? Vec3{1, 1, 1} : Vec3{0, 0, 1};  // if it were deactivated, it could not show itself again
    if (Owner().Place.Scale() != scale) Owner().Place.SetScale(scale);
}

void ScrollBar::OnCreate() { Show(false); }

void ScrollBar::OnLateStep() {
    const bool shown =
        View && (Horizontal ? View->Horizontal : View->Vertical) && Along(View->Hidden(), Horizontal) > 0;
    Show(shown);
    if (!shown || !Grip) return;
    const Part seen = SeenPart();
    const float end = seen.Start + seen.Length;
    // The anchors are fractions of the bar, so with zero offsets the grip covers exactly the seen
    // part and the bar's full thickness.
    Grip->SetAnchors(Horizontal ? Vec2{seen.Start, 0} : Vec2{0, seen.Start}, Horizontal ? Vec2{end, 1} : Vec2{1, end});
    Grip->SetOffsets({}, {});
}
