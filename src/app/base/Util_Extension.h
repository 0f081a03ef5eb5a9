#pragma once

#include <string_view>

#include "platform/object/Curve.h"
#include "platform/object/Types.h"

class Button;
class Graphic;
class MeshRenderer;
class RawImage;
class SpriteRenderer;
class Text;
class Transform;
class UIRect;

/// Small helpers for the runtime layer's interface and geometry classes.
namespace Util_Extension {

// Rectangles. Each function changes only what its name says.

void SetAnchoredPositionX(UIRect& _rect, float _x);
void SetAnchoredPositionY(UIRect& _rect, float _y);
void AddAnchoredPositionX(UIRect& _rect, float _x);
void AddAnchoredPositionY(UIRect& _rect, float _y);
void AddAnchoredPosition(UIRect& _rect, Vec2 _add);
void SetSizeDeltaW(UIRect& _rect, float _w);
void SetSizeDeltaH(UIRect& _rect, float _h);
void AddSizeDelta(UIRect& _rect, float _w, float _h);
/// Sets the distances inward from the parent's edges.
void SetOffset(UIRect& _rect, float _left, float _top, float _right, float _bottom);
/// Sets the chosen edges as offsets towards the upper right, so 75 inside the right edge is -75.
void SetOffset(UIRect& _rect, bool _is_left, float _left, bool _is_top, float _top, bool _is_right, float _right,
               bool _is_bottom, float _bottom);
void SetAnchorBoth(UIRect& _rect, Vec2 _anchor);
void SetPivotWithKeepPosition(UIRect& _rect, Vec2 _pivot);
/// Changes the pivot without moving the rectangle, allowing for its scale.
void SetPivotFixPosition(UIRect& _rect, Vec2 _pivot);
void SetAnchorWithKeepPosition(UIRect& _rect, Vec2 _min, Vec2 _max);
inline void SetAnchorWithKeepPosition(UIRect& _rect, Vec2 _both) { SetAnchorWithKeepPosition(_rect, _both, _both); }

// Positions and colours

void SetPositionXY(Transform& _place, Vec2 _pos);
void SetPositionY(Transform& _place, float _y);
void SetPositionZ(Transform& _place, float _z);
void SetLocalPositionZ(Transform& _place, float _z);
void SetAlpha(Graphic& _graphic, float _alpha);
void SetAlpha(SpriteRenderer& _renderer, float _alpha);
void SetColor(SpriteRenderer& _renderer, float _r, float _g, float _b);  ///< keeps the alpha
void SetColor(Graphic& _graphic, float _r, float _g, float _b);          ///< keeps the alpha
void SetColor(Graphic& _graphic, float _gray);                           ///< keeps the alpha
void SetColor(Graphic& _graphic, Color _color);
void SetColorNonAlpha(Graphic& _graphic, Color _color);
/// Enables or disables a button, and greys its target graphic while it is disabled.
void SetInteractable_Color(Button& _button, bool _interactable);
void Copy(RawImage& _image, const RawImage& _source);

// Texts

float GetTextWidth(const Text& _ctrl, std::u16string_view _text);
/// Fits the chosen sides of the rectangle to the text.
void UpdatePreferredSize(Text& _ctrl, bool _w_update, bool _h_update);
/// Like the above, but a side with its cancel flag set can only grow.
void UpdatePreferredSize(Text& _ctrl, bool _w_update, bool _h_update, bool _w_upd_cancel, bool _h_upd_cancel);
/// Like the above, but limited to a maximum size; 0 means no limit.
void UpdatePreferredSize(Text& _ctrl, bool _w_update, bool _h_update, float _w_max, float _h_max);

// Directions

bool ApproximatelyEqual(Vec2 _a, Vec2 _b);
inline bool ApproximatelyEqual(Vec2 _a, float _x, float _y) { return ApproximatelyEqual(_a, Vec2{_x, _y}); }
inline bool ApproximatelyZero(Vec2 _v) { return ApproximatelyEqual(_v, Vec2{}); }
/// Returns the unsigned angle between two vectors.
float AngleToRadian(Vec2 _a, Vec2 _b);
float AngleToDegree(Vec2 _a, Vec2 _b);
constexpr float Cross(Vec2 _a, Vec2 _b) { return _a.x * _b.y - _a.y * _b.x; }
/// Returns the angle between two vectors, negative if b lies to the left of a.
float AngleSignToRadian(Vec2 _a, Vec2 _b);
float AngleSignToDegree(Vec2 _a, Vec2 _b);
Vec2 RotateToRadian(Vec2 _v, float _radian);
Vec2 RotateToDegree(Vec2 _v, float _degree);
/// Returns the nearest of eight or four unit vectors. Zero stays zero.
Vec2 ConvertEightDirection(Vec2 _v);
Vec2 ConvertFourDirection(Vec2 _v);
/// Returns true if b lies inside a.
bool Overlaps_2(const Rect& _a, const Rect& _b);
/// Evaluates the curve at `_rate * _scale`. A time past 1 wraps around once.
float EvaluateRepeatCorrect(const Curve& _curve, float _rate, float _scale);

// Strings

/// Returns true if either text begins, or ends, with the other.
bool FastStartsWith(std::u16string_view _a, std::u16string_view _b);
bool FastEndsWith(std::u16string_view _a, std::u16string_view _b);

}  // namespace Util_Extension
