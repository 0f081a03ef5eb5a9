/*
 * Turns a sprite into one textured quad, flipped on request, and adds it to the batch.
 */
#include "platform/draw/SpriteRenderer.h"

#include "platform/draw/DrawBatch.h"

COMPONENT(SpriteRenderer)

Rect SpriteRenderer::Place() const {
    if (!Picture) return {};
    const Vec2 size = Picture->Area.Size() / Picture->PixelsPerUnit;
    // Flipping keeps the same spot of the picture at the origin: pivot 0.2 becomes 0.8.
    const Vec2 pivot{FlipX ? 1 - Picture->Pivot.x : Picture->Pivot.x, FlipY ? 1 - Picture->Pivot.y : Picture->Pivot.y};
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

void SpriteRenderer::Draw(DrawBatch& batch) {
    static Mesh quad;
    Rect tex = Picture->TexCoords();
    // A negative width mirrors the picture: x 0.25 and width 0.5 become 0.75 and -0.5.
    if (FlipX) tex = {tex.Right(), tex.y, -tex.width, tex.height};
    if (FlipY) tex = {tex.x, tex.Top(), tex.width, -tex.height};
    quad.Clear();
    quad.AddQuad(Place(), tex);
    batch.Add(quad, Owner().Place.ToWorld(), Tint, Picture->Tex, UsedMaterial());
}
