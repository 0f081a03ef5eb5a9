#pragma once

#include "menu/common/EntryScroll.h"

/// Lists what each level of a quartz adds. An entry's index is the level and its group the quartz's row.
class Quartz_Delta_Scroll : public EntryScroll {
public:
    /// The levels above `_level` are greyed.
    void Register(int _id, int _level);

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    int m_level = 1;
};
