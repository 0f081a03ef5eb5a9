/*
 * Turns one touch into a direction and a dash flag, and draws the stick that shows them. MainProc
 * adopts a touch through IsTouch, FirstSetup places the base and fades it in, and SetLeverPosition
 * then derives the lever from the touch's distance to its start. A release or a lost touch goes to
 * FadeProc, which centres the lever and gives up the touch. m_use_touch_id links these steps and
 * is -1 while no touch drives the stick. Size, opacity and type come from the save.
 */
#include "ui/input/PadController.h"

#include <algorithm>

#include "app/base/Util.h"
#include "platform/device/Device.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/UIRect.h"
#include "platform/object/TimedChange.h"
#include "savedata/SaveDataManager.h"
#include "ui/input/TouchManager.h"
#include "ui/layout/PixelCanvas.h"

COMPONENT(PadController)

namespace {

constexpr float DEFAULT_SIZE_MM = 20;
constexpr float DASH_RATE = 0.5f;         // of the lever's travel
constexpr float ROOM_RATE = 1.5f * 0.5f;  // of the base, from its middle to the screen's edge

Vec2 Middle() {
    const Vec2 screen = Device::WindowSize();
    return {std::floor(screen.x / 2), std::floor(screen.y / 2)};
}

}  // namespace

// Settings

float PadController::GetAlphaRate() {
    const SaveDataManager* const save = SaveDataManager::Instance();
    if (!save) return 1;
    // The setting is a transparency in percent: 30 gives 0.71. The added 0.01 keeps the result
    // above zero even at 100, as Fade_Async divides by it and MainProc takes zero alpha for a
    // hidden stick.
    return std::clamp(1 - static_cast<float>(save->Sys_GetPadAlpha()) / 100, 0.0f, 1.0f) + 0.01f;
}

bool PadController::IsFixed() {
    const SaveDataManager* const save = SaveDataManager::Instance();
    return save && save->Sys_IsEqualPadType(eSys_Pad::Fixed);
}

/// Returns true if the fixed stick is in use, which is always visible.
bool PadController::IsHideMode() {
    const SaveDataManager* const save = SaveDataManager::Instance();
    // IsFixed is false without a save, so the null pointer is never read.
    return IsFixed() && !save->Sys_IsEqualMoveType(eSys_Move::Touch);
}

void PadController::SetAlpha(float _alpha) {
    // The fixed stick ignores the requested alpha, so fades cannot dim it.
    SelfGroup->SetAlpha(IsHideMode() ? GetAlphaRate() : std::clamp(_alpha, 0.0f, GetAlphaRate()));
}

void PadController::ChangePadScale() {
    const SaveDataManager* const save = SaveDataManager::Instance();
    float size_mm = DEFAULT_SIZE_MM;
    if (save) {
        // A stored size of 1 gives 2, hence a lever scale of 1 and a base of 20 mm, the same as
        // the defaults without a save.
        const auto size = static_cast<float>(save->Sys_GetPadSize()) + 1;
        CalcLeverProcDistance(size * 0.5f);
        size_mm = size * 10;
    }
    const float scale = Util::GetDisplayPixelRequiredTargetSizeW(size_mm) / BASE_PAD_SIZE;
    SelfRect->SetSizeDelta({BASE_PAD_SIZE * scale, BASE_PAD_SIZE * scale});
    LeverRect->SetSizeDelta({BASE_LEVER_SIZE * scale, BASE_LEVER_SIZE * scale});
}

void PadController::CalcLeverProcDistance(float _scale) {
    // At scale 1 the dead zone is 0.1 mm and the full travel 10 mm, half the width of the default
    // base.
    m_lever_proc_min_dis = Util::GetDisplayPixelRequiredTargetSize(_scale * 0.1f);
    m_lever_proc_max_dis = Util::GetDisplayPixelRequiredTargetSize(_scale * 10);
}

void PadController::OnCreate() {
    CountInPixels(Owner());
    SetAlpha(0);
}

void PadController::OnStart() {
    touch_m = TouchManager::Instance();
    SetAlpha(0);
    // Sets default distances first, because ChangePadScale leaves them alone when there is no
    // save.
    CalcLeverProcDistance(1);
    ChangePadScale();
    if (IsHideMode()) SelfRect->SetAnchored(GetFixedPosition(true));
}

void PadController::ChangeSetup() {
    // The size has to be set before the position, which GetFixedPosition computes from it.
    ChangePadScale();
    FadeProc(IsHideMode(), true);
    if (IsHideMode()) SelfRect->SetAnchored(GetFixedPosition(true));
}

// Position

