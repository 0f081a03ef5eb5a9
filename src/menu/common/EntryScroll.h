#pragma once

#include <vector>

#include "ui/cursor/GridConnecter.h"
#include "ui/list/ScrollCustom.h"

/// One entry of a list. Its cell writes both numbers into the button latch, and together they tell it from the others.
struct sListEntry {
    int m_index = -1;  ///< an item row, a skill id or the like; -1 in the entry that stands for an empty list
    int m_group = -1;
    bool operator==(const sListEntry&) const = default;
};

/// Base of the menus' lists: holds the entries, the selection and the pad cursor. A subclass only fills in a cell.
///
/// A screen calls Rebuild when the entries change. Each frame it calls KeyProc and passes what it read from the latch
/// to Press. An empty list shows one cell with the index -1, which can't be selected by a press.
class EntryScroll : public ScrollCustom {
public:
    enum class ePress {
        None,   ///< no cell of this list
        Other,  ///< another entry, which is now the selected one
        Same,   ///< the selected entry again
    };

    /// Shows these entries from the top and selects the first.
    void Rebuild(std::vector<sListEntry> _entries);
    /// Does the same for entries that all have one group.
    void Rebuild(const std::vector<int>& _indexes, int _group);
    /// Fills the cells again, for entries whose counts or marks have changed.
    void Refresh();

    void KeyProc() { m_grid.KeyProc(); }
    /// Selects the pressed entry. A change of the selection plays the cursor sound, unless `_silent`.
    ePress Press(int _select, int _group, bool _silent = false);
    /// Moves selection, frame and pad cursor to a place in the list without a press or a sound.
    void Select(int _place);
    /// Selects the next or previous entry, wrapping at the ends. Returns false when there is no other one.
    bool Page(bool _next);

    sListEntry GetSelected() const { return GetEntry(m_select_p); }
    int GetSelectedPlace() const { return m_select_p; }
    sListEntry GetEntry(int _place) const;  ///< (-1, -1) outside the list
    /// Returns the pad cursor, for lists in which it can stand apart from the selection.
    GridConnecter& GetGrid() { return m_grid; }
    int GetFirstIndex() const override { return GetEntry(0).m_index; }
    int GetListLength() const override { return static_cast<int>(m_entries.size()); }

protected:
    /// Shows an entry on a cell, whose indices are set already.
    virtual void SetCell(Object& _cell, sListEntry _entry, int _place) = 0;

private:
    void SetNodeUnique(int _index, Object& _node) final;
    void SetNodeCreateLength(int _kind) final;

    std::vector<sListEntry> m_entries;
    int m_select_p = 0;
    GridConnecter m_grid;
};
