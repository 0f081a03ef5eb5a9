/*
 * Fades the menu button according to whether the leader moves. FadRegister turns movement into a
 * fade-out and standing still into a short wait, and Upd counts the wait down or advances the
 * fade. The group's Interactable flag doubles as the shown state that GetObj reads.
 */
#include "field/map/interface/Map_MenuBtn.h"

#include "platform/interface/CanvasGroup.h"

COMPONENT(Map_MenuBtn)

CanvasGroup& Map_MenuBtn::Group() const { return *Get<CanvasGroup>(); }

Object* Map_MenuBtn::GetObj() const { return Group().Interactable ? &Owner() : nullptr; }

void Map_MenuBtn::SetInteractable(bool _enable) const { Group().Interactable = Group().BlocksPointer = _enable; }

void Map_MenuBtn::FadRegister(bool _move_enable) {
    const float alpha = Group().Alpha();
    if (_move_enable) {
        // Moving again within the 0.2 seconds cancels the pending return.
        m_wait.reset();
        // A fade-in that has not shown anything yet is reversed too, or the button would take presses unseen.
        if (!m_fade.IsFadingOut() && (alpha > 0 || m_fade.IsFadingIn())) m_fade.Start(alpha, 0);
    } else if (!m_wait && !m_fade.IsFadingIn() && alpha < 1) {
        m_wait = MENU_BTN_WAIT_TIME;
    }
}

void Map_MenuBtn::Upd() {
    if (m_wait) {
        *m_wait -= Clock::Delta();
        if (*m_wait > 0) return;
        m_wait.reset();
        // The button accepts presses from the start of the fade-in.
        SetInteractable(true);
        m_fade.Start(Group().Alpha(), 1);
    } else if (m_fade.IsRunning()) {
        Group().SetAlpha(m_fade.Step());
        // After a fade-out alpha is 0 and presses stop, while a finished fade-in leaves them on.
        if (!m_fade.IsRunning()) SetInteractable(Group().Alpha() > 0);
    }
}
