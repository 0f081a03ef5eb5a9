#pragma once

#include "platform/asset/XmlElement.h"
#include "platform/object/Object.h"

/// Parses XML into the listed fields of a component, a settings asset or a record.
/// A bad value is logged and leaves the field unchanged.
class FieldFiller {
public:
    /// Finds the target of a reference or an event: the object at a path below the root of a template file.
    using FindObject = std::function<Object*(std::string_view path, int scope)>;

    /// Creates a filler for settings, which have no object references.
    FieldFiller() = default;
    FieldFiller(Component& owner, FindObject find) : m_owner(&owner), m_find(std::move(find)) {}

    void Fill(const ClassFields& fields, void* in, const XmlElement& from);
    /// Binds each reference that the element does not set to the object with the field's name.
    void BindByName(const ClassFields& fields, void* in, const XmlElement& from);

    /// Points a reference at `object` or at one of its components. Returns false if it has none of class `target`.
    static bool PointAt(void* reference, ClassKey target, Object& object);

private:
    /// Finds an object by path. A path that begins with "./" is relative to the component's own object, so it works in
    /// every copy of a repeat.
    Object* Find(std::string_view path, int scope) const;
    void SetText(const FieldType& type, void* field, std::string_view text, const XmlElement::Attribute& from);
    void SetList(const FieldType& type, void* field, const XmlElement::Attribute& from);
    void SetReference(const FieldType& type, void* field, std::string_view path, const XmlElement::Attribute& from);
    void AddCall(const FieldType& type, void* field, std::string_view text, const XmlElement::Attribute& from);
    void SetElement(const FieldType& type, void* field, const XmlElement& from);
    void BindReference(const Field& field, void* reference);
    void BindList(const Field& field, void* list);

    Component* m_owner = nullptr;
    FindObject m_find;
};
