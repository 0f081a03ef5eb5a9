#include "field/map/dungeon/FloorRelief.h"

namespace {

constexpr int LOW = -1, HIGH = 1;                       // cells that a crest lies above its wall
constexpr int SHORTEST = 3, LONGEST = 7;                // columns at the same height
constexpr int SOMETIMES = 35, MOSTLY = 70, RARELY = 9;  // chances in 101

}  // namespace

FloorRelief::FloorRelief(const FloorGrid& _map, FloorDice& _dice)
    : m_dice(_dice), m_cells(_map.Width(), _map.Height(), R_NIGHT) {
    _map.ForEach([&](int x, int y) {
        const int code = _map.At(x, y);
        m_cells.Set(x, y, IsFloor(code) ? R_GROUND : IsWall(code) ? R_STONES : R_NIGHT);
    });
    BreakUpThinRock();
    MoveCrests();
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

void FloorRelief::MoveCrests() {
    const FloorGrid walls = m_cells;
    const auto is_top = [&](int x, int y) { return walls.At(x, y) == R_STONES && walls.At(x, y - 1) == R_NIGHT; };
    walls.ForEach([&](int x, int y) {
        if (!is_top(x, y) || is_top(x - 1, y)) return;
        for (int column = x, rise = m_dice.Draw(LOW, HIGH + 1); is_top(column, y);) {
            // After a low place there is room again for what stands or hangs at walls.
            const bool is_low = rise != LOW && !m_dice.Chance(SOMETIMES);
            rise = is_low ? LOW : m_dice.Chance(SOMETIMES) ? HIGH : 0;
            for (int length = m_dice.Draw(SHORTEST, LONGEST + 1); length > 0 && is_top(column, y); --length)
                MoveCrest(column++, y, rise);
        }
    });
}

void FloorRelief::MoveCrest(int _x, int _top, int _rise) {
    const bool is_below_ground = m_cells.At(_x, _top - 2) == R_GROUND;  // with a single row of night between them
    if (_rise < 0 || is_below_ground) m_cells.Set(_x, _top, R_NIGHT);
    if (_rise > 0 && CanRise(_x, _top - 1)) m_cells.Set(_x, _top - 1, R_STONES);
}

/// Fills the corner below each place where the crest falls steeply.
void FloorRelief::Slope() {
    const auto is_wall = [&](int x, int y) { return m_cells.At(x, y) == R_STONES; };
    for (bool changed = true; changed;) {
        changed = false;
        m_cells.ForEach([&](int x, int y) {
            if (!is_wall(x, y + 1) || !CanRise(x, y)) return;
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

/// Leaves boulders in place of some of the night beside the ground: at most of its corners, and here and there along
/// its straight edges.
void FloorRelief::LeaveBoulders() {
    constexpr FloorPoint UP = {0, -1}, DOWN = {0, 1}, LEFT = {-1, 0}, RIGHT = {1, 0};
    constexpr struct {
        FloorPoint m_along, m_ground, m_other_way, m_other_ground;
        int m_chances;
    } PLACES[] = {{LEFT, UP, DOWN, RIGHT, MOSTLY},
                  {RIGHT, UP, DOWN, LEFT, MOSTLY},
                  {LEFT, UP, RIGHT, UP, RARELY},
                  {UP, LEFT, DOWN, LEFT, RARELY},
                  {UP, RIGHT, DOWN, RIGHT, RARELY}};
    std::vector<FloorPoint> boulders;
    m_cells.ForEach([&](int x, int y) {
        for (const auto& place : PLACES) {
            if (IsStraight({x, y}, place.m_along, place.m_ground) &&
                IsStraight({x, y}, place.m_other_way, place.m_other_ground) && m_dice.Chance(place.m_chances))
                boulders.push_back({x, y});
        }
    });
    for (const auto [x, y] : boulders) m_cells.Set(x, y, R_RIDGE);
}
