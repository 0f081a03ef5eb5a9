/*
 * Builds a list from a fixed pool of cells and moves whole rows of them from end to end as the
 * content scrolls. CreateList gets the entry count from the subclass, measures the cells, sets up
 * the scroll view and fills the cells; after that Proc_Upd compares ListPos with m_prev_pos and
 * moves rows to catch up. m_node_list, m_cur_item_no and m_prev_pos describe one state and must
 * change together: position i of the deque shows entry m_cur_item_no + i. RemoveList has to run
 * before CreateList builds again.
 */
#include "ui/list/ScrollCustom.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/Button.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/Btn_Scroll.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(ScrollCustom)

namespace {

constexpr float SCROLL_SPD = 0.0001f;   // the share of the speed that is left after a second
constexpr float OVER_DOWN_RATE = 0.5f;  // of a cell

}  // namespace

void ScrollCustom::OnCreate() {
    // NodeCreateLengthSetup overwrites m_scroll_type, so the template's choice is kept for
    // NeedListUpd.
    m_def_scroll_type = m_scroll_type;
    m_scroll = Owner().GetAbove<ScrollRectCustom>();
    m_layout = Get<DirectionalLayoutGroupCustom>();
    for (int i = 0; i < Owner().ChildCount(); ++i) m_nodes.push_back(Owner().ChildAt(i)->GetOrAdd<UIRect>());
}

UIRect& ScrollCustom::GetParentRect() const { return m_scroll->Owner().GetOrAdd<UIRect>(); }

float ScrollCustom::ListPos() const { return IsVertical() ? -GetSelfRect().Anchored().y : GetSelfRect().Anchored().x; }

void ScrollCustom::CreateList(int _kind) {
    if (m_is_created || m_nodes.empty()) return;
    m_is_created = true;
    const bool is_first = m_nodes_init_pos.empty();
    // Must come first: through NodeCreateLengthSetup it sets the cell count, the entry count and
    // the scroll type, which the steps below read.
    SetNodeCreateLength(_kind);
    CalcSetup();
    ScrollRectSetup();
    // Taken once, before recycling has moved any cell; later builds put the cells back in these
    // places.
    if (is_first) {
        Util_Extension::SetAnchoredPositionY(GetSelfRect(), 0);
        m_init_pos = GetSelfRect().Anchored();
        for (const Ref<UIRect>& node : m_nodes) m_nodes_init_pos.push_back(node->Anchored());
    }
    GetSelfRect().SetAnchored(m_init_pos);
    for (size_t i = 0; i < m_nodes.size(); ++i) {
        UIRect& node = *m_nodes[i];
        node.SetAnchored(m_nodes_init_pos[i]);
        const bool is_used = static_cast<int>(i) < m_def_node_len;
        node.Owner().SetActive(is_used);
        if (!is_used) continue;
        m_node_list.push_back(&node);
        NodeUpd(static_cast<int>(i), node);
    }
    ContentSetup();
    m_prev_pos = ListPos();
    m_cur_item_no = 0;
    if (m_layout) m_layout->RunLayout();
}

void ScrollCustom::RemoveList() {
    if (!m_is_created) return;
    m_is_created = false;
    m_node_list.clear();
    m_scroll->StopInertia();
    GetSelfRect().SetAnchored(m_init_pos);
    m_prev_pos = ListPos();
    m_prev_node_len = -1;
}

// Twelve cells and 30 entries give ReCycle with all 12 in use; with 5 entries it is Def, and
// CreateList hides the other 7.
void ScrollCustom::NodeCreateLengthSetup(int _length) {
    const int pool = static_cast<int>(m_nodes.size());
    m_scroll_type = pool < _length ? eScroll::ReCycle : eScroll::Def;
    m_def_node_len = std::min(pool, _length);
    m_recycle_limit = _length;
}

void ScrollCustom::CalcSetup() {
    m_cell_size = m_nodes[0]->SizeDelta();
    m_space = m_layout ? m_layout->m_space : Vec2();
    // Across its direction a layout in several lines gives the pitch, not the gap.
    if (m_layout && m_layout->m_constraint_count > 1) {
        (m_layout->IsHorizontal() ? m_space.y : m_space.x) -= m_layout->IsHorizontal() ? m_cell_size.y : m_cell_size.x;
    }
    m_calc_size = Along(m_cell_size + m_space);
    m_calc_size_reverse = Across(m_cell_size + m_space);
}

