/*
 * Builds a ZIP archive in memory, with its files stored uncompressed. Add appends a header and the
 * contents at once and remembers an entry. Finish then writes the directory from these entries and
 * the record that ends the archive. It must come last and only once, as it gives the buffer away.
 */
#include "gamedata/ZipFile.h"

#include <array>

namespace {

constexpr uint32_t FILE_MARK = 0x04034B50, ENTRY_MARK = 0x02014B50, END_MARK = 0x06054B50;
constexpr uint32_t VERSION = 10, UTF8_NAMES = 1 << 11, STORED = 0;
// The day takes the lowest five bits, the month starts at bit 5 and the years since 1980 at bit 9.
// A fixed date makes equal contents give equal archives.
constexpr uint32_t FIRST_DAY = 1 << 5 | 1;  // 1 January 1980

// Computes the CRC-32 that the format asks for, a byte at a time. The table is built on the first
// call.
uint32_t Sum(std::span<const uint8_t> bytes) {
    static const auto TABLE = [] {
        std::array<uint32_t, 256> table{};
        for (uint32_t i = 0; i < table.size(); ++i) {
            uint32_t c = i;
            for (int bit = 0; bit < 8; ++bit) c = c & 1 ? 0xEDB88320 ^ c >> 1 : c >> 1;
            table[i] = c;
        }
        return table;
    }();
    uint32_t sum = ~0u;
    for (const uint8_t byte : bytes) sum = TABLE[(sum ^ byte) & 0xFF] ^ sum >> 8;
    return ~sum;
}

}  // namespace

// Writes the lowest byte first, so FILE_MARK comes out as 50 4B 03 04. Once the value is used up
// zeros follow, which lets Finish fill ten bytes with one call.
void ZipFile::Put(uint32_t value, int bytes) {
    for (int i = 0; i < bytes; ++i, value >>= 8) m_out.push_back(static_cast<uint8_t>(value));
}

// Writes the run of fields that a file's header and its directory entry share. The order is fixed
// by the format.
void ZipFile::PutCommon(const Entry& entry) {
    Put(VERSION, 2);
    Put(UTF8_NAMES, 2);
    Put(STORED, 2);
    Put(0, 2);
    Put(FIRST_DAY, 2);
    Put(entry.Sum, 4);
    // The packed and the unpacked size are the same, because nothing is compressed.
    Put(entry.Size, 4);
    Put(entry.Size, 4);
    Put(static_cast<uint32_t>(entry.Name.size()), 2);
    Put(0, 2);
}

void ZipFile::Add(const std::string& name, std::span<const uint8_t> bytes) {
    // The offset must be taken before the header is written, since the directory points to the
    // header's first byte.
    m_entries.push_back({name, Sum(bytes), static_cast<uint32_t>(bytes.size()), static_cast<uint32_t>(m_out.size())});
    Put(FILE_MARK, 4);
    PutCommon(m_entries.back());
    m_out.insert(m_out.end(), name.begin(), name.end());
    m_out.insert(m_out.end(), bytes.begin(), bytes.end());
}

std::vector<uint8_t> ZipFile::Finish() {
    const auto start = static_cast<uint32_t>(m_out.size());
    for (const Entry& entry : m_entries) {
        Put(ENTRY_MARK, 4);
        Put(VERSION, 2);
        PutCommon(entry);
        Put(0, 2 + 2 + 2 + 4);  // comment, disk, kinds of content
        Put(entry.Offset, 4);
        m_out.insert(m_out.end(), entry.Name.begin(), entry.Name.end());
    }
    // The size covers the directory alone, so it has to be measured before the end record is
    // added.
    const auto size = static_cast<uint32_t>(m_out.size()) - start, count = static_cast<uint32_t>(m_entries.size());
    Put(END_MARK, 4);
    Put(0, 2 + 2);
    // The format wants the entries of this disk and those of all disks, which are equal in an
    // archive of one part.
    Put(count, 2);
    Put(count, 2);
    Put(size, 4);
    Put(start, 4);
    Put(0, 2);
    return std::move(m_out);
}
