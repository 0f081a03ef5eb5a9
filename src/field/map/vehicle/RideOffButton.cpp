/*
 * Switches the button's input at once, and fades its alpha step by step or sets it directly.
 */
#include "field/map/vehicle/RideOffButton.h"

#include "platform/interface/CanvasGroup.h"

COMPONENT(RideOffButton)

void RideOffButton::SetEnable(bool _enable, bool _need_ui_fad) {
    CanvasGroup& group = *Get<CanvasGroup>();
    group.Interactable = group.BlocksPointer = _enable;
    const float alpha = _enable ? 1 : 0;
    if (_need_ui_fad) return m_fade.Start(group.Alpha(), alpha);
    // A running fade would overwrite the alpha set below.
    m_fade.Stop();
    group.SetAlpha(alpha);
}

void RideOffButton::OnStep() {
    if (m_fade.IsRunning()) Get<CanvasGroup>()->SetAlpha(m_fade.Step());
}
