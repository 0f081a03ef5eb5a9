/*
 * Gathers meshes as corners in world coordinates and draws them with OpenGL in few calls. Begin
 * sets the view and the surface, Add and Cover put in meshes, and Flush draws what has gathered.
 * Soft shaders go through AddSoft, large upright quads through AddLarge, and both end in AddWhole
 * like the rest. A QuadBuffer is drawn at once from its own buffer. While IsUnchanged runs, the
 * same calls draw no meshes and only add to a print of the frame. View, surface and materials must
 * stay as they are until the flush.
 */
#include "platform/draw/DrawBatch.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

#include "platform/draw/CallList.h"
#include "platform/draw/Coverage.h"
#include "platform/draw/QuadBuffer.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Shader.h"
#include "platform/draw/SharedSheet.h"
#include "platform/object/Clock.h"

namespace {

// Indices have 16 bits, so this many corners can be numbered between two flushes.
constexpr size_t MOST_VERTICES = std::numeric_limits<uint16_t>::max();
constexpr size_t QUAD_CORNERS = 4, QUAD_INDICES = std::size(Mesh::QUAD_INDICES);
constexpr size_t MOST_QUADS = 170;    // of a draw call; a software renderer takes longer ones apart into triangles
constexpr size_t USUAL_QUADS = 4096;  // reserved at the start, so that no busy frame has to allocate
constexpr float FAR = 1e30f;
// Of a view of 1920 x 1080 pixels this is 32400, a square with sides of 180.
constexpr float LARGE = 1.0f / 64;  // share of the view from which a quad's pixels are worth saving
constexpr float SOFT_ROWS = 270;    // of a soft picture; its pixels are then about as large as those of the field
// Finite, since the right edge of an infinite rectangle would be minus infinity plus infinity,
// which is not a number.
constexpr Rect EVERYWHERE{-FAR, -FAR, 2 * FAR, 2 * FAR};

struct Corner {
    Vec2 Pos, Tex;
    Color Tint;
};
enum eAttribute : GLuint { POS, TEX, TINT };

/// Returns true if the mesh is nothing but upright quads of one tint each, as Mesh::AddQuad makes them.
bool IsUprightQuads(const Mesh& mesh) {
    // Compares 4 corners to 6 indices without dividing: two quads give 12 * 4 = 8 * 6.
    if (mesh.Indices.size() * QUAD_CORNERS != mesh.Vertices.size() * QUAD_INDICES) return false;
    for (size_t i = 0; i < mesh.Indices.size(); ++i) {
        const auto corner = static_cast<size_t>(Mesh::QUAD_INDICES[i % QUAD_INDICES]);
        if (mesh.Indices[i] != i / QUAD_INDICES * QUAD_CORNERS + corner) return false;
    }
    for (size_t i = 0; i < mesh.Vertices.size(); ++i) {
        // The second corner is the next one around the same quad, and the last is followed by the
        // first: corner 7 is compared with 4.
        const Vertex &a = mesh.Vertices[i], &b = mesh.Vertices[i - i % QUAD_CORNERS + (i + 1) % QUAD_CORNERS];
        const auto along = i % 2 == 0 ? &Vec2::x : &Vec2::y;  // the sides are vertical and horizontal in turn
        if (a.Pos.*along != b.Pos.*along || a.Tex.*along != b.Tex.*along || a.Tint != b.Tint) return false;
    }
    return true;
}

/// Returns the area with this many others of its size on each side.
Rect WithMargin(const Rect& area, float margin) {
    // A margin of 1 turns 100 x 50 at the origin into 300 x 150 at (-100, -50).
    const Vec2 size = area.Size() * (1 + 2 * margin);
    return {area.x - area.width * margin, area.y - area.height * margin, size.x, size.y};
}

const void* Offset(size_t bytes) { return reinterpret_cast<const void*>(bytes); }

void SetBlend(Blend blend) {
    if (blend == Blend::Replace) return glDisable(GL_BLEND);
    glEnable(GL_BLEND);
    // Multiplies the colours and leaves the alpha of the surface alone.
    if (blend == Blend::Multiply) return glBlendFuncSeparate(GL_ZERO, GL_SRC_COLOR, GL_ZERO, GL_ONE);
    // Alpha adds up by its own rule, so that a texture drawn to can itself be blended later: one
    // half over one half gives 0.75 and not 0.5.
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

const Material* PlainLook() {
    static Ref<Material> plain;
    // Tried again on each call until it succeeds, so callers have to expect null.
    if (!plain) plain = Material::Create("Plain");
    return plain.Get();
}

const std::shared_ptr<Texture>& PictureOf(const Material& look, const std::shared_ptr<Texture>& given) {
    // The caller's texture goes before the material's own, and white stands in if there is
    // neither. The result is a reference, so what it refers to must outlive its use.
    const std::shared_ptr<Texture>& own = given ? given : look.MainTexture();
    return own ? own : Texture::White();
}

/// Returns true if the mesh would look the same when drawn from a copy of its picture in a shared sheet. White is left
/// out, since it is faster by itself.
bool MayShare(const Mesh& mesh, const Material& look, const std::shared_ptr<Texture>& picture) {
    // Beyond 0 to 1 a texture of its own repeats or stretches its edge, while a sheet would show
    // the neighbouring picture.
    const auto is_inside = [](const Vertex& v) {
        return std::min(v.Tex.x, v.Tex.y) >= 0 && std::max(v.Tex.x, v.Tex.y) <= 1;
    };
    return picture->IsFixed() && picture != Texture::White() && look.UsedShader().IsPlaceFree() &&
           std::ranges::all_of(mesh.Vertices, is_inside);
}

/// Returns a number, vector or colour as a shader takes it.
Vec4 AsFour(const Material::Value& value) {
    if (const auto* one = std::get_if<float>(&value)) return {*one, 0, 0, 0};
    if (const auto* color = std::get_if<Color>(&value)) return {color->r, color->g, color->b, color->a};
    const auto* four = std::get_if<Vec4>(&value);
    return four ? *four : Vec4();
}

void SetParameter(const Shader::Parameter& parameter, const Material::Value* value) {
    if (parameter.Unit >= 0) {
        // Without a texture in the material, white is bound, so that the unit does not keep the
        // one from an earlier call.
        const auto* texture = value ? std::get_if<std::shared_ptr<Texture>>(value) : nullptr;
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(parameter.Unit));
        glBindTexture(GL_TEXTURE_2D, (texture && *texture ? **texture : *Texture::White()).Handle());
        return;
    }
    // A value that the material lacks is set to 0. The program would otherwise keep what another
    // material has set.
    const Vec4 v = value ? AsFour(*value) : Vec4();
    switch (parameter.Type) {
        case GL_FLOAT:
            glUniform1f(parameter.Place, v.x);
            break;
        case GL_FLOAT_VEC2:
            glUniform2f(parameter.Place, v.x, v.y);
            break;
        default:
            glUniform4f(parameter.Place, v.x, v.y, v.z, v.w);
            break;
    }
}

}  // namespace

