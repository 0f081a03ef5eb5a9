/*
 * Implements the shared helpers for oscillating values, bit sets, text formatting, timed
 * coroutines, sprites and screen measurements. The bit functions find their word through one
 * bounds-checked lookup and leave the bit arithmetic to the single-word overloads in the header.
 * The coroutines take their arguments by value and call the callback after their last yield. The
 * screen functions read the window size afresh on each call, so their results follow a resize.
 */
#include "app/base/Util.h"

#include <algorithm>
#include <cmath>

#include "app/base/Util_Extension.h"
#include "platform/device/Bridge.h"
#include "platform/device/Device.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/Clock.h"

namespace {

constexpr int WORD_BITS = 32;
constexpr float WIDE_SCREEN = 1.7777778f;
constexpr std::u16string_view HEX_DIGITS = u"0123456789ABCDEF";

/// Returns the word that holds a bit, or null outside the set.
template <class Word>
Word* WordOf(int num, std::span<Word> bits) {
    // The sign is tested first because division truncates towards zero: -5 / 32 is 0 and would
    // select word 0. Bit 70 lies in word 2, so it needs a set of at least three words.
    if (num < 0 || static_cast<size_t>(num / WORD_BITS) >= bits.size()) return nullptr;
    return &bits[static_cast<size_t>(num / WORD_BITS)];
}

// Writes a channel as two hex digits, truncating the fraction: 0.5 gives 127.5, then 127, then
// "7F". The clamp keeps both digit indexes within 0 to 15 for channels outside 0 to 1.
void AppendHex(std::u16string& text, float channel) {
    const int value = static_cast<int>(std::clamp(channel * 255, 0.f, 255.f));
    text += HEX_DIGITS[static_cast<size_t>(value / 16)];
    text += HEX_DIGITS[static_cast<size_t>(value % 16)];
}

}  // namespace

float Util::Pingpong(float _t, float _len) {
    if (_len <= 0) return 0;
    // Reduces the time to one full cycle of 2 * _len. With length 10, time 13 gives way 13 and
    // result 7. Floor rounds down, so negative times also work: -3 gives way 17 and result 3.
    const float way = _t - std::floor(_t / (2 * _len)) * 2 * _len;
    return _len - std::abs(way - _len);
}

float Util::Pingpong_Corr(float _t, float _len, float _prev_val, float _corr_rate) {
    return Pingpong_Corr(_t, 0, _len, _prev_val, _corr_rate);
}

float Util::Pingpong_Corr(float _t, float _min, float _len, float _prev_val, float _corr_rate) {
    const float value = Pingpong(_t, _len) + _min;
    // With length 10 and rate 0.5, a change of more than 5 is rejected and the previous value
    // stays.
    return std::abs(value - _prev_val) > _len * _corr_rate ? _prev_val : value;
}

void Util::BitOn(int _num, std::span<int32_t> _bits) {
    // The full bit number is passed on, because the single-word overload masks it with 31 itself.
    if (int32_t* word = WordOf(_num, _bits)) *word = BitOn(_num, *word);
}

void Util::BitOff(int _num, std::span<int32_t> _bits) {
    if (int32_t* word = WordOf(_num, _bits)) *word = BitOff(_num, *word);
}

void Util::BitSwitch(int _num, std::span<int32_t> _bits) {
    if (int32_t* word = WordOf(_num, _bits)) *word = BitSwitch(_num, *word);
}

bool Util::BitCheck(int _num, std::span<const int32_t> _bits) {
    const int32_t* word = WordOf(_num, _bits);
    return word && BitCheck(_num, *word);
}

bool Util::CheckFlg(int _num, std::span<const int32_t> _flgs) {
    if (_num == 0) return true;
    // A bit outside the set reads as off, so a negative condition on it is true. Bit 0 cannot be
    // tested here, since 0 means "no condition".
    return _num > 0 ? BitCheck(_num, _flgs) : !BitCheck(-_num, _flgs);
}

std::u16string Util::ToText(int64_t _val) {
    const std::string digits = std::to_string(_val);
    return {digits.begin(), digits.end()};
}

std::u16string Util::ConvSeparator_1000(int _val) {
    std::u16string text = ToText(_val);
    // This also keeps a minus sign away from the loop, which counts characters as if all were
    // digits.
    if (_val < 1000) return text;
    // Works from the right, so that an insertion does not shift the places still to come:
    // "1234567" becomes "1234,567" at place 4, then "1,234,567" at place 1.
    for (int place = static_cast<int>(text.size()) - 3; place > 0; place -= 3) {
        text.insert(static_cast<size_t>(place), 1, u',');
    }
    return text;
}

