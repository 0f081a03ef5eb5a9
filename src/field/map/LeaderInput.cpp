#include "field/map/LeaderInput.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/route/RouteSearch.h"
#include "platform/draw/Camera.h"
#include "platform/draw/SpriteRenderer.h"
#include "savedata/SaveDataManager.h"
#include "ui/input/GamePadController.h"
#include "ui/input/PadController.h"
#include "ui/input/TouchManager.h"

COMPONENT(LeaderInput)

namespace {

constexpr float GUIDE_FIX_EFF_TIME = 0.3f, GUIDE_FIX_EFF_SCALE = 3;
constexpr float DASH_AXIS = 0.5f;  // a stick that is tilted this far runs

struct Steering {
    Vec2 Direction;
    bool IsDash = false;
    bool IsByKeys = false;
};

Steering ReadKeys() {
    using Keys = GamePadController;
    const float y = Keys::PRESS_UP() ? 1 : Keys::PRESS_DOWN() ? -1 : 0;
    const float x = Keys::PRESS_RIGHT() ? 1 : Keys::PRESS_LEFT() ? -1 : 0;
    const float tilt_y = y > 0 ? Keys::AXIS_UP() : y < 0 ? Keys::AXIS_DOWN() : 0;
    const float tilt_x = x > 0 ? Keys::AXIS_RIGHT() : x < 0 ? Keys::AXIS_LEFT() : 0;
    const float tilt = std::max(tilt_x, tilt_y);
    return {{x, y}, tilt >= DASH_AXIS, tilt > 0};
}

/// The stick fills in the axes that the keys leave free.
void AddStick(Steering& steering, PadController& stick) {
    stick.MainProc();
    if (steering.Direction.x == 0) steering.Direction.x = stick.GetLeverVector().x;
    if (steering.Direction.y == 0) steering.Direction.y = stick.GetLeverVector().y;
    steering.IsDash |= stick.IsDash();
}

bool IsTouch(eTouch phase) { return TouchManager::Instance()->CheckTouch(phase, true); }

Vec2 TouchedPoint() {
    const TouchManager& touch = *TouchManager::Instance();
    return Camera::Main()->ScreenToWorld(touch.GetPositon(touch.GetUseTouchID())).xy();
}

MainPlayerController& Leader() { return *CharacterManager::Instance()->MainPlayer_GetCtrl(); }

/// Returns zero while the finger rests on the leader, who would tremble under it. The camera lags behind a running
/// leader, so what counts is where the finger points once it has caught up.
Vec2 TowardsHeldFinger() {
    constexpr float REACH = Util_Game::CELL_SIZE / 2;
    if (!IsTouch(eTouch::Touch)) return {};
    const MoveCamera& camera = *MoveCamera::Main();
    const Vec2 feet = Leader().GetPosition(),
               lag = camera.RequestKeepInside(Vec3(feet)).xy() - camera.Owner().Place.World().xy();
    const Vec2 way = TouchedPoint() + lag - (feet + RouteSearch::HALF_CELL_UP);
    return way.Length() > REACH ? FieldGeometry::Normalized(way) : Vec2();
}

/// The leader keeps his direction while that leads on, until the finger points clearly to another of the eight. On the
/// border between two he would flicker.
void FollowHeldFinger() {
    constexpr float NEARLY = 0.866f;  // the cosine of 30 degrees; the border lies at 22.5
    const Vec2 way = TowardsHeldFinger(), facing = Leader().GetAnimDirection(), feet = Leader().GetPosition();
    CharacterManager& chr_m = *CharacterManager::Instance();
    chr_m.SetMainPlayerMoveDirection(way, true);  // before Move_GetStep, which is longer for a runner
    if (way.x * facing.x + way.y * facing.y < NEARLY) return;
    const bool leads_on = !Leader().Coll_IsCollision(feet + facing * Leader().Move_GetStep(), feet);
    if (leads_on) chr_m.SetMainPlayerMoveDirection(facing, true);
}

void ShowOnCell(SpriteRenderer& marker, Vec2 pos) {
    marker.Owner().Place.SetWorld(RouteSearch::GetCellCentre(pos));
    marker.SetEnabled(true);
}

}  // namespace

void LeaderInput::PlayerMove(bool _front_check) {
    const SaveDataManager& save = *SaveDataManager::Instance();
    CharacterManager& chr_m = *CharacterManager::Instance();
    const bool uses_stick = m_pad && save.Sys_IsEqualMoveType(eSys_Move::Pad);
    Steering steering = ReadKeys();
    GamePadController::StopRepeatingDirections();
    if (uses_stick) AddStick(steering, *m_pad);
    chr_m.SetMainPlayerMoveDirection(steering.Direction, steering.IsDash);
    chr_m.MainPlayer_SetFrontCheck(_front_check);

    const bool is_on_route = chr_m.MainPlayer_CheckTgtEnable();
    if (!is_on_route) m_move_guide_fix->SetEnabled(false);
    UpdatePulse();
    if (steering.IsByKeys || uses_stick) {
        if (steering.Direction != Vec2{}) SeProc(steering.IsDash);
    } else if (save.Sys_IsEqualTouchType(eSys_Touch::Click)) {
        Click();
        if (is_on_route) SeProc(true);
    } else {
        FollowHeldFinger();
    }
}

