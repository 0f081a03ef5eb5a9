#pragma once

#include "field/map/dungeon/FloorDice.h"
#include "field/map/dungeon/FloorGrid.h"

/// Numbers from 0 to 100 that rise and fall softly over a floor, like the shadows of clouds.
class FloorClouds {
public:
    /// `_size` is the number of cells from one draw to the next.
    FloorClouds(int _width, int _height, int _size, FloorDice& _dice)
        : m_size(_size), m_draws(_width / _size + 2, _height / _size + 2, 0) {
        m_draws.ForEach([&](int x, int y) { m_draws.Set(x, y, _dice.Draw(0, 101)); });
    }

    int At(int _x, int _y) const {
        const int column = _x / m_size, row = _y / m_size, right = _x % m_size, down = _y % m_size;
        const auto across = [&](int r) {
            return m_draws.At(column, r) * (m_size - right) + m_draws.At(column + 1, r) * right;
        };
        return (across(row) * (m_size - down) + across(row + 1) * down) / (m_size * m_size);
    }

private:
    int m_size;
    FloorGrid m_draws;
};
