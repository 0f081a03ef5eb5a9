/*
 * Moves the cursor of a scrolling list by pad or on request, and clicks the cell that it reaches.
 * The cursor itself lives in the ScrollCustom, which is asked for the current entry before each
 * move. Target works out the next entry from the column count, and Reach scrolls to it and finds
 * the cell that shows it. A move that succeeds sets m_need_key_upd, which leads to a click and is
 * cleared by ClickCell. Register has to supply the cells and the list first.
 */
#include "ui/cursor/GridConnecter.h"

#include <algorithm>

#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/list/Btn_Scroll.h"
#include "ui/list/Parent_BtnScroll.h"
#include "ui/list/ScrollCustom.h"

namespace {

bool IsInUse(const Ref<Btn_Scroll>& _cell) { return _cell && _cell->Owner().IsActive(); }

}  // namespace

void GridConnecter::Register(std::vector<Ref<Btn_Scroll>> _btns, int _list_len, int _first_p, eDir _dir, int _axis_cnt,
                             eMove _move_horiz, eMove /*_move_vert*/, ScrollCustom& _scroll) {
    m_btns = std::move(_btns);
    m_list_len = _list_len;
    m_dir = _dir;
    // Target divides by this count, so it must not be zero.
    m_axis_cnt = std::max(1, _axis_cnt);
    m_move_horiz = _move_horiz;
    m_scroll = _scroll;
    m_need_key_upd = false;
    // _first_p is compared with SelectIndex, not with the entry number m_self_p. Without a match
    // the cursor is set to null.
    const auto first =
        std::ranges::find_if(m_btns, [&](const auto& cell) { return IsInUse(cell) && cell->SelectIndex == _first_p; });
    _scroll.SetCursor(first == m_btns.end() ? nullptr : first->Get());
}

const Btn_Scroll* GridConnecter::Cell(int _p) const {
    return _p >= 0 && _p < static_cast<int>(m_btns.size()) ? m_btns[static_cast<size_t>(_p)].Get() : nullptr;
}

int GridConnecter::GetBtnSelfP(int _p) const {
    // A negative index asks for the entry under the cursor; others are positions in m_btns, not
    // entry numbers.
    if (_p < 0 && m_scroll) return m_scroll->GetCursor().m_entry;
    return Cell(_p) ? Cell(_p)->m_self_p : -1;
}

int GridConnecter::GetBtnSelfSelectIndex(int _p) const {
    if (_p < 0 && m_scroll) return m_scroll->GetCursor().m_select;
    return Cell(_p) ? Cell(_p)->SelectIndex : -1;
}

int GridConnecter::GetBtnSelfGroup(int _p) const {
    if (_p < 0 && m_scroll) return m_scroll->GetCursor().m_group;
    return Cell(_p) ? Cell(_p)->GroupIndex : -1;
}

void GridConnecter::SearchBtnP(int _sel) {
    for (const Ref<Btn_Scroll>& cell : m_btns) {
        if (m_scroll && IsInUse(cell) && cell->SelectIndex == _sel) m_scroll->SetCursor(cell.Get());
    }
}

void GridConnecter::SetEntry(int _entry) {
    Btn_Scroll* const cell = Reach(_entry);
    if (cell && cell->m_ctrl) cell->m_ctrl->RequestMove(cell->GetRect(), true);
}

Btn_Scroll* GridConnecter::Reach(int _entry) {
    if (!m_scroll || _entry < 0 || _entry >= std::max(m_list_len, 1)) return nullptr;  // an empty list shows one row
    // Comes before the search, because scrolling may change which cells are in use and which
    // entries they show.
    m_scroll->ShowEntry(_entry);
    for (const Ref<Btn_Scroll>& cell : m_btns) {
        if (!IsInUse(cell) || cell->m_self_p != _entry) continue;
        m_scroll->SetCursor(cell.Get());
        return cell.Get();
    }
    return nullptr;
}

