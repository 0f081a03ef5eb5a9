/*
 * Keeps the pressed button of a group enlarged. A press pulls the others back through m_func_pull,
 * grows this one and then writes; RequestStatePush jumps to the same look without writing. Growing
 * and shrinking share m_task, so that they never run against each other.
 */
#include "ui/button/Btn_ExtendHold.h"

#include <algorithm>

#include "platform/interface/UIRect.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"
#include "ui/list/Parent_BtnScroll.h"

COMPONENT(Btn_ExtendHold)

void Btn_ExtendHold::OnCreate() {
    Btn_Default::OnCreate();
    m_init_scale = Owner().Place.Scale().xy();
    m_ctrl = Owner().GetAbove<Parent_BtnScroll>();
}

void Btn_ExtendHold::ButtonProc() {
    UIManager::ClearSelectedObject();
    if (!SelfEvent) return;
    if (m_func_pull) m_func_pull();
    PlaySE();
    // A second press while growing drops the first one's pending write and goes on from the
    // present scale.
    m_task.Stop();
    Start(m_task, Scale_Async(EXTEND_SCALE, true));
    MoveGuide(false);
}

void Btn_ExtendHold::RequestStatePush(bool _skip_anim) {
    if (!SelfEvent) return;
    m_task.Stop();
    if (m_func_pull) m_func_pull();
    Owner().Place.SetScale(Vec3(EXTEND_SCALE, 1));
    MoveGuide(_skip_anim);
}

void Btn_ExtendHold::RunPullAnim() {
    m_task.Stop();
    if (IsRunning()) {
        Start(m_task, Scale_Async(m_init_scale, false));
    } else {
        Owner().Place.SetScale(Vec3(m_init_scale, 1));
    }
}

/// Animates the scale. A half-grown button only needs the rest of the time.
Task Btn_ExtendHold::Scale_Async(Vec2 _to, bool _write) {
    const Vec2 from = Owner().Place.Scale().xy();
    const float whole = EXTEND_SCALE.x - m_init_scale.x;
    // The share of the way still to go: from 1.075 to 1.15 with a resting 1 it is 0.075 / 0.15 =
    // 0.5, so 0.025 seconds. The test for 0 avoids a division by zero.
    const float part = whole == 0 ? 0 : std::clamp((_to.x - from.x) / whole, -1.0f, 1.0f);
    for (const Ramp ramp(Clock::Now(), MOVE_TIME * std::abs(part)); !ramp.Done(Clock::Now()); co_yield -1) {
        const float rate = ramp.Rate(Clock::Now());
        Owner().Place.SetScale(Vec3(Lerp(from, _to, {rate, rate}), 1));
    }
    Owner().Place.SetScale(Vec3(_to, 1));
    // Not reached if the task is stopped, so a button pulled back while growing writes nothing.
    if (_write) SelfEvent();
}

void Btn_ExtendHold::MoveGuide(bool _skip_anim) {
    if (m_ctrl) m_ctrl->RequestMove(*Get<UIRect>(), _skip_anim);
}
