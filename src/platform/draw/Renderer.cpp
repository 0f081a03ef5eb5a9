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

Rect Renderer::InWorld(const Rect& own) const {
    const Affine& to_world = Owner().Place.ToWorld();
    const Vec2 center = to_world(own.Center()).xy();
    const Vec2 half{(std::abs(to_world.xx) * own.width + std::abs(to_world.xy) * own.height) / 2,
                    (std::abs(to_world.yx) * own.width + std::abs(to_world.yy) * own.height) / 2};
    return {center.x - half.x, center.y - half.y, 2 * half.x, 2 * half.y};
}
