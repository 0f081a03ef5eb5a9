#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "platform/object/Ref.h"

class Component;
class Object;

/// All living objects and the phases of a frame that run them. Program calls the phases, in this order.
class World {
public:
    static void RunStarts();  ///< OnStart of everything new, until nothing is left
    static void RunSteps();   ///< persistent objects first, then the scenes, each in order of creation
    static void RunTasks();
    static void RunLateSteps();
    static void RunDestruction();
    /// Without time passing: everything that is left ends, scenes first, then persistent objects, newest first.
    static void End();

    static void TellPause(bool paused);
    static void TellFocus(bool focused);

    /// Persistent ones first, then by scene, in order of creation.
    static std::vector<Object*> TopObjects();
    static std::vector<Object*> TopObjects(int scene);
    /// A number for a scene that comes to life now. What is made without a parent belongs to the last one.
    static int BeginScene();
    static void EndScene(int scene);  ///< destroys its objects, hooks included, within this call
};

/// While one exists, new components wait for their creation hooks, so that a whole tree can be built and bound first.
/// Its end, or Finish, wakes the tree: parents before children.
class Assembly {
public:
    Assembly();
    ~Assembly();
    Assembly(const Assembly&) = delete;
    Assembly& operator=(const Assembly&) = delete;
    void Finish();

private:
    friend class Object;
    std::vector<Ref<Object>> m_tops;  // whatever was made or given a component meanwhile
    Assembly* m_outer;
    bool m_finished = false;
};
