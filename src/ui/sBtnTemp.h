#pragma once

#include "ui/button/eButtonUniqueType.h"

/// What buttons have written and no screen has read yet. Within a part the last click wins.
struct sBtnTemp {
    int m_group = -1;  // of the last writer
    bool m_is_yes_no = false, m_ret_yes_no = false;
    bool m_is_select = false;
    int m_ret_select = -1;
    bool m_is_uniq = false;
    eButtonUniqueType m_ret_uniq = eButtonUniqueType::None;

    void Initialize() { *this = {}; }
};
