/*
 * Joins the grid of cells to the sort and filter panels, the pad and the detail popup. Initialize
 * must come first, since it stores the map from which SetList reads order and filter. In a frame,
 * ListHardKeyProc moves the cursor over the grid or the row of buttons, depending on m_grid_proc,
 * and then reports what was pressed or asked about. The screen passes such a record to
 * Setup_QuartzDelta, and from then on PageDelta moves the popup and the grid's cursor together.
 */
#include "quartz/list/QuartzList.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "quartz/QuartzSockets.h"
#include "quartz/filter/FilterUIController.h"
#include "quartz/list/MenuQuartzScroll.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadManager.h"
#include "ui/input/PadShortcuts.h"
#include "ui/list/Parent_BtnScroll.h"

COMPONENT(QuartzList)

using Key = GamePadController::Key;

void QuartzList::Initialize(Ref<MapScene> _map, Action _func_sort, Action _func_filter) {
    m_map = std::move(_map);
    m_map->Sort_FuncRegister(std::move(_func_sort));
    m_map->Filter_GetCtrl()->FuncRegister(std::move(_func_filter), {});
    // The row of buttons is optional; ShowFocus leaves early without it.
    if (m_btn_hk) m_btn_hk->Initialize();
    FocusList();
}

void QuartzList::SetList(const QuartzRows::sOptions& _options, std::optional<QuartzRows::sOrder> _order) {
    // Read afresh on each call, so a callback of the panels need only call SetList again.
    const QuartzRows::sOrder chosen{eSort_Quartz{m_map->Sort_GetOrder()}, m_map->Sort_IsOrderAsc()};
    const FilterUIController& filter = *m_map->Filter_GetCtrl();
    m_scroll->Rebuild(
        QuartzRows(_options).CreateList(_order.value_or(chosen), [&](int id) { return filter.Check_Item(id); }));
    UIManager::Instance()->ResetLongPressBtnData();  // an unread one may name a piece that is gone
    // The new list may be empty or no longer empty, and the frame depends on that.
    ShowFocus();
    if (!m_have_cnt) return;
    m_have_cnt->Set(MenuTexts::NowAndMax(LocaleTextNames::ITEM_CNT_FORMAT_ID,
                                         SaveDataManager::Instance()->Item_CalcFillSpace(eItem_Type::Quartz, -1),
                                         SaveDataManager::Item_GetArraySize(eItem_Type::Quartz)));
}

// The pad

QuartzList::sInput QuartzList::ListHardKeyProc(const Ref<Object>& _back_btn, int _extra_index) {
    bool is_moved = false;
    if (m_grid_proc) {
        is_moved = GridKeyProc();
    } else {
        ButtonRowKeyProc();
    }
    // Comes after the key handling, which may just have moved the focus between cells and buttons.
    ShowFocus();
    PadShortcuts({{Key::Cross, _back_btn}});

    UIManager& ui_m = *UIManager::Instance();
    const auto [select, uniq, group] = ui_m.GetAllBtnEvt();
    sInput input{.m_uniq = uniq, .m_detail = ui_m.GetAllLongPressBtnEvt().m_select};
    // A cell reached by a direction also arrives here as a press. is_moved tells the two apart: a
    // move only makes the sound, and only a real press is reported in m_pressed.
    if (m_scroll->Press(select, group, true) != EntryScroll::ePress::None) {
        if (is_moved) AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_MOVE);
        if (!is_moved) input.m_pressed = select;
    }
    // Triangle asks about the cell under the cursor, so it does nothing while the pad is on the
    // buttons.
    if (GamePadController::PUSH_TRIANGLE_ONE() && m_grid_proc) input.m_detail = m_scroll->GetCursor().m_select;
    // Being last, Square overrides a long press and Triangle in the same frame, even with an
    // `_extra_index` of -1, which then asks for nothing.
    if (GamePadController::PUSH_SQUARE_ONE()) input.m_detail = _extra_index;
    return input;
}

/// Returns true when a direction has moved the cursor onto another cell. Going round the end of a row, or nowhere,
/// leads to the buttons.
bool QuartzList::GridKeyProc() {
    GridConnecter& grid = m_scroll->GetGrid();
    const bool is_moved = grid.KeyProc() != GridConnecter::eKey::None;
    if (grid.m_is_loop) SwitchFocus(false);
    return is_moved;
}

