/*
 * Opens a list of rows and turns button events into the number of the chosen row. Register fills
 * it, MainProc then reports a choice, and Get_Jump_Event translates the row into its block.
 */
#include "event/window/ListController.h"

#include "event/EventManager.h"
#include "event/window/ListScroll.h"
#include "platform/interface/Canvas.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/list/Parent_BtnScroll.h"

COMPONENT(ListController)

void ListController::SetEnable(bool _enable) {
    m_enable = _enable;
    m_canvas->SetEnabled(_enable);
}

void ListController::Register(const std::vector<std::u16string>& _title, const std::vector<int>& _block, int _now_pos) {
    SetEnable(true);
    m_block = _block;
    m_read_pos_prev = _now_pos;
    // Must come first, since the first index, the buttons and the length below are those of the
    // new rows.
    m_scroll->SetTitles(_title);
    m_list_p = m_scroll->GetFirstIndex();
    Parent_BtnScroll& guide = *m_scroll->Get<Parent_BtnScroll>();
    guide.Reset();
    guide.SetTgtEnable(m_list_p != -1);
    m_grid.Register(m_scroll->GetAllScrollBtns(), m_scroll->GetListLength(), m_list_p, GridConnecter::eDir::Vert, 1,
                    GridConnecter::eMove::SameAxisLoop, GridConnecter::eMove::SameAxisLoop, *m_scroll);
    m_scroll->SetScrollBarActive();
    UIManager::Instance()->ResetBtnData();  // an old press must not choose a row
    EventManager::Instance()->m_backkey_repeat_cancel = true;
}

int ListController::MainProc() {
    if (!m_enable) return -1;
    if (GamePadController::PUSH_CROSS_ONE()) {
        UIManager::RequestBtnClick(m_back_btn);
        return -1;
    }
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    m_grid.KeyProc();
    // Back answers with the last row: 2 for three entries, or -1 for an empty list.
    if (uniq == eButtonUniqueType::Menu_Back) return static_cast<int>(m_block.size()) - 1;
    if (select < 0 || group != BTN_GP_LIST) return -1;
    // The exchange stores the pressed row and returns the old one: with 0 selected, a press on 2
    // only selects it, and the next press on 2 returns 2.
    if (select != std::exchange(m_list_p, select)) return -1;
    EventManager::Instance()->m_backkey_repeat_cancel = true;
    return select;
}

int ListController::Get_Jump_Event(int _row) const {
    // A result of -1 from MainProc may be passed in and gives -1 again.
    return _row >= 0 && _row < static_cast<int>(m_block.size()) ? m_block[static_cast<size_t>(_row)] : -1;
}
