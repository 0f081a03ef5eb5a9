#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/ScrollView.h"

/// Follows a scroll view's content and drives it. Hidden while its axis is off or everything is seen.
class ScrollBar : public Component, public IPress, public IDrag {
public:
    Ref<ScrollView> View;
    Ref<UIRect> Grip;  ///< a child; its size along the bar follows the content
    bool Horizontal = false;

    void OnPointerDown(PointerEvent& event) override;  ///< beside the grip it pages towards the finger
    void OnPointerUp(PointerEvent&) override {}
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override {}
    FIELDS(View, Grip, Horizontal)

protected:
    void OnLateStep() override;
    int LateOrder() const override { return 20; }

private:
    struct Part {
        float Start, Length;  // fractions of the bar
    };
    Part SeenPart() const;
    float PlaceOn(Vec3 world) const;  // 0 to 1 along the bar
    void MoveTo(float start);

    float m_grabbed = 0;  // where on the grip the finger is, as a fraction of the bar
};
