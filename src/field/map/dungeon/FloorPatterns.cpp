/*
 * Covers a box of a grid layer with one pattern, in a design that the dice choose. PaintAny goes
 * by the proportions of the box: long ones get stripes, a lattice or blocks, the others diamonds,
 * dots, blocks or loose squares. The designs work out positions from m_min, m_max and m_size, but
 * cells are set through Paint, where CanPaint can refuse them, so a shape may come out incomplete.
 * Diamonds also read back what is painted, to thicken thin places.
 */
#include "field/map/dungeon/FloorPatterns.h"

#include <algorithm>

namespace {

constexpr int SOMETIMES = 25, HALF = 50, MOSTLY = 75, NEARLY_ALWAYS = 100;  // chances in 101

bool IsOdd(int n) { return n % 2 != 0; }

}  // namespace

int FloorPatterns::Within(const FloorGrid& _layer, FloorPoint _min, FloorPoint _max) {
    for (int y = _min.y; y < _max.y; ++y) {
        for (int x = _min.x; x < _max.x; ++x) {
            if (_layer.At(x, y) > BARE) return _layer.At(x, y);
        }
    }
    return BARE;
}

void FloorPatterns::PaintAny() {
    const float ratio = static_cast<float>(m_size.x) / static_cast<float>(m_size.y);
    const bool tall = ratio < 0.5f, wide = ratio > 1.5f;
    if (tall || wide) {
        // Stripes always run across the room, so each of the two shapes has one kind of them.
        enum { ROWS, LATTICE, BLOCKS, COLUMNS };
        // The order of the enum matters: a wide room draws from LATTICE to COLUMNS, a tall one
        // from ROWS to BLOCKS.
        const int pattern = (wide ? LATTICE : ROWS) + m_dice.Draw(0, 3), side = m_dice.Draw(2, 5);
        if (pattern == LATTICE) return Lattice(side);
        if (pattern == BLOCKS) return Blocks(side);
        return Stripes(side, pattern == COLUMNS);
    }
    switch (m_dice.Draw(0, 4)) {
        case 0:
            return Diamonds(m_dice.Draw(3, std::min(m_size.x, m_size.y) + 1));
        case 1:
            return Dots();
        case 2:
            return Blocks(m_dice.Draw(2, 6));
        default:
            return ScatteredSquares();
    }
}

void FloorPatterns::Paint(int _x, int _y) {
    if (CanPaint(_x, _y)) m_layer.Set(_x, _y, m_pattern);
}

void FloorPatterns::PaintBox(FloorPoint _corner, FloorPoint _size) {
    for (int y = 0; y < _size.y; ++y) {
        for (int x = 0; x < _size.x; ++x) Paint(_corner.x + x, _corner.y + y);
    }
}

void FloorPatterns::Blocks(int _side) {
    const int pair = 2 * _side;
    // Centres an even number of squares. For 17 cells and a side of 3 the pair is 6, the rest of 5
    // gives an offset of 2, and 4 squares fill cells 2 to 13.
    const FloorPoint first = m_min + FloorPoint{m_size.x % pair / 2, m_size.y % pair / 2};
    for (int row = 0; row < m_size.y / pair * 2; ++row) {
        for (int column = 0; column < m_size.x / pair * 2; ++column) {
            if (m_dice.Chance(HALF)) PaintBox(first + FloorPoint{column, row} * _side, {_side, _side});
        }
    }
}

void FloorPatterns::Stripes(int _width, bool _upright) {
    const auto turned = [&](FloorPoint p) { return _upright ? p : FloorPoint{p.y, p.x}; };
    const auto [across, along] = turned(m_size);
    const int count = across / _width;
    for (int i = 0; i < count; ++i) {
        const bool bridged = m_dice.Chance(MOSTLY);
        // With 14 cells across and a width of 4, three stripes start at 1, 5 and 9, and the middle
        // one is left as a gap. Both values are drawn for painted stripes too, so drawing them
        // only where needed would shift all later draws.
        const int bridge = m_dice.Draw(0, along - _width), start = across % _width / 2 + i * _width;
        if (!IsOdd(i)) {
            PaintBox(m_min + turned({start, 0}), turned({_width, along}));
        } else if (bridged && i < count - 2) {
            PaintBox(m_min + turned({start, bridge}), {_width, _width});
        }
    }
}

