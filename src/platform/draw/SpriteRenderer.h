#pragma once

#include "platform/draw/Renderer.h"
#include "platform/draw/Sprite.h"

/// Draws a sprite at its object's place, standing on the sprite's pivot.
class SpriteRenderer : public Renderer {
public:
    std::shared_ptr<Sprite> Picture;
    Color Tint;
    bool FlipX = false, FlipY = false;
    FIELDS(Tint, FlipX, FlipY)
    OPTIONAL(Picture)

    Rect EntryBounds() const override { return Owner().Place.ToWorld().Around(Place()); }
    bool IsShown() const override { return Picture && Tint.a > 0 && IsRunning(); }
    void Draw(DrawBatch& batch) override;

private:
    Rect Place() const;  // in the object's own space
};
