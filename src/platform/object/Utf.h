#pragma once

#include <optional>
#include <string>
#include <string_view>

/// UTF-16 writes a character above U+FFFF as a high surrogate and then a low one.
constexpr bool IsHighSurrogate(char32_t c) { return c >= 0xD800 && c < 0xDC00; }
constexpr bool IsLowSurrogate(char32_t c) { return c >= 0xDC00 && c < 0xE000; }
constexpr bool IsSurrogate(char32_t c) { return IsHighSurrogate(c) || IsLowSurrogate(c); }
constexpr char32_t JoinSurrogates(char32_t high, char32_t low) {
    return 0x10000 + ((high - 0xD800) << 10) + (low - 0xDC00);
}

/// Converts to UTF-16. Returns nullopt for invalid UTF-8.
std::optional<std::u16string> Utf16(std::string_view utf8);

/// Converts to UTF-8. An unpaired surrogate becomes U+FFFD.
std::string Utf8(std::u16string_view utf16);
