/*
 * Advances coroutines by hand. Step goes to the innermost awaited task first and resumes the outer
 * one in the same call once that has ended.
 */
#include "platform/object/Task.h"

#include "platform/object/Component.h"
#include "platform/object/RunningTask.h"

ComponentPin::ComponentPin(Component& home) : m_home(&home), m_life(home) { ++home.m_pins; }
ComponentPin::~ComponentPin() {
    if (m_home) --m_home->m_pins;
}

bool Task::Step() {
    if (!m_handle || m_handle.done()) return false;
    promise_type& me = m_handle.promise();
    for (;;) {
        if (me.Inner) {
            if (me.Inner->Step()) {
                me.Value = me.Inner->Value();
                return true;
            }
            me.Inner = nullptr;
        }
        me.Yielded = false;
        m_handle.resume();
        // The exception leaves Failure before it is thrown on. This coroutine has ended by then,
        // so a later Step returns false.
        if (me.Failure) std::rethrow_exception(std::exchange(me.Failure, nullptr));
        if (m_handle.done()) return false;
        if (me.Yielded) return true;
    }
}

TaskRef::TaskRef(RunningTask& running) : m_running(running) {}
TaskRef::operator bool() const { return m_running && !m_running->IsOver(); }
void TaskRef::Stop() {
    if (m_running) m_running->Stopped = true;
}
