/*
 * Places cell rectangles in the world and works out one frame of movement: a speed becomes a
 * limited distance, which StepToward covers along the straight way to the target.
 */
#include "field/chara/motion/FieldGeometry.h"

#include "app/base/Util_Game.h"
#include "platform/object/Clock.h"

namespace FieldGeometry {

Rect CellsInWorld(int _x, int _y, int _w, int _h) {
    Rect area = Util_Game::ConvertGridToMapRect(_x, _y, _w, _h);
    // Rows count downward but y grows upward: an area from 1 to 3 becomes one from -3 to -1, so
    // the new lower edge is minus the old top.
    area.y = -area.Top();
    return area;
}

Vec2 Normalized(Vec2 _v) {
    constexpr float SHORTEST = 1e-5f;
    const float length = _v.Length();
    return length > SHORTEST ? _v / length : Vec2();
}

// At speed 3 a frame of 0.05 seconds would give 0.15 and is cut to 0.12. A negative speed gives 0.
float StepOfFrame(float _speed) { return std::clamp(_speed * Clock::Delta(), 0.0f, CHR_MOVE_DIS_MAX); }

sStep StepToward(Vec2 _pos, Vec2 _target, float _distance) {
    constexpr float ROUNDING = 0.0001f;  // a rest this short would have no direction in the next frame
    const Vec2 way = _target - _pos;
    if (way.Length() <= _distance + ROUNDING) return {_target, true};
    return {_pos + Normalized(way) * _distance, false};
}

}  // namespace FieldGeometry
