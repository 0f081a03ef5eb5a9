/*
 * Appends quads to a mesh and measures the box around its vertices.
 */
#include "platform/draw/Mesh.h"

void Mesh::Clear() {
    Vertices.clear();
    Indices.clear();
}

void Mesh::AddQuad(const Rect& place, const Rect& tex, Color tint) {
    // Indices count from the vertices already there: the second quad starts at 4 and adds 4, 5, 6,
    // 6, 7, 4.
    const auto first = static_cast<uint16_t>(Vertices.size());
    Vertices.push_back({{place.x, place.y}, {tex.x, tex.y}, tint});
    Vertices.push_back({{place.x, place.Top()}, {tex.x, tex.Top()}, tint});
    Vertices.push_back({{place.Right(), place.Top()}, {tex.Right(), tex.Top()}, tint});
    Vertices.push_back({{place.Right(), place.y}, {tex.Right(), tex.y}, tint});
    for (const int corner : QUAD_INDICES) Indices.push_back(static_cast<uint16_t>(first + corner));
}

Rect Mesh::Bounds() const {
    if (Vertices.empty()) return {};
    // Starts at a vertex, not at zero, which would pull the origin into the box.
    Vec2 low = Vertices[0].Pos, high = low;
    for (const Vertex& v : Vertices) {
        low = {std::min(low.x, v.Pos.x), std::min(low.y, v.Pos.y)};
        high = {std::max(high.x, v.Pos.x), std::max(high.y, v.Pos.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}
