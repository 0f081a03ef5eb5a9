/*
 * Measures characters and turns them into white pixel images whose alpha holds the shape. Each
 * weight is loaded once and opened twice: one handle stays at a fixed size for widths, while the
 * other is resized as drawing demands. Draw crops a glyph to its ink and places it relative to the
 * baseline; Spread takes that result and widens it into a ring of overlapping copies. If a font
 * cannot be opened, widths are 0 and drawings are empty.
 */
#include "platform/interface/Font.h"

#include <SDL_ttf.h>

#include <array>
#include <cmath>
#include <memory>
#include <numbers>
#include <string>
#include <unordered_map>

#include "platform/asset/Assets.h"
#include "platform/device/Log.h"
#include "platform/object/Component.h"

namespace {

// In the order of eFontWeight's values, which FaceOf uses as indices.
constexpr std::array FILES = {"Font/BIZUDPGothic-Regular.ttf", "Font/BIZUDPGothic-Bold.ttf"};
constexpr int MEASURING_SIZE = 1000;  // the font's own units, so nothing is rounded

struct Closer {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};

/// One weight of the font.
struct Face {
    explicit Face(const char* file) {
        TTF_Init();
        auto bytes = Assets::Bytes(file);
        if (!bytes) {
            Log::Line(std::string("font is missing: ") + file);
            return;
        }
        Bytes = std::move(*bytes);
        Measuring = Open(MEASURING_SIZE);
        Drawing = Open(MEASURING_SIZE);
    }
    std::unique_ptr<TTF_Font, Closer> Open(int size) const {
        // The 1 hands the stream to SDL_ttf, which closes it together with the font. The stream
        // reads from Bytes without copying them.
        TTF_Font* font = TTF_OpenFontRW(SDL_RWFromConstMem(Bytes.data(), static_cast<int>(Bytes.size())), 1, size);
        if (font) TTF_SetFontHinting(font, TTF_HINTING_NONE);
        return std::unique_ptr<TTF_Font, Closer>(font);
    }

    // Both fonts read from this memory while they are open. Members are destroyed in reverse
    // order, so it must stay declared before them.
    std::vector<uint8_t> Bytes;
    std::unique_ptr<TTF_Font, Closer> Measuring, Drawing;
    std::unordered_map<char32_t, float> Advances;
    // The size last set on Drawing, so that Draw resizes the font only when another size is
    // wanted.
    int DrawingSize = MEASURING_SIZE;
};

/// Both weights are read together, with the first text of the start, so that no later frame has to wait for one.
Face& FaceOf(eFontWeight weight) {
    static Face faces[] = {Face(FILES[0]), Face(FILES[1])};
    return faces[static_cast<size_t>(weight)];
}

struct Box {
    int Left, Top, Right, Bottom;
};

uint8_t AlphaAt(const SDL_Surface& surface, int x, int y) {
    // The pitch counts bytes and can exceed the width times 4, so rows are not found by counting
    // pixels.
    const auto* row = static_cast<const uint8_t*>(surface.pixels) + static_cast<ptrdiff_t>(y) * surface.pitch;
    return static_cast<uint8_t>(reinterpret_cast<const uint32_t*>(row)[x] >> 24);
}

// Right and Bottom are exclusive: ink in columns 2 to 4 gives 2 and 5, a width of 3. Without ink,
// Right stays 0 and is not above Left, which Draw checks.
Box InkOf(const SDL_Surface& surface) {
    Box ink{surface.w, surface.h, 0, 0};
    for (int y = 0; y < surface.h; ++y) {
        for (int x = 0; x < surface.w; ++x) {
            if (AlphaAt(surface, x, y) == 0) continue;
            ink = {std::min(ink.Left, x), std::min(ink.Top, y), std::max(ink.Right, x + 1), y + 1};
        }
    }
    return ink;
}

}  // namespace

float Font::Advance(char32_t character, eFontWeight weight) {
    Face& face = FaceOf(weight);
    const auto known = face.Advances.find(character);
    if (known != face.Advances.end()) return known->second;
    int advance = 0;
    if (face.Measuring)
        TTF_GlyphMetrics32(face.Measuring.get(), character, nullptr, nullptr, nullptr, nullptr, &advance);
    // Stored as a fraction of the font size: 500 units become 0.5, or 20 pixels at size 40. A
    // failed lookup is stored as 0 too and not tried again.
    return face.Advances[character] = static_cast<float>(advance) / MEASURING_SIZE;
}

