/*
 * Drives one queued command: the permit runs its task up to the first yield, and each later frame
 * takes it one step further until it reports its end.
 */
#include "battle/scene/staging/cViewData.h"

#include "platform/object/Clock.h"

void cViewData::PermitPlay() {
    if (m_permit) return;
    m_permit = true;
    Step();
}

bool cViewData::Play() {
    if (m_finish) return true;
    if (!m_permit) return false;
    m_playing = true;
    Step();
    return m_finish || m_flow.m_next_play;
}

void cViewData::Step() {
    // A command without steps ends here too. Setting m_playing along with m_finish lets one that
    // ends in its start step release the turn before its first Play.
    if (!m_steps.Valid() || !m_steps.Step()) m_finish = m_playing = true;
}

void cViewData::Set(eView _kind, Task _steps) {
    m_view = _kind;
    m_steps = std::move(_steps);
}

void cViewData::SetInstant(eView _kind, Action _action) { Set(_kind, Once(std::move(_action))); }

void cViewData::SetTimed(eView _kind, float _time, Frame _frame) { Set(_kind, Over(_time, std::move(_frame))); }

Task cViewData::Once(Action _action) {
    _action();
    co_return;
}

Task cViewData::Over(float _time, Frame _frame) {
    const Ramp ramp(Clock::Now(), _time);
    do {
        co_yield -1;
        if (_frame) _frame(ramp.Rate(Clock::Now()));
    } while (!ramp.Done(Clock::Now()));
}

Task cViewData::Until(std::function<bool()> _is_done) {
    do {
        co_yield -1;
    } while (!_is_done());
}
