#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Curve.h"
#include "platform/object/ForEach.h"
#include "platform/object/Types.h"

/// Each overload parses text from XML. On invalid text it returns false and leaves the value unchanged.

bool ParseField(std::string_view text, bool& value);  // yes, no, true, false, 1, 0
bool ParseField(std::string_view text, int& value);
bool ParseField(std::string_view text, int64_t& value);
bool ParseField(std::string_view text, uint32_t& value);
bool ParseField(std::string_view text, float& value);
bool ParseField(std::string_view text, double& value);
bool ParseField(std::string_view text, std::string& value);
bool ParseField(std::string_view text, std::u16string& value);
bool ParseField(std::string_view text, Vec2& value);  // "1 2"; a single number sets both
bool ParseField(std::string_view text, Vec3& value);  // z may be left out
bool ParseField(std::string_view text, Vec4& value);
bool ParseField(std::string_view text, Rect& value);
bool ParseField(std::string_view text, Color& value);  // #RRGGBB, #RRGGBBAA, or three or four floats
bool ParseField(std::string_view text, Curve& value);  // "0 0, 0.3 1, 1 0"; "ease" in front makes it smooth
bool ParseField(std::string_view text, std::vector<bool>& value);

/// A number, or a pair of numbers, that XML may only set from LEAST to MOST.
template <class T, int LEAST, int MOST>
struct Limited {
    T Value;
    constexpr Limited(T value = {}) : Value(value) {}
    constexpr operator T() const { return Value; }
};
template <class T, int LEAST, int MOST>
bool ParseField(std::string_view text, Limited<T, LEAST, MOST>& value) {
    const auto fits = [](auto number) { return number >= LEAST && number <= MOST; };
    T read{};
    if (!ParseField(text, read)) return false;
    if constexpr (std::is_same_v<T, Vec2>) {
        if (!fits(read.x) || !fits(read.y)) return false;
    } else if (!fits(read)) {
        return false;
    }
    value = read;
    return true;
}

/// An enumerator. XML may give its name, in any case, or its number.
struct EnumEntry {
    std::string_view Name;
    int64_t Value;
};
bool ParseEnum(std::string_view text, std::span<const EnumEntry> entries, int64_t& value);

/// Lists an enum's entries for XML. Put it after the enum, in the same namespace or as a `friend`.
#define ENUM_ENTRY(name) EnumEntry{#name, static_cast<int64_t>(Entries::name)},
#define ENUM(Type, ...)                                                             \
    inline std::span<const EnumEntry> EnumEntries(Type) {                           \
        using Entries = Type;                                                       \
        static constexpr EnumEntry ENTRIES[] = {FOR_EACH(ENUM_ENTRY, __VA_ARGS__)}; \
        return ENTRIES;                                                             \
    }

/// Compares two names, ignoring case.
bool SameName(std::string_view a, std::string_view b);
std::string_view Trim(std::string_view text);
/// Splits a text at commas or, if it has none, at white space.
std::vector<std::string_view> SplitList(std::string_view text);
