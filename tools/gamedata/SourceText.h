#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

/// Throws a mistake in a source. Whoever reads the source catches it and adds the place.
[[noreturn]] inline void Fail(const std::string& problem) { throw std::runtime_error(problem); }

/// Returns a text without the byte order mark that some editors and spreadsheets put at the start of a file.
inline std::string_view WithoutByteOrderMark(std::string_view text) {
    constexpr std::string_view MARK = "\xEF\xBB\xBF";
    return text.starts_with(MARK) ? text.substr(MARK.size()) : text;
}
