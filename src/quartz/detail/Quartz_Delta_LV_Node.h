#pragma once

#include "ui/list/Btn_Scroll.h"

class LocaleText;

/// A row of the growth list: what one level adds.
class Quartz_Delta_LV_Node : public Btn_Scroll {
public:
    /// A `_row_level` of -1 says that the quartz does not grow.
    void Setup(int _id, int _row_level, int _quartz_level);

private:
    Ref<LocaleText> m_text;
    Ref<Object> m_reached;
    FIELDS(m_text, m_reached)
};
