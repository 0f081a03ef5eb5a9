#pragma once

#include "menu/common/ClosingPanel.h"

class DirectionalLayoutGroupCustom;
class SkillDelta;

/// The popup that shows the skills of the worn weapon and of the candidate side by side.
class SkillComparison : public ClosingPanel {
public:
    /// Opens the popup. A weapon of -1, or one without a skill of its own, gets no panel.
    void Setup(int _prev_wpn, int _next_wpn);

private:
    Ref<SkillDelta> m_skl_delta_prev, m_skl_delta_after;
    Ref<Object> m_skl_arrow;
    Ref<DirectionalLayoutGroupCustom> m_skl_layout;
    FIELDS(m_skl_delta_prev, m_skl_delta_after, m_skl_arrow, m_skl_layout)
};
