/*
 * Places and sizes a rectangle relative to its parent's rectangle. Size and position are worked
 * out on request from anchors, pivot and deltas, so no derived value is stored. Setters that can
 * alter the size read the old one first, write the fields and pass it to Resized, which tells the
 * components and goes down to stretched children.
 */
#include "platform/interface/UIRect.h"

#include <limits>

COMPONENT(UIRect)

void UIRect::SetAnchors(Vec2 min, Vec2 max) {
    if (min == m_anchor_min && max == m_anchor_max) return;
    const Vec2 old_size = Size();
    m_anchor_min = min;
    m_anchor_max = max;
    Resized(old_size);
}

void UIRect::SetPivot(Vec2 pivot) {
    if (pivot == m_pivot) return;
    m_pivot = pivot;
    Owner().Place.Changed();
}

void UIRect::SetAnchored(Vec2 position) {
    if (position == m_anchored) return;
    m_anchored = position;
    Owner().Place.Changed();
}

void UIRect::SetSizeDelta(Vec2 size) {
    if (size == m_size_delta) return;
    const Vec2 old_size = Size();
    m_size_delta = size;
    Resized(old_size);
}

// The anchored position is where the pivot falls between the offsets: on one axis, offsets 10 and
// 30 with pivot 0.25 give position 15 and size delta 20.
void UIRect::SetOffsets(Vec2 min, Vec2 max) {
    SetAnchored(Lerp(min, max, m_pivot));
    SetSizeDelta(max - min);
}

Vec2 UIRect::Size() const {
    // With equal anchors the parent's size cancels out, so the walk up the parents can stop here.
    if (m_anchor_min == m_anchor_max) return m_size_delta;
    const UIRect* parent = ParentRect();
    return parent ? SizeIn(parent->Size()) : m_size_delta;
}

Rect UIRect::Local() const {
    const Vec2 size = Size();
    return {-size.x * m_pivot.x, -size.y * m_pivot.y, size.x, size.y};
}

Rect UIRect::InWorld() const { return Owner().Place.ToWorld().Around(Local()); }

UIRect* UIRect::ParentRect() const {
    const Object* parent = Owner().Parent();
    return parent ? parent->Get<UIRect>() : nullptr;
}

Vec2 UIRect::Reference() const {
    const UIRect* parent = ParentRect();
    if (!parent) return {};
    return parent->Size() * (Lerp(m_anchor_min, m_anchor_max, m_pivot) - parent->m_pivot);
}

Vec3 UIRect::LocalPosition() const { return {Reference() + m_anchored, m_z}; }

void UIRect::SetLocalPosition(Vec3 position) {
    m_anchored = position.xy() - Reference();
    m_z = position.z;
}

void UIRect::ParentChanged() {
    if (m_anchor_min == m_anchor_max) return;
    // The old parent's size is no longer known, so treat it as changed.
    constexpr float UNKNOWN = std::numeric_limits<float>::quiet_NaN();
    Resized({UNKNOWN, UNKNOWN});
}

void UIRect::Resized(Vec2 old_size) {
    Owner().Place.Changed();
    const Vec2 size = Size();
    // NaN equals nothing, so a call from ParentChanged gets past this test.
    if (size == old_size) return;
    for (size_t i = 0; i < Owner().Components().size(); ++i) Owner().Components()[i]->TellResize();
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        UIRect* child = Owner().ChildAt(i)->Get<UIRect>();
        // The child's old size follows from the parent's: old width 200, anchors 0 to 1 and delta
        // -20 give 180.
        if (child && child->m_anchor_min != child->m_anchor_max) child->Resized(child->SizeIn(old_size));
    }
}
