/*
 * Takes the game from one map to the next behind a black screen. RequestMapChange runs the load as
 * a job of LoadingManager, StartWithoutJob runs it directly, and both end in Load_Async. That
 * enters the map, loads tiles and resources, places the leader, then adds light, objects and
 * effects, and Finish closes the load. The screen is still black then: AfterEventPlaying starts
 * the map's first script, waits for it and fades in. The two halves share m_is_black, the two
 * stored events and m_entrance.
 */
#include "field/map/load/MapLoader.h"

#include "app/audio/AudioManager.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/LoadingManager.h"
#include "app/services/AdvertManager.h"
#include "effects/FadeManager.h"
#include "effects/ShaderBinderManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/tables/eMap_Type_Ext.h"
#include "field/map/LeaderInput.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/dungeon/FloorReach.h"
#include "field/map/dungeon/FloorTreasures.h"
#include "field/map/load/MapEffects.h"
#include "field/map/load/MapLight.h"
#include "field/map/load/MapObjects.h"
#include "field/map/load/MapResources.h"
#include "field/map/load/MapSceneObject.h"
#include "field/map/route/RouteSearch.h"
#include "field/map/vehicle/VehicleController.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/device/Log.h"
#include "platform/draw/Sprite.h"
#include "platform/object/Clock.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"

COMPONENT(MapLoader)
SETTINGS(MapSceneObject)

namespace {

constexpr float MAP_CHANGE_FADE_TIME = 0.5f;
constexpr int MAP_CHANGE_JOB_STEPS = 14;
constexpr float INIT_EVENT_TIME_MAX = 10;

/// Starts to load what the field uses on every map, and the graphics of the present party.
void RequestCachedAssets(UserCacheManager& cache) {
    // AreCachedAssetsLoading puts the same questions as its wait condition, so an asset added here
    // has to be added there too.
    if (cache.PartyXmls_IsNeedLoad()) cache.PartyXmls_Load();
    if (cache.PartySaveXmls_IsNeedLoad()) cache.PartySaveXmls_Load();
    if (cache.EncntEff_IsNeedLoad()) cache.EncntEff_Load();
    if (cache.MenuXml_IsNeedLoad()) cache.MenuXml_Load();
}

bool AreCachedAssetsLoading(const UserCacheManager& cache) {
    return cache.PartyXmls_IsNeedLoad() || cache.PartySaveXmls_IsNeedLoad() || cache.EncntEff_IsNeedLoad() ||
           cache.MenuXml_IsNeedLoad();
}

FloorPoint CellOf(Vec2 place) {
    FloorPoint cell;
    Util_Game::ConvertMapCoordinateToGrid(place, cell.x, cell.y, false, true);
    return cell;
}

std::vector<FloorPoint> CellsOfTreasures() {
    const SaveDataManager& save = *SaveDataManager::Instance();
    std::vector<FloorPoint> cells;
    // The call yields the next used slot from the given one on. With chests in slots 0 and 3 it is
    // asked for 0, 1 and 4, and answers 0, 3 and -1.
    for (int slot = 0; (slot = save.Rogue_TrsrGetCreateID(slot)) != -1; ++slot)
        cells.push_back(CellOf(save.Rogue_TrsrGetPos(slot)));
    return cells;
}

/// Draws places for the start, the exit and the objects of a new dungeon floor, until no chest closes a way.
void FillDungeonFloor(MapLoader::MapData& map) {
    constexpr int MOST_DRAWS = 20;
    SaveDataManager& save = *SaveDataManager::Instance();
    const FieldTileMapSerializeData& floor = *map.m_tile_map;
    const std::vector<TileColl> colls = FieldTileMap::TopColls(*map.m_tile_set, floor);
    FloorGrid open(floor.TileMapWidth, floor.TileMapHeight, 0);
    open.ForEach([&](int x, int y) {
        // Cells are stored row by row: in a floor 30 wide, x 4 and y 2 is cell 64.
        const auto cell = static_cast<size_t>(y * open.Width() + x);
        // A cell is open only if it belongs to the floor's steps and its topmost tile lets people
        // pass.
        open.Set(x, y, floor.m_tiles_step[cell] != 0 && colls[cell] == TileColl::Passable);
    });
    // Each round draws everything anew and ends the search if the start reaches all chests and
    // people. The limit keeps an awkward floor from holding up the load; after 20 rounds the last
    // draw stays.
    for (int draw = 0; draw < MOST_DRAWS; ++draw) {
        save.Rogue_Create(open.Width(), floor.m_tiles_step, [&](int x, int y) { return open.At(x, y) != 0; });
        save.Rogue_CreateObject(map);
        std::vector<FloorPoint> places = CellsOfTreasures();
        for (const auto& npc : map.m_npc_datas) places.push_back({npc.m_pos_x, npc.m_pos_y});
        if (IsAllInReach(open, CellOf(save.Rogue_GetStartPos()), places)) return;
    }
}

/// Adds the people and triggers of a dungeon floor to the map, and settles its look around what stands there.
void FurnishDungeonFloor(MapLoader::MapData& map) {
    const SaveDataManager& save = *SaveDataManager::Instance();
    if (UserCacheManager::Instance()->m_rogue_like_create) {
        FillDungeonFloor(map);
    } else {
        // A floor that exists already keeps its places, and only its objects are put into the map
        // again.
        save.Rogue_CreateObject(map);
    }
    std::vector<FloorPoint> others = {CellOf(save.Rogue_GetStartPos())};
    for (const auto& npc : map.m_npc_datas) others.push_back({npc.m_pos_x, npc.m_pos_y});
    // Comes after both branches, since it needs the final places, and before LoadTiles hands the
    // tiles over for display.
    SurroundTreasures(*map.m_tile_map, CellsOfTreasures(), others);
}

/// A dungeon floor starts its music here. Elsewhere the map's script does, and only other music is stopped.
void SettleMusic() {
    const LoadDataManager& data = *LoadDataManager::Instance();
    if (SaveDataManager::Instance()->Rogue_IsEnable()) return data.Map_PlayBGM(UserCacheManager::m_map_data_p, true);
    data.Map_StopBGM();
}

void SettleMaterials() {
    using namespace ShaderBinder;
    ShaderBinderManager& materials = *ShaderBinderManager::Instance();
    const bool has_image_effects = LoadDataManager::Instance()->ImgEff_GetCreateLength(UserCacheManager::m_map_id) > 0;
    // Old materials go only if the map has neither image effects nor darkness. MapLight::Load must
    // have set the flag by now.
    if (!has_image_effects && !UserCacheManager::m_light_enable) materials.AllMaterialDestroy(true);
    materials.GetMaterial(ShaderBinderID::NoiseBlur_Vertical);  // so that a battle need not make it
}

Task ShowAdvert_Async() {
    AdvertManager* adverts = AdvertManager::Instance();
    if (!adverts) co_return;
    adverts->Advert_View_MapLoad();
    while (adverts->Check_Advert_ViewFlag()) co_yield 0;
}

}  // namespace

