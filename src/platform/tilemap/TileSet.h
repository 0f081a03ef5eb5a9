#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/draw/Texture.h"
#include "platform/tilemap/TileMapData.h"

/// The tiles of a picture: sheets of 8 x 32 tiles side by side, number = 256 x sheet + 8 x row + column.
class TileSet {
public:
    int TileWidth() const { return m_width; }
    int TileHeight() const { return m_height; }
    TileColl Coll(int id) const;                 ///< Passable for a tile without an entry, Empty below 0
    int FrameCount(int id) const;                ///< 1 for a still tile
    int Frame(int id, int index) const;
    Rect Area(int id) const;                     ///< texture coordinates, 0 to 1, y upward
    std::shared_ptr<Texture> Picture;
    std::string Name;

private:
    friend class TileSetLoader;
    struct Tile {
        TileColl Coll = TileColl::Passable;
        std::vector<int> Frames;
    };
    int m_width = 24, m_height = 24;
    std::vector<Tile> m_tiles;
};
