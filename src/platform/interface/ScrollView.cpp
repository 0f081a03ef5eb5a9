#include "platform/interface/ScrollView.h"

#include "platform/object/Clock.h"

COMPONENT(ScrollView)

namespace {

constexpr float RUBBER = 0.5f;        // share of a drag that applies beyond the bounds
constexpr float RETURN_TIME = 0.1f;   // seconds to spring back into the bounds
constexpr float RETURN_REST = 0.01f;  // share of the distance left after RETURN_TIME
constexpr float STILL = 1;            // a smaller distance or speed counts as 0
constexpr float SPEED_FOLLOWS = 10;   // how quickly the velocity follows the finger's

/// Returns the offset back into the bounds on one axis, for content over [low, high] and a view over [0, size].
/// Content smaller than the view is aligned to the left or the top.
float WayBackOn(float low, float high, float size, bool start_is_high) {
    if (high - low <= size) return start_is_high ? size - high : -low;
    if (low > 0) return -low;
    return high < size ? size - high : 0;
}

}  // namespace

Rect ScrollView::ContentInView() const {
    const Rect view = Viewport->Local(), content = Content->Local();
    const Affine place = Viewport->Owner().Place.ToWorld().Inverse() * Content->Owner().Place.ToWorld();
    const Vec2 start = place(Vec2{content.x, content.y}).xy(), end = place(Vec2{content.Right(), content.Top()}).xy();
    return {start.x - view.x, start.y - view.y, end.x - start.x, end.y - start.y};
}

Vec2 ScrollView::WayBack() const {
    if (Movement == eScrollMovement::Unrestricted || !Content || !Viewport) return {};
    const Rect content = ContentInView();
    const Vec2 view = ViewSize();
    return {Horizontal ? WayBackOn(content.x, content.Right(), view.x, false) : 0,
            Vertical ? WayBackOn(content.y, content.Top(), view.y, true) : 0};
}

Vec2 ScrollView::Hidden() const {
    if (!Content || !Viewport) return {};
    const Vec2 more = ContentInView().Size() - ViewSize();
    return {std::max(0.0f, more.x), std::max(0.0f, more.y)};
}

Vec2 ScrollView::Normalized() const {
    const Vec2 hidden = Hidden();
    if (!Content || !Viewport) return {};
    const Rect content = ContentInView();
    return {hidden.x > 0 ? std::clamp(-content.x / hidden.x, 0.0f, 1.0f) : 0,
            hidden.y > 0 ? std::clamp(-content.y / hidden.y, 0.0f, 1.0f) : 1};
}

void ScrollView::SetNormalized(Vec2 place) {
    if (!Content || !Viewport) return;
    const Rect content = ContentInView();
    const Vec2 hidden = Hidden();
    MoveContent(Content->Anchored() - Vec2{content.x + hidden.x * place.x, content.y + hidden.y * place.y});
}

void ScrollView::MoveContent(Vec2 anchored) {
    if (!Content) return;
    const Vec2 now = Content->Anchored();
    if (!Horizontal) anchored.x = now.x;
    if (!Vertical) anchored.y = now.y;
    if (anchored == now) return;
    Content->SetAnchored(anchored);
    if (!OnMoved.Empty()) OnMoved(Normalized());
}

void ScrollView::OnMayDrag(PointerEvent&) { StopInertia(); }

void ScrollView::OnBeginDrag(PointerEvent& event) {
    if (!Content || !Viewport) return;
    m_finger = event.Finger;
    m_drag_from = Viewport->Owner().Place.FromWorld(event.PressHit.World);
    m_content_from = m_last = Content->Anchored();
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (!Content || !Viewport || event.Finger != m_finger) return;
    const Vec3 at = Viewport->Owner().Place.FromWorld(event.World);
    MoveContent(m_content_from + at.xy() - m_drag_from.xy());
    const Vec2 back = WayBack();
    if (back != Vec2()) MoveContent(Content->Anchored() + back * (Movement == eScrollMovement::Elastic ? RUBBER : 1));
}

void ScrollView::OnEndDrag(PointerEvent&) {
    if (!Inertia) StopInertia();
}

void ScrollView::OnWheel(PointerEvent&, float notches) {
    if (!Content) return;
    StopInertia();
    // Wheel up scrolls to the top, or to the left in a horizontal view.
    const float way = notches * WheelStep;
    MoveContent(Content->Anchored() + (Vertical ? Vec2{0, -way} : Vec2{way, 0}));
    MoveContent(Content->Anchored() + WayBack());
}

void ScrollView::Settle() {
    const float delta = Clock::RealDelta();
    if (!Content || delta <= 0) return;
    if (IsDragged()) {
        const Vec2 speed = (Content->Anchored() - m_last) / delta;
        m_speed = Lerp(m_speed, speed, Vec2{1, 1} * std::min(1.0f, delta * SPEED_FOLLOWS));
        m_last = Content->Anchored();
        return;
    }
    const Vec2 back = WayBack();
    if (m_speed == Vec2() && back == Vec2()) return;
    // Share of overshoot and its speed left after this frame.
    const float rest = std::pow(RETURN_REST, delta / RETURN_TIME);
    m_speed = m_speed * (back == Vec2() ? std::pow(DecelerationRate, delta) : rest);
    if (m_speed.Length() < STILL) m_speed = {};
    const Vec2 step = back.Length() < STILL ? back : back * (1 - rest);
    MoveContent(Content->Anchored() + m_speed * delta + step);
    if (Movement == eScrollMovement::Clamped) MoveContent(Content->Anchored() + WayBack());
}
