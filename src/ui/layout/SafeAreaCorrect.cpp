/*
 * Corrects the anchored position once, at creation, testing each axis by itself so that a cut at
 * the top leaves x alone.
 */
#include "ui/layout/SafeAreaCorrect.h"

#include "platform/device/Device.h"
#include "platform/interface/UIRect.h"

COMPONENT(SafeAreaCorrect)

void SafeAreaCorrect::OnCreate() {
    const Rect area = Device::SafeArea();
    const Vec2 screen = Device::WindowSize();
    UIRect& rect = Owner().GetOrAdd<UIRect>();
    Vec2 place = rect.Anchored();
    if (static_cast<int>(area.x) != 0 || static_cast<int>(area.width) != static_cast<int>(screen.x)) {
        // The set value replaces the place before the add value goes on top: 40 and 5 give 45.
        place.x = (m_is_set_x ? m_set_x : place.x) + (m_is_add_x ? m_add_x : 0);
    }
    if (static_cast<int>(area.y) != 0 || static_cast<int>(area.height) != static_cast<int>(screen.y)) {
        place.y = (m_is_set_y ? m_set_y : place.y) + (m_is_add_y ? m_add_y : 0);
    }
    rect.SetAnchored(place);
}
