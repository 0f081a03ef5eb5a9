/*
 * Keeps a cursor on one slot of a table of buttons and moves it along the links between slots. The
 * slots come from a grid text or from the Register calls, and must be there before Initialize,
 * which ties their clicks to the cursor. KeyProc reads the pad, has the search pick the next
 * usable slot and hands presses to UIManager as requests. OnStep works beside it on visibility,
 * late placement, fading and animation. Links hold ids, not indices, so each step along a link
 * translates an id into a slot.
 */
#include "ui/cursor/BtnConnector.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleManager.h"
#include "platform/device/Log.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/input/GamePadManager.h"
#include "ui/layout/IdleSwing.h"

COMPONENT(BtnConnector)

namespace {

using eKeyDir = BtnConnector::eKeyDir;

/// Returns the two directions across `_dir`, in the order in which a block of buttons is searched.
std::array<eKeyDir, 2> Sideways(eKeyDir _dir) {
    switch (_dir) {
        case eKeyDir::Up:
            return {eKeyDir::Left, eKeyDir::Right};
        case eKeyDir::Down:
            return {eKeyDir::Right, eKeyDir::Left};
        case eKeyDir::Left:
            return {eKeyDir::Up, eKeyDir::Down};
        // This is Right; SearchCanUsedBtn splits None into the four directions before a block is
        // searched.
        default:
            return {eKeyDir::Down, eKeyDir::Up};
    }
}

/// Finds a button by name, searching outward from the connector, so that two dialogs may use the same names.
Button* FindButton(const Object& _from, std::string_view _name) {
    for (const Object* top = &_from; top; top = top->Parent()) {
        for (Button* button : top->AllBelow<Button>(true)) {
            if (button->Owner().Name == _name) return button;
        }
    }
    return nullptr;
}

/// An authored grid of button names.
struct Grid {
    std::vector<std::string> Names;      // by slot, in the order of first appearance
    std::vector<std::vector<int>> Rows;  // the slot of each cell; -1 is a gap

    explicit Grid(const std::string& text) {
        const std::string rows = text + ",";  // so that a single row counts as one too
        for (const std::string_view row : SplitList(rows)) {
            Rows.emplace_back();
            for (const std::string_view name : SplitList(row)) Rows.back().push_back(name == "-" ? -1 : SlotOf(name));
        }
    }
    /// Returns the next other slot in a direction, from the first cell of this one that has any.
    int Neighbour(int slot, int down, int right) const {
        // With "attack skill, item item, - back", going down from item fails in its left cell,
        // which meets the gap and then the edge. Its right cell meets back, so the result is slot
        // 3.
        for (int row = 0; row < static_cast<int>(Rows.size()); ++row) {
            for (int column = 0; column < static_cast<int>(Rows[static_cast<size_t>(row)].size()); ++column) {
                if (At(row, column) != slot) continue;
                const int found = Next(slot, row, column, down, right);
                if (found >= 0) return found;
            }
        }
        return -1;
    }

private:
    // Must differ from the -1 of a gap: Next steps over gaps, and would never stop at an edge that
    // looked like one.
    static constexpr int OUTSIDE = -2;
    int SlotOf(std::string_view name) {
        const auto known = std::ranges::find(Names, name);
        // Computed before the append, which may invalidate the iterator. For a new name this is
        // the old size, which is the index that the name then gets.
        const int slot = static_cast<int>(known - Names.begin());
        if (known == Names.end()) Names.emplace_back(name);
        return slot;
    }
    int At(int row, int column) const {
        if (row < 0 || row >= static_cast<int>(Rows.size())) return OUTSIDE;
        const std::vector<int>& cells = Rows[static_cast<size_t>(row)];
        return column < 0 || column >= static_cast<int>(cells.size()) ? OUTSIDE : cells[static_cast<size_t>(column)];
    }
    int Next(int slot, int row, int column, int down, int right) const {
        // The cells of the same large button are passed over like gaps. A cell missing at the end
        // of a short row counts as the edge and ends the walk.
        int found = slot;
        while (found == slot || found == -1) found = At(row += down, column += right);
        return found == OUTSIDE ? -1 : found;
    }
};

}  // namespace

// Slots

void BtnConnector::BtnRegister::SetMoveID(int _u, int _d, int _l, int _r) {
    m_move_u = _u;
    m_move_d = _d;
    m_move_l = _l;
    m_move_r = _r;
}

