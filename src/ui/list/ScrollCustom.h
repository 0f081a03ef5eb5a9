#pragma once

#include <deque>
#include <vector>

#include "platform/interface/UIRect.h"

class Btn_Scroll;
class Button;
class DirectionalLayoutGroupCustom;
class ScrollRectCustom;

/// Base class of every list. It shows any number of entries on a few cells: while the player scrolls, cells that leave
/// the view at one end are reused at the other.
/// It goes on the content of a ScrollRectCustom, with a Parent_BtnScroll and the layout. Its only children are the
/// cells, named "0", "1" and so on. They must fill m_hide_cnt + 1 more rows than the view shows.
/// A subclass counts the entries and shows one on a cell. When the data changes, call RemoveList, then CreateList.
class ScrollCustom : public Component {
public:
    enum class eScroll { Infinite, Def, ReCycle };
    friend ENUM(eScroll, Infinite, Def, ReCycle);
    enum class eDir { Vertical, Horizontal };
    friend ENUM(eDir, Vertical, Horizontal);

    eScroll m_scroll_type = eScroll::Def;  ///< Infinite loops; the subclass wraps the indices
    eDir m_dir = eDir::Vertical;
    int m_row_cnt = 1;   ///< cells in a row
    int m_hide_cnt = 2;  ///< rows that leave the view before the first one moves

    void CreateList(int _kind = 0);
    void RemoveList();
    /// Recycles the cells for the current scroll position. Runs each frame; call it after moving the content if the
    /// cells are needed immediately.
    void Proc_Upd();

    /// Scrolls by whole rows until the row of an entry is visible. Vertical lists only.
    void ShowEntry(int _index);

    /// The entry that was last pressed or reached by a GridConnecter. It stays while the cells show other entries.
    struct sCursor {
        int m_entry = -1, m_select = -1, m_group = -1;
    };
    const sCursor& GetCursor() const { return m_cursor; }
    /// Puts the cursor on the entry that a cell shows now; null clears it.
    void SetCursor(const Btn_Scroll* _cell);

    /// Returns the index of the first entry, or -1 for an empty list.
    virtual int GetFirstIndex() const { return 0; }
    virtual int GetListLength() const { return 0; }

    /// Returns true if the content is longer than the view.
    bool CheckNeedScroll() const;
    /// Returns the cells in display order; empty until the list is built.
    std::vector<Ref<Btn_Scroll>> GetAllScrollBtns() const;
    std::vector<Ref<Button>> GetAllBtns() const;
    /// Returns the first cell that can be pressed, by its number.
    Object* GetStartNodeObject() const;
    void SetScrollBarActive();
    ScrollRectCustom& GetScrollRectCustom() const { return *m_scroll; }
    UIRect& GetSelfRect() const { return Owner().GetOrAdd<UIRect>(); }
    UIRect& GetParentRect() const;

    FIELDS(m_scroll_type, m_dir, m_row_cnt, m_hide_cnt)

protected:
    /// Shows an entry on a cell.
    virtual void SetNodeUnique(int _index, Object& _node) = 0;
    /// Counts the entries of a kind and passes the count to NodeCreateLengthSetup.
    virtual void SetNodeCreateLength(int _kind) = 0;
    void NodeCreateLengthSetup(int _length);

    void OnCreate() override;
    void OnLateStep() override { Proc_Upd(); }
    eLate LateOrder() const override { return eLate::ScrolledCells; }

private:
    bool IsVertical() const { return m_dir == eDir::Vertical; }
    float Along(Vec2 _size) const { return IsVertical() ? _size.y : _size.x; }
    float Across(Vec2 _size) const { return IsVertical() ? _size.x : _size.y; }
    /// Returns the scroll position, which decreases towards the end of the list.
    float ListPos() const;
    void CalcSetup();
    void ScrollRectSetup();
    void ContentSetup();
    void NodeUpd(int _index, UIRect& _node);
    bool NeedListUpd();
    bool IsAtEnd() const;
    void MoveFirstToEnd(int _i);
    void MoveLastToFront(int _i);
    Vec2 RowShift(int _i) const;

    std::vector<Ref<UIRect>> m_nodes;    // all cells
    std::vector<Vec2> m_nodes_init_pos;  // from the template, taken when the list is first built
    std::deque<UIRect*> m_node_list;     // those in use, in display order; the first shows entry m_cur_item_no
    Ref<ScrollRectCustom> m_scroll;
    Ref<DirectionalLayoutGroupCustom> m_layout;
    eScroll m_def_scroll_type = eScroll::Def;
    sCursor m_cursor;
    int m_cur_item_no = 0;
    int m_def_node_len = 0;    // cells in use
    int m_prev_node_len = -1;  // when the scroll mode was last checked
    int m_recycle_limit = 0;   // entries
    Vec2 m_init_pos;           // of the content
    float m_prev_pos = 0;      // ListPos when a row was last moved
    bool m_is_created = false;
    Vec2 m_cell_size, m_space;
    float m_calc_size = 0, m_calc_size_reverse = 0;  // from cell to cell, along the list and across
};
