#pragma once

#include "platform/object/Component.h"

/// Moves an element on screens with a cut-out, on each axis where the safe area is smaller than the window.
class SafeAreaCorrect : public Component {
public:
    bool m_is_set_x = false, m_is_set_y = false, m_is_add_x = false, m_is_add_y = false;
    float m_set_x = 0, m_set_y = 0, m_add_x = 0, m_add_y = 0;
    FIELDS(m_is_set_x, m_set_x, m_is_set_y, m_set_y, m_is_add_x, m_add_x, m_is_add_y, m_add_y)

protected:
    void OnCreate() override;
};
