#pragma once

#include <memory>

#include "platform/draw/DrawSurface.h"
#include "platform/draw/Texture.h"
#include "platform/object/Component.h"

class DrawBatch;

/// An orthographic camera. Screen points are window pixels from the lower left, with a reduction too;
/// viewport points run from 0 to 1. Their z is the distance from the camera.
class Camera : public Component {
public:
    static Ref<Camera> Main();                     ///< the enabled camera tagged "MainCamera"
    static const std::vector<Camera*>& ByDepth();  ///< the enabled ones, as they are drawn
    Camera();
    ~Camera() override;

    void SetHalfHeight(float half_height) { m_half_height = half_height; }
    float HalfHeight() const { return m_half_height; }
    float Aspect() const;
    void SetViewport(const Rect& part) { m_viewport = part; }
    /// The picture is drawn that much smaller and enlarged with hard edges. 1 switches it off.
    void SetReduction(float factor) { m_reduction = factor; }

    Vec3 WorldToScreen(Vec3 point) const;
    Vec3 ScreenToWorld(Vec3 point) const;
    Vec3 WorldToViewport(Vec3 point) const;
    Vec3 ViewportToWorld(Vec3 point) const;
    Rect ViewInWorld() const;

    /// What it sees now, in a texture of screen size.
    std::shared_ptr<Texture> RenderOnce();
    /// A part of the world without any filter.
    static std::shared_ptr<Texture> RenderWorldRect(const Rect& world, uint32_t layers, float pixels_per_unit);
    /// Its picture with all filters, then the layers beyond the picture line.
    void Draw(DrawBatch& batch, DrawSurface surface);

    uint32_t RenderLayers = ~0u;            ///< a bit for each render layer that it draws
    float Depth = 0, Near = 0, Far = 1000;  ///< cameras draw by depth; nothing is cut off
    Color Background{0, 0, 0, 1};           ///< with alpha 0, what is there already stays
    FIELDS(m_half_height, m_viewport, m_reduction, RenderLayers, Depth, Near, Far, Background)

private:
    Rect PartOf(Vec2 size) const;

    float m_half_height = 5.4f, m_reduction = 1;
    Rect m_viewport{0, 0, 1, 1};
};
