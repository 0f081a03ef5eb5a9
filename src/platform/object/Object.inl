#pragma once

#include "platform/object/Component.h"
#include "platform/object/World.h"

template <class T>
Ref<T> Object::FindFirst() {
    for (Object* top : World::TopObjects()) {
        if (!top->IsActive()) continue;
        if (T* found = top->GetBelow<T>()) return found;
    }
    return nullptr;
}

template <class T>
T& Object::Add() {
    return static_cast<T&>(*Add(Class::Of<T>()));
}

template <class T>
T* Object::Get() const {
    for (Component* component : m_components) {
        if (T* found = dynamic_cast<T*>(component)) return found;
    }
    return nullptr;
}

template <class T>
T& Object::GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
}

template <class T>
T* Object::GetAbove() const {
    for (const Object* o = m_parent; o; o = o->m_parent) {
        if (T* found = o->Get<T>()) return found;
    }
    return nullptr;
}

template <class T>
T* Object::GetBelow() const {
    if (T* found = Get<T>()) return found;
    for (const Object* child : m_children) {
        if (!child->m_active) continue;
        if (T* found = child->GetBelow<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> Object::AllBelow(bool inactive) const {
    std::vector<T*> all;
    const auto visit = [&](const auto& self, const Object& o) -> void {
        if (!inactive && !o.m_active_in_scene && &o != this) return;
        for (Component* component : o.m_components) {
            if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
        }
        for (const Object* child : o.m_children) self(self, *child);
    };
    visit(visit, *this);
    return all;
}
