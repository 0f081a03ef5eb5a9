/*
 * Finds authored fields and operations by name, turns recorded member addresses into offsets, and
 * copies fields between instances. References into a copied tree are redirected through the
 * CopyMap to the counterpart there; others keep their target.
 */
#include "platform/object/Field.h"

#include "platform/object/Component.h"

Component* CopyMap::Find(const Ref<Component>& original) const {
    const auto found = Of.find(original.Identity());
    return found == Of.end() || !found->second.AsComponent ? original.Get() : found->second.AsComponent;
}

const Field* ClassFields::Find(std::string_view name) const {
    for (const Field& field : List) {
        if (SameName(field.Name, name)) return &field;
    }
    // A second pass, so that a full match anywhere in the list wins over one without the prefix.
    for (const Field& field : List) {
        if (field.Name.starts_with("m_") && SameName(field.Name.substr(2), name)) return &field;
    }
    return nullptr;
}

const Operation* ClassFields::FindCall(std::string_view name) const {
    for (const Operation& call : Calls) {
        if (SameName(call.Name, name)) return &call;
    }
    return nullptr;
}

void ClassFields::Copy(void* to, const void* from, const CopyMap& map) const {
    for (const Field& field : List) field.Type->Copy(field.In(to), field.In(const_cast<void*>(from)), map);
}

ClassFields FieldRecorder::Finish(const void* start) {
    ClassFields fields;
    for (const Found& found : m_found) {
        // An offset from one instance serves for the others of its class, which Field::In relies
        // on.
        const ptrdiff_t offset = static_cast<const char*>(found.Place) - static_cast<const char*>(start);
        fields.List.push_back({found.Name, found.Type, offset, found.Optional});
    }
    fields.Calls = std::move(m_calls);
    return fields;
}

void CopyReference(RefBase& to, const RefBase& from, ClassKey target, const CopyMap& map) {
    const auto found = from ? map.Of.find(from.Identity()) : map.Of.end();
    if (found == map.Of.end()) {
        to = from;
        return;
    }
    const auto [object, component] = found->second;
    if (component) {
        // The cast is needed because a base such as Placer in UIRect can lie at another address
        // than the Component part.
        to.Point(component, Class::Find(target)->Cast(*component));
    } else if (target == KeyOf<Transform>()) {
        // A Transform is no component but the object's Place member, so the reference goes to the
        // copy's own Place.
        to.Point(&object->Place, &object->Place);
    } else {
        to.Point(object, object);
    }
}
