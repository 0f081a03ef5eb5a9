/*
 * Implements helpers that adjust interface rectangles, colours and text boxes, and that compute
 * directions. Setters for one component read the present value and write it back with that
 * component replaced, so the others survive. Functions that keep a rectangle in place change its
 * pivot or anchors and then correct its anchored position by the resulting shift. The direction
 * functions rest on one unsigned angle, to which the signed variants add a side, and the eight-way
 * snapping uses the signed angle.
 */
#include "app/base/Util_Extension.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "app/base/Util.h"
#include "platform/device/Log.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/interface/Button.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"

namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float DEGREES = 180 / PI;
constexpr Color BUTTON_OFF = {200 / 255.f, 200 / 255.f, 200 / 255.f, 128 / 255.f};

/// Returns the new length of one side of a rectangle that is fitted to its text.
float FitSide(bool update, bool keep_larger, float max, float now, float preferred) {
    // With a present side of 120 and a preferred one of 80, keep_larger leaves 120, while
    // otherwise the side shrinks to 80. The limit is not applied to a side that is kept.
    if (!update || (keep_larger && now > preferred)) return now;
    return max > 0 ? std::min(preferred, max) : preferred;
}

/// Fits a rectangle to its text. The width is set first, because the height depends on it.
void Fit(Text& text, bool width, bool height, bool keep_width, bool keep_height, Vec2 max) {
    UIRect& rect = text.Place();
    const Vec2 now = rect.SizeDelta();
    // The text is measured just for the sides that are to change. The height call below reads the
    // rectangle's size again, so it preserves the width set here.
    Util_Extension::SetSizeDeltaW(rect, FitSide(width, keep_width, max.x, now.x, width ? text.PreferredWidth() : 0));
    Util_Extension::SetSizeDeltaH(rect,
                                  FitSide(height, keep_height, max.y, now.y, height ? text.PreferredHeight() : 0));
}

}  // namespace

