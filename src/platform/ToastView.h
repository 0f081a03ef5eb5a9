#pragma once

#include "platform/object/Component.h"

class Text;
class UIRect;

/// Shows the text of Device::Toast at the bottom of the screen, above everything else.
class ToastView : public Component {
public:
    static void Make();

protected:
    void OnStep() override;

private:
    Ref<Object> m_panel;
    Ref<Text> m_text;
};
