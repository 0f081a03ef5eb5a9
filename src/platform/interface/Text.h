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

/// Written text. Widths come from the nominal size, so no layout depends on the window.
/// Tags: <color=name or #RRGGBB[AA]>, <size=n>, <b>, <i>, <delay=n>, with closing ones. They have no width.
class Text : public Graphic {
public:
    using Component::Get;
    Text() { TakesPointer = false; }

    void Set(std::u16string_view text);  ///< setting the same text again costs nothing
    const std::u16string& Get() const { return m_text; }
    void SetSize(int size);
    int Size() const { return m_size; }
    void SetAlign(eTextAlign align);
    eTextAlign Align() const { return m_align; }
    void SetLineSpacing(float factor);
    void SetWrap(bool wrap);  ///< else the text overflows
    void SetTags(bool tags);

    /// The widest line without wrapping; right at once after Set.
    float PreferredWidth() const { return PreferredWidth(m_text); }
    /// Wrapped at the rectangle's present width, so set that first.
    float PreferredHeight() const { return PreferredHeight(m_text); }
    float PreferredWidth(std::u16string_view text) const;
    float PreferredHeight(std::u16string_view text) const;

    /// How an authored text id becomes a text in a language. Without it the authored text stays.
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
    void DrawOutline(DrawBatch& batch, const RoundOutline& outline, const Affine& to_world, Color tint) const;

    std::u16string m_text;
    int m_text_id = -1;
    Limited<int, 0, TextReader::LARGEST_SIZE> m_size = 32;
    eTextAlign m_align = eTextAlign::UpperLeft;
    float m_line_spacing = 1;
    bool m_wrap = false, m_tags = true, m_bold = false;

    // What the mesh was built with.
    std::shared_ptr<GlyphSheet> m_sheet;
    Mesh m_plain;  // the same characters without colours, for the outline
    Color m_built_color;
    int m_pixels = 0;  // of a character of the nominal size
};
