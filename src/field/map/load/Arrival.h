#pragma once

#include "field/chara/CharaEnums.h"
#include "platform/object/Types.h"

struct MapLoadRequest;
namespace Use_Tools_MapTool {
class MapDataObject;
}

/// Where the leader stands when a map has been loaded.
struct Arrival {
    Vec3 Position;
    ePlayDir Direction = ePlayDir::Down;
    /// A location of the map or the start of a dungeon floor: a place that was chosen for somebody on foot.
    bool IsEntrance = false;

    /// Takes the first of these: the place that a script has fixed, the saved one if it is on the map, the one before
    /// the battle, the start of the dungeon floor, the location asked for, the map's first location.
    static Arrival Choose(const MapLoadRequest& _request, const Use_Tools_MapTool::MapDataObject& _map);
};
