#pragma once

#include "platform/draw/Mesh.h"
#include "platform/interface/MeshModifier.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Component.h"

class DrawBatch;
class Material;
class Texture;

/// Base class of everything drawn on a canvas. Its rectangle can be hit even while its mesh is empty.
class Graphic : public Component {
public:
    void SetColor(Color color) { m_color = color; }
    Color GetColor() const { return m_color; }
    void SetMaterial(Ref<Material> material);
    /// Returns the material that was set, or else the template's; empty means the default.
    Ref<Material> GetMaterial() const;
    bool TakesPointer = true;
    UIRect& Place() const { return Owner().GetOrAdd<UIRect>(); }
    /// Makes the mesh be rebuilt before the next draw.
    void SetDirty() { m_dirty = true; }

    /// Draws the graphic; its canvas calls this. `tint` combines the alpha of all groups above and its button's tint.
    virtual void Draw(DrawBatch& batch, const Affine& place, Color tint);
    virtual std::shared_ptr<Texture> MainTexture() const { return nullptr; }
    /// Returns the mesh, rebuilding it if necessary.
    const Mesh& Shape();
    FIELDS(m_color, TakesPointer)
    OPTIONAL(m_material)

protected:
    /// Fills an empty mesh, in local space. Runs only after SetDirty. Vertex colours are multiplied by the graphic's.
    virtual void BuildMesh(Mesh& mesh) = 0;
    void OnResize() override { SetDirty(); }

private:
    Mesh m_mesh;
    Color m_color;
    bool m_dirty = true;
    Vec2 m_pivot;                          // the pivot that the mesh was built with
    std::shared_ptr<Material> m_material;  // set by the template
    Ref<Material> m_shared;
};
