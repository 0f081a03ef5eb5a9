/*
 * Keeps a save's tallies and one-time marks: capped totals, bit sets by kind, and two tables of
 * counters by id. A table is an unordered list of rows with an id and a value, where id -1 marks a
 * free row, so lookups search and Add claims a free row the first time an id is counted.
 * Achv_Initialize has to set up those free rows before anything is counted.
 */
#include <algorithm>
#include <bit>

#include "app/base/Util.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int TOTAL_MAX = 99999999, VALUE_MAX = 9999;

using Counts = SaveTable<int16_t, ACHV_CNT_LEN, ACHV_CNT_DATA_SIZE>;

// Finds the row that holds an id, or -1. Free rows hold -1 themselves, so asking for id -1 yields
// the first free row, which Add relies on.
int IndexOf(const Counts& _counts, int _id) {
    const auto row = std::ranges::find(_counts, _id, [](const auto& r) { return r[ACHV_CNT_ID]; });
    return row != _counts.end() ? static_cast<int>(row - _counts.begin()) : -1;
}

// An id without a row gives -1, which differs from a counter that stands at 0.
int ValueOf(const Counts& _counts, int _id) {
    const int row = IndexOf(_counts, _id);
    return row != -1 ? _counts[row][ACHV_CNT_VALUE] : -1;
}

/// Adds to an id's counter. A new id takes the first free row, and is not counted if there is none.
void Add(Counts& _counts, int _id, int _value) {
    int row = IndexOf(_counts, _id);
    if (row == -1) row = IndexOf(_counts, -1);
    if (row == -1) return;
    // Summed in 64 bits and clamped before the narrowing cast: 9990 + 20 is 10010 and is stored as
    // 9999, which fits int16_t.
    const int64_t sum = int64_t{_counts[row][ACHV_CNT_VALUE]} + _value;
    _counts[row] = {static_cast<int16_t>(_id), static_cast<int16_t>(std::clamp<int64_t>(sum, 0, VALUE_MAX))};
}

}  // namespace

void SaveDataManager::Achv_Initialize() {
    m_achv_i = {};
    m_achv_bit = {};
    // Zeroed rows would read as taken by id 0 and leave no room for new ids.
    m_achv_eny.fill({-1, 0});
    m_achv_skl.fill({-1, 0});
}

void SaveDataManager::Achv_UpdEnyKill(int _value) {
    int32_t& kills = m_achv_i[ACHV_KIND_I_ENY_KILL];
    kills = static_cast<int32_t>(std::clamp<int64_t>(int64_t{kills} + _value, 0, TOTAL_MAX));
}
void SaveDataManager::Achv_UpdateMaxDmg(int _value) {
    int32_t& dmg = m_achv_i[ACHV_KIND_I_MAX_DMG];
    dmg = std::max(dmg, std::min(_value, TOTAL_MAX));
}

bool SaveDataManager::Achv_UpdateBitOn(int _kind, int _id) {
    // Must be read before the bit is set, or the result would always be false.
    const bool is_new = !Util::BitCheck(_id, m_achv_bit[_kind]);
    Util::BitOn(_id, m_achv_bit[_kind]);
    return is_new;
}
void SaveDataManager::Achv_UpdateBitOff(int _kind, int _id) { Util::BitOff(_id, m_achv_bit[_kind]); }
// A negative id asks the reverse: -5 is true while bit 5 is off. An id of 0 takes this branch too
// and is true while bit 0 is off.
bool SaveDataManager::Achv_CheckBit(int _kind, int _id) const {
    return _id > 0 ? Util::BitCheck(_id, m_achv_bit[_kind]) : !Util::BitCheck(-_id, m_achv_bit[_kind]);
}
int SaveDataManager::Achv_GetBitCnt(int _kind, int _limit) const {
    int cnt = 0;
    for (const int32_t word : m_achv_bit[_kind]) cnt += std::popcount(static_cast<uint32_t>(word));
    return std::min(cnt, _limit);
}

void SaveDataManager::Achv_UpdEny(int _id, int _value) { Add(m_achv_eny, _id, _value); }
void SaveDataManager::Achv_UpdateSkl(int _id, int _value) { Add(m_achv_skl, _id, _value); }
int SaveDataManager::Achv_GetEnyIndex(int _id) const { return IndexOf(m_achv_eny, _id); }
int SaveDataManager::Achv_GetSklIndex(int _id) const { return IndexOf(m_achv_skl, _id); }
int SaveDataManager::Achv_GetEnyValue(int _id) const { return ValueOf(m_achv_eny, _id); }
int SaveDataManager::Achv_GetSklValue(int _id) const { return ValueOf(m_achv_skl, _id); }

bool SaveDataManager::Mnstr_IsRelease(int _id) const { return Util::BitCheck(_id, m_mnstr_i); }
void SaveDataManager::Mnstr_SetRelease(int _id) { Util::BitOn(_id, m_mnstr_i); }
void SaveDataManager::Mnstr_SetClose(int _id) { Util::BitOff(_id, m_mnstr_i); }

bool SaveDataManager::ChrSkl_IsLearnd(int _id) const { return Util::BitCheck(_id, m_chr_skl_i); }
void SaveDataManager::ChrSkl_SetLearn(int _id) { Util::BitOn(_id, m_chr_skl_i); }
void SaveDataManager::ChrSkl_SetFree(int _id) { Util::BitOff(_id, m_chr_skl_i); }
// These bits are kept per character; _chr_id indexes the array directly and must be in range.
bool SaveDataManager::ChrSklLearn_IsLearnd(int _chr_id, int _learn_id) const {
    return Util::BitCheck(_learn_id, m_chr_skl_learn[_chr_id]);
}
void SaveDataManager::ChrSklLearn_SetLearn(int _chr_id, int _learn_id) {
    Util::BitOn(_learn_id, m_chr_skl_learn[_chr_id]);
}
void SaveDataManager::ChrSklLearn_SetFree(int _chr_id, int _learn_id) {
    Util::BitOff(_learn_id, m_chr_skl_learn[_chr_id]);
}
