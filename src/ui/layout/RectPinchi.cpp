/*
 * A zoom is kept as one scale and one shift, applied to the places and scales that OnStart
 * recorded, so repeated zooms add up no error. The setters save what is shown now as the start,
 * and UpdatePinchi blends from there to the goal. Centres and offsets given on the screen or in
 * the view go through the main camera and are ignored without one.
 */
#include "ui/layout/RectPinchi.h"

#include <algorithm>

#include "platform/draw/Camera.h"

COMPONENT(RectPinchi)

void RectPinchi::OnStart() {
    for (const Ref<Object>& target : m_targets) {
        // An empty target still gets an entry, because both lists are read with the same index.
        m_inits.push_back(target ? sInit{target->Place.World().xy(), target->Place.Scale().xy()} : sInit());
    }
}

void RectPinchi::SetCenterPositionAtScreen(Vec3 _pos) {
    if (const auto camera = Camera::Main()) SetCenterPositionAtWorld(camera->ScreenToWorld(_pos));
}
void RectPinchi::SetCenterPositionAtView(Vec3 _pos) {
    if (const auto camera = Camera::Main()) SetCenterPositionAtWorld(camera->ViewportToWorld(_pos));
}
void RectPinchi::SetAddPositionAtScreen(Vec2 _pos) {
    if (const auto camera = Camera::Main()) SetAddPositionAtWorld(camera->ScreenToWorld(_pos).xy());
}
void RectPinchi::SetAddPositionAtView(Vec2 _pos) {
    if (const auto camera = Camera::Main()) SetAddPositionAtWorld(camera->ViewportToWorld(_pos).xy());
}

void RectPinchi::SetAddPositionAtWorld(Vec2 _pos) {
    m_prevAddPosition = m_AddTotalPosition;
    m_addPosition = _pos;
    m_isAddPosition = true;
}

void RectPinchi::SetZoomRate(float _rate) {
    m_prevZoom = m_zoom;
    m_zoomRate = _rate;
}

void RectPinchi::UpdatePinchi(float _rate) {
    const float way = std::clamp(ZoomCurve.At(_rate), 0.0f, 1.0f);
    // The shift holds the centre still: with the centre at 10 and a zoom of 2 it is -10, so 10
    // stays at 10 while 12 goes to 14.
    m_zoom = {Lerp(m_prevZoom.m_rate, m_zoomRate, way),
              Lerp(m_prevZoom.m_shift, m_centerPosition * (1 - m_zoomRate), {way, way})};
    if (m_isAddPosition) {
        m_AddTotalPosition = Lerp(m_prevAddPosition, m_addPosition, {way, way});
        // The step that reaches 1 still writes the final offset; later steps leave it alone.
        m_isAddPosition = _rate < 1;
    }
    // Targets added after OnStart are not moved, and the list must not become shorter than
    // m_inits.
    for (size_t i = 0; i < m_inits.size(); ++i) {
        if (!m_targets[i]) continue;
        Transform& place = m_targets[i]->Place;
        place.SetScale(Vec3(m_inits[i].m_scale * m_zoom.m_rate, place.Scale().z));
        const Vec2 moved = m_inits[i].m_position * m_zoom.m_rate + m_zoom.m_shift + m_AddTotalPosition;
        place.SetWorld(Vec3(moved, place.World().z));
    }
}