GridConnecter::eKey GridConnecter::KeyProc(eKey _key, int _mov_cnt) {
    if (m_btns.empty()) return eKey::None;
    m_is_loop = false;
    // A caller that passes a key or a count takes the place of the pad, and gets its key back even
    // if nothing moved.
    if (_key != eKey::None || _mov_cnt > 0) {
        KeyMoveProc(_key, _mov_cnt);
        return _key;
    }
    const eKey key = GamePadController::PUSH_UP()      ? eKey::Up
                     : GamePadController::PUSH_DOWN()  ? eKey::Down
                     : GamePadController::PUSH_LEFT()  ? eKey::Left
                     : GamePadController::PUSH_RIGHT() ? eKey::Right
                                                       : eKey::None;
    if (key == eKey::None) {
        if (GamePadController::PUSH_CIRCLE_ONE()) ClickCell();
        return eKey::None;
    }
    MoveProc(key);
    if (!m_need_key_upd) return eKey::None;
    ClickCell();
    return key;
}

void GridConnecter::KeyMoveProc(eKey _key, int _mov_cnt) {
    for (int i = 0; i < _mov_cnt; ++i) MoveProc(_key);
    // However many moves were made, only the last entry reached is clicked, with its sound and
    // cursor animation held back.
    Btn_Scroll* const reached = m_need_key_upd ? Reach(GetBtnSelfP()) : nullptr;
    if (!reached) return;
    Btn_Scroll& cell = *reached;
    const bool was_silent = std::exchange(cell.SeCancel, true);
    const bool was_skipping = std::exchange(cell.m_skip_cursor_anim, true);
    ClickCell();
    cell.SeCancel = was_silent;
    cell.m_skip_cursor_anim = was_skipping;
}

void GridConnecter::ClickCell() {
    // If this stayed set, a later key that leads nowhere would still cause a click in KeyProc.
    m_need_key_upd = false;
    if (const Btn_Scroll* cell = Reach(GetBtnSelfP())) UIManager::RequestBtnClick(cell->Owner());
}

void GridConnecter::MoveProc(eKey _key) {
    const int start = GetBtnSelfP();
    if (start < 0) return;
    const int target = Target(start, _key);
    const bool is_reached = Reach(target);  // even a key that leads nowhere brings the entry back into view
    if (target == start) {
        m_is_loop = true;
    } else if (is_reached) {
        m_need_key_upd = true;
    }
}

int GridConnecter::Target(int _start, eKey _key) {
    if (m_dir == eDir::Horiz) return _start;
    switch (_key) {
        case eKey::Up:
            // With 8 entries in 3 columns, Up from 2 wraps to 5, since column 2 has no third row,
            // and Down from 5 wraps to 2.
            return _start < m_axis_cnt ? LastOfColumn(_start) : _start - m_axis_cnt;
        case eKey::Down:
            return _start + m_axis_cnt < m_list_len ? _start + m_axis_cnt : _start % m_axis_cnt;
        case eKey::Left:
            return m_move_horiz == eMove::NextPage ? CorrectLoopP(_start, -1) : RowTarget(_start, -1);
        case eKey::Right:
            return m_move_horiz == eMove::NextPage ? CorrectLoopP(_start, 1) : RowTarget(_start, 1);
        case eKey::None:
            return _start;
    }
    return _start;
}

int GridConnecter::RowTarget(int _start, int _step) {
    const int first = _start - _start % m_axis_cnt;
    // The last row may be short: with 8 entries in 3 columns it ends at 7, and a step right from
    // there returns to 6.
    const int last = std::min(first + m_axis_cnt, m_list_len) - 1;
    const int target = _start + _step;
    if (target >= first && target <= last) return target;
    m_is_loop = true;
    return _step < 0 ? last : first;
}

int GridConnecter::LastOfColumn(int _column) const {
    // Covers an empty list and a column without entries, where the formula below would not give a
    // valid entry.
    if (_column >= m_list_len) return 0;
    return m_list_len - 1 - (m_list_len - 1 - _column) % m_axis_cnt;
}

int GridConnecter::CorrectLoopP(int _p, int _add) const {
    const int target = _p + _add;
    // With 8 entries in 3 columns, a step left from 0 goes to 6, the last of column 0, and a step
    // right from 7 goes to 8 % 3 = 2.
    if (target < 0) return LastOfColumn(_p % m_axis_cnt);
    return target < m_list_len ? target : target % m_axis_cnt;
}
