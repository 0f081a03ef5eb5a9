#include "ui/list/ScrollBar_RectBig.h"

COMPONENT(ScrollBar_RectBig)

void ScrollBar_RectBig::OnPointerDown(PointerEvent& event) {
    const Object* const target = Grip ? Grip->Owner().Child("target") : nullptr;
    if (target && event.Hit.Target && event.Hit.Target->IsBelow(*target)) {
        OnBeginDrag(event);  // so that the grip doesn't jump under the finger
        return;
    }
    ScrollBar::OnPointerDown(event);
}
