#pragma once

#include "platform/object/Component.h"

class JpnLineBreaker;
class Text;
class UIRect;

/// One page of a tutorial: a window that fits its text (fragment quartz/Balloon).
class TutorialBalloon : public Component {
public:
    /// Sets the text and sizes the window to it. The balloon must be active.
    void Fit();

private:
    int m_locale_text_id = -1;
    Vec2 m_margin;  // what the window is larger than its text, without the title
    Ref<UIRect> m_window;
    Ref<JpnLineBreaker> m_text;
    Ref<Text> m_title;
    FIELDS(m_locale_text_id, m_margin, m_window, m_text)
    OPTIONAL(m_title)
};
