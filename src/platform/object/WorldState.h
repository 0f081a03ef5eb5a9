#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"
#include "platform/object/RunningTask.h"
#include "platform/object/World.h"

/// The lists behind World. Only the object layer itself looks in here.
class WorldState {
public:
    static WorldState& Now();

    enum class ePhase { Between, Starts, Steps, Tasks, LateSteps, Destruction };

    RunningTask& AddTask(Component& owner, Task task);
    void Step(RunningTask& task);
    void Wake(Component& component);  ///< creation and enabling hooks that are due
    void Rest(Component& component);
    void End(Component& component);  ///< the last hooks
    void Free();                     ///< the memory of what has ended and is not pinned
    void SortRunning();

    std::vector<Object*> Tops;
    std::vector<Component*> Fresh;    // created, not yet started
    std::vector<Component*> Running;  // started; persistent ones first, then in order of creation
    std::vector<Component*> Late;     // those with a late step, by their order
    std::vector<std::unique_ptr<RunningTask>> Tasks;
    std::vector<Ref<Object>> Leaving;
    std::vector<Ref<Component>> LeavingComponents;
    std::vector<Object*> Graves;
    std::vector<Component*> ComponentGraves;
    Assembly* OpenAssembly = nullptr;
    std::vector<int> Scenes;  // open ones, the last that came to life at the end
    uint64_t Serial = 0;
    long Frame = 0;
    int LastScene = 0;
    ePhase Phase = ePhase::Between;
    bool Unsorted = false;
    bool TreeCounted = false;  // each object knows its place in the tree
};
