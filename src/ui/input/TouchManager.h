#pragma once

#include "app/base/SingletonBehaviour.h"
#include "platform/input/Input.h"
#include "ui/input/eTouch.h"

/// Tracks the first finger for everything but buttons: taps that advance text, tap-to-move, the stick. Positions are
/// window pixels from the lower left. `_ui_touch_cancel` ignores touches on the interface.
class TouchManager : public SingletonBehaviour<TouchManager> {
public:
    static constexpr float CLICK_TIME = 0.5f, CLICK_DISTANCE = 25;

    bool CheckTouch(eTouch _e, bool _ui_touch_cancel = false);
    /// Returns true for such a touch inside `_rect`. Began tests where the finger went down, all others where it is
    /// now.
    bool CheckTouch(eTouch _e, const Rect& _rect, bool _ui_touch_cancel = false);
    bool CheckTouch(eTouch _e, int _id, bool _ui_touch_cancel);
    /// Returns the touch id that CheckTouch last used.
    int GetUseTouchID() const { return m_use_touch_id; }

    // Only touch 0 is tracked; other ids are never active.

    Vec2 GetPositon(int _id) const { return Record(_id).m_pos; }
    Vec2 GetInitPositon(int _id) const { return Record(_id).m_init_pos; }
    void SetInitPosition(int _id, Vec2 _pos);
    bool CheckTouchIDActive(int _id) const { return Record(_id).m_active; }
    Vec2 GetNowTouchPosition() const { return m_now_touch.Pos; }
    /// Returns how far the finger is from where it went down; with `_is_fixed`, 0 on the right half of the screen.
    float CalcDistanceToInitPosition(int _id, bool _is_fixed) const {
        return GetVectorToInitPosition(_id, _is_fixed).Length();
    }
    Vec2 GetVectorToInitPosition(int _id, bool _is_fixed) const;

protected:
    void OnCreate() override;
    void OnStep() override;

private:
    struct sTouchTemp {
        eTouch m_state = eTouch::None;
        Vec2 m_pos, m_init_pos;
        double m_init_timer = 0;  // real time
        bool m_active = false;
        bool m_ui_touch = false;  // the touch is on the interface
    };
    const sTouchTemp& Record(int _id) const;
    bool Check(eTouch _e, const Rect& _rect, int _id, bool _ui_touch_cancel) const;
    void Follow(const Touch& _touch);

    sTouchTemp m_touch;
    Touch m_now_touch;
    Rect m_raycast_def_rect;
    int m_use_touch_id = 0;
};