MapScene& MapLoader::Map() const { return *Get<MapScene>(); }

bool MapLoader::RequestMapChange(MapLoadRequest _request, bool _use_fade) {
    LoadingManager& loading = *Util_Game::GetSingletonObjectComponent<LoadingManager>();
    // Refuses a change while another load runs or the loading canvas is still there.
    if (m_load_proc || loading.IsCanvasExist()) return false;
    // Set here and not just in Load_Async, so a second request during the fade is refused.
    m_load_proc = true;
    Map().m_turn_state = MapScene::TURN_INIT;
    if (_use_fade) FadeManager::Instance()->FadeOut(MAP_CHANGE_FADE_TIME, nullptr, FadeManager::NIGHT);
    // The job runs on after this call has returned, so it captures the request by value.
    loading.StartJob([this, _request, _use_fade] { return MapChange_Async(_request, _use_fade); }, MAP_CHANGE_JOB_STEPS,
                     true);
    return true;
}

Task MapLoader::MapChange_Async(MapLoadRequest _request, bool _use_fade) {
    while (_use_fade && FadeManager::Instance()->IsFading()) co_yield -1;
    // The wait above keeps the player from seeing the effects vanish.
    CharacterManager::Instance()->RemoveEffectsAndWinds();
    if (_request.RiderOff) Get<VehicleController>()->MapChangeRideOff();
    co_await Load_Async(_request, nullptr);
}

// Neither refuses during another load nor fades first, and RiderOff has no effect on this way.
void MapLoader::StartWithoutJob(MapLoadRequest _request) {
    Map().m_turn_state = MapScene::TURN_INIT;
    CharacterManager::Instance()->RemoveEffectsAndWinds();
    Start(Load_Async(std::move(_request), nullptr));
}