/// Up and Down lead through the buttons, since Left and Right go back into the cursor's row from either end.
void QuartzList::ButtonRowKeyProc() {
    const bool is_right = GamePadController::PUSH_RIGHT_ONE();
    if (!is_right && !GamePadController::PUSH_LEFT_ONE()) return m_btn_hk->KeyProc();
    const int columns = m_scroll->m_row_cnt;
    // Rounds down to the start of the cursor's row, taking row 0 when nothing is selected. With 5
    // columns and the cursor on entry 7, first is 5: Right selects 5, and Left selects 9, or 7 if
    // the list has only 8 entries.
    const int first = std::max(m_scroll->GetCursor().m_entry, 0) / columns * columns;
    m_scroll->Select(is_right ? first : std::min(first + columns, m_scroll->GetListLength()) - 1);
    SwitchFocus(true);
}

void QuartzList::SwitchFocus(bool _is_on_list) {
    m_grid_proc = _is_on_list;
    // Drops the button events so far, so that the key that changed the focus doesn't also count as
    // a press on the side it left.
    UIManager::Instance()->ResetBtnData();
    AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_MOVE);
}

void QuartzList::FocusList() {
    m_grid_proc = true;
    ShowFocus();
}

/// Without a row of buttons the frame shows the selection, also to a player who has no pad.
void QuartzList::ShowFocus() {
    if (!m_btn_hk) return;
    m_btn_hk->SetCursorEnable(!m_grid_proc);
    // The frame and the button cursor never show together, and an empty list has no cell to frame.
    m_scroll->Get<Parent_BtnScroll>()->SetTgtEnable(m_grid_proc && GamePadManager::m_hardkey_enable &&
                                                    m_scroll->GetListLength() > 0);
}

void QuartzList::PanelKeyProc() { PadShortcuts({{Key::L1, m_filter_btn}, {Key::R1, m_sort_btn}}); }

bool QuartzList::OpenPanel(eButtonUniqueType _uniq) {
    if (_uniq == eButtonUniqueType::Menu_Common_Sort) m_map->Sort_SetEnable(true);
    if (_uniq == eButtonUniqueType::Menu_Common_Filter) m_map->Filter_SetEnable(true);
    // Tells whether a panel is open now, so it is also true for one that was opened earlier. The
    // caller should then leave the list alone for this frame.
    return m_map->Sort_IsEnable() || m_map->Filter_IsEnable();
}

// The detail popup

void QuartzList::Setup_QuartzDelta(int _index, Action _func_list, int _order) {
    // Lets a screen call this in every frame with whatever ListHardKeyProc reported, -1 included.
    if (!QuartzSockets::IsPiece(_index)) return;
    // Kept for PageDelta, which shows further pieces in the same order; it must be set before
    // ShowPiece reads it.
    m_delta_order = _order;
    ShowPiece(_index);
    // The first test is needed because GetNeighbour answers an unknown record with the first
    // piece, which would pass for a neighbour. The second rules out a lone piece, which gets
    // itself back.
    m_map->QuartzDelta_Arrow_SetEnable(m_scroll->FindIndexP(_index) >= 0 &&
                                       m_scroll->GetNeighbour(_index, true).m_index != _index);
    m_map->QuartzDelta_FuncRegister({}, std::move(_func_list), WeakCall(this, &QuartzList::PageDelta));
}

/// The cursor follows the popup without pressing a cell, so the selection stays.
void QuartzList::ShowPiece(int _index) {
    AudioManager::Instance()->SE_Play(ConstantName::SE_DELTA);
    const int place = m_scroll->FindIndexP(_index);
    m_scroll->GetGrid().SetEntry(place);
    const QuartzPiece piece(_index);
    m_map->QuartzDelta_SetEnable(true, _index, piece.m_level, piece.m_exp, true, true, true, m_delta_order,
                                 m_scroll->GetEntry(place).m_group);
}

void QuartzList::PageDelta(bool _next) {
    // Starts from the piece that the popup shows, so no place has to be remembered here. A list
    // without pieces gives -1, and the popup stays as it is.
    const int index = m_scroll->GetNeighbour(m_map->QuartzDelta_GetSaveIndex(), _next).m_index;
    if (index >= 0) ShowPiece(index);
}
