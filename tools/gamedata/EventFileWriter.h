#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// One script as it stands in an event file.
struct EventScript {
    std::string Name;         ///< ASCII
    std::vector<int> Blocks;  ///< where in the code each block begins
    std::vector<uint8_t> Code;

    void Put(int value, int bytes);  ///< big-endian
};

/// Collects the scripts and texts of one event file. The compilers of scripts and of master tables write through it.
/// What does not fit throws a std::runtime_error that says so.
class EventFileWriter {
public:
    using Bytes = std::vector<uint8_t>;

    explicit EventFileWriter(std::string name) : m_name(std::move(name)) {}
    /// The number of a text for the code; equal pairs share one. Texts are UTF-8.
    int Text(std::string_view japanese, std::string_view english);
    int Text(std::string_view any) { return Text(any, any); }
    const std::string& Japanese(int number) const { return m_texts[static_cast<size_t>(number) - 1].first; }
    void Add(EventScript script);
    /// By file name in "Bin/": the event file and its string files.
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
