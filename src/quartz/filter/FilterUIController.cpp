/*
 * Runs the filter panel from opening to closing. The first opening builds the buttons, InputProc
 * then handles the cursor and one button event per call, and closing either keeps the edited
 * filter or puts back the copy taken at opening. The check buttons reach the filter's bits through
 * the IFilterPanel methods, and RefreshMarks redraws them after a change that touches more than
 * one. The cursor's slots number the check buttons first and the other buttons after them, an
 * order on which Create, LinkCursor and FollowCursor all rely.
 */
#include "quartz/filter/FilterUIController.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "platform/asset/Template.h"
#include "platform/interface/Button.h"
#include "platform/interface/UIRect.h"
#include "quartz/filter/FilterNodeGroup.h"
#include "ui/UIManager.h"
#include "ui/button/BtnSortChecker.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(FilterUIController)

using eGroup = QuartzFilter::eGroup;

void FilterUIController::Initialize() {
    SetEnable(false);
    Release();
    m_filter = m_undo = {};
}

// Destroying at once matters here: the loop takes the first child until there is none, so a child
// that lingered would keep it going forever. The empty m_checks afterwards tells SetEnable to
// build again.
void FilterUIController::Release() {
    while (Object* group = m_layout->Owner().ChildAt(0)) group->DestroyNow();
    m_checks.clear();
    Get<BtnConnector>()->Register_BtnRelease();
}

void FilterUIController::FuncRegister(Action _func_sort, Action _func_cancel) {
    m_func_sort = std::move(_func_sort);
    m_func_cancel = std::move(_func_cancel);
}

void FilterUIController::SetEnable(bool _enable) {
    Owner().SetActive(_enable);
    if (!_enable) return;
    if (m_checks.empty()) Create();
    // Cancelling returns to this copy. It is taken after Create, so it matches the state in which
    // the buttons are first shown.
    m_undo = m_filter;
    m_scroll_rect->StopInertia();
    Util_Extension::SetAnchoredPositionY(*m_scroll_rect->Content, 0);
    Get<BtnConnector>()->Initialize(0);
    // Needs the slot that Initialize has just set. No scrolling is wanted, as the content already
    // stands at its top.
    FollowCursor(false);
}

void FilterUIController::Create() {
    std::vector<std::vector<Ref<Button>>> rows;
    for (int group = 0; group < QuartzFilter::GROUP_LEN; ++group) {
        Object& cell = m_group_prefab->Make(&m_layout->Owner());
        cell.Name = std::to_string(group);
        for (const auto& row :
             cell.Get<FilterNodeGroup>()->Setup(static_cast<int>(eSort::Quartz), eGroup{group}, *m_node_prefab)) {
            rows.emplace_back();
            for (const Ref<BtnSortChecker>& check : row) rows.back().emplace_back(check->Get<Button>());
            // Rows and m_checks grow in step, which makes an index into m_checks equal to the
            // cursor slot of that button.
            m_checks.insert(m_checks.end(), row.begin(), row.end());
        }
    }
    rows.push_back(m_other_btns);
    LinkCursor(rows);
    m_layout->RunLayout();
    // The content takes its height from the layout, so the layout has to run first, and the scroll
    // bar is updated once the height is known.
    Util_Extension::SetSizeDeltaH(*m_scroll_rect->Content, m_layout->Get<UIRect>()->Size().y);
    m_scroll_rect->SetVerticalScrollBarActive();
}

