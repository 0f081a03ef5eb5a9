#pragma once

#include <functional>
#include <memory>

#include "platform/draw/DrawSurface.h"
#include "platform/draw/FramePrint.h"
#include "platform/draw/Mesh.h"
#include "platform/draw/Texture.h"
#include "platform/object/Transform.h"

class Material;
class QuadBuffer;

/// How new pixels are combined with those already drawn.
enum class Blend { Alpha, Replace, Multiply };

/// Collects triangles in drawing order. Meshes with the same shader, parameters and texture become one draw call unless
/// another mesh has to be drawn between them; a different `_Color` does not split it.
/// Small textures are drawn from a SharedSheet and count as one.
class DrawBatch {
public:
    /// Adds a mesh to the current surface and view. A null texture means the material's `_MainTex`, or else white.
    void Add(const Mesh& mesh, const Affine& to_world, Color tint, const std::shared_ptr<Texture>& texture,
             const Material* material = nullptr);
    /// Draws quads from a GPU buffer, in a draw call of their own.
    void Add(const QuadBuffer& quads, size_t first, size_t count, const Affine& to_world,
             const std::shared_ptr<Texture>& texture, Blend blend);
    /// Draws a texture over the whole view, in a draw call of its own. A null material copies it unchanged.
    void Cover(const std::shared_ptr<Texture>& picture, const Material* material, Blend blend);

    /// Narrows the current clip to a rectangle in view space.
    void PushClip(const Rect& in_view);
    void PopClip();

    /// Returns the visible part of the world.
    const Rect& View() const { return m_view; }
    /// Returns the window pixels per world unit, for choosing a resolution.
    float PixelsPerUnit() const { return m_surface.Window.height / m_view.height; }

    // Starts drawing a view to a surface. Cameras and the overlay call it.
    void Begin(const Rect& view, const DrawSurface& surface);
    void Clear(Color color);
    void Flush();
    int DrawCalls() const { return m_draw_calls; }
    void BeginFrame();
    /// Runs `draw`, which draws a frame, without drawing anything. Returns true if it asks for the same as the last
    /// time.
    bool IsUnchanged(const std::function<void()>& draw);

    DrawBatch();
    ~DrawBatch();

private:
    struct Parts;
    struct Style;
    bool IsLarge(const Rect& in_world) const;
    void AddLarge(const Mesh& mesh, const Affine& to_world, const Style& style);
    void AddSoft(const Mesh& mesh, const Affine& to_world, const Style& style, Blend blend);
    void AddWhole(const Mesh& mesh, const Affine& to_world, const Style& style, Blend blend);
    void Note(const Style& style);
    void SetSurface(const DrawSurface& surface);
    Rect Clip() const;
    void SetScissor(const Rect& clip);
    void Prepare(const Material& look, const Texture& picture, const Affine& to_world, const Rect& clip);

    std::unique_ptr<Parts> m_parts;
    Rect m_view{0, 0, 1, 1};
    DrawSurface m_surface;
    float m_margin = 0;  // of the viewport around the surface, in surfaces
    int m_draw_calls = 0;
    bool m_is_comparing = false;
    FramePrint m_print, m_last_print;
};
