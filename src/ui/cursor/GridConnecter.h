#pragma once

#include <vector>

#include "platform/object/Ref.h"

class Btn_Scroll;
class ScrollCustom;

/// Moves a cursor through a list's entries by pad or keyboard, scrolls the list, and presses the cell that it reaches.
/// A screen owns one, registers the cells whenever it has built the list, and calls KeyProc each frame.
/// The cursor is on an entry, not on a cell: it follows a tap, and the next key scrolls its entry back into view.
class GridConnecter {
public:
    enum class eDir { Horiz, Vert };
    enum class eMove { SameAxisLoop, NextPage };  ///< at a row's end: wrap within it, or go to the next entry
    enum class eKey { Up, Down, Left, Right, None };

    /// Registers the cells. `_first_p` is the select index of the cell to start on, `_axis_cnt` the number of columns.
    /// Up and down wrap within their column in either mode.
    void Register(std::vector<Ref<Btn_Scroll>> _btns, int _list_len, int _first_p, eDir _dir, int _axis_cnt,
                  eMove _move_horiz, eMove _move_vert, ScrollCustom& _scroll);
    /// Handles the keys and returns the direction moved, or None. Given `_key`, it makes `_mov_cnt` moves instead and
    /// silently presses only the last cell.
    eKey KeyProc(eKey _key = eKey::None, int _mov_cnt = -1);
    /// Moves the cursor to the cell with this select index, if there is one.
    void SearchBtnP(int _sel);
    /// Puts cursor and guide on an entry and scrolls it into view, without a press or a sound.
    void SetEntry(int _entry);

    // These return a value of cell `_p`, or for -1 of the cursor's entry. They return -1 if there is no such cell.
    int GetBtnSelfP(int _p = -1) const;
    int GetBtnSelfSelectIndex(int _p = -1) const;
    int GetBtnSelfGroup(int _p = -1) const;
    int GetListLength() const { return m_list_len; }
    /// Returns entry `_p + _add`, wrapping around at the ends of the list.
    int CorrectLoopP(int _p, int _add) const;

    bool m_is_loop = false;  ///< the last move wrapped around a row, or went nowhere

private:
    const Btn_Scroll* Cell(int _p) const;
    /// Scrolls to an entry and puts the cursor on it. Returns its cell, or null when there is no such entry.
    Btn_Scroll* Reach(int _entry);
    void MoveProc(eKey _key);
    int Target(int _start, eKey _key);
    int RowTarget(int _start, int _step);
    int LastOfColumn(int _column) const;
    void ClickCell();
    void KeyMoveProc(eKey _key, int _mov_cnt);

    std::vector<Ref<Btn_Scroll>> m_btns;
    int m_list_len = 0;
    eDir m_dir = eDir::Vert;
    int m_axis_cnt = 1;
    eMove m_move_horiz = eMove::SameAxisLoop;
    Ref<ScrollCustom> m_scroll;
    bool m_need_key_upd = false;  // the cursor's cell has not been pressed yet
};
