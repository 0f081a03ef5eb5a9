/*
 * Keeps the inventory as one flat array of records, cut into a range for each kind. Quartz pieces
 * each take a record of their own, found by search, with id -1 when free; the other kinds have one
 * record per master data row with a count in it. Worn equipment refers to record indexes, so
 * emptying a quartz record must also empty the sockets that hold its index. Item_Record does the
 * range check that the other methods build on.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/QuartzLevel.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int LIMIT_ANY = 99;  // the limit when no item is given

/// Empties a record. Its lock is left alone, since the next piece sets its own.
void ClearRecord(std::span<int32_t, ITEM_I_LEN> _record, bool _is_quartz) {
    _record[ITEM_I_ID] = -1;
    _record[ITEM_I_CNT] = _is_quartz ? -1 : 0;
    _record[ITEM_I_NEW_FLG] = _record[ITEM_I_LEVEL] = _record[ITEM_I_EXP] = 0;
}

}  // namespace

void SaveDataManager::Item_Initialize(bool _is_carry_over) {
    const auto clear = [this](eItem_Type e, int p) { ClearRecord(*Item_Record(e, p), e == eItem_Type::Quartz); };
    // A carry-over empties only three weapon rows and the first 29 material rows; the other
    // records, quartz included, keep their pieces.
    if (_is_carry_over) {
        constexpr int STORY_MATERIALS = 29;
        for (const int row : {0, 10, 12}) clear(eItem_Type::Wpn, row);
        for (int row = 0; row < STORY_MATERIALS; ++row) clear(eItem_Type::Matl, row);
    } else {
        m_item_i = {};
        for (int kind = 0; kind < E_ITEM_TYPE_LEN; ++kind) {
            const auto e = static_cast<eItem_Type>(kind);
            for (int p = 0; p < Item_GetArraySize(e); ++p) clear(e, p);
        }
    }
    for (ItemRecord& record : Item_Records(eItem_Type::Matl)) record[ITEM_I_NEW_FLG] = 0;
}

std::span<SaveDataManager::ItemRecord> SaveDataManager::Item_Records(eItem_Type _e) {
    const int kind = static_cast<int>(_e);
    if (kind < 0 || kind >= E_ITEM_TYPE_LEN) return {};
    // Quartz has a range of its own size, so the kinds after it are shifted by the difference. If
    // stacks had 10 records, quartz 30 and quartz were kind 4, kind 5 would begin at 5 * 10 + 20 =
    // 70, the same as 4 * 10 + 30.
    const int larger_before = kind > static_cast<int>(eItem_Type::Quartz) ? ITEM_QUARTZ_SIZE - ITEM_STACK_SIZE : 0;
    return std::span(m_item_i).subspan(kind * ITEM_STACK_SIZE + larger_before, Item_GetArraySize(_e));
}
std::span<const SaveDataManager::ItemRecord> SaveDataManager::Item_Records(eItem_Type _e) const {
    return const_cast<SaveDataManager*>(this)->Item_Records(_e);
}
SaveDataManager::ItemRecord* SaveDataManager::Item_Record(eItem_Type _e, int _p) {
    const auto records = Item_Records(_e);
    // Null for an index outside the kind's range. An empty equipment column holds -1 and so comes
    // out as null, which the getters turn into their value for nothing.
    return _p >= 0 && _p < std::ssize(records) ? &records[_p] : nullptr;
}
const SaveDataManager::ItemRecord* SaveDataManager::Item_Record(eItem_Type _e, int _p) const {
    return const_cast<SaveDataManager*>(this)->Item_Record(_e, _p);
}

eItem_Type SaveDataManager::Item_GetItemTypeAtID(int _global_id) {
    return LoadDataManager::Item_GetArrType(_global_id);
}

int SaveDataManager::Item_GetID(eItem_Type _e, int _p) const {
    const ItemRecord* record = Item_Record(_e, _p);
    if (!record) return -1;
    // For the other kinds the index is the row itself, even when none is held.
    return _e == eItem_Type::Quartz ? (*record)[ITEM_I_ID] : _p;
}

int SaveDataManager::Item_GetLevel(eItem_Type _e, int _p) const {
    const ItemRecord* record = Item_Record(_e, _p);
    if (!record) return 0;
    return _e == eItem_Type::Quartz ? (*record)[ITEM_I_LEVEL] : 1;
}

// With _all_exp the levels already gained are counted too: level 3 with 40 left over and 100 per
// level gives 40 + 2 * 100 = 240. Without a record the result is -1.
int SaveDataManager::Item_GetEXP(eItem_Type _e, int _p, bool _all_exp) const {
    const ItemRecord* record = Item_Record(_e, _p);
    if (!record) return -1;
    if (_e != eItem_Type::Quartz) return 0;
    const int exp = (*record)[ITEM_I_EXP];
    if (!_all_exp) return exp;
    const int64_t sum =
        exp + (int64_t{(*record)[ITEM_I_LEVEL]} - 1) * QuartzLevel::GetExpPerLevel((*record)[ITEM_I_ID]);
    return static_cast<int>(std::clamp<int64_t>(sum, 0, INT32_MAX));
}

// The count of a quartz is the number of records with its row. Row -1 therefore counts the free
// records, which the space checks below use.
int SaveDataManager::Item_GetCnt(eItem_Type _e, int _row) const {
    if (_e == eItem_Type::Quartz) {
        return static_cast<int>(
            std::ranges::count_if(Item_Records(_e), [_row](const ItemRecord& r) { return r[ITEM_I_ID] == _row; }));
    }
    const ItemRecord* record = Item_Record(_e, _row);
    return record ? (*record)[ITEM_I_CNT] : 0;
}

// Pieces held minus pieces worn by characters who can enter battle: 3 held and 2 worn leaves 1.
// Kinds outside Wpn to Quartz return the plain count. The kind's number doubles as the equipment
// type in the lookup.
int SaveDataManager::Item_GetLeft(eItem_Type _e, int _row) const {
    int left = Item_GetCnt(_e, _row);
    if (_e < eItem_Type::Wpn || _e > eItem_Type::Quartz) return left;
    const LoadDataManager* load_m = LoadDataManager::Instance();
    for (int chr = 0; chr < load_m->Chr_GetLength(); ++chr) {
        if (!load_m->Chr_IsCanEntryBattle(chr)) continue;
        if (_e == eItem_Type::Quartz) {
            left -= static_cast<int>(std::ranges::count(Chr_Eqp_GetQuartzes(chr, false, false), _row));
        } else if (Chr_Eqp_GetID(chr, static_cast<int>(_e)) == _row) {
            --left;
        }
    }
    return left;
}

bool SaveDataManager::Item_IsHave(eItem_Type _e, int _row) const {
    // Having an item of this kind is a bit, set by Item_Add, and not a count.
    if (_e == eItem_Type::Psv) return Util::BitCheck(_row, m_achv_bit[ACHV_KIND_BIT_GET_PSV]);
    return Item_GetCnt(_e, _row) > 0;
}

int SaveDataManager::Item_GetTakeID(eItem_Type _e, int _p) const {
    const ItemRecord* record = Item_Record(_e, _p);
    if (!record) return -1;
    return _e == eItem_Type::Matl ? LoadDataManager::Instance()->Item_GetAlbum(_e, _p) : (*record)[ITEM_I_GET_ID];
}

bool SaveDataManager::Item_GetNewFlg(eItem_Type _e, int _p) const {
    const ItemRecord* record = Item_Record(_e, _p);
    return record && (*record)[ITEM_I_NEW_FLG] == static_cast<int>(eMatl_Get::New);
}
bool SaveDataManager::Item_IsGetFlg(eItem_Type _e, int _p) const {
    const ItemRecord* record = Item_Record(_e, _p);
    return record && (*record)[ITEM_I_NEW_FLG] > 0;
}
void SaveDataManager::Item_ClearNewFlg(eItem_Type _e, int _p) {
    if (ItemRecord* record = Item_Record(_e, _p)) (*record)[ITEM_I_NEW_FLG] = 0;
}

// The id is checked as well, because an emptied record keeps its old lock.
bool SaveDataManager::Item_IsLock(eItem_Type _e, int _p) const {
    const ItemRecord* record = Item_Record(_e, _p);
    return record && (*record)[ITEM_I_ID] != -1 && (*record)[ITEM_I_LOCK] == 1;
}
void SaveDataManager::Item_SetLock(eItem_Type _e, int _p, bool _lock) {
    ItemRecord* record = Item_Record(_e, _p);
    if (record && (*record)[ITEM_I_ID] != -1) (*record)[ITEM_I_LOCK] = _lock;
}
void SaveDataManager::Item_SwitchLock(eItem_Type _e, int _p) { Item_SetLock(_e, _p, !Item_IsLock(_e, _p)); }

bool SaveDataManager::Item_IsCanDumpOrSell(eItem_Type _e, int _p) const {
    const int row = Item_GetID(_e, _p);
    return row != -1 && LoadDataManager::Instance()->Item_GetSell(_e, row) != -1;
}

int SaveDataManager::Item_GetEqpUserID(eItem_Type _e, int _eqp_p) const {
    // An index of -1 has to be refused, or it would match the first empty column.
    if (_eqp_p < 0 || _e < eItem_Type::Wpn || _e > eItem_Type::Quartz) return -1;
    const int column = CHR_SH_EQUIP_WPN + static_cast<int>(_e);
    const int columns = _e == eItem_Type::Quartz ? CHR_SH_EQUIP_QUARTZ_LEN : 1;
    for (int chr = 0; chr < std::ssize(m_chr_sh); ++chr) {
        const auto worn = std::span(m_chr_sh[chr]).subspan(column, columns);
        if (std::ranges::find(worn, _eqp_p) != worn.end()) return chr;
    }
    return -1;
}

// Without an id (-1) the question is about new pieces in general: nothing held and a limit of 99.
// Quartz needs enough free records besides. With 97 held and a limit of 99, 2 more fit and 3
// don't.
bool SaveDataManager::Item_IsFreeSpace(eItem_Type _e, int _cnt, int _global_id) const {
    if (Item_Records(_e).empty()) return false;
    const int row = _global_id == -1 ? -1 : LoadDataManager::Item_GetArrP(_e, _global_id);
    const int limit = _global_id == -1 ? LIMIT_ANY : LoadDataManager::Instance()->Item_GetLimit(_e, row);
    if (_e == eItem_Type::Quartz && Item_GetCnt(_e, -1) < _cnt) return false;
    return int64_t{_global_id == -1 ? 0 : Item_GetCnt(_e, row)} + _cnt <= limit;
}

int SaveDataManager::Item_CalcFreeSpace(eItem_Type _e, int _global_id) const {
    if (_e == eItem_Type::Quartz) return Item_GetCnt(_e, -1);
    const int row = LoadDataManager::Item_GetArrP(_e, _global_id);
    return LoadDataManager::Instance()->Item_GetLimit(_e, row) - Item_GetCnt(_e, row);
}
int SaveDataManager::Item_CalcFillSpace(eItem_Type _e, int _global_id) const {
    if (_e == eItem_Type::Quartz) return ITEM_QUARTZ_SIZE - Item_GetCnt(_e, -1);
    return _global_id == -1 ? 0 : Item_GetCnt(_e, LoadDataManager::Item_GetArrP(_e, _global_id));
}

bool SaveDataManager::Item_IsHaveCntLimitOver(eItem_Type _e, int _global_id) const {
    if (Item_Records(_e).empty()) return false;
    const int limit = LoadDataManager::Instance()->Item_GetLimit(Item_GetItemTypeAtID(_global_id),
                                                                 LoadDataManager::Item_GetArrP(_global_id));
    return Item_GetCnt(_e, LoadDataManager::Item_GetArrP(_e, _global_id)) >= limit;
}

// Returns the record index, or ADD_NO_ROOM if not all pieces of a stack fit. Those that do fit are
// still added: 98 held plus 3 with a limit of 99 leaves 99 and returns ADD_NO_ROOM.
int SaveDataManager::Item_Add(eItem_Type _e, int _global_id, int _cnt) {
    if (_e == eItem_Type::Psv) {
        Util::BitOn(_global_id, m_achv_bit[ACHV_KIND_BIT_GET_PSV]);
        return ADD_NO_ROOM;
    }
    const int row = LoadDataManager::Item_GetArrP(_e, _global_id);
    if (_e == eItem_Type::Quartz) return Item_AddQuartz(row, _cnt);

    ItemRecord* record = Item_Record(_e, row);
    if (!record) return ADD_NO_ROOM;
    // Asked before the count changes, or the new pieces would be counted twice.
    const bool fits = Item_IsFreeSpace(_e, _cnt, _global_id);
    const int limit = LoadDataManager::Instance()->Item_GetLimit(_e, row);
    (*record)[ITEM_I_ID] = row;
    (*record)[ITEM_I_CNT] = static_cast<int>(std::clamp<int64_t>(int64_t{(*record)[ITEM_I_CNT]} + _cnt, 0, limit));
    if ((*record)[ITEM_I_NEW_FLG] == 0) (*record)[ITEM_I_NEW_FLG] = static_cast<int>(eMatl_Get::New);
    return fits ? row : ADD_NO_ROOM;
}

auto SaveDataManager::Item_AddOrSell(eItem_Type _e, int _global_id, int _cnt) -> sItemSale {
    const int row = LoadDataManager::Item_GetArrP(_e, _global_id), held = Item_GetCnt(_e, row);
    Item_Add(_e, _global_id, _cnt);
    // Compares the counts before and after, since the result of Item_Add doesn't tell how many
    // went in. With 98 held and a limit of 99, adding 3 puts in 1 and sells 2; at a price of 50
    // that makes 100 gold.
    const int sold = std::max(0, _cnt - (Item_GetCnt(_e, row) - held));
    const int price = std::max(0, LoadDataManager::Instance()->Item_GetSell(_e, row));
    const int gold = static_cast<int>(std::min<int64_t>(int64_t{sold} * price, ConstantName::GOLD_MAX));
    User_AddGold(gold);
    return {sold, gold};
}

// Returns the index of the last piece placed. If the records or the limit run out halfway, the
// pieces already placed stay and an error value is returned.
int SaveDataManager::Item_AddQuartz(int _row, int _cnt) {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    const auto records = Item_Records(eItem_Type::Quartz);
    int p = ADD_NO_ROOM;
    for (; _cnt > 0; --_cnt) {
        const auto free = std::ranges::find(records, -1, [](const ItemRecord& r) { return r[ITEM_I_ID]; });
        if (free == records.end()) return ADD_NO_ROOM;
        if (Item_GetCnt(eItem_Type::Quartz, _row) >= load_m->Item_GetLimit(eItem_Type::Quartz, _row)) return ADD_LIMIT;
        // Has to come before the id is set: a free record keeps its old take number, which would
        // then be counted.
        const int take_id = Item_GetNextTakeID();
        ItemRecord& record = *free;
        record[ITEM_I_ID] = _row;
        record[ITEM_I_GET_ID] = take_id;
        record[ITEM_I_LEVEL] = 1;
        record[ITEM_I_EXP] = 0;
        record[ITEM_I_LOCK] = load_m->Quartz_IsDefaultLock(_row);
        p = static_cast<int>(free - records.begin());
    }
    return p;
}

// One above the highest number among the held pieces: 0, 4 and 7 give 8, and with no quartz the
// result is 0. Once the piece with 7 is gone, the next number is 5.
int SaveDataManager::Item_GetNextTakeID() const {
    int last = -1;
    for (const ItemRecord& record : Item_Records(eItem_Type::Quartz)) {
        if (record[ITEM_I_ID] != -1) last = std::max(last, record[ITEM_I_GET_ID]);
    }
    return last + 1;
}

void SaveDataManager::Item_Sub(eItem_Type _e, int _global_id, int _cnt) {
    const int row = LoadDataManager::Item_GetArrP(_e, _global_id);
    if (_e == eItem_Type::Quartz) {
        for (int p = 0; p < ITEM_QUARTZ_SIZE && _cnt > 0; ++p) {
            if (Item_GetID(_e, p) != row) continue;
            Item_Release(_e, p, 1);
            --_cnt;
        }
        return;
    }
    ItemRecord* record = Item_Record(_e, row);
    if (!record) return;
    const int64_t cnt = std::clamp<int64_t>(int64_t{(*record)[ITEM_I_CNT]} - _cnt, 0, INT32_MAX);
    (*record)[ITEM_I_CNT] = static_cast<int>(cnt);
    (*record)[ITEM_I_ID] = cnt > 0 ? row : -1;
}

// _p is a record index, not a global id. Quartz is emptied whole whatever _cnt says, and a _cnt of
// -1 empties a record of the other kinds too.
void SaveDataManager::Item_Release(eItem_Type _e, int _p, int _cnt) {
    ItemRecord* record = Item_Record(_e, _p);
    if (!record) return;
    if (_e == eItem_Type::Quartz) {
        // Empty its sockets, or the record's next piece would appear in them.
        for (auto& chr : m_chr_sh) {
            const auto sockets = std::span(chr).subspan(CHR_SH_EQUIP_QUARTZ_HEAD, CHR_SH_EQUIP_QUARTZ_LEN);
            std::ranges::replace(sockets, static_cast<int16_t>(_p), int16_t{-1});
        }
    }
    if (_cnt == -1 || _e == eItem_Type::Quartz) {
        ClearRecord(*record, _e == eItem_Type::Quartz);
        return;
    }
    const int limit = LoadDataManager::Instance()->Item_GetLimit(_e, _p);
    (*record)[ITEM_I_CNT] = static_cast<int>(std::clamp<int64_t>(int64_t{(*record)[ITEM_I_CNT]} - _cnt, 0, limit));
    (*record)[ITEM_I_NEW_FLG] = 0;
}

// Quartz is refused because its count is the number of its records.
void SaveDataManager::Item_SetCnt(eItem_Type _e, int _p, int _cnt) {
    ItemRecord* record = _e == eItem_Type::Quartz ? nullptr : Item_Record(_e, _p);
    if (!record) return;
    if (_cnt > 0) (*record)[ITEM_I_NEW_FLG] = static_cast<int>(eMatl_Get::New);
    (*record)[ITEM_I_CNT] = std::max(0, _cnt);
}

int SaveDataManager::Item_AddLevel(eItem_Type _e, int _p, int _add) {
    if (ItemRecord* record = _e == eItem_Type::Quartz ? Item_Record(_e, _p) : nullptr) (*record)[ITEM_I_LEVEL] += _add;
    return Item_GetLevel(_e, _p);
}

// Turns experience into levels. At 100 per level, 80 held plus 250 is 330, so level 1 becomes 4
// with 30 left. With a maximum of 3 it would stop at level 3 with 0 left, since the surplus is
// dropped on reaching the maximum.
void SaveDataManager::Item_GiveEXP(eItem_Type _e, int _p, int _exp) {
    ItemRecord* record = _e == eItem_Type::Quartz ? Item_Record(_e, _p) : nullptr;
    if (!record) return;
    const int row = (*record)[ITEM_I_ID];
    const int max = LoadDataManager::Instance()->Quartz_GetMaxLevel(row);
    const int need = QuartzLevel::GetExpPerLevel(row);
    int& level = (*record)[ITEM_I_LEVEL];
    int64_t exp = int64_t{(*record)[ITEM_I_EXP]} + _exp;
    // Without the test for need, a value of 0 would grant levels for nothing up to the maximum.
    while (need > 0 && exp >= need && level < max) {
        ++level;
        exp = level < max ? exp - need : 0;
    }
    (*record)[ITEM_I_EXP] = static_cast<int>(std::clamp<int64_t>(exp, 0, INT32_MAX));
}
