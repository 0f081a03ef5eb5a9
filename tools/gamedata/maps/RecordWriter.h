#pragma once

#include <pugixml.hpp>

#include "gamedata/NumberText.h"
#include "gamedata/maps/TiledElement.h"

/// Sets the fields of a map record by name. Each value goes into the record, where the build checks it, and into the
/// XML element from which the program fills the same record. A value that does not fit is thrown with `Fail`.
class RecordWriter {
public:
    template <class T>
    RecordWriter(T& record, pugi::xml_node element, const ScriptConstants& constants)
        : RecordWriter(FieldsOf<T>(), &record, element, constants) {}

    /// Constants of the scripts may stand for the numbers in `text`.
    void Set(std::string_view name, std::string_view text);
    void Set(std::string_view name, int number) { Set(name, std::to_string(number)); }
    /// Turns on a switch of the record if `condition` holds.
    void SetIf(std::string_view name, bool condition);
    /// Adds an entry to a list of values.
    void Append(std::string_view name, std::string_view text);
    /// Sets what an author wrote. `derived` names the fields that only the build may write.
    void SetProperties(const std::vector<TiledProperty>& properties, std::initializer_list<std::string_view> derived);
    bool IsSet(std::string_view name) const;
    /// Returns the writer of a record inside this one.
    RecordWriter Inner(std::string_view name);

private:
    RecordWriter(const ClassFields& fields, void* record, pugi::xml_node element, const ScriptConstants& constants)
        : m_fields(fields), m_record(record), m_element(element), m_constants(constants) {}
    const Field& FieldOf(std::string_view name) const;
    std::string WithoutConstants(std::string_view text) const;

    const ClassFields& m_fields;
    void* m_record;
    pugi::xml_node m_element;
    const ScriptConstants& m_constants;
};
