#pragma once

#include "platform/object/Component.h"

class BtnConnector;
class Button;
class JpnLineBreaker;
class ScrollRectCustom;
class Text;

/// The top menu's part of the quartz tutorial: an explanation, then a hint and a cursor on the one button that leads
/// on. Its backdrop takes the pointer, so only buttons that are drawn above it can be pressed.
class TopTutorial : public Component {
public:
    void ShowDescription();
    /// Replaces the explanation by the hint.
    void ShowHint();
    void Hide() { Owner().SetActive(false); }
    /// Puts the cursor on a button, from the left or from the right.
    void PointAt(Button& _btn, bool _from_right);
    /// Scrolls the explanation, lets the pad press the cursor's button and refuses the back key.
    void KeyProc();

private:
    Ref<BtnConnector> m_self_connector;
    Ref<Object> m_desc_window, m_sel_window;
    Ref<ScrollRectCustom> m_desc_scroll;
    Ref<JpnLineBreaker> m_desc_main_text;
    Ref<Button> m_desc_btn_ok;
    Ref<Text> m_sel_text;
    FIELDS(m_self_connector, m_desc_window, m_sel_window, m_desc_scroll, m_desc_main_text, m_desc_btn_ok, m_sel_text)

    bool m_backkey_repeat_cancel = false;
};