/// How a mesh is painted.
struct DrawBatch::Style {
    // Both references belong to others, so a Style may not outlive the call that it is made for.
    const Material& Look;
    const std::shared_ptr<Texture>& Picture;
    Color Tint;
};

struct DrawBatch::Parts {
    std::vector<Corner> Corners;
    CallList Calls{USUAL_QUADS * QUAD_INDICES};
    std::vector<Rect> Clips;
    SharedSheet HardSheet{1024, 2048, 512, false}, SmoothSheet{1024, 1024, 128, true};
    // Shared by AddLarge, AddSoft and Cover. Its content is free again once AddWhole has copied
    // the corners.
    Mesh Scratch;
    GLuint Array = 0, QuadArray = 0, CornerBuffer = 0, IndexBuffer = 0, QuadIndexBuffer = 0;
    GLint LargestViewport[2] = {};
};

DrawBatch::DrawBatch() : m_parts(std::make_unique<Parts>()) {
    Parts& p = *m_parts;
    glGetIntegerv(GL_MAX_VIEWPORT_DIMS, p.LargestViewport);
    p.Corners.reserve(USUAL_QUADS * QUAD_CORNERS);
    glGenVertexArrays(1, &p.Array);
    glGenVertexArrays(1, &p.QuadArray);
    glGenBuffers(1, &p.CornerBuffer);
    glGenBuffers(1, &p.IndexBuffer);
    glGenBuffers(1, &p.QuadIndexBuffer);

    // The vertex array remembers the index buffer and the attributes bound while it is active, so
    // Flush has to bind only the array to get them back.
    glBindVertexArray(p.Array);
    glBindBuffer(GL_ARRAY_BUFFER, p.CornerBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, p.IndexBuffer);
    const auto attribute = [](GLuint place, GLint floats, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, floats, GL_FLOAT, GL_FALSE, sizeof(Corner), Offset(offset));
    };
    attribute(POS, 2, offsetof(Corner, Pos));
    attribute(TEX, 2, offsetof(Corner, Tex));
    attribute(TINT, 4, offsetof(Corner, Tint));

    // The indices of a QuadBuffer follow a fixed pattern, so they are made once for the longest
    // draw call: quad 1 uses the corners 4 to 7.
    std::vector<uint16_t> quads;
    for (size_t i = 0; i < MOST_QUADS; ++i) {
        for (const size_t corner : Mesh::QUAD_INDICES)
            quads.push_back(static_cast<uint16_t>(i * QUAD_CORNERS + corner));
    }
    glBindVertexArray(p.QuadArray);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, p.QuadIndexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size() * sizeof(uint16_t)), quads.data(),
                 GL_STATIC_DRAW);
    // The pointers of these two are set for each draw in Add, since they depend on the buffer and
    // the first quad.
    glEnableVertexAttribArray(POS);
    glEnableVertexAttribArray(TEX);
    // Unbound, so that later bindings of an index buffer do not change this array.
    glBindVertexArray(0);
}

