#include "platform/draw/DrawBatch.h"

#include <GLES3/gl3.h>

#include <array>
#include <cmath>
#include <limits>

#include "platform/draw/QuadBuffer.h"
#include "platform/draw/Shader.h"
#include "platform/draw/SharedSheet.h"
#include "platform/object/Clock.h"

namespace {

constexpr size_t MOST_VERTICES = std::numeric_limits<uint16_t>::max();
constexpr size_t QUAD_CORNERS = 4, QUAD_INDICES = 6, MOST_QUADS = MOST_VERTICES / QUAD_CORNERS;
constexpr float FAR = 1e30f;
constexpr float LARGE = 1.0f / 16;  // share of the view from which a mesh counts as large
constexpr Rect EVERYWHERE{-FAR, -FAR, 2 * FAR, 2 * FAR};

struct Corner {
    Vec2 Pos, Tex;
    Color Tint;
    float Slot;
};
enum eAttribute : GLuint { POS, TEX, TINT, SLOT };

bool Covers(const Rect& outer, const Rect& inner) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() && inner.Top() <= outer.Top();
}

const void* Offset(size_t bytes) { return reinterpret_cast<const void*>(bytes); }

void SetBlend(Blend blend) {
    if (blend == Blend::Replace) return glDisable(GL_BLEND);
    glEnable(GL_BLEND);
    if (blend == Blend::Multiply) return glBlendFuncSeparate(GL_ZERO, GL_SRC_COLOR, GL_ZERO, GL_ONE);
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

const Material* PlainLook() {
    static Ref<Material> plain;
    if (!plain) plain = Material::Create("Plain");
    return plain.Get();
}

void SetParameter(const Shader::Parameter& parameter, const Material::Value* value) {
    if (parameter.Unit >= 0) {
        const auto* texture = value ? std::get_if<std::shared_ptr<Texture>>(value) : nullptr;
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(parameter.Unit));
        glBindTexture(GL_TEXTURE_2D, (texture && *texture ? **texture : *Texture::White()).Handle());
        return;
    }
    Vec4 v;
    if (value) {
        if (const auto* one = std::get_if<float>(value)) v = {*one, 0, 0, 0};
        if (const auto* four = std::get_if<Vec4>(value)) v = *four;
        if (const auto* color = std::get_if<Color>(value)) v = {color->r, color->g, color->b, color->a};
    }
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

struct DrawBatch::Parts {
    std::vector<Corner> Corners;
    std::vector<uint16_t> Indices;
    std::vector<Vec2> Placed;  // the mesh that is being added, in the view's space
    Rect PlacedBounds;
    std::array<std::shared_ptr<Texture>, MOST_TEXTURES> Textures;
    int TextureCount = 0;
    bool HasLarge = false;  // the batch holds a large mesh
    const Material* Look = nullptr;
    Rect Clip = EVERYWHERE;
    std::vector<Rect> Clips;
    SharedSheet Sheet;
    Mesh WholeView;
    GLuint Array = 0, QuadArray = 0, CornerBuffer = 0, IndexBuffer = 0, QuadIndexBuffer = 0;
};

DrawBatch::DrawBatch() : m_parts(std::make_unique<Parts>()) {
    Parts& p = *m_parts;
    glGenVertexArrays(1, &p.Array);
    glGenVertexArrays(1, &p.QuadArray);
    glGenBuffers(1, &p.CornerBuffer);
    glGenBuffers(1, &p.IndexBuffer);
    glGenBuffers(1, &p.QuadIndexBuffer);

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
    attribute(SLOT, 1, offsetof(Corner, Slot));

    std::vector<uint16_t> quads;
    for (size_t i = 0; i < MOST_QUADS; ++i) {
        for (const size_t corner : {0, 1, 2, 2, 3, 0})
            quads.push_back(static_cast<uint16_t>(i * QUAD_CORNERS + corner));
    }
    glBindVertexArray(p.QuadArray);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, p.QuadIndexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size() * sizeof(uint16_t)), quads.data(),
                 GL_STATIC_DRAW);
    glEnableVertexAttribArray(POS);
    glEnableVertexAttribArray(TEX);
    glBindVertexArray(0);
}

DrawBatch::~DrawBatch() {
    const Parts& p = *m_parts;
    const GLuint buffers[] = {p.CornerBuffer, p.IndexBuffer, p.QuadIndexBuffer}, arrays[] = {p.Array, p.QuadArray};
    glDeleteBuffers(std::size(buffers), buffers);
    glDeleteVertexArrays(std::size(arrays), arrays);
}

void DrawBatch::Begin(const Rect& view, const DrawSurface& surface) {
    Flush();
    m_view = view;
    m_surface = surface;
    m_parts->Clips.clear();
    glBindFramebuffer(GL_FRAMEBUFFER, surface.Frame);
    const Rect& pixels = surface.Pixels;
    glViewport(static_cast<GLint>(pixels.x), static_cast<GLint>(pixels.y), static_cast<GLsizei>(pixels.width),
               static_cast<GLsizei>(pixels.height));
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
    SetBlend(Blend::Alpha);
}

