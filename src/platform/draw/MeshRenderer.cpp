/*
 * Places the mesh with its object's transform, both for the bounds and for drawing.
 */
#include "platform/draw/MeshRenderer.h"

#include "platform/draw/DrawBatch.h"

COMPONENT(MeshRenderer)

Rect MeshRenderer::EntryBounds() const { return Owner().Place.ToWorld().Around(Shape.Bounds()); }

void MeshRenderer::Draw(DrawBatch& batch) { batch.Add(Shape, Owner().Place.ToWorld(), Tint, Tex, UsedMaterial()); }
