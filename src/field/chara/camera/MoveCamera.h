#pragma once

#include "field/chara/camera/BaseCamera.h"

/// The field's camera: follows a target with a lag, and never shows anything beyond the map.
class MoveCamera : public BaseCamera {
public:
    /// Returns the component on the main camera; null outside the field.
    static MoveCamera* Main();
    /// Returns how much wider and higher than a 16:9 screen it sees; 1 and 1 outside the field.
    static Vec2 Get_16_9_Aspect_Rate();

    void SetTrakingTarget(Object* _obj) { m_traking_target = _obj; }
    /// Jumps to the target. The next late step brings the view inside the map.
    void SetTrakingPosition();
    void ResetCamera(Vec2 _pos);

    /// Returns the part of the world that the camera sees.
    Rect GetCameraRect() const { return GetCameraRect(Owner().Place.World().xy()); }
    /// Returns the part that it would see from `_pos`.
    Rect GetCameraRect(Vec2 _pos) const;
    void RequestKeepInside();
    /// Returns the nearest place from which the view lies inside the map. On a map smaller than the view it is centred.
    Vec3 RequestKeepInside(Vec3 _pos) const;

    bool m_traking_enable = true;
    float m_traking_late_time = 0.15f;  ///< about the seconds that it takes to catch up
    bool m_traking_keep_inside = true;
    FIELDS(m_traking_enable, m_traking_late_time, m_traking_keep_inside)

protected:
    void OnStart() override { SetTrakingPosition(); }
    void OnLateStep() override {
        RunTraking();
        AvoidSeams();
    }
    eLate LateOrder() const override { return eLate::Camera; }

private:
    bool IsTraking() const { return m_traking_enable && m_traking_target; }
    void RunTraking();
    void AvoidSeams();

    Ref<Object> m_traking_target;
    Vec2 m_traking_spd;
};