void ScrollCustom::ScrollRectSetup() {
    m_scroll->Content = GetSelfRect();
    m_scroll->Horizontal = !IsVertical();
    m_scroll->Vertical = IsVertical();
    m_scroll->Inertia = true;
    m_scroll->DecelerationRate = SCROLL_SPD;
    m_scroll->Movement = m_scroll_type == eScroll::Infinite ? eScrollMovement::Unrestricted : eScrollMovement::Elastic;
    m_scroll->StopInertia();
}

void ScrollCustom::ContentSetup() {
    // Rounds up, so that a partly filled row counts: 10 entries in rows of 3 need 4 rows. No gap
    // follows the last row, hence the subtraction below.
    const int rows = (m_recycle_limit + m_row_cnt - 1) / m_row_cnt;
    float length = static_cast<float>(rows) * m_calc_size - Along(m_space);
    if (m_layout) {
        length += IsVertical() ? m_layout->m_padding_top + m_layout->m_padding_bottom
                               : m_layout->m_padding_left + m_layout->m_padding_right;
    }
    if (IsVertical()) {
        Util_Extension::SetSizeDeltaH(GetSelfRect(), length);
    } else {
        Util_Extension::SetSizeDeltaW(GetSelfRect(), length);
    }
}

void ScrollCustom::NodeUpd(int _index, UIRect& _node) {
    // Here a cell can stand before the first or after the last entry, as in a partly filled last
    // row, and is hidden. In the other modes the subclass gets such an index as it is.
    if (m_scroll_type == eScroll::ReCycle) {
        const bool is_entry = _index >= 0 && _index < m_recycle_limit;
        _node.Owner().SetActive(is_entry);
        if (!is_entry) return;
    }
    SetNodeUnique(_index, _node.Owner());
}

bool ScrollCustom::CheckNeedScroll() const { return Along(GetSelfRect().Size()) >= Along(GetParentRect().Size()); }

/// A list that the template makes endless only loops while it is longer than the view.
bool ScrollCustom::NeedListUpd() {
    const float length = Along(GetSelfRect().SizeDelta());
    if (length <= 0) return false;
    if (m_def_node_len == m_prev_node_len) return true;
    m_prev_node_len = m_def_node_len;
    if (m_def_scroll_type != eScroll::Infinite || m_scroll_type == eScroll::ReCycle) return true;
    const bool is_long = length > Along(GetParentRect().Size()) + m_calc_size;
    m_scroll_type = is_long ? eScroll::Infinite : eScroll::Def;
    m_scroll->Movement = is_long ? eScrollMovement::Unrestricted : eScrollMovement::Elastic;
    return true;
}

/// Returns how far a cell moves, along the list and across, from the first row to after the last one. A last row with
/// gaps is filled before a new one begins.
Vec2 ScrollCustom::RowShift(int _i) const {
    // Ten cells in rows of 3 leave rest = 1. Columns 0 and 1 move 3 rows and 1 column on, into the
    // gaps; column 2 moves 4 rows on and 2 columns back, to the start of a new row.
    const int rest = m_def_node_len % m_row_cnt;
    const int is_new_row = _i >= m_row_cnt - rest ? 1 : 0;
    return {m_calc_size * static_cast<float>(m_def_node_len / m_row_cnt + is_new_row),
            m_calc_size_reverse * static_cast<float>(rest - is_new_row * m_row_cnt)};
}

// _i is the column of the front cell, so a row has to be moved in ascending order. The index is
// taken before the counter rises: with 10 cells showing 0 to 9, the cell gets entry 10.
void ScrollCustom::MoveFirstToEnd(int _i) {
    UIRect& node = *m_node_list.front();
    m_node_list.pop_front();
    m_node_list.push_back(&node);
    const Vec2 shift = RowShift(_i);
    Util_Extension::AddAnchoredPosition(node, IsVertical() ? Vec2{shift.y, -shift.x} : Vec2{shift.x, -shift.y});
    NodeUpd(m_cur_item_no + m_def_node_len, node);
    ++m_cur_item_no;
}

// The exact reverse of MoveFirstToEnd, which is why Proc_Upd passes the columns in descending
// order here.
void ScrollCustom::MoveLastToFront(int _i) {
    UIRect& node = *m_node_list.back();
    m_node_list.pop_back();
    m_node_list.push_front(&node);
    const Vec2 shift = RowShift(_i);
    Util_Extension::AddAnchoredPosition(node, IsVertical() ? Vec2{-shift.y, shift.x} : Vec2{-shift.x, shift.y});
    NodeUpd(--m_cur_item_no, node);
}

