/*
 * Converts one Tiled file into records for the later checks and, alongside, into the XML document
 * that Write hands on. Read takes the map's attributes, settings and tile layers at once but only
 * collects the objects by layer. ReadObjects converts them when all layers are known, since an NPC
 * needs the objects of another layer. Mistakes are caught per layer and per object, so one run can
 * report several of them.
 */
#include "gamedata/maps/MapSource.h"

#include <algorithm>
#include <set>

#include "gamedata/maps/TileLayerReader.h"

using namespace Use_Tools_MapTool;

namespace {

constexpr std::string_view OBJECT_LAYERS[] = {"locations", "warps", "events", "npcs", "moves"};

/// Returns the `self_number` of a location as written, so that locations can be sorted before they are converted.
int SelfNumberOf(const XmlElement* object) {
    std::vector<TiledProperty> properties = PropertiesOf(*object);
    int number = MapDataLocation().m_self_number;
    ParseField(Take(properties, "self_number").value_or(""), number);
    return number;
}

}  // namespace

MapSource::MapSource(Compilation& compilation, const SourceFile& file, const std::deque<TileSetSource>& tile_sets,
                     const ScriptConstants& constants)
    : Name(StemOf(file.Name)), Place{&compilation, &file, 1, ""}, m_constants(constants) {
    Place.Try([&] { Read(ReadTiledFile(file, "map"), tile_sets); });
    // The pointers lead into the parsed file and are of use only during Read.
    m_objects.clear();
}

void MapSource::Read(const XmlElement& map, const std::deque<TileSetSource>& tile_sets) {
    Place.Line = map.Source.Line;
    Require(map, "orientation", "orthogonal");
    Require(map, "renderorder", "right-down", "right-down");
    Require(map, "infinite", "0", "0");
    for (const char* side : {"tilewidth", "tileheight"}) Require(map, side, std::to_string(TILE_PIXELS));
    // Must be known before any object is converted, as the shapes are worked out with it.
    Size = {NumberOf<int>(map, "width"), NumberOf<int>(map, "height")};

    // This has to be the document's first element: the settings and the records find it again
    // through document_element().
    pugi::xml_node root = m_document.append_child(IsTemplates() ? "npctemplates" : "fieldmap");
    std::optional<TileLayerReader> tiles;
    if (IsTemplates()) {
        RefuseOthers(PropertiesOf(map));
    } else {
        tiles.emplace(map, tile_sets, root.append_child("tiles"));
        root.append_attribute("m_tile_set") = (std::string(TileSetSource::FOLDER) + tiles->Tiles().Name()).c_str();
        // Caught on its own, so that a bad setting does not keep the layers from being read. The
        // element `tiles` must exist by now, as anim_speed goes there.
        Place.Try([&] { ReadSettings(map, root.child("tiles")); });
    }
    for (const XmlElement& layer : map.Children) {
        if (layer.Name == "tileset" || layer.Name == "properties" || layer.Name == "editorsettings") continue;
        Place.Of(layer).Try([&] {
            for (const char* offset : {"offsetx", "offsety"}) Require(layer, offset, "0", "0");
            // A file of templates has no tile reader, so a tile layer in it falls through to
            // AddObjectLayer and is refused.
            if (layer.Name == "layer" && tiles) return tiles->Read(layer);
            AddObjectLayer(layer);
        });
    }
    ReadObjects();
}

void MapSource::ReadSettings(const XmlElement& map, pugi::xml_node tiles) {
    std::vector<TiledProperty> properties = PropertiesOf(map);
    // Taken out before the rest because it belongs to the element `tiles` and not to the settings.
    if (const auto speed = Take(properties, "anim_speed")) {
        tiles.append_attribute("anim_speed") = ReadValue<float>("anim_speed", *speed);
    }
    RecordWriter settings(Settings, m_document.document_element(), m_constants);
    // The listed flags are not authored but follow from the fields they guard: esc_use, for one,
    // depends on whether esc_map_name is set.
    settings.SetProperties(properties, {"init_evt_use", "start_evt_use", "esc_use"});
    settings.SetIf("init_evt_use", settings.IsSet("init_evt"));
    settings.SetIf("start_evt_use", settings.IsSet("start_evt"));
    settings.SetIf("esc_use", settings.IsSet("esc_map_name"));
}

