#pragma once

#include "platform/interface/Graphic.h"

/// Fills its rectangle with a part of a texture.
class RawImage : public Graphic {
public:
    void SetTexture(std::shared_ptr<Texture> texture);
    /// Sets the part to show: 0 to 1, y upward. An empty one shows nothing.
    void SetTexRect(const Rect& part);
    const Rect& TexRect() const { return m_part; }
    std::shared_ptr<Texture> MainTexture() const override { return m_texture; }
    FIELDS(m_part)
    OPTIONAL(m_texture)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    std::shared_ptr<Texture> m_texture;
    Rect m_part{0, 0, 1, 1};
};
