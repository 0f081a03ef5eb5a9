#pragma once

#include <functional>

#include "platform/object/Component.h"

class Camera;

/// Turns a zoom factor into the size of the camera on the same object.
/// At zoom 1 the screen shows at least 640 x 960 pixels of the world, and more along its longer side.
class BaseCamera : public Component {
public:
    void SetZoom(float _zoom);
    /// Zooms over `_time` seconds, then calls `_func`. The task ends when the camera is destroyed.
    Task SetZoom_Async(float _zoom, float _time, std::function<void()> _func = {});
    float GetZoom() const { return m_zoom; }
    float GetZoomRate() const { return 1 / m_zoom; }
    // The lower left corner of the area that is always seen, in pixels from the middle
    static constexpr int GetOrgX() { return -INSCRIBED_VIRTUAL_WIDTH / 2; }
    static constexpr int GetOrgY() { return -INSCRIBED_VIRTUAL_HEIGHT / 2; }
    Camera& CameraObject() const;

protected:
    void OnCreate() override { UpdateNowOrthGrahicSize(); }

private:
    static constexpr int INSCRIBED_VIRTUAL_WIDTH = 640, INSCRIBED_VIRTUAL_HEIGHT = 960;
    static constexpr float PIXELS_PER_UNIT = 100;
    void UpdateNowOrthGrahicSize();

    float m_zoom = 1;
    FIELDS(m_zoom)
};
