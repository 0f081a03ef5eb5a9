/*
 * Computes the clipping rectangle in world space from the object's rectangle, shrunk by the inset.
 */
#include "platform/interface/RectMask.h"

#include "platform/interface/UIRect.h"

COMPONENT(RectMask)

Rect RectMask::InWorld() const {
    UIRect& place = Owner().GetOrAdd<UIRect>();
    Rect whole = place.InWorld();
    if (Inset == Vec4()) return whole;
    const Vec2 scale = Owner().Place.WorldScale();
    whole.x += Inset.x * scale.x;
    whole.y += Inset.y * scale.y;
    // The inset is in local units, hence the scale. Insets wider than the rectangle give an empty
    // one, not a negative size.
    whole.width = std::max(0.0f, whole.width - (Inset.x + Inset.z) * scale.x);
    whole.height = std::max(0.0f, whole.height - (Inset.y + Inset.w) * scale.y);
    return whole;
}
