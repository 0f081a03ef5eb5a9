#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/asset/Assets.h"

/// Where an authored thing stands, for messages.
struct SourceLine {
    std::shared_ptr<const std::string> File;
    int Line = 0;
    /// Writes "file:line: text" into the log. The data build stops at such lines.
    void Complain(std::string_view text) const;
};

/// An element of an authored XML file, with its place in the source.
struct XmlElement {
    struct Attribute {
        std::string Name, Text;
        SourceLine Source;
        int Scope = 0;  ///< the template file whose root its paths begin at
    };
    std::string Name, Text;
    std::vector<Attribute> Attributes;
    std::vector<XmlElement> Children;
    SourceLine Source;
    int Scope = 0;
    std::vector<int> RootOf;  ///< the scopes whose paths begin here

    /// The root element; one without a name when the file can't be read, which the log tells.
    static XmlElement Read(const AssetBytes& bytes, const std::string& path);
    const Attribute* Find(std::string_view name) const;
    std::string_view Get(std::string_view name, std::string_view otherwise = {}) const;
    /// The attribute's value, or `otherwise` when it is missing. One that is no T is complained about.
    template <class T>
    T Value(std::string_view name, T otherwise = {}) const;
    void Set(Attribute attribute);
};

#include "platform/object/Field.h"

template <class T>
T XmlElement::Value(std::string_view name, T otherwise) const {
    const Attribute* found = Find(name);
    if (found && !FieldTypeOf<T>().Parse(found->Text, &otherwise))
        found->Source.Complain("'" + found->Text + "' is no value for " + found->Name);
    return otherwise;
}
