/*
 * Tests whether a rectangle may move from Prev to Next on the tile map. The lattice test looks for
 * walls at points spread over Next, and asks the map whether each point can be reached from the
 * same point of Prev. The edge test asks the same along the four sides of Next. SubW and SubH
 * leave out the outer points, and both tests narrow by the same amount.
 */
#include "field/chara/motion/RectMoveTest.h"

#include "app/base/Util_Game.h"
#include "field/map/data/FieldTileMap.h"

namespace {

Vec2 PointOf(const Rect& _rect, Vec2 _part) { return Vec2{_rect.x, _rect.y} + _rect.Size() * _part; }

/// Gives each point as fractions of width and height.
template <class Test>
bool AnyPoint(const RectMoveTest& _lattice, Test _test) {
    // Points must be at least 2, since the fractions divide by Points - 1. With 5 points and SubW
    // 1, i runs from 1 to 3 and gives 0.25, 0.5 and 0.75. If the margins leave no point, the
    // result is false.
    const auto last = static_cast<float>(_lattice.Points - 1);
    for (int i = _lattice.SubW; i < _lattice.Points - _lattice.SubW; ++i) {
        for (int j = _lattice.SubH; j < _lattice.Points - _lattice.SubH; ++j) {
            if (_test(Vec2{static_cast<float>(i), static_cast<float>(j)} / last)) return true;
        }
    }
    return false;
}

}  // namespace

bool RectMoveTest::IsLatticeBlocked(FieldTileMap& _map) const {
    return AnyPoint(*this, [&](Vec2 part) {
        const Vec2 point = PointOf(Next, part);
        // A wall settles the point here, so with IgnoreWalls it passes without the step test.
        if (IsWall(_map, point)) return !IgnoreWalls;
        return !_map.CheckSurpassStep(point, PointOf(Prev, part), UmiEnable, UmiSkip);
    });
}

bool RectMoveTest::AreEdgesBlocked(const FieldTileMap& _map) const {
    // The edges move in with the lattice, or the narrow test for a gap would always touch a cliff beside it.
    const Vec2 inset = Vec2{static_cast<float>(SubW), static_cast<float>(SubH)} / static_cast<float>(Points - 1);
    const Vec2 left_bottom = PointOf(Next, inset), right_top = PointOf(Next, Vec2{1, 1} - inset);
    const Vec2 right_bottom{right_top.x, left_bottom.y}, left_top{left_bottom.x, right_top.y};
    const auto passes = [&](Vec2 from, Vec2 to) { return _map.CheckSurpassStep(from, to, UmiEnable, UmiSkip); };
    // Each side is followed from corner to corner, and one that can't be passed is enough to
    // block.
    return !(passes(left_bottom, right_bottom) && passes(left_top, right_top) && passes(left_bottom, left_top) &&
             passes(right_bottom, right_top));
}

bool RectMoveTest::TouchesWall(FieldTileMap& _map) const {
    return AnyPoint(*this, [&](Vec2 part) { return IsWall(_map, PointOf(Next, part)); });
}

bool RectMoveTest::IsWall(FieldTileMap& _map, Vec2 _point) {
    return _map.GetAutotileCollisionAtPosition(_point, true) != TileColl::Passable;
}

bool RectMoveTest::IsOffMap(const FieldTileMap* _map, const Rect& _rect) {
    if (!_map) return true;
    const Rect map = MapRect(*_map);
    // A rectangle that only touches the border is still on the map.
    return _rect.x < map.x || _rect.Right() > map.Right() || _rect.y < map.y || _rect.Top() > map.Top();
}

Rect RectMoveTest::MapRect(const FieldTileMap& _map) {
    const Vec3 corner = _map.Owner().Place.World();
    const Vec2 cells{static_cast<float>(_map.MapTileWidth()), static_cast<float>(_map.MapTileHeight())};
    const Vec2 size = cells * Util_Game::CELL_SIZE;
    // The map's object stands at the upper left corner, so the lower edge lies a whole height
    // below it: with the corner at (0, 0) and a height of 3, y runs from -3 to 0.
    return {corner.x, corner.y - size.y, size.x, size.y};
}
