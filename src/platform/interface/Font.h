#pragma once

#include <cstdint>
#include <vector>

#include "platform/object/Types.h"

enum class eFontWeight { Regular, Bold };

/// The game's font. Metrics are fractions of the text size, so they apply to every size.
class Font {
public:
    static constexpr float ASCENT = 0.88f, DESCENT = 0.12f;  // above and below the baseline

    /// Returns the distance from this character to the next.
    static float Advance(char32_t character, eFontWeight weight);

    /// A rendered glyph. `Ink` is its rectangle relative to its origin on the baseline, in pixels, y upward.
    struct Drawing {
        Rect Ink;
        std::vector<uint8_t> White;  // RGBA rows from the top
    };
    static Drawing Draw(char32_t character, eFontWeight weight, int pixels);

    /// Copies of a glyph at equal angles on a circle, which together make its outline. The radius is in pixels.
    struct Ring {
        int Copies = 0;
        float Radius = 0;
        bool operator==(const Ring&) const = default;
    };
    /// Returns the copies of a glyph laid over each other.
    static Drawing Spread(const Drawing& glyph, Ring ring);
};
