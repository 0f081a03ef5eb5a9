#pragma once

#include "platform/interface/Graphic.h"

/// Part of a texture over the rectangle.
class RawImage : public Graphic {
public:
    void SetTexture(std::shared_ptr<Texture> texture);
    void SetTexRect(const Rect& part);  ///< 0 to 1, y upward; an empty one shows nothing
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
