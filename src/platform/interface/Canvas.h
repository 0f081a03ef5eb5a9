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

/// The name of a canvas's layer. Only a name that Canvas::SetLayer knows can be authored.
struct CanvasLayer {
    std::string Name;
};
bool ParseField(std::string_view text, CanvasLayer& layer);

/// Draws the graphics below it in hierarchy order, as one entry.
/// With a camera it fills that camera's view; without one the window, after every camera; `World` makes it an
/// ordinary rectangle in the world. A canvas inside another one draws with it until it overrides.
class Canvas : public Component, public DrawEntry {
public:
    bool World = false;  ///< to be set before the canvas wakes: by its template or within an Assembly
    void SetCamera(Ref<Camera> camera);
    /// None once the camera is gone.
    Ref<Camera> CameraOf() const { return m_view; }
    /// A sorting layer's name, or the name of a place among the canvases without a camera, which sets the order:
    /// "Dialog", "Message", "Fade", "Loading", "Saving", "Notice", "Touch".
    void SetLayer(std::string_view name);
    std::string_view Layer() const { return m_layer.Name; }
    void SetOverride(bool override);
    bool Overrides() const { return m_override; }
    bool HasCamera() const { return m_has_camera; }
    /// Pixels of one unit.
    float Scale() const;
    /// The canvas that draws this one: itself, unless it stands in another one and does not override.
    const Canvas& Root() const;
    /// The outermost canvas above, or itself. It decides the place and the camera of all canvases in it.
    const Canvas& Outermost() const;
    /// Takes the present size of the window and place of the camera. Happens each frame by itself.
    void Fit();

    const Object& EntryOwner() const override { return Owner(); }
    bool IsShown() const override;
    Rect EntryBounds() const override;
    bool IsSeenBy(const Camera& camera) const override;
    void Draw(DrawBatch& batch) override;
    /// The canvases without a camera, by their order, in window pixels.
    static void DrawOverlay(DrawBatch& batch);

    /// Window pixels to a point on this canvas in the world, and whether the canvas can be hit at all now.
    bool ToWorld(Vec2 window_pos, Vec3& world) const;
    /// All elements under a point of the world that take the pointer, topmost first.
    void HitAll(Vec3 world, std::vector<Graphic*>& out) const;
    /// All canvases that are seen now, in drawing order.
    static const std::vector<Canvas*>& AllShown();

    FIELDS(World, m_camera, m_layer, m_order, m_override)
    OPTIONAL(m_view)

protected:
    void OnEnable() override;
    void OnLateStep() override { Fit(); }
    int LateOrder() const override { return 15; }  // after the camera, before what follows it or the canvas

private:
    // What stands below, in drawing order, with the index of the nearest group and mask, or -1.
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
    CanvasLayer m_layer;
    bool m_has_camera = false, m_override = false;

    mutable std::vector<Item> m_items;
    mutable std::vector<Group> m_groups;
    mutable std::vector<Mask> m_masks;
    mutable const Canvas* m_collected_in = nullptr;
    mutable uint32_t m_collected = 0;
    float m_depth = 0;            // of its camera, while all are put in order
    std::vector<float> m_alphas;  // of the groups, while drawing
    std::vector<Rect> m_clips;    // of the masks, while drawing
};
