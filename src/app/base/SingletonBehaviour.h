#pragma once

#include "platform/object/Component.h"

/// Base class of managers that exist once and are reached from everywhere:
/// `class TouchManager : public SingletonBehaviour<TouchManager>`.
/// The first one created becomes the instance; later ones are destroyed. A manager with its own OnCreate must begin it
/// with `if (!CheckInstance()) return;`.
template <class T>
class SingletonBehaviour : public Component {
public:
    /// Returns the manager, or null if none exists.
    static T* Instance() {
        if (!s_instance) s_instance = Object::FindFirst<T>();
        return s_instance.Get();
    }

protected:
    /// Makes this the instance. If there is another one, returns false and removes this component at the end of the
    /// frame.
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
