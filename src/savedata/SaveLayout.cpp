/*
 * Converts the registered arrays to a flat file image and back. One private walk visits the
 * elements in file order and works out each position; writing, checking, reading and looking up a
 * number differ in the function they pass to it. Reading takes the array sizes from the image, so
 * `IsReadable` has to accept an image before `ReadOne` gets it, and before `Read` does unless it
 * is all zeros. `Write` and `Read` both change the caller's size table.
 */
#include "savedata/SaveLayout.h"

#include <algorithm>

#include "app/base/Util_Bytes.h"

namespace {

constexpr int INT_SIZE = 4, TEXT_LENGTH_SIZE = 2;

template <class E>
constexpr bool IS_TEXT = std::is_same_v<E, std::u16string>;

/// Returns the size in bytes of the element at this position of an image.
template <class E>
int StoredSize(std::span<const uint8_t> _image, int _pos) {
    // A text is stored as a two-byte length and that many bytes, so a length of 6 gives 8. If the
    // length itself does not fit, the result is 2, which makes the bounds check in `IsReadable`
    // fail.
    if constexpr (IS_TEXT<E>) {
        const bool has_length = _pos + TEXT_LENGTH_SIZE <= std::ssize(_image);
        return TEXT_LENGTH_SIZE + (has_length ? Util::ConnectRead(_image, _pos, TEXT_LENGTH_SIZE) : 0);
    } else {
        return sizeof(E);
    }
}

}  // namespace

std::u16string SaveLayout::StoredText(std::u16string_view _text) {
    // Units are dropped from the UTF-16 text, not from its encoded bytes, so that no two-byte
    // character is split. The limit is 2 + 48 = 50 bytes.
    std::u16string text = Util::RemoveUnusableByShiftjis(_text);
    while (Util::GetStringByteLength(text) > TEXT_LENGTH_SIZE + TEXT_BYTES_MAX) text.pop_back();
    return text;
}

int SaveLayout::SizesEnd() const { return INT_SIZE + INT_SIZE * static_cast<int>(m_sizes.size()); }

std::array<int, 3> SaveLayout::Counts(const Section& _section, std::span<const int32_t> _sizes) {
    std::array<int, 3> counts = _section.m_shape;
    for (size_t i = 0; i < counts.size(); ++i) {
        if (_section.m_words[i] != FIXED) counts[i] = _sizes[_section.m_words[i]];
    }
    return counts;
}

/// Calls `_on_element(element, position)` for each stored element. It returns the element's size, or a negative number
/// to stop.
template <class OnElement>
bool SaveLayout::Walk(std::span<const int32_t> _sizes, const OnElement& _on_element) const {
    int pos = SizesEnd();
    for (const Section& section : m_sections) {
        const auto [blocks, rows, columns] = Counts(section, _sizes);
        for (int i = 0; i < blocks; ++i) {
            for (int j = 0; j < rows; ++j) {
                for (int k = 0; k < columns; ++k) {
                    // The index uses the shape in memory, while the loops use the stored counts.
                    // With 10 columns in memory and 8 in the file, the file's ninth element is row
                    // 1, column 0, and goes to index 10, not 8.
                    const int index = (i * section.m_shape[1] + j) * section.m_shape[2] + k;
                    const int size =
                        std::visit([&](auto* first) { return _on_element(first[index], pos); }, section.m_first);
                    if (size < 0) return false;
                    pos += size;
                }
            }
        }
    }
    return true;
}

void SaveLayout::Write(std::span<uint8_t> _image) const {
    // After a `Read` the table may hold the smaller sizes of that file, so it is set to the full
    // shape before the walk. Sections that share a word need the same dimension there, as the last
    // one wins.
    for (const Section& section : m_sections) {
        for (size_t i = 0; i < section.m_words.size(); ++i) {
            if (section.m_words[i] != FIXED) m_sizes[section.m_words[i]] = section.m_shape[i];
        }
    }
    Util::ConnectWrite(m_version, _image, 0, INT_SIZE);
    for (int i = 0; i < std::ssize(m_sizes); ++i) {
        Util::ConnectWrite(m_sizes[i], _image, INT_SIZE + i * INT_SIZE, INT_SIZE);
    }
    Walk(m_sizes, [&]<class E>(E& element, int pos) -> int {
        if constexpr (IS_TEXT<E>) {
            return Util::ConnectWriteString(element, _image, pos);
        } else {
            Util::ConnectWrite(element, _image, pos, sizeof(E));
            return sizeof(E);
        }
    });
}

std::vector<int32_t> SaveLayout::StoredSizes(std::span<const uint8_t> _image) const {
    std::vector<int32_t> sizes(m_sizes.size());
    for (int i = 0; i < std::ssize(sizes); ++i) {
        sizes[i] = Util::ConnectRead(_image, INT_SIZE + i * INT_SIZE, INT_SIZE);
    }
    return sizes;
}

bool SaveLayout::IsReadable(std::span<const uint8_t> _image) const {
    // The size table must fit before `StoredSizes` may read it.
    if (std::ssize(_image) < SizesEnd()) return false;
    const std::vector<int32_t> sizes = StoredSizes(_image);
    // A zeroed file has no sizes.
    if (std::ranges::all_of(sizes, [](int32_t size) { return size <= 0; })) return false;
    for (const Section& section : m_sections) {
        const auto counts = Counts(section, sizes);
        // A larger count would index past the row or the array. Smaller ones are fine, and zero or
        // less skips the section.
        for (size_t i = 0; i < counts.size(); ++i) {
            if (counts[i] > section.m_shape[i]) return false;
        }
    }
    return Walk(sizes, [&]<class E>(E&, int pos) -> int {
        const int size = StoredSize<E>(_image, pos);
        return pos + size <= std::ssize(_image) ? size : -1;
    });
}

int32_t SaveLayout::ReadOne(std::span<const uint8_t> _image, const int32_t& _element) const {
    int32_t value = 0;
    Walk(StoredSizes(_image), [&]<class E>(E& element, int pos) -> int {
        const int size = StoredSize<E>(_image, pos);
        // The element is recognised by its address. Returning -1 then ends the walk, and if it is
        // never met, the value stays 0.
        if (static_cast<const void*>(&element) != &_element) return size;
        value = Util::ConnectRead(_image, pos, INT_SIZE);
        return -1;
    });
    return value;
}

void SaveLayout::Read(std::span<const uint8_t> _image) const {
    m_version = Util::ConnectRead(_image, 0, INT_SIZE);
    std::ranges::copy(StoredSizes(_image), m_sizes.begin());
    Walk(m_sizes, [&]<class E>(E& element, int pos) -> int {
        const int size = StoredSize<E>(_image, pos);
        if constexpr (IS_TEXT<E>) {
            element = StoredText(Util::ConnectReadString(_image, pos).value_or(u""));
        } else {
            element = static_cast<E>(Util::ConnectRead(_image, pos, size));
        }
        // The walk advances by the stored size, not by that of the cleaned text, so a shortened
        // text does not shift what follows.
        return size;
    });
}
