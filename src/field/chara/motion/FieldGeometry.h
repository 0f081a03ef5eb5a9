#pragma once

#include "platform/object/Types.h"

/// Small geometry that everything on the field shares. Lengths are world units.
namespace FieldGeometry {

/// The rectangle of whoever is hidden or missing. It overlaps nothing on a map.
constexpr Rect FAR_AWAY = {-99999, 99999, 0, 0};
/// Nobody walks further than half a cell in one frame, so nobody jumps over a wall.
constexpr float CHR_MOVE_DIS_MAX = 0.12f;

constexpr Rect Around(Vec2 _center, Vec2 _size) {
    return {_center.x - _size.x / 2, _center.y - _size.y / 2, _size.x, _size.y};
}
/// Returns the rectangle whose lower edge has its middle on the point.
constexpr Rect StandingOn(Vec2 _pos, Vec2 _size) { return {_pos.x - _size.x / 2, _pos.y, _size.x, _size.y}; }
/// Returns the rectangle grown around its centre. Negative amounts shrink.
constexpr Rect Grown(const Rect& _rect, Vec2 _by) { return Around(_rect.Center(), _rect.Size() + _by); }
/// Returns the lower left quarter of the rectangle.
constexpr Rect Halved(const Rect& _rect) { return {_rect.x, _rect.y, _rect.width / 2, _rect.height / 2}; }
/// Returns the point of the rectangle that lies nearest to `_pos`.
constexpr Vec2 Nearest(const Rect& _rect, Vec2 _pos) {
    return {std::max(_rect.x, std::min(_pos.x, _rect.Right())), std::max(_rect.y, std::min(_pos.y, _rect.Top()))};
}
/// Returns the place in the world of a rectangle of cells, whose rows count downward from the map's top.
Rect CellsInWorld(int _x, int _y, int _w, int _h);

/// Returns the vector at length 1, or zero for one that is too short to have a direction.
Vec2 Normalized(Vec2 _v);
/// Returns the distance of this frame at that speed, at most CHR_MOVE_DIS_MAX.
float StepOfFrame(float _speed);

struct sStep {
    Vec2 Pos;
    bool HasArrived = false;
};
/// Goes straight towards the target, and never past it.
sStep StepToward(Vec2 _pos, Vec2 _target, float _distance);

}  // namespace FieldGeometry