DrawBatch::~DrawBatch() {
    const Parts& p = *m_parts;
    const GLuint buffers[] = {p.CornerBuffer, p.IndexBuffer, p.QuadIndexBuffer}, arrays[] = {p.Array, p.QuadArray};
    glDeleteBuffers(std::size(buffers), buffers);
    glDeleteVertexArrays(std::size(arrays), arrays);
}

// Runs `draw` with the batch only noting what it is given, and compares the print with that of the
// last run. What can change the picture therefore has to go into the print in each method that
// `draw` may call.
bool DrawBatch::IsUnchanged(const std::function<void()>& draw) {
    m_print = {};
    m_is_comparing = true;
    draw();
    m_is_comparing = false;
    return std::exchange(m_last_print, m_print) == m_print;
}

void DrawBatch::Note(const Style& style) {
    const Shader::Program& at = style.Look.UsedShader().For(*style.Picture);
    m_print.Add(at.Handle, style.Picture->Handle(), style.Tint, Clip());
    // A program without this uniform has -1 here. One that uses the time differs from frame to
    // frame as long as the clock runs.
    if (at.Time >= 0) m_print.Add(Clock::Now());
    for (const Shader::Parameter& parameter : at.Parameters) {
        const Material::Value* const value = style.Look.Find(parameter.Id);
        const auto* const texture = value ? std::get_if<std::shared_ptr<Texture>>(value) : nullptr;
        m_print.Add(texture && *texture ? (*texture)->Handle() : 0);
        m_print.Add(value ? AsFour(*value) : Vec4());
    }
}

void DrawBatch::Begin(const Rect& view, const DrawSurface& surface) {
    // Comes first, since it flushes, and the waiting meshes still need the old view.
    SetSurface(surface);
    m_view = view;
    m_parts->Clips.clear();
    if (m_is_comparing) m_print.Add(view, surface);
    // A transform that mirrors a mesh turns its triangles round, and culling could then drop them.
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
}

