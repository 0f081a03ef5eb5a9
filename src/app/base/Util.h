#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/FieldText.h"
#include "platform/object/Task.h"
#include "platform/object/Types.h"

class CanvasGroup;
class Sprite;
class Texture;

/// Small helpers that every part of the game uses. For binary fields see Util_Bytes.h.
namespace Util {

constexpr float DEF_SCREEN_SIZE_W = 1920, DEF_SCREEN_SIZE_H = 1080;
constexpr float INCH_CONV_MM = 25.4f;

// Ranges

constexpr float CalcPgRate(float _start, float _end, float _current) { return (_current - _start) / (_end - _start); }
/// Maps a value linearly from the range [_s_1, _e_1] to [_s_2, _e_2], without clamping.
constexpr float Map(float _val, float _s_1, float _e_1, float _s_2, float _e_2) {
    return (_val - _s_1) / (_e_1 - _s_1) * (_e_2 - _s_2) + _s_2;
}
constexpr Vec2 Map(float _val, float _s_1, float _e_1, Vec2 _s_2, Vec2 _e_2) {
    return _s_2 + (_e_2 - _s_2) * CalcPgRate(_s_1, _e_1, _val);
}
constexpr Vec3 Map(float _val, float _s_1, float _e_1, Vec3 _s_2, Vec3 _e_2) {
    return _s_2 + (_e_2 - _s_2) * CalcPgRate(_s_1, _e_1, _val);
}
template <class T>
constexpr T Map_Clamp(float _val, float _s_1, float _e_1, T _s_2, T _e_2) {
    return Map(_val < _s_1 ? _s_1 : _val > _e_1 ? _e_1 : _val, _s_1, _e_1, _s_2, _e_2);
}
/// Wraps a value: anything past one end becomes the other end.
template <class T>
constexpr T Clamp_Loop(T _val, T _min, T _max) {
    return _val < _min ? _max : _val > _max ? _min : _val;
}
/// Wraps a value and carries over the amount by which it passed the end.
constexpr int Clamp_Loop_Overflow(int _val, int _min, int _max) {
    const int length = _max - _min + 1;
    return _val < _min ? _val + length : _val > _max ? _val - length : _val;
}
/// Returns a value that rises from 0 to _len and falls back as _t grows.
float Pingpong(float _t, float _len);
/// Like Pingpong, but returns the previous value if the new one jumps by more than _corr_rate of the length.
float Pingpong_Corr(float _t, float _len, float _prev_val, float _corr_rate);
float Pingpong_Corr(float _t, float _min, float _len, float _prev_val, float _corr_rate);

constexpr float Epsilon() { return 1.1920929e-07f; }
constexpr bool ApproximatelyEqual(float _a, float _b) { return _a >= _b - Epsilon() && _a <= _b + Epsilon(); }
constexpr bool ApproximatelyEqual(Color _a, Color _b) {
    return ApproximatelyEqual(_a.r, _b.r) && ApproximatelyEqual(_a.g, _b.g) && ApproximatelyEqual(_a.b, _b.b) &&
           ApproximatelyEqual(_a.a, _b.a);
}

constexpr float UNIT_DIAGONAL = 0.70710678f;
constexpr Vec2 UnitVector2RightUp() { return {UNIT_DIAGONAL, UNIT_DIAGONAL}; }
constexpr Vec2 UnitVector2RightDown() { return {UNIT_DIAGONAL, -UNIT_DIAGONAL}; }
constexpr Vec2 UnitVector2LeftUp() { return {-UNIT_DIAGONAL, UNIT_DIAGONAL}; }
constexpr Vec2 UnitVector2LeftDown() { return {-UNIT_DIAGONAL, -UNIT_DIAGONAL}; }

// Bits of one word, or of a set of words (bit n is bit n & 31 of word n >> 5). For a table of sets, pass one row.
// Bits outside the set read as off and cannot be changed.

constexpr int BitOn(int _num, int _bit) { return static_cast<int>(static_cast<uint32_t>(_bit) | 1u << (_num & 31)); }
constexpr int BitOff(int _num, int _bit) {
    return static_cast<int>(static_cast<uint32_t>(_bit) & ~(1u << (_num & 31)));
}
constexpr int BitSwitch(int _num, int _bit) {
    return static_cast<int>(static_cast<uint32_t>(_bit) ^ 1u << (_num & 31));
}
constexpr bool BitCheck(int _num, int _bit) { return (static_cast<uint32_t>(_bit) >> (_num & 31) & 1u) != 0; }
void BitOn(int _num, std::span<int32_t> _bits);
void BitOff(int _num, std::span<int32_t> _bits);
void BitSwitch(int _num, std::span<int32_t> _bits);
bool BitCheck(int _num, std::span<const int32_t> _bits);
/// Tests a flag condition: 0 is always true, n is true if bit n is on, and -n if it is off.
bool CheckFlg(int _num, std::span<const int32_t> _flgs);
inline bool CheckFlg_PlusOnly(int _num, std::span<const int32_t> _flgs) { return BitCheck(_num, _flgs); }

// Texts

std::u16string ToText(int64_t _val);
/// Formats a number as "1,234,567". Numbers below 1,000, including all negative ones, get no commas.
std::u16string ConvSeparator_1000(int _val);
/// Replaces every occurrence of `_what`, such as the token "【値】".
std::u16string ReplaceText(std::u16string_view _text, std::u16string_view _what, std::u16string_view _with);
/// Turns "%r", the line break of tables and scripts, into "\n".
inline std::u16string ConvLineBreak(std::u16string_view _text) { return ReplaceText(_text, u"%r", u"\n"); }
std::u16string ConvColorText(std::u16string_view _text, Color _color);
/// Shows a short message at the bottom of the screen.
void ShowToast(std::u16string_view _text);

// Delayed calls; pass them to Component::Start

/// Calls `_func` after this many frames, or inside Start for 0 or less.
Task DelayFunc_Frame(int _frame, std::function<void()> _func);
Task DelayFunc_Time(float _time, bool _is_real_time, std::function<void()> _func);
/// Start marks for timing things in a debugger: real time and frame count.
inline float m_timer = 0;
inline int m_frame = 0;
void TimerStart();
/// Fades a group's alpha and then calls `_func`.
Task FadeGroup(Ref<CanvasGroup> _group, float _from, float _to, float _time, std::function<void()> _func = {},
               bool _is_real_time = false);

/// Returns the number of an enum's entries.
template <class E>
int GetEnumLength() {
    return static_cast<int>(EnumEntries(E{}).size());
}

/// Returns the array with a default element appended.
template <class T>
std::vector<T> ArrayAdd(std::vector<T> _array) {
    _array.emplace_back();
    return _array;
}
/// Returns the array without the element at _p, which must exist.
template <class T>
std::vector<T> ArrayRemoveAtIndex(std::vector<T> _array, int _p) {
    _array.erase(_array.begin() + _p);
    return _array;
}

/// Creates a sprite of the whole texture or of a rectangle of it, at 100 pixels per unit.
std::shared_ptr<Sprite> CreateSprite(std::shared_ptr<Texture> _tex);
std::shared_ptr<Sprite> CreateSprite(std::shared_ptr<Texture> _tex, const Rect& _rect, Vec2 _pivot = {0.5f, 0.5f});

// The screen

/// Returns true if the window is narrower than 16:9, so that its width decides the interface's scale.
bool IsCanvasScalerWidthOrHeight();
float GetCanvasScalerScreenRate();
float GetDisplayWidthMM();
float GetDisplayHeightMM();
// These convert millimetres on the display to pixels.
float GetDisplayPixelRequiredTargetSizeW(float _mm);
float GetDisplayPixelRequiredTargetSizeH(float _mm);
float GetDisplayPixelRequiredTargetSize(float _mm);
Vec2 GetDisplayPixelRequiredTargetVector(float _mm);

}  // namespace Util
