/*
 * Puts the leader on a vehicle and takes him off again, with the ground tests, picture, shadow,
 * camera zoom, music and saved state that go with it. CheckRide decides, SetupUI starts boarding,
 * and InputProc starts getting off. Both run as a task in m_staging that EffProc advances step by
 * step. The zoom used on the ground is kept in m_ground_zoom from takeoff until landing ends. Map
 * loads skip the animation: Restore rebuilds the ride from the save data, and FinishGettingOff
 * ends one at once.
 */
#include "field/map/vehicle/VehicleController.h"

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/motion/RectMoveTest.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/tables/eRiderExtension.h"
#include "field/map/FieldMessage.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/vehicle/RideOffButton.h"
#include "field/map/vehicle/VehicleGround.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/TimedChange.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

COMPONENT(VehicleController)

using VehicleGround::eVerdict;

namespace {

constexpr float RIDER_RURO_STAGE_UP_TIME = 1.5f, RIDER_RURO_STAGE_DOWN_TIME = 1;
constexpr float RIDER_RURO_ZOOM_ADD = -0.8f;
constexpr float RIDER_RURO_POS_ADD = 0.41f, RIDER_RURO_SHADOW_POS = 0.175f, SHADOW_POS_DEF = 0.08f;
constexpr float GET_OFF_INSET = 0.02f;  // the ground is tested this far inside the rectangle

/// How the leader and its shadow are drawn.
struct Pose {
    float Height, ShadowY, ShadowScale;
};

Pose PoseOf(eRider rider) {
    const float shadow_scale = eRiderExtension::GetShadowScale(rider);
    if (rider == eRider::Ruro) return {RIDER_RURO_POS_ADD, RIDER_RURO_SHADOW_POS, shadow_scale};
    return {0, SHADOW_POS_DEF, shadow_scale};
}

MainPlayerController& Leader() { return *CharacterManager::Instance()->MainPlayer_GetCtrl(); }
MoveCamera& FieldCamera() { return *MoveCamera::Main(); }

void SetPose(const Pose& pose) {
    Leader().GetAnimCtrl()->SetChildObjectPosition(0, pose.Height);
    Transform& shadow = Leader().Shadow_GetTransform();
    shadow.SetLocal({shadow.Local().x, pose.ShadowY});
    Leader().Shadow_SetScale(pose.ShadowScale);
}

void ShowVehicle(eRider rider) {
    const int level = SaveDataManager::Instance()->User_GetDidozeLevel();
    // Without a graphic the leader keeps the present picture.
    if (const auto graphic = UserCacheManager::Instance()->Rider_GetXml(rider, level)) Leader().Anim_SetXml(graphic);
}

void PlayMusic(eRider rider) { LoadDataManager::Instance()->Map_PlayBGM(UserCacheManager::m_map_data_p, rider, true); }

/// `is_large` takes the vehicle's rectangle in place of the leader's own.
eVerdict CheckGround(bool is_large, float inset, bool allow_sea) {
    const auto steps = Leader().Coll_GetNineCornerStep(Leader().GetPosition(), is_large, !is_large, {inset, inset});
    return VehicleGround::Check(steps, UserCacheManager::m_map_id == ConstantName::MAP_WORLD_MAP_ID, allow_sea);
}

eVerdict CheckGroundForDidoze() {
    return CheckGround(true, 0, SaveDataManager::Instance()->User_IsDidozeReleaseLevel(VehicleGround::SEA_LEVEL));
}

void Refuse(int text_id) {
    UIManager::Instance()->SysMes_Register(FieldMessage::Tell(LocaleTextNames::GetLocaleText(text_id)));
}

}  // namespace

MapScene& VehicleController::Map() const { return *Get<MapScene>(); }

void VehicleController::SetEnable(bool _enable, bool _need_ui_fad) {
    // The state is kept even without a button, as InputProc depends on it.
    m_rider_enable = _enable;
    if (m_ride_off_btn) m_ride_off_btn->SetEnable(_enable, _need_ui_fad);
}

void VehicleController::BreakOffRide() {
    // Boarding and landing hide the interface. A script that holds the input shows it again by itself.
    if (IsStaging() && EventManager::Instance()->m_chr_input_enable) Map().UI_ShowProc(true, false);
    // Dropping the task may leave the zoom halfway, so it is set back next, and before ResetType,
    // which forgets the value.
    m_staging = {};
    if (m_ground_zoom) FieldCamera().SetZoom(*m_ground_zoom);
    ResetType();
}

