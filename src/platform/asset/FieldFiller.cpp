/*
 * Writes XML into fields through their run-time descriptions, and links references that the XML
 * leaves open. Fill matches attributes and child elements to fields, and SetText then chooses the
 * conversion by the field's form. BindByName is a separate pass over the same element: it searches
 * the objects below the owner for names that match unset reference fields. Without an owner,
 * lookups of objects fail with a complaint in Fill, and BindByName must not be used on fields that
 * hold references.
 */
#include "platform/asset/FieldFiller.h"

#include <set>

namespace {

using eForm = FieldType::eForm;

/// Returns a field's name without its "m_".
std::string_view PlainName(std::string_view field) {
    if (field.starts_with("m_")) field.remove_prefix(2);
    return field;
}

// Compares just the first four characters, so "m_selfBody" counts as well as "m_self".
bool NamesItself(std::string_view field) { return SameName(PlainName(field).substr(0, 4), "self"); }

/// Visits the descendants of `top` in hierarchy order until `use` returns true.
template <class F>
bool EachBelow(Object& top, const F& use) {
    for (int i = 0; i < top.ChildCount(); ++i) {
        if (use(*top.ChildAt(i)) || EachBelow(*top.ChildAt(i), use)) return true;
    }
    return false;
}

}  // namespace

void FieldFiller::Fill(const ClassFields& fields, void* in, const XmlElement& from) {
    // Attributes come before child elements, so if both set the same field, the child has the last
    // word.
    for (const XmlElement::Attribute& attribute : from.Attributes) {
        const Field* field = fields.Find(attribute.Name);
        if (field) {
            SetText(*field->Type, field->In(in), attribute.Text, attribute);
        } else {
            attribute.Source.Complain(from.Name + " has no field " + attribute.Name);
        }
    }
    std::set<const Field*> begun;  // the first entry from XML replaces a list's default entries
    for (const XmlElement& child : from.Children) {
        const Field* field = fields.Find(child.Name);
        if (!field) {
            child.Source.Complain(from.Name + " has no field " + child.Name);
            continue;
        }
        void* place = field->In(in);
        if (field->Type->Form != eForm::List) {
            SetElement(*field->Type, place, child);
            continue;
        }
        // For a list with two default entries and three XML entries, the first gets index 0 and
        // cuts the list to one entry. The next two get the current count, 1 and then 2, and so
        // append.
        const size_t index = begun.insert(field).second ? 0 : field->Type->Count(place);
        if (field->Type->Resize(place, index + 1)) {
            SetElement(field->Type->Entry(), field->Type->At(place, index), child);
        } else {
            child.Source.Complain("too many entries for " + child.Name);
        }
    }
}

void FieldFiller::SetElement(const FieldType& type, void* field, const XmlElement& from) {
    if (type.Form == eForm::Record) {
        Fill(type.Inner(), field, from);
        return;
    }
    // The children are reported, but the element's own text is still used as the value.
    for (const XmlElement& extra : from.Children) extra.Source.Complain(from.Name + " is no record");
    // Wraps the element as an attribute, so both spellings share SetText and keep their source and
    // scope for messages and lookups.
    SetText(type, field, from.Text, {from.Name, from.Text, from.Source, from.Scope});
}

// `text` is the value to convert, while `from` supplies the name, source and scope. They differ
// for list entries, where `text` is one piece of the attribute. Breaking out of the switch leads
// to the general complaint; the other forms report their own failures.
void FieldFiller::SetText(const FieldType& type, void* field, std::string_view text,
                          const XmlElement::Attribute& from) {
    switch (type.Form) {
        case eForm::Value:
            if (type.Parse(text, field)) return;
            break;
        case eForm::Reference:
            return SetReference(type, field, text, from);
        case eForm::Event:
            return AddCall(type, field, text, from);
        case eForm::List:
            return SetList(type, field, from);
        case eForm::Asset: {
            // An empty text clears the asset on purpose and is no error.
            if (text.empty()) return type.SetAsset(field, nullptr);
            // FindAny does not log a missing asset, so the complaint here is the one message, and
            // it names the field.
            if (auto asset = Assets::FindAny(type.Target, text)) return type.SetAsset(field, std::move(asset));
            return from.Source.Complain("there is no asset '" + std::string(text) + "' for " + from.Name);
        }
        case eForm::Record:
            break;
    }
    from.Source.Complain("'" + std::string(text) + "' is no value for " + from.Name);
}

void FieldFiller::SetList(const FieldType& type, void* field, const XmlElement::Attribute& from) {
    const std::vector<std::string_view> pieces = SplitList(from.Text);
    // The size is set before the entries, so older entries beyond the new count are gone. A bad
    // piece is reported and the remaining ones are still set.
    if (!type.Resize(field, pieces.size())) return from.Source.Complain("too many entries for " + from.Name);
    for (size_t i = 0; i < pieces.size(); ++i) SetText(type.Entry(), type.At(field, i), pieces[i], from);
}

Object* FieldFiller::Find(std::string_view path, int scope) const {
    if (!m_owner) return nullptr;
    // "./Door/Knob" looks up "Door/Knob" from the owner's object and ignores the scope. Other
    // paths go to the function given at construction.
    return path.starts_with("./") ? m_owner->Owner().Child(path.substr(2)) : m_find(path, scope);
}

