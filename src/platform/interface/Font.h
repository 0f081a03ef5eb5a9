#pragma once

#include <cstdint>
#include <vector>

#include "platform/object/Types.h"

enum class eFontWeight { Regular, Bold };

/// The game's typeface. Measures are fractions of the text size, so they hold for every size.
class Font {
public:
    static constexpr float ASCENT = 0.88f, DESCENT = 0.12f;  ///< of a line, around its base line

    /// How far the next character stands.
    static float Advance(char32_t character, eFontWeight weight);

    /// One drawn character. `Ink` is its place around the point on the base line where it begins, in pixels, y upward.
    struct Drawing {
        Rect Ink;
        std::vector<uint8_t> White;  // RGBA rows from the top
    };
    static Drawing Draw(char32_t character, eFontWeight weight, int pixels);
};
