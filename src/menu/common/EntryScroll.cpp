/*
 * Holds a list's entries and keeps cells, selection and pad cursor in step with them.
 * SetNodeUnique writes an entry's two numbers into its cell, and Press compares the numbers of a
 * press with the entry under the cursor. The selection is kept as a place in the list, so that
 * equal entries stay distinct.
 */
#include "menu/common/EntryScroll.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "ui/list/Btn_Scroll.h"
#include "ui/list/Parent_BtnScroll.h"

COMPONENT(EntryScroll)

void EntryScroll::Rebuild(std::vector<sListEntry> _entries) {
    RemoveList();
    m_entries = std::move(_entries);
    m_select_p = 0;
    CreateList();
    Get<Parent_BtnScroll>()->Reset();
    // Comes after CreateList, because the grid is given the cells that exist by then.
    m_grid.Register(GetAllScrollBtns(), GetListLength(), GetFirstIndex(), GridConnecter::eDir::Vert, m_row_cnt,
                    GridConnecter::eMove::SameAxisLoop, GridConnecter::eMove::SameAxisLoop, *this);
    SetScrollBarActive();
}

void EntryScroll::Rebuild(const std::vector<int>& _indexes, int _group) {
    std::vector<sListEntry> entries;
    for (const int index : _indexes) entries.push_back({index, _group});
    Rebuild(std::move(entries));
}

void EntryScroll::Refresh() {
    for (const Ref<Btn_Scroll>& cell : GetAllScrollBtns()) {
        if (cell->Owner().IsActive()) SetNodeUnique(cell->m_self_p, cell->Owner());
    }
}

// An empty list still gets one cell. Its place 0 lies outside the entries, so GetEntry gives it
// (-1, -1).
void EntryScroll::SetNodeCreateLength(int) { NodeCreateLengthSetup(std::max(GetListLength(), 1)); }

void EntryScroll::SetNodeUnique(int _index, Object& _node) {
    const sListEntry entry = GetEntry(_index);
    Btn_Scroll& cell = *_node.Get<Btn_Scroll>();
    cell.m_self_p = _index;
    cell.SelectIndex = entry.m_index;
    cell.GroupIndex = entry.m_group;
    SetCell(_node, entry, _index);
}

sListEntry EntryScroll::GetEntry(int _place) const {
    return _place >= 0 && _place < GetListLength() ? m_entries[static_cast<size_t>(_place)] : sListEntry();
}

EntryScroll::ePress EntryScroll::Press(int _select, int _group, bool _silent) {
    // A pressed cell has moved the cursor, which also tells equal entries apart.
    const int place = GetCursor().m_entry;
    // Without the first test, a reading of (-1, -1) would match the entry of an empty list and
    // count as a press.
    if (_select < 0 || GetEntry(place) != sListEntry{_select, _group}) return ePress::None;
    // Stores the new place and compares the old one with it in one step.
    if (std::exchange(m_select_p, place) == place) return ePress::Same;
    if (!_silent) AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_MOVE);
    return ePress::Other;
}

void EntryScroll::Select(int _place) {
    if (_place < 0 || _place >= GetListLength()) return;
    m_select_p = _place;
    m_grid.SetEntry(_place);
}

bool EntryScroll::Page(bool _next) {
    if (GetListLength() < 2) return false;
    // With 5 entries, next from place 4 gives 5, which wraps to 0.
    Select(Util::Clamp_Loop(m_select_p + (_next ? 1 : -1), 0, GetListLength() - 1));
    return true;
}