Task MapLoader::Load_Async(MapLoadRequest _request, std::shared_ptr<MapData> _map) {
    m_load_proc = true;
    BlackOut();
    UserCacheManager& cache = *UserCacheManager::Instance();
    // A caller may hand over map data that is ready; otherwise it is fetched by name.
    if (!_map) _map = cache.GetMapData(_request.MapName, _request.RogueLikeNext);
    if (!_map || !_map->m_tile_map || !_map->m_tile_set) {
        Log::Line("The map " + Utf8(_request.MapName) + " can't be loaded: back to the title");
        co_await Map().ChangeTitleScene();
        co_return;
    }
    // First of the steps, because the later ones read the present map's id, type and row from
    // UserCacheManager.
    EnterMap(_request, *_map);
    LoadTiles(*_map);
    LoadingManager::CountStep();

    const auto resources = std::make_shared<MapResources>(*_map);
    RequestCachedAssets(cache);
    while (resources->IsLoading() || AreCachedAssetsLoading(cache)) co_yield -1;
    resources->RegisterShared();

    CharacterManager& chr_m = *CharacterManager::Instance();
    chr_m.AllCreateRootObject(false);
    // Needs the loaded tiles, as a saved place is checked against their size.
    const Arrival arrival = Arrival::Choose(_request, *_map);
    // A spare place for a leader whose saved one lies in a wall. The empty request asks for
    // neither save nor battle, so it yields a script's fixed place, the dungeon start or the map's
    // first location.
    m_entrance = _request.UseSaveData ? std::optional(Arrival::Choose({}, *_map)) : std::nullopt;
    co_await Load_Player(_request, arrival);
    LoadingManager::CountStep();
    // After Load_Player, since the lights take the leader's shadow.
    MapLight::Load(_request.ComeBackBtl);
    LoadingManager::CountStep();

    // After a battle the objects and effects are still there and are only taken up again.
    if (_request.ComeBackBtl) {
        chr_m.ImgEff_Comeback_Btl();
        chr_m.Eff_BtlComeback();
    } else {
        co_await LoadObjects_Async(_map, resources);
    }
    // Only for places meant for somebody on foot. A saved place or one from before a battle may
    // rightly be where only the vehicle can stand.
    if (arrival.IsEntrance) Get<VehicleController>()->GetOffIfStuck();
    Finish(_request);
    if (!_request.ComeBackBtl && !_request.FromEvent) co_await ShowAdvert_Async();
}

void MapLoader::BlackOut() {
    // Stays set after the load, until AfterEventPlaying lifts the black.
    m_is_black = true;
    // Zero seconds, so the screen is black at once even if no fade came before.
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    AudioManager::Instance()->SE_AllStop(true);
    MapScene& map = Map();
    map.Move_PadReset();
    map.Move_SetGuideSpriteDisable();
    map.UI_Ctrl_Stop();
    map.Minimap_Generate_Before();
}

/// Makes the map the present one.
void MapLoader::EnterMap(const MapLoadRequest& _request, const MapData& _map) {
    UserCacheManager::SetMapData(_request.MapName, _map.m_esc_use, _map.m_esc_map_name, _map.m_esc_locat_index);
    Map().Resolution_FollowSetting();
    Map().Tag_Register(UserCacheManager::m_map_data_p, true, _request.ComeBackBtl, false);
    Get<LeaderInput>()->m_move_step_se_enable = eMap_Type_Ext::IsStepSeEnable(UserCacheManager::m_map_type);
    // Copied for AfterEventPlaying, which runs them after the load.
    m_init_event = _map.m_init_evt_use ? std::optional(_map.m_init_evt) : std::nullopt;
    m_start_event = _map.m_start_evt_use ? std::optional(_map.m_start_evt) : std::nullopt;
    // A number left from the former map would make the new one wait for the wrong script.
    m_init_serial.reset();
}

void MapLoader::LoadTiles(MapData& _map) {
    // Must come before LoadMap, as it changes the tiles, and before LoadObjects_Async, which reads
    // the people it adds.
    if (SaveDataManager::Instance()->Rogue_IsEnable()) FurnishDungeonFloor(_map);
    FieldTileMapObject& shown = UserCacheManager::Instance()->GetMapData();
    shown.m_tile_set = _map.m_tile_set;
    shown.m_tile_map = _map.m_tile_map;
    FieldTileMap::Instance()->LoadMap(shown);
    FieldTileMap::Instance()->AlwaysPassable_Reset();
    SetMapChipAnimCancel();
}

