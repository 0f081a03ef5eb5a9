#pragma once

#include "menu/common/EntryScroll.h"
#include "quartz/list/MenuQuartzNode.h"

/// The cells of a quartz list. An entry's index is an inventory record, and its group names the wearer and the socket.
class MenuQuartzScroll : public EntryScroll {
public:
    void SetLook(sQuartzCellLook _look);
    const sQuartzCellLook& GetLook() const { return m_look; }
    /// Returns the place of a record in the list, or -1.
    int FindIndexP(int _index) const;
    /// Returns the next or previous piece, going round the ends and past the entry that empties a socket. For a record
    /// that the list doesn't have it is the first piece, and in a list without pieces the entry -1.
    sListEntry GetNeighbour(int _index, bool _next) const;

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    sQuartzCellLook m_look;
};
