#pragma once

#include "app/locale/LocaleManager.h"
#include "platform/object/Types.h"

/// Font sizes and colours that the whole interface shares, by id.
namespace LocaleFontNames {

constexpr int UTIL_COLOR_BROWN_ID = 0;
constexpr int UTIL_COLOR_GRAY_ID = 1;
constexpr int UTIL_COLOR_RED_ID = 2;
constexpr int UTIL_COLOR_BLUE_ID = 3;
constexpr int UTIL_COLOR_YELLOW_ID = 4;
constexpr int UTIL_COLOR_GREEN_ID = 5;
constexpr int UTIL_COLOR_WHITE_ID = 6;
constexpr int UTIL_FONT_FLAVOR_SIZE_ID = 7;
constexpr int BTL_LOG_ALY_COLOR_ID = 8;
constexpr int BTL_LOG_ENY_COLOR_ID = 9;
constexpr int UTIL_COLOR_BLACK_ID = 10;
constexpr int QUARTZ_NODE_COLOR_ID = 11;

constexpr int GetLocaleFont_Size(int _id, eLocaleLanguage _language) {
    return _id != UTIL_FONT_FLAVOR_SIZE_ID ? 32 : _language == eLocaleLanguage::JP ? 30 : 28;
}
inline int GetLocaleFont_Size(int _id) { return GetLocaleFont_Size(_id, LocaleManager::m_now_language); }

/// Returns a colour, which is the same in every language, or white for an unknown id.
Color GetLocaleFont_Color(int _id);

}  // namespace LocaleFontNames
