/*
 * Converts text between UTF-8 and UTF-16 one character at a time, with an Append for each target
 * encoding. Utf16 gives up at the first invalid sequence, while Utf8 replaces what it can't pair.
 */
#include "platform/object/Utf.h"

namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;

void Append(std::u16string& out, char32_t c) {
    if (c < 0x10000) {
        out += static_cast<char16_t>(c);
        return;
    }
    c -= 0x10000;
    // U+1F600 leaves 0xF600 after the subtraction; its upper bits 0x3D give 0xD83D and its lower
    // ten bits 0x200 give 0xDE00.
    out += static_cast<char16_t>(0xD800 + (c >> 10));
    out += static_cast<char16_t>(0xDC00 + (c & 0x3FF));
}

void Append(std::string& out, char32_t c) {
    if (c < 0x80) {
        out += static_cast<char>(c);
        return;
    }
    const int tail = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    static constexpr int LEAD[] = {0, 0xC0, 0xE0, 0xF0};
    out += static_cast<char>(LEAD[tail] | (c >> (6 * tail)));
    for (int i = tail - 1; i >= 0; --i) out += static_cast<char>(0x80 | ((c >> (6 * i)) & 0x3F));
}

}  // namespace

std::optional<std::u16string> Utf16(std::string_view utf8) {
    std::u16string out;
    out.reserve(utf8.size());
    for (size_t i = 0; i < utf8.size();) {
        const auto lead = static_cast<unsigned char>(utf8[i++]);
        if (lead < 0x80) {
            out += static_cast<char16_t>(lead);
            continue;
        }
        const int tail = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : 1;
        // Leads below 0xC2 are stray tail bytes or overlong forms. The length is checked here,
        // before the loop reads the tail.
        if (lead < 0xC2 || lead > 0xF4 || i + tail > utf8.size()) return std::nullopt;
        char32_t c = lead & (0x3F >> tail);
        for (int n = 0; n < tail; ++n) {
            const auto byte = static_cast<unsigned char>(utf8[i++]);
            if ((byte & 0xC0) != 0x80) return std::nullopt;
            c = c << 6 | (byte & 0x3F);
        }
        static constexpr char32_t LEAST[] = {0, 0x80, 0x800, 0x10000};
        // Rejects characters written with too many bytes: E0 80 AF decodes to 0x2F, below the
        // 0x800 that three bytes must reach.
        if (c < LEAST[tail] || c > 0x10FFFF || IsSurrogate(c)) return std::nullopt;
        Append(out, c);
    }
    return out;
}

std::string Utf8(std::u16string_view utf16) {
    std::string out;
    out.reserve(utf16.size());
    for (size_t i = 0; i < utf16.size(); ++i) {
        const char16_t c = utf16[i];
        if (IsHighSurrogate(c) && i + 1 < utf16.size() && IsLowSurrogate(utf16[i + 1])) {
            Append(out, JoinSurrogates(c, utf16[++i]));
        } else {
            Append(out, IsSurrogate(c) ? REPLACEMENT : char32_t(c));
        }
    }
    return out;
}
