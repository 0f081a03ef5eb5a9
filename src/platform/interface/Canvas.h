#pragma once

#include <string>
#include <vector>

#include "platform/draw/DrawEntry.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/CanvasScaler.h"
#include "platform/interface/RectMask.h"
#include "platform/object/Component.h"

class Button;
class Camera;
class Graphic;
class UIRect;

/// Draws the graphics below it in hierarchy order, as one draw entry.
/// With a camera it fills that camera's view. Without one it fills the window and is drawn after all cameras. `World`
/// makes it an ordinary rectangle in the world. A nested canvas is drawn by its parent unless it overrides the sorting.
class Canvas : public Component, public DrawEntry {
public:
    bool World = false;  // set it before OnCreate: in the template or within an Assembly
    void SetCamera(Ref<Camera> camera);
    /// Returns the canvas's camera; empty once that is destroyed.
    Ref<Camera> CameraOf() const { return m_view; }
    void SetOverride(bool override);
    bool Overrides() const { return m_override; }
    bool HasCamera() const { return m_has_camera; }
    /// Returns the pixels per canvas unit.
    float Scale() const;
    /// Returns the canvas that draws this one: itself, unless it is nested and does not override the sorting.
    const Canvas& Root() const;
    /// Returns the outermost canvas above this one, or this one. It decides the position and the camera of all canvases
    /// in it.
    const Canvas& Outermost() const;
    /// Fits the canvas to the window and the camera. Runs automatically each frame.
    void Fit();

    const Object& EntryOwner() const override { return Owner(); }
    bool IsShown() const override;
    Rect EntryBounds() const override;
    bool IsSeenBy(const Camera& camera) const override;
    /// Only a plain colour that is the canvas's first graphic counts.
    bool Hides(const Rect& view) override;
    void Draw(DrawBatch& batch) override;
    /// Draws the canvases without a camera in window pixels.
    static void DrawOverlay(DrawBatch& batch);

    /// Converts window pixels to a world point on this canvas. Returns false if the canvas cannot be hit now.
    bool ToWorld(Vec2 window_pos, Vec3& world) const;
    /// Collects the graphics under a world point that take the pointer, topmost first.
    void HitAll(Vec3 world, std::vector<Graphic*>& out) const;
    /// Returns all visible canvases in drawing order.
    static const std::vector<Canvas*>& AllShown();

    FIELDS(World, m_camera, m_layer, m_order, m_override)
    OPTIONAL(m_view)

protected:
    void OnEnable() override;
    void OnLateStep() override { Fit(); }
    eLate LateOrder() const override { return eLate::Canvas; }

private:
    // A graphic to draw, with the indices of its nearest group and mask, or -1.
    struct Item {
        Graphic* Shape;
        int Group, Mask;
        const Button* InButton;  // the nearest one on or above it, or null
    };
    struct Group {
        const CanvasGroup* One;
        int Outer;
    };
    struct Mask {
        const RectMask* One;
        int Outer;
    };
    const Canvas* Outer() const { return Owner().GetAbove<Canvas>(); }
    bool IsOverlay() const;
    bool IsDrawnAlone() const;
    void Collect() const;
    void CollectAbove(const Object& top, const Object& object, int& group, int& mask) const;
    void CollectBelow(const Object& object, int group, int mask, const Button* button) const;
    void EnterScope(const Object& object, int& group, int& mask) const;
    bool Lets(const Item& item, Vec2 world) const;

    Ref<Camera> m_view;
    std::string m_camera;  // "main": the main camera of the scene
    bool m_has_camera = false, m_override = false;

    mutable std::vector<Item> m_items;
    mutable std::vector<Group> m_groups;
    mutable std::vector<Mask> m_masks;
    mutable const Canvas* m_collected_in = nullptr;
    mutable uint32_t m_collected = 0;
    float m_depth = 0;            // its camera's depth, cached for sorting
    std::vector<float> m_alphas;  // of the groups, while drawing
    std::vector<Rect> m_clips;    // of the masks, while drawing
};
