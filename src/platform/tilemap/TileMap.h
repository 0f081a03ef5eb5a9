#pragma once

#include "platform/object/Component.h"
#include "platform/tilemap/TileMapData.h"
#include "platform/tilemap/TileSet.h"

/// Draws tile layers and answers what stands in a cell. Hangs from its object's place to the right and down;
/// a cell is its pixels / 100 large.
class TileMap : public Component {
public:
    TileMap();
    ~TileMap() override;
    /// Finished on return.
    void Load(std::shared_ptr<TileSet> tiles, const TileMapData& data, float anim_speed);
    bool IsLoading() const { return false; }

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    Vec2 CellSize() const;  ///< in the map's own space
    /// Of all ground layers together; Passable outside the map.
    TileColl TopColl(int x, int y) const {
        if (x < 0 || y < 0 || x >= m_width || y >= m_height) return TileColl::Passable;
        return m_top[static_cast<size_t>(y * m_width + x)];
    }
    TileColl Coll(int layer, int x, int y) const;  ///< Empty outside the map
    const std::shared_ptr<TileSet>& Tiles() const { return m_tiles; }

    /// Animated tiles keep the picture that they show.
    bool AnimStopped = false;
    /// Where layers go whose sorting layer is "Default".
    std::string GroundLayer = "Map/TileGround", OverlayLayer = "Map/TileOverlay";
    FIELDS(AnimStopped, GroundLayer, OverlayLayer)

private:
    class Layer;
    long AnimTick();
    void ResolveTop(const TileMapData& data);

    std::shared_ptr<TileSet> m_tiles;
    std::vector<std::vector<int>> m_cells;  // of each layer
    std::vector<std::unique_ptr<Layer>> m_drawn;
    std::vector<TileColl> m_top;
    int m_width = 0, m_height = 0;
    float m_speed = 1;
    long m_tick = 0;
};
