#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The text as UTF-16; none when the bytes are no valid UTF-8.
std::optional<std::u16string> Utf16(std::string_view utf8);

/// The text as UTF-8; half a surrogate pair becomes U+FFFD.
std::string Utf8(std::u16string_view utf16);
