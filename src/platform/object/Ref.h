#pragma once

#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <utility>

#include "platform/object/Rule.h"

/// Base of everything that a Ref can point at.
class Referable {
public:
    Referable() : m_mark(new Mark) {}
    Referable(const Referable&) : Referable() {}
    Referable& operator=(const Referable&) { return *this; }
    virtual ~Referable() {
        EndReferences();
        m_mark->Drop();
    }

protected:
    /// Makes every Ref to this empty. The memory may be freed later.
    void EndReferences() { m_mark->Alive = false; }

private:
    friend class RefBase;

public:
    const void* Identity() const { return m_mark; }

private:
    struct Mark {
        bool Alive = true;
        uint32_t Users = 1;
        void Drop() {
            if (--Users == 0) delete this;
        }
    };
    Mark* m_mark;
};

/// The untyped part of a Ref, so that templates can fill reference fields without knowing their class.
class RefBase {
public:
    RefBase() = default;
    RefBase(const RefBase& o) : m_target(o.m_target), m_mark(o.m_mark) { Hold(); }
    RefBase(RefBase&& o) noexcept
        : m_target(std::exchange(o.m_target, nullptr)), m_mark(std::exchange(o.m_mark, nullptr)) {}
    RefBase& operator=(RefBase o) noexcept {
        std::swap(m_target, o.m_target);
        std::swap(m_mark, o.m_mark);
        return *this;
    }
    ~RefBase() {
        if (m_mark) m_mark->Drop();
    }
    explicit operator bool() const { return m_mark && m_mark->Alive; }

    /// Returns a key that is the same for all references to one target, whatever their type.
    const void* Identity() const { return m_mark; }
    /// Points at `target`, and becomes empty when `life` is destroyed.
    void Point(const Referable* life, void* target) { *this = RefBase(life, target); }

protected:
    RefBase(const Referable* life, void* target) {
        if (!life || !target) return;
        m_target = target;
        m_mark = life->m_mark;
        Hold();
    }
    void* Target() const { return *this ? m_target : nullptr; }

private:
    void Hold() {
        if (m_mark) ++m_mark->Users;
    }
    void* m_target = nullptr;
    Referable::Mark* m_mark = nullptr;
};

/// A weak pointer that becomes empty when its target is destroyed.
/// T may also be an interface that a component implements.
template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : RefBase(Life(target), const_cast<std::remove_const_t<T>*>(target)) {}
    Ref(T& target) : Ref(&target) {}
    template <class D>
        requires(!std::is_same_v<D, T> && std::is_convertible_v<D*, T*>)
    Ref(const Ref<D>& other) : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return static_cast<T*>(Target()); }
    T* operator->() const {
        Rule::Check(bool(*this), "an empty Ref was used", __PRETTY_FUNCTION__);
        return Get();
    }
    T& operator*() const { return *operator->(); }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    static const Referable* Life(T* target) {
        if constexpr (std::is_convertible_v<T*, const Referable*>) {
            return target;
        } else {
            return dynamic_cast<const Referable*>(target);
        }
    }
};
