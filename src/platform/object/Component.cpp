/*
 * Connects a component to the shared WorldState, which numbers it, runs its tasks and wakes it or
 * lays it to rest as it is switched on or off.
 */
#include "platform/object/Component.h"

#include "platform/object/WorldState.h"

Component::Component() : m_serial(++WorldState::Now().Serial) {}
Component::~Component() = default;

Ref<Component> ListenerOwner(Component& owner) { return owner; }

void Component::OnStep() { m_steps = false; }
void Component::OnLateStep() { m_late_steps = false; }

TaskRef Component::Start(Task task) {
    TaskRef handle;
    Start(handle, std::move(task));
    return handle ? handle : TaskRef();
}

void Component::Start(TaskRef& handle, Task task) {
    handle = nullptr;
    if (!task.Valid() || m_life == eLife::Gone) return;
    RunningTask& running = WorldState::Now().AddTask(*this, std::move(task));
    // Set before Step, so that code run by the first step already finds the handle filled.
    handle = TaskRef(running);
    WorldState::Now().Step(running);
}

void Component::SetEnabled(bool enabled) {
    if (m_enabled == enabled) return;
    m_enabled = enabled;
    if (!m_owner) return;
    m_owner->TreeChanged();
    if (enabled) {
        WorldState::Now().Wake(*this);
    } else {
        WorldState::Now().Rest(*this);
    }
}

void Component::TellResize() {
    // An OnResize that changes the rectangle's size comes back here through UIRect::Resized; the
    // flag ends that recursion.
    if (m_resizing || m_life == eLife::New || m_life == eLife::Gone) return;
    m_resizing = true;
    OnResize();
    m_resizing = false;
}
