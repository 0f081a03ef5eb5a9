/*
 * Registers each camera while it exists and converts points between the world, the viewport and
 * the screen. The conversions rest on two rectangles: ViewInWorld, the part of the world that is
 * seen, and PartOf, the part of the window that shows it. Screen points go by way of viewport
 * points in both directions.
 */
#include "platform/draw/Camera.h"

#include <algorithm>

#include "platform/device/Device.h"

COMPONENT(Camera)

namespace {

std::vector<Camera*>& All() {
    static std::vector<Camera*> all;
    return all;
}

}  // namespace

Camera::Camera() { All().push_back(this); }
Camera::~Camera() { std::erase(All(), this); }

Ref<Camera> Camera::Main() {
    for (Camera* camera : All()) {
        if (camera->IsRunning() && camera->Owner().Tag == "MainCamera") return camera;
    }
    return nullptr;
}

const std::vector<Camera*>& Camera::ByDepth() {
    static std::vector<Camera*> seen;
    seen.clear();
    for (Camera* camera : All()) {
        // Equal depths keep their order of creation, since the place found is behind those already
        // there. The list is overwritten by the next call.
        const auto place = std::ranges::upper_bound(seen, camera->Depth, {}, &Camera::Depth);
        if (camera->IsRunning()) seen.insert(place, camera);
    }
    return seen;
}

/// Returns the viewport in pixels of a surface of this size.
Rect Camera::PartOf(Vec2 size) const {
    return {m_viewport.x * size.x, m_viewport.y * size.y, m_viewport.width * size.x, m_viewport.height * size.y};
}

float Camera::Aspect() const {
    // The shape is that of the viewport and not of the window: the left half of 1920 x 1080 gives
    // 960 / 1080, about 0.89.
    const Rect part = PartOf(Device::WindowSize());
    return part.width / part.height;
}

Rect Camera::ViewInWorld() const {
    // A half height of 5.4 at 1920 x 1080 gives a half width of 9.6, so 19.2 x 10.8 units are seen
    // around the camera.
    const Vec2 half{m_half_height * Aspect(), m_half_height};
    const Vec2 low = Owner().Place.World().xy() - half;
    return {low.x, low.y, 2 * half.x, 2 * half.y};
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
    const Rect view = ViewInWorld();
    return {(point.x - view.x) / view.width, (point.y - view.y) / view.height, point.z - Owner().Place.World().z};
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
    const Rect view = ViewInWorld();
    return {view.x + point.x * view.width, view.y + point.y * view.height, point.z + Owner().Place.World().z};
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
    const Rect part = PartOf(Device::WindowSize());
    const Vec3 at = WorldToViewport(point);
    return {part.x + at.x * part.width, part.y + at.y * part.height, at.z};
}

Vec3 Camera::ScreenToWorld(Vec3 point) const {
    const Rect part = PartOf(Device::WindowSize());
    return ViewportToWorld({(point.x - part.x) / part.width, (point.y - part.y) / part.height, point.z});
}
