/*
 * Shows a pulsing button that fades in and out and is sized from the window. FadRegister starts a
 * fade when the wanted state changes, and Upd, called after it, advances the fade and the pulse.
 * The active flag of the button's object is the shown state that GetObj reports, and m_is_leaving
 * marks a button that is still active but fading out. The opacity setting caps the fade-in.
 */
#include "field/map/interface/Map_CheckBtn.h"

#include "app/base/Util.h"
#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "savedata/SaveDataManager.h"
#include "ui/button/Btn_Default.h"

COMPONENT(Map_CheckBtn)

namespace {

constexpr float COLOR_MIN = 0.45f, COLOR_MAX = 0.55f, COLOR_SPEED = 0.17f;
constexpr float SILENT_ALPHA = 0.05f;

// The button mirrors the lever of the on-screen stick, whose base is BASE_MM wide.
constexpr float BASE_MM = 20, LEVER_RATE = 172.0f / 256, BASE_INSET_RATE = 0.75f;
constexpr float RIGHT_MARGIN_MM = 3, BOTTOM_MARGIN_MM = 0.5f;

// Fractions of the window's height: about as large as the menu's button, and never over the middle of a small window
constexpr float LEAST_SIZE = 1.0f / 8, MOST_SIZE = 1.0f / 6;

}  // namespace

void Map_CheckBtn::Initialize() {
    SetBtnAlpha(0);
    SetAlpha();
}

void Map_CheckBtn::SetAlpha() {
    // The setting is a percentage of transparency: 30 gives 1 - 0.3 = 0.7.
    m_alpha_cur = 1 - static_cast<float>(SaveDataManager::Instance()->Sys_GetPadAlpha()) / 100;
    // Lowers a button that is too opaque at once but never raises one, so a hidden button stays at
    // 0 until its next fade-in.
    SetBtnAlpha(std::min(GetBtnAlpha(), m_alpha_cur));
}

Object* Map_CheckBtn::GetObj() const { return m_check_btn->Owner().IsActive() ? &m_check_btn->Owner() : nullptr; }

float Map_CheckBtn::GetBtnAlpha() const { return m_check_btn->Get<CanvasGroup>()->Alpha(); }

void Map_CheckBtn::SetBtnAlpha(float _alpha) {
    m_check_btn->Get<CanvasGroup>()->SetAlpha(_alpha);
    m_check_btn->Get<Btn_Default>()->SeCancel = _alpha <= SILENT_ALPHA;
}

void Map_CheckBtn::ChangeScale() {
    const float height = Device::WindowSize().y;
    // In a window 1200 pixels high the size is kept between 150 and 200.
    const float size = std::clamp(Util::GetDisplayPixelRequiredTargetVector(BASE_MM * LEVER_RATE).x,
                                  height * LEAST_SIZE, height * MOST_SIZE);
    const float base = size / LEVER_RATE;
    // A size of 172 belongs to a base of 256, so the inset is 0.75 * 256 - (256 - 172) = 108
    // pixels before the margins.
    const float inset = BASE_INSET_RATE * base - (base - size);
    const Vec2 place = {-inset - Util::GetDisplayPixelRequiredTargetSizeW(RIGHT_MARGIN_MM),
                        inset + Util::GetDisplayPixelRequiredTargetSizeH(BOTTOM_MARGIN_MM)};
    // Everything above is in window pixels, while the rectangle takes canvas units: at a scale of
    // 2, 172 pixels become 86 units.
    const float pixels_per_unit = Owner().GetAbove<Canvas>()->Scale();
    m_check_btn->Place().SetSizeDelta(Vec2{size, size} / pixels_per_unit);
    m_check_btn->Place().SetAnchored(place / pixels_per_unit);
}

void Map_CheckBtn::FadRegister(bool _enable) {
    if (_enable && !GetObj()) {
        ChangeScale();  // each time, since the window can be resized
        m_check_btn->Owner().SetActive(true);
        m_is_leaving = false;
        m_fade.Start(GetBtnAlpha(), m_alpha_cur);
    } else if (!_enable && GetObj() && !m_is_leaving) {
        m_is_leaving = true;
        m_fade.Start(GetBtnAlpha(), 0);
    }
}

void Map_CheckBtn::Upd() {
    if (!GetObj()) return;
    const float grey =
        COLOR_MIN + Util::Pingpong(static_cast<float>(Clock::Now()) * COLOR_SPEED, COLOR_MAX - COLOR_MIN);
    // The grey swings between 0.45 and 0.55. Its own alpha stays 1 because the canvas group
    // carries the opacity.
    m_check_btn->SetColor({grey, grey, grey, 1});
    if (!m_fade.IsRunning()) return;
    SetBtnAlpha(m_fade.Step());
    // A fade-in ends in the same way, so only a leaving button is switched off.
    if (m_is_leaving && !m_fade.IsRunning()) m_check_btn->Owner().SetActive(false);
}

void Map_CheckBtn::Stop() {
    // The next fade-in starts from the current alpha, so it is cleared along with the active flag.
    SetBtnAlpha(0);
    m_check_btn->Owner().SetActive(false);
}