namespace Util_Extension {

void SetAnchoredPositionX(UIRect& _rect, float _x) { _rect.SetAnchored({_x, _rect.Anchored().y}); }
void SetAnchoredPositionY(UIRect& _rect, float _y) { _rect.SetAnchored({_rect.Anchored().x, _y}); }
void AddAnchoredPositionX(UIRect& _rect, float _x) { AddAnchoredPosition(_rect, {_x, 0}); }
void AddAnchoredPositionY(UIRect& _rect, float _y) { AddAnchoredPosition(_rect, {0, _y}); }
void AddAnchoredPosition(UIRect& _rect, Vec2 _add) { _rect.SetAnchored(_rect.Anchored() + _add); }
void SetSizeDeltaW(UIRect& _rect, float _w) { _rect.SetSizeDelta({_w, _rect.SizeDelta().y}); }
void SetSizeDeltaH(UIRect& _rect, float _h) { _rect.SetSizeDelta({_rect.SizeDelta().x, _h}); }
void AddSizeDelta(UIRect& _rect, float _w, float _h) { _rect.SetSizeDelta(_rect.SizeDelta() + Vec2{_w, _h}); }

void SetOffset(UIRect& _rect, float _left, float _top, float _right, float _bottom) {
    // Right and top are negated because offsets count towards the upper right: 75 inside the right
    // edge is stored as -75.
    _rect.SetOffsets({_left, _bottom}, {-_right, -_top});
}

void SetOffset(UIRect& _rect, bool _is_left, float _left, bool _is_top, float _top, bool _is_right, float _right,
               bool _is_bottom, float _bottom) {
    // Starts from the present offsets, so edges that are not chosen stay. Unlike the overload
    // above, the values are stored without a change of sign.
    Vec2 min = _rect.OffsetMin(), max = _rect.OffsetMax();
    if (_is_left) min.x = _left;
    if (_is_bottom) min.y = _bottom;
    if (_is_right) max.x = _right;
    if (_is_top) max.y = _top;
    _rect.SetOffsets(min, max);
}

void SetAnchorBoth(UIRect& _rect, Vec2 _anchor) { _rect.SetAnchors(_anchor, _anchor); }

void SetPivotWithKeepPosition(UIRect& _rect, Vec2 _pivot) {
    const Vec2 moved = _pivot - _rect.Pivot();
    _rect.SetPivot(_pivot);
    // Makes up for the pivot's shift within the rectangle: going from 0.5 to 0 at a width of 200
    // moves the anchored position by -100. Scale is ignored here, unlike in SetPivotFixPosition.
    AddAnchoredPosition(_rect, moved * _rect.SizeDelta());
}

void SetPivotFixPosition(UIRect& _rect, Vec2 _pivot) {
    if (ApproximatelyEqual(_rect.Pivot(), _pivot)) return;
    // The difference must be taken before SetPivot overwrites the old pivot.
    const Vec2 moved = _pivot - _rect.Pivot();
    _rect.SetPivot(_pivot);
    // The shift grows with the object's scale: -0.5 at width 200 and scale 2 gives -200.
    AddAnchoredPosition(_rect, moved * _rect.SizeDelta() * _rect.Owner().Place.Scale().xy());
}

void SetAnchorWithKeepPosition(UIRect& _rect, Vec2 _min, Vec2 _max) {
    const UIRect* parent = _rect.ParentRect();
    // Anchors are fractions of the parent's size, so without a parent the rectangle is left
    // unchanged.
    if (!parent) {
        Log::Line("nullreferenceexception: Parent cannot find.");
        return;
    }
    // Measures how far each anchor moves in the parent's units. This must come before SetAnchors,
    // which overwrites the old anchors.
    const Vec2 min = (_min - _rect.AnchorMin()) * parent->Size(), max = (_max - _rect.AnchorMax()) * parent->Size();
    _rect.SetAnchors(_min, _max);
    _rect.SetSizeDelta(_rect.SizeDelta() + min - max);
    // In a parent 400 wide, take a side of 100 with both anchors at 0 and pivot 0.5. Moving the
    // right anchor to 1 gives min 0 and max 400, so the size delta becomes -300 and the anchored
    // position moves by -200. The left edge, right edge and width stay as they were.
    AddAnchoredPosition(_rect, -(max * _rect.Pivot() + min * (Vec2{1, 1} - _rect.Pivot())));
}

void SetPositionXY(Transform& _place, Vec2 _pos) { _place.SetWorld({_pos, _place.World().z}); }
void SetPositionY(Transform& _place, float _y) { SetPositionXY(_place, {_place.World().x, _y}); }
void SetPositionZ(Transform& _place, float _z) { _place.SetWorld({_place.World().xy(), _z}); }
void SetLocalPositionZ(Transform& _place, float _z) { _place.SetLocal({_place.Local().xy(), _z}); }

void SetAlpha(Graphic& _graphic, float _alpha) { _graphic.SetColor(_graphic.GetColor().WithAlpha(_alpha)); }
void SetAlpha(SpriteRenderer& _renderer, float _alpha) { _renderer.Tint.a = _alpha; }
void SetColor(SpriteRenderer& _renderer, float _r, float _g, float _b) {
    _renderer.Tint = {_r, _g, _b, _renderer.Tint.a};
}
// The alpha of 1 is a filler, which SetColorNonAlpha replaces with the graphic's present alpha.
void SetColor(Graphic& _graphic, float _r, float _g, float _b) { SetColorNonAlpha(_graphic, {_r, _g, _b, 1}); }
void SetColor(Graphic& _graphic, float _gray) { SetColor(_graphic, _gray, _gray, _gray); }
void SetColor(Graphic& _graphic, Color _color) { _graphic.SetColor(_color); }
void SetColorNonAlpha(Graphic& _graphic, Color _color) { _graphic.SetColor(_color.WithAlpha(_graphic.GetColor().a)); }

void SetInteractable_Color(Button& _button, bool _interactable) {
    // The graphic alone shows the state.
    _button.DisabledColor = _button.NormalColor;
    _button.Interactable = _interactable;
    // A button without a target graphic still changes its state, but shows no grey.
    if (_button.TargetGraphic) _button.TargetGraphic->SetColor(_interactable ? _button.NormalColor : BUTTON_OFF);
}

void Copy(RawImage& _image, const RawImage& _source) {
    _image.SetTexture(_source.MainTexture());
    _image.SetTexRect(_source.TexRect());
    _image.SetColor(_source.GetColor());
}

float GetTextWidth(const Text& _ctrl, std::u16string_view _text) { return _ctrl.PreferredWidth(_text); }

void UpdatePreferredSize(Text& _ctrl, bool _w_update, bool _h_update) {
    // The zero maximum means that neither side is limited.
    Fit(_ctrl, _w_update, _h_update, false, false, {});
}

void UpdatePreferredSize(Text& _ctrl, bool _w_update, bool _h_update, bool _w_upd_cancel, bool _h_upd_cancel) {
    Fit(_ctrl, _w_update, _h_update, _w_upd_cancel, _h_upd_cancel, {});
}

void UpdatePreferredSize(Text& _ctrl, bool _w_update, bool _h_update, float _w_max, float _h_max) {
    Fit(_ctrl, _w_update, _h_update, false, false, {_w_max, _h_max});
}

bool ApproximatelyEqual(Vec2 _a, Vec2 _b) {
    return Util::ApproximatelyEqual(_a.x, _b.x) && Util::ApproximatelyEqual(_a.y, _b.y);
}

float AngleToRadian(Vec2 _a, Vec2 _b) {
    // A zero vector counts as length 1 to avoid a division by zero. The cosine is then 0, so the
    // angle to a zero vector comes out as a right angle.
    const auto length = [](Vec2 v) { return v.Length() > 0 ? v.Length() : 1; };
    const float cosine = (_a.x * _b.x + _a.y * _b.y) / (length(_a) * length(_b));
    return cosine < -1 || cosine > 1 ? 0 : std::acos(cosine);
}

float AngleToDegree(Vec2 _a, Vec2 _b) { return AngleToRadian(_a, _b) * DEGREES; }
// From (1, 0) to (0, 1) the cross product is 1, so the result is -PI / 2. Parallel vectors have a
// cross product of 0 and take the positive branch.
float AngleSignToRadian(Vec2 _a, Vec2 _b) { return Cross(_a, _b) > 0 ? -AngleToRadian(_a, _b) : AngleToRadian(_a, _b); }
float AngleSignToDegree(Vec2 _a, Vec2 _b) { return AngleSignToRadian(_a, _b) * DEGREES; }

Vec2 RotateToRadian(Vec2 _v, float _radian) {
    const float sine = std::sin(_radian), cosine = std::cos(_radian);
    // Positive angles turn anticlockwise: (1, 0) turned by PI / 2 becomes (0, 1).
    return {_v.x * cosine - _v.y * sine, _v.x * sine + _v.y * cosine};
}

// DEGREES is the number of degrees in a radian, so dividing by it converts back.
Vec2 RotateToDegree(Vec2 _v, float _degree) { return RotateToRadian(_v, _degree / DEGREES); }

Vec2 ConvertEightDirection(Vec2 _v) {
    // A zero vector has no direction, and its angle would otherwise select a sector.
    if (ApproximatelyZero(_v)) return {};
    static constexpr Vec2 DOWN = {0, -1};
    // Anticlockwise, starting with down
    static constexpr Vec2 DIRECTIONS[] = {DOWN,   Util::UnitVector2RightDown(), {1, 0},  Util::UnitVector2RightUp(),
                                          {0, 1}, Util::UnitVector2LeftUp(),    {-1, 0}, Util::UnitVector2LeftDown()};
    // An angle on a border belongs to the sector before it.
    const int sector = static_cast<int>(std::ceil(AngleSignToRadian(_v, DOWN) / (PI / 4) - 0.5f));
    // Sectors left of down are negative, and adding 8 makes them valid indexes. For (-1, 0) the
    // angle is -PI / 2, the sector is ceil(-2.5) = -2, and index 6 is left. For (1, 0) the sector
    // is 2, which is right.
    return DIRECTIONS[(sector + 8) % 8];
}

Vec2 ConvertFourDirection(Vec2 _v) {
    if (ApproximatelyZero(_v)) return {};
    // A diagonal tie goes to the horizontal: (3, -3) becomes (1, 0).
    if (std::abs(_v.x) >= std::abs(_v.y)) return {_v.x >= 0 ? 1.f : -1.f, 0};
    return {0, _v.y >= 0 ? 1.f : -1.f};
}

bool Overlaps_2(const Rect& _a, const Rect& _b) {
    // Testing two opposite corners is enough for upright rectangles. A partial overlap returns
    // false, despite the name.
    return _a.Contains({_b.x, _b.y}) && _a.Contains({_b.Right(), _b.Top()});
}

float EvaluateRepeatCorrect(const Curve& _curve, float _rate, float _scale) {
    const float time = _rate * _scale;
    // Rate 0.5 with scale 2.5 gives 1.25, which is read at 0.25. Exactly 1 is not wrapped, so the
    // curve's end can be reached, and 2.5 is read at 1.5.
    return _curve.At(time > 1 ? time - 1 : time);
}

// An empty text begins and ends every text, so either function returns true if one argument is
// empty.
bool FastStartsWith(std::u16string_view _a, std::u16string_view _b) { return _a.starts_with(_b) || _b.starts_with(_a); }
bool FastEndsWith(std::u16string_view _a, std::u16string_view _b) { return _a.ends_with(_b) || _b.ends_with(_a); }

}  // namespace Util_Extension
