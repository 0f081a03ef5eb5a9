/*
 * Hands calls on the scene to the parts that do the work: loads to MapLoader, steering to
 * LeaderInput, riding to VehicleController, routes and darkness to RouteSearch and MapLight.
 * Nothing is checked or remembered on the way. The first three are fetched in OnCreate, so their
 * calls need a scene that has been created.
 */
#include "field/map/LeaderInput.h"
#include "field/map/MapScene.h"
#include "field/map/load/MapLight.h"
#include "field/map/load/MapLoader.h"
#include "field/map/route/RouteSearch.h"
#include "field/map/vehicle/VehicleController.h"

// What the scene passes on to the loader, the input and the vehicles

Task MapScene::Load_MapData(std::u16string _map_name, int _locat_number, bool _come_back_btl, bool _use_save_data,
                            std::shared_ptr<Use_Tools_MapTool::MapDataObject> _s_map, bool _rider_off) {
    // This is no coroutine itself but returns the loader's task, so its parameters end with the
    // call and are moved on. Fields not named here keep their defaults.
    return m_loader->Load_Async({.MapName = std::move(_map_name),
                                 .Location = _locat_number,
                                 .ComeBackBtl = _come_back_btl,
                                 .UseSaveData = _use_save_data,
                                 .RiderOff = _rider_off},
                                std::move(_s_map));
}

bool MapScene::Load_RequestMapChange(const std::u16string& _map_name, int _locat_number, bool _use_fade,
                                     bool _rogue_like_next, bool _rider_off, bool _from_evt) {
    return m_loader->RequestMapChange({.MapName = _map_name,
                                       .Location = _locat_number,
                                       .RiderOff = _rider_off,
                                       .RogueLikeNext = _rogue_like_next,
                                       .FromEvent = _from_evt},
                                      _use_fade);
}

bool MapScene::Load_IsProc() const { return m_loader->IsProc(); }
bool MapScene::CheckMapFirstEventEnd() const { return !m_loader->IsStartEventDue(); }
void MapScene::Light_Destroy() { MapLight::Destroy(); }

// OnStep calls this frame after frame while the player is not free, so it must bear repetition.
void MapScene::Move_SetGuideSpriteDisable() { m_input->SetGuideSpriteDisable(); }
void MapScene::Move_PadReset() { m_input->PadReset(); }
// The stick is optional in LeaderInput, so callers must expect null.
PadController* MapScene::Pad() const { return m_input->m_pad.Get(); }

void MapScene::Root_Search(Vec2 _vec, bool _coll_skip, bool _step_skip, bool _umi_enable, bool _large_mode) {
    // The four flags are matched by position alone; swapping two would still compile.
    RouteSearch::Search(_vec, {_coll_skip, _step_skip, _umi_enable, _large_mode});
}
// No handle ties this to one search, so ask after Root_Search and before Root_PosListCreate.
bool MapScene::Root_IsSuccess() const { return RouteSearch::IsSuccess(); }
void MapScene::Root_PosListCreate(Vec2 _goal) { RouteSearch::PosListCreate(_goal); }

void MapScene::Rider_SetupUI(eRider _rider, bool _ui_hide, bool _need_fad) {
    m_vehicle->SetupUI(_rider, _ui_hide, _need_fad);
}
bool MapScene::Rider_CheckRide(eRider _rider) { return m_vehicle->CheckRide(_rider); }
void MapScene::Rider_SetEnable(bool _enable, bool _need_ui_fad) { m_vehicle->SetEnable(_enable, _need_ui_fad); }
void MapScene::Rider_ResetType() { m_vehicle->BreakOffRide(); }
eRider MapScene::Rider_GetType() const { return m_vehicle->GetType(); }
