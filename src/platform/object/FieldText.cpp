/*
 * Turns text into typed values and splits lists. The numeric overloads share ParseNumber, while
 * vectors, rectangles and float colours go through Numbers, which cuts the text up and hands each
 * piece to ParseNumber. Results are gathered in locals or checked first and stored last, which is
 * how a failed parse leaves the caller's value alone.
 */
#include "platform/object/FieldText.h"

#include <charconv>

#include "platform/object/Utf.h"

namespace {

constexpr std::string_view BLANKS = " \t\r\n";

char Lower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; }

template <class T>
bool ParseNumber(std::string_view text, T& value) {
    text = Trim(text);
    // std::from_chars accepts a minus sign but no plus sign, so a plus is dropped first.
    if (text.starts_with('+')) text.remove_prefix(1);
    T number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must use up the whole text: "12px" fails, and so does "1.5" for an integer. Empty
    // and out-of-range input gives an error code.
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // std::from_chars also reads "inf" and "nan" for floating types; neither may reach a field.
    if (!std::isfinite(static_cast<double>(number))) return false;
    value = number;
    return true;
}

/// Parses a list of numbers. Returns their count, or -1 if there are too many or one is invalid.
int Numbers(std::string_view text, std::span<float> into) {
    int count = 0;
    for (text = Trim(text); !text.empty(); text = Trim(text)) {
        const size_t end = std::min(text.find_first_of(" \t\r\n,"), text.size());
        // The count is tested first, so a surplus number is never written past the end of `into`.
        if (count == static_cast<int>(into.size()) || !ParseNumber(text.substr(0, end), into[count++])) return -1;
        // A comma goes only with the number it directly follows. "1 2", "1,2" and "1, 2" each give
        // two numbers; "1,,2" fails, because the second piece is empty.
        text.remove_prefix(std::min(end + (end < text.size() && text[end] == ',' ? 1 : 0), text.size()));
    }
    return count;
}

}  // namespace

// The result is a view into the caller's characters and lives only as long as they do. Text of
// blanks alone gives an empty view.
std::string_view Trim(std::string_view text) {
    const size_t first = text.find_first_not_of(BLANKS);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(BLANKS) - first + 1);
}

bool SameName(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, [](char x, char y) { return Lower(x) == Lower(y); });
}

std::vector<std::string_view> SplitList(std::string_view text) {
    std::vector<std::string_view> pieces;
    // The separator is chosen once for the whole text, so "a b, c" gives "a b" and "c". "a,,b"
    // keeps an empty middle piece, but a comma at the end adds none.
    const bool commas = text.find(',') != std::string_view::npos;
    for (text = Trim(text); !text.empty();) {
        const size_t end = std::min(commas ? text.find(',') : text.find_first_of(BLANKS), text.size());
        pieces.push_back(Trim(text.substr(0, end)));
        text = Trim(text.substr(std::min(end + 1, text.size())));
    }
    return pieces;
}

bool ParseField(std::string_view text, bool& value) {
    text = Trim(text);
    for (const std::string_view yes : {"yes", "true", "1"}) {
        if (SameName(text, yes)) return value = true;
    }
    for (const std::string_view no : {"no", "false", "0"}) {
        if (SameName(text, no)) {
            value = false;
            return true;
        }
    }
    return false;
}

bool ParseField(std::string_view text, int& value) { return ParseNumber(text, value); }
bool ParseField(std::string_view text, int64_t& value) { return ParseNumber(text, value); }
bool ParseField(std::string_view text, uint32_t& value) { return ParseNumber(text, value); }
bool ParseField(std::string_view text, float& value) { return ParseNumber(text, value); }
bool ParseField(std::string_view text, double& value) { return ParseNumber(text, value); }

bool ParseField(std::string_view text, std::string& value) {
    // Text is taken as it stands, with its outer blanks.
    value = text;
    return true;
}

bool ParseField(std::string_view text, std::u16string& value) {
    auto converted = Utf16(text);
    if (!converted) return false;
    value = std::move(*converted);
    return true;
}

bool ParseField(std::string_view text, Vec2& value) {
    float n[2];
    const int count = Numbers(text, n);
    if (count < 1) return false;
    // With one number, count - 1 is 0, so "3" gives {3, 3}; "1 2" gives {1, 2}.
    value = {n[0], n[count - 1]};
    return true;
}

bool ParseField(std::string_view text, Vec3& value) {
    // The zeros supply z when only two numbers are given.
    float n[3] = {};
    if (Numbers(text, n) < 2) return false;
    value = {n[0], n[1], n[2]};
    return true;
}

bool ParseField(std::string_view text, Vec4& value) {
    float n[4];
    if (Numbers(text, n) != 4) return false;
    value = {n[0], n[1], n[2], n[3]};
    return true;
}

bool ParseField(std::string_view text, Rect& value) {
    float n[4];
    if (Numbers(text, n) != 4) return false;
    value = {n[0], n[1], n[2], n[3]};
    return true;
}

bool ParseField(std::string_view text, Color& value) {
    text = Trim(text);
    if (!text.starts_with('#')) {
        // Alpha stays 1 when only three numbers are given.
        float n[4] = {0, 0, 0, 1};
        if (Numbers(text, n) < 3) return false;
        value = {n[0], n[1], n[2], n[3]};
        return true;
    }
    text.remove_prefix(1);
    uint32_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, 16);
    // Hex parsing takes any number of digits that fits, so the length is checked as well.
    if (error != std::errc() || end != text.data() + text.size() || (text.size() != 6 && text.size() != 8))
        return false;
    // Six digits get an opaque alpha byte: "#FF8000" becomes 0xFF8000FF, which splits into 1,
    // 128/255, 0 and 1.
    if (text.size() == 6) number = number << 8 | 0xFF;
    const auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255.0f; };
    value = {part(24), part(16), part(8), part(0)};
    return true;
}

bool ParseField(std::string_view text, Curve& value) {
    text = Trim(text);
    const bool smooth = text.starts_with("ease");
    if (smooth) text.remove_prefix(4);
    std::vector<Curve::Key> keys;
    while (!(text = Trim(text)).empty()) {
        // Commas separate keys here, so each piece must hold exactly a pair split by blanks.
        const size_t end = std::min(text.find(','), text.size());
        float n[2];
        if (Numbers(text.substr(0, end), n) != 2) return false;
        keys.push_back({n[0], n[1]});
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    value = Curve(std::move(keys), smooth);
    return true;
}

bool ParseField(std::string_view text, std::vector<bool>& value) {
    std::vector<bool> found;
    for (const std::string_view piece : SplitList(text)) {
        bool one;
        if (!ParseField(piece, one)) return false;
        found.push_back(one);
    }
    value = std::move(found);
    return true;
}

bool ParseEnum(std::string_view text, std::span<const EnumEntry> entries, int64_t& value) {
    text = Trim(text);
    // Names are tried before numbers. A number is not compared with the entries, so one that no
    // entry has is accepted too.
    for (const EnumEntry& entry : entries) {
        if (SameName(entry.Name, text)) {
            value = entry.Value;
            return true;
        }
    }
    return ParseNumber(text, value);
}
