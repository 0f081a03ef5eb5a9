/*
 * Holds a mesh with its texture and tint, drawn while the component is running.
 */
#pragma once

#include "platform/draw/Renderer.h"

/// Draws triangles in its object's space.
class MeshRenderer : public Renderer {
public:
    Mesh Shape;
    std::shared_ptr<Texture> Tex;
    Color Tint;

    Rect EntryBounds() const override;
    // Vertices without indices count as empty.
    bool IsShown() const override { return !Shape.Empty() && IsRunning(); }
    void Draw(DrawBatch& batch) override;
};
