/*
 * OnStep picks finger 0 out of the input state, and Follow folds it into one record: state flags,
 * start and present position, start time and whether it is on the interface. The CheckTouch
 * overloads only query that record, so a query made before OnStep still sees the step before. A
 * Began replaces the whole record, and the first step without finger 0 empties it.
 */
#include "ui/input/TouchManager.h"

#include <algorithm>

#include "platform/device/Device.h"
#include "platform/interface/PointerInput.h"
#include "platform/object/Clock.h"

COMPONENT(TouchManager)

namespace {

// One shared flag is enough, so a combined query matches when either of its parts does.
bool Has(eTouch _state, eTouch _e) { return (_state & _e) != eTouch::None; }

}  // namespace

void TouchManager::OnCreate() {
    if (!CheckInstance()) return;
    const Vec2 screen = Device::WindowSize();
    m_raycast_def_rect = {0, 0, screen.x, screen.y};
}

void TouchManager::OnStep() {
    const auto& touches = Input::Now().Touches;
    const auto first = std::ranges::find(touches, 0, &Touch::Finger);
    if (first == touches.end()) {
        // Every check fails from here on, but m_now_touch keeps the last place of the finger.
        m_touch = {};
        return;
    }
    m_now_touch = *first;
    Follow(*first);
}

// Over the interface, m_ui_touch is set in any phase; off it, only a move clears it. A finger that
// lifts there without a move keeps its old mark.
void TouchManager::Follow(const Touch& _touch) {
    const bool is_over_ui = PointerInput::IsEnabled() && PointerInput::IsOver(_touch.Finger);
    if (_touch.Phase == TouchPhase::Began) {
        m_touch = {eTouch::Began, _touch.Pos, _touch.Pos, Clock::RealTime(), true, is_over_ui};
        return;
    }
    if (!m_touch.m_active) return;  // its Began was missed
    m_touch.m_pos = _touch.Pos;
    // One that leaves the interface no longer counts as a touch on it.
    if (is_over_ui || _touch.Phase == TouchPhase::Moved) m_touch.m_ui_touch = is_over_ui;
    switch (_touch.Phase) {
        case TouchPhase::Moved:
            m_touch.m_state = eTouch::Touch_Move;
            break;
        case TouchPhase::Stationary:
            m_touch.m_state = eTouch::Touch_Stop;
            break;
        default:
            // A lift and an abort set both flags, so a query for either one matches both.
            m_touch.m_state = eTouch::Ended | eTouch::Cancel;
    }
    // A touch that ends after 0.3 seconds, 15 pixels across and 20 up from its start, is exactly
    // 25 away and still a click. After 0.6 seconds it is not, and an aborted touch never is.
    const bool is_click = _touch.Phase == TouchPhase::Ended && Clock::RealTime() - m_touch.m_init_timer <= CLICK_TIME &&
                          (_touch.Pos - m_touch.m_init_pos).Length() <= CLICK_DISTANCE;
    if (is_click) m_touch.m_state = m_touch.m_state | eTouch::Click;
}

const TouchManager::sTouchTemp& TouchManager::Record(int _id) const {
    static const sTouchTemp none;
    return _id == 0 ? m_touch : none;
}

bool TouchManager::Check(eTouch _e, const Rect& _rect, int _id, bool _ui_touch_cancel) const {
    const sTouchTemp& touch = Record(_id);
    if (!touch.m_active || (_ui_touch_cancel && touch.m_ui_touch)) return false;
    // Touch and Release are never stored in a record, so they must be expanded before the flags
    // are compared.
    if (_e == eTouch::Touch) _e = eTouch::Touch_Move | eTouch::Touch_Stop;
    if (_e == eTouch::Release) _e = eTouch::Ended | eTouch::Cancel;
    return Has(touch.m_state, _e) && _rect.Contains(_e == eTouch::Began ? touch.m_init_pos : touch.m_pos);
}

bool TouchManager::CheckTouch(eTouch _e, bool _ui_touch_cancel) {
    return CheckTouch(_e, m_raycast_def_rect, _ui_touch_cancel);
}

bool TouchManager::CheckTouch(eTouch _e, const Rect& _rect, bool _ui_touch_cancel) {
    if (!Check(_e, _rect, 0, _ui_touch_cancel)) return false;
    m_use_touch_id = 0;
    return true;
}

bool TouchManager::CheckTouch(eTouch _e, int _id, bool _ui_touch_cancel) {
    // The id is kept even when the check fails, whereas the overload with a rectangle stores it
    // only on success.
    m_use_touch_id = _id;
    return Check(_e, m_raycast_def_rect, _id, _ui_touch_cancel);
}

void TouchManager::SetInitPosition(int _id, Vec2 _pos) {
    // The click distance and the vector to the start are measured from the new place afterwards.
    if (_id == 0) m_touch.m_init_pos = _pos;
}

Vec2 TouchManager::GetVectorToInitPosition(int _id, bool _is_fixed) const {
    const sTouchTemp& touch = Record(_id);
    if (_is_fixed && touch.m_pos.x > Device::WindowSize().x / 2) return {};
    return touch.m_pos - touch.m_init_pos;
}
