#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <type_traits>
#include <vector>

#include "platform/object/Event.h"
#include "platform/object/FieldText.h"
#include "platform/object/ForEach.h"
#include "platform/object/Ref.h"

/// The authored fields of a class, listed once by the class itself:
///
///     FIELDS(SelfCanvasGroup, LoadText, m_speed)   // after the members that it names
///     OPTIONAL(m_icon)                             // references that may stay empty
///     CALLS(ButtonProc)                            // operations that an authored Event may name
///
/// Those of the base classes count too. Templates, settings and Object::Copy read the lists.

class Component;
class Object;

using ClassKey = const void*;
template <class T>
struct ClassKeyHolder {
    static inline char Key = 0;
};
/// Returns a unique key for a class, which may be an incomplete type.
template <class T>
ClassKey KeyOf() {
    return &ClassKeyHolder<std::remove_cv_t<T>>::Key;
}

/// Base class of components and settings, whose fields are read from XML.
class Authored : public Referable {};

/// A member function that an event in a template may call.
struct Operation {
    std::string_view Name;
    std::vector<ClassKey> Arguments;
    std::function<void(Component&, void* const* arguments)> Call;
};

/// Maps each object and component of a copied tree to its copy.
struct CopyMap {
    struct Counterpart {
        Object* AsObject = nullptr;
        Component* AsComponent = nullptr;
    };
    std::map<const void*, Counterpart> Of;
    Component* Find(const Ref<Component>& original) const;
};

struct ClassFields;

/// Type-erased operations on a field.
struct FieldType {
    enum class eForm { Value, Reference, Asset, Record, List, Event };
    eForm Form = eForm::Value;
    ClassKey Target = nullptr;                                       // Reference, Asset: the class it points at
    bool (*Parse)(std::string_view, void* field) = nullptr;          // Value
    const ClassFields& (*Inner)() = nullptr;                         // Record
    const FieldType& (*Entry)() = nullptr;                           // List
    size_t (*Count)(const void* list) = nullptr;                     // List
    bool (*Resize)(void* list, size_t count) = nullptr;              // List; false when it can't be that long
    void* (*At)(void* list, size_t index) = nullptr;                 // List
    void (*SetAsset)(void* field, std::shared_ptr<void>) = nullptr;  // Asset
    bool (*Bind)(void* event, Component& owner, const Operation&) = nullptr;  // Event; false if the arguments differ
    void (*Copy)(void* to, const void* from, const CopyMap&) = nullptr;
};

struct Field {
    std::string_view Name;
    const FieldType* Type = nullptr;
    ptrdiff_t Offset = 0;  // from the start of the record, or from the Authored part of a component
    bool Optional = false;
    void* In(void* owner) const { return static_cast<char*>(owner) + Offset; }
};

struct ClassFields {
    std::vector<Field> List;
    std::vector<Operation> Calls;
    /// Finds a field, or returns null. Case is ignored, and a leading m_ may be left out.
    const Field* Find(std::string_view name) const;
    const Operation* FindCall(std::string_view name) const;
    void Copy(void* to, const void* from, const CopyMap&) const;
};

template <class T>
const FieldType& FieldTypeOf();

/// Records a class's field lists while its first instance is being constructed.
class FieldRecorder {
public:
    explicit FieldRecorder(ClassKey record = nullptr) : m_record(record), m_outer(s_active) { s_active = this; }
    ~FieldRecorder() { s_active = m_outer; }
    FieldRecorder(const FieldRecorder&) = delete;
    FieldRecorder& operator=(const FieldRecorder&) = delete;
    /// Returns the recorded fields, with offsets relative to `start`.
    ClassFields Finish(const void* start);

