#pragma once

#include "platform/object/Component.h"

/// An interface rectangle. Anchors are fractions of the parent, the pivot a fraction of its own size,
/// both from the lower left.
///
/// size = size delta + parent size x (maximum anchor - minimum anchor); the pivot is at
/// parent's lower left + parent size x lerp(minimum anchor, maximum anchor, pivot) + anchored position.
class UIRect final : public Component, public Placer {
public:
    Vec2 AnchorMin() const { return m_anchor_min; }
    Vec2 AnchorMax() const { return m_anchor_max; }
    Vec2 Pivot() const { return m_pivot; }
    Vec2 Anchored() const { return m_anchored; }
    Vec2 SizeDelta() const { return m_size_delta; }
    // These setters take effect immediately; a new pivot or anchor moves the rectangle.
    void SetAnchors(Vec2 min, Vec2 max);
    void SetPivot(Vec2 pivot);
    void SetAnchored(Vec2 position);
    void SetSizeDelta(Vec2 size);

    Vec2 OffsetMin() const { return m_anchored - m_size_delta * m_pivot; }
    Vec2 OffsetMax() const { return m_anchored + m_size_delta * (Vec2{1, 1} - m_pivot); }
    void SetOffsets(Vec2 min, Vec2 max);
    Vec2 Size() const;
    /// Returns the rectangle in local space, with the pivot at the origin.
    Rect Local() const;
    /// Returns the bounding box in world space.
    Rect InWorld() const;
    UIRect* ParentRect() const;

    Vec3 LocalPosition() const override;
    void SetLocalPosition(Vec3 position) override;
    void ParentChanged() override;
    FIELDS(m_anchor_min, m_anchor_max, m_pivot, m_anchored, m_size_delta, m_z)

private:
    void Resized(Vec2 old_size);
    Vec2 SizeIn(Vec2 parent_size) const { return m_size_delta + parent_size * (m_anchor_max - m_anchor_min); }
    Vec2 Reference() const;

    Vec2 m_anchor_min{0.5f, 0.5f}, m_anchor_max{0.5f, 0.5f}, m_pivot{0.5f, 0.5f}, m_anchored, m_size_delta{100, 100};
    float m_z = 0;
};
