#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "platform/interface/Graphic.h"
#include "platform/interface/RoundOutline.h"
#include "platform/interface/TextReader.h"

class GlyphSheet;

enum class eTextAlign {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
ENUM(eTextAlign, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

/// Draws text. Widths are measured at the nominal size, so layout does not depend on the window.
/// Tags: <color=name or #RRGGBB[AA]>, <size=n>, <b>, <i>, <delay=n> and their closing tags. They have no width.
class Text : public Graphic {
public:
    using Component::Get;
    Text() { TakesPointer = false; }

    /// Sets the text. Setting the same text again costs nothing.
    void Set(std::u16string_view text);
    const std::u16string& Get() const { return m_text; }
    void SetSize(int size);
    int Size() const { return m_size; }
    void SetAlign(eTextAlign align);
    eTextAlign Align() const { return m_align; }
    void SetLineSpacing(float factor);
    /// Turns line wrapping on or off. Without it the text overflows.
    void SetWrap(bool wrap);
    void SetTags(bool tags);

    /// Returns the width of the widest line without wrapping. It is valid immediately after Set.
    float PreferredWidth() const { return PreferredWidth(m_text); }
    /// Returns the height when wrapped at the rectangle's current width, so set the width first.
    float PreferredHeight() const { return PreferredHeight(m_text); }
    float PreferredWidth(std::u16string_view text) const;
    float PreferredHeight(std::u16string_view text) const;

    /// Translates a template's text id into a language. Without a lookup the template's own text stays.
    using Lookup = std::function<std::u16string(int id, int language)>;
    static void SetLookup(Lookup lookup);
    static void SetLanguage(int language);

    void Draw(DrawBatch& batch, const Affine& to_world, Color tint) override;
    std::shared_ptr<Texture> MainTexture() const override;
    FIELDS(m_text, m_text_id, m_size, m_align, m_line_spacing, m_wrap, m_tags, m_bold)

protected:
    void OnCreate() override;
    void BuildMesh(Mesh& mesh) override;

private:
    struct Line {
        size_t Begin;  // index of its first character
        float Width, Size;
    };
    template <class V>
    void Change(V& field, V value);
    TextReader Read(std::u16string_view text) const;
    const std::vector<Line>& BreakLines(std::u16string_view text, float most_width) const;
    float HeightOf(const std::vector<Line>& lines) const;
    bool TryBuild(Mesh& mesh);

    std::u16string m_text;
    int m_text_id = -1;
    Limited<int, 0, TextReader::LARGEST_SIZE> m_size = 32;
    eTextAlign m_align = eTextAlign::UpperLeft;
    float m_line_spacing = 1;
    bool m_wrap = false, m_tags = true, m_bold = false;

    // What the mesh was built with.
    std::shared_ptr<GlyphSheet> m_sheet;
    Font::Ring m_ring;  // of the outline; its radius is in local units
    Mesh m_outline;
    Color m_built_color;
    int m_pixels = 0;  // pixel size of a glyph at the nominal size
};
