#pragma once

#include <memory>
#include <unordered_map>

#include "platform/interface/Font.h"
#include "platform/object/Types.h"

class Texture;

/// A texture atlas of rendered glyphs, shared by all texts.
/// A full one is replaced; texts keep the old one until they are rebuilt.
class GlyphSheet {
public:
    struct Glyph {
        Rect Ink;  // as in Font::Drawing; empty for a space
        Rect Tex;
    };
    /// Returns the sheet in use. It survives scene changes.
    static const std::shared_ptr<GlyphSheet>& Current();
    /// Replaces the current sheet with an empty one.
    static void Renew();

    GlyphSheet();
    /// Returns a glyph, rendering it if necessary, or null if the sheet is full. With a ring it returns the glyph's
    /// outline.
    const Glyph* Find(char32_t character, eFontWeight weight, int pixels, Font::Ring ring = {});
    const std::shared_ptr<Texture>& Picture() const { return m_picture; }

private:
    bool Place(int width, int height);

    std::shared_ptr<Texture> m_picture;
    std::unordered_map<uint64_t, Glyph> m_glyphs;
    int m_x = 1, m_y = 1, m_row_height = 0;  // where the next glyph goes
};
