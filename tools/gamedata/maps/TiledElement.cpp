/*
 * Gives the map and tile set readers their common way to walk a parsed file and to report
 * mistakes. Properties are meant to be used up: a reader gets the list from PropertiesOf, removes
 * those it knows with Take, and passes the rest to RefuseOthers, so a misspelled name is reported
 * and not ignored. Checks throw, and the nearest Try around them adds file, line and label to the
 * message.
 */
#include "gamedata/maps/TiledElement.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>

TiledPlace TiledPlace::Of(const XmlElement& element) const {
    const std::string id(element.Get("id")), name(element.Get("name"));
    std::string label = element.Name + " " + id + (name.empty() ? "" : " (" + name + ")");
    // Elements other than objects and tiles are labelled as layers, by name alone.
    if (element.Name != "object" && element.Name != "tile") label = "layer " + name;
    return {Build, File, element.Source.Line, label + ": "};
}

bool TiledPlace::Try(const std::function<void()>& work) const {
    try {
        work();
        // Mistakes that an inner Try has already reported don't count here. Exceptions of other
        // types pass through, and what the work did before it threw is not undone.
        return true;
    } catch (const std::runtime_error& error) {
        Error(error.what());
        return false;
    }
}

XmlElement ReadTiledFile(const SourceFile& file, std::string_view root_name) {
    XmlElement root = XmlElement::Read({file.Text.begin(), file.Text.end()}, file.Path);
    // A broken file has to be caught first, or it would be reported as having the wrong root
    // element.
    if (root.Name.empty()) Fail("the XML breaks off in line " + std::to_string(root.Source.Line));
    if (root.Name != root_name) Fail("the file must begin with the element " + std::string(root_name));
    return root;
}

std::vector<const XmlElement*> ChildrenOf(const XmlElement& element, std::string_view name) {
    std::vector<const XmlElement*> found;
    for (const XmlElement& child : element.Children) {
        // The pointers lead into the element's own children, so they hold only while it lives
        // unchanged.
        if (child.Name == name) found.push_back(&child);
    }
    return found;
}

const XmlElement* FirstChild(const XmlElement& element, std::string_view name) {
    const auto found = std::ranges::find(element.Children, name, &XmlElement::Name);
    return found == element.Children.end() ? nullptr : &*found;
}

std::vector<TiledProperty> PropertiesOf(const XmlElement& element) {
    std::vector<TiledProperty> properties;
    const XmlElement* list = FirstChild(element, "properties");
    if (!list) return properties;
    for (const XmlElement& property : list->Children) {
        // Tiled saves a text of several lines as the content of the element instead of the value
        // attribute, hence the fallback.
        properties.push_back({std::string(property.Get("name")), std::string(property.Get("value", property.Text)),
                              property.Source.Line});
    }
    // The editor saves them sorted. Sorting them here too keeps the result the same for a file written by hand.
    std::ranges::sort(properties, {}, &TiledProperty::Name);
    return properties;
}

std::optional<std::string> Take(std::vector<TiledProperty>& properties, std::string_view name) {
    const auto found = std::ranges::find(properties, name, &TiledProperty::Name);
    if (found == properties.end()) return std::nullopt;
    // The text is copied before erase makes the iterator invalid. A property with empty text still
    // differs from a missing one, which gives nullopt.
    std::string text = found->Text;
    properties.erase(found);
    return text;
}

void RefuseOthers(const std::vector<TiledProperty>& properties) {
    if (!properties.empty()) Fail("there is no property " + properties.front().Name);
}

void Require(const XmlElement& element, std::string_view attribute, std::string_view text, std::string_view otherwise) {
    // Texts are compared, not numbers, so "0.0" does not pass for "0".
    if (element.Get(attribute, otherwise) != text) Fail(std::string(attribute) + " must be " + std::string(text));
}

// Folders and the last extension are dropped: "a/town.b.tsx" gives "town.b".
std::string StemOf(std::string_view file_name) { return std::filesystem::path(file_name).stem(); }
