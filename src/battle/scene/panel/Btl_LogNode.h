#pragma once

#include "battle/scene/panel/Btl_LogText.h"

/// One line of the log window. As on the battlefield, allies stand at the right and enemies at the left.
class Btl_LogNode : public Btl_LogText {
public:
    /// Unless `_move_skip`, it slides in from the left.
    void Setup(const sLogEntry& _entry, bool _move_skip, float _move_spd);
};
