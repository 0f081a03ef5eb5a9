#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "field/chara/motion/RectMoveTest.h"
#include "field/chara/party/CharacterMoveCustom.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/tables/eMap_Type_Ext.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/dungeon/AutoMappingController.h"
#include "field/map/interface/mapmenu/RiderUIController.h"
#include "field/map/load/MapLoader.h"
#include "field/map/vehicle/VehicleController.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "savedata/SaveDataManager.h"

// Putting the leader on the map

namespace {

/// The leader belongs to the scene, so it is made anew after each battle.
void MakeLeader(const Template& prefab, MoveCamera& camera) {
    MainPlayerController& leader = *prefab.Make().Get<MainPlayerController>();
    const UserCacheManager& cache = *UserCacheManager::Instance();
    // Some party members have no graphic for the field; the first character stands in for them.
    const UserCacheManager::XmlAnim graphic =
        cache.PartyXmls_Get(0) ? cache.PartyXmls_Get(0) : cache.PartySaveXmls_Get(0);
    if (graphic) leader.Anim_SetXml(graphic);
    camera.SetTrakingTarget(&leader.Owner());
}

void FitToMapType(MainPlayerController& leader, eMap_Type type) {
    using namespace eMap_Type_Ext;
    CharacterMoveCustom& move = *leader.Get<CharacterMoveCustom>();
    move.SpeedMax = GetPlayerMoveSpdMax(type);
    move.SpeedMin = GetPlayerMoveSpdMin(type);
    leader.GetAnimCtrl()->SetScale(GetPlayerScale(type));
}

void Place(MainPlayerController& leader, const Arrival& arrival) {
    CharacterManager::Instance()->Player_Stop();
    leader.Move_ResetTotalDistance();
    leader.Move_SetPosition(arrival.Position);
    leader.GetAnimCtrl()->m_dir = arrival.Direction;
    leader.UpdateDirectionAnimation(eAnimDirExtension::GetVector(arrival.Direction));
    leader.Move_Stop();
    leader.Follow_Initialize();
}

/// Writes into the save data what the leader rides on arrival: the vehicle that a script has fixed, the one that it
/// keeps, or the player's default one. Vehicles wait outside the villages.
void ChooseVehicle(const MapLoadRequest& request) {
    SaveDataManager& save = *SaveDataManager::Instance();
    EventManager& evt = *EventManager::Instance();
    const eRider fixed = evt.Map_GetRiderFixed();
    evt.Map_ResetWarpFixed();
    if (fixed != eRider::None) return save.User_SetRiderEnable(true, fixed);
    if (request.ComeBackBtl) return;
    if (UserCacheManager::m_map_type == eMap_Type::Town) return save.User_SetRiderEnable(false, eRider::None);
    if (request.UseSaveData || (!request.RiderOff && save.User_IsRiderEnable())) return;
    const eRider preferred = save.User_GetDefaultRider();
    if (RiderUIController::IsCanUse(preferred)) save.User_SetRiderEnable(true, preferred);
}

bool IsInsideWall(Vec2 feet) {
    const SaveDataManager& save = *SaveDataManager::Instance();
    FieldTileMap& tiles = *FieldTileMap::Instance();
    const Vec2 middle = feet + Vec2{0, Util_Game::CELL_SIZE / 2};
    if (save.Rogue_IsEnable()) return tiles.GetStep(middle) < AutoMappingController::STEP_ROAD;
    return save.User_GetRiderType() != eRider::Ruro && RectMoveTest::IsWall(tiles, middle);
}

}  // namespace

Task MapLoader::Load_Player(MapLoadRequest _request, Arrival _arrival) {
    CharacterManager& chr_m = *CharacterManager::Instance();
    MoveCamera& camera = *Map().m_cam_main->Get<MoveCamera>();
    if (!chr_m.MainPlayer_GetCtrl()) MakeLeader(*m_leader_prefab, camera);
    co_yield -1;  // the leader's components start

    MainPlayerController& leader = *chr_m.MainPlayer_GetCtrl();
    const eMap_Type type = UserCacheManager::m_map_type;
    ChooseVehicle(_request);
    chr_m.Player_AllAnimSetting(true, eMap_Type_Ext::IsSubPlayerShow(type), false);
    camera.SetZoom(eMap_Type_Ext::GetCameraZoom(type));
    Get<VehicleController>()->Restore();
    FitToMapType(leader, type);
    Place(leader, _arrival);
    camera.SetTrakingPosition();
    camera.RequestKeepInside();
}

/// A save may be damaged, or older than the map. Call it after the init event, which shows the bridges.
void MapLoader::FreeLeaderFromWall(const Arrival& _entrance) {
    MainPlayerController& leader = *CharacterManager::Instance()->MainPlayer_GetCtrl();
    // A saved position has fewer digits, so a leader who stood against a cliff may now touch it and could never move.
    leader.Coll_StepClear(2.0f / USER_POS_INT_CONV);
    if (!IsInsideWall(leader.GetPosition())) return;
    Place(leader, _entrance);
    Get<VehicleController>()->GetOffIfStuck();
    leader.CheckStartContain();
    Map().m_cam_main->Get<MoveCamera>()->SetTrakingPosition();
}
