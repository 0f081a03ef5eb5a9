#pragma once

#include "battle/scene/BattlePart.h"

class Camera;
class RectPinchi;

/// Where a zoom has its centre: at a point of the world or of the view. `OFF` zooms out again.
enum class ePinchi_Tgt : int { None = -1, Sel = 0, Center = 1, Center_Top = 2, Center_Btm = 3, OFF = 4 };

/// Moves the picture of a battle: the camera itself, the zoom about a point and the shake.
class BattleCamera : public BattlePart {
public:
    /// Half the height of the view, close up and at rest.
    static constexpr float ZOOM_MIN = 450, ZOOM_MAX = 540;

    /// Returns the width of the screen as a share of a 16:9 screen of the same height.
    static float GetAspect();
    /// Puts the camera at rest and the picture at the zoom that a battle opens with.
    void Camera_Initialize();
    Camera& GetCamera() const { return *m_camera; }
    /// Returns a point of the view, from 0 to 1, in the world at depth 0.
    Vec3 ViewToWorld(Vec2 _view) const;
    Vec3 ViewCenter() const { return ViewToWorld({0.5f, 0.5f}); }
    void Camera_Move(Vec3 _from, Vec3 _to, float _rate);

    /// Replaces a running zoom. An unknown level is ignored; `OFF` needs none.
    void Pinchi_RequestProc(int _level, ePinchi_Tgt _e, Vec3 _world_pos);
    void Pinchi_StopProc() { m_pinchi_task.Stop(); }
    bool Pinchi_ProcEndWait() const { return static_cast<bool>(m_pinchi_task); }
    RectPinchi& Pinchi_GetCtrl() const { return *m_pinchi_ctrl; }
    /// Does nothing during a shake, or for an unknown level.
    void Shake_Proc(int _level);
    bool Shake_ProcEndWait() const { return static_cast<bool>(m_shake_task); }

    bool m_zoom = false;  ///< the camera is close up, or on its way there
    Ref<Camera> m_camera;
    Ref<RectPinchi> m_pinchi_ctrl;
    Ref<Object> m_shake_target;
    FIELDS(m_camera, m_pinchi_ctrl, m_shake_target)

private:
    Task Pinchi_ProcAsync(int _level, ePinchi_Tgt _e, Vec3 _world_pos);
    Task Shake_ProcAsync(int _level);
    void Pinchi_SetCenter(ePinchi_Tgt _e, Vec3 _world_pos);
    void Pinchi_Rest(float _rate);

    TaskRef m_pinchi_task, m_shake_task;
};
