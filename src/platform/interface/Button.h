#pragma once

#include "platform/interface/Graphic.h"
#include "platform/interface/PointerInput.h"

/// Calls OnClick. A press or click does nothing while it is not usable; a release always arrives.
class Button : public Component, public IPress, public IClick {
public:
    Event<> OnClick;
    bool Interactable = true;
    Color NormalColor, DisabledColor{0.5f, 0.5f, 0.5f, 1};
    Ref<Graphic> TargetGraphic;  ///< it tints nothing by itself

    /// Enabled, active in the scene, interactable itself and below interactable groups only.
    bool IsUsable() const;
    void OnPointerDown(PointerEvent& event) final;
    void OnPointerUp(PointerEvent& event) final { Released(event); }
    void OnPointerClick(PointerEvent& event) final;
    FIELDS(OnClick, Interactable, NormalColor, DisabledColor)
    OPTIONAL(TargetGraphic)

protected:
    virtual void Pressed(PointerEvent&) {}
    virtual void Released(PointerEvent&) {}
    virtual void Clicked(PointerEvent&) { OnClick(); }
};