// Replaces all slots with empty ones, so this comes first: Register_Btn ignores an index beyond
// the length.
void BtnConnector::Register_BtnLength(int _length) { m_self.m_btns.assign(static_cast<size_t>(_length), {}); }

void BtnConnector::Register_Btn(int _p, Ref<Button> _btn, eAttach _attach, bool _use_guide, Ref<Object> _guide) {
    if (!IsSlot(_p)) return;
    BtnRegister& slot = m_self.m_btns[static_cast<size_t>(_p)];
    // This clears the links as well, so Register_Btn_MoveID has to come after Register_Btn, as it
    // does in ReadGrid.
    slot = {};
    slot.m_btn = _btn;
    slot.m_attach = _attach;
    // The id equals the index here, so slots registered in code can be linked by their indices.
    slot.m_id = _p;
    slot.m_use_guide = _use_guide;
    slot.m_guide = _guide;
}

void BtnConnector::Register_Btn_MoveID(int _p, int _u, int _d, int _l, int _r) {
    if (IsSlot(_p)) m_self.m_btns[static_cast<size_t>(_p)].SetMoveID(_u, _d, _l, _r);
}

void BtnConnector::Register_BtnRelease() { m_self.m_btns.clear(); }

void BtnConnector::OnCreate() {
    // A grid replaces the slots that m_self already holds; without one they stay as they are.
    if (!m_grid.empty()) ReadGrid();
}

void BtnConnector::ReadGrid() {
    const Grid grid(m_grid);
    Register_BtnLength(static_cast<int>(grid.Names.size()));
    for (int p = 0; IsSlot(p); ++p) {
        const std::string& name = grid.Names[static_cast<size_t>(p)];
        Button* const button = FindButton(Owner(), name);
        // The slot is kept without a button, so the numbers of the others hold. The search then
        // treats it as unusable and looks past it.
        if (!button) Log::Line(Owner().Path() + ": the cursor finds no button " + name);
        Object* const guide = button ? button->Owner().Child("guide") : nullptr;
        Register_Btn(p, button, ATTACH_INIT, guide != nullptr, guide);
        Register_Btn_MoveID(p, grid.Neighbour(p, -1, 0), grid.Neighbour(p, 1, 0), grid.Neighbour(p, 0, -1),
                            grid.Neighbour(p, 0, 1));
    }
    // An id given in the template wins over the first slot of the grid.
    if (m_self.m_btn_init_id < 0) m_self.m_btn_init_id = 0;
}

// Search

bool BtnConnector::CheckCanUsedBtn(int _p) const {
    if (!IsSlot(_p)) return false;
    const Ref<Button>& button = m_self.m_btns[static_cast<size_t>(_p)].m_btn;
    return button && button->IsUsable();
}

int BtnConnector::GetBtnMoveID(int _p, eKeyDir _dir) const {
    if (!IsSlot(_p)) return -1;
    const BtnRegister& slot = m_self.m_btns[static_cast<size_t>(_p)];
    switch (_dir) {
        case eKeyDir::Up:
            return slot.m_move_u;
        case eKeyDir::Down:
            return slot.m_move_d;
        case eKeyDir::Left:
            return slot.m_move_l;
        case eKeyDir::Right:
            return slot.m_move_r;
        case eKeyDir::None:
            return -1;
    }
    return -1;
}

int BtnConnector::GetBtnP_ToID(int _id) const {
    // Without this check, a missing link of -1 would match a slot whose own id is still -1.
    if (_id < 0) return -1;
    const auto slot = std::ranges::find(m_self.m_btns, _id, &BtnRegister::m_id);
    return slot == m_self.m_btns.end() ? -1 : static_cast<int>(slot - m_self.m_btns.begin());
}

