#pragma once

#include <cstdint>
#include <vector>

#include "platform/object/Types.h"

struct Vertex {
    Vec2 Pos;
    Vec2 Tex;
    Color Tint;
};

/// Triangles. Both sides are drawn, so the winding doesn't matter.
struct Mesh {
    /// The two triangles of a quad whose corners go round it.
    static constexpr int QUAD_INDICES[] = {0, 1, 2, 2, 3, 0};

    std::vector<Vertex> Vertices;
    std::vector<uint16_t> Indices;

    void Clear();
    bool Empty() const { return Indices.empty(); }
    void AddQuad(const Rect& place, const Rect& tex, Color tint = {});
    Rect Bounds() const;
};