void MapSource::AddObjectLayer(const XmlElement& layer) {
    const std::string name(layer.Get("name"));
    const bool known = IsTemplates() ? name == "npcs" : std::ranges::count(OBJECT_LAYERS, name) > 0;
    if (layer.Name != "objectgroup" || !known) Fail("this file can have no such layer");
    RefuseOthers(PropertiesOf(layer));
    // Appends, so that several layers of the same name count as one.
    std::ranges::copy(ChildrenOf(layer, "object"), std::back_inserter(m_objects[name]));
}

template <class Record>
void MapSource::ReadEach(const std::string& layer, const char* element, std::vector<Placed<Record>>& list,
                         void (MapSource::*read)(const XmlElement&, RecordWriter&)) {
    for (const XmlElement* object : m_objects[layer]) {
        Placed<Record> placed = {{}, Place.Of(*object)};
        RecordWriter writer(placed.Data, m_document.document_element().append_child(element), m_constants);
        // An object that fails is left out of the list, so the later checks see only records that
        // were converted in full.
        if (placed.Place.Try([&] { (this->*read)(*object, writer); })) list.push_back(std::move(placed));
    }
}

void MapSource::ReadObjects() {
    // Sorting before the conversion gives the list and the document the same order, and
    // CheckLocations relies on it. Equal numbers keep their order in the file.
    std::ranges::stable_sort(m_objects["locations"], {}, SelfNumberOf);
    ReadEach("locations", "m_locat_datas", Locations, &MapSource::ReadLocation);
    ReadEach("warps", "m_warp_datas", Warps, &MapSource::ReadWarp);
    ReadEach("events", "m_evt_datas", Events, &MapSource::ReadEvent);
    ReadEach("npcs", IsTemplates() ? "m_npcs" : "m_npc_datas", Npcs, &MapSource::ReadNpc);
    CheckNpcNumbers();
    if (IsTemplates()) {
        for (const auto& npc : Npcs) Templates.m_npcs.push_back(npc.Data);
        return;
    }
    CheckMoves();
    CheckLocations();
}

/// Scripts and templates name people by their numbers and would only ever find the first.
void MapSource::CheckNpcNumbers() {
    std::set<int> numbers;
    for (const auto& [npc, place] : Npcs) {
        const int number = npc.m_self_id;
        // The number of a fresh record means that none was given.
        if (number == MapDataNPC().m_self_id) {
            place.Error("the NPC needs a self_id, or no script can show it");
        } else if (!numbers.insert(number).second) {
            place.Error("another NPC has the self_id " + std::to_string(number));
        }
    }
}

void MapSource::CheckLocations() {
    // Asks for the objects and not the converted records, so a map whose only location failed does
    // not get a second error.
    if (m_objects["locations"].empty()) Place.Error("the map has no location");
    for (size_t i = 0; i < Locations.size(); ++i) {
        const auto& [location, place] = Locations[i];
        // Equal numbers are neighbours after the sort: 3, 1, 3 becomes 1, 3, 3, and the last one
        // is reported.
        if (i > 0 && Locations[i - 1].Data.m_self_number == location.m_self_number) {
            place.Error("the location number " + std::to_string(location.m_self_number) + " is used twice");
        }
        for (const auto& warp : Warps) {
            const CellRect& rect = warp.Data.m_coll_rect;
            const int x = location.m_pos_x - rect.x, y = location.m_pos_y - rect.y;
            // The right and lower edges are outside. A warp at column 4 with a width of 2 covers
            // columns 4 and 5; a location at column 6 gives x = 2 and passes.
            if (x >= 0 && x < rect.w && y >= 0 && y < rect.h) place.Error("the location lies inside a warp");
        }
    }
}

bool MapSource::HasLocation(int number) const {
    return std::ranges::any_of(Locations, [&](const auto& location) { return location.Data.m_self_number == number; });
}

void MapSource::Write() const {
    WriteDocument(*Place.Build, (IsTemplates() ? "MapDataTemplate/" : "MapData/") + Name, m_document);
}
