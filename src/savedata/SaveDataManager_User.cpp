/*
 * Holds the player's own state in m_user_i: play time, gold, map, position, direction and mount.
 * Time and gold are kept between 0 and their maximum, and positions are stored as scaled whole
 * numbers. Whether a mount is released, and its level, is not kept there but in event flags,
 * written through the EventManager and read with IsFlg. The text methods fill the numbers into
 * localized patterns.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

using namespace ConstantName;

namespace {

// Each level has its own flag, directly after FLG_RIDER_DIDOZE. Raising this number claims the
// flag ids that follow.
constexpr int DIDOZE_LV_MAX = 3;

/// Adds in 64 bits and clamps, since scripts may add any number.
int AddClamped(int _val, int _add, int _max) {
    return static_cast<int>(std::clamp<int64_t>(int64_t{_val} + _add, 0, _max));
}

std::u16string TwoDigits(int _val) { return (_val < 10 ? u"0" : u"") + Util::ToText(_val); }

}  // namespace

// With _is_carry_over, play time and gold survive into the new game. The total of earned gold
// isn't touched in either case.
void SaveDataManager::User_Initialize(bool _is_carry_over) {
    if (!_is_carry_over) m_user_i[USER_PLAY_TIME] = m_user_i[USER_GOLD] = 0;
    // 0 could be a real map or rider, so -1 is used for not set.
    m_user_i[USER_MAP_ID] = m_user_i[USER_RIDER_DEFAULT_RIDER] = -1;
    for (const int index : {USER_PLAYER_POS_X, USER_PLAYER_POS_Y, USER_PLAYER_DIR, USER_RIDER_ENABLE, USER_RIDER_TYPE,
                            USER_RIDER_RURO_ENABLE, USER_RIDER_DIDOZE_ENABLE, USER_RIDER_DIDOZE_LV}) {
        m_user_i[index] = 0;
    }
}

int SaveDataManager::User_GetPlayTime() const { return m_user_i[USER_PLAY_TIME]; }
void SaveDataManager::User_SetPlayTime(int _time) { m_user_i[USER_PLAY_TIME] = std::clamp(_time, 0, PLAY_TIME_MAX); }
void SaveDataManager::User_AddPlayTime(int _time) {
    m_user_i[USER_PLAY_TIME] = AddClamped(m_user_i[USER_PLAY_TIME], _time, PLAY_TIME_MAX);
}

std::u16string SaveDataManager::User_GetPlayTimeString() const { return User_GetPlayTimeString(User_GetPlayTime()); }
// Hours are written without padding, minutes and seconds with two digits: 3725 seconds give 1, 02
// and 05.
std::u16string SaveDataManager::User_GetPlayTimeString(int _time) {
    std::u16string text = LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_TIME_ID);
    text = Util::ReplaceText(text, u"【時】", Util::ToText(_time / 3600));
    text = Util::ReplaceText(text, u"【分】", TwoDigits(_time / 60 % 60));
    return Util::ReplaceText(text, u"【秒】", TwoDigits(_time % 60));
}

int SaveDataManager::User_GetGold() const { return m_user_i[USER_GOLD]; }
void SaveDataManager::User_SetGold(int _val) { m_user_i[USER_GOLD] = std::clamp(_val, 0, GOLD_MAX); }
void SaveDataManager::User_AddGold(int _val) {
    m_user_i[USER_GOLD] = AddClamped(m_user_i[USER_GOLD], _val, GOLD_MAX);
    // Only gains count towards the total, so spending never lowers it. A gain counts in full even
    // when the purse is nearly full: with room for 10, adding 100 raises the gold by 10 and the
    // total by 100.
    if (_val > 0) m_user_i[USER_REC_TOTAL_GOLD] = AddClamped(m_user_i[USER_REC_TOTAL_GOLD], _val, GOLD_MAX);
}
int SaveDataManager::User_GetTotalGold() const { return m_user_i[USER_REC_TOTAL_GOLD]; }
std::u16string SaveDataManager::User_GetGoldString() const {
    return Util::ReplaceText(LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_GOLD_FORMAT_ID), u"【金額】",
                             Util::ConvSeparator_1000(User_GetGold()));
}

int SaveDataManager::User_GetMapID() const { return m_user_i[USER_MAP_ID]; }
void SaveDataManager::User_SetMapID(int _id) { m_user_i[USER_MAP_ID] = _id; }

void SaveDataManager::User_SetPlayerData(std::u16string_view _map_name, Vec2 _pos, ePlayDir _dir) {
    User_SetMapID(LoadDataManager::Instance()->Map_GetIDFromRes(_map_name));
    User_SetPlayerPos(_pos);
    m_user_i[USER_PLAYER_DIR] = static_cast<int>(_dir);
}
// Rounded to the nearest step, since a plain cast would cut towards zero and shift the player a
// little on saving. User_GetPlayerPos divides by the same factor, so changing it would move the
// positions in existing saves.
void SaveDataManager::User_SetPlayerPos(Vec2 _pos) {
    m_user_i[USER_PLAYER_POS_X] = static_cast<int>(std::lround(_pos.x * USER_POS_INT_CONV));
    m_user_i[USER_PLAYER_POS_Y] = static_cast<int>(std::lround(_pos.y * USER_POS_INT_CONV));
}
Vec2 SaveDataManager::User_GetPlayerPos() const {
    return Vec2{static_cast<float>(m_user_i[USER_PLAYER_POS_X]), static_cast<float>(m_user_i[USER_PLAYER_POS_Y])} /
           USER_POS_INT_CONV;
}
ePlayDir SaveDataManager::User_GetPlayerDir() const { return static_cast<ePlayDir>(m_user_i[USER_PLAYER_DIR]); }

// When the mark is set, replaces the saved place with a fixed cell of a fixed map. The mark itself
// is not cleared here.
void SaveDataManager::User_OverwriteClearData() {
    if (!m_user_clear_overwrite) return;
    constexpr int MAP_ID = 77, COLUMN = 18, ROW = 20;
    User_SetMapID(MAP_ID);
    User_SetPlayerPos(Util_Game::ConvertGridToMapCoordinate(COLUMN, ROW));
    m_user_i[USER_PLAYER_DIR] = 0;
}

// The type is stored even when riding is switched off. User_GetRiderType hides it then and returns
// None.
void SaveDataManager::User_SetRiderEnable(bool _enable, eRider _e) {
    m_user_i[USER_RIDER_ENABLE] = _enable;
    m_user_i[USER_RIDER_TYPE] = static_cast<int>(_e);
}
bool SaveDataManager::User_IsRiderEnable() const { return m_user_i[USER_RIDER_ENABLE] == 1; }
eRider SaveDataManager::User_GetRiderType() const {
    return User_IsRiderEnable() ? static_cast<eRider>(m_user_i[USER_RIDER_TYPE]) : eRider::None;
}
void SaveDataManager::User_SetDefaultRider(eRider _rider) {
    m_user_i[USER_RIDER_DEFAULT_RIDER] = static_cast<int>(_rider);
}
eRider SaveDataManager::User_GetDefaultRider() const { return static_cast<eRider>(m_user_i[USER_RIDER_DEFAULT_RIDER]); }

void SaveDataManager::User_SetRuroRelease(bool _enable) {
    EventManager::Instance()->ms_EV_EF_SET(FLG_RIDER_RURO, _enable);
}
bool SaveDataManager::User_IsRuroRelease() const { return IsFlg(FLG_RIDER_RURO); }
void SaveDataManager::User_SetDidozeRelease(bool _enable) {
    EventManager::Instance()->ms_EV_EF_SET(FLG_RIDER_DIDOZE, _enable);
}
bool SaveDataManager::User_IsDidozeRelease() const { return IsFlg(FLG_RIDER_DIDOZE); }
void SaveDataManager::User_SetDidozeLevel(int _lv, bool _enable) {
    // Level 0 would hit FLG_RIDER_DIDOZE, the release flag itself, and a level above the maximum
    // would hit a flag beyond the level flags.
    if (_lv < 1 || _lv > DIDOZE_LV_MAX) return;
    EventManager::Instance()->ms_EV_EF_SET(FLG_RIDER_DIDOZE + _lv, _enable);
}
bool SaveDataManager::User_IsDidozeReleaseLevel(int _lv) const {
    return _lv >= 1 && _lv <= DIDOZE_LV_MAX && IsFlg(FLG_RIDER_DIDOZE + _lv);
}
int SaveDataManager::User_GetDidozeLevel() const {
    // Counts upwards until a level is missing, so levels 1 and 3 without 2 give 1. It ends at
    // DIDOZE_LV_MAX at the latest, because the check is false for anything above.
    int lv = 0;
    while (User_IsDidozeReleaseLevel(lv + 1)) ++lv;
    return lv;
}
