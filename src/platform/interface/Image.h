#pragma once

#include "platform/interface/Graphic.h"

class Sprite;

enum class eImageKind { Simple, Sliced, Tiled, Filled };
ENUM(eImageKind, Simple, Sliced, Tiled, Filled)

/// Fills its rectangle with a sprite, or with its colour if it has none. Sliced and tiled ones keep their borders. A
/// plain image gives a MeshModifier six vertices: lower left, upper left, upper right, upper right, lower right, lower
/// left.
class Image : public Graphic {
public:
    void SetSprite(std::shared_ptr<Sprite> sprite);
    const std::shared_ptr<Sprite>& GetSprite() const { return m_sprite; }
    void SetKind(eImageKind kind);
    eImageKind Kind() const { return m_kind; }
    /// Shows only this fraction of the image, from the left.
    void SetFill(float fill);
    float Fill() const { return m_fill; }
    void SetNativeSize();
    /// Returns true if the image is a plain, opaque colour all over a rectangle.
    bool Fills(const Rect& in_world);
    std::shared_ptr<Texture> MainTexture() const override;
    FIELDS(m_kind, m_fill)
    OPTIONAL(m_sprite)

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    std::shared_ptr<Sprite> m_sprite;
    eImageKind m_kind = eImageKind::Simple;
    float m_fill = 1;
};
