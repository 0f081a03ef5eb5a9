#pragma once

#include "platform/object/Types.h"

enum class eFixActionType : int;
enum class ePlayDir : int;
enum class eXmlType : int;

/// From a facing to its vector and to its animation on a sheet.
namespace eAnimDirExtension {

/// Returns a unit vector, or zero for a number that is no facing.
Vec2 GetVector(ePlayDir _dir);
inline Vec2 GetVector(int _dir) { return GetVector(static_cast<ePlayDir>(_dir)); }
int ConvertToAnimationNumber(ePlayDir _dir, eXmlType _xml_type, eFixActionType _action);

}  // namespace eAnimDirExtension
