/*
 * Reads a tile set with its picture and writes both in the form the program loads. Construction
 * parses the file and reports mistakes instead of throwing them. TakeLayout then copies collisions
 * from another set, so it needs the whole deque to be built, and it must run before Write for them
 * to reach the output. Tiles are kept under the editor's numbers, and TileID converts these for
 * the output. The source file and the picture are held by pointer and must stay in place until
 * Write is done.
 */
#include "gamedata/maps/TileSetSource.h"

#include <algorithm>
#include <sstream>

#include "gamedata/PngSize.h"
#include "platform/tilemap/TileMapData.h"

namespace {

constexpr int SHEET_COLUMNS = 8, SHEET_ROWS = 32;

}  // namespace

void WriteDocument(Compilation& compilation, const std::string& path, const pugi::xml_document& document) {
    std::ostringstream out;
    document.save(out, " ");
    const std::string text = out.str();
    compilation.Write(path + ".xml", {text.begin(), text.end()});
}

TileSetSource::TileSetSource(Compilation& compilation, const SourceFile& file)
    : m_place{&compilation, &file, 1, ""}, m_name(StemOf(file.Name)) {
    m_place.Try([&] { Read(ReadTiledFile(file, "tileset")); });
}

void TileSetSource::Read(const XmlElement& root) {
    for (const char* side : {"tilewidth", "tileheight"}) Require(root, side, std::to_string(TILE_PIXELS));
    for (const char* gap : {"margin", "spacing"}) Require(root, gap, "0", "0");
    std::vector<TiledProperty> properties = PropertiesOf(root);
    // Take would return the text alone, but TakeLayout also needs the line to report mistakes at
    // the property.
    const auto layout = std::ranges::find(properties, "layout_of", &TiledProperty::Name);
    if (layout != properties.end()) {
        m_layout = *layout;
        properties.erase(layout);
    }
    RefuseOthers(properties);

    const XmlElement* image = FirstChild(root, "image");
    if (!image) Fail("a tile set is made from one picture");
    const std::vector<SourceFile>& files = m_place.Build->Files("maps");
    const auto picture = std::ranges::find(files, image->Get("source"), &SourceFile::Name);
    if (picture == files.end() || !picture->Name.ends_with(".png")) {
        Fail("data/maps has no PNG file " + std::string(image->Get("source")));
    }
    m_picture = &*picture;
    const PngSize size(picture->Text);
    m_columns = size.Width / TILE_PIXELS;
    m_rows = size.Height / TILE_PIXELS;
    // A 33rd row would get numbers of the next sheet: column 0 of row 32 gives 8 * 32 = 256, the
    // same as column 8 of row 0.
    if (m_rows > SHEET_ROWS) Fail("the picture may be 32 tiles high; further sheets of 8 x 32 stand beside the first");
    Require(root, "columns", std::to_string(m_columns));

    // Tiles come last because TileID needs the columns and rows. Each has its own Try, so one bad
    // tile doesn't stop the rest.
    for (const XmlElement* tile : ChildrenOf(root, "tile")) m_place.Of(*tile).Try([&] { ReadTile(*tile); });
}

void TileSetSource::ReadTile(const XmlElement& tile) {
    const int id = NumberOf<int>(tile, "id");
    TileID(id);  // fails for a tile outside the picture
    Tile& entry = m_tiles[id];
    std::vector<TiledProperty> properties = PropertiesOf(tile);
    if (const auto coll = Take(properties, "coll")) {
        ReadValue<TileColl>("coll", *coll);
        entry.Coll = *coll;
    }
    RefuseOthers(properties);
    const XmlElement* animation = FirstChild(tile, "animation");
    if (!animation) return;
    for (const XmlElement& frame : animation->Children) {
        // Frames are stored in the program's numbers already, while the key of the entry stays the
        // editor's.
        entry.Frames += (entry.Frames.empty() ? "" : " ") + std::to_string(TileID(NumberOf<int>(frame, "tileid")));
    }
}

const TileSetSource& TileSetSource::FindLayout(const std::deque<TileSetSource>& tile_sets) const {
    const auto found = std::ranges::find(tile_sets, m_layout.Text, &TileSetSource::m_name);
    if (found == tile_sets.end()) Fail("data/maps has no tile set " + m_layout.Text);
    // This must come before the next check, which would also hit a set that names itself, but with
    // a misleading message.
    if (&*found == this) Fail("a tile set can't name itself");
    // Without chains of layouts, a source never receives collisions itself, so the order in which
    // sets call TakeLayout doesn't matter.
    if (!found->m_layout.Name.empty()) Fail(m_layout.Text + " has its layout from " + found->m_layout.Text);
    // Equal numbers mean the same position only in pictures with equally many columns.
    if (found->m_columns != m_columns || found->m_rows != m_rows)
        Fail(m_layout.Text + " has a picture of another size");
    return *found;
}

void TileSetSource::TakeLayout(const std::deque<TileSetSource>& tile_sets) {
    if (m_layout.Name.empty()) return;
    const TiledPlace place = {m_place.Build, m_place.File, m_layout.Line, "layout_of: "};
    place.Try([&] {
        for (const auto& [id, tile] : FindLayout(tile_sets).m_tiles) {
            // The set's own collision wins, and animation frames are not copied. Testing the
            // source first avoids creating entries for tiles that have no collision there.
            if (!tile.Coll.empty() && m_tiles[id].Coll.empty()) m_tiles[id].Coll = tile.Coll;
        }
    });
}

int TileSetSource::TileID(int editor_id) const {
    // This also protects the division below: with no columns, every number is refused here.
    if (editor_id < 0 || editor_id >= m_columns * m_rows) {
        Fail("the tile set " + m_name + " has no tile " + std::to_string(editor_id));
    }
    const int column = editor_id % m_columns, row = editor_id / m_columns;
    // Sheets of 8 x 32 are numbered one after the other, each row by row. In a picture 16 columns
    // wide, editor tile 26 is column 10 of row 1, which gives 256 * 1 + 8 * 1 + 2 = 266.
    return SHEET_COLUMNS * SHEET_ROWS * (column / SHEET_COLUMNS) + SHEET_COLUMNS * row + column % SHEET_COLUMNS;
}

void TileSetSource::Write() const {
    // Without a picture, reading failed early and there is nothing to write. The steps set serves
    // for painting heights and is not written either.
    if (!m_picture || m_name == STEPS) return;
    pugi::xml_document document;
    pugi::xml_node set = document.append_child("tileset");
    set.append_attribute("picture") = (m_name + ".png").c_str();
    set.append_attribute("tile") = TILE_PIXELS;
    for (const auto& [id, tile] : m_tiles) {
        pugi::xml_node entry = set.append_child("tile");
        // TileID can't fail here: the numbers passed it in ReadTile or come from a layout of the
        // same size.
        entry.append_attribute("id") = TileID(id);
        if (!tile.Coll.empty()) entry.append_attribute("coll") = tile.Coll.c_str();
        if (!tile.Frames.empty()) entry.append_attribute("frames") = tile.Frames.c_str();
    }
    const std::string path = std::string(FOLDER) + m_name;
    WriteDocument(*m_place.Build, path, document);
    m_place.Build->Write(path + ".png", {m_picture->Text.begin(), m_picture->Text.end()});
}
