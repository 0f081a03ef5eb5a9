/*
 * Turns a held button into timed events: Pressed sets the time of the first one, OnStep raises it
 * and sets the next, and Released clears the state.
 */
#include "ui/button/Button_Press.h"

#include "platform/object/Clock.h"
#include "ui/UIManager.h"

COMPONENT(Button_Press)

void Button_Press::Initialize() {
    m_pressed = m_executed = false;
    m_LongPressNext = 0;
}

Button::Look Button_Press::CurrentLook() const {
    constexpr Look HELD{{0.92f, 0.85f, 0.74f, 1}, 0.92f};
    return m_pressed && Interactable ? HELD : Button::CurrentLook();
}

void Button_Press::Pressed(PointerEvent&) {
    if (m_pressed) return;
    m_pressed = true;
    // Reset here, not in Initialize, so that a click after the release can still see it.
    m_repeated = false;
    m_LongPressNext = std::exchange(m_NextSkipWait, false) ? 0 : Clock::Now() + m_LongPressFirstWait;
}

void Button_Press::OnStep() {
    if (!m_pressed || m_executed || m_Action == eAction::None || Clock::Now() <= m_LongPressNext) return;
    // After one event this blocks further ones until the release; Loop leaves it false.
    m_executed = m_Action == eAction::Once;
    m_repeated = m_Action == eAction::Loop;
    m_LongPressNext = Clock::Now() + m_LongPressLoopInterval;
    m_OnPointerDown();
}

void Button_Press::Released(PointerEvent&) {
    if (!m_pressed) return;
    Initialize();
    m_OnPointerUp();
}

void Button_Press::Clicked(PointerEvent& event) {
    if (event.IsSynthetic || !m_repeated) Button::Clicked(event);
}

void Button_Press::EndPress() {
    if (m_pressed) UIManager::RequestBtnUp(Owner());
}
