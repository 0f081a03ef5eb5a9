#pragma once

#include <functional>
#include <vector>

#include "platform/object/Ref.h"

class Component;
struct CopyMap;
struct Operation;

/// Returns a Ref to `owner`, so that this header does not need Component's definition.
Ref<Component> ListenerOwner(Component& owner);

/// Calls any number of listeners: those from the template first, then those added in code. A listener is dropped with
/// its owner. Listeners may change the event while it runs.
template <class... Args>
class Event {
public:
    using Listener = std::function<void(Args...)>;

    void Add(Component& owner, Listener listener) {
        DropDead();
        m_added.push_back({ListenerOwner(owner), std::move(listener)});
    }
    /// Removes the listeners added in code and keeps those from the template.
    void Clear() { m_added.clear(); }
    void Replace(Component& owner, Listener listener) {
        Clear();
        Add(owner, std::move(listener));
    }
    bool Empty() const {
        DropDead();
        return m_authored.empty() && m_added.empty();
    }

    void operator()(Args... args) const {
        DropDead();
        const auto authored = m_authored;  // copies: a listener may change the event
        const auto added = m_added;
        for (const auto& [owner, operation] : authored) {
            if (Component* target = owner.Get()) CallOperation(*target, *operation, args...);
        }
        for (const auto& [owner, listener] : added) {
            if (owner) listener(args...);
        }
    }

    /// Adds a listener from a template. `operation` belongs to the owner's class, so it outlives the event.
    void AddAuthored(Component& owner, const Operation& operation) {
        m_authored.push_back({ListenerOwner(owner), &operation});
    }
    template <class Map>
    void CopyAuthored(const Event& from, const Map& map) {
        m_authored.clear();
        for (const auto& [owner, operation] : from.m_authored) {
            if (Component* target = map.Find(owner)) m_authored.push_back({ListenerOwner(*target), operation});
        }
    }

private:
    void DropDead() const {
        const auto is_dead = [](const auto& entry) { return !entry.first; };
        std::erase_if(m_authored, is_dead);
        std::erase_if(m_added, is_dead);
    }
    template <class Op>
    static void CallOperation(Component& target, const Op& operation, const Args&... args) {
        void* const list[] = {const_cast<void*>(static_cast<const void*>(&args))..., nullptr};
        operation.Call(target, list);
    }

    mutable std::vector<std::pair<Ref<Component>, const Operation*>> m_authored;
    mutable std::vector<std::pair<Ref<Component>, Listener>> m_added;
};
