#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/UIRect.h"

/// A value within a range, shown as a filled bar that can be tapped or dragged.
/// In a view that scrolls up and down, a drag that starts in that direction belongs to the view.
class Slider : public Component, public IClick, public IDrag {
public:
    float Min = 0, Max = 1;
    bool WholeNumbers = false;
    Ref<UIRect> Fill, Handle;  ///< children
    Event<float> OnChanged;    // raised by every SetValue, also when code calls it

    void SetValue(float value);
    float Value() const { return m_value; }
    void OnPointerClick(PointerEvent& event) override { Follow(event); }
    void OnBeginDrag(PointerEvent& event) override;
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