    /// Returns the recorder that is collecting the lists of class C, or null.
    template <class C>
    static FieldRecorder* For() {
        if (!s_active) return nullptr;
        const bool wanted = s_active->m_record ? s_active->m_record == KeyOf<C>() : std::is_base_of_v<Authored, C>;
        return wanted ? s_active : nullptr;
    }
    template <class T>
    void Add(std::string_view name, T& member, bool optional) {
        m_found.push_back({name, &FieldTypeOf<T>(), &member, optional});
    }
    template <class C, class... Args>
    void AddCall(std::string_view name, void (C::*operation)(Args...)) {
        AddCall<C, Args...>(name, operation, std::index_sequence_for<Args...>());
    }

private:
    template <class C, class... Args, size_t... I>
    void AddCall(std::string_view name, void (C::*operation)(Args...), std::index_sequence<I...>) {
        m_calls.push_back({name, {KeyOf<std::remove_cvref_t<Args>>()...}, [operation](Component& c, void* const* a) {
                               (void)a;
                               (static_cast<C&>(c).*operation)(*static_cast<std::remove_cvref_t<Args>*>(a[I])...);
                           }});
    }

    struct Found {
        std::string_view Name;
        const FieldType* Type;
        const void* Place;
        bool Optional;
    };
    std::vector<Found> m_found;
    std::vector<Operation> m_calls;
    ClassKey m_record;
    FieldRecorder* m_outer;
    static inline FieldRecorder* s_active = nullptr;
};

/// Returns the fields of a record or a settings class. It may construct a temporary T to find them.
template <class T>
const ClassFields& FieldsOf() {
    static const ClassFields fields = [] {
        FieldRecorder recorder(std::is_base_of_v<Authored, T> ? nullptr : KeyOf<T>());
        const T sample{};
        return recorder.Finish(&sample);
    }();
    return fields;
}

// Empty members whose initialisers record the lists. In later instances each costs one pointer test.
struct FieldsListed {};
struct OptionalListed {};
struct CallsListed {};
#define FIELD_ADD(name) recorder->Add(#name, name, false);
#define FIELD_ADD_OPTIONAL(name) recorder->Add(#name, name, true);
#define FIELD_ADD_CALL(name) recorder->AddCall(#name, &Self::name);
#define FIELD_LIST(Kind, add, ...)                                           \
    [[no_unique_address, maybe_unused]] Kind m_##Kind = [this] {             \
        using Self [[maybe_unused]] = std::remove_pointer_t<decltype(this)>; \
        (void)this;                                                          \
        if (FieldRecorder* recorder = FieldRecorder::For<Self>()) {          \
            FOR_EACH(add, __VA_ARGS__)                                       \
        }                                                                    \
        return Kind();                                                       \
    }();
#define FIELDS(...) FIELD_LIST(FieldsListed, FIELD_ADD, __VA_ARGS__)
#define OPTIONAL(...) FIELD_LIST(OptionalListed, FIELD_ADD_OPTIONAL, __VA_ARGS__)
#define CALLS(...) FIELD_LIST(CallsListed, FIELD_ADD_CALL, __VA_ARGS__)

// The rest of this file builds the FieldType for each C++ type.

void CopyReference(RefBase& to, const RefBase& from, ClassKey target, const CopyMap&);

template <class T>
struct FieldTraits {
    static constexpr bool IS_RECORD = requires(T t) { t.m_FieldsListed; };
    static FieldType Make() {
        FieldType type;
        type.Copy = [](void* to, const void* from, const CopyMap& map) {
            if constexpr (IS_RECORD) {
                FieldsOf<T>().Copy(to, from, map);
            } else {
                *static_cast<T*>(to) = *static_cast<const T*>(from);
                (void)map;
            }
        };
        if constexpr (IS_RECORD) {
            type.Form = FieldType::eForm::Record;
            type.Inner = []() -> const ClassFields& { return FieldsOf<T>(); };
        } else if constexpr (std::is_enum_v<T>) {
            type.Parse = [](std::string_view text, void* field) {
                std::span<const EnumEntry> entries;
                if constexpr (requires(T t) { EnumEntries(t); }) entries = EnumEntries(T{});
                int64_t value = 0;
                if (!ParseEnum(text, entries, value)) return false;
                *static_cast<T*>(field) = static_cast<T>(value);
                return true;
            };
        } else {
            type.Parse = [](std::string_view text, void* field) { return ParseField(text, *static_cast<T*>(field)); };
        }
        return type;
    }
};

