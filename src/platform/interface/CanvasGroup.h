#pragma once

#include "platform/object/Component.h"

/// Opacity and input of all that stands below.
class CanvasGroup final : public Component {
public:
    void SetAlpha(float alpha) { m_alpha = alpha; }
    float Alpha() const { return m_alpha; }
    bool Interactable = true;   ///< false disables all buttons below
    bool BlocksPointer = true;  ///< false only hides what is below from hit tests
    FIELDS(m_alpha, Interactable, BlocksPointer)

private:
    float m_alpha = 1;
};