/// Forgets the vehicle and sets the leader's picture back on the ground.
void VehicleController::ResetType() {
    m_rider_type = eRider::None;
    m_ground_zoom.reset();
    // SetPose dereferences the leader, so it is skipped while there is none.
    if (CharacterManager::Instance()->MainPlayer_GetCtrl()) SetPose(PoseOf(eRider::None));
}

// Returns true while boarding or getting off goes on, including the step in which the task ends.
bool VehicleController::EffProc() {
    if (!IsStaging()) return false;
    if (!m_staging.Step()) m_staging = {};
    return true;
}

// Boarding

bool VehicleController::CheckRide(eRider _rider) const {
    if (_rider == m_rider_type) return true;
    CharacterManager::Instance()->Player_Stop();
    // Only Didoze depends on the ground here; another rider passes untested.
    const eVerdict verdict = _rider == eRider::Didoze ? CheckGroundForDidoze() : eVerdict::Fits;
    if (verdict == eVerdict::Fits) return true;
    using namespace LocaleTextNames;
    Refuse(verdict == eVerdict::OnPeak ? MAP_RIDER_CANT_RIDE_ID : MAP_RIDER_CANT_RIDE_DIDOZE_ID);
    return false;
}

void VehicleController::SetupUI(eRider _rider, bool _ui_hide, bool _need_fad) {
    SetEnable(true, _need_fad);
    // The exchange is done before Board_Async is entered, so the task finds the new rider in
    // m_rider_type and gets the old one as _from.
    m_staging = Board_Async(std::exchange(m_rider_type, _rider));
    CharacterManager::Instance()->Player_Stop();
    if (_rider == eRider::Ruro) CharacterManager::Instance()->HideEmotion(false);  // none is in reach from the sky
    if (_ui_hide) Map().UI_HideProc(true, false);
}

Task VehicleController::Board_Async(eRider _from) {
    const eRider rider = m_rider_type;
    ShowVehicle(rider);
    while (!CharacterManager::Instance()->Player_PartyCall(false)) co_yield -1;
    // Flies only when exactly one of the two is Ruro: None to Ruro takes off, Ruro to Didoze
    // lands, None to Didoze does neither.
    if ((rider == eRider::Ruro) != (_from == eRider::Ruro)) co_await Fly_Async(_from, rider, RIDER_RURO_STAGE_UP_TIME);
    SetPose(PoseOf(rider));
    PlayMusic(rider);
    SetEnable(true, true);
    Map().UI_ShowProc(true, false);
    // Saved last, so a ride broken off before this point leaves the saved rider as it was.
    SaveDataManager::Instance()->User_SetRiderEnable(true, rider);
}

/// Takes off or lands.
Task VehicleController::Fly_Async(eRider _from, eRider _to, float _time) {
    const float start_zoom = FieldCamera().GetZoom();
    if (_to == eRider::Ruro) m_ground_zoom = start_zoom;
    // With a ground zoom of 5, takeoff ends at 4.2 and landing goes back to 5.
    const float end_zoom = m_ground_zoom.value_or(start_zoom) + (_to == eRider::Ruro ? RIDER_RURO_ZOOM_ADD : 0);
    const Pose start = PoseOf(_from), end = PoseOf(_to);
    const Vec2 place = Leader().GetPosition();
    // Near the map's edge the leader is drawn into the sky's bounds during takeoff; landing goes
    // straight down.
    const Vec2 goal = _to == eRider::Ruro ? FieldGeometry::Nearest(GetSky(), place) : place;
    // The captured references stay valid, because the coroutine's frame keeps these locals alive
    // while it waits.
    co_await TimedChange(_time, [&](float passed) {
        const float rate = Eased(passed);
        FieldCamera().SetZoom(Lerp(start_zoom, end_zoom, rate));
        SetPose({Lerp(start.Height, end.Height, rate), Lerp(start.ShadowY, end.ShadowY, rate),
                 Lerp(start.ShadowScale, end.ShadowScale, rate)});
        if (goal != place) Leader().Move_SetPosition(Lerp(place, goal, rate));
    });
    if (_to != eRider::Ruro) m_ground_zoom.reset();
}