/// Up and Down go round all rows and keep the column as far as a row has it. Left and Right go round a row.
/// Up from the very top leads to the last button, which applies the filter.
void FilterUIController::LinkCursor(const std::vector<std::vector<Ref<Button>>>& _rows) {
    // Rows of 1, 3 and 2 buttons give 0, 1, 4, 6. Going down from column 2 of the middle row asks
    // for slot 4 + 2, which is cut to 5, the end of the last row. Row 3 wraps to row 0.
    std::vector<int> firsts = {0};  // the first slot of each row, and the end of the last one
    for (const auto& row : _rows) firsts.push_back(firsts.back() + static_cast<int>(row.size()));
    const auto slot_at = [&](size_t row, int column) {
        row %= _rows.size();
        return std::min(firsts[row] + column, firsts[row + 1] - 1);
    };

    BtnConnector& cursor = *Get<BtnConnector>();
    cursor.Register_BtnLength(firsts.back());
    for (size_t row = 0; row < _rows.size(); ++row) {
        const int length = static_cast<int>(_rows[row].size());
        for (int column = 0; column < length; ++column) {
            const int slot = slot_at(row, column);
            cursor.Register_Btn(slot, _rows[row][static_cast<size_t>(column)]);
            // The first row needs its own case, also because row is unsigned and row - 1 would
            // become a huge number there.
            const int above = row == 0 ? firsts.back() - 1 : slot_at(row - 1, column);
            // Adding the length before the remainder keeps column 0 from going negative: in a row
            // of 3, left of column 0 is (0 + 3 - 1) % 3 = 2.
            cursor.Register_Btn_MoveID(slot, above, slot_at(row + 1, column),
                                       slot_at(row, (column + length - 1) % length),
                                       slot_at(row, (column + 1) % length));
        }
    }
}

/// On an option the cursor scrolls with the content and is cut off by its view; on the other buttons it does neither.
void FilterUIController::FollowCursor(bool _scroll) {
    BtnConnector& connector = *Get<BtnConnector>();
    const int slot = connector.GetCursorP();
    const bool is_on_check = slot < std::ssize(m_checks);
    UIRect& cursor = *connector.GetCursorRect();
    Object* const parent = is_on_check ? &m_scroll_rect->Content->Owner() : m_other_root.Get();
    if (cursor.Owner().Parent() != parent) cursor.Owner().SetParent(parent, Keep::Local);
    // Must follow the change of parent, which keeps the local position and so would leave the
    // cursor off its button. The scrolling below in turn uses the rectangle placed here.
    connector.CursorSetPosition(slot);
    if (_scroll && is_on_check) m_scroll_rect->NodeShowPosMove_UseRect(cursor);
}

FilterUIController::eInputRet FilterUIController::InputProc() {
    if (!IsEnable()) return eInputRet::None;
    BtnConnector& cursor = *Get<BtnConnector>();
    cursor.KeyProc();
    // The view is scrolled to the cursor only when a direction was pressed. Doing so on every call
    // would pull the content back whenever the player scrolls it by other means.
    FollowCursor(cursor.GetKeyDir() != BtnConnector::eKeyDir::None);
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Common_Change) return Close(m_func_sort);
    if (uniq == eButtonUniqueType::Menu_Back) {
        // The old choice is back before the callback runs, so a list rebuilt there is already
        // filtered by it.
        m_filter = m_undo;
        RefreshMarks();
        return Close(m_func_cancel);
    }
    if (group == UNIQUE_BTN_GROUP) {
        // Any other button of this group switches everything off. m_undo stays as it was, so even
        // this can be cancelled.
        for (int i = 0; i < QuartzFilter::GROUP_LEN; ++i) m_filter.SetGroup(eGroup{i}, select == UNIQUE_ALL_SELECT);
        RefreshMarks();
        AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
    }
    return eInputRet::Continue;
}

// The callback runs while the panel is still active. It is taken by value, so it may register new
// callbacks without destroying the one that is running.
FilterUIController::eInputRet FilterUIController::Close(Action _func) {
    if (_func) _func();
    SetEnable(false);
    return eInputRet::Finish;
}

void FilterUIController::RefreshMarks() {
    for (const Ref<BtnSortChecker>& check : m_checks) check->SetSprite();
}

// The span points into m_filter, so a bit written through it takes effect without being stored
// back.
std::span<int32_t> FilterUIController::FilterBits(int, int _group) { return m_filter.GetBits(eGroup{_group}); }

void FilterUIController::ChildAllSet(BtnSortChecker&, int, int _group, bool _enable) {
    m_filter.SetGroup(eGroup{_group}, _enable);
    RefreshMarks();
}

void FilterUIController::RootDisable(BtnSortChecker&, int _kind, int _group) {
    // Only the "all" bit goes and the options keep theirs. Left on, it would make the group pass
    // every quartz whatever the options say.
    Util::BitOff(QuartzFilter::BIT_ALL, FilterBits(_kind, _group));
    RefreshMarks();
}
