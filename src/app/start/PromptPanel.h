#pragma once

#include "platform/object/Component.h"
#include "ui/button/eButtonUniqueType.h"

class BtnConnector;
class CanvasGroup;

/// A panel with a question and its buttons, on a scene's own canvas.
struct PromptPanel {
    Ref<CanvasGroup> m_space;
    Ref<Object> m_back_btn;  ///< what the back key presses
    Ref<BtnConnector> m_hk;  ///< moves the controller's cursor between the buttons
    FIELDS(m_space, m_back_btn, m_hk)

    void SetActive(bool _enable) const;
    /// Activates the panel fully transparent, ready to fade in.
    void Prepare() const;
    /// Enables or disables the buttons and drops any pending press.
    void SetInteractable(bool _enable) const;
    /// Returns the button that was pressed, or None. Call it once a frame while the panel is shown.
    eButtonUniqueType InputProc() const;
};
