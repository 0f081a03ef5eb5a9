#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/asset/Assets.h"

/// A file and line in the data, for error messages.
struct SourceLine {
    std::shared_ptr<const std::string> File;
    int Line = 0;
    /// Logs "file:line: text". Such a message fails the data build.
    void Complain(std::string_view text) const;
};

/// An element of an authored XML file, with its place in the source.
struct XmlElement {
    struct Attribute {
        std::string Name, Text;
        SourceLine Source;
        int Scope = 0;  // the scope that its paths are relative to
    };
    std::string Name, Text;
    std::vector<Attribute> Attributes;
    std::vector<XmlElement> Children;
    SourceLine Source;
    int Scope = 0;
    std::vector<int> RootOf;  // the scopes that this is the root of

    /// Parses a file and returns its root element. On failure it logs the reason and returns an element without a name.
    static XmlElement Read(const AssetBytes& bytes, const std::string& path);
    const Attribute* Find(std::string_view name) const;
    std::string_view Get(std::string_view name, std::string_view otherwise = {}) const;
    /// Returns an attribute's value, or `otherwise` if it is missing. A value that is not a valid T is logged.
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
