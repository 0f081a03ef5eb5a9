#pragma once

#include "platform/object/Component.h"

/// Base of the managers that exist once and are reached from everywhere: `class TouchManager : public
/// SingletonBehaviour<TouchManager>`. The first one that comes to life holds the role; a later one is destroyed.
/// A manager with an OnCreate of its own begins it with `if (!CheckInstance()) return;`.
template <class T>
class SingletonBehaviour : public Component {
public:
    /// Null while none lives.
    static T* Instance() {
        if (!s_instance) s_instance = Object::FindFirst<T>();
        return s_instance.Get();
    }

protected:
    /// Claims the role, or answers false and destroys this component at the end of the frame.
    bool CheckInstance() {
        T* self = static_cast<T*>(this);
        if (!s_instance) s_instance = self;
        if (s_instance.Get() == self) return true;
        Owner().Remove(*this);
        return false;
    }
    void OnCreate() override { CheckInstance(); }

private:
    static inline Ref<T> s_instance;
};
