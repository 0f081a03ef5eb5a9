/*
 * Turns the raw rock and wall codes of a dug floor into wall columns, in four passes over one
 * shared map. Build moves the current cell m_x, m_y, and the rules read and write relative to it.
 * Room walls are cleaned from the top down, then roads get walls above them. The last two passes
 * go from right to left and from the bottom up, first to shape wall ends and join rock, then to
 * polish. As columns are written upward, their upper pieces are visited later in the same pass and
 * can be changed again.
 */
#include "field/map/dungeon/FloorWalls.h"

namespace {

constexpr int COLUMNS = 3;

bool IsMiddleRow(int code) { return code >= T_W_LEFT_CENTER && code <= T_W_RIGHT_CENTER; }
bool IsBottomRow(int code) { return code >= T_W_LEFT_DOWN && code <= T_W_RIGHT_DOWN; }

}  // namespace

void FloorWalls::Build() {
    const int width = m_map.Width(), height = m_map.Height();
    for (m_y = 0; m_y < height; ++m_y) {
        for (m_x = 0; m_x < width; ++m_x) CleanUpRoomWall();
    }
    AddRoadWalls();
    const auto is_inner = [&] { return m_x > 0 && m_y > 0 && m_x < width - 1 && m_y < height - 1; };
    for (m_x = width - 1; m_x >= 0; --m_x) {
        for (m_y = height - 1; m_y >= 0; --m_y) {
            if (IsWall(At(0, 0))) {
                ShapeWallEnd();
            } else if (IsCeiling(At(0, 0)) && is_inner() && FloorAt(0, 1)) {
                JoinRockToWall();
            }
        }
    }
    for (m_x = width - 2; m_x > 0; --m_x) {
        for (m_y = height - 2; m_y > 0; --m_y) Polish();
    }
}

void FloorWalls::Fill(int _dx, int _top, int _bottom, int _code) {
    for (int dy = _top; dy <= _bottom; ++dy) Set(_dx, dy, _code);
}

void FloorWalls::Column(eSide _side, int _dx, int _dy) {
    // Relies on wall codes that run row by row, COLUMNS to a row, with the lowest row last. For
    // RIGHT the foot is T_W_LEFT_DOWN + 2, and the piece above it is 3 less, T_W_RIGHT_CENTER.
    for (int up = 0; up < WALL_HEIGHT; ++up) Set(_dx, _dy - up, T_W_LEFT_DOWN + static_cast<int>(_side) - up * COLUMNS);
}

void FloorWalls::LiftColumn(eSide _side) {
    Set(0, 0, T_G_ROAD);
    Column(_side, 0, -1);
}

bool FloorWalls::IsOpenWall(eSide _side) const {
    // A left end or a centre piece goes on to the right, a right end or a centre piece to the
    // left. T_W_RIGHT_CENTER is 5 after T_W_LEFT_UP, and 5 % 3 = 2 makes it a RIGHT column.
    const int code = At(_side == LEFT ? -1 : 1, 0), column = (code - T_W_LEFT_UP) % COLUMNS;
    return IsWall(code) && (column == _side || column == CENTER);
}

void FloorWalls::OpenIfUnderWall() {
    if (IsBottomRow(At(0, -1))) Fill(0, 0, 2, T_G_ROAD);
}

void FloorWalls::CleanUpRoomWall() {
    if (At(0, 0) == T_W_HALF_HIDE && FloorAt(0, 1)) return Set(0, 0, T_G_ROOM);
    if (!IsWall(At(0, 0))) return;
    // Floor right above and WALL_HEIGHT below means that this is the top of a wall with floor on
    // both sides. Its lower pieces are already room when their rows come up.
    if (FloorAt(0, -1) && FloorAt(0, WALL_HEIGHT)) Fill(0, 0, 2, T_G_ROOM);
    if (!FloorAt(0, 1)) return;
    if (FloorAt(1, 0) && IsWall(At(0, 0))) Column(RIGHT);
    if (FloorAt(-1, 0)) Column(LEFT);
}

