/*
 * Converts a zoom factor into the half height of the camera on the same object. A sudden and a
 * gradual change of zoom both end in the same calculation from the window's size.
 */
#include "field/chara/camera/BaseCamera.h"

#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/object/TimedChange.h"

COMPONENT(BaseCamera)

Camera& BaseCamera::CameraObject() const { return Owner().GetOrAdd<Camera>(); }

void BaseCamera::SetZoom(float _zoom) {
    if (_zoom <= 0) return;  // the view would have no finite size
    m_zoom = _zoom;
    UpdateNowOrthGrahicSize();
}

Task BaseCamera::SetZoom_Async(float _zoom, float _time, std::function<void()> _func) {
    co_await TimedChange(_time, [=, this, start = m_zoom](float rate) { SetZoom(Lerp(start, _zoom, Eased(rate))); });
    if (_func) _func();
}

void BaseCamera::UpdateNowOrthGrahicSize() {
    const Vec2 screen = Device::WindowSize();
    // In a window of 720 x 1280 the width decides: 640 * 1280 / 720 is about 1138, more than 960,
    // so at zoom 1 the half height is about 5.69 units.
    const float virtual_h = std::max<float>(INSCRIBED_VIRTUAL_HEIGHT, INSCRIBED_VIRTUAL_WIDTH * screen.y / screen.x);
    CameraObject().SetHalfHeight(virtual_h / (m_zoom * 2) / PIXELS_PER_UNIT);
}
