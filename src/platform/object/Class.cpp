/*
 * Keeps the maps that find a component class by name or key, and builds instances. A Class enters
 * the key map when constructed and the name map when registered.
 */
#include "platform/object/Class.h"

#include <map>

#include "platform/object/Component.h"

namespace {

// A local static is built on first use, so it is ready for the registrations that run during
// static initialisation.
std::map<std::string_view, Class*>& ByName() {
    static std::map<std::string_view, Class*> known;
    return known;
}

std::map<ClassKey, Class*>& ByKey() {
    static std::map<ClassKey, Class*> known;
    return known;
}

}  // namespace

Class::Class(ClassKey key, MakeFunction make, void* (*cast)(Component&)) : m_make(make), m_cast(cast) {
    ByKey()[key] = this;
}

Class* Class::Find(std::string_view name) {
    const auto found = ByName().find(name);
    return found == ByName().end() ? nullptr : found->second;
}

Class* Class::Find(ClassKey key) {
    const auto found = ByKey().find(key);
    return found == ByKey().end() ? nullptr : found->second;
}

Class& Class::Register(Class& known, std::string_view name) {
    known.m_name = name;
    ByName()[name] = &known;
    return known;
}

const ClassFields& Class::Fields() const {
    // Make records the fields as a side effect, so the instance itself is discarded. An abstract
    // class yields null and gets an empty list below.
    if (!m_fields) delete Make();
    if (!m_fields) m_fields.emplace();
    return *m_fields;
}

bool Class::IsKindOf(const Class& base) const {
    const std::unique_ptr<Component> sample(Make());
    return sample && base.Cast(*sample);
}

Component* Class::Make() const {
    if (!m_make) return nullptr;
    Component* made;
    if (m_fields) {
        made = m_make();
    } else {
        // The recorder must exist before the constructor runs, because the member initialisers add
        // to it.
        FieldRecorder recorder;
        made = m_make();
        m_fields = recorder.Finish(made);
    }
    made->m_class = this;
    return made;
}
