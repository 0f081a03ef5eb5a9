#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/UIRect.h"

enum class eScrollMovement { Unrestricted, Elastic, Clamped };
ENUM(eScrollMovement, Unrestricted, Elastic, Clamped)

/// Moves its content below its viewport by finger, mouse and wheel.
class ScrollView : public Component, public IDrag, public IWheel {
public:
    Ref<UIRect> Content, Viewport;
    bool Horizontal = true, Vertical = true;
    eScrollMovement Movement = eScrollMovement::Elastic;
    bool Inertia = true;
    float DecelerationRate = 0.0001f;  ///< the share of the speed that is left after one second
    float WheelStep = 50;              ///< units a notch
    Event<Vec2> OnMoved;               ///< the place, 0 to 1 on each axis from the lower left

    void StopInertia() { m_speed = {}; }
    Vec2 Speed() const { return m_speed; }
    void SetSpeed(Vec2 speed) { m_speed = speed; }
    bool IsDragged() const { return PointerInput::IsDragging(Owner()); }
    /// 0 to 1 on each axis, from the lower left.
    Vec2 Normalized() const;
    void SetNormalized(Vec2 place);
    Vec2 Hidden() const;  ///< how much larger the content is than the view; 0 when smaller
    Vec2 ViewSize() const { return Viewport ? Viewport->Size() : Vec2(); }
    void MoveContent(Vec2 anchored);  ///< only on the axes that scroll

    void OnMayDrag(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(PointerEvent& event, float notches) override;
    FIELDS(Content, Viewport, Horizontal, Vertical, Movement, Inertia, DecelerationRate, WheelStep, OnMoved)

protected:
    void OnLateStep() override { Settle(); }
    void OnDisable() override { StopInertia(); }
    int LateOrder() const override { return 16; }  // after the canvas, before what follows the content
    /// One frame of inertia, or of the way back inside the bounds.
    void Settle();

private:
    Rect ContentInView() const;
    Vec2 WayBack() const;  // what would lead the content back inside the bounds

    Vec2 m_speed, m_content_from, m_last;
    Vec3 m_drag_from;
    int m_finger = 0;
};
