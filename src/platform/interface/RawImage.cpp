/*
 * Draws a chosen part of a texture as one quad; changing the texture needs no rebuild, as the mesh
 * holds only coordinates.
 */
#include "platform/interface/RawImage.h"

#include "platform/draw/Texture.h"

COMPONENT(RawImage)

void RawImage::SetTexture(std::shared_ptr<Texture> texture) { m_texture = std::move(texture); }

void RawImage::SetTexRect(const Rect& part) {
    if (part == m_part) return;
    m_part = part;
    SetDirty();
}

void RawImage::BuildMesh(Mesh& mesh) {
    if (m_part.width != 0 && m_part.height != 0) mesh.AddQuad(Place().Local(), m_part);
}
