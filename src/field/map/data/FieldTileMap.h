#pragma once

#include <array>

#include "field/map/data/FieldTileMapObject.h"
#include "field/map/data/FieldTileMapSerializeData.h"
#include "platform/tilemap/TileMap.h"

/// The tile map of the field. It tells what stands at a point of the world, how high the ground is there and whether
/// a character may step from one point to another. Its object stands at the map's upper left corner.
/// `AnimStopped` freezes the animated tiles in low-load mode.
class FieldTileMap : public TileMap {
public:
    static constexpr int ALWAYS_PASSABLE_LEN = 30;
    static constexpr int NO_STEP = -1;  ///< the height outside the map

    /// Returns the map of the open field scene, or null. Cheap enough to call in every frame.
    static FieldTileMap* Instance();

    /// Shows the tile set and tile map of `_data`, normally `UserCacheManager::GetMapData()`. Finished on return.
    void LoadMap(const FieldTileMapObject& _data);
    int MapTileWidth() const { return Width(); }
    int MapTileHeight() const { return Height(); }
    const std::shared_ptr<FieldTileMapSerializeData>& MapData() const { return m_data; }  ///< null before a load
    const std::shared_ptr<TileSet>& Tileset() const { return Tiles(); }

    /// Returns the height of the ground at a point, or NO_STEP outside the map.
    int GetStep(Vec2 _pos) const;
    /// Returns whether the heights allow a move. `_umi_enable` is the sea vehicle, which passes between land and sea
    /// over a coast cell. `_umi_skip` treats the sea like any other ground.
    bool CheckSurpassStep(Vec2 _next_pos, Vec2 _prev_pos, bool _umi_enable, bool _umi_skip) const;
    /// Returns what the ground layers put at a point: never Empty or Overlay, and Passable outside the map.
    /// With `_always_passable`, the cells under bridges and other pass-through NPCs are Passable.
    TileColl GetAutotileCollisionAtPosition(Vec2 _pos, bool _always_passable);

    // The rectangles of pass-through NPCs. They are collected anew by the first query of each frame.

    void AlwaysPassable_Reset();
    /// Adds a rectangle of the world. Returns its slot, or -1 when all are taken.
    int AlwaysPassable_Add(const Rect& _rect);
    bool AlwaysPassable_IsColl(int _x, int _y);

protected:
    void OnCreate() override;
    void OnStep() override { m_always_passable_stale = true; }

private:
    struct Cell {
        int x = 0, y = 0;
    };
    /// The cells from `m_first` up to, but not including, the column and row of `m_end`.
    struct CellRange {
        Cell m_first, m_end;
    };

    /// Returns a point's distance from the map's corner in pixels, to the right and downward.
    Vec2 ToPixels(Vec2 _pos) const;
    Cell ToCell(Vec2 _pixels) const;

    std::shared_ptr<FieldTileMapSerializeData> m_data;
    Vec2 m_cell_size = {1, 1};
    Cell m_tile_pixels = {1, 1};
    std::array<CellRange, ALWAYS_PASSABLE_LEN> m_always_passable;
    int m_always_passable_p = 0;
    bool m_always_passable_stale = true;
};