void DrawBatch::SetSurface(const DrawSurface& surface) {
    Flush();
    m_surface = surface;
    glBindFramebuffer(GL_FRAMEBUFFER, surface.Frame);
    // A software renderer takes what reaches out of the viewport apart into triangles. So that has a margin.
    const GLint largest = std::min(m_parts->LargestViewport[0], m_parts->LargestViewport[1]);
    // With the margin the viewport is three times as large, which the driver's limit has to allow:
    // 1920 x 1080 needs 5760. Prepare widens the view by the same margin, so the picture stays in
    // place, and the scissor keeps the margin empty.
    m_margin = 3 * std::max(surface.Pixels.width, surface.Pixels.height) <= static_cast<float>(largest) ? 1 : 0;
    const Rect port = WithMargin(surface.Pixels, m_margin);
    glViewport(static_cast<GLint>(port.x), static_cast<GLint>(port.y), static_cast<GLsizei>(port.width),
               static_cast<GLsizei>(port.height));
}

void DrawBatch::BeginFrame() {
    m_draw_calls = 0;
    if (m_is_comparing) return;
    m_parts->HardSheet.Tidy();
    m_parts->SmoothSheet.Tidy();
}

void DrawBatch::Clear(Color color) {
    if (m_is_comparing) return m_print.Add(color);
    // Meshes added earlier would otherwise be drawn after the clearing and reappear.
    Flush();
    glBindFramebuffer(GL_FRAMEBUFFER, m_surface.Frame);  // creating a render target may have bound another one
    // glClear ignores the viewport but heeds the scissor, so only this view's part of the surface
    // is cleared.
    SetScissor(m_view);
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void DrawBatch::PushClip(const Rect& in_view) {
    std::vector<Rect>& clips = m_parts->Clips;
    // Cut to the clip around it, so an inner clip never shows more than the outer one.
    clips.push_back(clips.empty() ? in_view : clips.back().Intersect(in_view));
}

// Needs a PushClip before it since the last Begin.
void DrawBatch::PopClip() { m_parts->Clips.pop_back(); }

void DrawBatch::SetScissor(const Rect& clip) {
    const Vec2 scale = m_surface.Pixels.Size() / m_view.Size();
    const Rect in_view = clip.Intersect(m_view);
    const auto x = [&](float at) { return std::lround(m_surface.Pixels.x + (at - m_view.x) * scale.x); };
    const auto y = [&](float at) { return std::lround(m_surface.Pixels.y + (at - m_view.y) * scale.y); };
    // The edges are rounded and not the size, so clips that touch in the world touch in pixels
    // without a gap. With 100 pixels per unit, an edge 1.006 units into the view lies at pixel 101
    // for both of them.
    const long left = x(in_view.x), bottom = y(in_view.y);
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<GLint>(left), static_cast<GLint>(bottom), static_cast<GLsizei>(x(in_view.Right()) - left),
              static_cast<GLsizei>(y(in_view.Top()) - bottom));
}

Rect DrawBatch::Clip() const { return m_parts->Clips.empty() ? EVERYWHERE : m_parts->Clips.back(); }

bool DrawBatch::IsLarge(const Rect& in_world) const {
    // Only the visible part counts, as nothing is saved on pixels outside the view.
    const Rect seen = in_world.Intersect(m_view);
    return seen.width * seen.height >= m_view.width * m_view.height * LARGE;
}

void DrawBatch::Add(const Mesh& mesh, const Affine& to_world, Color tint, const std::shared_ptr<Texture>& texture,
                    const Material* material) {
    if (!material) material = Material::Default().Get();
    if (mesh.Empty() || !material) return;
    const Style style{*material, PictureOf(*material, texture), tint * material->MainColor()};
    if (m_is_comparing) {
        m_print.Add(mesh.Vertices);
        m_print.Add(mesh.Indices);
        m_print.Add(to_world);
        return Note(style);
    }
    if (material->UsedShader().IsSoft()) return AddSoft(mesh, to_world, style, Blend::Alpha);
    // Transparent parts may be left out only if the shader keeps the picture's alpha; another
    // could paint something there.
    const bool knows_alpha = material->UsedShader().KeepsAlpha() && style.Picture->GetCoverage();
    const bool is_upright = to_world.xy == 0 && to_world.yx == 0;
    // The walk over all corners comes last, so that it is done only for meshes that pass the
    // cheaper tests.
    if (knows_alpha && is_upright && IsLarge(to_world.Around(mesh.Bounds())) && IsUprightQuads(mesh)) {
        return AddLarge(mesh, to_world, style);
    }
    AddWhole(mesh, to_world, style, Blend::Alpha);
}

