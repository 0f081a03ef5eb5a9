#pragma once

#include "platform/object/Component.h"
#include "platform/tilemap/TileMapData.h"
#include "platform/tilemap/TileSet.h"

/// Draws tile layers and looks up the contents of cells. The map extends right and down from its object's position, at
/// 100 pixels per unit.
class TileMap : public Component {
public:
    TileMap();
    ~TileMap() override;
    /// Builds the map; it is complete on return.
    void Load(std::shared_ptr<TileSet> tiles, const TileMapData& data, float anim_speed);
    bool IsLoading() const { return false; }

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    /// Returns the size of a cell in local space.
    Vec2 CellSize() const;
    /// Returns the combined collision of all ground layers, or Passable outside the map.
    TileColl TopColl(int x, int y) const {
        if (x < 0 || y < 0 || x >= m_width || y >= m_height) return TileColl::Passable;
        return m_top[static_cast<size_t>(y * m_width + x)];
    }
    /// Returns the same for each cell of a map that isn't loaded, row by row.
    static std::vector<TileColl> TopColls(const TileSet& tiles, const TileMapData& data);
    /// Returns the collision of one layer, or Empty outside the map.
    TileColl Coll(int layer, int x, int y) const;
    const std::shared_ptr<TileSet>& Tiles() const { return m_tiles; }

    /// Freezes animated tiles.
    bool AnimStopped = false;
    /// The sorting layers used for map layers that name "Default".
    std::string GroundLayer = "Map/TileGround", OverlayLayer = "Map/TileOverlay";
    FIELDS(AnimStopped, GroundLayer, OverlayLayer)

private:
    class Layer;
    long AnimTick();
    void BuildLayers(const TileMapData& data);

    std::shared_ptr<TileSet> m_tiles;
    std::vector<std::vector<int>> m_cells;  // of each layer
    std::vector<std::unique_ptr<Layer>> m_drawn;
    std::vector<TileColl> m_top;
    int m_width = 0, m_height = 0;
    float m_speed = 1;
    long m_tick = 0;
};
