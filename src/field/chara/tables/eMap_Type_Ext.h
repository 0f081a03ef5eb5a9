#pragma once

enum class eMap_Type : int;

/// What depends on the type of a map. Speeds are world units a second.
namespace eMap_Type_Ext {

float GetPlayerMoveSpdMax(eMap_Type _e);
float GetPlayerMoveSpdMin(eMap_Type _e);
float GetCameraZoom(eMap_Type _e);
float GetPlayerScale(eMap_Type _e);
/// Returns the scale of a picture that is `_plus` times larger than usual.
float GetPlayerScale(eMap_Type _e, float _plus);
constexpr bool IsSubPlayerShow(eMap_Type) { return false; }
bool IsStepSeEnable(eMap_Type _e);

}  // namespace eMap_Type_Ext
