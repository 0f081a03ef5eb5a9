#pragma once

#include <vector>

#include "platform/object/Component.h"

/// Zooms a set of objects around a point. Set the centre and zoom, then call UpdatePinchi each frame with a rate from 0
/// to 1. Each zoom begins where the one before has got to.
class RectPinchi : public Component {
public:
    Curve ZoomCurve;
    std::vector<Ref<Object>> m_targets;

    // The centre of the zoom: in the world, in window pixels, or in fractions of the view

    void SetCenterPositionAtWorld(Vec3 _pos) { m_centerPosition = _pos.xy(); }
    void SetCenterPositionAtScreen(Vec3 _pos);
    void SetCenterPositionAtView(Vec3 _pos);
    /// Sets an offset that the objects move to during the next zoom and keep afterwards.
    void SetAddPositionAtWorld(Vec2 _pos);
    void SetAddPositionAtScreen(Vec2 _pos);
    void SetAddPositionAtView(Vec2 _pos);

    void SetZoomRate(float _rate);
    /// Keeps the zoom, for a change of the offset alone.
    void ResetZoomRate() { SetZoomRate(m_zoomRate); }
    void UpdatePinchi(float _rate);
    FIELDS(ZoomCurve, m_targets)

protected:
    void OnStart() override;

private:
    struct sInit {
        Vec2 m_position, m_scale;
    };
    struct sZoom {
        float m_rate = 1;
        Vec2 m_shift;  // of a point at the world's origin
    };
    std::vector<sInit> m_inits;
    Vec2 m_centerPosition;
    float m_zoomRate = 1;
    sZoom m_zoom, m_prevZoom;  // as shown now, and at the start
    Vec2 m_addPosition, m_prevAddPosition, m_AddTotalPosition;
    bool m_isAddPosition = false;
};
