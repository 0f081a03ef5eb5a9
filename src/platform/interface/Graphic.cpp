/*
 * Keeps a cached mesh for each graphic and hands it to the batch with colour, texture and
 * material. Shape rebuilds the mesh only when it is dirty or the pivot has changed, then lets the
 * enabled modifiers on the same object change it in component order.
 */
#include "platform/interface/Graphic.h"

#include "platform/draw/DrawBatch.h"
#include "platform/draw/Material.h"

COMPONENT(Graphic)

namespace {

/// Gives every triangle its own three vertices.
void Separate(Mesh& mesh) {
    // A quad with 4 vertices and 6 indices becomes 6 vertices with the indices 0 to 5.
    std::vector<Vertex> corners;
    corners.reserve(mesh.Indices.size());
    for (uint16_t index : mesh.Indices) corners.push_back(mesh.Vertices[index]);
    mesh.Vertices = std::move(corners);
    for (size_t i = 0; i < mesh.Indices.size(); ++i) mesh.Indices[i] = static_cast<uint16_t>(i);
}

}  // namespace

void Graphic::SetMaterial(Ref<Material> material) { m_shared = material; }

Ref<Material> Graphic::GetMaterial() const { return m_shared ? m_shared : Ref<Material>(m_material.get()); }

const Mesh& Graphic::Shape() {
    const Vec2 pivot = Place().Pivot();
    if (!m_dirty && pivot == m_pivot) return m_mesh;
    // Cleared before building, so that a SetDirty made during the build still causes another one.
    m_dirty = false;
    m_pivot = pivot;
    m_mesh.Clear();
    BuildMesh(m_mesh);
    bool separate = false;
    for (Component* c : Owner().Components()) {
        auto* modifier = c->IsEnabled() ? dynamic_cast<MeshModifier*>(c) : nullptr;
        if (!modifier) continue;
        if (!std::exchange(separate, true)) Separate(m_mesh);
        modifier->Modify(m_mesh);
    }
    return m_mesh;
}

void Graphic::Draw(DrawBatch& batch, const Affine& place, Color tint) {
    const Mesh& shape = Shape();
    if (shape.Empty() || m_color.a <= 0) return;
    batch.Add(shape, place, m_color * tint, MainTexture(), GetMaterial().Get());
}
