#pragma once

#include <string>

#include "platform/object/Types.h"

enum class eBtlLog_Act : int;
enum class eBtlLog_BufTim : int;
namespace Util_Game {
enum class eBuf;
}

/// One thing that the battle log tells of a combatant. Its words and colour come from the log table.
struct sLogEntry {
    /// `_id` is the skill, passive or buff whose name goes into the text.
    static sLogEntry Act(bool _is_aly, int _p, eBtlLog_Act _act, int _id);
    /// Returns the entry for a gain or a loss, each of which has a text of its own.
    static sLogEntry Change(bool _is_aly, int _p, eBtlLog_Act _act, int _change);
    static sLogEntry Buff(bool _is_aly, int _p, Util_Game::eBuf _buf, eBtlLog_BufTim _tim);

    /// Returns the text for the window, or the short one for a caption; empty when the table has no such row.
    std::u16string GetText(bool _is_quick) const;
    Color GetTextColor() const;

    bool m_is_aly = true;
    int m_chr_p = 0;
    bool m_is_act = true;  ///< an action; otherwise a buff
    int m_type = 0;        ///< the action kind, or the buff kind plus 1
    int m_type_val = 0;    ///< picks the row for a loss (-1) or a gain (1); 0 takes any
    int m_val1 = 0;
    bool m_act_is_critical = false;
    int m_buf_tim = 0;
    std::u16string m_chr_name = {};  ///< the log notes it at once, since a boss may have another one once it is shown
};
