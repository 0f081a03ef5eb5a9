/*
 * Renders glyphs on demand into one square texture and remembers where each lies. Find looks a
 * glyph up by a key packed from all its properties; on a miss it draws the glyph, reserves room
 * through Place, uploads the pixels and stores both rectangles. Current keeps one sheet for
 * everybody and makes a new one after Renew or when the screen context changes, so texture
 * coordinates are valid only with the sheet that gave them.
 */
#include "platform/interface/GlyphSheet.h"

#include <cmath>
#include <utility>

#include "platform/draw/Screen.h"
#include "platform/draw/Texture.h"

namespace {

constexpr int SIDE = 2048;
constexpr int GAP = 1;       // keeps smoothing from bleeding into the next glyph
constexpr float RIM = 0.5f;  // margin around the ink, so that edges are smoothed too
std::shared_ptr<GlyphSheet> s_current;
int s_context = 0;  // the Screen::Context that the sheet was made in

/// The radius of an outline is rounded to this share of a pixel, so that similar ones are rendered only once.
constexpr float RADIUS_STEP = 1.0f / 8;
constexpr long MOST_RADIUS_STEPS = 0xFFF;
constexpr int MOST_COPIES = 0xFF;

// The fields must not overlap: the weight has bit 32, the size bits 33 to 43 (so it must stay
// below 2048), the copies 44 to 51 and the radius steps 52 to 63.
uint64_t KeyOfGlyph(char32_t character, eFontWeight weight, int pixels, int copies, long radius_steps) {
    return character | static_cast<uint64_t>(weight) << 32 | static_cast<uint64_t>(pixels) << 33 |
           static_cast<uint64_t>(copies) << 44 | static_cast<uint64_t>(radius_steps) << 52;
}

}  // namespace

const std::shared_ptr<GlyphSheet>& GlyphSheet::Current() {
    const int context = Screen::Context();
    if (std::exchange(s_context, context) != context || !s_current) s_current = std::make_shared<GlyphSheet>();
    return s_current;
}

void GlyphSheet::Renew() { s_current.reset(); }

GlyphSheet::GlyphSheet() : m_picture(std::make_shared<Texture>(SIDE, SIDE, std::span<const uint8_t>())) {
    m_picture->Name = "glyphs";
}

bool GlyphSheet::Place(int width, int height) {
    // Rows fill from left to right and are as high as their tallest glyph. At m_x = 2000 a width
    // of 60 would end at 2060, so a new row starts.
    if (m_x + width > SIDE) {
        m_x = GAP;
        m_y += std::exchange(m_row_height, 0);
    }
    if (width > SIDE || m_y + height > SIDE) return false;
    m_row_height = std::max(m_row_height, height);
    return true;
}

const GlyphSheet::Glyph* GlyphSheet::Find(char32_t character, eFontWeight weight, int pixels, Font::Ring ring) {
    const int copies = std::clamp(ring.Copies, 0, MOST_COPIES);
    // A radius of 2.3 is 18.4 steps, so it becomes 18 and is drawn as 2.25.
    const long steps = std::clamp(std::lround(ring.Radius / RADIUS_STEP), 0L, MOST_RADIUS_STEPS);
    const uint64_t key = KeyOfGlyph(character, weight, pixels, copies, steps);
    const auto known = m_glyphs.find(key);
    if (known != m_glyphs.end()) return &known->second;
    Font::Drawing drawing = Font::Draw(character, weight, pixels);
    if (copies > 0) drawing = Font::Spread(drawing, {copies, static_cast<float>(steps) * RADIUS_STEP});
    const int width = static_cast<int>(drawing.Ink.width), height = static_cast<int>(drawing.Ink.height);
    Glyph glyph{drawing.Ink, {}};
    if (width > 0) {
        // Nothing is stored on failure, so the same glyph is tried again at the next call.
        if (!Place(width + GAP, height + GAP)) return nullptr;
        m_picture->Update(m_x, m_y, width, height, drawing.White);
        constexpr float PIXEL = 1.0f / SIDE;
        const auto with_rim = [](float x, float y, const Rect& ink) {
            return Rect{x - RIM, y - RIM, ink.width + 2 * RIM, ink.height + 2 * RIM};
        };
        glyph.Ink = with_rim(drawing.Ink.x, drawing.Ink.y, drawing.Ink);
        // m_y counts down from the top but texture coordinates run upward: with m_y = 1 and a
        // height of 20, the lower edge is at 2027.
        const Rect tex = with_rim(static_cast<float>(m_x), static_cast<float>(SIDE - m_y - height), drawing.Ink);
        glyph.Tex = {tex.x * PIXEL, tex.y * PIXEL, tex.width * PIXEL, tex.height * PIXEL};
        m_x += width + GAP;
    }
    // Glyphs without ink are stored too, which saves drawing them again. Map elements stay put
    // when the map grows, so the pointer lasts as long as the sheet.
    return &(m_glyphs[key] = glyph);
}
