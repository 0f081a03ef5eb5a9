#include "field/map/dungeon/FloorRelief.h"

#include <algorithm>

namespace {

constexpr int SHORTEST = 3, LONGEST = 6;  // columns of a low place, and half as many as between two
constexpr int TALLEST = 5;                // cells of a wall whose crest falls to a lower place
constexpr int BOULDER_CHANCE = 50;        // chances in 101

}  // namespace

FloorRelief::FloorRelief(const FloorGrid& _map, FloorDice& _dice)
    : m_dice(_dice), m_cells(_map.Width(), _map.Height(), R_NIGHT) {
    _map.ForEach([&](int x, int y) {
        const int code = _map.At(x, y);
        m_cells.Set(x, y, IsFloor(code) ? R_GROUND : IsWall(code) ? R_STONES : R_NIGHT);
    });
    BreakUpThinRock();
    LowerCrests();
    Slope();
    LeaveBoulders();
    BreakUpThinRock();
}

/// Where only one column of rock is left there is no room for the night: it becomes a part of the wall or a ridge.
void FloorRelief::BreakUpThinRock() {
    m_cells.ForEach([&](int x, int y) {
        const int west = m_cells.At(x - 1, y), east = m_cells.At(x + 1, y);
        if (m_cells.At(x, y) == R_NIGHT && west != R_NIGHT && east != R_NIGHT)
            m_cells.Set(x, y, west == R_STONES || east == R_STONES ? R_STONES : R_RIDGE);
    });
}

bool FloorRelief::CanRise(int _x, int _y) const {
    for (int x = _x - 1; x <= _x + 1; ++x) {
        for (int y = _y - 2; y < _y; ++y) {
            if (m_cells.At(x, y) == R_GROUND || m_cells.At(x, y) == R_RIDGE) return false;
        }
    }
    return m_cells.At(_x, _y) == R_NIGHT;
}

/// Walls keep nearly one height, so that their crest bends where their foot does. At the end of a wall the crest always
/// comes down.
void FloorRelief::LowerCrests() {
    const FloorGrid walls = m_cells;
    const auto is_top = [&](int x, int y) { return walls.At(x, y) == R_STONES && walls.At(x, y - 1) == R_NIGHT; };
    const auto is_end = [&](int x, int y) {  // and not a place where the wall goes on further up or down
        return walls.At(x, y) != R_STONES && walls.At(x, y + WALL_HEIGHT) != R_STONES;
    };
    walls.ForEach([&](int x, int y) {
        if (!is_top(x, y) || is_top(x - 1, y)) return;
        bool is_low = false;
        for (int column = x; is_top(column, y); is_low = !is_low) {
            for (int length = m_dice.Draw(SHORTEST, LONGEST + 1) * (is_low ? 1 : 2); length > 0 && is_top(column, y);
                 --length, ++column) {
                const bool is_below_ground = walls.At(column, y - 2) == R_GROUND;  // with one row of night between them
                if (is_low || is_below_ground || is_end(column - 1, y) || is_end(column + 1, y))
                    m_cells.Set(column, y, R_NIGHT);
            }
        }
    });
}

/// Fills the corner below each place where the crest falls steeply.
void FloorRelief::Slope() {
    const auto is_wall = [&](int x, int y) { return m_cells.At(x, y) == R_STONES; };
    for (bool changed = true; changed;) {
        changed = false;
        m_cells.ForEach([&](int x, int y) {
            if (!is_wall(x, y + 1) || is_wall(x, y + TALLEST) || !CanRise(x, y)) return;
            for (const int side : {x - 1, x + 1}) {
                if (!is_wall(side, y - 1) || m_cells.At(side, y) == R_NIGHT) continue;
                m_cells.Set(x, y, R_STONES);
                changed = true;
            }
        });
    }
}

bool FloorRelief::IsStraight(FloorPoint _cell, FloorPoint _along, FloorPoint _ground) const {
    constexpr int LENGTH = 4;
    for (int i = 0; i < LENGTH; ++i, _cell = _cell + _along) {
        const FloorPoint beyond = _cell + _ground, behind = _cell - _ground * 2;
        if (m_cells.At(_cell.x, _cell.y) != R_NIGHT || m_cells.At(behind.x, behind.y) != R_NIGHT ||
            m_cells.At(beyond.x, beyond.y) != R_GROUND)
            return false;
    }
    return true;
}

/// Leaves a boulder in place of the night at some of its corners on the ground, never two in one view.
void FloorRelief::LeaveBoulders() {
    constexpr FloorPoint UP = {0, -1}, DOWN = {0, 1}, LEFT = {-1, 0}, RIGHT = {1, 0};
    std::vector<FloorPoint> boulders;
    const auto is_far = [&](FloorPoint cell) {
        return std::ranges::none_of(boulders, [&](FloorPoint other) { return IsWithin(other - cell, VIEW); });
    };
    m_cells.ForEach([&](int x, int y) {
        for (const auto& [along, beside] : {std::pair(LEFT, RIGHT), {RIGHT, LEFT}}) {
            if (IsStraight({x, y}, along, UP) && IsStraight({x, y}, DOWN, beside) && is_far({x, y}) &&
                m_dice.Chance(BOULDER_CHANCE))
                boulders.push_back({x, y});
        }
    });
    for (const auto [x, y] : boulders) m_cells.Set(x, y, R_RIDGE);
}
