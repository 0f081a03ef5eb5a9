/*
 * Runs components through the phases of a frame, using lists in one shared WorldState. Wake queues
 * an enabled component in Fresh, and RunStarts moves it on to Running and Late, which the step
 * phases walk. Destruction works off the leaving queues, and Free then deletes what lies in the
 * graves. Memory is released only there, so a hook may destroy an object whose pointer a running
 * loop still holds.
 */
#include "platform/object/World.h"

#include <algorithm>

#include "platform/object/WorldState.h"

WorldState& WorldState::Now() {
    static WorldState state;
    return state;
}

RunningTask& WorldState::AddTask(Component& owner, Task task) {
    // Each task has its own allocation, so references to it stay valid when a running task adds
    // another and the vector grows.
    Tasks.push_back(std::make_unique<RunningTask>(owner, std::move(task)));
    return *Tasks.back();
}

void WorldState::Step(RunningTask& task) {
    // A running coroutine must not be resumed, so a task that reaches its own Step again returns
    // here.
    if (task.Stepping || task.IsOver()) return;
    task.Stepping = true;
    // Lets RunTasks pass over a task that was already stepped in this frame.
    task.LastStep = Frame;
    if (!task.Work.Step()) task.Stopped = true;
    task.Stepping = false;
}

void WorldState::Wake(Component& c) {
    if (!c.m_owner->IsActiveInScene() || c.m_owner->m_gone || OpenAssembly) return;
    if (c.m_life == Component::eLife::New) {
        c.m_life = Component::eLife::Created;
        c.OnCreate();
    }
    // OnCreate may have disabled or destroyed the component, so its state is tested again here.
    if (!c.IsRunning() || c.m_announced || c.m_life == Component::eLife::Ending || c.m_life == Component::eLife::Gone)
        return;
    c.m_announced = true;
    // Relies on the order of ePhase. A component enabled in the late steps of frame 7 gets 8, so
    // its OnStep waits for the next frame.
    c.m_awake_since = Frame + (Phase >= ePhase::Steps ? 1 : 0);
    // A component that is disabled and enabled again before its start is listed twice. RunStarts
    // skips the second entry, as the component counts as started by then.
    if (c.m_life == Component::eLife::Created) Fresh.push_back(&c);
    c.OnEnable();
}

void WorldState::Rest(Component& c) {
    if (!c.m_announced || c.IsRunning()) return;
    // Cleared before the hook, so a nested call can't run OnDisable twice. It also pairs each
    // OnDisable with an earlier OnEnable.
    c.m_announced = false;
    c.OnDisable();
}

void WorldState::End(Component& c) {
    if (c.m_life == Component::eLife::Ending || c.m_life == Component::eLife::Gone) return;
    const bool created = c.m_life != Component::eLife::New;
    // Set before the hooks, so destroying the component again from one of them has no effect. A
    // component that never had OnCreate gets neither hook.
    c.m_life = Component::eLife::Ending;
    if (!created) return;
    if (std::exchange(c.m_announced, false)) c.OnDisable();
    c.OnDestroy();
}

void WorldState::SortRunning() {
    if (!std::exchange(Unsorted, false)) return;
    // False sorts before true, so a persistent component with serial 9 comes before a scene's
    // component with serial 2.
    const auto key = [](const Component* c) { return std::pair(!c->Owner().IsPersistent(), c->m_serial); };
    std::stable_sort(Running.begin(), Running.end(), [&](auto* a, auto* b) { return key(a) < key(b); });
}

void WorldState::Free() {
    // Tasks go first because their coroutines pin components; those can then be freed in the same
    // call. A task that is being stepped must stay until it returns.
    std::erase_if(Tasks, [](const auto& task) { return task->IsOver() && !task->Stepping; });
    const auto gone = [](const Component* c) { return c->m_life == Component::eLife::Gone; };
    if (Graves.empty() && ComponentGraves.empty()) return;
    // These lists hold plain pointers, so entries must leave them before anything is deleted.
    for (auto* list : {&Fresh, &Running, &Late}) std::erase_if(*list, gone);
    std::erase_if(ComponentGraves, [](Component* c) {
        if (c->m_pins > 0) return false;
        delete c;
        return true;
    });
    // An object outlasts its pinned components, including removed ones still in ComponentGraves,
    // because they refer to it through m_owner.
    std::erase_if(Graves, [this](Object* o) {
        const auto pinned = [](const Component* c) { return c->m_pins > 0; };
        if (std::ranges::any_of(o->m_components, pinned)) return false;
        if (std::ranges::any_of(ComponentGraves, [o](const Component* c) { return c->m_owner == o; })) return false;
        delete o;
        return true;
    });
}

void World::RunStarts() {
    WorldState& w = WorldState::Now();
    w.Phase = WorldState::ePhase::Starts;
    // OnStart may add to Fresh and move its storage, so the loop uses an index and reads the size
    // each time.
    for (size_t i = 0; i < w.Fresh.size(); ++i) {
        Component& c = *w.Fresh[i];
        if (c.m_life != Component::eLife::Created || !c.IsRunning()) continue;  // enabling it queues it again
        c.m_life = Component::eLife::Started;
        if (!w.Running.empty()) w.Unsorted = true;
        w.Running.push_back(&c);
        c.m_late_order = c.LateOrder();
        // Inserting after equal values keeps components with the same late order in the order they
        // started.
        const auto place = std::ranges::upper_bound(w.Late, c.m_late_order, {}, &Component::m_late_order);
        w.Late.insert(place, &c);
        c.OnStart();
    }
    w.Fresh.clear();
}

