#pragma once

#include <cstdlib>
#include <vector>

/// A place on a dungeon floor, in cells from the upper left corner.
struct FloorPoint {
    int x = 0, y = 0;
    constexpr FloorPoint operator+(FloorPoint o) const { return {x + o.x, y + o.y}; }
    constexpr FloorPoint operator-(FloorPoint o) const { return {x - o.x, y - o.y}; }
    constexpr FloorPoint operator*(int n) const { return {x * n, y * n}; }
    constexpr bool operator==(const FloorPoint&) const = default;
};

constexpr FloorPoint VIEW = {24, 14};  ///< how many cells a player sees at once

/// Returns whether a way is shorter than `reach`, both across and down.
inline bool IsWithin(FloorPoint way, FloorPoint reach) {
    return std::abs(way.x) < reach.x && std::abs(way.y) < reach.y;
}

/// Returns whether the open cells around a rectangle hang together, so that it can block without cutting off a way.
template <class IsOpen>
bool HasWayAround(FloorPoint corner, FloorPoint size, IsOpen is_open) {
    FloorPoint cell = corner - FloorPoint{1, 1}, along = {1, 0};
    int ways = 0;
    for (const int length : {size.x + 1, size.y + 1, size.x + 1, size.y + 1}) {
        for (int i = 0; i < length; ++i) {
            const bool was_open = is_open(cell);
            cell = cell + along;
            ways += !was_open && is_open(cell);
        }
        along = {-along.y, along.x};
    }
    return ways <= 1;
}

/// What a cell of a floor's layout is. A wall is seen from the front and three cells tall; its nine pieces stand in
/// reading order.
enum eFloorCode : int {
    T_W_NORMAL = 0,     ///< solid rock
    T_W_HALF_HIDE = 1,  ///< ground that the rock in front of it hides
    T_W_LEFT_UP,
    T_W_CENTER_UP,
    T_W_RIGHT_UP,
    T_W_LEFT_CENTER,
    T_W_CENTER_CENTER,
    T_W_RIGHT_CENTER,
    T_W_LEFT_DOWN,
    T_W_CENTER_DOWN,
    T_W_RIGHT_DOWN,
    T_G_ROAD = 20,
    T_G_ROOM = 21,
};

constexpr int WALL_HEIGHT = 3;
constexpr bool IsCeiling(int code) { return code == T_W_NORMAL || code == T_W_HALF_HIDE; }
constexpr bool IsWall(int code) { return code >= T_W_LEFT_UP && code <= T_W_RIGHT_DOWN; }
constexpr bool IsFloor(int code) { return code == T_G_ROAD || code == T_G_ROOM; }

/// One number for each cell of a floor. Reading outside gives the number that it was filled with, and writing outside
/// does nothing.
class FloorGrid {
public:
    FloorGrid(int width, int height, int fill)
        : m_width(width), m_height(height), m_fill(fill), m_cells(static_cast<size_t>(width * height), fill) {}

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < m_width && y < m_height; }
    int At(int x, int y) const { return Contains(x, y) ? m_cells[static_cast<size_t>(y * m_width + x)] : m_fill; }
    void Set(int x, int y, int value) {
        if (Contains(x, y)) m_cells[static_cast<size_t>(y * m_width + x)] = value;
    }
    const std::vector<int>& Cells() const { return m_cells; }  ///< row by row from the top

    /// Calls `visit(x, y)` for each cell, row by row from the top.
    template <class Visit>
    void ForEach(Visit visit) const {
        for (int y = 0; y < m_height; ++y) {
            for (int x = 0; x < m_width; ++x) visit(x, y);
        }
    }

private:
    int m_width, m_height, m_fill;
    std::vector<int> m_cells;
};
