/*
 * Shows a line of text in a window that fades in, waits and fades out. Telop_Initialize finds the
 * objects, Telop_Show fills and places the window, and Telop_Proc is then polled each frame until
 * it returns true, which means that the fade-out has begun. Both fades share m_telop_fade, so each
 * is stopped before the next one starts. The telop ends either on a tap or button press, with a
 * blinking prompt, or at a time set by Telop_SetHideTime.
 */
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/input/TouchManager.h"

namespace {

constexpr std::string_view TELOP_WINDOW = "Canvas_Telop/Window", TELOP_TAP_IMG = "Canvas_Telop/tap_img_area/tap_img";
constexpr float TELOP_FADE_TIME = 0.1f, TELOP_WAIT_TIME = 0.2f;
constexpr float TELOP_TAP_IMG_FLASH_SPD = 1.9f;  // alpha a second

// 0 is left and 2 is centre; other values, 1 included, give right.
eTextAlign AlignOf(int _horizontal_align) {
    if (_horizontal_align == 0) return eTextAlign::MiddleLeft;
    return _horizontal_align == 2 ? eTextAlign::MiddleCenter : eTextAlign::MiddleRight;
}

/// Converts from fractions of the screen to units of a canvas that keeps 1920 x 1080 whole.
Rect PlaceOnCanvas(const Rect& _place) {
    // The axis that the canvas scaler does not hold at its reference size is stretched to the
    // window. With a 1920 x 1200 window and a screen rate of 1, scale.y becomes 1080 * (1200 /
    // 1080) / 1 = 1200, so a height of 0.25 is 300 units.
    const Vec2 screen = Device::WindowSize(), reference{Util::DEF_SCREEN_SIZE_W, Util::DEF_SCREEN_SIZE_H};
    Vec2 scale = reference;
    if (Util::IsCanvasScalerWidthOrHeight()) {
        scale.y *= screen.y / reference.y / Util::GetCanvasScalerScreenRate();
    } else {
        scale.x *= screen.x / reference.x / Util::GetCanvasScalerScreenRate();
    }
    return {_place.x * scale.x, _place.y * scale.y, _place.width * scale.x, _place.height * scale.y};
}

}  // namespace

void UIManager::Telop_Initialize() {
    m_telop_window = Owner().Child(TELOP_WINDOW);
    if (!m_telop_window) return;
    // Must be found before the Telop_SetEnable call below, which does nothing without a canvas.
    m_telop_canvas = m_telop_window->GetAbove<Canvas>();
    // The template's own colour is kept as the default for texts that are shown without one.
    m_telop_color = m_telop_window->Get<Image>()->GetColor();
    if (Object* const tap_img = Owner().Child(TELOP_TAP_IMG)) m_telop_tap_img = tap_img->Get<Image>();
    ShowTapImg(false);
    Telop_SetEnable(false);
}

void UIManager::Telop_SetEnable(bool _enable) {
    if (m_telop_canvas) m_telop_canvas->Owner().SetActive(_enable);
}

void UIManager::Telop_SetColor(Color _color) {
    if (m_telop_window) m_telop_window->Get<Image>()->SetColor(_color);
}

void UIManager::Telop_Show(const std::u16string& _text, const Rect& _place, const std::optional<Color>& _color,
                           bool /*_evt*/, int _horizontal_align) {
    if (!m_telop_window) return;
    // A fade-out still running from the last telop would switch the canvas off at its end and hide
    // the new text.
    m_telop_fade.Stop();
    Telop_SetEnable(true);
    Telop_SetColor(_color.value_or(m_telop_color));
    Text& text = *m_telop_window->GetBelow<Text>();
    // The two characters %r in a text stand for a line break.
    text.Set(Util::ReplaceText(_text, u"%r", u"\n"));
    text.SetAlign(AlignOf(_horizontal_align));

    const Rect place = PlaceOnCanvas(_place);
    UIRect& window = *m_telop_window->Get<UIRect>();
    window.SetAnchored({place.x, place.y});
    window.SetSizeDelta(place.Size());

    Start(m_telop_fade, Telop_Proc_Active(true, TELOP_FADE_TIME));
    // Telop_Proc ignores input and the hide time until 0.1 + 0.2 = 0.3 seconds from now.
    m_telop_waitTime = Clock::Now() + TELOP_FADE_TIME + TELOP_WAIT_TIME;
    // Each new telop waits for a tap by default, so Telop_SetHideTime has to be called after
    // Telop_Show.
    m_telop_auto_hide = false;
    m_telop_tap_fade_sign = true;
    ShowTapImg(true);
}

// The time counts from this call. A value below the initial wait does not shorten that wait.
void UIManager::Telop_SetHideTime(float _time) {
    m_telop_auto_hide = true;
    m_telop_auto_hide_time = Clock::Now() + _time;
}

// Stop polling once it has returned true: in automatic mode, a further call would start the
// fade-out again.
bool UIManager::Telop_Proc() {
    NoticeBackKey(m_backkey_repeat_cancel);
    if (Clock::Now() < m_telop_waitTime) return false;
    if (m_telop_auto_hide) {
        if (Clock::Now() <= m_telop_auto_hide_time) return false;
    } else {
        BlinkTapImg();
        TouchManager* const touch = TouchManager::Instance();
        // Without a TouchManager, only the gamepad can end the telop.
        if (!(touch && touch->CheckTouch(eTouch::Click)) && !GamePadController::PUSH_CIRCLE_ONE()) return false;
    }
    ShowTapImg(false);
    m_telop_fade.Stop();
    Start(m_telop_fade, Telop_Proc_Active(false, TELOP_FADE_TIME));
    return true;
}

// The canvas is switched off only after the fade-out is complete, or the fade would not be seen.
Task UIManager::Telop_Proc_Active(bool _fade_in, float _time) {
    co_await Util::FadeGroup(m_telop_window->GetOrAdd<CanvasGroup>(), _fade_in ? 0 : 1, _fade_in ? 1 : 0, _time);
    if (!_fade_in) Telop_SetEnable(false);
}

/// Shows or hides the tap prompt, which starts transparent.
void UIManager::ShowTapImg(bool _show) {
    if (!m_telop_tap_img) return;
    Util_Extension::SetAlpha(*m_telop_tap_img, 0);
    m_telop_tap_img->Owner().SetActive(_show);
}

void UIManager::BlinkTapImg() {
    if (!m_telop_tap_img) return;
    const float step = TELOP_TAP_IMG_FLASH_SPD * Clock::Delta();
    // The alpha swings between 0 and 1, and what overshoots an end is reflected back. At 60 frames
    // a second a step is about 0.032, so a rising 0.98 gives 1.012, which becomes 0.988 and turns
    // the direction round.
    float alpha = m_telop_tap_img->GetColor().a + (m_telop_tap_fade_sign ? step : -step);
    if (alpha > 1 || alpha < 0) {
        alpha = alpha > 1 ? 2 - alpha : -alpha;
        m_telop_tap_fade_sign = !m_telop_tap_fade_sign;
    }
    Util_Extension::SetAlpha(*m_telop_tap_img, alpha);
}
