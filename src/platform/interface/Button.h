#pragma once

#include "platform/interface/Graphic.h"
#include "platform/interface/PointerInput.h"

/// Calls OnClick. A press or click does nothing while it is not usable; a release always arrives.
class Button : public Component, public IPress, public IClick {
public:
    Event<> OnClick;
    bool Interactable = true;
    Color NormalColor;
    /// While it is not interactable, all that it shows is tinted and scaled by these. The colour pales it too.
    Color DisabledColor{0.92f, 0.83f, 0.7f, 0.55f};
    float DisabledScale = 1;
    Ref<Graphic> TargetGraphic;  ///< it tints nothing by itself

    /// Enabled, active in the scene, interactable itself and below interactable groups only.
    bool IsUsable() const;
    /// How the graphics on and below it are drawn now. Their own colours and places stay as they are.
    struct Look {
        Color Tint;
        float Scale = 1;
    };
    virtual Look CurrentLook() const { return Interactable ? Look() : Look{DisabledColor, DisabledScale}; }
    void OnPointerDown(PointerEvent& event) final;
    void OnPointerUp(PointerEvent& event) final { Released(event); }
    void OnPointerClick(PointerEvent& event) final;
    FIELDS(OnClick, Interactable, NormalColor, DisabledColor, DisabledScale)
    OPTIONAL(TargetGraphic)

protected:
    virtual void Pressed(PointerEvent&) {}
    virtual void Released(PointerEvent&) {}
    virtual void Clicked(PointerEvent&) { OnClick(); }
};