void World::RunSteps() {
    WorldState& w = WorldState::Now();
    w.Phase = WorldState::ePhase::Steps;
    w.SortRunning();
    bool idle = false;
    for (size_t i = 0, count = w.Running.size(); i < count; ++i) {
        Component& c = *w.Running[i];
        if (c.m_life != Component::eLife::Started || !c.IsRunning() || c.m_awake_since > w.Frame) continue;
        c.OnStep();
        idle |= !c.m_steps;
    }
    // Erasing waits until the loop is over, so that its indexes stay valid.
    if (idle) std::erase_if(w.Running, [](const Component* c) { return !c->m_steps; });
}

void World::RunTasks() {
    WorldState& w = WorldState::Now();
    w.Phase = WorldState::ePhase::Tasks;
    // The count is taken first, so tasks added during this loop are not stepped by it until the
    // next frame.
    for (size_t i = 0, count = w.Tasks.size(); i < count; ++i) {
        if (w.Tasks[i]->LastStep != w.Frame) w.Step(*w.Tasks[i]);
    }
}

void World::RunLateSteps() {
    WorldState& w = WorldState::Now();
    w.Phase = WorldState::ePhase::LateSteps;
    bool idle = false;
    for (size_t i = 0, count = w.Late.size(); i < count; ++i) {
        Component& c = *w.Late[i];
        // Unlike RunSteps, this ignores m_awake_since: a started component enabled during the
        // steps gets its late step in the same frame.
        if (c.m_life != Component::eLife::Started || !c.IsRunning()) continue;
        c.OnLateStep();
        idle |= !c.m_late_steps;
    }
    if (idle) std::erase_if(w.Late, [](const Component* c) { return !c->m_late_steps; });
}

void World::RunDestruction() {
    WorldState& w = WorldState::Now();
    w.Phase = WorldState::ePhase::Destruction;
    // A hook may queue more components or objects for destruction.
    for (size_t components = 0, objects = 0; components < w.LeavingComponents.size() || objects < w.Leaving.size();) {
        // Components that an object's hooks queue are removed before the next object is destroyed.
        if (components < w.LeavingComponents.size()) {
            if (Component* c = w.LeavingComponents[components++].Get()) c->Owner().RemoveNow(*c);
        } else if (Object* o = w.Leaving[objects++].Get()) {
            o->DestroyNow();
        }
    }
    w.LeavingComponents.clear();
    w.Leaving.clear();
    w.Free();
    ++w.Frame;
    w.Phase = WorldState::ePhase::Between;
}

void World::End() {
    WorldState& w = WorldState::Now();
    while (!w.Scenes.empty()) EndScene(w.Scenes.back());
    while (!w.Tops.empty()) w.Tops.back()->DestroyNow();
    for (const auto& task : w.Tasks) task->Stopped = true;
    RunDestruction();
    // Freeing an object may destroy a task that pinned another one, so repeat.
    for (size_t left = 0; left != w.Graves.size();) {
        left = w.Graves.size();
        w.Free();
    }
    // Also resets the frame, serial and scene counters.
    w = WorldState();
}

void World::TellPause(bool paused) {
    for (Object* top : TopObjects()) {
        for (Component* c : top->AllBelow<Component>(false)) {
            // Skips components that have not had OnCreate yet or are already being destroyed.
            if (c->m_life == Component::eLife::Created || c->m_life == Component::eLife::Started) c->OnPause(paused);
        }
    }
}

void World::TellFocus(bool focused) {
    for (Object* top : TopObjects()) {
        for (Component* c : top->AllBelow<Component>(false)) {
            if (c->m_life == Component::eLife::Created || c->m_life == Component::eLife::Started) c->OnFocus(focused);
        }
    }
}

std::vector<Object*> World::TopObjects() {
    std::vector<Object*> all = TopObjects(0);
    for (int scene : WorldState::Now().Scenes) {
        const std::vector<Object*> some = TopObjects(scene);
        all.insert(all.end(), some.begin(), some.end());
    }
    return all;
}

std::vector<Object*> World::TopObjects(int scene) {
    std::vector<Object*> found;
    for (Object* top : WorldState::Now().Tops) {
        if (top->m_scene == scene) found.push_back(top);
    }
    return found;
}

int World::BeginScene() {
    WorldState& w = WorldState::Now();
    // The first scene gets 1, since 0 marks the persistent objects.
    w.Scenes.push_back(++w.LastScene);
    return w.LastScene;
}

void World::EndScene(int scene) {
    // The list is fetched again after each object because its hooks may create or destroy others
    // in the scene.
    for (std::vector<Object*> left = TopObjects(scene); !left.empty(); left = TopObjects(scene)) {
        left.back()->DestroyNow();
    }
    std::erase(WorldState::Now().Scenes, scene);
}

Assembly::Assembly() : m_outer(WorldState::Now().OpenAssembly) { WorldState::Now().OpenAssembly = this; }
Assembly::~Assembly() { Finish(); }

void Assembly::Finish() {
    if (std::exchange(m_finished, true)) return;
    // Must come before the loop, since WorldState::Wake does nothing while an assembly is open. A
    // nested assembly passes its objects outward, so their hooks run when the outermost one
    // finishes.
    WorldState::Now().OpenAssembly = m_outer;
    for (const Ref<Object>& made : m_tops) {
        if (!made) continue;
        if (m_outer) {
            m_outer->m_tops.push_back(made);
        } else {
            made->Wake();
        }
    }
}
