#pragma once

#include <deque>

#include "gamedata/maps/TileSetSource.h"

/// Converts the tile layers of one TMX file, the layer of heights among them.
class TileLayerReader {
public:
    /// Finds the tile sets that the map uses. The layers are written below `out`.
    TileLayerReader(const XmlElement& map, const std::deque<TileSetSource>& tile_sets, pugi::xml_node out);

    /// Returns the map's tile set; fails when it has none.
    const TileSetSource& Tiles() const;
    void Read(const XmlElement& layer);

private:
    /// A tile set as this map numbers it.
    struct Use {
        const TileSetSource* Set = nullptr;
        uint32_t FirstNumber = 0;
    };
    /// Returns the layer's tiles in the editor's numbering of that set, -1 for an empty cell.
    std::vector<int> ReadCells(const XmlElement& layer, const Use& use, const Use& other) const;

    Use m_tiles, m_steps;
    int m_width, m_height;
    pugi::xml_node m_out;
};
