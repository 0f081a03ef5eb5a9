/*
 * Converts between map cells and world positions, finds the game's persistent objects by tag, and
 * counts words in a text. World y runs negative downward, so the coordinate conversions flip its
 * sign. Going back to cells, both axes pass through CellOf, which works in whole units and not in
 * floats.
 */
#include "app/base/Util_Game.h"

#include <cmath>

#include "app/base/AssetObjectList.h"

namespace {

constexpr float CELL = Util_Game::CELL_SIZE, HALF_CELL = CELL / 2;

// Positions are rounded to whole units; a cell is 2,400 of them.
constexpr float UNITS = 10000;
constexpr int CELL_UNITS = 2400, LOWER_UNITS = 960, UPPER_UNITS = 1440;
constexpr int WORDS_MAX = 100;

// Tolerates inexact floats: 4,799 units is cell 1 with rest 2,399, which still gives 2. Halfway,
// 6,000 units is cell 2 with rest 1,200 and gives -2, or 2 with half_cancel.
int CellOf(float place, bool half_cancel) {
    const int units = static_cast<int>(place * UNITS);
    const int cell = units / CELL_UNITS, rest = units % CELL_UNITS;
    if (rest <= LOWER_UNITS) return cell;
    if (rest >= UPPER_UNITS) return cell + 1;
    return half_cancel ? cell : -cell;
}

float HalfIf(bool half) { return half ? HALF_CELL : 0; }

}  // namespace

Vec2 Util_Game::ConvertGridToMapCoordinate(int _x, int _y, bool _center_cancel) {
    const float x = _center_cancel ? 0 : HALF_CELL, y = _center_cancel ? 0 : CELL;
    return {x + static_cast<float>(std::abs(_x)) * CELL - HalfIf(_x < 0),
            HalfIf(_y < 0) - (y + static_cast<float>(std::abs(_y)) * CELL)};
}

// Truncation goes toward zero, so this suits x from 0 up and y from 0 down: (0.5, -0.5) gives
// (0.60, -0.60).
Vec2 Util_Game::VectorMapChipCenterConvert(Vec2 _pos) {
    return {std::trunc(_pos.x / CELL) * CELL + HALF_CELL, std::trunc(_pos.y / CELL) * CELL - HALF_CELL};
}

Rect Util_Game::ConvertGridToMapRect(int _x, int _y, int _w, int _h) {
    // The sign is kept here, so -1 becomes -0.36.
    const auto convert = [](int cells) { return static_cast<float>(cells) * CELL - HalfIf(cells < 0); };
    return {convert(_x), convert(_y), convert(_w), convert(_h)};
}

Rect Util_Game::ConvertGridToMapRect(const Rect& _rect) {
    return {_rect.x * CELL, _rect.y * CELL, _rect.width * CELL, _rect.height * CELL};
}

void Util_Game::ConvertMapCoordinateToGrid(Vec2 _pos, int& _x, int& _y, bool _center_cancel, bool _half_cancel) {
    const Vec2 place = _center_cancel ? Vec2{_pos.x, -_pos.y} : Vec2{_pos.x - HALF_CELL, -HALF_CELL - _pos.y};
    _x = CellOf(place.x, _half_cancel);
    _y = CellOf(place.y, _half_cancel);
}

Object* Util_Game::GetSingletonObjectRoot() {
    static Ref<Object> root;
    // The search is repeated on later calls for as long as root is empty.
    if (!root) root = Object::FindTag("SingletonObject");
    return root.Get();
}

AssetObjectList* Util_Game::GetAssetObjectList() {
    const Ref<Object> holder = Object::FindTag("AssetObjectList");
    return holder ? holder->Get<AssetObjectList>() : nullptr;
}

int Util_Game::CheckWordsCnt(std::u16string_view _text, std::u16string_view _word) {
    if (_word.empty()) return 0;
    int count = 0;
    for (size_t found = _text.find(_word); found != _text.npos && count < WORDS_MAX; ++count) {
        // Advancing by one character, not by the word's length, finds overlaps: "aa" occurs twice
        // in "aaa".
        found = _text.find(_word, found + 1);
    }
    return count;
}
