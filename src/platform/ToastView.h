#pragma once

#include "platform/object/Component.h"

class Text;
class UIRect;

/// Shows the device's toast at the lower edge, above everything else.
class ToastView : public Component {
public:
    static void Make();

protected:
    void OnStep() override;

private:
    Ref<Object> m_panel;
    Ref<Text> m_text;
};