Rect VehicleController::GetSky() {
    constexpr float HIGHEST_POINT = 0.95f;  // of the ship, above the leader's feet
    const Rect map = RectMoveTest::MapRect(*FieldTileMap::Instance());
    const float margin = Leader().CollRectLarge().width / 2;
    // On a map from 0 to 20, a vehicle 1 wide moves between 0.5 and 19.5. The height is cut at the
    // top alone, since y counts from the lower edge.
    return {map.x + margin, map.y, map.width - 2 * margin, map.height - HIGHEST_POINT};
}

// Getting off

void VehicleController::ClickRideOffButton() const {
    if (m_rider_enable && m_ride_off_btn) UIManager::RequestBtnClick(m_ride_off_btn->Owner());
}

// Returns true when the press was meant for the vehicle, even if getting off is refused.
bool VehicleController::InputProc(eButtonUniqueType _btn_unique) {
    if (_btn_unique != eButtonUniqueType::Map_Rider_1 || !m_rider_enable) return false;
    CharacterManager::Instance()->Player_Stop();
    if (CanGetOffHere()) {
        m_staging = GetOff_Async();
    } else {
        Refuse(LocaleTextNames::MAP_RIDER_CANT_RIDE_OFF_ID);
    }
    return true;
}

bool VehicleController::CanGetOffHere() const {
    const bool flies = m_rider_type == eRider::Ruro;
    // Ruro is tested with the large rectangle, Didoze with the leader's own. The sea is not
    // allowed here, whatever level Didoze has.
    if (CheckGround(flies, GET_OFF_INSET, false) != eVerdict::Fits) return false;
    const Vec2 place = Leader().GetPosition();
    // A flight crosses blocked cells, so the place itself is tested for collisions too.
    return !flies || !Leader().Coll_IsCollision(
                         place, place, {.CheckLargeSize = true, .SkipLargeCheck = true, .RuroCheckForce = true});
}

Task VehicleController::GetOff_Async() {
    // Hidden without a fade, so that it takes no second press during the landing.
    if (m_ride_off_btn) m_ride_off_btn->SetEnable(false, false);
    if (m_rider_type == eRider::Ruro) {
        Map().UI_HideProc(true, false);
        co_await Fly_Async(eRider::Ruro, eRider::None, RIDER_RURO_STAGE_DOWN_TIME);
    }
    PlayMusic(eRider::None);
    Map().UI_ShowProc(true, false);
    FinishGettingOff();
}

// Common end of a normal landing, a map change and a stuck vehicle. It doesn't wait, and it leaves
// zoom and music to the caller.
void VehicleController::FinishGettingOff() {
    ResetType();
    SaveDataManager::Instance()->User_SetRiderEnable(false, eRider::None);
    SetEnable(false, false);
    CharacterManager& chr_m = *CharacterManager::Instance();
    chr_m.Player_PartyFollowInitialize();
    chr_m.Player_AllAnimSetting(true, false, false);
}

// Map loads

void VehicleController::MapChangeRideOff() {
    // Goes by the saved rider, which boarding updates at its very end. Other vehicles stay with
    // the leader across maps.
    if (SaveDataManager::Instance()->User_GetRiderType() == eRider::Ruro) FinishGettingOff();
}

void VehicleController::Restore() {
    m_staging = {};
    m_ground_zoom.reset();
    m_rider_type = SaveDataManager::Instance()->User_GetRiderType();
    SetEnable(m_rider_type != eRider::None, false);
    SetPose(PoseOf(m_rider_type));
    ShowVehicle(m_rider_type);
    if (m_rider_type != eRider::Ruro) return;
    // The camera must stand at its ground zoom here. Called twice without a reset in between, a
    // zoom of 5 would go to 4.2 and then to 3.4.
    m_ground_zoom = FieldCamera().GetZoom();
    FieldCamera().SetZoom(*m_ground_zoom + RIDER_RURO_ZOOM_ADD);
}

// Tests the vehicle's full rectangle, without the inset that getting off allows.
void VehicleController::GetOffIfStuck() {
    if (m_rider_type == eRider::Didoze && CheckGroundForDidoze() != eVerdict::Fits) FinishGettingOff();
}
