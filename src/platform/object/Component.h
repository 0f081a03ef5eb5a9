#pragma once

#include "platform/object/Class.h"
#include "platform/object/Object.h"
#include "platform/object/Task.h"

/// The order of the late steps within a frame: whoever follows something comes after it.
enum class eLate { First, Camera, Canvas, ScrollView, ScrolledCells, Followers, Effects, DepthSorting, Darkness, Last };

/// A piece of behaviour on an object. Override the hooks you need, OnStep and OnLateStep among them.
class Component : public Authored {
public:
    Component();
    ~Component() override;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    /// Starts a task and runs its first step immediately. Returns an empty handle if the task ends in that step.
    TaskRef Start(Task task);
    /// Starts a task like the other overload, but sets `handle` before the first step.
    void Start(TaskRef& handle, Task task);

    void SetEnabled(bool enabled);
    bool IsEnabled() const { return m_enabled; }
    /// Returns true if the component is alive and enabled, and its object is active in the scene.
    bool IsRunning() const { return m_enabled && m_life != eLife::Gone && Owner().IsActiveInScene(); }
    Object& Owner() const { return *m_owner; }
    template <class T>
    T* Get() const {
        return Owner().Get<T>();
    }
    const Class& KnownClass() const { return *m_class; }
    /// Calls OnResize, unless that is already running. Call it after changing the size of the object's rectangle.
    void TellResize();

protected:
    virtual void OnCreate() {}  ///< once, inside the call that creates it or first activates its object
    virtual void OnStart() {}   ///< once, before its first step
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void OnResize() {}   ///< when the object's rectangle changes size
    virtual void OnDestroy() {}  ///< only if OnCreate ran; managers may already be gone
    virtual void OnPause(bool) {}
    virtual void OnFocus(bool) {}
    virtual eLate LateOrder() const { return eLate::First; }

private:
    friend class Object;
    friend class World;
    friend class WorldState;
    friend class Class;
    friend class ComponentPin;

    // Override these two like the other hooks, but never call the base version: it marks the class as having no such
    // hook. That is why they are private.
    virtual void OnStep();      ///< each frame
    virtual void OnLateStep();  ///< each frame, after all steps and tasks, by LateOrder

    enum class eLife { New, Created, Started, Ending, Gone };

    Object* m_owner = nullptr;
    const Class* m_class = nullptr;
    uint64_t m_serial;        // order of creation
    long m_awake_since = -1;  // the first frame in which it may step
    eLife m_life = eLife::New;
    bool m_enabled = true, m_announced = false;  // m_announced is true between OnEnable and OnDisable
    bool m_steps = true, m_late_steps = true, m_resizing = false;
    eLate m_late_order = eLate::First;
    int m_pins = 0;
};
