#pragma once

#include "platform/object/Component.h"

/// A popup that is only read and then closed by its back button (fragment menu/Popup). It is open while its object is
/// active.
class ClosingPanel : public Component {
public:
    void SetEnable(bool _enable) { Owner().SetActive(_enable); }
    bool IsEnable() const { return Owner().IsActive(); }
    /// Runs one frame. Returns true when the popup took the frame, and the screen must then skip its own input.
    bool MainProc();

protected:
    Ref<Object> m_back_btn;
    FIELDS(m_back_btn)
};
