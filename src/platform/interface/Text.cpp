/*
 * Breaks a string into lines, turns it into glyph quads and draws them, with an optional outline
 * behind. BreakLines serves both measuring and building, so preferred sizes and the drawn layout
 * agree. Draw works out the pixel size and outline from the current transform, marks the mesh
 * dirty if either differs from what was built, and then submits the shape. Glyphs come from a
 * shared sheet that can be replaced, so each text remembers the sheet its mesh refers to.
 */
#include "platform/interface/Text.h"

#include "platform/draw/DrawBatch.h"
#include "platform/interface/GlyphSheet.h"

COMPONENT(Text)
COMPONENT(RoundOutline)

namespace {

constexpr float ANY_WIDTH = 1e9f;
constexpr float ROUNDING = 0.01f;  // tolerance, so that a text fits a rectangle of its own width
constexpr float SLANT = 0.2f;      // of italics
constexpr int PIXEL_STEP = 4, MOST_PIXELS = 256;

Text::Lookup s_lookup;
int s_language = 0;

// Rounds up to a multiple of PIXEL_STEP, so that nearby sizes share glyphs: 33 gives 36, while
// 32.02 still gives 32 thanks to ROUNDING. The result stays within 4 to 256.
int PixelsFor(float size) {
    const int steps = static_cast<int>(std::ceil(size / PIXEL_STEP - ROUNDING));
    return std::clamp(steps * PIXEL_STEP, PIXEL_STEP, MOST_PIXELS);
}

/// Returns true for CJK characters, between which a line may break without a space.
bool IsWide(char32_t c) { return c >= 0x2E80; }

/// Moves an upright text to whole pixels, so that it stays sharp.
Affine OnPixels(Affine place, const DrawBatch& batch) {
    // Rotated or skewed texts have no common pixel grid to snap to, so they stay as they are.
    if (place.xy != 0 || place.yx != 0) return place;
    const float unit = batch.PixelsPerUnit();
    // Round at just under a half, or the camera's rounding errors would make texts jitter.
    const auto snap = [unit](float at, float start) { return start + std::floor((at - start) * unit + 0.48f) / unit; };
    place.x0 = snap(place.x0, batch.View().x);
    place.y0 = snap(place.y0, batch.View().y);
    return place;
}

/// Adds a glyph's quad. `unit` is the size of one of its pixels.
void AddGlyph(Mesh& mesh, const GlyphSheet::Glyph& glyph, Vec2 origin, float unit, Color tint, bool italic) {
    const Rect& ink = glyph.Ink;
    if (ink.width <= 0) return;
    mesh.AddQuad({origin.x + ink.x * unit, origin.y + ink.y * unit, ink.width * unit, ink.height * unit}, glyph.Tex,
                 tint);
    if (!italic) return;
    // The quad just added is the last four vertices. Each corner shifts in proportion to its
    // height over the origin: 10 units above moves 2 to the right, and below it moves left.
    for (Vertex& corner : std::span(mesh.Vertices).last(4)) corner.Pos.x += (corner.Pos.y - origin.y) * SLANT;
}

}  // namespace

void Text::SetLookup(Lookup lookup) { s_lookup = std::move(lookup); }
void Text::SetLanguage(int language) { s_language = language; }

void Text::OnCreate() {
    // The lookup is applied only on creation, so a later SetLookup or SetLanguage does not alter
    // texts that already exist. A negative id keeps the template's text.
    if (m_text_id >= 0 && s_lookup) Set(s_lookup(m_text_id, s_language));
}

void Text::Set(std::u16string_view text) {
    if (text == m_text) return;
    m_text = text;
    SetDirty();
}

template <class V>
void Text::Change(V& field, V value) {
    if (field == value) return;
    field = value;
    SetDirty();
}

void Text::SetSize(int size) { Change(m_size.Value, size); }
void Text::SetAlign(eTextAlign align) { Change(m_align, align); }
void Text::SetLineSpacing(float factor) { Change(m_line_spacing, factor); }
void Text::SetWrap(bool wrap) { Change(m_wrap, wrap); }
void Text::SetTags(bool tags) { Change(m_tags, tags); }

