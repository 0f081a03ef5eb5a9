/*
 * Reads XML with pugixml and copies it into a tree of XmlElement that owns its strings, so the
 * parsed document can be dropped at the end of Read. Convert stamps elements and attributes with
 * file and line, which Complain prints when later stages find a mistake. The remaining methods
 * look up and replace attributes by name.
 */
#include "platform/asset/XmlElement.h"

#include <pugixml.hpp>

#include "platform/device/Log.h"

namespace {

/// Converts byte offsets in a file to line numbers.
class LineTable {
public:
    explicit LineTable(const AssetBytes& bytes) {
        for (size_t i = 0; i < bytes.size(); ++i) {
            // Collected in ascending order, which the binary search in Of relies on.
            if (bytes[i] == '\n') m_ends.push_back(static_cast<ptrdiff_t>(i));
        }
    }
    int Of(ptrdiff_t offset) const {
        return static_cast<int>(std::ranges::lower_bound(m_ends, offset) - m_ends.begin()) + 1;
    }

private:
    std::vector<ptrdiff_t> m_ends;
};

XmlElement Convert(const pugi::xml_node& node, const std::shared_ptr<const std::string>& file, const LineTable& lines) {
    XmlElement element;
    element.Name = node.name();
    element.Text = Trim(node.text().get());
    element.Source = {file, lines.Of(node.offset_debug())};
    for (const pugi::xml_attribute& a : node.attributes()) {
        // An attribute takes the line of its element, even when the tag runs over several lines.
        element.Attributes.push_back({a.name(), a.value(), element.Source});
    }
    for (const pugi::xml_node& child : node.children()) {
        if (child.type() == pugi::node_element) element.Children.push_back(Convert(child, file, lines));
    }
    return element;
}

}  // namespace

void SourceLine::Complain(std::string_view text) const {
    Log::Line((File ? *File : "") + ":" + std::to_string(Line) + ": " + std::string(text));
}

XmlElement XmlElement::Read(const AssetBytes& bytes, const std::string& path) {
    const auto file = std::make_shared<const std::string>(path + ".xml");
    const LineTable lines(bytes);
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(bytes.data(), bytes.size());
    if (result) return Convert(document.document_element(), file, lines);
    XmlElement none;
    none.Source = {file, lines.Of(result.offset)};
    none.Source.Complain(result.description());
    return none;
}

// The result points into Attributes and is valid only until that list changes.
const XmlElement::Attribute* XmlElement::Find(std::string_view name) const {
    const auto found = std::ranges::find(Attributes, name, &Attribute::Name);
    return found == Attributes.end() ? nullptr : &*found;
}

// An attribute that is present but empty gives an empty text, not `otherwise`.
std::string_view XmlElement::Get(std::string_view name, std::string_view otherwise) const {
    const Attribute* found = Find(name);
    return found ? std::string_view(found->Text) : otherwise;
}

// Replaces text, source and scope together and keeps the attribute's place in the list.
void XmlElement::Set(Attribute attribute) {
    const auto found = std::ranges::find(Attributes, attribute.Name, &Attribute::Name);
    if (found == Attributes.end()) {
        Attributes.push_back(std::move(attribute));
    } else {
        *found = std::move(attribute);
    }
}