void FloorWalls::AddRoadWalls() {
    for (m_y = 0; m_y < m_map.Height(); ++m_y) {
        for (m_x = 0; m_x < m_map.Width(); ++m_x) {
            if (At(0, 0) != T_G_ROAD) continue;
            if (m_y == 0) return;
            // Rock one cell thick between two roads gets no wall: with roads in rows 4 and 6, row
            // 4 turns the rock in row 5 into T_W_HALF_HIDE, and row 6 then finds no T_W_NORMAL
            // above it.
            if (At(0, 1) == T_W_NORMAL) Set(0, 1, T_W_HALF_HIDE);
            if (At(0, -1) == T_W_NORMAL) Column(FloorAt(-1, -1) ? LEFT : FloorAt(1, -1) ? RIGHT : CENTER, 0, -1);
        }
    }
}

/// Rock with floor below it needs a wall face, unless it is only a sliver between two floors.
void FloorWalls::JoinRockToWall() {
    const bool from_left = IsOpenWall(LEFT), from_right = IsOpenWall(RIGHT);
    if (FloorAt(0, -1)) Set(0, 0, T_G_ROAD);
    if (FloorAt(-1, 0) && FloorAt(1, 0)) return Set(0, 0, T_G_ROAD);
    // Open on both sides gives a centre piece, open on one side an end that closes the wall.
    // Without an open neighbour no column is written.
    if (from_left || from_right) Column(!from_left ? LEFT : from_right ? CENTER : RIGHT);
}

void FloorWalls::ShapeWallEnd() {
    // At most one of the three rules applies, since each needs a different pair of neighbours.
    const int left = At(-1, 0), right = At(1, 0);
    if (IsFloor(left) && IsFloor(right) && FloorAt(0, 1)) Set(0, 0, T_G_ROAD);
    if (IsFloor(right) && (left == T_W_LEFT_DOWN || left == T_W_CENTER_DOWN)) Column(RIGHT);
    if (IsFloor(left) && (right == T_W_CENTER_DOWN || right == T_W_RIGHT_DOWN)) Column(LEFT);
}

void FloorWalls::Polish() {
    // Taken before any rule writes. FloorAt inside the rules reads the map as it is by then, so
    // the two can differ.
    const Floors floor = {FloorAt(-1, 0), FloorAt(1, 0), FloorAt(0, -1), FloorAt(0, 1)};
    switch (At(0, 0)) {
        case T_W_NORMAL:
        case T_W_HALF_HIDE:
            return PolishCeiling(floor);
        case T_W_LEFT_UP:
            return PolishLeftTop(floor);
        case T_W_CENTER_UP:
            return PolishCenterTop(floor);
        case T_W_RIGHT_UP:
            return PolishRightTop(floor);
        case T_W_LEFT_CENTER:
            return PolishLeftMiddle(floor);
        case T_W_CENTER_CENTER:
            return PolishCenterMiddle(floor);
        case T_W_RIGHT_CENTER:
            return PolishRightMiddle();
        case T_W_LEFT_DOWN:
            return PolishLeftBottom(floor);
        case T_W_CENTER_DOWN:
            return PolishCenterBottom(floor);
        case T_W_RIGHT_DOWN:
            if (At(1, 0) == T_W_LEFT_CENTER) Column(CENTER);
            return;
        default:
            return;
    }
}

void FloorWalls::PolishCeiling(Floors _floor) {
    // After this column the cell above is a left or centre middle piece, so the last two rules
    // don't touch it.
    if (At(1, 0) == T_W_RIGHT_DOWN && (_floor.m_left || At(0, 0) == T_W_HALF_HIDE))
        Column(_floor.m_left ? LEFT : CENTER);
    if (_floor.m_left && IsCeiling(At(-1, -1)) && IsCeiling(At(-1, 1))) Set(-1, 0, T_W_HALF_HIDE);
    if (At(0, -1) == T_W_RIGHT_CENTER) Fill(0, -2, -1, T_W_HALF_HIDE);
    if (At(0, -1) == T_W_LEFT_DOWN) Set(0, 0, T_W_HALF_HIDE);
}

