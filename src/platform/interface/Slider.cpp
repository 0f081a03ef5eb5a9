/*
 * Maps a point along the bar to a value from Min to Max and back to the fill and handle: Follow
 * feeds clicks and drags to SetValue, which updates the bar before it raises OnChanged.
 */
#include "platform/interface/Slider.h"

#include "platform/interface/ScrollView.h"

COMPONENT(Slider)

void Slider::SetValue(float value) {
    value = std::clamp(value, Min, Max);
    m_value = WholeNumbers ? std::round(value) : value;
    Show();
    OnChanged(m_value);
}

void Slider::OnBeginDrag(PointerEvent& event) {
    ScrollView* view = Owner().GetAbove<ScrollView>();
    const Vec2 way = event.Pos - event.PressPos;
    // A move of (3, 8) goes to the view, while (8, 8) stays with the slider. The view's handlers
    // are called here because they stop its inertia and record where the drag starts.
    if (!view || !view->Vertical || std::abs(way.x) >= std::abs(way.y)) return;
    event.MayClick = false;
    event.DragTarget = view->Owner();
    view->OnMayDrag(event);
    view->OnBeginDrag(event);
}

void Slider::Show() {
    const float part = Max > Min ? std::clamp((m_value - Min) / (Max - Min), 0.0f, 1.0f) : 0;
    if (Fill) {
        Fill->SetAnchors({0, 0}, {part, 1});
        Fill->SetOffsets({}, {});
    }
    if (Handle) {
        Handle->SetAnchors({part, 0.5f}, {part, 0.5f});
        Handle->SetAnchored({});
    }
}

void Slider::Follow(const PointerEvent& event) {
    if (event.IsSynthetic) return;
    const Rect bar = Owner().GetOrAdd<UIRect>().Local();
    if (bar.width <= 0) return;
    const float part = (Owner().Place.FromWorld(event.World).x - bar.x) / bar.width;
    SetValue(Lerp(Min, Max, std::clamp(part, 0.0f, 1.0f)));
}
