/*
 * Forces the saved numbers into ranges that the game's rules can work with. Tables of sRange name
 * a column and its limits, and Clamp applies a table to a row. Priv_BringIntoRange covers one
 * game: user, items, characters, run and party; Share_BringIntoRange covers the system settings.
 * What clamping cannot mend, such as an unknown area or character id, is replaced instead.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "savedata/SaveDataManager.h"

using namespace ConstantName;

namespace {

// Far above what playing reaches, and far enough below the end of an int that no rule overflows.
constexpr int COUNT_MAX = 99999999, FLOOR_MAX = 9999, CELL_MAX = 9999;
// The division comes first and drops the rest: 9999 / 4 = 2499, which is then scaled like the
// saved position.
constexpr int POS_MAX = CELL_MAX / 4 * USER_POS_INT_CONV;
// The _LAST values are themselves allowed, so DIR_LAST gives eight directions, 0 to 7.
constexpr int DIR_LAST = 7, PERCENT = 100, SPEED_LAST = 2, LOCALE_LAST = 3;

template <class E>
constexpr int Of(E _e) {
    return static_cast<int>(_e);
}

// Both limits are inclusive, and m_min must not exceed m_max, as std::clamp demands.
struct sRange {
    int m_column, m_min, m_max;
};

constexpr sRange USER_RANGES[] = {
    {USER_PLAY_TIME, 0, PLAY_TIME_MAX},
    {USER_GOLD, 0, GOLD_MAX},
    {USER_PLAYER_POS_X, -POS_MAX, POS_MAX},
    {USER_PLAYER_POS_Y, -POS_MAX, POS_MAX},
    {USER_PLAYER_DIR, 0, DIR_LAST},
    {USER_RIDER_TYPE, Of(eRider::None), Of(eRider::Ruro)},
    {USER_RIDER_DEFAULT_RIDER, Of(eRider::None), Of(eRider::Ruro)},
};
constexpr sRange STACK_RANGES[] = {{ITEM_I_CNT, 0, COUNT_MAX}};
// The id may stay -1; a lower limit of 0 would turn it into id 0.
constexpr sRange QUARTZ_RANGES[] = {
    {ITEM_I_GET_ID, -1, COUNT_MAX}, {ITEM_I_LEVEL, 0, MasterSchemas::QUARTZ_LEVEL_MAX}, {ITEM_I_EXP, 0, COUNT_MAX}};
constexpr sRange RUN_RANGES[] = {
    {ROUGE_STAGE_LEVEL, 0, FLOOR_MAX}, {ROUGE_START_POS_X, 0, CELL_MAX}, {ROUGE_START_POS_Y, 0, CELL_MAX},
    {ROUGE_NEXT_POS_X, 0, CELL_MAX},   {ROUGE_NEXT_POS_Y, 0, CELL_MAX},  {ROUGE_ENCNT_CNT, 0, COUNT_MAX},
    {ROGUE_SCORE_ENY, 0, COUNT_MAX},   {ROGUE_SCORE_BOSS, 0, COUNT_MAX}, {ROGUE_ESCAPE, 0, COUNT_MAX},
};
constexpr sRange RUN_OBJECT_RANGES[] = {{ROUGE_OBJ_POS_X, 0, CELL_MAX}, {ROUGE_OBJ_POS_Y, 0, CELL_MAX}};
constexpr sRange SYS_RANGES[] = {
    {SYS_MOVE_TYPE, 0, Of(eSys_Move::Touch)},
    {SYS_PAD_TYPE, 0, Of(eSys_Pad::Float)},
    {SYS_TOUCH_HOLD, 0, Of(eSys_Touch::Hold)},
    {SYS_LOCALE, 0, LOCALE_LAST},
    {SYS_BGM_VOLUME, 0, PERCENT},
    {SYS_SE_VOLUME, 0, PERCENT},
    {SYS_BTL_SPD, 0, SPEED_LAST},
    {SYS_TALK_SPD, 0, SPEED_LAST},
    {SYS_MINIMAP_SIZE, 0, Of(eSys_MinimapSize::Big)},
    {SYS_MINIMAP_ALPHA, 0, PERCENT},
    {SYS_PAD_ALPHA, 0, PERCENT},
    {SYS_PAD_SIZE, 0, Of(eSys_PadSize::Big_Ex)},
    {SYS_LOW_MODE, 0, Of(eSys_LowMode::OFF)},
    {SYS_TAP_EFFECT, 0, 1},
    {SYS_GUIDE_SHOW, 0, 1},
    {SYS_LOCALE_NEXT_PLAY_SET, -1, LOCALE_LAST},
    {SYS_SAVE_SLOT_P, 0, SLOT_LENGTH - 1},
    {SYS_LAST_SLOT, 0, SLOT_LENGTH - 1},
    {SYS_BILL_POINT_ENCOUNT, 0, COUNT_MAX},
    {SYS_BILL_POINT, 0, SaveDataManager::BILL_POINT_MAX},
};

// Writes in place; columns without an entry keep their value. Each m_column has to be an index
// within _row.
void Clamp(std::span<int32_t> _row, std::span<const sRange> _ranges) {
    for (const auto& [column, min, max] : _ranges) _row[column] = std::clamp(_row[column], min, max);
}

}  // namespace

void SaveDataManager::Priv_BringIntoRange() {
    Clamp(m_user_i, USER_RANGES);
    for (int kind = 0; kind < E_ITEM_TYPE_LEN; ++kind) Item_BringIntoRange(static_cast<eItem_Type>(kind));
    for (ChrRow& chr : m_chr_sh) chr[CHR_SH_LV] = std::clamp<int16_t>(chr[CHR_SH_LV], 0, CHR_LV_MAX);
    for (auto& chr : m_chr_i) chr[CHR_I_EXP] = std::clamp(chr[CHR_I_EXP], 0, COUNT_MAX);
    Clamp(m_rouge_i, RUN_RANGES);
    // Comes after the clamp of m_rouge_i, since the level used to pick a map size must be in range
    // by then.
    if (Rogue_IsEnable()) Rogue_BringIntoRange();
    for (auto& object : m_rouge_obj) Clamp(object, RUN_OBJECT_RANGES);
    for (int16_t& id : m_party_sh) {
        // -1 marks an empty position, so a member with an impossible id drops out and the others
        // keep their places.
        if (id < 0 || id >= CHR_MAX_LEN) id = -1;
    }
}

/// A stack that the tables no longer have is lost, since it would lie in the bag without a name.
void SaveDataManager::Item_BringIntoRange(eItem_Type _e) {
    const bool is_quartz = _e == eItem_Type::Quartz;
    for (int p = 0; p < Item_GetArraySize(_e); ++p) {
        Clamp(*Item_Record(_e, p), is_quartz ? std::span<const sRange>(QUARTZ_RANGES) : STACK_RANGES);
        // For stacks p is the table row, so a limit of 0 there means the item is unknown. For a
        // quartz p is only the place of its record, and its table row is stored in the record.
        if (!is_quartz && LoadDataManager::Instance()->Item_GetLimit(_e, p) == 0) Item_Release(_e, p, -1);
    }
}

/// Without a known area and size the floor could not be generated, and the run could never be left.
void SaveDataManager::Rogue_BringIntoRange() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    int32_t &area = m_rouge_i[ROUGE_AREA_ID], &size = m_rouge_i[ROUGE_TILE_ID];
    if (area < 0 || area >= load_m.Rogue_GetAreaLength()) area = 0;
    // A width of 0 marks an unknown size; it is replaced by one picked for the current level, as
    // Rogue_Setup does.
    if (load_m.Rogue_GetWidth(size) == 0) size = load_m.Rogue_GetMapRangeID(Rogue_GetLevel());
    Rogue_TrsrBringIntoRange();
}

void SaveDataManager::Share_BringIntoRange() {
    Clamp(m_sys_i, SYS_RANGES);
    Gacha_SetResetTime(Gacha_GetResetTime());  // the setter clamps it
}
