/*
 * Builds 2D transforms and caches each object's world transform. The setters store local values
 * and call Changed, which marks the object and its descendants stale; ToWorld recomputes on
 * demand, asking the parent first. While a Placer is set, the local position comes from it.
 */
#include "platform/object/Transform.h"

#include "platform/object/Object.h"

namespace {
constexpr float RADIANS = 0.017453292519943295f;
}

Affine Affine::Place(Vec3 at, float angle, Vec2 scale) {
    const float c = angle == 0 ? 1 : std::cos(angle * RADIANS);
    const float s = angle == 0 ? 0 : std::sin(angle * RADIANS);
    return {c * scale.x, -s * scale.y, at.x, s * scale.x, c * scale.y, at.y, at.z};
}

Affine Affine::operator*(const Affine& i) const {
    return {xx * i.xx + xy * i.yx,
            xx * i.xy + xy * i.yy,
            xx * i.x0 + xy * i.y0 + x0,
            yx * i.xx + yy * i.yx,
            yx * i.xy + yy * i.yy,
            yx * i.x0 + yy * i.y0 + y0,
            z0 + i.z0};
}

Rect Affine::Around(const Rect& rect) const {
    const Vec2 center = (*this)(rect.Center()).xy();
    // Absolute entries add up what both sides contribute to each axis: a 4 by 2 rectangle turned
    // by 90 degrees gets a box of 2 by 4.
    const Vec2 size{std::abs(xx) * std::abs(rect.width) + std::abs(xy) * std::abs(rect.height),
                    std::abs(yx) * std::abs(rect.width) + std::abs(yy) * std::abs(rect.height)};
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

Affine Affine::Inverse() const {
    const float det = xx * yy - xy * yx;
    if (det == 0) return {0, 0, 0, 0, 0, 0, -z0};
    const float a = yy / det, b = -xy / det, c = -yx / det, d = xx / det;
    return {a, b, -(a * x0 + b * y0), c, d, -(c * x0 + d * y0), -z0};
}

Vec2 Affine::Scale() const {
    const float x = std::hypot(xx, yx), y = std::hypot(xy, yy);
    return {x, xx * yy - xy * yx < 0 ? -y : y};
}

float Affine::Angle() const { return std::atan2(yx, xx) / RADIANS; }

const Affine& Transform::ToWorld() const {
    if (m_stale) {
        const Affine own = Affine::Place(Local(), m_angle, m_scale.xy());
        const Object* parent = m_owner.Parent();
        m_world = parent ? parent->Place.ToWorld() * own : own;
        m_stale = false;
    }
    return m_world;
}

void Transform::Changed() {
    ++m_version;
    // A stale transform has only stale descendants, so the walk can end here. ToWorld keeps this
    // true by refreshing the parent before it clears its own flag.
    if (m_stale) return;
    m_stale = true;
    for (int i = 0; i < m_owner.ChildCount(); ++i) m_owner.ChildAt(i)->Place.Changed();
}

void Transform::SetPlacer(Placer* placer) {
    // Reads the position through the old placer before replacing it, so the object stays put when
    // a placer is removed.
    m_local = Local();
    m_placer = placer;
    Changed();
}

void Transform::SetLocal(Vec3 position) {
    m_local = position;
    if (m_placer) m_placer->SetLocalPosition(position);
    Changed();
}

void Transform::SetWorld(Vec3 position) {
    const Object* parent = m_owner.Parent();
    SetLocal(parent ? parent->Place.FromWorld(position) : position);
}

void Transform::SetScale(Vec3 scale) {
    m_scale = scale;
    Changed();
}

void Transform::SetAngle(float degrees) {
    m_angle = degrees;
    Changed();
}

void Transform::KeepWorld(const Affine& world, Vec3 position) {
    const Object* parent = m_owner.Parent();
    const Affine own = parent ? parent->Place.ToWorld().Inverse() * world : world;
    float angle = own.Angle();
    Vec2 scale = own.Scale();
    // Half a turn with both axes flipped looks the same. Take the form that is nearer to what the object had.
    const bool is_turned = std::abs(std::remainder(angle - m_angle, 360.0f)) > 90;
    // Scale never returns a negative x. Scale (-1, 1) at angle 0 reads back as half a turn with
    // (1, -1), and this restores the first form.
    if (scale.y < 0 ? is_turned : m_scale.x < 0 && m_scale.y < 0) {
        angle = std::remainder(angle + 180, 360.0f);
        scale = -scale;
    }
    m_angle = angle;
    m_scale = {scale.x, scale.y, m_scale.z};
    // SetWorld ends in Changed, which also covers the angle and scale written directly above.
    SetWorld(position);
}
