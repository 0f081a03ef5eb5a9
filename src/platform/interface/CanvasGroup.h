#pragma once

#include "platform/object/Component.h"

/// Sets the opacity and input of everything below it.
class CanvasGroup final : public Component {
public:
    void SetAlpha(float alpha) { m_alpha = alpha; }
    float Alpha() const { return m_alpha; }
    bool Interactable = true;   ///< false disables all buttons below
    bool BlocksPointer = true;  // false excludes everything below from hit tests
    FIELDS(m_alpha, Interactable, BlocksPointer)

private:
    float m_alpha = 1;
};