void DrawBatch::BeginFrame() {
    m_draw_calls = 0;
    m_parts->Sheet.Tidy();
}

void DrawBatch::Clear(Color color) {
    Flush();
    glBindFramebuffer(GL_FRAMEBUFFER, m_surface.Frame);  // creating a render target may have bound another one
    SetScissor(m_view);
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void DrawBatch::PushClip(const Rect& in_view) {
    std::vector<Rect>& clips = m_parts->Clips;
    clips.push_back(clips.empty() ? in_view : clips.back().Intersect(in_view));
}

void DrawBatch::PopClip() { m_parts->Clips.pop_back(); }

void DrawBatch::SetScissor(const Rect& clip) {
    if (clip == EVERYWHERE) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const Vec2 scale = m_surface.Pixels.Size() / m_view.Size();
    const Rect in_view = clip.Intersect(m_view);
    const auto x = [&](float at) { return std::lround(m_surface.Pixels.x + (at - m_view.x) * scale.x); };
    const auto y = [&](float at) { return std::lround(m_surface.Pixels.y + (at - m_view.y) * scale.y); };
    const long left = x(in_view.x), bottom = y(in_view.y);
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<GLint>(left), static_cast<GLint>(bottom), static_cast<GLsizei>(x(in_view.Right()) - left),
              static_cast<GLsizei>(y(in_view.Top()) - bottom));
}

void DrawBatch::Place(const Mesh& mesh, const Affine& to_world) {
    Parts& p = *m_parts;
    p.Placed.clear();
    Vec2 low{FAR, FAR}, high{-FAR, -FAR};
    for (const Vertex& vertex : mesh.Vertices) {
        const Vec2 at = to_world(vertex.Pos).xy();
        low = {std::min(low.x, at.x), std::min(low.y, at.y)};
        high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        p.Placed.push_back(at);
    }
    p.PlacedBounds = {low.x, low.y, high.x - low.x, high.y - low.y};
}

/// Returns true if a mesh can join the open batch. One that lies wholly inside its clip can use any clip that covers
/// it.
bool DrawBatch::MayJoin(const Material& look, const Rect& clip) const {
    const Parts& p = *m_parts;
    if (p.Indices.empty()) return false;
    if (p.Corners.size() + p.Placed.size() > MOST_VERTICES || !p.Look->LooksLike(look)) return false;
    return clip == p.Clip || (Covers(clip, p.PlacedBounds) && Covers(p.Clip, p.PlacedBounds));
}

/// Finds a slot for the texture. A large mesh is batched only with meshes of the same texture, because a shader that
/// chooses among textures costs several times as much per pixel.
int DrawBatch::SlotOf(const std::shared_ptr<Texture>& texture) {
    Parts& p = *m_parts;
    const Vec2 seen = p.PlacedBounds.Intersect(m_view).Size(), view = m_view.Size();
    const bool has_large = p.HasLarge || seen.x * seen.y >= view.x * view.y * LARGE;
    const auto begin = p.Textures.begin(), end = begin + p.TextureCount;
    const auto slot = static_cast<int>(std::find(begin, end, texture) - begin);
    const int count = std::max(p.TextureCount, slot + 1);
    if (count > (has_large ? 1 : MOST_TEXTURES)) return -1;
    p.Textures[static_cast<size_t>(slot)] = texture;
    p.TextureCount = count;
    p.HasLarge = has_large;
    return slot;
}

/// Returns where the texture lies in the shared sheet, or null when it has to be bound on its own.
const Rect* DrawBatch::FindShared(const Mesh& mesh, const std::shared_ptr<Texture>& texture, const Material& look) {
    if (!texture->IsFixedPixelArt() || !look.UsedShader().IsPlaceFree()) return nullptr;
    const auto is_inside = [](const Vertex& v) {
        return std::min(v.Tex.x, v.Tex.y) >= 0 && std::max(v.Tex.x, v.Tex.y) <= 1;
    };
    return std::ranges::all_of(mesh.Vertices, is_inside) ? m_parts->Sheet.Find(texture) : nullptr;
}

void DrawBatch::Add(const Mesh& mesh, const Affine& to_world, Color tint, const std::shared_ptr<Texture>& texture,
                    const Material* material) {
    if (!material) material = Material::Default().Get();
    if (mesh.Empty() || !material) return;
    Parts& p = *m_parts;
    Place(mesh, to_world);
    const Rect clip = p.Clips.empty() ? EVERYWHERE : p.Clips.back();
    if (!p.PlacedBounds.Overlaps(clip.Intersect(m_view))) return;

    const std::shared_ptr<Texture>& own = texture ? texture : material->MainTexture();
    const Rect* const shared = own ? FindShared(mesh, own, *material) : nullptr;
    const std::shared_ptr<Texture>& used = shared ? p.Sheet.Picture() : own ? own : Texture::White();
    int slot = MayJoin(*material, clip) ? SlotOf(used) : -1;
    if (slot < 0) {
        Flush();
        p.Look = material;
        p.Clip = Covers(clip, p.PlacedBounds) ? EVERYWHERE : clip;
        slot = SlotOf(used);
    }
    tint = tint * material->MainColor();
    const size_t first = p.Corners.size();
    for (size_t i = 0; i < p.Placed.size(); ++i) {
        const Vertex& vertex = mesh.Vertices[i];
        const Vec2 tex = shared ? Vec2{shared->x, shared->y} + vertex.Tex * shared->Size() : vertex.Tex;
        p.Corners.push_back({p.Placed[i], tex, vertex.Tint * tint, static_cast<float>(slot)});
    }
    for (const uint16_t index : mesh.Indices) p.Indices.push_back(static_cast<uint16_t>(first + index));
}