int BtnConnector::SearchCanUsedBtn(int _p, eKeyDir _dir, bool _self_check) const {
    constexpr int MOST_PASSES = 1000;  // links may lead in a circle
    if (_dir == eKeyDir::None) {
        // With _self_check a usable _p is returned in the first round, so the order of directions
        // matters only when _p itself cannot be used.
        for (const eKeyDir dir : {eKeyDir::Right, eKeyDir::Left, eKeyDir::Down, eKeyDir::Up}) {
            if (const int found = SearchCanUsedBtn(_p, dir, _self_check); found >= 0) return found;
        }
        return -1;
    }
    if (_self_check && CheckCanUsedBtn(_p)) return _p;
    int candidate = GetBtnMoveP_ToDir(_p, _dir);
    // If 0, 1 and 2 form a row in one block and 1 is disabled, a search to the right from 0 tries
    // 1, gets 2 from NextCandidate and returns it.
    for (int pass = 0; candidate >= 0 && pass < MOST_PASSES; ++pass) {
        if (CheckCanUsedBtn(candidate)) return candidate;
        candidate = NextCandidate(candidate, _p, _dir);
    }
    return -1;
}

/// Returns the next slot to try after an unusable button: along the cursor's own block, or anywhere within another.
int BtnConnector::NextCandidate(int _candidate, int _p, eKeyDir _dir) const {
    // Needs no range check: a candidate was reached by a link from _p, so both are slots.
    const auto attach = [this](int p) { return m_self.m_btns[static_cast<size_t>(p)].m_attach; };
    if (attach(_candidate) == attach(_p)) {
        const int next = GetBtnMoveP_ToDir(_candidate, _dir);
        // In a ring of links, coming back to the start means that nothing usable lies that way.
        return next == _p ? -1 : next;
    }
    int first = -1;
    const auto [one_side, other_side] = Sideways(_dir);
    // For Up, the walks start at the candidate and go up, then left, then right; the first usable
    // button of its block wins.
    for (const eKeyDir dir : {_dir, one_side, other_side}) {
        const sWalk walk = WalkGroup(_candidate, dir);
        if (walk.m_usable >= 0) return walk.m_usable;
        if (first < 0) first = walk.m_first;
    }
    // None of the walks found a usable button, so the search goes on from the first slot that they
    // reached, or ends at -1.
    return first;
}

BtnConnector::sWalk BtnConnector::WalkGroup(int _from, eKeyDir _dir) const {
    // The links may lead into a circle that leaves out _from, which the test for _from below would
    // not end.
    constexpr int MOST_STEPS = 100;
    const auto attach = [this](int p) { return m_self.m_btns[static_cast<size_t>(p)].m_attach; };
    sWalk walk;
    int at = _from;
    for (int step = 0; step < MOST_STEPS; ++step) {
        at = GetBtnMoveP_ToDir(at, _dir);
        if (at < 0 || at == _from) break;
        // Noted before the block is checked, so that a slot just outside can serve NextCandidate
        // as the way onward.
        if (walk.m_first < 0) walk.m_first = at;
        if (attach(at) != attach(_from)) break;
        if (!CheckCanUsedBtn(at)) continue;
        walk.m_usable = at;
        break;
    }
    return walk;
}

// Keys

void BtnConnector::Initialize(int _overwrite_btn_p) {
    const CursorRegister& cursor = m_self.m_cursor;
    m_initialized = true;
    for (int p = 0; IsSlot(p); ++p) {
        const Ref<Button>& button = m_self.m_btns[static_cast<size_t>(p)].m_btn;
        // A click brings the cursor along. The handler holds the slot's index, so after the slots
        // are registered anew, Initialize has to run again.
        if (button) button->OnClick.Replace(*this, [this, p] { CursorRefresh(p, true, false); });
    }
    // Must be unset before CursorRefresh, which skips a slot that the cursor is already on and
    // accepts an unusable one only while there is no cursor slot.
    m_cursor_p = -1;
    m_cursor_external_enable = true;
    m_cursor_enable = cursor.m_start_show && (!cursor.m_non_find_hk_cursor_hide || GamePadManager::m_hardkey_enable);
    ShowCursor(m_cursor_enable);
    m_cursor_img = nullptr;
    m_fad_cnt = 0;
    if (m_cursor_enable && cursor.m_fad_show) SetFadeInitialize();
    // The argument is a slot index, while the template's value is an id and has to be translated
    // first.
    CursorRefresh(_overwrite_btn_p < 0 ? GetBtnP_ToID(m_self.m_btn_init_id) : _overwrite_btn_p, true, true);
    m_cursor_waits = !CheckCanUsedBtn(m_cursor_p);
}

