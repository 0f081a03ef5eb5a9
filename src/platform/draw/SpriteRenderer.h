#pragma once

#include "platform/draw/Renderer.h"
#include "platform/draw/Sprite.h"

/// Draws a sprite at its object's place, standing on the sprite's pivot.
class SpriteRenderer : public Renderer {
public:
    std::shared_ptr<Sprite> Picture;
    Color Tint;
    bool FlipX = false, FlipY = false;
    FIELDS(Picture, Tint, FlipX, FlipY, m_layer, m_order)
    OPTIONAL(Picture)

    Rect EntryBounds() const override;
    bool IsShown() const override { return Picture && IsRunning(); }
    void Draw(DrawBatch& batch) override;
};
