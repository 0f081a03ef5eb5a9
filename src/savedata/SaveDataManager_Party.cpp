/*
 * Keeps the party in m_party_sh, a fixed row of positions that hold character ids, with -1 for an
 * empty one. Gaps are allowed, so a position and an order among the members present are different
 * numbers, and there are lookups for both. The entry methods take only characters that
 * Party_IsEntryChr accepts. Party_EntryByPos and a plain Party_Release also respect a member's
 * lock, while sorting, swapping and aligning do not.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Checks a party position, since scripts may pass any number.
bool IsPartyPos(int _p) { return _p >= 0 && _p < ConstantName::PARTY_MAX_LEN; }

}  // namespace

void SaveDataManager::Party_Initialize() { m_party_sh.fill(-1); }

bool SaveDataManager::Party_IsEntryChr(int _id) const {
    const ChrRow& chr = Chr_Row(_id);
    return chr[CHR_SH_ENTRY] != 0 && chr[CHR_SH_ACTIVE] != 0;
}

bool SaveDataManager::Party_IsWritablePos(int _p) const { return IsPartyPos(_p) && !Chr_IsPartyLock(m_party_sh[_p]); }

int SaveDataManager::Party_GetEntryCnt() const {
    return static_cast<int>(std::ranges::count_if(m_party_sh, [](int id) { return id != -1; }));
}
int SaveDataManager::Party_GetBattleEntryCnt() const {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    return static_cast<int>(
        std::ranges::count_if(m_party_sh, [&](int id) { return id != -1 && load_m->Chr_IsCanEntryBattle(id); }));
}

int SaveDataManager::Party_GetChrIDSpecPos(int _p) const { return IsPartyPos(_p) ? m_party_sh[_p] : -1; }
int SaveDataManager::Party_GetChrPosFromID(int _id) const {
    const auto found = std::ranges::find(m_party_sh, _id);
    return found != m_party_sh.end() ? static_cast<int>(found - m_party_sh.begin()) : -1;
}
// Returns a position, not a yes or no: 0 is a hit and -1 a miss. A _p of -1 searches the whole
// party.
int SaveDataManager::Party_IsEntrySpecChr(int _id, int _p) const {
    if (_p == -1) return Party_GetChrPosFromID(_id);
    return Party_GetChrIDSpecPos(_p) == _id ? _p : -1;
}

int SaveDataManager::Party_GetChrOrder(int _id) const {
    const int pos = Party_GetChrPosFromID(_id);
    if (pos == -1) return -1;
    // Empty positions ahead do not count: in a party that begins 3, -1, 5, character 5 has
    // position 2 and order 2 - 1 = 1.
    return pos - static_cast<int>(std::ranges::count(std::span(m_party_sh).first(pos), -1));
}
int SaveDataManager::Party_GetChrIDSpecOrder(int _p, bool _cnt_no_exist) const {
    if (_cnt_no_exist) return Party_GetChrIDSpecPos(_p);
    for (const int id : m_party_sh) {
        // _p counts down at members only, so order 1 in 3, -1, 5 gives 5.
        if (id != -1 && _p-- == 0) return id;
    }
    return -1;
}

void SaveDataManager::Party_Entry(int _id, bool _is_overwrite) {
    if (!Party_IsEntryChr(_id) || Party_GetChrPosFromID(_id) != -1) return;
    constexpr int LAST = std::tuple_size_v<decltype(m_party_sh)> - 1;
    // Looking for -1 finds the first empty position.
    const int free = Party_GetChrPosFromID(-1);
    if (free != -1) {
        m_party_sh[free] = static_cast<int16_t>(_id);
    } else if (_is_overwrite) {
        Party_EntryByPos(LAST, _id);
    }
}

void SaveDataManager::Party_EntryByPos(int _p, int _id) {
    if (Party_IsEntryChr(_id) && Party_IsWritablePos(_p)) m_party_sh[_p] = static_cast<int16_t>(_id);
}

/// Inserts a member and shifts the others back, even locked ones. Anyone pushed past the end leaves the party.
void SaveDataManager::Party_EntryByInterrupt(int _id, int _p) {
    if (!IsPartyPos(_p)) return;
    const auto behind = m_party_sh;
    // Emptied first, so that the locks of the members being moved cannot stop Party_EntryByPos.
    std::fill(m_party_sh.begin() + _p, m_party_sh.end(), int16_t{-1});
    Party_EntryByPos(_p, _id);
    int pos = _p;
    for (int i = _p; i < std::ssize(behind); ++i) {
        // Gaps close on the way: 9 put at position 1 of 1, 2, -1, 4 gives 1, 9, 2, 4. Past the end
        // Party_EntryByPos does nothing.
        if (behind[i] != -1) Party_EntryByPos(++pos, behind[i]);
    }
}

void SaveDataManager::Party_EntryAndSort(int _id) {
    if (!Party_IsEntryChr(_id)) return;
    // If the party is full the character stays out, but the members are still sorted.
    Party_Entry(_id, false);
    // As an unsigned number the empty position comes last.
    std::ranges::sort(m_party_sh, {}, [](int16_t id) { return static_cast<uint16_t>(id); });
}

void SaveDataManager::Party_Release(int _p, bool _init) {
    if (Party_IsWritablePos(_p) || (_init && IsPartyPos(_p))) m_party_sh[_p] = -1;
}
void SaveDataManager::Party_SpecChrIfRelease(int _id) {
    const int pos = Party_GetChrPosFromID(_id);
    if (_id != -1 && pos != -1) Party_Release(pos, false);
}

void SaveDataManager::Party_Align() {
    std::ranges::stable_partition(m_party_sh, [](int16_t id) { return id != -1; });
}

void SaveDataManager::Party_ReplacePos(int _p1, int _p2) {
    if (IsPartyPos(_p1) && IsPartyPos(_p2)) std::swap(m_party_sh[_p1], m_party_sh[_p2]);
}

void SaveDataManager::Party_LockingAllChr() {
    // The lock belongs to the character, so it goes along when positions are swapped or sorted.
    for (const int id : m_party_sh) Chr_SetPartyLock(id, true);
}
