#pragma once

#include "platform/interface/Button.h"

/// A button that also reports a long press, once or repeatedly. The press continues if the finger slides off.
/// The release is a click too, but not after a repeated press: a counter would go one further than the player saw.
class Button_Press : public Button {
public:
    enum class eAction { None, Once, Loop };
    friend ENUM(eAction, None, Once, Loop);

    Event<> m_OnPointerDown;  ///< raised once it is held long enough
    Event<> m_OnPointerUp;
    eAction m_Action = eAction::None;
    float m_LongPressFirstWait = 1, m_LongPressLoopInterval = 0.5f;  ///< seconds
    bool m_NextSkipWait = false;                                     ///< the next press counts as held at once

    /// Cancels a press in progress.
    void Initialize();
    /// Makes the button look sunken while it is held.
    Look CurrentLook() const override;
    FIELDS(m_OnPointerDown, m_OnPointerUp, m_Action, m_LongPressFirstWait, m_LongPressLoopInterval, m_NextSkipWait)

protected:
    void Pressed(PointerEvent& event) override;
    void Released(PointerEvent& event) override;
    void Clicked(PointerEvent& event) override;
    void OnStep() override;
    void OnPause(bool) override { EndPress(); }
    void OnFocus(bool) override { EndPress(); }

private:
    void EndPress();

    double m_LongPressNext = 0;  // game time of the next long-press event
    bool m_pressed = false, m_executed = false;
    bool m_repeated = false;  // in the last press
};
