/*
 * Copies the shared material when a private one is first asked for, and destroys the copy with the
 * renderer or when another material is set.
 */
#include "platform/draw/Renderer.h"

COMPONENT(Renderer)

Renderer::~Renderer() {
    if (m_own) m_own->Destroy();
}

void Renderer::SetMaterial(Ref<Material> material) {
    if (m_own) m_own->Destroy();
    m_shared = material;
}

Material& Renderer::Own() {
    if (!m_own) {
        const Ref<Material> shared = Shared();
        m_own = (shared ? shared : Material::Default())->Copy();
    }
    return *m_own;
}
