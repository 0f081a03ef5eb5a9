#pragma once

#include "platform/object/Component.h"
#include "ui/button/eButtonUniqueType.h"

class BtnConnector;
class CanvasGroup;

/// A panel with a question and its buttons, authored on a scene's own canvas.
struct PromptPanel {
    Ref<CanvasGroup> m_space;
    Ref<Object> m_back_btn;  ///< what the back key presses
    Ref<BtnConnector> m_hk;  ///< leads the pad through its buttons
    FIELDS(m_space, m_back_btn, m_hk)

    void SetActive(bool _enable) const;
    /// Shown but not yet seen, for a fade.
    void Prepare() const;
    void SetInteractable(bool _enable) const;  ///< forgets what was pressed
    /// Once a frame while it is shown: the button that was pressed, or None.
    eButtonUniqueType InputProc() const;
};