TextReader Text::Read(std::u16string_view text) const {
    // The alpha is left out of the glyph tints and applied in Draw, so fading a text does not
    // rebuild its mesh.
    return {text, {static_cast<float>(m_size), m_tags, m_bold, GetColor().WithAlpha(1)}};
}

// Fills one buffer shared by all texts, so the result is valid only until the next call. With a
// limit of 10 and every character 3 wide, "ab cd" first reaches width 9 with its space. Then c
// does not fit, so the line ends with width 6 and the next one begins at index 3.
const std::vector<Text::Line>& Text::BreakLines(std::u16string_view text, float most_width) const {
    static std::vector<Line> lines;  // reused to avoid allocations
    lines.clear();
    const auto nominal = static_cast<float>(m_size);
    Line line{0, 0, 0};
    Line rest{0, 0, 0};  // what would move to the next line; Begin 0: the line can't break yet
    float width_before_rest = 0, size_before_rest = 0;
    const auto end_line = [&](Line next) {
        if (line.Size == 0) line.Size = nominal;
        lines.push_back(line);
        line = next;
        rest = {0, 0, 0};
    };
    char32_t before = 0;
    for (TextReader reader = Read(text); reader.Next();) {
        const char32_t c = reader.Character();
        if (c == U'\n') {
            end_line({reader.End(), 0, 0});
            before = 0;
            continue;
        }
        const auto may_break_at = [&](size_t index, float width) {
            rest = {index, 0, 0};
            width_before_rest = width;
            size_before_rest = line.Size;
        };
        const float advance = reader.Advance();
        if (before && (IsWide(c) || IsWide(before))) may_break_at(reader.Begin(), line.Width);
        // A space never causes a wrap; it may hang over the edge. The first character of a
        // paragraph does not either, so one wider than the limit still gets a line.
        if (c != U' ' && before && line.Width + advance > most_width + ROUNDING) {
            // A word longer than the line has no earlier break, so it is cut before this
            // character.
            if (rest.Begin == 0) may_break_at(reader.Begin(), line.Width);
            const Line next = rest;
            line.Width = width_before_rest;
            line.Size = size_before_rest;
            end_line(next);
        }
        const float width_before = line.Width;
        // Both grow together, so after a wrap the new line already has the width and largest size
        // of the characters it takes over.
        for (Line* part : {&line, &rest}) {
            part->Width += advance;
            part->Size = std::max(part->Size, reader.Size());
        }
        // The break lies after the space, but the width is taken from before it, so that the space
        // does not shift centered or right-aligned lines.
        if (c == U' ') may_break_at(reader.End(), width_before);
        before = c;
    }
    // Even an empty text yields one line, which HeightOf and TryBuild rely on when they read the
    // first element.
    end_line({});
    return lines;
}

// The spacing factor applies to every line but the first: two lines of size 32 with factor 1.5 are
// 32 + 48 = 80 high.
float Text::HeightOf(const std::vector<Line>& lines) const {
    float height = lines.front().Size;
    for (size_t i = 1; i < lines.size(); ++i) height += lines[i].Size * m_line_spacing;
    return height;
}

float Text::PreferredWidth(std::u16string_view text) const {
    float widest = 0;
    for (const Line& line : BreakLines(text, ANY_WIDTH)) widest = std::max(widest, line.Width);
    return widest;
}

float Text::PreferredHeight(std::u16string_view text) const {
    return HeightOf(BreakLines(text, m_wrap ? Place().Size().x : ANY_WIDTH));
}

std::shared_ptr<Texture> Text::MainTexture() const { return m_sheet ? m_sheet->Picture() : nullptr; }

// TryBuild fails when the sheet can't supply a glyph. This text then lets go of the old sheet,
// renews it and builds once more from the start, since quads from two sheets can't share one
// texture.
void Text::BuildMesh(Mesh& mesh) {
    m_sheet = GlyphSheet::Current();
    if (TryBuild(mesh)) return;
    m_sheet = nullptr;
    GlyphSheet::Renew();
    m_sheet = GlyphSheet::Current();
    TryBuild(mesh);
}