std::u16string Util::ReplaceText(std::u16string_view _text, std::u16string_view _what, std::u16string_view _with) {
    // An empty pattern matches at 0 and removes nothing from the view, so the loop below would
    // never end.
    if (_what.empty()) return std::u16string(_text);
    std::u16string result;
    // The view shrinks past each match, so inserted text is not searched again, even if it
    // contains the pattern.
    for (size_t found; (found = _text.find(_what)) != _text.npos; _text.remove_prefix(found + _what.size())) {
        result.append(_text.substr(0, found)).append(_with);
    }
    return result.append(_text);
}

std::u16string Util::ConvColorText(std::u16string_view _text, Color _color) {
    std::u16string result = u"<color=#";
    for (float channel : {_color.r, _color.g, _color.b, _color.a}) AppendHex(result, channel);
    return result.append(u">").append(_text).append(u"</color>");
}

void Util::ShowToast(std::u16string_view _text) {
    Bridge::CallStatic("vesmor.talwick.emberlake.TW_Util", "ShowToast", {Bridge::Activity(), std::u16string(_text)});
}

Task Util::DelayFunc_Frame(int _frame, std::function<void()> _func) {
    for (; _frame > 0; --_frame) co_yield -1;
    if (_func) _func();
}

Task Util::DelayFunc_Time(float _time, bool _is_real_time, std::function<void()> _func) {
    // The start and every later check must read the same clock, so it is chosen once.
    const auto now = _is_real_time ? Clock::RealTime : Clock::Now;
    for (const Ramp wait(now(), _time); !wait.Done(now());) co_yield -1;
    if (_func) _func();
}

void Util::TimerStart() { m_timer = static_cast<float>(Clock::RealTime()); }

Task Util::FadeGroup(Ref<CanvasGroup> _group, float _from, float _to, float _time, std::function<void()> _func,
                     bool _is_real_time) {
    const auto now = _is_real_time ? Clock::RealTime : Clock::Now;
    // The group is tested again after each yield, because it may disappear while the coroutine is
    // suspended. The fade then stops early, but the callback still runs.
    for (const Ramp fade(now(), _time); _group && !fade.Done(now());) {
        _group->SetAlpha(Lerp(_from, _to, fade.Rate(now())));
        co_yield -1;
    }
    // The loop exits before applying the last step, so the exact end value is set here. With a
    // zero or finished duration this is what makes the change visible.
    if (_group) _group->SetAlpha(_to);
    if (_func) _func();
}

std::shared_ptr<Sprite> Util::CreateSprite(std::shared_ptr<Texture> _tex) { return Sprite::Whole(std::move(_tex)); }

std::shared_ptr<Sprite> Util::CreateSprite(std::shared_ptr<Texture> _tex, const Rect& _rect, Vec2 _pivot) {
    auto sprite = std::make_shared<Sprite>();
    sprite->Tex = std::move(_tex);
    sprite->Area = _rect;
    sprite->Pivot = _pivot;
    return sprite;
}

bool Util::IsCanvasScalerWidthOrHeight() {
    const Vec2 window = Device::WindowSize();
    return window.x / window.y < WIDE_SCREEN;
}

float Util::GetCanvasScalerScreenRate() {
    const Vec2 window = Device::WindowSize();
    // A 1280 x 960 window has a ratio of 1.33, so the width decides: 1280 / 1920 = 0.67. A 2400 x
    // 1080 window is wider than 16:9, and its height gives 1.
    return IsCanvasScalerWidthOrHeight() ? window.x / DEF_SCREEN_SIZE_W : window.y / DEF_SCREEN_SIZE_H;
}

float Util::GetDisplayWidthMM() { return Device::WindowSize().x / Device::Dpi() * INCH_CONV_MM; }
float Util::GetDisplayHeightMM() { return Device::WindowSize().y / Device::Dpi() * INCH_CONV_MM; }
// The window width cancels out, leaving _mm * dpi / 25.4: 10 mm at 254 dpi is 100 pixels.
float Util::GetDisplayPixelRequiredTargetSizeW(float _mm) { return _mm / GetDisplayWidthMM() * Device::WindowSize().x; }
float Util::GetDisplayPixelRequiredTargetSizeH(float _mm) {
    return _mm / GetDisplayHeightMM() * Device::WindowSize().y;
}

float Util::GetDisplayPixelRequiredTargetSize(float _mm) {
    return (GetDisplayPixelRequiredTargetSizeW(_mm) + GetDisplayPixelRequiredTargetSizeH(_mm)) / 2;
}

Vec2 Util::GetDisplayPixelRequiredTargetVector(float _mm) {
    return {GetDisplayPixelRequiredTargetSizeW(_mm), GetDisplayPixelRequiredTargetSizeH(_mm)};
}
