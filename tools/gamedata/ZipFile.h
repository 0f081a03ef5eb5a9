#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

/// Writes a zip file whose bytes depend only on names and contents. Nothing is compressed: pictures and sounds already
/// are, and the program reads them in place.
class ZipFile {
public:
    void Add(const std::string& name, std::span<const uint8_t> bytes);
    std::vector<uint8_t> Finish();

private:
    struct Entry {
        std::string Name;
        uint32_t Sum, Size, Offset;
    };
    void Put(uint32_t value, int bytes);
    void PutCommon(const Entry& entry);

    std::vector<Entry> m_entries;
    std::vector<uint8_t> m_out;
};