/// Sets the shader, its parameters and all other state of a draw call except the vertices.
void DrawBatch::Prepare(const Material& look, int textures, const Affine& to_world, const Rect& clip) {
    const Shader::Program& at = look.UsedShader().For(textures);
    glBindFramebuffer(GL_FRAMEBUFFER, m_surface.Frame);  // creating a render target may have bound another one
    glUseProgram(at.Handle);
    glUniform3f(at.ToWorldX, to_world.xx, to_world.xy, to_world.x0);
    glUniform3f(at.ToWorldY, to_world.yx, to_world.yy, to_world.y0);
    const Vec2 scale{2 / m_view.width, 2 / m_view.height};
    glUniform4f(at.View, scale.x, scale.y, -1 - m_view.x * scale.x, -1 - m_view.y * scale.y);
    const Rect &window = m_surface.Window, &pixels = m_surface.Pixels;
    const Vec2 step = window.Size() / pixels.Size();
    glUniform4f(at.Surface, step.x, step.y, window.x - pixels.x * step.x, window.y - pixels.y * step.y);
    glUniform1f(at.Time, static_cast<float>(Clock::Now()));
    glUniform2f(at.ScreenSize, window.width, window.height);
    glUniform1f(at.PixelsPerUnit, PixelsPerUnit());
    for (const Shader::Parameter& parameter : at.Parameters) SetParameter(parameter, look.Find(parameter.Id));
    SetScissor(clip);
}

void DrawBatch::Flush() {
    Parts& p = *m_parts;
    if (p.Indices.empty()) return;
    Prepare(*p.Look, p.TextureCount, {}, p.Clip);
    for (int i = 0; i < p.TextureCount; ++i) {
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(i));
        glBindTexture(GL_TEXTURE_2D, p.Textures[static_cast<size_t>(i)]->Handle());
        p.Textures[static_cast<size_t>(i)] = nullptr;
    }
    glBindVertexArray(p.Array);
    glBindBuffer(GL_ARRAY_BUFFER, p.CornerBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(p.Corners.size() * sizeof(Corner)), p.Corners.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(p.Indices.size() * sizeof(uint16_t)),
                 p.Indices.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(p.Indices.size()), GL_UNSIGNED_SHORT, nullptr);
    glBindVertexArray(0);
    glActiveTexture(GL_TEXTURE0);
    ++m_draw_calls;
    p.Corners.clear();
    p.Indices.clear();
    p.TextureCount = 0;
    p.HasLarge = false;
}

void DrawBatch::Add(const QuadBuffer& quads, size_t first, size_t count, const Affine& to_world,
                    const std::shared_ptr<Texture>& texture, Blend blend) {
    const Material* look = PlainLook();
    if (!look || !texture) return;
    Flush();
    const Parts& p = *m_parts;
    Prepare(*look, 1, to_world, p.Clips.empty() ? EVERYWHERE : p.Clips.back());
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, texture->Handle());
    glBindVertexArray(p.QuadArray);
    glBindBuffer(GL_ARRAY_BUFFER, quads.Handle());
    SetBlend(blend);
    for (const size_t end = first + count; first < end; first += MOST_QUADS) {
        using Quad = QuadBuffer::Quad;
        using QuadCorner = QuadBuffer::Corner;
        const size_t at = first * sizeof(Quad);
        glVertexAttribPointer(POS, 2, GL_FLOAT, GL_FALSE, sizeof(QuadCorner), Offset(at + offsetof(QuadCorner, Pos)));
        glVertexAttribPointer(TEX, 2, GL_FLOAT, GL_FALSE, sizeof(QuadCorner), Offset(at + offsetof(QuadCorner, Tex)));
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(std::min(end - first, MOST_QUADS) * QUAD_INDICES),
                       GL_UNSIGNED_SHORT, nullptr);
        ++m_draw_calls;
    }
    glBindVertexArray(0);
    SetBlend(Blend::Alpha);
}

void DrawBatch::Cover(const std::shared_ptr<Texture>& picture, const Material* material, Blend blend) {
    Flush();
    Mesh& quad = m_parts->WholeView;
    quad.Clear();
    quad.AddQuad(m_view, {0, 0, 1, 1});
    Add(quad, {}, {}, picture, material ? material : PlainLook());
    SetBlend(blend);
    Flush();
    SetBlend(Blend::Alpha);
}
