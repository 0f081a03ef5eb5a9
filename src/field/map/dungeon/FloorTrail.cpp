#include "field/map/dungeon/FloorTrail.h"

#include <queue>

namespace {

constexpr int UNKNOWN = -1, ON_TRAIL = -2;
constexpr int EASIEST = 2, HARDEST = 9, BESIDE_ROCK = 25;  // how hard a cell is to cross

}  // namespace

FloorTrail::FloorTrail(const FloorLayout& _layout, FloorDice& _dice)
    : m_map(_layout.Map()), m_before(m_map.Width(), m_map.Height(), UNKNOWN) {
    const auto middle = [](const FloorLayout::AreaData& room) {
        return FloorPoint{(room.s_RoomMin.x + room.s_RoomMax.x) / 2,
                          (room.s_RoomMin.y + WALL_HEIGHT + room.s_RoomMax.y) / 2};
    };
    if (_layout.Areas().empty()) return;
    Explore(middle(_layout.Areas().front()), _dice);
    for (const FloorLayout::AreaData& room : _layout.Areas()) FollowBack(middle(room));
}

void FloorTrail::Explore(FloorPoint _start, FloorDice& _dice) {
    struct Step {
        int m_effort;
        FloorPoint m_cell, m_before;
        bool operator>(const Step& o) const { return m_effort > o.m_effort; }
    };
    std::priority_queue<Step, std::vector<Step>, std::greater<>> open;
    for (open.push({0, _start, _start}); !open.empty();) {
        const auto [effort, cell, before] = open.top();
        open.pop();
        const auto [x, y] = cell;
        if (!IsFloor(m_map.At(x, y)) || m_before.At(x, y) != UNKNOWN) continue;
        m_before.Set(x, y, before.x + m_map.Width() * before.y);
        int further = effort + _dice.Draw(EASIEST, HARDEST);
        for (const int side : {-1, 1}) {
            if (!IsFloor(m_map.At(x + side, y)) || !IsFloor(m_map.At(x, y + side))) further += BESIDE_ROCK;
        }
        for (const FloorPoint step : {FloorPoint{0, -1}, {-1, 0}, {1, 0}, {0, 1}})
            open.push({further, cell + step, cell});
    }
}

void FloorTrail::FollowBack(FloorPoint _end) {
    const int width = m_map.Width();
    for (FloorPoint cell = _end; m_before.At(cell.x, cell.y) >= 0;) {
        const int before = m_before.At(cell.x, cell.y);
        m_before.Set(cell.x, cell.y, ON_TRAIL);
        m_cells.push_back(cell);
        cell = {before % width, before / width};
    }
}
