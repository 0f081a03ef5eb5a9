/*
 * Answers questions about points of the world by turning a point into pixels and then into a cell,
 * using the measures and heights that LoadMap sets up. Moves are judged by comparing two heights,
 * collisions by the ground layers unless a pass-through rectangle covers the cell. Those
 * rectangles are collected lazily: OnStep or AlwaysPassable_Reset marks them stale, and the next
 * AlwaysPassable_IsColl gathers them again.
 */
#include "field/map/data/FieldTileMap.h"

#include "field/chara/CharacterManager.h"

COMPONENT(FieldTileMap)

namespace {

using Data = FieldTileMapSerializeData;

/// Rounding errors must not move the corner of a rectangle that lies on a cell border into the cell before it.
constexpr Vec2 BORDER_TOLERANCE = {0.01f, 0.01f};

Ref<FieldTileMap> s_instance;

}  // namespace

FieldTileMap* FieldTileMap::Instance() { return s_instance.Get(); }

void FieldTileMap::OnCreate() { s_instance = this; }

void FieldTileMap::LoadMap(const FieldTileMapObject& _data) {
    m_data = _data.m_tile_map ? _data.m_tile_map : std::make_shared<Data>();
    Load(_data.m_tile_set, *m_data, m_data->m_anim_speed);
    // Adds missing heights so that GetStep can index each cell: a 3 by 2 map with 4 stored heights
    // gets two more.
    m_data->m_tiles_step.resize(static_cast<size_t>(m_data->TileMapWidth * m_data->TileMapHeight),
                                Data::STEP_INIT_NUMBER);
    if (!Tiles()) return;
    m_cell_size = CellSize();
    m_tile_pixels = {Tiles()->TileWidth(), Tiles()->TileHeight()};
}

// World y runs upward but pixel rows run downward, hence the minus. With cells of 2 units and 16
// pixels, a point 3 right of and 1 below the corner gives (24, 8), which is cell (1, 0).
Vec2 FieldTileMap::ToPixels(Vec2 _pos) const {
    const Vec2 offset = _pos - Owner().Place.World().xy();
    return {offset.x * static_cast<float>(m_tile_pixels.x) / m_cell_size.x,
            -offset.y * static_cast<float>(m_tile_pixels.y) / m_cell_size.y};
}

// The cast cuts toward zero, so pixel -5 would land in cell 0; GetStep and
// GetAutotileCollisionAtPosition therefore reject negative pixels first.
FieldTileMap::Cell FieldTileMap::ToCell(Vec2 _pixels) const {
    return {static_cast<int>(_pixels.x) / m_tile_pixels.x, static_cast<int>(_pixels.y) / m_tile_pixels.y};
}

int FieldTileMap::GetStep(Vec2 _pos) const {
    const Vec2 pixels = ToPixels(_pos);
    if (pixels.x < 0 || pixels.y < 0) return NO_STEP;
    const Cell cell = ToCell(pixels);
    if (cell.x >= Width() || cell.y >= Height()) return NO_STEP;
    return m_data->m_tiles_step[static_cast<size_t>(cell.y * Width() + cell.x)];
}

bool FieldTileMap::CheckSurpassStep(Vec2 _next_pos, Vec2 _prev_pos, bool _umi_enable, bool _umi_skip) const {
    const int next = GetStep(_next_pos), prev = GetStep(_prev_pos);
    if (next == NO_STEP || prev == NO_STEP) return true;
    if (!_umi_skip) {
        if (_umi_enable && next >= Data::STEP_KAIGAN && prev >= Data::STEP_KAIGAN) return true;
        if (!_umi_enable && next == Data::STEP_UMI) return false;
    }
    // Unless _umi_skip is set, just one of the two cells is coast or sea here. Land 4 to coast 8
    // passes despite the difference, while land 4 to sea 9 needs a coast cell at the midpoint.
    if (_umi_enable && (next >= Data::STEP_KAIGAN || prev >= Data::STEP_KAIGAN)) {
        const bool at_sea = next == Data::STEP_UMI || prev == Data::STEP_UMI;
        return !at_sea || GetStep((_next_pos + _prev_pos) / 2) == Data::STEP_KAIGAN;
    }
    return std::abs(next - prev) < Data::STEP_SURPASS_NUMBER;
}

TileColl FieldTileMap::GetAutotileCollisionAtPosition(Vec2 _pos, bool _always_passable) {
    const Vec2 pixels = ToPixels(_pos);
    if (pixels.x < 0 || pixels.y < 0) return TileColl::Passable;
    const Cell cell = ToCell(pixels);
    if (_always_passable && AlwaysPassable_IsColl(cell.x, cell.y)) return TileColl::Passable;
    return TopColl(cell.x, cell.y);
}

void FieldTileMap::AlwaysPassable_Reset() {
    m_always_passable_p = 0;
    m_always_passable_stale = true;
}

int FieldTileMap::AlwaysPassable_Add(const Rect& _rect) {
    if (m_always_passable_p >= ALWAYS_PASSABLE_LEN) return -1;
    // The end cell is excluded: with 16-pixel cells, pixels 0 to 32 give 0 and 2, which covers
    // columns 0 and 1. Without the tolerance, an edge computed as 31.999 would give 1 and lose
    // column 1.
    m_always_passable[static_cast<size_t>(m_always_passable_p)] = {
        ToCell(ToPixels({_rect.x, _rect.Top()}) + BORDER_TOLERANCE),
        ToCell(ToPixels({_rect.Right(), _rect.y}) + BORDER_TOLERANCE)};
    return m_always_passable_p++;
}

bool FieldTileMap::AlwaysPassable_IsColl(int _x, int _y) {
    if (m_always_passable_stale) {
        // Cleared before collecting, so that a query made meanwhile can't start another round.
        m_always_passable_stale = false;
        m_always_passable_p = 0;
        if (const CharacterManager* chr = CharacterManager::Instance()) chr->NPC_AlwaysPassable_Add(*this);
    }
    const auto covers = [&](const CellRange& range) {
        return range.m_first.x <= _x && _x < range.m_end.x && range.m_first.y <= _y && _y < range.m_end.y;
    };
    // Slots from m_always_passable_p on may hold rectangles of earlier rounds and must not be
    // searched.
    return std::any_of(m_always_passable.begin(), m_always_passable.begin() + m_always_passable_p, covers);
}
