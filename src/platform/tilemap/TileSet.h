#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/object/Types.h"
#include "platform/tilemap/TileMapData.h"

class Texture;

/// The tiles of a texture: sheets of 8 x 32 tiles side by side, number = 256 x sheet + 8 x row + column.
class TileSet {
public:
    TileSet(std::shared_ptr<Texture> picture, int tile_width, int tile_height);

    int TileWidth() const { return m_width; }
    int TileHeight() const { return m_height; }
    /// Returns a tile's collision: Passable if it has no entry, Empty for an id below 0.
    TileColl Coll(int id) const;
    /// Returns 1 for a tile that is not animated.
    int FrameCount(int id) const;
    int Frame(int id, long index) const;
    /// Returns a tile's texture coordinates: 0 to 1, y upward.
    Rect Area(int id) const;
    /// Returns true if the tile is fully opaque in all its frames.
    bool IsOpaque(int id) const;
    /// Returns the part of a tile outside which it is transparent: 0 to 1 across the tile, y upward.
    Rect VisiblePart(int id) const;
    void SetTile(int id, TileColl coll, std::vector<int> frames = {});
    std::shared_ptr<Texture> Picture;
    std::string Name;

private:
    struct Tile {
        TileColl Coll = TileColl::Passable;
        std::vector<int> Frames;
    };
    struct Shape {
        bool IsOpaque = false;
        Rect Visible{0, 0, 1, 1};
    };
    const Tile* Find(int id) const;
    Shape ShapeOf(int id) const;
    void FindShapes();
    Shape MeasureShape(const uint8_t* top_left) const;

    int m_width, m_height;
    std::vector<Tile> m_tiles;
    std::vector<Shape> m_shapes;  // by number
};
