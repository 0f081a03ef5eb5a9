#pragma once

#include <deque>
#include <map>
#include <pugixml.hpp>

#include "gamedata/maps/TiledElement.h"

/// One tile set of data/maps, read from its TSX file.
class TileSetSource {
public:
    static constexpr std::string_view FOLDER = "Tiles/";  ///< where the program finds tile sets
    static constexpr std::string_view STEPS = "steps";    ///< the set that heights are painted with

    /// Reports the file's mistakes.
    TileSetSource(Compilation& compilation, const SourceFile& file);

    const std::string& Name() const { return m_name; }
    /// Returns the program's number for a tile that the editor counts row by row through the whole picture.
    /// Fails for a tile outside the picture.
    int TileID(int editor_id) const;
    /// Takes the collisions of the set that the file names as its layout. Its own tiles can have others.
    void TakeLayout(const std::deque<TileSetSource>& tile_sets);
    /// Writes the tile set and its picture.
    void Write() const;

private:
    struct Tile {
        std::string Coll, Frames;
    };

    void Read(const XmlElement& root);
    void ReadTile(const XmlElement& tile);
    const TileSetSource& FindLayout(const std::deque<TileSetSource>& tile_sets) const;

    TiledPlace m_place;
    std::string m_name;
    const SourceFile* m_picture = nullptr;
    int m_columns = 0, m_rows = 0;
    TiledProperty m_layout;       // names another set, or is empty
    std::map<int, Tile> m_tiles;  // by the editor's number
};

/// Hands a finished XML file to the build.
void WriteDocument(Compilation& compilation, const std::string& path, const pugi::xml_document& document);
