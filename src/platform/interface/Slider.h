#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/UIRect.h"

/// A value within a range, shown as a filled bar that can be dragged.
class Slider : public Component, public IPress, public IDrag {
public:
    float Min = 0, Max = 1;
    bool WholeNumbers = false;
    Ref<UIRect> Fill, Handle;  ///< children
    Event<float> OnChanged;    // raised by every SetValue, also when code calls it

    void SetValue(float value);
    float Value() const { return m_value; }
    void OnPointerDown(PointerEvent& event) override { Follow(event); }
    void OnPointerUp(PointerEvent&) override {}
    void OnBeginDrag(PointerEvent&) override {}
    void OnDrag(PointerEvent& event) override { Follow(event); }
    void OnEndDrag(PointerEvent&) override {}
    FIELDS(Min, Max, WholeNumbers, m_value, OnChanged)
    OPTIONAL(Fill, Handle)

protected:
    void OnCreate() override { Show(); }

private:
    void Show();
    void Follow(const PointerEvent& event);
    float m_value = 0;
};
