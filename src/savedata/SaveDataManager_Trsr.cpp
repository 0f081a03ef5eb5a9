/*
 * Keeps the state of two sorts of chests. Those of the Trsr_ methods have one bit each in
 * m_trsr_i, where a set bit means not free. Those of a rogue floor are rows of m_rouge_obj with
 * type, place, content and an alive word that is 1 while the chest is closed. That table also
 * holds job change objects, so callers find the chests through Rogue_TrsrGetCreateID and pass the
 * row it returns to the other methods.
 */
#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

namespace {

// A type of -1 marks an unused row.
bool IsChest(const std::array<int32_t, ROUGE_OBJ_LENGTH>& _obj) {
    return _obj[ROUGE_OBJ_TYPE] != -1 && _obj[ROUGE_OBJ_TYPE] != ROGUE_OBJ_TYPE_CHANGE_JOB;
}
bool IsItemChest(const std::array<int32_t, ROUGE_OBJ_LENGTH>& _obj) {
    return _obj[ROUGE_OBJ_TYPE] == ROGUE_OBJ_TYPE_ITEM || _obj[ROUGE_OBJ_TYPE] == ROGUE_OBJ_TYPE_RARE_ITEM;
}

}  // namespace

bool SaveDataManager::Trsr_IsFree(int _id) const { return !Util::BitCheck(_id, m_trsr_i); }
void SaveDataManager::Trsr_SetClose(int _id) { Util::BitOn(_id, m_trsr_i); }
void SaveDataManager::Trsr_SetFree(int _id) { Util::BitOff(_id, m_trsr_i); }

int SaveDataManager::Rogue_TrsrGetCreateLength() const {
    return static_cast<int>(std::ranges::count_if(m_rouge_obj, IsChest));
}
// Finds the first chest at or after _array; to walk them all, pass the last result + 1. With
// chests in rows 0 and 3, a start of 0 gives 0, 1 gives 3 and 4 gives -1.
int SaveDataManager::Rogue_TrsrGetCreateID(int _array) const {
    for (int p = std::max(0, _array); p < ROUGE_OBJ_LIMIT; ++p) {
        if (IsChest(m_rouge_obj[p])) return p;
    }
    return -1;
}

bool SaveDataManager::Rogue_TrsrCheckClose(int _index) const { return m_rouge_obj[_index][ROUGE_OBJ_ALIVE] == 1; }
void SaveDataManager::Rogue_TrsrSetOpen(int _index) { m_rouge_obj[_index][ROUGE_OBJ_ALIVE] = 0; }
void SaveDataManager::Rogue_TrsrSetClose(int _index) { m_rouge_obj[_index][ROUGE_OBJ_ALIVE] = 1; }

Vec2 SaveDataManager::Rogue_TrsrGetPos(int _index) const {
    const auto& obj = m_rouge_obj[_index];
    return Util_Game::ConvertGridToMapCoordinate(obj[ROUGE_OBJ_POS_X], obj[ROUGE_OBJ_POS_Y]);
}

int SaveDataManager::Rogue_TrsrGetAnim(int _index) const {
    const int kind = m_rouge_obj[_index][ROUGE_OBJ_TYPE];
    // Types in this range serve directly as animation numbers, so the order of the type constants
    // matters. The rest use animation 0.
    return kind >= ROGUE_OBJ_TYPE_RARE_ITEM && kind <= ROGUE_OBJ_TYPE_JOB ? kind : 0;
}

int SaveDataManager::Rogue_TrsrGetItemID(int _index) const {
    const auto& obj = m_rouge_obj[_index];
    const int id = obj[ROUGE_OBJ_ID];
    // Chests that hold no item, such as skills, keep their id unchanged.
    if (id == -1 || !IsItemChest(obj)) return id;
    // The loot lists name a row within the kind; materials may carry their global id already.
    constexpr eItem_Type LOOT_KINDS[] = {eItem_Type::Wpn, eItem_Type::Armr, eItem_Type::Ring, eItem_Type::Matl};
    // The loot type packs two values: the tens choose the kind and the ones the level. 23 means
    // kind 2, a ring, and Rogue_TrsrEqpLv reads level 3 from it.
    const int loot_kind = obj[ROUGE_OBJ_ITEM_TYPE] / 10;
    if (loot_kind < 0 || loot_kind >= std::ssize(LOOT_KINDS)) return id;
    const int base = LoadDataManager::Item_GetBase(LOOT_KINDS[loot_kind]);
    // With a base of 1000, row 5 becomes 1005, while 1005 stays. This works as long as a kind has
    // fewer rows than its base.
    return id < base ? base + id : id;
}

int SaveDataManager::Rogue_TrsrGetItemType(int _index) const {
    const bool is_skill = m_rouge_obj[_index][ROUGE_OBJ_TYPE] == ROGUE_OBJ_TYPE_SKL;
    return static_cast<int>(is_skill ? eTrsr::Psv : eTrsr::Item);
}

int SaveDataManager::Rogue_TrsrEqpLv(int _index) const {
    const auto& obj = m_rouge_obj[_index];
    const int loot = obj[ROUGE_OBJ_ITEM_TYPE];
    // Materials have no level, so their ones digit is ignored.
    return IsItemChest(obj) && loot / 10 != LoadDataManager::ROGUE_ITEM_TYPE_MAT ? loot % 10 : 0;
}

/// A chest whose item the tables no longer have stands open, or it would say for ever that the bag is full.
void SaveDataManager::Rogue_TrsrBringIntoRange() {
    for (int slot = 0; slot < ROUGE_OBJ_LIMIT; ++slot) {
        const int id = Rogue_TrsrGetItemID(slot);
        // The id of a skill chest is no item id, so looking up an item limit for it would mean
        // nothing.
        if (id == -1 || !IsItemChest(m_rouge_obj[slot])) continue;
        const int limit = LoadDataManager::Instance()->Item_GetLimit(LoadDataManager::Item_GetArrType(id),
                                                                     LoadDataManager::Item_GetArrP(id));
        if (limit == 0) Rogue_TrsrSetOpen(slot);
    }
}