/// Saves pixels on each large quad. An opaque one is not blended, which also lets the driver skip what it hides, and
/// any other loses its transparent parts. One without a colour of its own is not multiplied by white.
void DrawBatch::AddLarge(const Mesh& mesh, const Affine& to_world, const Style& style) {
    const Coverage& coverage = *style.Picture->GetCoverage();
    Mesh& part = m_parts->Scratch;
    for (auto corners = mesh.Vertices.begin(); corners != mesh.Vertices.end(); corners += QUAD_CORNERS) {
        const Vertex &from = corners[0], &to = corners[2];
        const auto take_whole = [&] {
            part.Vertices.assign(corners, corners + QUAD_CORNERS);
            part.Indices.assign(std::begin(Mesh::QUAD_INDICES), std::end(Mesh::QUAD_INDICES));
        };
        take_whole();
        const bool is_large = IsLarge(to_world.Around(part.Bounds()));
        // The tints count too: an opaque picture at half alpha still has to be blended.
        const bool is_solid = is_large && from.Tint.a * style.Tint.a >= 1 && coverage.IsSolid(from.Tex, to.Tex);
        if (is_large && !is_solid) {
            part.Clear();
            coverage.AddVisible(from, to, part);
            // The parts would need more corners than the indices can number, so the quad is drawn
            // in one piece.
            if (part.Vertices.size() > MOST_VERTICES) take_whole();  // a picture of very many specks
        }
        const bool is_plain = style.Look.UsedShader().IsPlainInWhite() && from.Tint * style.Tint == Color();
        // A small quad keeps its look, since the plain one could put it into another draw call
        // than its neighbours.
        const Style used{is_large && is_plain ? *PlainLook() : style.Look, style.Picture, style.Tint};
        // Nothing is left of a quad whose picture is transparent throughout.
        if (!part.Empty()) AddWhole(part, to_world, used, is_solid ? Blend::Replace : Blend::Alpha);
    }
}

/// Runs the shader on few pixels, in a spare texture, and then draws that texture in the mesh's place.
void DrawBatch::AddSoft(const Mesh& mesh, const Affine& to_world, const Style& style, Blend blend) {
    const Rect seen = to_world.Around(mesh.Bounds()).Intersect(m_view);
    const Material* const plain = PlainLook();
    if (!plain || !seen.Overlaps(m_view)) return;
    // A copy, since SetSurface overwrites the member.
    const DrawSurface whole = m_surface;
    // An earlier soft mesh may still wait to be drawn from the spare, so it has to go out before
    // that is cleared.
    Flush();
    // A window 1080 high is reduced by 1080 / 270 = 4. One of 270 rows or fewer is not reduced.
    const Screen::Spare small =
        Screen::SpareFor(whole, Screen::SOFT_SPARE, std::max(1.0f, whole.Window.height / SOFT_ROWS));
    SetSurface(small.Surface);
    Clear({0, 0, 0, 0});
    // The view is unchanged, so the mesh lands at the same share of the small texture as of the
    // surface. It is not blended here, as that happens when the texture is drawn.
    AddWhole(mesh, to_world, style, Blend::Replace);
    // Flushes, which draws the mesh into the spare before that is read.
    SetSurface(whole);

    // The part to take from the spare, as shares of the view: a mesh that begins in its middle and
    // is a quarter as wide gives 0.5 and 0.25.
    const Vec2 from = (Vec2{seen.x, seen.y} - Vec2{m_view.x, m_view.y}) / m_view.Size(),
               size = seen.Size() / m_view.Size();
    Mesh& quad = m_parts->Scratch;
    // Cover passes this same mesh in, so it may be emptied only now that its corners have been
    // copied.
    quad.Clear();
    quad.AddQuad(seen, {from.x, from.y, size.x, size.y});
    // The tint is white, since the mesh's own is already in the texture.
    AddWhole(quad, {}, {*plain, small.Picture, {}}, blend);
}

