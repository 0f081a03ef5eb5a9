#include "field/map/dungeon/FloorTrail.h"

#include <algorithm>
#include <queue>

#include "field/map/dungeon/FloorClouds.h"
#include "platform/object/Types.h"

namespace {

constexpr int UNKNOWN = -1;
constexpr int STRAIGHT = 10, DIAGONAL = 14;      // how long a step is
constexpr int NEAR_ROCK[] = {60, 30, 12, 4, 0};  // how much harder a cell is to cross, by its distance from the rock
constexpr int FARTHEST = static_cast<int>(std::size(NEAR_ROCK)) - 1;

}  // namespace

FloorTrail::FloorTrail(const FloorGrid& _map, const FloorGrid& _clearance, std::span<const FloorPoint> _stops,
                       FloorDice& _dice)
    : m_map(_map),
      m_clearance(_clearance),
      m_before(_map.Width(), _map.Height(), UNKNOWN),
      m_trodden(_map.Width(), _map.Height(), 0) {
    if (_stops.empty()) return;
    Explore(_stops.front(), _dice);
    for (const FloorPoint stop : _stops.subspan(1)) FollowBack(stop);
}

void FloorTrail::Explore(FloorPoint _start, FloorDice& _dice) {
    struct Step {
        int m_effort;
        FloorPoint m_cell, m_before;
        bool operator>(const Step& o) const { return m_effort > o.m_effort; }
    };
    constexpr int PATCH = 7, ROUGHNESS = 12;  // some ground is harder to cross, which makes the trail bend
    const FloorClouds rough(m_map.Width(), m_map.Height(), PATCH, _dice);
    std::priority_queue<Step, std::vector<Step>, std::greater<>> open;
    for (open.push({0, _start, _start}); !open.empty();) {
        const auto [effort, cell, before] = open.top();
        open.pop();
        const auto [x, y] = cell;
        if (!IsFloor(m_map.At(x, y)) || m_before.At(x, y) != UNKNOWN) continue;
        m_before.Set(x, y, before.x + m_map.Width() * before.y);
        const int clearance = std::min({m_clearance.At(x, y), m_clearance.At(x + 1, y + 1), FARTHEST});
        const int further = effort + NEAR_ROCK[clearance] + rough.At(x, y) / ROUGHNESS;
        for (int i = 0; i < 9; ++i) {
            const FloorPoint way = {i % 3 - 1, i / 3 - 1};
            open.push({further + (way.x != 0 && way.y != 0 ? DIAGONAL : STRAIGHT), cell + way, cell});
        }
    }
}

/// Goes on a little where the way meets the trail, so that both become one.
void FloorTrail::FollowBack(FloorPoint _end) {
    constexpr int SHARED = 4;
    const int width = m_map.Width();
    std::vector<FloorPoint> way;
    for (int shared = 0; m_before.At(_end.x, _end.y) != UNKNOWN && shared < SHARED;) {
        way.push_back(_end);
        shared += m_trodden.At(_end.x, _end.y);
        m_trodden.Set(_end.x, _end.y, 1);
        const int before = m_before.At(_end.x, _end.y);
        if (before == _end.x + width * _end.y) break;
        _end = {before % width, before / width};
    }
    Tread(way);
}

/// Rounds the bends of a way by drawing each of its cells to the middle of those around it.
void FloorTrail::Tread(std::span<const FloorPoint> _way) {
    constexpr int ROUNDS = 2, REACH = 3;
    constexpr float HALF_WIDTH = 0.85f;  // more than half a diagonal, or the trail would have gaps
    std::vector<Vec2> line;
    for (const auto [x, y] : _way) line.push_back({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
    const int count = static_cast<int>(line.size());
    for (int round = 0; round < ROUNDS; ++round) {
        const std::vector<Vec2> before = line;
        for (int i = 0; i < count; ++i) {
            const int reach = std::min({REACH, i, count - 1 - i});
            Vec2 sum;
            for (int j = i - reach; j <= i + reach; ++j) sum = sum + before[static_cast<size_t>(j)];
            line[static_cast<size_t>(i)] = sum * (1.0f / static_cast<float>(2 * reach + 1));
        }
    }
    for (const Vec2 point : line) {
        const int left = static_cast<int>(point.x), top = static_cast<int>(point.y);
        for (int i = 0; i < 4; ++i) {
            const FloorPoint corner = {left + i % 2, top + i / 2};
            const float x = static_cast<float>(corner.x) - point.x, y = static_cast<float>(corner.y) - point.y;
            if (x * x + y * y <= HALF_WIDTH * HALF_WIDTH) m_corners.push_back(corner);
        }
    }
}
