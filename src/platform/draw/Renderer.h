#pragma once

#include "platform/draw/DrawEntry.h"
#include "platform/draw/Material.h"
#include "platform/draw/Mesh.h"
#include "platform/object/Component.h"

/// Base of what draws an object in the world.
class Renderer : public Component, public DrawEntry {
public:
    Rect Bounds() const { return EntryBounds(); }  ///< in the world
    /// Seen by all its users; none for the default.
    Ref<Material> Shared() const { return m_shared ? m_shared : Ref<Material>(m_material.get()); }
    /// Drops the copy that `Own` has made.
    void SetMaterial(Ref<Material> material);
    /// A copy for this renderer alone, made at the first call. Dies with the renderer.
    Material& Own();
    ~Renderer() override;

    const Object& EntryOwner() const override { return Owner(); }
    bool IsShown() const override { return IsRunning(); }
    FIELDS(m_layer, m_order)
    OPTIONAL(m_material)

protected:
    const Material* UsedMaterial() const { return m_own ? m_own.Get() : Shared().Get(); }

private:
    std::shared_ptr<Material> m_material;  // authored
    Ref<Material> m_shared, m_own;
};
