#pragma once

#include <string>
#include <vector>

#include "platform/object/Component.h"
#include "ui/cursor/GridConnecter.h"

class Canvas;
class ListScroll;

/// A list of titles, each with the block of the script that it leads to. A first press selects a row, a second one
/// chooses it.
class ListController : public Component {
public:
    static constexpr int BTN_GP_LIST = 10;  ///< the group of its rows

    void Initalize() { SetEnable(false); }
    void SetEnable(bool _enable);
    bool isEnabled() const { return m_enable; }
    /// Fills the list. `_now_pos` is the script's position, for returning to the list.
    void Register(const std::vector<std::u16string>& _title, const std::vector<int>& _block, int _now_pos);
    /// Returns the chosen row, the last one for back, or -1. Call it once a frame.
    int MainProc();
    int Get_Jump_Event(int _row) const;
    int Get_Init_Pos() const { return m_read_pos_prev; }

    Ref<Canvas> m_canvas;
    Ref<Object> m_back_btn;
    Ref<ListScroll> m_scroll;
    FIELDS(m_canvas, m_back_btn, m_scroll)

protected:
    void OnCreate() override { Initalize(); }

private:
    bool m_enable = false;
    int m_read_pos_prev = 0;
    std::vector<int> m_block;
    int m_list_p = -1;  // the selected row
    GridConnecter m_grid;
};
