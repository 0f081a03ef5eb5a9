/*
 * Fills a record and an XML element side by side, so that both hold the same fields. A name is
 * looked up in the field table, the text is parsed into the record's memory, and the text is then
 * stored under the field's own name: single values as attributes, list entries and inner records
 * as child elements. The writer owns neither record nor constants, so both must outlive it and the
 * writers it hands out.
 */
#include "gamedata/maps/RecordWriter.h"

#include <algorithm>
#include <sstream>

const Field& RecordWriter::FieldOf(std::string_view name) const {
    const Field* field = m_fields.Find(name);
    if (!field) Fail("there is no property " + std::string(name));
    return *field;
}

std::string RecordWriter::WithoutConstants(std::string_view text) const {
    std::ostringstream result;
    // The minus sign is left out of the lookup but passed on to ReadNumber. Words that are no
    // constants stay as they are, and the result is joined with single blanks.
    for (const std::string_view word : SplitList(text)) {
        if (result.tellp() > 0) result << ' ';
        if (m_constants.contains(word.substr(word.starts_with('-') ? 1 : 0))) {
            result << ReadNumber(word, m_constants);
        } else {
            result << word;
        }
    }
    return result.str();
}

void RecordWriter::Set(std::string_view name, std::string_view text) {
    const Field& field = FieldOf(name);
    if (field.Type->Form != FieldType::eForm::Value) Fail("there is no property " + std::string(name));
    std::string value(text);
    // The text is tried unchanged first, so constants are looked up only when it does not parse as
    // it stands.
    if (!field.Type->Parse(value, field.In(m_record))) {
        value = WithoutConstants(text);
        if (!field.Type->Parse(value, field.In(m_record))) {
            Fail("'" + std::string(text) + "' is no value for " + std::string(name));
        }
    }
    const std::string attribute(field.Name);
    // Removing the old attribute first keeps a second Set of the same field from leaving two
    // attributes of one name.
    m_element.remove_attribute(attribute.c_str());
    m_element.append_attribute(attribute.c_str()) = value.c_str();
}

void RecordWriter::SetIf(std::string_view name, bool condition) {
    // A false condition writes nothing, so an earlier value stays.
    if (condition) Set(name, "true");
}

void RecordWriter::Append(std::string_view name, std::string_view text) {
    const Field& field = FieldOf(name);
    void* list = field.In(m_record);
    const size_t index = field.Type->Count(list);
    field.Type->Resize(list, index + 1);
    field.Type->Entry().Parse(text, field.Type->At(list, index));
    m_element.append_child(std::string(field.Name).c_str()).text() = std::string(text).c_str();
}

void RecordWriter::SetProperties(const std::vector<TiledProperty>& properties,
                                 std::initializer_list<std::string_view> derived) {
    for (const auto& [name, text, line] : properties) {
        // Fields are compared, not spellings, so a derived field is caught under whatever name
        // Find accepts for it.
        const auto is_this = [&](std::string_view other) { return m_fields.Find(other) == &FieldOf(name); };
        if (std::ranges::any_of(derived, is_this)) Fail(name + " is never written: it follows from the rest");
        Set(name, text);
    }
}

bool RecordWriter::IsSet(std::string_view name) const {
    // This asks the element, not the record, so a field that was set to its default value counts
    // as set.
    return !m_element.attribute(std::string(FieldOf(name).Name).c_str()).empty();
}

RecordWriter RecordWriter::Inner(std::string_view name) {
    const Field& field = FieldOf(name);
    return {field.Type->Inner(), field.In(m_record), m_element.append_child(std::string(field.Name).c_str()),
            m_constants};
}
