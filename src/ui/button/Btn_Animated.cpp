/*
 * Plays a press as one task: two timed phases, then the resting look, then SelfEvent.
 */
#include "ui/button/Btn_Animated.h"

#include "platform/object/Clock.h"
#include "ui/UIManager.h"

void Btn_Animated::OnCreate() {
    Btn_Default::OnCreate();
    Reset();
}

void Btn_Animated::ButtonProc() {
    UIManager::ClearSelectedObject();
    if (!SelfEvent || !CanStart()) return;
    // Stores the resting look before the task changes it, for Restore to return to.
    Reset();
    PlaySE();
    Start(m_task, Press_Async());
}

void Btn_Animated::StopAnim() {
    if (!IsAnimating()) return;
    m_task.Stop();
    Restore();
}

Task Btn_Animated::Press_Async() {
    const sPhases phases = Phases();
    Ramp ramp(Clock::Now(), phases.m_first);
    for (; !ramp.Done(Clock::Now()); co_yield -1) Apply(0, ramp.Rate(Clock::Now()));
    // The loop ends without applying the full rate, so the first phase is completed here.
    Apply(0, 1);
    ramp = Ramp(Clock::Now(), phases.m_second);
    do {
        co_yield -1;
        Apply(1, ramp.Rate(Clock::Now()));
    } while (!ramp.Done(Clock::Now()));
    // The button is back at rest before the event runs.
    Restore();
    if (!phases.m_write_at_end) co_yield -1;
    SelfEvent();
    co_yield -1;  // a press in the frame of the write is still ignored
}
