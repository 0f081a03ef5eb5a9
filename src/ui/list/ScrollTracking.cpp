/*
 * Adds the change in this rectangle's anchored position since the last step to its followers, on
 * the enabled axes, so they keep their offset from it.
 */
#include "ui/list/ScrollTracking.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/UIRect.h"

COMPONENT(ScrollTracking)

void ScrollTracking::ReSetPosition() { m_prev_pos = Owner().GetOrAdd<UIRect>().Anchored(); }

void ScrollTracking::OnLateStep() {
    const Vec2 moved = Get<UIRect>()->Anchored() - m_prev_pos;
    if (moved == Vec2()) return;
    for (const Ref<UIRect>& follower : m_trackings) {
        if (follower) Util_Extension::AddAnchoredPosition(*follower, {m_use_x ? moved.x : 0, m_use_y ? moved.y : 0});
    }
    ReSetPosition();
}
