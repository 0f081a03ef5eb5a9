#pragma once

#include "battle/scene/panel/Btl_LogText.h"

/// A caption of the battle log at the right edge of the screen. It moves until its life is over.
class Btl_LogQuick : public Btl_LogText {
public:
    /// Fits it to the entry and lets it slide in, stay and slide out.
    void Setup(const sLogEntry& _entry, float _spd);

private:
    Task AppendAsync(float _spd);
};
