#pragma once

#include <memory>
#include <vector>

class MapResources;
class Sprite;
namespace Use_Tools_MapTool {
class MapDataObject;
}

/// Fills the roots of CharacterManager with what stands on the map that is being entered. The objects of the previous
/// map are used again; only the surplus is destroyed and only the shortfall is made.
class MapObjects {
public:
    using MapData = Use_Tools_MapTool::MapDataObject;
    using Icons = std::vector<std::shared_ptr<Sprite>>;

    MapObjects(const MapData& _map, const MapResources& _resources, const Icons& _icons)
        : m_map(_map), m_resources(_resources), m_icons(_icons) {}

    void Load_Warp() const;
    void Load_Map_Trsr() const;
    void Load_ImgEff() const;
    void Load_Encnt() const;
    void Load_MapData_EventData() const;
    /// Leaves all NPCs hidden, for the map's scripts to show. Those who stand where the leader has arrived step aside.
    void Load_NPC() const;

private:
    const MapData& m_map;
    const MapResources& m_resources;
    const Icons& m_icons;
};
