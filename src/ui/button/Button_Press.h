#pragma once

#include "platform/interface/Button.h"

/// A button that also tells when it is held: once, or again and again. A finger that leaves it goes on holding it.
class Button_Press : public Button {
public:
    enum class eAction { None, Once, Loop };
    friend ENUM(eAction, None, Once, Loop);

    Event<> m_OnPointerDown;  ///< held long enough
    Event<> m_OnPointerUp;
    eAction m_Action = eAction::None;
    float m_LongPressFirstWait = 1, m_LongPressLoopInterval = 0.5f;  ///< seconds
    bool m_NextSkipWait = false;                                     ///< the next press counts as held at once

    /// Forgets a press on the way.
    void Initialize();
    Look CurrentLook() const override;  ///< sunk while it is held
    FIELDS(m_OnPointerDown, m_OnPointerUp, m_Action, m_LongPressFirstWait, m_LongPressLoopInterval, m_NextSkipWait)

protected:
    void Pressed(PointerEvent& event) override;
    void Released(PointerEvent& event) override;
    void OnStep() override;
    void OnPause(bool) override { EndPress(); }
    void OnFocus(bool) override { EndPress(); }

private:
    void EndPress();

    double m_LongPressNext = 0;  // game time of the next notice
    bool m_pressed = false, m_executed = false;
};
