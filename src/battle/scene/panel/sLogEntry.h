#pragma once

#include <string>

#include "platform/object/Types.h"

/// One thing that the battle log tells of a combatant. Its words and colour come from the log table.
struct sLogEntry {
    /// The action kinds of the log table.
    enum eAct : int {
        ATTACK = 0,
        SKILL = 1,
        PASSIVE = 2,
        HP = 3,
        SP = 4,
        DEAD = 5,
        REVIVAL = 6,
        RESIST = 7,
        DODGE = 8,
        CRITICAL = 9,
        COUNTER = 10,
        COUNTER_RESIST = 11,
    };

    bool m_is_aly = true;
    int m_chr_p = 0;
    bool m_is_act = true;  ///< an action; otherwise a buff
    int m_type = 0;        ///< the action kind, or the buff kind
    int m_type_val = 0;    ///< picks the row for a loss (-1) or a gain (1); 0 takes any
    int m_val1 = 0;        ///< the number, or the id whose name goes into the text
    bool m_act_is_critical = false;
    int m_buf_tim = 0;  ///< a buff begins (0), ends (1) or acts (2)

    /// Returns the text for the window, or the short one for a caption; empty when the table has none.
    std::u16string GetText(const std::u16string& _chr_name, bool _is_quick) const;
    Color GetTextColor() const;
};
