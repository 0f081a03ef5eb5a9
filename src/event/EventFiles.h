#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// One script of an event file.
struct EventerData {
    std::vector<int> m_block_adress;  ///< where in the code each block begins
    std::vector<uint8_t> m_code;
};

/// The texts of an event file in one language. Text number k is entry k - 1.
using EventTexts = std::vector<std::u16string>;

/// Reads event files and their string files, and caches those opened last.
/// A missing or truncated file gives an empty result.
class EventFiles {
public:
    /// Returns a script by name. If two have the same name, the later one wins.
    std::optional<EventerData> Eventer(const std::u16string& _file_name, const std::u16string& _evter_name);
    std::shared_ptr<const EventTexts> Texts(const std::u16string& _file_name, std::string_view _language);

private:
    static constexpr size_t OPEN_EVENT_MAX_CNT = 62;
    template <class T>
    struct Opened {
        std::string Name;
        std::shared_ptr<const T> File;
    };
    template <class T, class Load>
    static std::shared_ptr<const T> Open(std::vector<Opened<T>>& _opened, const std::string& _name, Load _load);

    std::vector<Opened<std::vector<uint8_t>>> m_event_files;
    std::vector<Opened<EventTexts>> m_string_files;
};
