#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "gamedata/Compiler.h"
#include "gamedata/SourceText.h"
#include "platform/asset/XmlElement.h"

/// Helpers for the XML files of the Tiled editor. Whatever finds a mistake throws it with `Fail`, and
/// `TiledPlace::Try` turns it into a message, so that one wrong object does not hide the others.

constexpr int TILE_PIXELS = 24;

/// Where something stands in the sources.
struct TiledPlace {
    Compilation* Build;
    const SourceFile* File;
    int Line = 1;
    std::string Label;  ///< "object 5 (child): ", or empty for the file as a whole

    /// Returns the place of an object, layer or tile in this file.
    TiledPlace Of(const XmlElement& element) const;
    void Error(const std::string& problem) const { Build->Error(*File, Line, Label + problem); }
    /// Runs `work` and reports what it throws. Returns true when it threw nothing.
    bool Try(const std::function<void()>& work) const;
};

struct TiledProperty {
    std::string Name, Text;
    int Line = 0;
};

/// Returns the root element of a file, which must have that name.
XmlElement ReadTiledFile(const SourceFile& file, std::string_view root_name);
std::vector<const XmlElement*> ChildrenOf(const XmlElement& element, std::string_view name);
const XmlElement* FirstChild(const XmlElement& element, std::string_view name);
std::vector<TiledProperty> PropertiesOf(const XmlElement& element);
/// Removes a property from the list and returns its text.
std::optional<std::string> Take(std::vector<TiledProperty>& properties, std::string_view name);
/// Fails when the list is not empty.
void RefuseOthers(const std::vector<TiledProperty>& properties);
/// Fails unless the attribute has this text. A missing attribute counts as `otherwise`.
void Require(const XmlElement& element, std::string_view attribute, std::string_view text,
             std::string_view otherwise = "");
/// Returns "town" for "town.tsx".
std::string StemOf(std::string_view file_name);

template <class T>
T ReadValue(std::string_view name, std::string_view text) {
    T value{};
    if (!FieldTypeOf<T>().Parse(text, &value)) Fail("'" + std::string(text) + "' is no value for " + std::string(name));
    return value;
}

/// Returns a numeric attribute. The editor leaves out those that are 0.
template <class T>
T NumberOf(const XmlElement& element, std::string_view attribute) {
    return ReadValue<T>(attribute, element.Get(attribute, "0"));
}
