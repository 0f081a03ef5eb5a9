#pragma once

#include "platform/object/Ref.h"

/// Returns a callback that calls a method of a component, and does nothing once that component has been destroyed.
template <class T, class... Args>
auto WeakCall(T* _target, void (T::*_method)(Args...)) {
    return [target = Ref<T>(_target), _method](Args... _args) {
        if (target) (target.Get()->*_method)(_args...);
    };
}
