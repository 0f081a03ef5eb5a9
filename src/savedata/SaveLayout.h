#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// What a save file is made of: a version, a table of sizes, and then arrays of the state, one right behind the other.
/// A file may hold smaller arrays than the state does; what it doesn't cover keeps its value.
class SaveLayout {
public:
    /// A dimension that no word of the size table counts.
    static constexpr int FIXED = -1;
    static constexpr int TEXT_BYTES_MAX = 48;

    SaveLayout(int32_t& _version, std::span<int32_t> _sizes) : m_version(_version), m_sizes(_sizes) {}

    /// Each following argument is the word of the size table that counts this dimension of the array.
    template <class E, size_t N>
    void Add(std::array<E, N>& _row, int _count) {
        m_sections.push_back({_row.data(), {1, 1, N}, {FIXED, FIXED, _count}});
    }
    template <class E, size_t N>
    void Add(std::span<std::array<E, N>> _table, int _rows, int _columns) {
        m_sections.push_back({_table[0].data(), {1, static_cast<int>(_table.size()), N}, {FIXED, _rows, _columns}});
    }
    template <class E, size_t M, size_t N>
    void Add(std::array<std::array<E, N>, M>& _table, int _rows, int _columns) {
        Add(std::span<std::array<E, N>>(_table), _rows, _columns);
    }
    template <class E, size_t L, size_t M, size_t N>
    void Add(std::array<std::array<std::array<E, N>, M>, L>& _block, int _blocks, int _rows, int _columns) {
        m_sections.push_back({_block[0][0].data(), {L, M, N}, {_blocks, _rows, _columns}});
    }

    /// Sets the size table, too. The image has to be large enough.
    void Write(std::span<uint8_t> _image) const;
    /// Whether `Read` would find everything inside the arrays and inside the image.
    bool IsReadable(std::span<const uint8_t> _image) const;
    /// Only after `IsReadable`, or from zeros.
    void Read(std::span<const uint8_t> _image) const;

    /// As a file keeps it: without what Shift_JIS can't hold, and cut at a character.
    static std::u16string StoredText(std::u16string_view _text);

private:
    struct Section {
        std::variant<int32_t*, int16_t*, uint8_t*, std::u16string*> m_first;
        std::array<int, 3> m_shape;  // in memory
        std::array<int, 3> m_words;
    };
    static std::array<int, 3> Counts(const Section& _section, std::span<const int32_t> _sizes);
    template <class OnElement>
    bool Walk(std::span<const int32_t> _sizes, const OnElement& _on_element) const;
    int SizesEnd() const;

    int32_t& m_version;
    std::span<int32_t> m_sizes;
    std::vector<Section> m_sections;
};
