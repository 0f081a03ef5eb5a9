#pragma once

#include "platform/object/Ref.h"
#include "platform/object/Types.h"

class Object;

/// A 2D affine transform: x' = xx x + xy y + x0, y' = yx x + yy y + y0; z is only translated.
struct Affine {
    float xx = 1, xy = 0, x0 = 0;
    float yx = 0, yy = 1, y0 = 0;
    float z0 = 0;

    static Affine Place(Vec3 at, float angle, Vec2 scale);
    /// Combines two transforms; `inner` is applied first.
    Affine operator*(const Affine& inner) const;
    Vec3 operator()(Vec3 p) const { return {xx * p.x + xy * p.y + x0, yx * p.x + yy * p.y + y0, p.z + z0}; }
    Vec2 Direction(Vec2 d) const { return {xx * d.x + xy * d.y, yx * d.x + yy * d.y}; }
    /// Returns the bounding box of the transformed rectangle.
    Rect Around(const Rect& rect) const;
    /// Returns the inverse. If the transform is flat, the result maps every x and y to 0.
    Affine Inverse() const;
    bool IsFlat() const { return xx * yy - xy * yx == 0; }
    Vec2 Scale() const;
    float Angle() const;
};

/// Computes an object's local position in place of its transform, as UIRect does from its anchors.
/// Such a component takes over when it is added. Outside a template it starts at the object's current position.
class Placer {
public:
    virtual ~Placer() = default;
    virtual Vec3 LocalPosition() const = 0;
    virtual void SetLocalPosition(Vec3 position) = 0;
    virtual void ParentChanged() {}
};

/// The position, angle and scale of an object. A change shows immediately in both local and world space.
class Transform : public Referable {
public:
    explicit Transform(Object& owner) : m_owner(owner) {}
    Object& Owner() const { return m_owner; }

    Vec3 Local() const { return m_placer ? m_placer->LocalPosition() : m_local; }
    void SetLocal(Vec3 position);
    Vec3 World() const { return ToWorld()({}); }
    void SetWorld(Vec3 position);
    /// Returns the local scale. z is stored but has no effect; 0 in x or y hides everything below.
    Vec3 Scale() const { return m_scale; }
    void SetScale(Vec3 scale);
    void SetScale(float scale) { SetScale({scale, scale, scale}); }
    Vec2 WorldScale() const { return ToWorld().Scale(); }
    float Angle() const { return m_angle; }
    void SetAngle(float degrees);
    float WorldAngle() const { return ToWorld().Angle(); }

    /// Returns the transform from local space to world space.
    const Affine& ToWorld() const;
    Vec3 ToWorld(Vec3 point) const { return ToWorld()(point); }
    Vec3 FromWorld(Vec3 point) const { return ToWorld().Inverse()(point); }

    /// Marks the world transform as out of date. A Placer calls it when its position has changed.
    void Changed();
    void SetPlacer(Placer* placer);
    /// Returns a counter that grows whenever the world transform may have changed, for caching what depends on it.
    uint32_t Version() const { return m_version; }

private:
    friend class Object;
    void KeepWorld(const Affine& world, Vec3 position);

    Object& m_owner;
    Placer* m_placer = nullptr;
    Vec3 m_local, m_scale{1, 1, 1};
    float m_angle = 0;
    uint32_t m_version = 0;
    mutable bool m_stale = true;  // if set, all descendants are stale too
    mutable Affine m_world;
};
