#pragma once

#include <memory>
#include <optional>

#include "field/map/data/MapDataObject.h"
#include "field/map/load/Arrival.h"
#include "field/map/load/MapLoadRequest.h"
#include "platform/object/Component.h"

class MapResources;
class MapScene;
class MapSceneObject;
class Template;

/// Loads maps for the field scene, on whose object it stands. A load turns the screen black, sets up tiles, leader and
/// objects, and autosaves. The screen stays black until the map's init event has ended; then it fades in and the start
/// event begins. Nothing else keeps it black: other scripts rest, and an init event that needs the player or never ends
/// goes on in the light. Whatever can't be loaded is left out; without the map itself the game returns to the title.
class MapLoader : public Component {
public:
    using MapData = Use_Tools_MapTool::MapDataObject;

    /// Starts a loading job, with `_use_fade` behind a fade to black. Returns false, doing nothing, while a load or a
    /// job runs.
    bool RequestMapChange(MapLoadRequest _request, bool _use_fade);
    /// Starts a load without the loading screen.
    void StartWithoutJob(MapLoadRequest _request);
    /// Loads the map. `_map` is the map's data if the caller has it already.
    Task Load_Async(MapLoadRequest _request, std::shared_ptr<MapData> _map);
    bool IsProc() const { return m_load_proc; }

    /// Runs what follows a load, once a frame. Returns true while the init event takes the whole frame.
    bool AfterEventPlaying();
    bool IsStartEventDue() const { return m_start_event.has_value(); }
    /// Freezes the animated tiles in low-load mode, and lets them run otherwise.
    static void SetMapChipAnimCancel();

    std::shared_ptr<MapSceneObject> SelfData;
    std::shared_ptr<Template> m_leader_prefab;
    FIELDS(SelfData, m_leader_prefab)

private:
    using EventName = Use_Tools_MapTool::MapData_Event_Res;

    MapScene& Map() const;
    Task MapChange_Async(MapLoadRequest _request, bool _use_fade);
    void BlackOut();
    void EnterMap(const MapLoadRequest& _request, const MapData& _map);
    void LoadTiles(MapData& _map);
    Task Load_Player(MapLoadRequest _request, Arrival _arrival);
    Task LoadObjects_Async(std::shared_ptr<MapData> _map, std::shared_ptr<MapResources> _resources);
    void Finish(const MapLoadRequest& _request);
    bool IsInitEventPlaying();
    void EndInitEvent();
    void FreeLeaderFromWall(const Arrival& _entrance);

    bool m_load_proc = true;                               // whoever opens the scene loads its first map
    bool m_is_black = false;                               // since the last load
    std::optional<EventName> m_init_event, m_start_event;  // while they are due
    std::optional<int> m_init_serial;                      // of the init event's script while it plays in the dark
    double m_init_limit = 0;                               // when the map comes up at the latest
    std::optional<Arrival> m_entrance;  // of a map that was loaded from a save, while the screen is black
};