void MapLoader::SetMapChipAnimCancel() {
    if (FieldTileMap* tiles = FieldTileMap::Instance())
        tiles->AnimStopped = SaveDataManager::Instance()->Sys_IsLowMode();
}

Task MapLoader::LoadObjects_Async(std::shared_ptr<MapData> _map, std::shared_ptr<MapResources> _resources) {
    // Created first, so that its files load while the objects are being placed.
    const MapEffects effects(UserCacheManager::m_map_id);
    const MapObjects objects(*_map, *_resources, SelfData->m_emotionSprites);
    // Runs the loaders in the order of this list and counts a step after each.
    for (const auto load : {&MapObjects::Load_Warp, &MapObjects::Load_Map_Trsr, &MapObjects::Load_ImgEff,
                            &MapObjects::Load_Encnt, &MapObjects::Load_MapData_EventData, &MapObjects::Load_NPC}) {
        (objects.*load)();
        LoadingManager::CountStep();
    }
    while (effects.IsLoading()) co_yield -1;
    // Leader and map objects are in place by now, which the effects need for their positions.
    effects.Create();
    LoadingManager::CountStep();
}

void MapLoader::Finish(const MapLoadRequest& _request) {
    CharacterManager& chr_m = *CharacterManager::Instance();
    SaveDataManager& save = *SaveDataManager::Instance();
    chr_m.MainPlayer_GetCtrl()->CheckStartContain();
    chr_m.ResetEmoHideKeep();
    // After the objects, since people and bridges count for routes.
    RouteSearch::CacheCreate();
    SettleMaterials();
    SettleMusic();
    save.Qst_Upd();
    UserCacheManager::Instance()->AllRelease();
    // A first script may still change what the minimap shows, so with one the setup waits for
    // EndInitEvent.
    if (!m_init_event) Map().Minimap_Setup();
    LoadingManager::CountStep();

    m_load_proc = false;
    // A game just loaded from the save is not saved again at once.
    if (!_request.UseSaveData) save.Auto_All(true, true);
}

// Returns true while the first script holds the field back. It is made to be called again and
// again: each stage clears its own mark, so script, fade and tags start once per load.
bool MapLoader::AfterEventPlaying() {
    EventManager& evt = *EventManager::Instance();
    const auto start = [&evt](const EventName& name) { return evt.SetEventer(name.m_res_name, name.m_file_name); };
    if (m_init_event) {
        // Taken before the start, so that PlayEventSince covers the script started next.
        m_init_serial = evt.GetNextSerial();
        m_init_limit = Clock::Now() + INIT_EVENT_TIME_MAX;
        // A negative result means that no script runs. There is nothing to wait for, so the
        // minimap, which Finish left out, is set up here.
        if (start(*m_init_event) < 0) {
            m_init_serial.reset();
            Map().Minimap_Setup();
        }
        m_init_event.reset();
    }
    if (m_init_serial) {
        if (IsInitEventPlaying()) return true;
        EndInitEvent();
    }
    // Reads and clears the mark in one step, so later calls leave here and the rest runs once.
    if (!std::exchange(m_is_black, false)) return false;
    // After the first script, which may have changed what blocks the way, and before the fade
    // shows the leader.
    if (m_entrance) FreeLeaderFromWall(*m_entrance);
    FadeManager::Instance()->FadeIn(SelfData->InitEventFadeOutTime);
    // Started before the tags, which wait while a script plays; the map's name thus follows the
    // scene.
    if (m_start_event) start(*m_start_event);
    m_start_event.reset();
    Map().Tag_Proc();
    return false;
}

bool MapLoader::IsInitEventPlaying() {
    // The wait ends with the script, with an open window, which the black must not cover, or after
    // 10 seconds: a script started at 50 holds the screen black until 60 at the latest.
    return EventManager::Instance()->PlayEventSince(*m_init_serial) && !Map().IsWindowOpen() &&
           Clock::Now() < m_init_limit;
}

/// The script has shown the people and the bridges, which count for collisions, routes and the minimap.
void MapLoader::EndInitEvent() {
    m_init_serial.reset();
    // The cache that Finish made dates from before the script, so it is built again.
    RouteSearch::CacheCreate();
    CharacterManager::Instance()->MainPlayer_GetCtrl()->CheckStartContain();
    Map().Minimap_Setup();
}