void DrawBatch::AddWhole(const Mesh& mesh, const Affine& to_world, const Style& style, Blend blend) {
    Parts& p = *m_parts;
    const Rect bounds = to_world.Around(mesh.Bounds()), clip = Clip();
    if (!bounds.Overlaps(clip.Intersect(m_view))) return;
    // Comes before the corners are numbered, since a flush starts the numbering again at 0.
    if (p.Corners.size() + mesh.Vertices.size() > MOST_VERTICES) Flush();

    // Smoothing is set for a whole texture, so smooth and hard pictures cannot lie in one sheet.
    SharedSheet& sheet = style.Picture->IsSmooth() ? p.SmoothSheet : p.HardSheet;
    const Rect* const shared = MayShare(mesh, style.Look, style.Picture) ? sheet.Find(style.Picture) : nullptr;
    // The list shares ownership of the texture but only points to the material, which must
    // therefore live until the flush. The number of corners so far is the mesh's first, so this
    // comes before they are added.
    p.Calls.Add({&style.Look, shared ? sheet.Picture() : style.Picture, blend, clip}, bounds, mesh.Indices,
                p.Corners.size());
    for (const Vertex& vertex : mesh.Vertices) {
        // Squeezes the coordinates into the picture's place in the sheet: with a place from 0.25
        // that is 0.5 wide, 0.5 stays 0.5 and 1 becomes 0.75.
        const Vec2 tex = shared ? Vec2{shared->x, shared->y} + vertex.Tex * shared->Size() : vertex.Tex;
        // Transformed and tinted here, so that meshes with different transforms and tints can
        // share a draw call.
        p.Corners.push_back({to_world(vertex.Pos).xy(), tex, vertex.Tint * style.Tint});
    }
}

/// Sets the shader, its parameters and all other state of a draw call except the vertices and the blending.
void DrawBatch::Prepare(const Material& look, const Texture& picture, const Affine& to_world, const Rect& clip) {
    const Shader::Program& at = look.UsedShader().For(picture);
    glBindFramebuffer(GL_FRAMEBUFFER, m_surface.Frame);  // creating a render target may have bound another one
    glUseProgram(at.Handle);
    glUniform3f(at.ToWorldX, to_world.xx, to_world.xy, to_world.x0);
    glUniform3f(at.ToWorldY, to_world.yx, to_world.yy, to_world.y0);
    const Rect port = WithMargin(m_view, m_margin);
    // Brings the widened view to OpenGL's range from -1 to 1. With a margin of 1 the view itself
    // takes the middle third, from -1/3 to 1/3.
    const Vec2 scale{2 / port.width, 2 / port.height};
    // A pixel between two of a picture takes the upper right one, which would otherwise depend on the driver.
    const Vec2 lean = m_view.Size() / m_surface.Pixels.Size() / 1024;
    glUniform4f(at.View, scale.x, scale.y, -1 - (port.x + lean.x) * scale.x, -1 - (port.y + lean.y) * scale.y);
    const Rect &window = m_surface.Window, &pixels = m_surface.Pixels;
    const Vec2 step = window.Size() / pixels.Size();
    // Leads from pixels of the surface to those of the window as factor and offset: at a reduction
    // of 4, pixel 10.5 lies at 42 in a window that begins at 0.
    glUniform4f(at.Surface, step.x, step.y, window.x - pixels.x * step.x, window.y - pixels.y * step.y);
    glUniform1f(at.Time, static_cast<float>(Clock::Now()));
    glUniform2f(at.ScreenSize, window.width, window.height);
    glUniform1f(at.PixelsPerUnit, PixelsPerUnit());
    for (const Shader::Parameter& parameter : at.Parameters) SetParameter(parameter, look.Find(parameter.Id));
    // Comes after the parameters, since SetParameter changes the active unit.
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, picture.Handle());
    SetScissor(clip);
}

