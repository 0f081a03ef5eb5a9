#pragma once

#include "platform/object/Class.h"
#include "platform/object/Object.h"
#include "platform/object/Task.h"

/// A piece of behaviour on an object. Override the hooks you need, OnStep and OnLateStep among them.
class Component : public Authored {
public:
    Component();
    ~Component() override;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    /// Runs the first step within this call. Answers none for a task that ended in it.
    TaskRef Start(Task task);
    /// The same, but `handle` is set before the first step.
    void Start(TaskRef& handle, Task task);

    void SetEnabled(bool enabled);
    bool IsEnabled() const { return m_enabled; }
    /// Alive and switched on, and so are its object and all objects above.
    bool IsRunning() const { return m_enabled && m_life != eLife::Gone && Owner().IsActiveInScene(); }
    Object& Owner() const { return *m_owner; }
    template <class T>
    T* Get() const {
        return Owner().Get<T>();
    }
    const Class& KnownClass() const { return *m_class; }
    /// Whoever changes the size of an object's rectangle calls this; it never runs inside itself.
    void TellResize();

protected:
    virtual void OnCreate() {}  ///< once, inside the call that creates it or first activates its object
    virtual void OnStart() {}   ///< once, before its first step
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void OnResize() {}   ///< the object's rectangle has another size
    virtual void OnDestroy() {}  ///< only where OnCreate ran; ask here whether a manager still exists
    virtual void OnPause(bool) {}
    virtual void OnFocus(bool) {}
    virtual int LateOrder() const { return 0; }

private:
    friend class Object;
    friend class World;
    friend class WorldState;
    friend class Class;
    friend class ComponentPin;

    // Override these two like the other hooks. They are private because the base version tells the layer that the class
    // has no such hook, so an override must never call it.
    virtual void OnStep();      ///< each frame
    virtual void OnLateStep();  ///< each frame, after all steps and tasks, by LateOrder

    enum class eLife { New, Created, Started, Ending, Gone };

    Object* m_owner = nullptr;
    const Class* m_class = nullptr;
    uint64_t m_serial;        // order of creation
    long m_awake_since = -1;  // the frame from which on it steps
    eLife m_life = eLife::New;
    bool m_enabled = true, m_announced = false;  // OnEnable was the last of the two
    bool m_steps = true, m_late_steps = true, m_resizing = false;
    int m_late_order = 0;
    int m_pins = 0;
};