template <class T>
struct FieldTraits<Ref<T>> {
    static FieldType Make() {
        FieldType type;
        type.Form = FieldType::eForm::Reference;
        type.Target = KeyOf<T>();
        type.Copy = [](void* to, const void* from, const CopyMap& map) {
            CopyReference(*static_cast<Ref<T>*>(to), *static_cast<const Ref<T>*>(from), KeyOf<T>(), map);
        };
        return type;
    }
};

template <class T>
struct FieldTraits<std::shared_ptr<T>> {
    static FieldType Make() {
        FieldType type;
        type.Form = FieldType::eForm::Asset;
        type.Target = KeyOf<T>();
        type.SetAsset = [](void* field, std::shared_ptr<void> asset) {
            *static_cast<std::shared_ptr<T>*>(field) = std::static_pointer_cast<T>(std::move(asset));
        };
        type.Copy = [](void* to, const void* from, const CopyMap&) {
            *static_cast<std::shared_ptr<T>*>(to) = *static_cast<const std::shared_ptr<T>*>(from);
        };
        return type;
    }
};

template <class List>
struct ListTraits {
    static FieldType Make() {
        using T = typename List::value_type;
        FieldType type;
        type.Form = FieldType::eForm::List;
        type.Entry = []() -> const FieldType& { return FieldTypeOf<T>(); };
        type.Count = [](const void* list) { return static_cast<const List*>(list)->size(); };
        type.Resize = [](void* list, size_t count) {
            if constexpr (requires(List l) { l.resize(count); }) {
                static_cast<List*>(list)->resize(count);
                return true;
            } else {
                return count <= static_cast<List*>(list)->size();
            }
        };
        type.At = [](void* list, size_t index) -> void* { return &(*static_cast<List*>(list))[index]; };
        type.Copy = [](void* to, const void* from, const CopyMap& map) {
            const List& source = *static_cast<const List*>(from);
            List& target = *static_cast<List*>(to);
            if constexpr (requires(List l) { l.resize(1); }) target.resize(source.size());
            for (size_t i = 0; i < source.size(); ++i) FieldTypeOf<T>().Copy(&target[i], &source[i], map);
        };
        return type;
    }
};
template <class T>
struct FieldTraits<std::vector<T>> : ListTraits<std::vector<T>> {};
template <class T, size_t N>
struct FieldTraits<std::array<T, N>> : ListTraits<std::array<T, N>> {};
template <>
struct FieldTraits<std::vector<bool>> {
    static FieldType Make() {
        FieldType type;
        type.Parse = [](std::string_view text, void* field) {
            return ParseField(text, *static_cast<std::vector<bool>*>(field));
        };
        type.Copy = [](void* to, const void* from, const CopyMap&) {
            *static_cast<std::vector<bool>*>(to) = *static_cast<const std::vector<bool>*>(from);
        };
        return type;
    }
};

template <class... Args>
struct FieldTraits<Event<Args...>> {
    static FieldType Make() {
        FieldType type;
        type.Form = FieldType::eForm::Event;
        type.Bind = [](void* event, Component& owner, const Operation& operation) {
            const std::vector<ClassKey> given = {KeyOf<std::remove_cvref_t<Args>>()...};
            if (operation.Arguments.size() > given.size()) return false;
            if (!std::equal(operation.Arguments.begin(), operation.Arguments.end(), given.begin())) return false;
            static_cast<Event<Args...>*>(event)->AddAuthored(owner, operation);
            return true;
        };
        type.Copy = [](void* to, const void* from, const CopyMap& map) {
            static_cast<Event<Args...>*>(to)->CopyAuthored(*static_cast<const Event<Args...>*>(from), map);
        };
        return type;
    }
};

template <class T>
const FieldType& FieldTypeOf() {
    static const FieldType type = FieldTraits<T>::Make();
    return type;
}
