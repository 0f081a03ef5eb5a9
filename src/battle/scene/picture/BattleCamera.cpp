#include "battle/scene/picture/BattleCamera.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/object/TimedChange.h"
#include "ui/layout/RectPinchi.h"

COMPONENT(BattleCamera)

namespace {

constexpr Vec2 VIEW_CENTER{0.5f, 0.5f}, VIEW_TOP{0.5f, 0.9f}, VIEW_BOTTOM{0.5f, 0.1f};
constexpr float NEAR_16_9_MIN = 1.7f, NEAR_16_9_MAX = 1.8f;  // ratios that count as 16:9

template <class... Tables>
bool HasLevel(int _level, const Tables&... _tables) {
    return _level >= 0 && ((_level < std::ssize(_tables)) && ...);
}

}  // namespace

float BattleCamera::GetAspect() {
    const Vec2 window = Device::WindowSize();
    const float ratio = window.x / window.y;
    const bool is_usual = ratio >= NEAR_16_9_MIN && ratio < NEAR_16_9_MAX;
    return is_usual ? 1 : ratio * Util::DEF_SCREEN_SIZE_H / Util::DEF_SCREEN_SIZE_W;
}

void BattleCamera::Camera_Initialize() {
    m_camera->SetHalfHeight(ZOOM_MAX);
    Pinchi_Rest(Tuning().InitZoomRate);
}

Vec3 BattleCamera::ViewToWorld(Vec2 _view) const { return m_camera->ViewportToWorld(_view).xy(); }

void BattleCamera::Camera_Move(Vec3 _from, Vec3 _to, float _rate) {
    m_camera->Owner().Place.SetWorld(Lerp(_from, _to, _rate));
}

void BattleCamera::Pinchi_RequestProc(int _level, ePinchi_Tgt _e, Vec3 _world_pos) {
    if (_e != ePinchi_Tgt::OFF && !HasLevel(_level, Tuning().m_zoomValues, Tuning().m_zoomTimes)) return;
    Pinchi_StopProc();
    Start(m_pinchi_task, Pinchi_ProcAsync(_level, _e, _world_pos));
}

void BattleCamera::Pinchi_SetCenter(ePinchi_Tgt _e, Vec3 _world_pos) {
    if (_e == ePinchi_Tgt::None) return;
    if (_e == ePinchi_Tgt::Sel) return m_pinchi_ctrl->SetCenterPositionAtWorld(_world_pos);
    m_pinchi_ctrl->SetCenterPositionAtView(_e == ePinchi_Tgt::Center_Top   ? VIEW_TOP
                                           : _e == ePinchi_Tgt::Center_Btm ? VIEW_BOTTOM
                                                                           : VIEW_CENTER);
}

void BattleCamera::Pinchi_Rest(float _rate) {
    m_pinchi_ctrl->SetCenterPositionAtView(Tuning().DefaultZoomCenterViewPort);
    m_pinchi_ctrl->SetZoomRate(_rate);
    m_pinchi_ctrl->UpdatePinchi(1);
}

Task BattleCamera::Pinchi_ProcAsync(int _level, ePinchi_Tgt _e, Vec3 _world_pos) {
    const bool is_off = _e == ePinchi_Tgt::OFF;
    Pinchi_SetCenter(_e, _world_pos);
    m_pinchi_ctrl->SetZoomRate(is_off ? 1 : Tuning().m_zoomValues[_level]);
    const float time = is_off ? Tuning().m_zoomOffTime : Tuning().m_zoomTimes[_level];
    co_await TimedChange(time / Btl().GetBtlSpd(), [this](float rate) { m_pinchi_ctrl->UpdatePinchi(rate); });
    if (is_off) Pinchi_Rest(1);
}

void BattleCamera::Shake_Proc(int _level) {
    const BattleSceneObject& tuning = Tuning();
    if (m_shake_task || !HasLevel(_level, tuning.m_shakeTimes, tuning.m_shakeLevels, tuning.m_shakeCurveRepeatScales)) {
        return;
    }
    Start(m_shake_task, Shake_ProcAsync(_level));
}

Task BattleCamera::Shake_ProcAsync(int _level) {
    const BattleSceneObject& tuning = Tuning();
    const Vec3 rest = m_shake_target->Place.Local();
    co_await TimedChange(tuning.m_shakeTimes[_level] / Btl().GetBtlSpd(), [&](float rate) {
        const float swing =
            Util_Extension::EvaluateRepeatCorrect(tuning.m_shakeCurve, rate, tuning.m_shakeCurveRepeatScales[_level]);
        m_shake_target->Place.SetLocal(rest + Vec3(tuning.m_shakeLevels[_level] * swing, 0));
    });
    m_shake_target->Place.SetLocal(rest);
}
