#pragma once

#include <memory>
#include <optional>

#include "platform/draw/Mesh.h"
#include "platform/draw/Texture.h"
#include "platform/object/Transform.h"

class Material;

/// Gathers triangles in drawing order. Neighbours that share a shader and its values go out in one call,
/// with up to eight textures.
class DrawBatch {
public:
    /// Into the picture that is drawn now, through the view that is set now.
    void Add(const Mesh& mesh, const Affine& to_world, Color tint, const std::shared_ptr<Texture>& texture,
             const Material* material = nullptr);

    /// Clips to a rectangle in the space of the present view, inside what clips already.
    void PushClip(const Rect& in_view);
    void PopClip();

    /// The part of the world that is seen now.
    const Rect& View() const { return m_view; }
    /// Window pixels of one unit, for whoever picks a resolution.
    float PixelsPerUnit() const { return m_pixels_per_unit; }

    // For cameras and for what is drawn over them.
    void Begin(const Rect& view, Vec2 target_pixels, Vec2 screen_pixels);
    void Flush();
    int DrawCalls() const { return m_draw_calls; }
    void ResetCount() { m_draw_calls = 0; }

    DrawBatch();
    ~DrawBatch();

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
    Rect m_view;
    float m_pixels_per_unit = 1;
    int m_draw_calls = 0;
};
