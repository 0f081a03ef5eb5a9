/*
 * Turns a short drag back into a click, and moves the content by key or to reveal a rectangle.
 * OnMayDrag stores the selected object and OnEndDrag uses it up. The methods that move the content
 * ask CanScrollVertically first, so they do nothing while Vertical is off or there is no content.
 */
#include "ui/list/ScrollRectCustom.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "ui/input/GamePadController.h"

COMPONENT(ScrollRectCustom)

void ScrollRectCustom::OnMayDrag(PointerEvent& event) {
    m_last_sel_obj = PointerInput::Selected();
    ScrollView::OnMayDrag(event);
}

void ScrollRectCustom::OnEndDrag(PointerEvent& event) {
    ScrollView::OnEndDrag(event);
    const Ref<Object> pressed = std::exchange(m_last_sel_obj, {});
    if (!pressed || (event.Pos - event.PressPos).Length() > TOUCH_ENABLE_DISTANCE) return;
    const PointerHit hit = PointerInput::HitFirst(event.Pos);
    // The release must hit the same press handler. The click is then built from a copy of the
    // event, with both hits set to the release position.
    if (!hit || PointerInput::PressHandler(hit.Target.Get()) != pressed.Get()) return;
    PointerEvent click = event;
    click.Hit = click.PressHit = hit;
    click.Pressed = pressed;
    click.RawPressed = hit.Target;
    PointerInput::Click(click);
}

bool ScrollRectCustom::CanScrollVertically() const {
    return Vertical && Content && Content->Size().y >= Get<UIRect>()->Size().y;
}

void ScrollRectCustom::HardkeyScroll(bool _is_rate, float _rate, bool _is_amount, float _amount, eKeyAxis _axis) {
    const bool is_vertical = _axis != eKeyAxis::Horizontal, is_horizontal = _axis != eKeyAxis::Vertical;
    const bool forward =
        (is_vertical && GamePadController::PRESS_DOWN()) || (is_horizontal && GamePadController::PRESS_RIGHT());
    const bool back =
        (is_vertical && GamePadController::PRESS_UP()) || (is_horizontal && GamePadController::PRESS_LEFT());
    if ((!forward && !back) || !CanScrollVertically()) return;
    const float height = Content->Size().y;
    // A fixed amount comes before a rate; 5 percent of a height of 2000 is a step of 100. Left and
    // right also move the content vertically.
    const float step = _is_amount ? _amount : _is_rate ? _rate / 100 * height : 0;
    const float y = Content->Anchored().y + (forward ? step : -step);
    Util_Extension::SetAnchoredPositionY(*Content, std::clamp(y, 0.0f, height - Get<UIRect>()->Size().y));
}

void ScrollRectCustom::NodeShowPosMove_UseRect(UIRect& _node) {
    if (!CanScrollVertically()) return;
    const Rect view = Get<UIRect>()->InWorld(), node = _node.InWorld(), content = Content->InWorld();
    // Move up or down in world space, but never past the content's ends.
    float move = 0;
    if (node.Top() > view.Top()) {
        // If the view reaches up to 400 and the node to 450, the content moves by -50, or less if
        // its own top would drop below the view's.
        move = std::max(view.Top() - node.Top(), view.Top() - content.Top());
    } else if (node.y < view.y) {
        move = std::min(view.y - node.y, view.y - content.y);
    }
    Content->Owner().Place.SetWorld(Content->Owner().Place.World() + Vec3(0, move));
}

void ScrollRectCustom::SetVerticalScrollBarActive() {
    Vertical = Content && Content->Size().y > Get<UIRect>()->Size().y;
}