// Up and down are asked first, so a diagonal counts as a vertical move.
eKeyDir BtnConnector::ReadDirection() {
    if (GamePadController::PUSH_UP()) return eKeyDir::Up;
    if (GamePadController::PUSH_DOWN()) return eKeyDir::Down;
    if (GamePadController::PUSH_LEFT()) return eKeyDir::Left;
    if (GamePadController::PUSH_RIGHT()) return eKeyDir::Right;
    return eKeyDir::None;
}

void BtnConnector::KeyProc() {
    if (!m_initialized) return;
    m_key_confirm = false;
    m_key_dir_hold = ReadDirection();
    const bool is_confirm = m_key_dir_hold == eKeyDir::None && GamePadController::PUSH_CIRCLE_ONE();
    const bool is_back = m_self.m_cursor.m_use_android_back_key && GamePadController::GetNowKey_Android_Back();
    // A direction rules out confirm but not the back key. Returning here keeps that key from
    // pressing again after a move that has already pressed the button.
    if (m_key_dir_hold != eKeyDir::None && MoveCursor(m_key_dir_hold)) return;
    if (is_confirm || is_back) ClickCursorBtn();
}

/// Moves the cursor. Returns true if the move also pressed the button.
bool BtnConnector::MoveCursor(eKeyDir _dir) {
    const int found =
        m_cursor_p < 0 ? SearchCanUsedBtn(0, eKeyDir::None, true) : SearchCanUsedBtn(m_cursor_p, _dir, false);
    if (found < 0 || found == m_cursor_p) return false;
    // A key can bring up a cursor that started hidden. If m_non_find_hk_cursor_hide is set, OnStep
    // overwrites this flag with the controller's state.
    if (!m_cursor_enable) {
        m_cursor_enable = true;
        ShowCursor(true);
    }
    m_cursor_p = found;
    CursorSetPosition(found);
    const CursorRegister& cursor = m_self.m_cursor;
    AudioManager* const audio = AudioManager::Instance();
    if (cursor.m_se_play && audio) audio->SE_Play(cursor.m_se_no);
    // A press that comes from a move leaves m_key_confirm false, so GetKeyConfirm reports only
    // presses made through ClickCursorBtn.
    if (!cursor.m_move_confirm) return false;
    UIManager::RequestBtnClick(m_self.m_btns[static_cast<size_t>(found)].m_btn->Owner());
    return true;
}

void BtnConnector::ClickCursorBtn() {
    if (!m_self.m_cursor.m_key_confirm || !IsSlot(m_cursor_p)) return;
    m_key_confirm = true;
    const Ref<Button> button = m_self.m_btns[static_cast<size_t>(m_cursor_p)].m_btn;
    if (button) UIManager::RequestBtnClick(button->Owner());
}

// Cursor

void BtnConnector::CursorRefresh(int _p, bool _self_check, bool _initialize) {
    // A dummy cursor has no rectangle but still keeps track of its slot.
    if (!m_self.m_cursor.m_dummy_cursor && !m_self.m_cursor.m_cursor) return;
    int found = SearchCanUsedBtn(_p, eKeyDir::None, _self_check);
    // While no button is usable, the cursor waits on the requested slot.
    if (found < 0 && m_cursor_p < 0 && _initialize && IsSlot(_p)) found = _p;
    if (found < 0 || found == m_cursor_p) return;
    m_cursor_p = found;
    if (_initialize) m_cursor_pos_update_cnt = CURSOR_POS_UPDATE_CNT;
    CursorSetPosition(found);
}

Vec3 BtnConnector::GetBtnPosition(int _p) const {
    if (!IsSlot(_p)) return {};
    const BtnRegister& slot = m_self.m_btns[static_cast<size_t>(_p)];
    if (slot.m_use_guide && slot.m_guide) return slot.m_guide->Place.World();
    return slot.m_btn ? slot.m_btn->Owner().Place.World() : Vec3();
}

void BtnConnector::CursorSetPosition(int _p) {
    const CursorRegister& cursor = m_self.m_cursor;
    if (cursor.m_dummy_cursor || !cursor.m_cursor || !IsSlot(_p)) return;
    // The position is set outright before the offset is added, so offsets do not pile up when
    // OnStep places the cursor repeatedly.
    cursor.m_cursor->Owner().Place.SetWorld(GetBtnPosition(_p));
    const bool is_english = cursor.m_use_locale && LocaleManager::m_now_language == eLocaleLanguage::EN;
    Util_Extension::AddAnchoredPosition(*cursor.m_cursor, is_english ? cursor.m_add_pos_en : cursor.m_add_pos);
    const BtnRegister& slot = m_self.m_btns[static_cast<size_t>(_p)];
    if (cursor.m_anim_target && slot.m_use_guide && slot.m_guide) {
        cursor.m_anim_target->Owner().Place.SetScale(slot.m_guide->Place.Scale());
    }
}

