#pragma once

#include <memory>
#include <unordered_map>

#include "platform/interface/Font.h"
#include "platform/object/Types.h"

class Texture;

/// A picture that fills up with drawn characters and is shared by all texts.
/// A full one is replaced; texts keep the old one until they are built anew.
class GlyphSheet {
public:
    struct Glyph {
        Rect Ink;  ///< as in Font::Drawing; empty for a blank
        Rect Tex;
    };
    /// Stays from scene to scene, with what has been drawn.
    static const std::shared_ptr<GlyphSheet>& Current();
    /// From now on Current answers an empty one.
    static void Renew();

    GlyphSheet();
    /// Null when there is no room left.
    const Glyph* Find(char32_t character, eFontWeight weight, int pixels);
    const std::shared_ptr<Texture>& Picture() const { return m_picture; }

private:
    bool Place(int width, int height);

    std::shared_ptr<Texture> m_picture;
    std::unordered_map<uint64_t, Glyph> m_glyphs;
    int m_x = 1, m_y = 1, m_row_height = 0;  // where the next one goes
};
