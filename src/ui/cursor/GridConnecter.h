#pragma once

#include <vector>

#include "platform/object/Ref.h"

class Btn_Scroll;
class ScrollCustom;

/// Leads pad and keyboard through the entries of a list, scrolls it, and presses the cell that the cursor reaches.
/// A screen owns one, registers the cells each time it has built the list, and calls KeyProc each frame.
/// The cursor stands on an entry, not on a cell: it follows a tap, and the next key scrolls its entry back into view.
class GridConnecter {
public:
    enum class eDir { Horiz, Vert };
    enum class eMove { SameAxisLoop, NextPage };  ///< at the end of a row: round it, or on to the next entry
    enum class eKey { Up, Down, Left, Right, None };

    /// `_first_p` is the select index of the cell that the cursor begins on, `_axis_cnt` the number of columns.
    /// Up and down go round their column in either mode.
    void Register(std::vector<Ref<Btn_Scroll>> _btns, int _list_len, int _first_p, eDir _dir, int _axis_cnt,
                  eMove _move_horiz, eMove _move_vert, ScrollCustom& _scroll);
    /// Answers the direction of a move, else None. With a key it makes so many moves, and presses only the last cell,
    /// without a sound.
    eKey KeyProc(eKey _key = eKey::None, int _mov_cnt = -1);
    void SearchBtnP(int _sel);  ///< onto the cell with this select index, if there is one
    /// Puts cursor and guide on an entry and scrolls it into view, without a press or a sound.
    void SetEntry(int _entry);

    // Of a cell, or for -1 of the cursor's; -1 for none
    int GetBtnSelfP(int _p = -1) const;
    int GetBtnSelfSelectIndex(int _p = -1) const;
    int GetBtnSelfGroup(int _p = -1) const;
    int GetAxisCnt() const { return m_axis_cnt; }  ///< the number of columns
    int GetListLength() const { return m_list_len; }
    /// The entry so many further on, round the end within its column.
    int CorrectLoopP(int _p, int _add) const;

    bool m_is_loop = false;  ///< the last move went round the end of a row, or nowhere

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
