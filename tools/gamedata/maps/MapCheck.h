#pragma once

#include <set>

#include "gamedata/GroupAddresses.h"
#include "gamedata/IconCounts.h"
#include "gamedata/ScriptSources.h"
#include "gamedata/maps/MapSource.h"

/// Follows every name that leads from a map to a script, an animation or another map, and from the master tables and
/// the scripts to a map. Reports those that lead nowhere.
class MapCheck {
public:
    MapCheck(Compilation& compilation, const std::deque<MapSource>& maps, const std::deque<TileSetSource>& tile_sets,
             const ScriptSources& scripts)
        : m_compilation(compilation),
          m_maps(maps),
          m_tile_sets(tile_sets),
          m_scripts(scripts),
          m_addresses(compilation),
          m_icons(compilation) {}
    void Run() const;

private:
    const MapSource* FindMap(std::string_view name) const;
    void CheckMap(const MapSource& map) const;
    /// Returns the NPC with what its template lends it.
    Use_Tools_MapTool::MapDataNPC WithTemplate(Use_Tools_MapTool::MapDataNPC npc, const TiledPlace& place) const;
    /// Returns the numbers of the NPCs that the map's scripts show. All others stay hidden.
    std::set<int> ShownNpcs(const MapSource& map) const;
    void CheckGraphic(const Use_Tools_MapTool::MapData_NPC_Anim& graphic, const TiledPlace& place) const;
    void CheckTrigger(const Use_Tools_MapTool::MapDataEvent& trigger, const TiledPlace& place) const;
    void CheckScript(const Use_Tools_MapTool::MapData_Event_Res& script, const TiledPlace& place) const;
    /// A location of -1 stands for the map's first one.
    void CheckDestination(const std::string& map_name, int location, const TiledPlace& place) const;
    void CheckTables() const;

    Compilation& m_compilation;
    const std::deque<MapSource>& m_maps;
    const std::deque<TileSetSource>& m_tile_sets;
    const ScriptSources& m_scripts;
    GroupAddresses m_addresses;
    IconCounts m_icons;
};
