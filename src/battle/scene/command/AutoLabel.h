#pragma once

#include <string_view>

#include "platform/object/Component.h"

class CanvasGroup;
class Text;

/// The short notice that auto mode has been switched on or off.
class AutoLabel : public Component {
public:
    /// Fades in, stays for a while and fades out. A label that is still showing stays on with the new text.
    void Show(std::u16string_view _text);

    Ref<CanvasGroup> m_group;
    Ref<Text> m_text;
    FIELDS(m_group, m_text)

private:
    Task Show_Async();

    TaskRef m_task;
};
