/*
 * Clears the things that lie around each given place, then tries to gather one small scene around
 * each treasure. SurroundTreasures copies the layer of things into a Treasures object, runs
 * ClearAround for every place, then Surround for every treasure, and writes the grid back at the
 * end. Surround depends on this order: it tests the places and free cells that ClearAround left,
 * and keeps its distance from treasures surrounded before. A floor without that layer stays as it
 * is.
 */
#include "field/map/dungeon/FloorTreasures.h"

#include <algorithm>

#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/dungeon/FloorThings.h"
#include "field/map/dungeon/FloorTiles.h"

namespace {

// TREASURE is the treasure's cell within a scene, the middle of its lower row. A treasure at (10,
// 7) has its corner at (9, 6), and the scene covers x 9 to 11 and y 6 to 7.
constexpr FloorPoint SIZE = {3, 2}, TREASURE = {1, 1}, APART = {12, 8};

/// What lies around a treasure, and the scene for corners that shows the same things.
struct Surroundings {
    FloorThing m_scene;
    int m_alike;
};
// A 0 is a real tile here, since empty cells hold FloorTiles::EMPTY, which is -1.
constexpr Surroundings KINDS[] = {{{1056, SIZE}, 0}, {{1059, SIZE}, 3}, {{1072, SIZE}, 32}, {{1075, SIZE}, 35}};

class Treasures {
public:
    Treasures(const FieldTileMapSerializeData& _floor, const TileLayer& _layer)
        : m_steps(_floor.m_tiles_step), m_things(_floor.TileMapWidth, _floor.TileMapHeight, FloorTiles::EMPTY) {
        const auto patterns = std::ranges::find(_floor.TileData, FloorTiles::PATTERN_LAYER, &TileLayer::Name);
        // Without a pattern layer m_patterns stays empty, and IsFree leaves out its test for
        // trodden ground.
        if (patterns != _floor.TileData.end()) m_patterns = patterns->Cells(m_steps.size());
        const std::vector<int> cells = _layer.Cells(m_steps.size());
        m_things.ForEach([&](int x, int y) { m_things.Set(x, y, cells[Index(x, y)]); });
    }

    /// Takes away what lies around a place where something stands, and remembers the place.
    void ClearAround(FloorPoint _place) {
        m_places.push_back(_place);
        for (int i = 0; i < 9; ++i) FloorThings::TakeAway(m_things, _place + FloorPoint{i % 3 - 1, i / 3 - 1});
    }

    void Surround(FloorPoint _treasure) {
        const FloorPoint corner = _treasure - TREASURE;
        const int there = m_things.At(corner.x, corner.y);
        // A scene that is already there is known by its first tile in the corner. It stays and
        // still counts as surrounded, so that new scenes keep away from it.
        const bool is_done = std::ranges::any_of(KINDS, [&](const auto& k) { return k.m_scene.m_first_tile == there; });
        if (!is_done && (IsNearAnother(_treasure) || !IsFree(corner))) return;
        m_surrounded.push_back(_treasure);
        for (size_t i = 0; !is_done && i < std::size(KINDS); ++i) {
            // The place decides which kind is tried first, without dice: (10, 7) gives 17 % 4 = 1,
            // so the order is 1059, 1072, 1075, 1056. If each of them can be seen nearby, nothing
            // is put down.
            const Surroundings& kind = KINDS[(static_cast<size_t>(_treasure.x + _treasure.y) + i) % std::size(KINDS)];
            if (!IsSeenFrom(_treasure, kind)) return kind.m_scene.PutInto(m_things, corner);
        }
    }

    const FloorGrid& Things() const { return m_things; }

private:
    size_t Index(int _x, int _y) const { return static_cast<size_t>(_y * m_things.Width() + _x); }

    bool IsNearAnother(FloorPoint _treasure) const {
        return std::ranges::any_of(m_surrounded, [&](FloorPoint other) { return IsWithin(other - _treasure, APART); });
    }

    /// Returns whether there is a place for something around a treasure: nothing else lies or stands there, the trail
    /// and what somebody has built stay free to walk on, and nobody is cut off, with the treasure in reach from below.
    bool IsFree(FloorPoint _corner) const {
        for (int i = 0; i < SIZE.x * SIZE.y; ++i) {
            const int x = _corner.x + i % SIZE.x, y = _corner.y + i / SIZE.x;
            // Contains has to come first, because Index is only meaningful inside the grid.
            if (!m_things.Contains(x, y) || m_steps[Index(x, y)] == 0 || m_things.At(x, y) != FloorTiles::EMPTY)
                return false;
            if (!m_patterns.empty() && FloorTiles::IsTrodden(m_patterns[Index(x, y)])) return false;
            const FloorPoint cell = {x, y};
            if (cell != _corner + TREASURE && IsPlace(cell)) return false;
        }
        const auto is_open = [&](FloorPoint p) {
            return m_things.Contains(p.x, p.y) && m_steps[Index(p.x, p.y)] != 0 && !IsPlace(p) &&
                   !FloorThings::CanBlock(m_things.At(p.x, p.y));
        };
        return is_open(_corner + TREASURE + FloorPoint{0, 1}) && HasWayAround(_corner, SIZE, is_open);
    }

    bool IsPlace(FloorPoint _cell) const { return std::ranges::find(m_places, _cell) != m_places.end(); }

    bool IsSeenFrom(FloorPoint _place, const Surroundings& _kind) const {
        for (int y = _place.y - VIEW.y; y <= _place.y + VIEW.y; ++y) {
            for (int x = _place.x - VIEW.x; x <= _place.x + VIEW.x; ++x) {
                const int tile = m_things.At(x, y);
                if (tile == _kind.m_alike || tile == _kind.m_scene.m_first_tile) return true;
            }
        }
        return false;
    }

    // Refers to the floor's own steps, so the floor must outlive this object. The layers are
    // copies.
    const std::vector<int16_t>& m_steps;
    std::vector<int> m_patterns;
    FloorGrid m_things;
    std::vector<FloorPoint> m_places, m_surrounded;
};

}  // namespace

void SurroundTreasures(FieldTileMapSerializeData& _floor, std::span<const FloorPoint> _treasures,
                       std::span<const FloorPoint> _others) {
    const auto layer = std::ranges::find(_floor.TileData, FloorThings::LAYER, &TileLayer::Name);
    if (layer == _floor.TileData.end()) return;
    Treasures treasures(_floor, *layer);
    for (const std::span<const FloorPoint> places : {_treasures, _others}) {
        for (const FloorPoint place : places) treasures.ClearAround(place);
    }
    for (const FloorPoint treasure : _treasures) treasures.Surround(treasure);
    layer->SetCells(treasures.Things().Cells());
}