Font::Drawing Font::Draw(char32_t character, eFontWeight weight, int pixels) {
    Face& face = FaceOf(weight);
    TTF_Font* font = face.Drawing.get();
    if (!font) return {};
    if (std::exchange(face.DrawingSize, pixels) != pixels) TTF_SetFontSize(font, pixels);
    int left = 0, top = 0;
    TTF_GlyphMetrics32(font, character, &left, nullptr, nullptr, &top, nullptr);
    const std::unique_ptr<SDL_Surface, Closer> surface(
        TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255}));
    if (!surface) return {};
    const Box ink = InkOf(*surface);
    // A space has no ink and ends here.
    if (ink.Right <= ink.Left) return {};
    // SDL_ttf shifts a glyph that reaches beyond its cell; undo that.
    const int start = std::max(0, -left), base = std::max(TTF_FontAscent(font), top);
    const int width = ink.Right - ink.Left, height = ink.Bottom - ink.Top;
    // The position counts from the pen on the baseline, with y upward. For a left bearing of -2,
    // start is 2, and ink in column 0 lands at x = -2. With a base of 33 and an ink bottom of 40,
    // y is -7, below the baseline.
    Drawing drawing{{static_cast<float>(ink.Left - start), static_cast<float>(base - ink.Bottom),
                     static_cast<float>(width), static_cast<float>(height)},
                    std::vector<uint8_t>(static_cast<size_t>(width) * static_cast<size_t>(height) * 4, 255)};
    // The alpha byte of the first pixel; the colour bytes keep their 255.
    size_t at = 3;
    for (int y = ink.Top; y < ink.Bottom; ++y) {
        for (int x = ink.Left; x < ink.Right; ++x, at += 4) drawing.White[at] = AlphaAt(*surface, x, y);
    }
    return drawing;
}

Font::Drawing Font::Spread(const Drawing& glyph, Ring ring) {
    if (glyph.White.empty()) return {};
    // Rounded up to whole pixels so that the outermost copy fits. A radius of 1.5 gives a rim of
    // 2, and a glyph of 10 x 12 grows to 14 x 16.
    const float rim = std::ceil(ring.Radius);
    const Rect ink{glyph.Ink.x - rim, glyph.Ink.y - rim, glyph.Ink.width + 2 * rim, glyph.Ink.height + 2 * rim};
    const auto width = static_cast<size_t>(ink.width), height = static_cast<size_t>(ink.height);

    // With a wide empty margin, every copy can be read without asking where the glyph ends.
    const auto margin = 2 * static_cast<size_t>(rim), ink_width = static_cast<size_t>(glyph.Ink.width);
    // Offsets lie between 0 and twice the rim, which is the margin. The extra column and row serve
    // the reads at x + 1 and in the lower row.
    const size_t pitch = width + margin + 1;
    std::vector<float> alpha(pitch * (height + margin + 1));
    for (size_t i = 0; i < glyph.White.size() / 4; ++i) {
        alpha[(margin + i / ink_width) * pitch + margin + i % ink_width] = glyph.White[i * 4 + 3] / 255.0f;
    }

    // The share of each pixel that no copy covers yet. Two copies of alpha 0.5 leave 0.5 * 0.5 =
    // 0.25, so the result is 0.75, stored as 191. With no copies it stays 1 and the image is
    // transparent.
    std::vector<float> uncovered(width * height, 1);
    for (int copy = 0; copy < ring.Copies; ++copy) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(copy) / static_cast<float>(ring.Copies);
        const Vec2 from{rim - std::cos(angle) * ring.Radius, rim + std::sin(angle) * ring.Radius};  // y downward
        const Vec2 between{from.x - std::floor(from.x), from.y - std::floor(from.y)};
        for (size_t y = 0; y < height; ++y) {
            const float* const upper = &alpha[(y + static_cast<size_t>(from.y)) * pitch + static_cast<size_t>(from.x)];
            const float* const lower = upper + pitch;
            for (size_t x = 0; x < width; ++x) {
                // Blends four neighbouring pixels by the fraction of the offset, so copies can sit
                // between whole pixels.
                uncovered[y * width + x] *= 1 - Lerp(Lerp(upper[x], upper[x + 1], between.x),
                                                     Lerp(lower[x], lower[x + 1], between.x), between.y);
            }
        }
    }
    Drawing spread{ink, std::vector<uint8_t>(uncovered.size() * 4, 255)};
    for (size_t i = 0; i < uncovered.size(); ++i) {
        spread.White[i * 4 + 3] = static_cast<uint8_t>((1 - uncovered[i]) * 255 + 0.5f);
    }
    return spread;
}
