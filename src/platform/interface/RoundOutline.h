#pragma once

#include "platform/object/Component.h"

/// Outlines the text on the same object by drawing copies of it in a circle behind it.
class RoundOutline final : public Component {
public:
    int m_copy_cnt = 8;
    Color m_color{0, 0, 0, 1};
    float m_distance = 2;
    bool m_use_text_alpha = true;
    FIELDS(m_copy_cnt, m_color, m_distance, m_use_text_alpha)
};
