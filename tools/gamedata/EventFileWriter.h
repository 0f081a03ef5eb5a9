#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// One script of an event file.
struct EventScript {
    std::string Name;         ///< ASCII
    std::vector<int> Blocks;  ///< where in the code each block begins
    std::vector<uint8_t> Code;

    /// Appends a big-endian number to the code.
    void Put(int value, int bytes);
};

/// Collects the scripts and texts of one event file. The compilers of scripts and of master tables write through it. It
/// throws std::runtime_error for anything that does not fit the format.
class EventFileWriter {
public:
    using Bytes = std::vector<uint8_t>;

    explicit EventFileWriter(std::string name) : m_name(std::move(name)) {}
    /// Adds a UTF-8 text in both languages and returns its number. Equal pairs share one.
    int Text(std::string_view japanese, std::string_view english);
    int Text(std::string_view any) { return Text(any, any); }
    const std::string& Japanese(int number) const { return m_texts[static_cast<size_t>(number) - 1].first; }
    void Add(EventScript script);
    /// Returns the event file and its string files, by file name in "Bin/".
    std::map<std::string, Bytes> Files() const;

private:
    Bytes Scripts() const;
    Bytes Strings(bool english) const;

    using Pair = std::pair<std::string, std::string>;
    std::string m_name;
    std::vector<EventScript> m_scripts;
    std::vector<Pair> m_texts;
    std::map<Pair, int> m_text_numbers;
};