void BtnConnector::SetCursorEnable(bool _enable, bool _is_external) {
    if (!m_self.m_cursor.m_cursor) return;
    if (_is_external) {
        m_cursor_external_enable = _enable;
        // The wish is stored but not carried out yet; OnStep shows the cursor once a controller is
        // enabled.
        if (_enable && m_self.m_cursor.m_non_find_hk_cursor_hide && !GamePadManager::m_hardkey_enable) return;
    }
    // After Initialize, an internal call lasts only until the next OnStep, which decides again
    // from the two stored flags.
    ShowCursor(_enable);
}

void BtnConnector::ShowCursor(bool _show) {
    if (m_self.m_cursor.m_cursor) m_self.m_cursor.m_cursor->Owner().SetActive(_show);
}

void BtnConnector::SetCursorAlpha(float _alpha) {
    if (m_cursor_img) Util_Extension::SetAlpha(*m_cursor_img, _alpha);
}

void BtnConnector::CursorRegister::SetCursorAlpha(float _alpha) {
    // This sets a group's alpha, while the fade sets that of a single graphic, so the animation
    // and the fade do not overwrite each other's value.
    if (m_anim_target) m_anim_target->Owner().GetOrAdd<CanvasGroup>().SetAlpha(_alpha);
}

void BtnConnector::SetFadeInitialize() {
    // The animated part comes first; the cursor's own graphic is used only if that part is unset
    // or has none.
    for (const Ref<UIRect>& part : {m_self.m_cursor.m_anim_target, m_self.m_cursor.m_cursor}) {
        if (part && !m_cursor_img) m_cursor_img = part->Get<Graphic>();
    }
    if (!m_cursor_img) return;
    SetCursorAlpha(0);
    m_fad_cnt = CURSOR_FADE_CNT;
}

void BtnConnector::OnStep() {
    if (!m_initialized) return;
    // From here on the controller's state alone sets this flag, in place of the value from
    // Initialize or MoveCursor.
    if (m_self.m_cursor.m_non_find_hk_cursor_hide) m_cursor_enable = GamePadManager::m_hardkey_enable;
    ShowCursor(m_cursor_external_enable && m_cursor_enable);
    if (m_cursor_waits) {
        // The awaited slot is tried first, then its neighbours. If nothing is usable, the cursor
        // stays and the next step tries again.
        CursorRefresh(m_cursor_p, true, true);
        m_cursor_waits = !CheckCanUsedBtn(m_cursor_p);
    }
    if (m_cursor_pos_update_cnt > 0) {
        --m_cursor_pos_update_cnt;
        CursorSetPosition(m_cursor_p);
    }
    StepAnim();
    // The count runs from 7 down to 1, so alpha goes 1/7, 1/6, 1/5 and so on to 1: slowly at
    // first, and fully opaque at the end.
    if (m_fad_cnt > 0) SetCursorAlpha(1.0f / static_cast<float>(m_fad_cnt--));
}

void BtnConnector::StepAnim() {
    CursorRegister& cursor = m_self.m_cursor;
    if (!cursor.m_anim_enable || !cursor.m_anim_target) return;
    switch (cursor.m_anim_type) {
        case eCursorAnim::None:
            break;
        case eCursorAnim::Pingpong_X:
            Util_Extension::SetAnchoredPositionX(*cursor.m_anim_target, IdleSwing::Offset());
            break;
        case eCursorAnim::Pingpong_Y:
            Util_Extension::SetAnchoredPositionY(*cursor.m_anim_target, IdleSwing::Offset());
            break;
        case eCursorAnim::Pingpong_Alpha:
            // The absolute value keeps alpha between 0 and 1, with a full swing every pi seconds.
            cursor.SetCursorAlpha(static_cast<float>(std::abs(std::cos(Clock::Now()))));
            break;
    }
}
