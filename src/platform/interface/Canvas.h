#pragma once

#include <string>

#include "platform/draw/Camera.h"
#include "platform/draw/DrawEntry.h"
#include "platform/object/Component.h"

/// Draws the graphics below it in hierarchy order, as one entry.
/// With a camera it fills that camera's view; without one the window, after every camera; `World` makes it an
/// ordinary rectangle in the world. A canvas inside another one draws with it until it overrides.
class Canvas : public Component, public DrawEntry {
public:
    bool World = false;
    void SetCamera(Ref<Camera> camera);
    /// None once the camera is gone.
    Ref<Camera> CameraOf() const { return m_camera; }
    /// A sorting layer's name, or the name of a place among the canvases without a camera, which sets the order.
    void SetLayer(std::string_view name);
    std::string_view Layer() const { return m_layer_name; }
    void SetOverride(bool override);
    bool Overrides() const { return m_override; }
    /// Pixels of one unit.
    float Scale() const;
    bool HasCamera() const { return m_has_camera; }
    /// The canvas that draws this one: itself, unless it stands in another one and does not override.
    Canvas& Root();

    const Object& EntryOwner() const override { return Owner(); }
    bool IsShown() const override;
    Rect EntryBounds() const override;
    void Draw(DrawBatch& batch) override;

    FIELDS(World, m_camera_name, m_layer_name, m_order, m_override)

protected:
    void OnCreate() override;
    void OnStep() override;

private:
    Ref<Camera> m_camera;
    std::string m_camera_name, m_layer_name;       // "main": the main camera of the scene
    bool m_has_camera = false, m_override = false;
};

/// Sizes the canvas on its object so that the reference fits the window on one side.
class CanvasScaler : public Component {
public:
    Vec2 Reference{1920, 1080};
    float Match = 0;                 ///< 0 width, 1 height
    FIELDS(Reference, Match)
};

/// Opacity and input of all that stands below.
class CanvasGroup : public Component {
public:
    void SetAlpha(float alpha);
    float Alpha() const { return m_alpha; }
    bool Interactable = true;        ///< false disables all buttons below
    bool BlocksPointer = true;       ///< false only hides what is below from hit tests
    FIELDS(m_alpha, Interactable, BlocksPointer)

private:
    float m_alpha = 1;
};

/// Clips drawing and hits of all graphics below to its rectangle. Masks intersect.
class RectMask : public Component {
public:
    Vec4 Inset;                      ///< left, bottom, right, top
    Rect InWorld() const;
    FIELDS(Inset)
};
