#pragma once

/// Sizes and columns of the save arrays, as the save files store them. The gaps are part of the format.

// User block
enum {
    USER_FIRST_PLAY = 0,
    USER_PLAY_TIME = 1,  // seconds
    USER_GOLD = 2,
    USER_MAP_ID = 6,
    USER_PLAYER_POS_X = 7,  // world units x USER_POS_INT_CONV
    USER_PLAYER_POS_Y = 8,
    USER_PLAYER_DIR = 9,
    USER_RIDER_ENABLE = 10,
    USER_RIDER_TYPE = 11,
    USER_RIDER_TYPE_RURO_PREV = 12,
    USER_RIDER_RURO_ENABLE = 13,  // always 0, like the next two; event flags unlock the vehicles
    USER_RIDER_DIDOZE_ENABLE = 14,
    USER_RIDER_DIDOZE_LV = 15,
    USER_RIDER_DEFAULT_RIDER = 16,
    USER_SAVE_SLOT_P = 17,  // SYS_SAVE_SLOT_P when the game was saved
    USER_REC_TOTAL_GOLD = 40,
    USER_DATA_SIZE = 50,
};
constexpr int USER_POS_INT_CONV = 100000;

// Inventory records. A stack's record is its master row; a quartz is one piece in any free record.
enum {
    ITEM_I_ID = 0,  // master row, -1 for an empty record
    ITEM_I_CNT = 1,
    ITEM_I_GET_ID = 1,  // quartz: the order in which pieces were obtained
    ITEM_I_NEW_FLG = 2,
    ITEM_I_LEVEL = 4,
    ITEM_I_EXP = 5,
    ITEM_I_LOCK = 6,
    ITEM_I_LEN = 10,
};
constexpr int ITEM_STACK_SIZE = 100;
constexpr int ITEM_QUARTZ_SIZE = 500;
constexpr int E_ITEM_TYPE_LEN = 6;

// Characters
enum {
    CHR_SH_LV = 0,
    CHR_SH_ENTRY = 1,   // has joined
    CHR_SH_ACTIVE = 2,  // gets experience and may be in the party
    CHR_SH_PARTY_LOCK = 3,
    CHR_SH_EQUIP_WPN = 4,
    CHR_SH_EQUIP_ARMR = 5,
    CHR_SH_EQUIP_RING = 6,
    CHR_SH_EQUIP_BOOTS = 7,
    CHR_SH_EQUIP_QUARTZ_HEAD = 8,  // five sockets, each with the record of its piece
    CHR_SH_LEN = 100,
};
constexpr int CHR_SH_EQUIP_QUARTZ_LEN = 5;
constexpr int CHR_SH_EQUIP_LEN = 4 + CHR_SH_EQUIP_QUARTZ_LEN;
constexpr int CHR_I_EXP = 0;  // within the level
constexpr int CHR_I_LEN = 10;

// Quests and stories share their rows
enum {
    QST_BY_RELEASE = 0,
    QST_BY_CLEAR = 1,
    QST_BY_REWARD = 2,
    QST_BY_NEW = 3,
    QST_BY_STROY_NEW = 4,
    QST_BY_LENGTH = 5,
};
constexpr int QST_LENGTH = 100;

// Dungeon run
enum {
    ROUGE_ENABLE = 0,
    ROUGE_STAGE_LEVEL = 1,
    ROUGE_AREA_ID = 2,
    ROUGE_TILE_ID = 3,      // the row of the floor's size
    ROUGE_SEED = 4,         // the floor's random seed
    ROUGE_NORMAL_GAME = 5,  // checksum of the game that the run returns to
    ROUGE_BOSS_ALIVE = 6,
    ROUGE_START_POS_X = 7,
    ROUGE_START_POS_Y = 8,
    ROUGE_NEXT_POS_X = 9,
    ROUGE_NEXT_POS_Y = 10,
    ROUGE_ENCNT_CNT = 11,
    ROGUE_BOSS_TBL = 12,
    ROGUE_BOSS_ID_1 = 13,
    ROGUE_SCORE_ENY = 18,
    ROGUE_SCORE_BOSS = 19,
    ROGUE_ESCAPE = 20,
    ROUGE_LENGTH = 21,
};
enum {
    ROUGE_OBJ_TYPE = 0,
    ROUGE_OBJ_ITEM_TYPE = 1,  // loot kind x 10 + loot level
    ROUGE_OBJ_POS_X = 2,
    ROUGE_OBJ_POS_Y = 3,
    ROUGE_OBJ_ALIVE = 4,
    ROUGE_OBJ_ID = 5,
    ROUGE_OBJ_LENGTH = 6,
};
constexpr int ROUGE_OBJ_LIMIT = 30;
enum {
    ROGUE_OBJ_TYPE_ITEM = 0,
    ROGUE_OBJ_TYPE_RARE_ITEM = 1,
    ROGUE_OBJ_TYPE_SKL = 2,
    ROGUE_OBJ_TYPE_ALY = 3,
    ROGUE_OBJ_TYPE_JOB = 4,
    ROGUE_OBJ_TYPE_CHANGE_JOB = 5,
    ROGUE_OBJ_TYPE_LENGTH = 6,
};

