#pragma once

#include "platform/object/Component.h"

class BtnConnector;
class Canvas;

/// The buttons that an entry of the top menu unfolds, over a backdrop that covers the other entries.
class TopSubPanel : public Component {
public:
    /// Without `_use_cursor` the panel's own cursor stays hidden.
    void SetEnable(bool _enable, bool _use_cursor = true);
    void KeyProc();
    /// Draws the entry above every backdrop, also while the panel is closed.
    void LiftEntry();

private:
    Ref<Canvas> m_entry;
    Ref<BtnConnector> m_self_connector;
    FIELDS(m_entry, m_self_connector)
};
