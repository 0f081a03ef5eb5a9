#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// The layout of a save file: a version, a table of sizes, then the state's arrays back to back.
/// A file may hold smaller arrays than the state does; elements that it does not cover keep their values.
class SaveLayout {
public:
    /// Marks a dimension that has no word in the size table.
    static constexpr int FIXED = -1;
    static constexpr int TEXT_BYTES_MAX = 48;

    SaveLayout(int32_t& _version, std::span<int32_t> _sizes) : m_version(_version), m_sizes(_sizes) {}

    /// Adds an array. Each further argument is the word of the size table that holds one of its dimensions.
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

    /// Writes the state, including the size table. The image must be large enough.
    void Write(std::span<uint8_t> _image) const;
    /// Returns true if `Read` would find everything inside the arrays and inside the image.
    bool IsReadable(std::span<const uint8_t> _image) const;
    /// Reads the state from an image that passed `IsReadable` or is all zeros.
    void Read(std::span<const uint8_t> _image) const;

    /// Returns what `Read` would put into one number of the state, or 0 if the image does not cover it. The image must
    /// have passed `IsReadable`.
    int32_t ReadOne(std::span<const uint8_t> _image, const int32_t& _element) const;

    /// Returns a text as a file stores it: without what Shift_JIS cannot hold, and cut between characters to fit.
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
    std::vector<int32_t> StoredSizes(std::span<const uint8_t> _image) const;

    int32_t& m_version;
    std::span<int32_t> m_sizes;
    std::vector<Section> m_sections;
};
