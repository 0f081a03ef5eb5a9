#pragma once

#include "platform/object/Component.h"
#include "platform/object/Task.h"

/// The scheduler's record of a started task.
struct RunningTask : Referable {
    RunningTask(Component& owner, Task work) : Owner(owner), Work(std::move(work)) {}
    bool IsOver() const { return Stopped || !Owner || Work.HomeIsGone(); }

    Ref<Component> Owner;
    Task Work;
    long LastStep = -1;  // the frame of its last step; a task makes at most one a frame
    bool Stopped = false, Stepping = false;
};
