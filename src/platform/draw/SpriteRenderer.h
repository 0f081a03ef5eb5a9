#pragma once

#include "platform/draw/Renderer.h"
#include "platform/draw/Sprite.h"

/// Draws a sprite with its pivot at the object's position.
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
    /// Returns the sprite's rectangle in local space.
    Rect Place() const;
};