/// Returns the stick's position relative to the screen's centre. The fixed stick takes over the touch that drives it,
/// so that the lever is measured from the centre of the base.
Vec2 PadController::GetFixedPosition(bool _is_upd_pos) {
    const Vec2 middle = Middle(), room = SelfRect->SizeDelta() * ROOM_RATE;
    if (!IsFixed()) {
        CenterLever();
        const Vec2 touched = m_use_touch_id < 0 ? Vec2() : touch_m->GetInitPositon(m_use_touch_id);
        const auto inside = [](float at, float half, float space) {
            // Keeps the middle of the base at least `space` from the edges. With half a screen of
            // 960 and a base of 256, the space is 192 and the offset stays within 768 either way.
            // If the screen is too small for that, the base goes to the centre.
            return space < half ? std::clamp(at, space - half, half - space) : 0;
        };
        return {inside(touched.x - middle.x, middle.x, room.x), inside(touched.y - middle.y, middle.y, room.y)};
    }
    const Vec2 margin{Util::GetDisplayPixelRequiredTargetSizeW(3), Util::GetDisplayPixelRequiredTargetSizeH(0.5f)};
    const Vec2 place = margin - middle + room;
    // Touches count from the window's corner and places from its centre, hence the added middle.
    // This must precede SetLeverPosition, which measures from the new start.
    if (_is_upd_pos && m_use_touch_id >= 0) touch_m->SetInitPosition(m_use_touch_id, place + middle);
    SetLeverPosition(true);
    return place;
}

void PadController::CenterLever() {
    LeverRect->SetAnchored({});
    m_lever_vec = {};
    m_now_dash = false;
}

void PadController::SetLeverPosition(bool _is_fixed) {
    if (m_use_touch_id < 0) {
        CenterLever();
        return;
    }
    const Vec2 way = touch_m->GetVectorToInitPosition(m_use_touch_id, _is_fixed);
    const float distance = std::clamp(way.Length(), 0.0f, m_lever_proc_max_dis);
    // A touch exactly on its start has no direction, and dividing by its length would spoil the
    // vector.
    m_lever_vec = way.Length() > 0 ? way / way.Length() : Vec2();
    // With a travel of 100 pixels, dashing starts at 50.
    m_now_dash = distance >= m_lever_proc_max_dis * DASH_RATE;
    LeverRect->SetAnchored(m_lever_vec * distance);
}

// Touch

bool PadController::IsTouch(eTouch _e) {
    constexpr Rect ANYWHERE{-1e6f, -1e6f, 2e6f, 2e6f};  // a held mouse may leave the window
    const bool is_touched =
        m_use_touch_id < 0 ? touch_m->CheckTouch(_e, true) : touch_m->CheckTouch(_e, ANYWHERE, true);
    // Without a current touch, this adopts the one that the manager found.
    if (is_touched) m_use_touch_id = touch_m->GetUseTouchID();
    return is_touched;
}

bool PadController::IsInitPositionDistance(bool _is_fixed) const {
    return m_use_touch_id >= 0 && touch_m->CalcDistanceToInitPosition(m_use_touch_id, _is_fixed) > m_lever_proc_min_dis;
}

void PadController::FirstSetup() {
    SelfRect->SetAnchored(GetFixedPosition(true));
    FadeProc(true, false);
}

void PadController::MainProc() {
    // The manager is fetched in OnStart, so earlier calls do nothing.
    if (!touch_m) return;
    if (SelfGroup->Alpha() <= 0 || IsFadeOut()) {
        if (IsTouch(eTouch::Began)) FirstSetup();
        return;
    }
    // Has to be read before IsTouch, which sets the id. The fixed stick never becomes invisible,
    // so its new touches arrive here and not in the branch above.
    const bool is_new = m_use_touch_id < 0;
    if (IsTouch(eTouch::Touch)) {
        if (is_new) FirstSetup();
        // Within the dead zone the lever keeps its last position.
        if (IsInitPositionDistance(IsFixed())) SetLeverPosition(IsFixed());
    }
    // Catches a touch that is no longer active although no release was reported; otherwise the
    // party would keep its direction.
    const bool is_lost = m_use_touch_id >= 0 && !touch_m->CheckTouchIDActive(m_use_touch_id);
    if (IsTouch(eTouch::Release) || is_lost) FadeProc(false, false);
}

// Fades

void PadController::FadeProc(bool _fade_in, bool _skip_time) {
    if (_fade_in ? IsFadeIn() : IsFadeOut()) return;
    if (!_fade_in) {
        CenterLever();
        // Giving up the id lets the next touch take over, even while the stick is still fading
        // out.
        m_use_touch_id = -1;
        // The fixed stick stays visible, so it needs no fade.
        if (IsHideMode()) return;
    }
    m_fade.Stop();
    if (Owner().IsActiveInScene()) Start(m_fade, Fade_Async(_fade_in, _skip_time ? 0 : FADE_TIME));
}

/// Fades the stick in or out. One that is half visible takes half the time.
Task PadController::Fade_Async(bool _fade_in, float _time) {
    m_fade_in_out = _fade_in;
    const float full = GetAlphaRate(), from = SelfGroup->Alpha(), to = _fade_in ? full : 0;
    // Scales the time by the share of alpha left to cover: from half of full to zero takes 0.125
    // of the 0.25 seconds.
    co_await TimedChange(_time * std::abs(to - from) / full, [&](float rate) { SetAlpha(std::lerp(from, to, rate)); });
}
