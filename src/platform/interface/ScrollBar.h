#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/ScrollView.h"

/// Follows a scroll view's content and drives it. Hidden while its axis is off or everything is seen.
class ScrollBar : public Component, public IPress, public IDrag {
public:
    Ref<ScrollView> View;
    Ref<UIRect> Grip;
    bool Horizontal = false;

    void OnPointerDown(PointerEvent& event) override;    ///< beside the grip it pages towards the finger
    void OnPointerUp(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    FIELDS(View, Grip, Horizontal)

protected:
    void OnLateStep() override;
    int LateOrder() const override { return 20; }

private:
    float m_grabbed = 0;
};
