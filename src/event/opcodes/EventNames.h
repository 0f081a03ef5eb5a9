#pragma once

/// The numbers of the opcodes, and the ranges they belong to: each from its _S up to, not including, its _E.
namespace EventNames {

enum eEventNames : int {
#define OPCODE(number, name, operands, rest) name = number,
#include "event/opcodes/Opcodes.inc"
#undef OPCODE
};

constexpr int EV_DEF_S = 0, EV_DEF_E = 100;
constexpr int EV_BGM_S = 100, EV_BGM_E = 200;
constexpr int EV_SE_S = 200, EV_SE_E = 300;
constexpr int EV_TALK_S = 300, EV_TALK_E = 500;
constexpr int EV_LOAD_S = 500, EV_LOAD_E = 700;
constexpr int EV_SELECT_S = 700, EV_SELECT_E = 800;
constexpr int EV_SYS_MES_S = 800, EV_SYS_MES_E = 900;
constexpr int EV_TELOP_S = 900, EV_TELOP_E = 1000;
constexpr int EV_FADE_S = 1000, EV_FADE_E = 1100;
constexpr int EV_CAM_S = 1100, EV_CAM_E = 1200;
constexpr int EV_C_S = 1200, EV_C_E = 2200;
constexpr int EV_MAP_S = 2200, EV_MAP_E = 3000;
constexpr int EV_PARTY_S = 3000, EV_PARTY_E = 3100;
constexpr int EV_BATTLE_S = 3100, EV_BATTLE_E = 3500;
constexpr int EV_DATA_S = 3500, EV_DATA_E = 4500;
constexpr int EV_PLAYER_S = 4500, EV_PLAYER_E = 5000;
constexpr int EV_JOB_S = 5000, EV_JOB_E = 5100;
constexpr int EV_MENU_S = 6000, EV_MENU_E = 6500;

}  // namespace EventNames