bool Text::TryBuild(Mesh& mesh) {
    mesh.Clear();
    m_outline.Clear();
    m_built_color = GetColor().WithAlpha(1);
    const Rect place = Place().Local();
    const std::vector<Line>& lines = BreakLines(m_text, m_wrap ? place.width : ANY_WIDTH);
    // This depends on the enum's order: LowerCenter is 7, so column 1 and row 2. Half of each
    // number is the share of free space placed before the text.
    const int column = static_cast<int>(m_align) % 3, row = static_cast<int>(m_align) / 3;
    const float pixels_per_unit = static_cast<float>(m_pixels) / static_cast<float>(m_size);
    const auto to_pixel = [=](float at) { return std::round(at * pixels_per_unit) / pixels_per_unit; };

    const float top = place.Top() - (place.height - HeightOf(lines)) * static_cast<float>(row) / 2;
    size_t line = 0;
    float bottom = top - lines[0].Size;
    const auto start_of_line = [&] {
        return place.x + (place.width - lines[line].Width) * static_cast<float>(column) / 2;
    };
    float x = start_of_line();
    for (TextReader reader = Read(m_text); reader.Next();) {
        // The test is >= because tags may stand between a line's Begin and its first visible
        // character.
        while (line + 1 < lines.size() && reader.Begin() >= lines[line + 1].Begin) {
            ++line;
            bottom -= lines[line].Size * m_line_spacing;
            x = start_of_line();
        }
        if (reader.Character() == U'\n') continue;
        // A size tag scales the pixel size too. With 64 pixels for a nominal 32, a character of
        // size 16 uses a 32-pixel glyph, and its unit is 0.5.
        const int pixels = PixelsFor(reader.Size() * pixels_per_unit);
        const float unit = reader.Size() / static_cast<float>(pixels);
        const Vec2 origin{to_pixel(x), to_pixel(bottom + lines[line].Size * Font::DESCENT)};
        const auto add = [&](Mesh& into, Font::Ring ring, Color tint) {
            const GlyphSheet::Glyph* glyph = m_sheet->Find(reader.Character(), reader.Weight(), pixels, ring);
            if (glyph && tint.a > 0) AddGlyph(into, *glyph, origin, unit, tint, reader.IsItalic());
            return glyph != nullptr;
        };
        const Color tint = reader.Tint();
        if (!add(mesh, {}, tint)) return false;
        // Outline quads are white and carry only the tag's alpha, since Draw supplies the outline
        // color. Dividing by unit turns the radius into glyph pixels.
        if (m_ring.Copies > 0 && !add(m_outline, {m_ring.Copies, m_ring.Radius / unit}, {1, 1, 1, tint.a}))
            return false;
        x += reader.Advance();
    }
    return true;
}

void Text::Draw(DrawBatch& batch, const Affine& to_world, Color tint) {
    const Color color = GetColor();
    if (m_text.empty() || color.a <= 0 || m_size <= 0) return;
    const Affine place = OnPixels(to_world, batch);
    const int pixels = PixelsFor(static_cast<float>(m_size) * std::abs(place.Scale().y) * batch.PixelsPerUnit());
    const auto* outline = Get<RoundOutline>();
    const auto ring =
        outline && outline->IsEnabled() ? Font::Ring{outline->m_copy_cnt, outline->m_distance} : Font::Ring();
    const bool is_as_built = pixels == m_pixels && ring == m_ring && color.WithAlpha(1) == m_built_color;
    // The comparison needs the old values, and TryBuild reads the new ones, so the fields are
    // stored after this check and before Shape is called.
    if (!is_as_built || m_sheet != GlyphSheet::Current()) SetDirty();
    m_pixels = pixels;
    m_ring = ring;
    const Mesh& shape = Shape();
    if (shape.Empty()) return;
    // The outline is added first so that the text lies over it. Copies above 0 also implies that
    // the component exists.
    if (ring.Copies > 0) {
        Color behind = outline->m_color * tint;
        if (outline->m_use_text_alpha) behind.a *= color.a;
        batch.Add(m_outline, place, behind, MainTexture(), GetMaterial().Get());
    }
    batch.Add(shape, place, tint.WithAlpha(color.a * tint.a), MainTexture(), GetMaterial().Get());
}
