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
    /// Calls OnStart of all new components, including those created meanwhile.
    static void RunStarts();
    /// Calls OnStep on persistent objects first, then on the scenes' objects, each in order of creation.
    static void RunSteps();
    static void RunTasks();
    static void RunLateSteps();
    static void RunDestruction();
    /// Destroys all objects immediately: scenes first, then persistent objects, newest first.
    static void End();

    static void TellPause(bool paused);
    static void TellFocus(bool focused);

    /// Returns the objects without a parent: persistent ones first, then by scene, in order of creation.
    static std::vector<Object*> TopObjects();
    static std::vector<Object*> TopObjects(int scene);
    /// Opens a scene and returns its id. New objects without a parent belong to the scene opened last.
    static int BeginScene();
    /// Destroys a scene's objects immediately.
    static void EndScene(int scene);
};

/// Defers the creation hooks of new components while it exists, so that a whole tree can be built and bound first.
/// The destructor, or Finish, runs the hooks: parents before children.
class Assembly {
public:
    Assembly();
    ~Assembly();
    Assembly(const Assembly&) = delete;
    Assembly& operator=(const Assembly&) = delete;
    void Finish();

private:
    friend class Object;
    std::vector<Ref<Object>> m_tops;  // objects that were created or got a component meanwhile
    Assembly* m_outer;
    bool m_finished = false;
};