void FloorPatterns::Lattice(int _side) {
    const bool framed = m_dice.Chance(NEARLY_ALWAYS);
    // What is cut off so that an odd number of squares is left.
    const auto trim = [&](int extent) {
        // For a side of 3, an extent of 17 loses 2 and keeps 5 squares, while 20 would hold 6, so
        // it loses 5 and keeps 5 as well. Below three squares just one is left.
        return extent < 3 * _side ? extent - _side : extent % _side + (IsOdd(extent / _side) ? 0 : _side);
    };
    const FloorPoint first = m_min + FloorPoint{trim(m_size.x) / 2, trim(m_size.y) / 2};
    const int columns = (m_size.x - trim(m_size.x)) / _side, rows = (m_size.y - trim(m_size.y)) / _side;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const bool drawn = (IsOdd(row) && IsOdd(column)) || !m_dice.Chance(HALF);
            const bool border = row == 0 || column == 0 || row == rows - 1 || column == columns - 1;
            // Squares with both indices odd are always gaps, those with both even never are, and
            // the ones between them are gaps about half the time. A framed lattice paints
            // everything but the gaps, an unframed one only the gaps. The odd counts from trim
            // keep the outer rows and columns even.
            const bool gap = !border && drawn && (IsOdd(row) || IsOdd(column));
            if (framed != gap) PaintBox(first + FloorPoint{column, row} * _side, {_side, _side});
        }
    }
}

void FloorPatterns::ScatteredSquares() {
    for (int y = m_min.y; y < m_max.y; ++y) {
        for (int x = m_min.x; x < m_max.x - 1; ++x) {
            while (m_dice.Chance(SOMETIMES)) PaintBox({x, y}, {2, 2});
        }
    }
}

/// Sets circles side by side from the upper left, in rows, until neither the row nor the box has room left.
void FloorPatterns::Dots() {
    constexpr int SMALLEST_RADIUS = 3;
    FloorPoint cursor = m_min;
    int lowest = 0;
    while (true) {
        const FloorPoint room = m_max - cursor;
        int radius = m_dice.Draw(SMALLEST_RADIUS, std::min(room.x, room.y) / 2 + 1);
        const FloorPoint spare = room - FloorPoint{2 * radius, 2 * radius};
        if ((cursor.x < m_min.x || spare.x < 0) && (cursor.y < m_min.y || spare.y < 0)) return;

        const bool too_high = spare.x > 0 && spare.y <= 0;
        if (too_high) {
            radius = m_dice.Draw(2, std::min(room.x, room.y + spare.y - 1) / 2 + 1);
        } else if (spare.x <= 0 && room.x >= 2 * SMALLEST_RADIUS) {
            radius /= 2;
        } else if (spare.x <= 0) {
            // Too few columns are left even for the smallest circle, so a new row starts. After
            // radii of 5 and 4 in a box 20 cells wide, 2 columns remain and the next circle begins
            // 10 rows down.
            cursor = {m_min.x, lowest};
        }
        Circle(cursor + FloorPoint{radius, radius}, radius);
        if (!too_high) lowest = std::max(lowest, cursor.y + 2 * radius);
        // A circle is 2 * radius + 1 cells across, so neighbours share one column and touch.
        cursor.x += 2 * radius;
    }
}

/// The midpoint algorithm. A pair of rows or columns is left out when one of the two would leave the box.
void FloorPatterns::Circle(FloorPoint _center, int _radius) {
    const auto [cx, cy] = _center;
    // Here r is the half-width at distance i from the centre. Whole spans are painted between the
    // mirrored points, which gives a filled disc and not an outline.
    for (int i = 0, r = _radius, error = 3 - 2 * r; r >= i; ++i) {
        if (cy - i >= m_min.y && cy + i <= m_max.y) {
            for (int x = std::max(cx - r, m_min.x); x <= std::min(cx + r, m_max.x); ++x) {
                Paint(x, cy - i);
                Paint(x, cy + i);
            }
        }
        if (cx - i >= m_min.x && cx + i <= m_max.x) {
            for (int y = std::max(cy - r, m_min.y); y <= std::min(cy + r, m_max.y); ++y) {
                Paint(cx - i, y);
                Paint(cx + i, y);
            }
        }
        if (error >= 0) {
            error += 4 * (i - r) + 10;
            --r;
        } else {
            error += 4 * i + 6;
        }
    }
}

