/*
 * Collects limits, tuning values, names and colours as compile-time constants, so including the
 * header is all that is needed to use them. Effects, sounds, music and flags are each numbered
 * separately, and the same number in two groups means different things. Within a group, some names
 * share a value without being tied together, such as EFF_LAST_BOSS_DEAD and
 * EFF_LAST_BOSS_STAGING_1, both 415. Before changing a number, look for its other names and for
 * lists that repeat it as a literal.
 */
#pragma once

#include <array>

#include "platform/object/Types.h"

/// Constants shared by the whole game. Tables, scripts and saves use the same values.
namespace ConstantName {

// Limits of the save state and party
constexpr int GOLD_MAX = 99999999;
constexpr int GEM_MAX = 9999999;
// This is 999 hours, 59 minutes and 59 seconds: 3596400 + 3540 + 59.
constexpr int PLAY_TIME_MAX = 3599999;  // seconds
constexpr int ROGUE_SCORE_TOTAL_MAX = 9999999;
constexpr int ROGUE_SCORE_BOSS_MAX = 100000;
constexpr int CHR_MAX_LEN = 16;    // characters
constexpr int PARTY_MAX_LEN = 12;  // party members
constexpr int BATTLE_MAX_LEN = 4;  // fighting members
constexpr int PSV_LEN = 5;         // passive slots of a character
constexpr int SKL_USE_LEN = 4;
constexpr int CHR_LV_MAX = 99;
constexpr int CHR_HP_MAX = 99999;
constexpr int CHR_SP_MAX = 999;
constexpr int CHR_SP_LIMIT_MAX_DEFAULT = 100;
constexpr int CHR_PHYSICAL_MAX = 9999;
constexpr int CHR_AT_MAX = 9999;
constexpr int CHR_DF_MAX = 9999;
constexpr int CHR_SPD_MAX = 9999;
constexpr int CHR_SPLIT_MAX = 100;
constexpr int CHR_DODGE_MAX = 100;
constexpr int CHR_CR_MAX = 100;
constexpr int CHR_CR_AT_MAX = 999;
constexpr int CHR_STAMINA_MAX = 100;
constexpr int CHR_RST_MAX = 100;
constexpr int ENY_HP_MAX = 99999;

// Points
constexpr int BILL_FREE_GET_POINT = 1;            // points per grant
constexpr int BILL_FREE_GET_POINT_BTL_COUNT = 3;  // won battles per grant

// Maps and scripts
constexpr const char16_t* MAP_FIRST_NAME = u"T00_A_風の国_風下の里";  // where a new game starts
// Follows MAP_FIRST_NAME, so moving the start of the game moves both.
constexpr const char16_t* MAP_FIRST_NAME_OP_SKIP = MAP_FIRST_NAME;
constexpr const char16_t* MAP_TEST_NAME = u"A00_TEST_TOWN";
constexpr int MAP_WORLD_MAP_ID = 1;
constexpr const char16_t* BTL_EV_NAME = u"ev_battle";  // event file of the battles
constexpr const char16_t* EV_LAST_BOSS_TALK = u"EV_TALK_LAST_BOSS";
constexpr const char16_t* EV_LAST_BOSS_BTL_END_TALK = u"EV_TALK_LAST_BOSS_BTL_END";

// Battle tuning
constexpr int SPD_ADD_GUARD = 1000000;
// The gaps between these values are far wider than CHR_SPD_MAX: 9999 + 500000 is 509999, still
// below SPD_ADD_GUARD with no speed at all. Keep them so if the speed limit grows.
constexpr int SPD_ADD_SKL_FIRST = 500000;
constexpr int SPD_ADD_SKL_LAST = -500000;
constexpr int SPD_ADD_END = -2000000;
constexpr int SPD_CHECK_MIN_DEF = -5000000;
// Lies between SPD_CHECK_MIN_DEF and the range that the SPD_ADD values reach: even SPD_ADD_END and
// SPD_ADD_SKL_LAST together give only -2500000. Keep this order, or the starting value can no
// longer be told from a real one.
constexpr int SPD_CHECK_END = -4500000;
constexpr float TURN_PROC_COUNTER_MIN_DEF = -10000.0f;
// Has to stay above TURN_PROC_COUNTER_MIN_DEF, like the pair of speed limits before it.
constexpr float TURN_PROC_COUNTER_CHECK_END = -5000.0f;
constexpr int ENC_TBL_LAST_BOSS = 146;  // encounter table of the last boss
constexpr int ENY_ID_DEAD_CANCEL = 169;
constexpr int ENY_ID_TOP_ORDER_CANCEL_0 = 170;
constexpr int ENY_ID_TOP_ORDER_CANCEL_1 = 171;
constexpr int ENY_ID_TOP_ORDER_CANCEL_2 = 172;
constexpr int ENY_ID_TOP_ORDER_CANCEL_3 = 173;
// Repeats the value of ENY_ID_TOP_ORDER_CANCEL_0 as a literal, so a new id has to be entered in
// both places.
constexpr std::array<int, 1> ENY_ID_DEAD_SKIP = {170};
constexpr int BUFF_CURSE_VALUE = 75;
constexpr int ALY_MOTION_WAIT = 0;
constexpr int ALY_MOTION_DMG = 1;
constexpr int ALY_MOTION_DOWN = 2;
constexpr int ALY_MOTION_ATK_PREV = 3;
constexpr int ALY_MOTION_ATK_BACK = 4;
constexpr int ALY_MOTION_ATK_NORMAL = 5;
constexpr int ALY_MOTION_ATK_SPECIAL = 6;
constexpr int ALY_MOTION_ATK_SUPPORT = 7;
// These numbers overlap with the ALY_MOTION ones but do not match them: 4 is ENY_MOTION_ATK here
// and ALY_MOTION_ATK_BACK there.
constexpr int ENY_MOTION_DMG = 1;
constexpr int ENY_MOTION_DEAD = 2;
constexpr int ENY_MOTION_ATK = 4;
constexpr int ENY_MOTION_ATK_SUB = 6;
constexpr int ENY_MOTION_ATK_SUPPORT = 7;

// Effect numbers
constexpr int EFF_PSV_ACTIVE_ID = 1;
constexpr int EFF_BUF_FAINT = 140;
constexpr int EFF_BUF_SLEEP = 141;
constexpr int EFF_BUF_BLIND = 142;
constexpr int EFF_BUF_SILENCE = 143;
constexpr int EFF_BUF_POISON = 144;
// Stands outside the run from 140 to 149, as do the two AUTO effects below, so these numbers
// cannot be worked out by counting on from the first.
constexpr int EFF_BUF_BOMB = 131;
constexpr int EFF_BUF_LIGHT = 146;
constexpr int EFF_BUF_FIRE = 147;
constexpr int EFF_BUF_ICE = 148;
constexpr int EFF_BUF_CURSE = 149;
constexpr int EFF_BUF_AUTO_HEAL = 106;
constexpr int EFF_BUF_AUTO_REVIVAL = 108;
constexpr int EFF_CR_NORMAL = 133;
constexpr int EFF_CR_GROUND = 134;
constexpr int EFF_CR_WATER = 135;
constexpr int EFF_CR_FIRE = 136;
constexpr int EFF_CR_WIND = 137;
constexpr int EFF_LEARN = 150;
constexpr int EFF_LEARN_MOVE = 151;
constexpr int EFF_LAST_BOSS_DEAD = 415;
constexpr int EFF_LAST_BOSS_DEAD_WAIT = 416;
constexpr int EFF_LAST_BOSS_STAGING_1 = 415;
constexpr int EFF_LAST_BOSS_STAGING_2 = 416;
constexpr int EFF_LAST_BOSS_STAGING_3 = 417;
constexpr int EFF_ENY_CHANGE = 391;
constexpr int EFF_STACK_FIRE = 238;
constexpr int EFF_STACK_ICE = 241;
constexpr int EFF_STACK_LIGHT = 244;
constexpr int EFF_STACK_CURSE = 247;
constexpr int EFF_ENCNT = 290;
constexpr int ICON_GUARD = 99;
constexpr int ICON_QST = 56;
constexpr int BGM_RURO = 15;
constexpr int BGM_LAST_BOSS = 8;
// Equals BgmNames::FIRST_JINGLE, so it becomes "jingle00", while BGM_LAST_BOSS becomes "bgm08".
constexpr int JINGLE_RESULT = 1000;
// Effects 0, 1 and 96 have built-in paths in SeNames::GetResPath. A new number for one of them
// needs a path there, or it will no longer sound before the download.
constexpr int SE_CURSOR_CONFIRM = 0;
constexpr int SE_CANCEL = 1;
constexpr int SE_CHANGE = 2;
constexpr int SE_BUY_SELL = 3;
constexpr int SE_STRENGTH = 4;
constexpr int SE_GET_REWARD = 5;
constexpr int SE_SAVE_COMPLETE = 6;
constexpr int SE_QUEST_NOTIFICATION = 7;
constexpr int SE_LEVEL_UP = 8;
constexpr int SE_CURSOR_MOVE = 96;
// Shares its number with SE_CURSOR_MOVE, so AudioManager spaces the two as one sound: either is
// dropped if it follows the other within 0.06 s.
constexpr int SE_TALK = 96;
constexpr int SE_SKL_LEARN = 94;
constexpr int SE_QUEST_ENY = 98;
constexpr int SE_DELTA = 129;
// AudioManager lists 9 and 10 in SE_VARIED as literals; with another number, steps would lose
// their changing variants.
constexpr int WALK_SE = 9;
constexpr float WALK_SE_INTERVAL = 0.7f;  // seconds
constexpr int RUN_SE = 10;
// Both step intervals are well above AudioManager's SE_APART, so regular steps are not dropped as
// too close.
constexpr float RUN_SE_INTERVAL = 0.3f;  // seconds
constexpr int SE_ENCNT = 11;
constexpr int SE_BTL_ALY_ACT = 12;
constexpr int SE_BTL_ENY_ACT = 13;
// Has the same number as SE_CANCEL, and SE_AUTO_ON the same as SE_CHANGE, so a new file for one
// changes the other.
constexpr int SE_AUTO_OFF = 1;
constexpr int SE_AUTO_ON = 2;
constexpr int SE_ENY_DEAD = 47;
constexpr int SE_CURE = 91;
constexpr int SE_RURO = 88;
constexpr int SE_DIDOZE = 127;
constexpr int SE_RIKU = 110;
constexpr int SE_LAST_BOSS = 97;
// Holds plain numbers, so renumbering one of these effects above means changing it here as well.
constexpr std::array<int, 11> SE_SKIP_VIBRATION = {0, 1, 2, 3, 4, 5,
                                                   6, 7, 8, 9, 96};  // effects that never shake the device

// Event flags with a fixed meaning
constexpr int FLG_OPENING = 1;
constexpr int FLG_GAME_CLEAR = 450;
constexpr int FLG_ADVERT_ADD = 451;
constexpr int FLG_UNKNOWN_CHR_NAME = 460;
constexpr int FLG_WINA_JOIN = 646;
constexpr int FLG_RIDER_DIDOZE = 200;
constexpr int FLG_RIDER_DIDOZE_LV1 = 201;
constexpr int FLG_RIDER_DIDOZE_LV2 = 202;
constexpr int FLG_RIDER_DIDOZE_LV3 = 203;
constexpr int FLG_RIDER_RURO = 204;
constexpr int FLG_QUARTZ_RELEASE_EQUIP = 470;
constexpr int FLG_QUARTZ_RELEASE_ENFORCE = 471;
constexpr std::array<int, 3> FLG_QUARTZ_RELEASE_SLOT = {472, 473, 474};
// These ids are counted apart from the flags: 1000 is also FLG_ROGUE_EXIT and 1050 also
// FLG_BTL_SKIP_RESULT.
constexpr int ROGUE_NPC_ID_EXIT = 1000, ROGUE_NPC_ID_BOSS = 1050;
constexpr int FLG_ROGUE_EXIT = 1000;
constexpr int FLG_ROGUE_BOSS_ALIVE = 1001;
constexpr int FLG_ROGUE_BOSS_DEAD = 1002;
constexpr int FLG_ROGUE_FIRST_CLEAR = 1042;
constexpr int FLG_ROGUE_CLEAR_LOG = 1043;
constexpr int FLG_ROGUE_DEFEAT = 1044;  // the floor's start script has a word to say on it
constexpr int FLG_TUTO_BTL = 1020;
constexpr int FLG_TUTO_QUARTZ_EQP = 1021;
constexpr int FLG_TUTO_QUARTZ_ENFORCE = 1022;
constexpr int FLG_TUTO_BTL_HYP = 1027;
constexpr int FLG_TUTO_QUARTZ_EQP_SEL_SLOT = 1200;
constexpr int FLG_TUTO_QUARTZ_EQP_EQP_WAIT = 1201;
constexpr int FLG_TUTO_QUARTZ_EQP_EQP_AFTER = 1202;
constexpr int FLG_TUTO_QUARTZ_EQP_BONUS_OPEN = 1203;
constexpr int FLG_TUTO_QUARTZ_EQP_BONUS_CLOSE = 1204;
constexpr int FLG_TUTO_QUARTZ_EQP_ENFORCE_FIN = 1205;
constexpr int FLG_TUTO_QUARTZ_ENFORCE_PROC_1 = 1210;
constexpr int FLG_TUTO_QUARTZ_ENFORCE_FIN = 1211;
constexpr int FLG_CANCEL_AUTO_SAVE = 1030;
constexpr int FLG_CANCEL_ESCAPE = 1031;
constexpr int FLG_CANCEL_WARP = 1032;
constexpr int FLG_CANCEL_EDIT = 1034;
constexpr int FLG_CANCEL_PARTY_EDIT = 1035;
constexpr int FLG_CANCEL_ENCNT = 1039;
constexpr int FLG_BTL_GAMEOVER_SKIP = 1038;
constexpr int FLG_BTL_HYP_AFTER = 1041;
constexpr int FLG_BTL_SKIP_RESULT = 1050;
constexpr int FLG_BTL_ALY_ENTRY = 1100;
// First flag of a range that runs from 1100 to 1199 and includes FLG_BTL_ALY_ENTRY. Going one
// further would touch 1200, which is FLG_TUTO_QUARTZ_EQP_SEL_SLOT.
constexpr int FLG_BTL_START = 1100;
constexpr int FLG_BTL_END = 1200;  // exclusive

constexpr const char16_t* APP_ID = u"emberlake";                          // identifies the game in support mail
constexpr const char* STORE_ADDRESS = "https://emberlake.example/store";  // for players who want to review the game

// Notification delays in seconds
constexpr int NOTIFICATION_TIME_1 = 259200;
// In days of 86400 seconds, the three delays are 3, 7 and 31.
constexpr int NOTIFICATION_TIME_2 = 604800;
constexpr int NOTIFICATION_TIME_3 = 2678400;

constexpr int GetSE_Cursor(bool _is_move) { return _is_move ? SE_CURSOR_MOVE : SE_CURSOR_CONFIRM; }
// The divisor must be a float: 200 / 255.f is about 0.78, but 200 / 255 would be 0.
constexpr Color GetColor_LightGreen() { return {200 / 255.f, 1, 60 / 255.f, 1}; }
constexpr Color GetTextColor_Default() { return {242 / 255.f, 231 / 255.f, 224 / 255.f, 1}; }
constexpr Color GetTextColor_Gray() { return {150 / 255.f, 150 / 255.f, 150 / 255.f, 1}; }

}  // namespace ConstantName