void FieldFiller::SetReference(const FieldType& type, void* field, std::string_view path,
                               const XmlElement::Attribute& from) {
    // Cleared first, so an empty path or a failed lookup leaves the reference null and not at its
    // earlier target.
    static_cast<RefBase*>(field)->Point(nullptr, nullptr);
    if (path.empty()) return;
    Object* target = Find(path, from.Scope);
    if (!target) return from.Source.Complain("there is no object '" + std::string(path) + "' for " + from.Name);
    if (PointAt(field, type.Target, *target)) return;
    // Tells two failures apart: the object lacks a component of the class, or the class itself is
    // not registered.
    const Class* wanted = Class::Find(type.Target);
    from.Source.Complain(wanted
                             ? "'" + std::string(path) + "' has no " + std::string(wanted->Name()) + " for " + from.Name
                             : "the class that " + from.Name + " points at has no COMPONENT line");
}

void FieldFiller::AddCall(const FieldType& type, void* field, std::string_view text,
                          const XmlElement::Attribute& from) {
    for (const std::string_view piece : SplitList(text)) {
        // "Door:Open" looks for the operation "Open" on the object "Door". Without a colon, as in
        // "Open", the component's own object is the target.
        const size_t colon = piece.find(':');
        Object* target = !m_owner                          ? nullptr
                         : colon == std::string_view::npos ? &m_owner->Owner()
                                                           : Find(piece.substr(0, colon), from.Scope);
        const std::string_view name = colon == std::string_view::npos ? piece : piece.substr(colon + 1);
        const auto bind = [&](Component* c) {
            const Operation* operation = c->KnownClass().Fields().FindCall(name);
            return operation && type.Bind(field, *c, *operation);
        };
        // The search stops at the first component that has the operation and accepts the binding,
        // so a piece binds at most one component. A failed piece does not stop the others.
        if (!target || std::ranges::none_of(std::vector(target->Components()), bind)) {
            from.Source.Complain("there is no operation '" + std::string(piece) + "' for " + from.Name);
        }
    }
}

bool FieldFiller::PointAt(void* reference, ClassKey target, Object& object) {
    RefBase& ref = *static_cast<RefBase*>(reference);
    // Object and Transform are no components, so they are handled before the class lookup. Each
    // object has both, so these two cases cannot fail.
    if (target == KeyOf<Object>()) {
        ref.Point(&object, &object);
        return true;
    }
    if (target == KeyOf<Transform>()) {
        ref.Point(&object.Place, &object.Place);
        return true;
    }
    const Class* wanted = Class::Find(target);
    if (!wanted) return false;
    for (Component* c : object.Components()) {
        if (void* seen = wanted->Cast(*c)) {
            // The first fitting component wins. The reference gets the component and also the
            // pointer that Cast returned for the wanted class.
            ref.Point(c, seen);
            return true;
        }
    }
    return false;
}

void FieldFiller::BindByName(const ClassFields& fields, void* in, const XmlElement& from) {
    const auto is_authored = [&](const Field& field) {
        // Compares the fields found, not the spellings, so a name that Fill accepts counts as set
        // here too. An attribute with an empty text also counts, which lets XML keep a reference
        // null.
        const auto names = [&](const auto& part) { return fields.Find(part.Name) == &field; };
        return std::ranges::any_of(from.Attributes, names) || std::ranges::any_of(from.Children, names);
    };
    for (const Field& field : fields.List) {
        void* place = field.In(in);
        if (field.Type->Form == eForm::Record) {
            const auto own =
                std::ranges::find_if(from.Children, [&](const XmlElement& e) { return fields.Find(e.Name) == &field; });
            // A record absent from the XML is still entered, with an empty element, so its
            // references can all be bound by name.
            BindByName(field.Type->Inner(), place, own == from.Children.end() ? XmlElement() : *own);
        } else if (is_authored(field)) {
            continue;
        } else if (field.Type->Form == eForm::Reference) {
            BindReference(field, place);
        } else if (field.Type->Form == eForm::List && field.Type->Entry().Form == eForm::Reference) {
            BindList(field, place);
        }
    }
}

void FieldFiller::BindReference(const Field& field, void* reference) {
    Object& owner = m_owner->Owner();
    // If the owner's object has no component of the wanted class, the search goes on below it.
    if (NamesItself(field.Name) && PointAt(reference, field.Type->Target, owner)) return;
    EachBelow(owner, [&](Object& o) {
        // Both tests must pass: an object with the right name but without the wanted class is
        // skipped. If none fits, the reference stays as it was and nothing is logged.
        return SameName(o.Name, PlainName(field.Name)) && PointAt(reference, field.Type->Target, o);
    });
}

// Takes the first descendant with the field's name and fills the list from its direct children. If
// there is no such descendant, the list is left alone.
void FieldFiller::BindList(const Field& field, void* list) {
    EachBelow(m_owner->Owner(), [&](Object& o) {
        if (!SameName(o.Name, PlainName(field.Name))) return false;
        size_t count = 0;
        for (int i = 0; i < o.ChildCount(); ++i) {
            if (!field.Type->Resize(list, count + 1)) break;
            // A child that does not fit leaves its slot to the next one. If A and C fit but B does
            // not, A gets slot 0, B fails on slot 1 and C takes it, so the count is 2.
            if (PointAt(field.Type->At(list, count), field.Type->Entry().Target, *o.ChildAt(i))) ++count;
        }
        // Removes the spare slot that remains when the last child did not fit.
        field.Type->Resize(list, count);
        return true;
    });
}