// Achievements
enum { ACHV_KIND_I_ENY_KILL = 0, ACHV_KIND_I_MAX_DMG = 1, ACHV_KIND_I_LENGTH = 2 };
enum {
    ACHV_KIND_BIT_GET_PSV = 0,
    ACHV_KIND_BIT_BUY_ITEM = 1,
    ACHV_KIND_BIT_STRENGTH = 2,
    ACHV_KIND_BIT_DATA_SIZE = 3,
};
constexpr int ACHV_KIND_BIT_LENGTH = 15;
constexpr int ACHV_CNT_LEN = 30;  // counted enemies, and counted skills
enum { ACHV_CNT_ID = 0, ACHV_CNT_VALUE = 1, ACHV_CNT_DATA_SIZE = 2 };

// Bit sets
constexpr int TRSR_DATA_SIZE = 20;
constexpr int MNSTR_DATA_SIZE = 10;
constexpr int CHR_SKL_LEN = 10;

// Settings
enum {
    SYS_FIRST_PLAY = 0,
    SYS_MOVE_TYPE = 1,
    SYS_PAD_TYPE = 2,
    SYS_TOUCH_HOLD = 3,
    SYS_LOCALE = 4,
    SYS_VIBRATION = 5,
    SYS_BGM_MUTE = 6,
    SYS_SE_MUTE = 7,
    SYS_BGM_VOLUME = 8,  // per cent
    SYS_SE_VOLUME = 9,
    SYS_BTL_SPD = 10,
    SYS_TALK_SPD = 11,
    SYS_MINIMAP_SIZE = 12,
    SYS_MINIMAP_ALPHA = 13,  // transparency in per cent
    SYS_PAD_ALPHA = 14,
    SYS_PAD_SIZE = 15,
    SYS_LOW_MODE = 16,
    SYS_TAP_EFFECT = 17,  // 0 shows it
    SYS_GUIDE_SHOW = 18,
    SYS_LOCALE_INIT = 19,  // 0 until the language has been taken from the device
    SYS_LOCALE_NEXT_PLAY_SET = 20,
    SYS_OP_SKIP_OK = 21,
    SYS_REVIEW_USED = 25,
    SYS_SAVE_SLOT_P = 27,  // the manual slot of the running game, 0 for none
    SYS_LAST_SLOT = 28,    // the slot that was saved or loaded last, 0 the autosave
    SYS_ROGUE_HIGHSCORE = 29,
    SYS_BILL_POINT_ENCOUNT = 43,  // battles won towards the next point
    SYS_BILL_POINT = 44,
    SYS_DATA_SIZE = 50,
};

// Slot summaries: row r describes private file r + 1
enum {
    SLOT_I_ACTIVE = 0,
    SLOT_I_MAP_ID = 1,
    SLOT_I_GOLD = 2,
    SLOT_I_ROGUE_LV = 3,
    SLOT_I_TIME = 4,
    SLOT_I_CLEAR = 5,
    SLOT_I_DATA_SIZE = 6,
};
enum { SLOT_CHR_ID = 0, SLOT_CHR_LEVEL = 1, SLOT_CHR_GLM_ID = 2, SLOT_CHR_DATA_SIZE = 3 };
constexpr int SLOT_LENGTH = 4;
constexpr int SLOT_CHR_LENGTH = 4;

// Box gacha
enum { GACHA_UTIL_TBL_ID = 0, GACHA_UTIL_RESET_TIME = 1, GACHA_UTIL_LEN = 20 };
constexpr int GACHA_TBL_SH_APPEARANCE_CNT = 0;
constexpr int GACHA_TBL_SH_LEN = 10;
constexpr int GACHA_TBL_ARRAY_SIZE = 30;
constexpr int GACHA_LIST_SH_STOCK = 0;
constexpr int GACHA_LIST_SH_LEN = 10;
constexpr int GACHA_LIST_ARRAY_SIZE = 1000;
constexpr int GACHA_LIST_ARRAY_SIZE_OLD = 100;
