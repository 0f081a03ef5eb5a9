#pragma once

#include "platform/draw/DrawEntry.h"
#include "platform/draw/Material.h"
#include "platform/draw/Mesh.h"
#include "platform/object/Component.h"

/// Base class of components that draw an object in the world.
class Renderer : public Component, public DrawEntry {
public:
    /// Returns the bounds in world space.
    Rect Bounds() const { return EntryBounds(); }
    /// Returns the material that is shared with other renderers; empty means the default.
    Ref<Material> Shared() const { return m_shared ? m_shared : Ref<Material>(m_material.get()); }
    /// Sets the shared material and drops the copy that `Own` made.
    void SetMaterial(Ref<Material> material);
    /// Returns this renderer's private copy of the material, created on the first call and destroyed with it.
    Material& Own();
    ~Renderer() override;

    const Object& EntryOwner() const override { return Owner(); }
    bool IsShown() const override { return IsRunning(); }
    FIELDS(m_layer, m_order)
    OPTIONAL(m_material)

protected:
    const Material* UsedMaterial() const { return m_own ? m_own.Get() : Shared().Get(); }

private:
    std::shared_ptr<Material> m_material;  // set by the template
    Ref<Material> m_shared, m_own;
};
