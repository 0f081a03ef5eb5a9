/*
 * Turns the safe area from pixels into fractions of the window and uses them as the panels'
 * anchors. The derived classes change only the sFit that ApplySafeArea asks for.
 */
#include "ui/layout/SetCanvasBounds.h"

#include "platform/device/Device.h"
#include "platform/interface/UIRect.h"

COMPONENT(SetCanvasBounds)
COMPONENT(SetCanvasBounds_OnlyX)
COMPONENT(SetCanvasBounds_OnlyY)
COMPONENT(SetCanvasBounds_RateX)
COMPONENT(SetCanvasBounds_ScallY)

void SetCanvasBounds::OnCreate() { ApplySafeArea(Device::SafeArea()); }

void SetCanvasBounds::ApplySafeArea(const Rect& _area) {
    const Vec2 screen = Device::WindowSize();
    const sFit fit = Fit();
    const Vec2 low = Vec2{_area.x, _area.y} / screen, high = Vec2{_area.Right(), _area.Top()} / screen;
    // An axis that is not fitted spans 0 to 1. With a rate of 0.5, a cut of 0.05 at the left moves
    // the anchor to 0.025.
    const Vec2 min{fit.m_x ? low.x * fit.m_rateX : 0, fit.m_y ? low.y : 0};
    const Vec2 max{fit.m_x ? 1 - fit.m_rateX * (1 - high.x) : 1, fit.m_y ? high.y : 1};
    // The cuts at the bottom and the top together, as a fraction of the height.
    const float lost = low.y + 1 - high.y;
    for (const Ref<UIRect>& panel : m_TargetPanels) {
        if (!panel) continue;
        panel->SetAnchors(min, max);
        if (!fit.m_scale) continue;
        Transform& place = panel->Owner().Place;
        place.SetScale(place.Scale() + Vec3(-lost, -lost));
    }
}