void FloorWalls::PolishLeftTop(Floors _floor) {
    if (_floor.m_down) Column(CENTER);
    if (_floor.m_left && _floor.m_right) {
        Fill(0, 0, 2, T_G_ROAD);
    } else if (_floor.m_right) {
        // The current piece is a top, whose foot belongs at 2. A foot at 1 moves the column up by
        // one cell.
        Column(RIGHT, 0, 1);
    } else if (_floor.m_up) {
        Set(0, -1, T_W_HALF_HIDE);
        if (FloorAt(1, -1)) Set(1, -1, T_W_HALF_HIDE);
    }
    OpenIfUnderWall();
    if (IsCeiling(At(-1, 0))) {
        // Moves the left end one cell into the rock and keeps the rows: a foot at 2 puts the top
        // at 0. The new end lies in the column visited next, so it can move on again.
        Column(LEFT, -1, 2);
        Column(CENTER, 0, 2);
    }
    // The neighbour's middle is level with this top, so its wall stands one cell higher. A foot at
    // 1 brings this middle to 0 as well.
    if (At(1, 0) == T_W_CENTER_CENTER) Column(LEFT, 0, 1);
}

void FloorWalls::PolishCenterTop(Floors _floor) {
    if (_floor.m_down) Column(CENTER);
    if (_floor.m_up) {
        Set(0, -1, T_W_HALF_HIDE);
        if (FloorAt(1, -1)) Fill(1, -1, 0, T_W_HALF_HIDE);
        if (FloorAt(-1, 0)) Column(LEFT, 0, 2);
    }
    OpenIfUnderWall();
    // Reads the map anew: a right neighbour that was just filled with T_W_HALF_HIDE is no longer
    // floor and makes no right end here.
    if (FloorAt(1, 0)) Column(RIGHT, 0, 2);
}

void FloorWalls::PolishRightTop(Floors _floor) {
    if (_floor.m_down) Column(CENTER);
    if (_floor.m_up) {
        Set(0, -1, T_W_HALF_HIDE);
        Set(-1, -1, T_W_HALF_HIDE);
        if (FloorAt(-1, 0)) Set(-1, 0, T_W_HALF_HIDE);
    }
    OpenIfUnderWall();
    if (IsMiddleRow(At(0, -1))) Fill(0, -2, -1, T_W_HALF_HIDE);
}

void FloorWalls::PolishLeftMiddle(Floors _floor) {
    if (_floor.m_up && _floor.m_down) Fill(0, -1, 1, T_G_ROAD);
    if (!_floor.m_down) {
        Set(0, 1, T_W_LEFT_DOWN);
    } else if (IsOpenWall(LEFT) && IsOpenWall(RIGHT)) {
        Column(CENTER);
    }
    if (IsCeiling(At(1, 0)) && !FloorAt(-1, 0)) {
        // The foot moves up from the cell below to the current one, and the cell below becomes
        // road.
        Column(CENTER);
        Set(0, 1, T_G_ROAD);
    }
}

void FloorWalls::PolishCenterMiddle(Floors _floor) {
    if (IsCeiling(At(0, -1))) Set(0, -1, T_W_CENTER_UP);
    if (_floor.m_down) Column(CENTER);
    if (_floor.m_left && _floor.m_right) return LiftColumn(CENTER);
    if (_floor.m_left) Column(LEFT);
}

void FloorWalls::PolishRightMiddle() {
    if (FloorAt(-1, 0) && FloorAt(1, 0)) return Fill(0, -1, 1, T_G_ROAD);
    if (FloorAt(-1, 0)) Fill(-1, 1, 2, T_W_HALF_HIDE);
    // The current piece is a middle, so a foot at 1 rewrites the column in its own rows.
    if (FloorAt(1, 0)) Column(RIGHT, 0, 1);
}

void FloorWalls::PolishLeftBottom(Floors _floor) {
    if (At(1, 0) == T_W_HALF_HIDE && FloorAt(1, -1)) Fill(0, -2, 0, T_G_ROAD);
    if (_floor.m_right) LiftColumn(_floor.m_left ? CENTER : RIGHT);
    if (!_floor.m_down) Set(0, 1, T_G_ROAD);
}

void FloorWalls::PolishCenterBottom(Floors _floor) {
    if (At(1, 0) == T_W_HALF_HIDE) Fill(1, -WALL_HEIGHT, 0, T_W_HALF_HIDE);
    if (_floor.m_left && _floor.m_right) {
        // Copies from the top down, so that each piece is read before it is overwritten. The other
        // way round, the foot would fill the whole column.
        for (int dy = -WALL_HEIGHT; dy < 0; ++dy) Set(0, dy, At(0, dy + 1));
        Set(0, 0, T_G_ROAD);
    } else if (_floor.m_left || _floor.m_right) {
        Column(_floor.m_right ? RIGHT : LEFT);
    }
}
