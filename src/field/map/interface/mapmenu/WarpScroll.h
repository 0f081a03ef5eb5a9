#pragma once

#include "menu/common/EntryScroll.h"

/// The list of the warp points that the story has unlocked. An entry's index is its row of the table WARP.
class WarpScroll : public EntryScroll {
public:
    /// Returns the unlocked rows, sorted by their album number.
    static std::vector<int> GetUnlocked();

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;
};