void DrawBatch::Flush() {
    Parts& p = *m_parts;
    if (p.Corners.empty()) return;
    // Has to precede the loop, since it sets where each call begins.
    const std::span<const uint16_t> indices = p.Calls.Arrange();
    glBindVertexArray(p.Array);
    glBindBuffer(GL_ARRAY_BUFFER, p.CornerBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(p.Corners.size() * sizeof(Corner)), p.Corners.data(),
                 GL_STREAM_DRAW);
    // Goes to the index buffer of the vertex array bound above, so that has to be bound first.
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size_bytes()), indices.data(),
                 GL_STREAM_DRAW);
    for (const CallList::Call& call : p.Calls.Calls()) {
        // No transform is needed, as the corners are already in the world.
        Prepare(*call.Common.Look, *call.Common.Picture, {}, call.Common.Clip);
        SetBlend(call.Common.Mode);
        constexpr size_t MOST = MOST_QUADS * QUAD_INDICES;
        // A call of 2000 indices is drawn as 1020 and 980. The limit is a multiple of 6, so no
        // quad is torn apart.
        for (size_t at = call.First, end = at + call.Count; at < end; at += MOST) {
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(std::min(MOST, end - at)), GL_UNSIGNED_SHORT,
                           Offset(at * sizeof(uint16_t)));
        }
        ++m_draw_calls;
    }
    glBindVertexArray(0);
    p.Corners.clear();
    p.Calls.Clear();
}

void DrawBatch::Add(const QuadBuffer& quads, size_t first, size_t count, const Affine& to_world,
                    const std::shared_ptr<Texture>& texture, Blend blend) {
    const Material* look = PlainLook();
    if (!look || !texture) return;
    if (m_is_comparing) {
        m_print.Add(quads.Handle(), first, count, to_world, blend);
        return Note({*look, texture, {}});
    }
    // What was added earlier lies beneath and has to be drawn first.
    Flush();
    const Parts& p = *m_parts;
    // The corners stay in their buffer as they are, so here the shader applies the transform.
    Prepare(*look, *texture, to_world, Clip());
    glBindVertexArray(p.QuadArray);
    glBindBuffer(GL_ARRAY_BUFFER, quads.Handle());
    SetBlend(blend);
    for (const size_t end = first + count; first < end; first += MOST_QUADS) {
        using Quad = QuadBuffer::Quad;
        using QuadCorner = QuadBuffer::Corner;
        // The fixed indices reach only MOST_QUADS quads, so for each further part the attributes
        // are moved on in the buffer instead: the second begins 170 quads after the first.
        const size_t at = first * sizeof(Quad);
        glVertexAttribPointer(POS, 2, GL_FLOAT, GL_FALSE, sizeof(QuadCorner), Offset(at + offsetof(QuadCorner, Pos)));
        glVertexAttribPointer(TEX, 2, GL_FLOAT, GL_FALSE, sizeof(QuadCorner), Offset(at + offsetof(QuadCorner, Tex)));
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(std::min(end - first, MOST_QUADS) * QUAD_INDICES),
                       GL_UNSIGNED_SHORT, nullptr);
        ++m_draw_calls;
    }
    glBindVertexArray(0);
}

void DrawBatch::Cover(const std::shared_ptr<Texture>& picture, const Material* material, Blend blend) {
    if (!material) material = PlainLook();
    if (!material) return;
    Mesh& quad = m_parts->Scratch;
    quad.Clear();
    // The whole picture is stretched over the view, whatever its size.
    quad.AddQuad(m_view, {0, 0, 1, 1});
    const Style style{*material, PictureOf(*material, picture), material->MainColor()};
    if (m_is_comparing) {
        // The caller chooses the blending here, so it belongs to the print.
        m_print.Add(blend);
        return Note(style);
    }
    material->UsedShader().IsSoft() ? AddSoft(quad, {}, style, blend) : AddWhole(quad, {}, style, blend);
    // Drawn at once, so the caller may reuse the picture and the material right after this.
    Flush();
}
