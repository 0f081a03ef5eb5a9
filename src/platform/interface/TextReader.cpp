/*
 * Walks through UTF-16 text, yielding one code point per call and applying style tags on the way.
 * Next consumes the known tags in front of a character, so Size, Weight and Tint already describe
 * that character when it returns. Colors and sizes are kept as nested levels above the outside
 * style, while bold and italic are simple counters.
 */
#include "platform/interface/TextReader.h"

#include <algorithm>
#include <optional>

#include "platform/object/FieldText.h"
#include "platform/object/Utf.h"

namespace {

struct NamedColor {
    std::u16string_view Name;
    Color Value;
};
constexpr std::array NAMED_COLORS = {
    NamedColor{u"white", {1, 1, 1, 1}},         NamedColor{u"black", {0, 0, 0, 1}},
    NamedColor{u"grey", {0.5f, 0.5f, 0.5f, 1}}, NamedColor{u"red", {1, 0, 0, 1}},
    NamedColor{u"orange", {1, 0.65f, 0, 1}},    NamedColor{u"yellow", {1, 0.92f, 0.02f, 1}},
    NamedColor{u"green", {0, 0.5f, 0, 1}},      NamedColor{u"cyan", {0, 1, 1, 1}},
    NamedColor{u"blue", {0, 0, 1, 1}},          NamedColor{u"purple", {0.5f, 0, 0.5f, 1}}};

/// Parses a tag's value like an XML field. It uses a stack buffer, since text that is being typed is read every frame.
template <class T>
std::optional<T> ReadValue(std::u16string_view text) {
    // Holds the longest accepted value, 9 characters, without a terminator, so the length is
    // passed along. Longer values are rejected.
    char narrow[sizeof "#RRGGBBAA" - 1];
    if (text.size() > sizeof narrow) return std::nullopt;
    // Other characters become '?', because plain truncation could turn them into valid digits:
    // U+0130 would become '0'.
    std::ranges::transform(text, narrow, [](char16_t c) { return c < 0x80 ? static_cast<char>(c) : '?'; });
    T value;
    return ParseField({narrow, text.size()}, value) ? std::optional(value) : std::nullopt;
}

std::optional<Color> ReadColor(std::u16string_view text) {
    if (!text.starts_with(u'#')) {
        const auto named = std::ranges::find(NAMED_COLORS, text, &NamedColor::Name);
        return named == NAMED_COLORS.end() ? std::nullopt : std::optional(named->Value);
    }
    return ReadValue<Color>(text);
}

}  // namespace

TextReader::TextReader(std::u16string_view text, const Style& outside)
    : m_text(text), m_tags(outside.Tags), m_always_bold(outside.Bold) {
    m_sizes.Values[0] = outside.Size;
    m_colors.Values[0] = outside.Tint;
}

bool TextReader::Next() {
    // Adjacent tags are consumed in one go. An unknown or unclosed tag leaves m_at in place, so
    // its '<' is returned as an ordinary character.
    while (m_tags && m_at < m_text.size() && m_text[m_at] == u'<' && ReadTag()) {
    }
    if (m_at >= m_text.size()) return false;
    m_begin = m_at;
    m_character = m_text[m_at++];
    // A surrogate without its partner is returned alone.
    const bool is_pair = IsHighSurrogate(m_character) && m_at < m_text.size() && IsLowSurrogate(m_text[m_at]);
    if (is_pair) m_character = JoinSurrogates(m_character, m_text[m_at++]);
    return true;
}

bool TextReader::ReadTag() {
    const size_t end = m_text.find(u'>', m_at);
    if (end == std::u16string_view::npos) return false;
    std::u16string_view inside = m_text.substr(m_at + 1, end - m_at - 1);
    bool known;
    if (inside.starts_with(u'/')) {
        known = Close(inside.substr(1));
    } else {
        // "size=20" splits at 4 into "size" and "20". Without '=' the whole text is the name and
        // the value is empty; the limits keep substr from throwing.
        const size_t equals = std::min(inside.find(u'='), inside.size());
        known = Open(inside.substr(0, equals), inside.substr(std::min(equals + 1, inside.size())));
    }
    if (known) m_at = end + 1;
    return known;
}

bool TextReader::Open(std::u16string_view name, std::u16string_view value) {
    if (name == u"b" || name == u"i") {
        if (!value.empty()) return false;
        ++(name == u"b" ? m_bold : m_italic);
        return true;
    }
    if (value.empty()) return false;
    if (name == u"color") {
        // An unreadable value still opens a level, with the current color repeated, so that the
        // closing tag does not end an outer one.
        m_colors.Open(ReadColor(value).value_or(m_colors.Top()));
    } else if (name == u"size") {
        const auto size = ReadValue<Limited<int, 0, LARGEST_SIZE>>(value);
        m_sizes.Open(size ? static_cast<float>(*size) : m_sizes.Top());
    } else {
        // A delay tag is recognized, and so skipped, but changes no style.
        return name == u"delay";
    }
    return true;
}

bool TextReader::Close(std::u16string_view name) {
    if (name == u"b") {
        // Surplus closing tags have no effect, and after two opening tags one closing tag leaves
        // the text bold.
        m_bold = std::max(0, m_bold - 1);
    } else if (name == u"i") {
        m_italic = std::max(0, m_italic - 1);
    } else if (name == u"color") {
        m_colors.Close();
    } else if (name == u"size") {
        m_sizes.Close();
    } else {
        return name == u"delay";
    }
    return true;
}
