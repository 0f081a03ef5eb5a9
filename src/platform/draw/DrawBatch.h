#pragma once

#include <memory>

#include "platform/draw/DrawSurface.h"
#include "platform/draw/Mesh.h"
#include "platform/draw/Texture.h"
#include "platform/object/Transform.h"

class Material;
class QuadBuffer;

/// How what is drawn meets what is there already.
enum class Blend { Alpha, Replace, Multiply };

/// Gathers triangles in drawing order. Neighbours that share a shader and its values go out in one call,
/// with up to eight textures. A material's `_MainTex` and `_Color` never part them.
/// Small hard-edged textures are drawn from a SharedSheet, where they count as one.
class DrawBatch {
public:
    static constexpr int MOST_TEXTURES = 8;

    /// Into the picture that is drawn now, through the view that is set now.
    /// Without a texture the material's `_MainTex` counts, else white.
    void Add(const Mesh& mesh, const Affine& to_world, Color tint, const std::shared_ptr<Texture>& texture,
             const Material* material = nullptr);
    /// Quads that stay on the device, in a call of their own.
    void Add(const QuadBuffer& quads, size_t first, size_t count, const Affine& to_world,
             const std::shared_ptr<Texture>& texture, Blend blend);
    /// Covers the whole view with a picture, in a call of its own. Without a material the picture stays as it is.
    void Cover(const std::shared_ptr<Texture>& picture, const Material* material, Blend blend);

    /// Clips to a rectangle in the space of the present view, inside what clips already.
    void PushClip(const Rect& in_view);
    void PopClip();

    /// The part of the world that is seen now.
    const Rect& View() const { return m_view; }
    /// Window pixels of one unit, for whoever picks a resolution.
    float PixelsPerUnit() const { return m_surface.Window.height / m_view.height; }

    // For cameras and for what is drawn over them.
    void Begin(const Rect& view, const DrawSurface& surface);
    void Clear(Color color);
    void Flush();
    int DrawCalls() const { return m_draw_calls; }
    void BeginFrame();

    DrawBatch();
    ~DrawBatch();

private:
    struct Parts;
    void Place(const Mesh& mesh, const Affine& to_world);
    bool MayJoin(const Material& look, const Rect& clip) const;
    int SlotOf(const std::shared_ptr<Texture>& texture);
    const Rect* FindShared(const Mesh& mesh, const std::shared_ptr<Texture>& texture, const Material& look);
    void SetScissor(const Rect& clip);
    void Prepare(const Material& look, int textures, const Affine& to_world, const Rect& clip);

    std::unique_ptr<Parts> m_parts;
    Rect m_view{0, 0, 1, 1};
    DrawSurface m_surface;
    int m_draw_calls = 0;
};
