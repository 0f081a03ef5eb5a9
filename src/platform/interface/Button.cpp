/*
 * Refuses presses and clicks as soon as one enabled, non-interactable group turns up between the
 * button and its root.
 */
#include "platform/interface/Button.h"

#include "platform/interface/CanvasGroup.h"

COMPONENT(Button)

bool Button::IsUsable() const {
    if (!Interactable || !IsRunning()) return false;
    // The walk starts at the button's own object, so a group there counts too.
    for (const Object* o = &Owner(); o; o = o->Parent()) {
        const CanvasGroup* group = o->Get<CanvasGroup>();
        if (group && group->IsEnabled() && !group->Interactable) return false;
    }
    return true;
}

void Button::OnPointerDown(PointerEvent& event) {
    if (IsUsable()) Pressed(event);
}

void Button::OnPointerClick(PointerEvent& event) {
    if (IsUsable()) Clicked(event);
}
