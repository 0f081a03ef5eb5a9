#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"
#include "platform/object/RunningTask.h"
#include "platform/object/World.h"

/// The lists behind World. Only platform/object uses them.
class WorldState {
public:
    static WorldState& Now();

    enum class ePhase { Between, Starts, Steps, Tasks, LateSteps, Destruction };

    RunningTask& AddTask(Component& owner, Task task);
    void Step(RunningTask& task);
    /// Calls OnCreate and OnEnable if they are due.
    void Wake(Component& component);
    void Rest(Component& component);
    /// Calls OnDisable and OnDestroy if they are due.
    void End(Component& component);
    /// Frees finished tasks, and destroyed objects and components that are not pinned.
    void Free();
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
    std::vector<int> Scenes;  // open scenes, the newest last
    uint64_t Serial = 0;
    long Frame = 0;
    int LastScene = 0;
    ePhase Phase = ePhase::Between;
    bool Unsorted = false;
    bool TreeCounted = false;  // true while each object's m_place_in_tree is valid
};
