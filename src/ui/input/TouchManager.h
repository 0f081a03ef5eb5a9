#pragma once

#include "app/base/SingletonBehaviour.h"
#include "platform/input/Input.h"
#include "ui/input/eTouch.h"

/// The first finger, for what is no button: taps that go on, tap-to-move, the stick. Places are window pixels from the
/// lower left. With `_ui_touch_cancel` touches that began on the interface don't count.
class TouchManager : public SingletonBehaviour<TouchManager> {
public:
    static constexpr float CLICK_TIME = 0.5f, CLICK_DISTANCE = 25;

    bool CheckTouch(eTouch _e, bool _ui_touch_cancel = false);
    /// A Began counts where the finger went down, all else where it is.
    bool CheckTouch(eTouch _e, const Rect& _rect, bool _ui_touch_cancel = false);
    bool CheckTouch(eTouch _e, int _id, bool _ui_touch_cancel);
    int GetUseTouchID() const { return m_use_touch_id; }  ///< of the last question that was answered with yes

    // There is one record; others are never active.

    Vec2 GetPositon(int _id) const { return Record(_id).m_pos; }
    Vec2 GetInitPositon(int _id) const { return Record(_id).m_init_pos; }
    void SetInitPosition(int _id, Vec2 _pos);
    bool CheckTouchIDActive(int _id) const { return Record(_id).m_active; }
    Vec2 GetNowTouchPosition() const { return m_now_touch.Pos; }
    /// With `_is_fixed` a finger on the right half of the screen has not moved.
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
        bool m_ui_touch = false;  // counts as one on the interface
    };
    const sTouchTemp& Record(int _id) const;
    bool Check(eTouch _e, const Rect& _rect, int _id, bool _ui_touch_cancel) const;
    void Follow(const Touch& _touch);

    sTouchTemp m_touch;
    Touch m_now_touch;
    Rect m_raycast_def_rect;
    int m_use_touch_id = 0;
};
