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
    std::vector<Vertex> Vertices;
    std::vector<uint16_t> Indices;

    void Clear();
    bool Empty() const { return Indices.empty(); }
    void AddQuad(const Rect& place, const Rect& tex, Color tint = {});
    Rect Bounds() const;
};
