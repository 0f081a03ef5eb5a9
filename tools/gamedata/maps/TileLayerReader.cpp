/*
 * Rewrites the layers of a map from the editor's tile numbers to the program's. The constructor
 * stores the map size and notes where the numbers of the tile set and of the steps set begin; Read
 * depends on both. Read sends the layer named steps into an attribute of the output and makes a
 * child element of any other layer. Both ways go through ReadCells, which checks the cells and
 * makes them relative to their set.
 */
#include "gamedata/maps/TileLayerReader.h"

#include <algorithm>

#include "platform/tilemap/TileMapData.h"

namespace {

constexpr uint32_t FLIP_BITS = 0xF0000000;
// Zero can't mark an empty cell once the first number is subtracted, because it then stands for
// the first tile of the set.
constexpr int EMPTY = -1;

std::string RunLengthText(const std::vector<int>& cells) {
    TileLayer layer;
    layer.SetCells(cells);
    std::string text;
    for (const int number : layer.Tiles) text += (text.empty() ? "" : " ") + std::to_string(number);
    return text;
}

}  // namespace

TileLayerReader::TileLayerReader(const XmlElement& map, const std::deque<TileSetSource>& tile_sets, pugi::xml_node out)
    : m_width(NumberOf<int>(map, "width")), m_height(NumberOf<int>(map, "height")), m_out(out) {
    out.append_attribute("width") = m_width;
    out.append_attribute("height") = m_height;
    for (const XmlElement* used : ChildrenOf(map, "tileset")) {
        if (!used->Find("source")) Fail("a tile set must have a TSX file of its own");
        const std::string name = StemOf(used->Get("source"));
        const auto set = std::ranges::find(tile_sets, name, &TileSetSource::Name);
        if (set == tile_sets.end()) Fail("data/maps has no tile set " + name);
        Use& use = name == TileSetSource::STEPS ? m_steps : m_tiles;
        if (use.Set) Fail("a map has one tile set besides steps, but " + name + " is a second one");
        // The pointer leads into the caller's deque, which must therefore outlive this reader.
        use = {&*set, NumberOf<uint32_t>(*used, "firstgid")};
    }
}

const TileSetSource& TileLayerReader::Tiles() const {
    if (!m_tiles.Set) Fail("the map has no tile set");
    return *m_tiles.Set;
}

std::vector<int> TileLayerReader::ReadCells(const XmlElement& layer, const Use& use, const Use& other) const {
    const XmlElement* data = FirstChild(layer, "data");
    if (!data || data->Get("encoding") != "csv") Fail("the tile layer format must be CSV");
    const std::vector<std::string_view> words = SplitList(data->Text);
    if (words.size() != static_cast<size_t>(m_width * m_height)) Fail("it has another size than the map");

    std::vector<int> cells;
    for (const std::string_view word : words) {
        const auto fail = [&](const std::string& problem) {
            // The cells read so far give the index of the current one, so this must run before the
            // push_back. In a map 10 wide, index 23 is the tile at (3, 2).
            const int index = static_cast<int>(cells.size());
            Fail("the tile at (" + std::to_string(index % m_width) + ", " + std::to_string(index / m_width) + ") " +
                 problem);
        };
        const auto number = ReadValue<uint32_t>("a tile", word);
        if (number & FLIP_BITS) fail("is flipped or turned");
        // A set's numbers end where the other set's begin. If tiles start at 1 and steps at 257,
        // then 300 is refused in a tile layer and becomes 43 in the steps layer. A set that the
        // map doesn't use has first number 0 and sets no limit.
        const bool of_other = other.FirstNumber > use.FirstNumber && number >= other.FirstNumber;
        if (number != 0 && (!use.Set || number < use.FirstNumber || of_other)) fail("is from the wrong tile set");
        cells.push_back(number == 0 ? EMPTY : static_cast<int>(number - use.FirstNumber));
    }
    return cells;
}

void TileLayerReader::Read(const XmlElement& layer) {
    std::vector<TiledProperty> properties = PropertiesOf(layer);
    const std::string name(layer.Get("name"));
    // Heights keep the editor's numbering and take no properties, unlike the layers below.
    if (name == TileSetSource::STEPS) {
        RefuseOthers(properties);
        if (m_out.attribute("steps")) Fail("a map has one layer of heights");
        m_out.append_attribute("steps") = RunLengthText(ReadCells(layer, m_steps, m_tiles)).c_str();
        return;
    }
    pugi::xml_node out = m_out.append_child("layer");
    out.append_attribute("name") = name.c_str();
    out.append_attribute("visible") = layer.Get("visible") != "0";
    if (const auto type = Take(properties, "LayerType")) {
        // The value is read just to check it; the output gets the author's text.
        ReadValue<TileLayerType>("LayerType", *type);
        out.append_attribute("LayerType") = type->c_str();
    }
    if (const auto order = Take(properties, "SortingOrder")) {
        out.append_attribute("SortingOrder") = ReadValue<int>("SortingOrder", *order);
    }
    RefuseOthers(properties);
    std::vector<int> cells = ReadCells(layer, m_tiles, m_steps);
    for (int& cell : cells) {
        // Empty cells are skipped because TileID fails for negative numbers. It also refuses
        // numbers beyond the picture, which ReadCells lets through.
        if (cell != EMPTY) cell = Tiles().TileID(cell);
    }
    out.append_attribute("tiles") = RunLengthText(cells).c_str();
}
