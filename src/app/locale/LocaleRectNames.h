#pragma once

#include "app/locale/eLocaleLanguage.h"
#include "platform/object/Types.h"

/// Interface rectangles that differ between Japanese and the other languages, by id.
namespace LocaleRectNames {

constexpr int MENU_CHARA_EQU_HEADER_ID = 0;
constexpr int UTIL_BACK_BTN_ID = 1;
constexpr int MENU_TOP_SYS_SEL_BTN_ID = 2;
constexpr int MENU_MONSTER_PLACE_ID = 3;
constexpr int MENU_MONSTER_SPLIT_1_ID = 4;
constexpr int MENU_MONSTER_PLACE_ROOT_ID = 5;
constexpr int MENU_STR_HEADER_ID = 6;
constexpr int MAP_RIDER_BTN_ID = 7;
constexpr int MAP_JOB_CONFIRM_BTN_ID = 8;

/// Values that an entry leaves out are (0, 0).
struct sRect {
    Vec2 m_pos{}, m_size{}, m_anchor_min{}, m_anchor_max{}, m_pivot{};
};
const sRect& GetLocaleRect(int _id, eLocaleLanguage _language);

}  // namespace LocaleRectNames
