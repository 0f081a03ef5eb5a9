#pragma once

#include "platform/object/Ref.h"
#include "platform/object/Types.h"

class Object;

/// A map from one plane to another: x' = xx x + xy y + x0, y' = yx x + yy y + y0; z is only moved.
struct Affine {
    float xx = 1, xy = 0, x0 = 0;
    float yx = 0, yy = 1, y0 = 0;
    float z0 = 0;

    static Affine Place(Vec3 at, float angle, Vec2 scale);
    Affine operator*(const Affine& inner) const;  // inner first
    Vec3 operator()(Vec3 p) const { return {xx * p.x + xy * p.y + x0, yx * p.x + yy * p.y + y0, p.z + z0}; }
    Vec2 Direction(Vec2 d) const { return {xx * d.x + xy * d.y, yx * d.x + yy * d.y}; }
    /// The smallest upright rectangle around the four mapped corners.
    Rect Around(const Rect& rect) const;
    /// The way back. A direction that is scaled to 0 stays 0.
    Affine Inverse() const;
    bool IsFlat() const { return xx * yy - xy * yx == 0; }
    Vec2 Scale() const;
    float Angle() const;
};

/// Decides an object's local position in place of its transform: a rectangle with its anchors.
/// A component that is one takes over when it is added. Added alone, it is told the place where the object stands.
class Placer {
public:
    virtual ~Placer() = default;
    virtual Vec3 LocalPosition() const = 0;
    virtual void SetLocalPosition(Vec3 position) = 0;
    virtual void ParentChanged() {}
};

/// Place, angle and scale of an object. What is set can be read in all forms at once.
class Transform : public Referable {
public:
    explicit Transform(Object& owner) : m_owner(owner) {}
    Object& Owner() const { return m_owner; }

    Vec3 Local() const { return m_placer ? m_placer->LocalPosition() : m_local; }
    void SetLocal(Vec3 position);
    Vec3 World() const { return ToWorld()({}); }
    void SetWorld(Vec3 position);
    /// z is kept and does nothing. 0 in x or y hides everything below.
    Vec3 Scale() const { return m_scale; }
    void SetScale(Vec3 scale);
    void SetScale(float scale) { SetScale({scale, scale, scale}); }
    Vec2 WorldScale() const { return ToWorld().Scale(); }
    float Angle() const { return m_angle; }
    void SetAngle(float degrees);
    float WorldAngle() const { return ToWorld().Angle(); }

    /// From this object's own space into the world.
    const Affine& ToWorld() const;
    Vec3 ToWorld(Vec3 point) const { return ToWorld()(point); }
    Vec3 FromWorld(Vec3 point) const { return ToWorld().Inverse()(point); }

    /// The placer calls this when the place that it answers has changed.
    void Changed();
    void SetPlacer(Placer* placer);
    /// Grows whenever the place in the world may have changed, so that others can keep what they derive from it.
    uint32_t Version() const { return m_version; }

private:
    friend class Object;
    void KeepWorld(const Affine& world, Vec3 position);

    Object& m_owner;
    Placer* m_placer = nullptr;
    Vec3 m_local, m_scale{1, 1, 1};
    float m_angle = 0;
    uint32_t m_version = 0;
    mutable bool m_stale = true;  // then everything below is stale too
    mutable Affine m_world;
};
