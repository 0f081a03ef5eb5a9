#pragma once

#include "menu/common/EntryScroll.h"

/// The prizes of a box: first those that are still in stock, each part with the highest rank first.
/// An entry is a place in the table's list of prizes.
class GachaScroll : public EntryScroll {
public:
    /// Lists the prizes of a table, which must have at least one.
    void Register(int _tbl);
    int GetTbl() const { return m_tbl; }

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    static constexpr int BTN_GP_LIST = 10;

    int m_tbl = -1;
};