void FloorPatterns::Diamonds(int _size) {
    // An odd size gives each diamond a centre cell: 4 becomes 5 with a radius of 2, and in 17
    // cells the centres lie at 3, 8 and 13.
    const int size = _size | 1, radius = size / 2;
    const FloorPoint first = m_min + FloorPoint{radius + m_size.x % size / 2, radius + m_size.y % size / 2};
    for (int row = 0; row < m_size.y / size; ++row) {
        for (int column = 0; column < m_size.x / size; ++column)
            Diamond(first + FloorPoint{column, row} * size, radius);
    }
}

void FloorPatterns::Diamond(FloorPoint _center, int _radius) {
    for (int i = 0; i <= _radius; ++i) {
        for (int j = 0; j <= _radius - i; ++j) {
            const int left = _center.x - j, right = _center.x + j, top = _center.y - i, bottom = _center.y + i;
            const FloorPoint corners[] = {{left, top}, {right, top}, {left, bottom}, {right, bottom}};
            // Four mirrored cells are painted together or not at all, which keeps the diamond
            // symmetrical where some are blocked.
            if (!std::ranges::all_of(corners, [&](FloorPoint p) { return CanPaint(p.x, p.y); })) continue;
            for (const auto [x, y] : corners) Paint(x, y);
            if (j == _radius - i) Tendrils(left, right, top, bottom, i == _radius);
        }
    }
    // The order counts: widening rows can add cells with nothing above or below, which the second
    // column pass then thickens. The passes go over the whole box, so they also reach diamonds
    // painted earlier.
    ThickenColumns(_center.y);
    ThickenRows(_center.x);
    ThickenColumns(_center.y);
}

void FloorPatterns::Tendrils(int _left, int _right, int _top, int _bottom, bool _at_tips) {
    Run(_left - 1, _top, -1, HALF);
    Run(_right + 1, _top, 1, HALF);
    // Only the lower runs move the edges, and the rows that grow from a tip start from these.
    _left -= Run(_left - 1, _bottom, -1, HALF);
    _right += Run(_right + 1, _bottom, 1, HALF);
    const auto grow = [&](int y) {
        if (y < m_min.y || y >= m_max.y || !CanPaint(_left, y)) return false;
        Paint(_left, y);
        Run(_left - 1, y, -1, MOSTLY);
        Run(_right + 1, y, 1, MOSTLY);
        return true;
    };
    // Each round adds a row above and then one below. A failed draw or a blocked row ends it, and
    // if the upper row fails the lower one is not tried.
    for (bool growing = _at_tips; growing && m_dice.Chance(HALF);) growing = grow(--_top) && grow(++_bottom);
}

int FloorPatterns::Run(int _x, int _y, int _direction, int _chances) {
    int painted = 0;
    // The chance is drawn again for each cell, so a run has about one cell on average with HALF
    // and about three with MOSTLY, unless the box or a blocked cell ends it sooner.
    for (int x = _x; m_dice.Chance(_chances) && x >= m_min.x && x < m_max.x && CanPaint(x, _y); x += _direction) {
        Paint(x, _y);
        ++painted;
    }
    return painted;
}

void FloorPatterns::ThickenColumns(int _center_y) {
    for (int y = m_min.y; y < m_max.y; ++y) {
        for (int x = m_min.x; x < m_max.x; ++x) {
            // The second cell goes on the side of the centre, so thickening doesn't push the shape
            // outward.
            if (IsPainted(x, y) && !IsPainted(x, y - 1) && !IsPainted(x, y + 1))
                Paint(x, y <= _center_y ? y + 1 : y - 1);
        }
    }
}

void FloorPatterns::ThickenRows(int _center_x) {
    for (int x = m_min.x; x < m_max.x; ++x) {
        for (int y = m_min.y; y < m_max.y; ++y) {
            const bool alone = (x == m_min.x || !IsPainted(x - 1, y)) && !IsPainted(x + 1, y);
            if (IsPainted(x, y) && alone) Paint(x <= _center_x ? x + 1 : x - 1, y);
        }
    }
}
