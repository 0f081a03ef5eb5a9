#pragma once

#include "platform/draw/Mesh.h"
#include "platform/interface/MeshModifier.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Component.h"

class DrawBatch;
class Material;
class Texture;

/// Base of everything that is seen on a canvas. The rectangle takes hits even while its mesh is empty.
class Graphic : public Component {
public:
    void SetColor(Color color) { m_color = color; }
    Color GetColor() const { return m_color; }
    void SetMaterial(Ref<Material> material);
    /// The authored one while no other is set; none for the default.
    Ref<Material> GetMaterial() const;
    bool TakesPointer = true;
    UIRect& Place() const { return Owner().GetOrAdd<UIRect>(); }
    /// The mesh is built anew before the next drawing.
    void SetDirty() { m_dirty = true; }

    /// The canvas calls it. `tint` holds the alpha of all groups above and the colour of the button that it is in.
    virtual void Draw(DrawBatch& batch, const Affine& place, Color tint);
    virtual std::shared_ptr<Texture> MainTexture() const { return nullptr; }
    /// What is drawn, up to date.
    const Mesh& Shape();
    FIELDS(m_color, TakesPointer)
    OPTIONAL(m_material)

protected:
    /// Into an empty mesh, in the rectangle's own space. Only runs when marked dirty. Vertex colours multiply with
    /// the graphic's.
    virtual void BuildMesh(Mesh& mesh) = 0;
    void OnResize() override { SetDirty(); }

private:
    Mesh m_mesh;
    Color m_color;
    bool m_dirty = true;
    Vec2 m_pivot;                          // that the mesh was built around
    std::shared_ptr<Material> m_material;  // authored
    Ref<Material> m_shared;
};
