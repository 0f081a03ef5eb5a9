#include "field/chara/camera/MoveCamera.h"

#include "app/base/Util_Extension.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/motion/RectMoveTest.h"
#include "field/map/data/FieldTileMap.h"
#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/object/Clock.h"

COMPONENT(MoveCamera)

namespace {

/// One step of a critically damped spring: it catches up as fast as it can without swinging past the target.
Vec2 SmoothStep(Vec2 _current, Vec2 _target, Vec2& _velocity, float _time, float _delta) {
    constexpr float SHORTEST_TIME = 0.0001f;
    const float w = 2 / std::max(_time, SHORTEST_TIME), x = w * _delta;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);  // close to exp(-x)
    const Vec2 lag = _current - _target, push = (_velocity + lag * w) * _delta;
    const Vec2 rest = (lag + push) * decay;
    const bool overshoots = lag.x * rest.x + lag.y * rest.y < 0;
    _velocity = overshoots ? Vec2() : (_velocity - push * w) * decay;
    return overshoots ? _target : _target + rest;
}

/// Returns the middle of a view of that length which is nearest to `_middle` and lies between the two ends.
float KeepBetween(float _middle, float _length, float _low, float _high) {
    const float first = _low + _length / 2, last = _high - _length / 2;
    return first < last ? std::clamp(_middle, first, last) : (_low + _high) / 2;
}

}  // namespace

MoveCamera* MoveCamera::Main() {
    const Ref<Camera> camera = Camera::Main();
    return camera ? camera->Get<MoveCamera>() : nullptr;
}

void MoveCamera::SetTrakingPosition() {
    if (IsTraking()) ResetCamera(m_traking_target->Place.World().xy());
}

void MoveCamera::ResetCamera(Vec2 _pos) {
    Util_Extension::SetPositionXY(Owner().Place, _pos);
    m_traking_spd = {};
}

void MoveCamera::RunTraking() {
    if (!IsTraking()) return;
    const Vec3 leader = m_traking_target->Place.World();
    // At the map's edge the camera slows down, as it does behind somebody who stops.
    const Vec2 target = (m_traking_keep_inside ? RequestKeepInside(leader) : leader).xy();
    const Vec2 here = Owner().Place.World().xy();
    Util_Extension::SetPositionXY(Owner().Place,
                                  SmoothStep(here, target, m_traking_spd, m_traking_late_time, Clock::Delta()));
    if (m_traking_keep_inside) RequestKeepInside();
}

/// Keeps the seams between tiles off the centres of the window's pixels. A centre on a seam would take its colour from
/// outside the tile's picture, and a whole line of them shows.
void MoveCamera::AvoidSeams() {
    constexpr float STEPS = 8, OFFSET = 0.25f;  // steps of an eighth of a pixel, too small to be seen
    const float steps_per_unit = STEPS * Device::WindowSize().y / GetCameraRect().height;
    const auto settle = [=](float place) {
        return (std::round(place * steps_per_unit + OFFSET) - OFFSET) / steps_per_unit;
    };
    const Vec2 place = Owner().Place.World().xy();
    Util_Extension::SetPositionXY(Owner().Place, {settle(place.x), settle(place.y)});
}

Rect MoveCamera::GetCameraRect(Vec2 _pos) const {
    return FieldGeometry::Around(_pos, CameraObject().ViewInWorld().Size());
}

void MoveCamera::RequestKeepInside() { Owner().Place.SetWorld(RequestKeepInside(Owner().Place.World())); }

Vec3 MoveCamera::RequestKeepInside(Vec3 _pos) const {
    const FieldTileMap* tiles = FieldTileMap::Instance();
    if (!tiles) return _pos;
    const Rect map = RectMoveTest::MapRect(*tiles), view = GetCameraRect(_pos.xy());
    return {KeepBetween(_pos.x, view.width, map.x, map.Right()), KeepBetween(_pos.y, view.height, map.y, map.Top()),
            _pos.z};
}

Vec2 MoveCamera::Get_16_9_Aspect_Rate() {
    constexpr Vec2 VIEW_OF_16_9 = {9.6f * 16 / 9, 9.6f};  // at zoom 1
    const MoveCamera* camera = MoveCamera::Main();
    return camera ? camera->GetCameraRect().Size() * camera->GetZoom() / VIEW_OF_16_9 : Vec2{1, 1};
}
