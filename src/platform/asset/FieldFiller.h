#pragma once

#include "platform/asset/XmlElement.h"
#include "platform/object/Object.h"

/// Puts authored text into the listed fields of a component, a settings asset or a record.
/// What doesn't fit is complained about and leaves the field as it was.
class FieldFiller {
public:
    /// How a reference or an event finds its target: the object at a path below the root of a template file.
    using FindObject = std::function<Object*(std::string_view path, int scope)>;

    /// For settings, which point at no object.
    FieldFiller() = default;
    FieldFiller(Component& owner, FindObject find) : m_owner(&owner), m_find(std::move(find)) {}

    void Fill(const ClassFields& fields, void* in, const XmlElement& from);
    /// References that the element leaves out take the object of their own name.
    void BindByName(const ClassFields& fields, void* in, const XmlElement& from);

    /// False when the object has no such part.
    static bool PointAt(void* reference, ClassKey target, Object& object);

private:
    /// A path that begins with "./" counts from the component's own object, which serves every copy of a repeat.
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