bool ScrollCustom::IsAtEnd() const {
    if (m_scroll_type != eScroll::ReCycle) return false;
    const float content = Along(GetSelfRect().SizeDelta()), view = Along(GetParentRect().Size());
    if (!IsVertical()) return ListPos() < m_calc_size * OVER_DOWN_RATE + view - content;
    return m_prev_pos + content < m_init_pos.y + view;
}

void ScrollCustom::Proc_Upd() {
    if (!m_is_created || m_node_list.empty() || !NeedListUpd() || m_scroll_type == eScroll::Def) return;
    // With a pitch of 100 and m_hide_cnt = 2, the first row moves at -200 and m_prev_pos becomes
    // -100; the row comes back only above -100. The distance between the two keeps rows from
    // flipping back and forth at one spot.
    const float hidden = m_calc_size * static_cast<float>(m_hide_cnt);
    while (m_prev_pos - ListPos() >= hidden && !IsAtEnd()) {
        m_prev_pos -= m_calc_size;
        for (int i = 0; i < m_row_cnt; ++i) MoveFirstToEnd(i);
    }
    while (ListPos() - m_prev_pos > 0 && (m_scroll_type != eScroll::ReCycle || m_prev_pos <= m_init_pos.y)) {
        m_prev_pos += m_calc_size;
        for (int i = m_row_cnt - 1; i >= 0; --i) MoveLastToFront(i);
    }
}

void ScrollCustom::ShowEntry(int _index) {
    if (!m_is_created || !IsVertical() || !CheckNeedScroll()) return;
    UIRect& content = GetSelfRect();
    const float view = GetParentRect().Size().y,
                hidden = content.LocalPosition().y + content.Local().Top() - GetParentRect().Local().Top();
    const float top = (m_layout ? m_layout->m_padding_top : 0) + m_calc_size * static_cast<float>(_index / m_row_cnt);
    const float bottom = top + m_cell_size.y;
    // The length of content that will be hidden above the view.
    float target = hidden;
    // Take cells of 100 at a pitch of 110, a view of 300 and nothing hidden. Row 4 spans 440 to
    // 540, so 240 are missing; ceil(240 / 110) = 3 rows give a target of 330.
    if (top < hidden) target -= std::ceil((hidden - top) / m_calc_size) * m_calc_size;
    if (bottom > hidden + view) target += std::ceil((bottom - hidden - view) / m_calc_size) * m_calc_size;
    if (target == hidden) return;
    // Whole rows may overshoot, so the entry is kept between both edges of the view; if it is
    // taller than the view, its top wins.
    target = std::min(std::max(target, bottom - view), top);
    // CheckNeedScroll has made sure that the upper limit isn't negative; clamp needs limits in
    // order.
    target = std::clamp(target, 0.0f, content.Size().y - view);
    m_scroll->StopInertia();
    Util_Extension::AddAnchoredPositionY(content, target - hidden);
    // Gives the entry its cell now instead of in the next late step.
    Proc_Upd();
}

void ScrollCustom::SetCursor(const Btn_Scroll* _cell) {
    m_cursor = _cell ? sCursor{_cell->m_self_p, _cell->SelectIndex, _cell->GroupIndex} : sCursor();
}

std::vector<Ref<Btn_Scroll>> ScrollCustom::GetAllScrollBtns() const {
    std::vector<Ref<Btn_Scroll>> found;
    for (const UIRect* node : m_node_list) found.emplace_back(node->Get<Btn_Scroll>());
    return found;
}

std::vector<Ref<Button>> ScrollCustom::GetAllBtns() const {
    std::vector<Ref<Button>> found;
    for (const UIRect* node : m_node_list) found.emplace_back(node->Get<Button>());
    return found;
}

// Goes by the names of the cells, not by display order, so after recycling cell "0" may show a
// later entry. Numbers without an object are skipped; null means that no cell can be pressed.
Object* ScrollCustom::GetStartNodeObject() const {
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        Object* const node = Owner().Child(std::to_string(i));
        const Button* const button = node ? node->Get<Button>() : nullptr;
        if (button && button->Interactable) return node;
    }
    return nullptr;
}

void ScrollCustom::SetScrollBarActive() { m_scroll->SetVerticalScrollBarActive(); }
