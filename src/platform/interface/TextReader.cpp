#include "platform/interface/TextReader.h"

#include <algorithm>
#include <optional>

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

std::optional<uint32_t> Number(std::u16string_view digits, uint32_t base) {
    if (digits.empty() || digits.size() > 8) return std::nullopt;
    uint32_t number = 0;
    for (char16_t c : digits) {
        const uint32_t digit = c >= u'0' && c <= u'9'   ? c - u'0'
                               : c >= u'a' && c <= u'f' ? c - u'a' + 10u
                               : c >= u'A' && c <= u'F' ? c - u'A' + 10u
                                                        : base;
        if (digit >= base) return std::nullopt;
        number = number * base + digit;
    }
    return number;
}

std::optional<Color> ReadColor(std::u16string_view text) {
    if (!text.starts_with(u'#')) {
        const auto named = std::ranges::find(NAMED_COLORS, text, &NamedColor::Name);
        return named == NAMED_COLORS.end() ? std::nullopt : std::optional(named->Value);
    }
    const auto digits = text.substr(1);
    auto number = Number(digits, 16);
    if (!number || (digits.size() != 6 && digits.size() != 8)) return std::nullopt;
    if (digits.size() == 6) number = *number << 8 | 0xFF;
    const auto part = [&](int shift) { return static_cast<float>(*number >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

}  // namespace

TextReader::TextReader(std::u16string_view text, const Style& outside)
    : m_text(text), m_tags(outside.Tags), m_always_bold(outside.Bold) {
    m_sizes.Values[0] = outside.Size;
    m_colors.Values[0] = outside.Tint;
}

bool TextReader::Next() {
    while (m_tags && m_at < m_text.size() && m_text[m_at] == u'<' && ReadTag()) {
    }
    if (m_at >= m_text.size()) return false;
    m_begin = m_at;
    m_character = m_text[m_at++];
    const bool is_pair = m_character >= 0xD800 && m_character < 0xDC00 && m_at < m_text.size() &&
                         m_text[m_at] >= 0xDC00 && m_text[m_at] < 0xE000;
    if (is_pair) m_character = 0x10000 + ((m_character - 0xD800) << 10) + (m_text[m_at++] - 0xDC00u);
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
        m_colors.Open(ReadColor(value).value_or(m_colors.Top()));
    } else if (name == u"size") {
        const auto size = Number(value, 10);
        m_sizes.Open(size ? static_cast<float>(*size) : m_sizes.Top());
    } else {
        return name == u"delay";
    }
    return true;
}

bool TextReader::Close(std::u16string_view name) {
    if (name == u"b") {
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
