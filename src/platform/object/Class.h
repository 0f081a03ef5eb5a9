#pragma once

#include <optional>

#include "platform/object/Field.h"

/// Run-time information about a component class: how to create one, how to cast to it, and its fields.
/// COMPONENT(Name) in the class's source file registers it by name. Abstract classes and interfaces need that too if a
/// reference field names them.
class Class {
public:
    template <class T>
    static Class& Of() {
        static Class one(KeyOf<T>(), Maker<T>(), [](Component& c) -> void* { return dynamic_cast<T*>(&c); });
        return one;
    }
    /// Finds a class by its case-sensitive name, or returns null.
    static Class* Find(std::string_view name);
    static Class* Find(ClassKey key);
    static Class& Register(Class& known, std::string_view name);

    std::string_view Name() const { return m_name; }
    bool IsAbstract() const { return !m_make; }
    /// Returns true for `base` itself and for its subclasses; false when this class is abstract.
    bool IsKindOf(const Class& base) const;
    /// Casts a component to this class, or returns null.
    void* Cast(Component& component) const { return m_cast(component); }
    /// Returns the listed fields; empty for an abstract class.
    const ClassFields& Fields() const;

private:
    friend class Object;
    using MakeFunction = Component* (*)();
    Class(ClassKey key, MakeFunction make, void* (*cast)(Component&));
    template <class T>
    static MakeFunction Maker() {
        if constexpr (std::is_base_of_v<Component, T> && !std::is_abstract_v<T>) {
            return []() -> Component* { return new T; };
        } else {
            return nullptr;
        }
    }
    Component* Make() const;

    MakeFunction m_make;
    void* (*m_cast)(Component&);
    std::string_view m_name;
    mutable std::optional<ClassFields> m_fields;  // recorded when the first instance is built
};

#define JOIN_NAMES(a, b) a##b
#define UNIQUE_NAME_OF(begin, end) JOIN_NAMES(begin, end)
#define UNIQUE_NAME(begin) UNIQUE_NAME_OF(begin, __COUNTER__)
#define COMPONENT(Name) \
    [[maybe_unused]] static Class& UNIQUE_NAME(s_component_) = Class::Register(Class::Of<Name>(), #Name);
