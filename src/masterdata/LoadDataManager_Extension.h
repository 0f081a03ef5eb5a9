#pragma once

#include <string>
#include <string_view>

#include "masterdata/MasterEnums.h"

/// Names, icons and filter rules of what the static tables enumerate.
namespace LoadDataManager_Extension {

/// Returns -1 if there is no icon.
int GetIconID(eQuartz_Category _e);
/// Returns -1 if there is no icon.
int GetIconID(eQuartz_GetPlace _e);
const std::u16string& GetName(eQuartz_GetPlace _e);
const std::u16string& GetSortName(eItem_Sort _e);
std::u16string_view GetName(eConstant _e);
constexpr bool IsSortIncluding(eQuartz_Category _e) {
    return _e >= eQuartz_Category::Skill && _e < eQuartz_Category::Max;
}
constexpr bool IsSortIncluding(eQuartz_GetPlace _e) {
    return _e == eQuartz_GetPlace::Drop || (_e >= eQuartz_GetPlace::Treasure && _e <= eQuartz_GetPlace::Gacha);
}

}  // namespace LoadDataManager_Extension
