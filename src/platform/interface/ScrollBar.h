#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/ScrollView.h"

/// Shows and controls a scroll view's position. It hides if its axis does not scroll or all content fits.
class ScrollBar : public Component, public IPress, public IDrag, public IWheel {
public:
    Ref<ScrollView> View;
    Ref<UIRect> Grip;  ///< a child; its size along the bar follows the content
    bool Horizontal = false;

    /// Scrolls one page towards the finger when the press is beside the grip.
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent&) override {}
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent&) override {}
    void OnWheel(PointerEvent& event, float notches) override;
    FIELDS(View, Grip, Horizontal)

protected:
    /// Its first late step comes a frame after it is first seen, and most texts fit without it.
    void OnCreate() override;
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Followers; }

private:
    struct Part {
        float Start, Length;  // fractions of the bar
    };
    Part SeenPart() const;
    /// Returns a point's position along the bar, from 0 to 1.
    float PlaceOn(Vec3 world) const;
    void MoveTo(float start);
    void Show(bool shown);

    float m_grabbed = 0;  // where on the grip the finger is, as a fraction of the bar
};