void LeaderInput::Click() {
    // A new finger also ends a touch whose release fell into a frame without input, under a dialog for instance.
    if (IsTouch(eTouch::Began)) return BeginTouch();
    if (m_touched == eTouched::Ground) return FollowTouchOnGround();
    if (m_touched != eTouched::Nothing) FollowTouchOnIcon();
}

/// Icons come before the ground, and those of triggers before those of chests.
void LeaderInput::BeginTouch() {
    CharacterManager& chr_m = *CharacterManager::Instance();
    const Vec2 point = TouchedPoint();
    m_move_guide_moving->SetEnabled(false);
    if ((m_touched_icon = chr_m.Evt_CheckTouchEmotions(point)) >= 0) {
        m_touched = eTouched::EventIcon;
    } else if ((m_touched_icon = chr_m.Trsr_CheckTouchEmotions(point)) >= 0) {
        m_touched = eTouched::ChestIcon;
    } else {
        m_touched = eTouched::Ground;
        ShowOnCell(*m_move_guide_moving, point);
    }
}

void LeaderInput::FollowTouchOnIcon() {
    if (IsTouch(eTouch::Touch)) return;
    const bool is_event = std::exchange(m_touched, eTouched::Nothing) == eTouched::EventIcon;
    if (!IsTouch(eTouch::Click)) return;
    CharacterManager& chr_m = *CharacterManager::Instance();
    is_event ? chr_m.Evt_StartTouchEmotion(m_touched_icon) : chr_m.Trsr_StartTouchEmotion(m_touched_icon);
}

void LeaderInput::FollowTouchOnGround() {
    if (IsTouch(eTouch::Touch_Stop)) return;
    if (IsTouch(eTouch::Touch_Move)) return ShowOnCell(*m_move_guide_moving, TouchedPoint());
    SetGuideSpriteDisable();
    m_touched = eTouched::Nothing;
    if (IsTouch(eTouch::Ended)) StartRoute(TouchedPoint());
}

void LeaderInput::StartRoute(Vec2 _goal) {
    const Vec2 place = CharacterManager::Instance()->Evt_GetPlaceToStand(_goal);
    const RouteSearch::Options options = RouteSearch::OptionsOfVehicle();
    RouteSearch::Search(place, options);
    if (!RouteSearch::IsSuccess()) return;
    RouteSearch::PosListCreate(place);
    MainPlayerController& leader = Leader();
    // A vehicle that can't get any nearer only turns: the middle of its cell may lie right before a door.
    const bool stays = options.LargeMode && !RouteSearch::LeadsOn() && !RouteSearch::EndsIn(place);
    stays ? leader.Tgt_Stop() : leader.Tgt_Register();
    const Vec2 leader_centre = leader.GetPosition() + RouteSearch::HALF_CELL_UP;
    leader.UpdateDirectionAnimation(RouteSearch::GetCellCentre(_goal) - leader_centre);

    ShowOnCell(*m_move_guide_fix, _goal);
    ShowOnCell(*m_move_guide_fix_eff, _goal);
    m_pulse = Ramp(Clock::Now(), GUIDE_FIX_EFF_TIME);
    UpdatePulse();
}

void LeaderInput::UpdatePulse() {
    if (!m_move_guide_fix_eff->IsEnabled()) return;
    const float left = 1 - m_pulse.Rate(Clock::Now());
    m_move_guide_fix_eff->Tint.a = left;
    m_move_guide_fix_eff->Owner().Place.SetScale(GUIDE_FIX_EFF_SCALE * left);
    m_move_guide_fix_eff->SetEnabled(left > 0);
}

void LeaderInput::SeProc(bool _now_dash) {
    using namespace ConstantName;
    if (!m_move_step_se_enable || SaveDataManager::Instance()->User_IsRiderEnable()) return;
    const float interval = _now_dash ? RUN_SE_INTERVAL : WALK_SE_INTERVAL;
    if (m_move_se_prev_time && Clock::Now() - *m_move_se_prev_time < interval) return;
    AudioManager::Instance()->SE_Play(_now_dash ? RUN_SE : WALK_SE);
    m_move_se_prev_time = Clock::Now();
}

void LeaderInput::SetGuideSpriteDisable() {
    m_move_guide_moving->SetEnabled(false);
    m_move_guide_fix->SetEnabled(false);
    m_move_guide_fix_eff->SetEnabled(false);
}

void LeaderInput::PadReset() {
    if (m_pad) m_pad->FadeProc(false, true);
    m_touched = eTouched::Nothing;
}
