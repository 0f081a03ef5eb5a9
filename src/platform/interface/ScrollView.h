#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/UIRect.h"

enum class eScrollMovement { Unrestricted, Elastic, Clamped };
ENUM(eScrollMovement, Unrestricted, Elastic, Clamped)

/// Scrolls its content inside its viewport by finger, mouse and wheel.
class ScrollView : public Component, public IDrag, public IWheel {
public:
    Ref<UIRect> Content, Viewport;
    bool Horizontal = true, Vertical = true;
    eScrollMovement Movement = eScrollMovement::Elastic;
    bool Inertia = true;
    float DecelerationRate = 0.0001f;  ///< the share of the speed that is left after one second
    float WheelStep = 50;              // units per wheel notch
    Event<Vec2> OnMoved;               // passes the value of Normalized

    void StopInertia() { m_speed = {}; }
    Vec2 Speed() const { return m_speed; }
    void SetSpeed(Vec2 speed) { m_speed = speed; }
    bool IsDragged() const { return PointerInput::IsDragging(Owner()); }
    /// Returns the scroll position: 0 to 1 on each axis, from the lower left.
    Vec2 Normalized() const;
    void SetNormalized(Vec2 place);
    /// Returns how much larger the content is than the view; 0 if it is smaller.
    Vec2 Hidden() const;
    Vec2 ViewSize() const { return Viewport ? Viewport->Size() : Vec2(); }
    /// Moves the content, on the axes that scroll only.
    void MoveContent(Vec2 anchored);

    void OnMayDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(PointerEvent& event, float notches) override;
    FIELDS(Content, Viewport, Horizontal, Vertical, Movement, Inertia, DecelerationRate, WheelStep, OnMoved)

protected:
    void OnLateStep() override { Settle(); }
    void OnDisable() override { StopInertia(); }
    eLate LateOrder() const override { return eLate::ScrollView; }
    /// Applies one frame of inertia, or of springing back into the bounds.
    void Settle();

private:
    Rect ContentInView() const;
    /// Returns the offset that would bring the content back into the bounds.
    Vec2 WayBack() const;

    Vec2 m_speed, m_content_from, m_last;
    Vec3 m_drag_from;
    int m_finger = 0;
};
