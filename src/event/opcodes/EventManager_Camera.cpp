/*
 * Runs the camera opcodes: zoom, following a target, glides to a place and the grey filter. Glides
 * run as a task in m_cam_task, which Cam_StopTask can end. The filter is a component on the main
 * camera, kept in m_gray; Camera_GrayOn creates it, and a fade in m_gray_task changes its
 * strength. When a fade to 0 finishes, that task also removes the filter and sets the map's
 * resolution from the saved mode.
 */
#include "app/base/Util_Game.h"
#include "effects/PostEffectUtil.h"
#include "effects/ShaderBinderID.h"
#include "effects/ShaderBinderManager.h"
#include "event/EventManager.h"
#include "event/EventManagerObject.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/map/MapScene.h"
#include "platform/draw/Camera.h"
#include "platform/object/Clock.h"
#include "platform/object/TimedChange.h"
#include "savedata/SaveDataManager.h"

EventManager::eAfter EventManager::Camera_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // The grey opcodes come before the camera test because they do not need a MoveCamera.
    if (_evt == EV_CAM_GRAY_ON) Camera_GrayOn();
    if (_evt == EV_CAM_GRAY_OFF) Camera_FadeGray(0);
    MoveCamera* const camera = MoveCamera::Main();
    if (!camera) return eAfter::Done;
    const bool is_eased = _evt == EV_CAM_MOVE_POSITION_2 || _evt == EV_CAM_MOVE_PLAYER_2;
    switch (_evt) {
        case EV_CAM_ZOOM:
            camera->Start(camera->SetZoom_Async(_op.Float(0), _op.Float(1)));
            break;
        case EV_CAM_TRAKING_ON:
        case EV_CAM_TRAKING_OFF:
            camera->m_traking_enable = _evt == EV_CAM_TRAKING_ON;
            break;
        case EV_CAM_TRAKING_TARGET: {
            const eMes_Tgt kind = _op.Int(0) == 0 ? eMes_Tgt::Player : eMes_Tgt::NPC;
            if (const Ref<Object> target = Talk_GetTgt(kind, _op.Int(1))) camera->SetTrakingTarget(target.Get());
            break;
        }
        case EV_CAM_TRAKING_LATE:
            camera->m_traking_late_time = _op.Float(0);
            break;
        case EV_CAM_MOVE_POSITION:
        case EV_CAM_MOVE_POSITION_2:
            Start(m_cam_task, Camera_MoveProc(Util_Game::ConvertGridToMapCoordinate(_op.Int(0), _op.Int(1)),
                                              _op.Float(2), is_eased));
            break;
        case EV_CAM_MOVE_PLAYER:
        case EV_CAM_MOVE_PLAYER_2:
            if (const Ref<Object> leader = Talk_GetTgt(eMes_Tgt::Player, 0)) {
                // The leader's position is read once, so a glide does not follow a leader who
                // walks on.
                const Vec2 target = camera->RequestKeepInside(leader->Place.World()).xy();
                Start(m_cam_task, Camera_MoveProc(target, _op.Float(0), is_eased));
            }
            break;
        default:
            break;
    }
    return eAfter::Done;
}

/// Moves the field's camera, which stops following its target. It glides to the place nearest to the goal from which
/// the view lies inside the map. The task ends early if the camera is destroyed.
Task EventManager::Camera_MoveProc(Vec2 _pos, float _time, bool _slow_down) {
    const Ref<MoveCamera> camera = MoveCamera::Main();
    if (!camera) co_return;
    camera->m_traking_enable = false;
    // The target takes the camera's own z, so the glide stays in its plane.
    const Vec3 start = camera->Owner().Place.World(), target(_pos.x, _pos.y, start.z);
    const auto move = [&](float rate) {
        const Vec3 goal = camera->RequestKeepInside(target);  // a zoom changes it on the way
        camera->Owner().Place.SetWorld(camera->RequestKeepInside(start + (goal - start) * rate));
    };
    for (const Ramp way(Clock::Now(), _time); !way.Done(Clock::Now()); co_yield -1) {
        // The camera may have gone while the task was suspended, so it is tested again after each
        // yield.
        if (!camera) co_return;
        const float rate = way.Rate(Clock::Now());
        // Without settings the glide falls back to an even pace.
        move(_slow_down && m_so ? m_so->m_util_slowDonwCurve.At(rate) : rate);
    }
    // The loop ends without a step at the full rate, so this one places the camera on the goal.
    if (camera) move(1);
}

void EventManager::Cam_StopTask() { m_cam_task.Stop(); }

/// Turns the picture grey. The interface and the balloons are drawn after the filter and keep their colours.
void EventManager::Camera_GrayOn() {
    if (MapScene* map = MapScene::Current()) map->Resolution_Switch(false);
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return;
    // A filter still fading out is reused, and the new fade starts from its present strength.
    if (!m_gray) {
        m_gray = camera->Owner().Add<PostEffectUtil>();
        m_gray->m_effect = PostEffectUtil::ePostEffect::GrayScale;
        m_gray->m_mat = ShaderBinder::ShaderBinderManager::Instance()->GetMaterial(
            ShaderBinder::ShaderBinderID::PostGrayScale, false, &camera->Owner());
        // Alpha is the strength of the filter; at 0 it starts out unseen.
        if (m_gray->m_mat) m_gray->m_mat->Set("_Color", Color{1, 1, 1, 0});
    }
    Camera_FadeGray(1);
}

void EventManager::Camera_FadeGray(float _strength) {
    // Stops a running fade first, or two tasks would write the same colour.
    m_gray_task.Stop();
    if (m_gray) m_gray->Start(m_gray_task, Camera_FadeGray_Async(_strength));
}

/// Takes the colours away, or brings them back and then removes the filter.
Task EventManager::Camera_FadeGray_Async(float _strength) {
    constexpr float TIME = 0.25f;
    const Ref<Material> filter = m_gray->m_mat;
    // Starting from the present strength avoids a jump: a fade from 0.4 to 1 is at 0.7 halfway.
    const float start = filter ? filter->Get<Color>("_Color").a : 0;
    co_await TimedChange(TIME, [=](float rate) {
        if (filter) filter->Set("_Color", Color{1, 1, 1, Lerp(start, _strength, rate)});
    });
    // A fade towards grey ends here and keeps the filter.
    if (_strength > 0) co_return;
    DestorShaderCamera();
    if (MapScene* map = MapScene::Current()) map->Resolution_Switch(SaveDataManager::Instance()->Sys_IsLowMode());
}

void EventManager::DestorShaderCamera() {
    if (m_gray) m_gray->Owner().Remove(*m_gray);
    // Cleared so that the next Camera_GrayOn builds a new filter.
    m_gray = nullptr;
}
