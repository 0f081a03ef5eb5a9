#pragma once

#include "platform/interface/Graphic.h"
#include "platform/interface/PointerInput.h"

/// Raises OnClick when clicked. Presses and clicks are ignored while it is not usable; a release always arrives.
class Button : public Component, public IPress, public IClick {
public:
    Event<> OnClick;
    bool Interactable = true;
    Color NormalColor;
    /// The tint and scale of the button's graphics while it is not interactable.
    Color DisabledColor{0.92f, 0.83f, 0.7f, 0.55f};
    float DisabledScale = 1;
    Ref<Graphic> TargetGraphic;  // for callers; the button itself never reads it

    /// Returns true if the button is enabled, active and interactable, and so are all CanvasGroups above it.
    bool IsUsable() const;
    /// The tint and scale applied when the button's graphics are drawn. Their own colours and positions do not change.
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
