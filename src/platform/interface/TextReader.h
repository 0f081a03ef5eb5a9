#pragma once

#include <array>
#include <string_view>

#include "platform/interface/Font.h"
#include "platform/object/Types.h"

/// Iterates over the characters of a text without allocating. Tags are skipped and set the style of what follows.
class TextReader {
public:
    static constexpr int LARGEST_SIZE = 512;  // limit for a text size in a template or a tag

    struct Style {
        float Size;
        bool Tags, Bold;
        Color Tint;
    };
    TextReader(std::u16string_view text, const Style& outside);

    /// Advances to the next character. Returns false at the end.
    bool Next();
    char32_t Character() const { return m_character; }
    /// Returns the character's index in the text.
    size_t Begin() const { return m_begin; }
    size_t End() const { return m_at; }
    float Size() const { return m_sizes.Top(); }
    eFontWeight Weight() const { return m_always_bold || m_bold > 0 ? eFontWeight::Bold : eFontWeight::Regular; }
    bool IsItalic() const { return m_italic > 0; }
    Color Tint() const { return m_colors.Top(); }
    float Advance() const { return m_sizes.Top() * Font::Advance(m_character, Weight()); }

private:
    template <class T>
    struct Nest {
        std::array<T, 8> Values{};  // [0]: outside all tags
        int Depth = 0;
        const T& Top() const { return Values[std::min(static_cast<size_t>(Depth), Values.size() - 1)]; }
        void Open(const T& value) {
            if (static_cast<size_t>(++Depth) < Values.size()) Values[static_cast<size_t>(Depth)] = value;
        }
        void Close() { Depth = std::max(0, Depth - 1); }
    };
    bool ReadTag();
    bool Open(std::u16string_view name, std::u16string_view value);
    bool Close(std::u16string_view name);

    std::u16string_view m_text;
    size_t m_begin = 0, m_at = 0;
    char32_t m_character = 0;
    Nest<float> m_sizes;
    Nest<Color> m_colors;
    int m_bold = 0, m_italic = 0;
    bool m_tags, m_always_bold;
};
