#pragma once

#include <deque>
#include <map>

#include "field/map/data/MapDataNPCTemplate.h"
#include "gamedata/maps/ObjectShape.h"
#include "gamedata/maps/RecordWriter.h"
#include "gamedata/maps/TileSetSource.h"

/// One TMX file of data/maps, converted: a map, or the NPC templates that all maps share.
/// It reports the mistakes that show within the file; MapCheck follows the names that lead out of it.
class MapSource {
public:
    static constexpr std::string_view TEMPLATES = "NpcDataTemplate";  ///< the name of the file of templates

    template <class Record>
    struct Placed {
        Record Data;
        TiledPlace Place;
    };

    MapSource(Compilation& compilation, const SourceFile& file, const std::deque<TileSetSource>& tile_sets,
              const ScriptConstants& constants);
    bool IsTemplates() const { return Name == TEMPLATES; }
    bool HasLocation(int number) const;
    void Write() const;

    std::string Name;
    TiledPlace Place;
    ObjectShape::Cell Size;
    Use_Tools_MapTool::MapDataObject Settings;  ///< the map's own properties, without its lists
    std::vector<Placed<Use_Tools_MapTool::MapDataLocation>> Locations;
    std::vector<Placed<Use_Tools_MapTool::MapDataWarp>> Warps;
    std::vector<Placed<Use_Tools_MapTool::MapDataEvent>> Events;
    std::vector<Placed<Use_Tools_MapTool::MapDataNPC>> Npcs;
    Use_Tools_MapTool::MapDataNPCTemplate Templates;

private:
    using Objects = std::vector<const XmlElement*>;

    void Read(const XmlElement& map, const std::deque<TileSetSource>& tile_sets);
    void ReadSettings(const XmlElement& map, pugi::xml_node tiles);
    void AddObjectLayer(const XmlElement& layer);
    void ReadObjects();
    /// Converts each object of a layer with `read`, into a record in `list` and an element of that name.
    template <class Record>
    void ReadEach(const std::string& layer, const char* element, std::vector<Placed<Record>>& list,
                  void (MapSource::*read)(const XmlElement&, RecordWriter&));
    void ReadLocation(const XmlElement& object, RecordWriter& location);
    void ReadWarp(const XmlElement& object, RecordWriter& warp);
    void ReadEvent(const XmlElement& object, RecordWriter& event);
    void ReadNpc(const XmlElement& object, RecordWriter& npc);
    void ReadLentGroups(std::vector<TiledProperty>& properties);
    /// Converts the objects of the layer `moves` that point to this NPC. Returns whether there was an area or a route.
    bool ReadMoves(const XmlElement& object, RecordWriter& npc, RecordWriter& move);
    void CheckNpcNumbers();
    void CheckMoves();
    void CheckLocations();

    const ScriptConstants& m_constants;
    std::map<std::string, Objects> m_objects;  // by layer, while the file is read
    pugi::xml_document m_document;
};
