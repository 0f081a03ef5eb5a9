/*
 * Runs a prize box whose contents shrink with each draw. The chosen box, the stock left and the
 * appearance counts live in m_gacha, which is saved in the share file, while the prizes come from
 * the master data; stock entry i belongs to prize i. Gacha_SetRandomTbl chooses a box and refills
 * the stock, and Gacha_GetTbl calls it when no box has been chosen yet.
 */
#include <algorithm>
#include <numeric>

#include "masterdata/LoadDataManager.h"
#include "platform/object/Random.h"
#include "savedata/SaveDataManager.h"

namespace {

// One second short of 1000 hours: 1000 * 3600 - 1.
constexpr int RESET_TIME_MAX = 3599999;  // seconds

/// Returns a box's prizes, limited to as many as the save state has room for.
std::span<const LoadDataManager::sGacha> Prizes(int _tbl) {
    const auto& prizes = LoadDataManager::Instance()->Gacha_GetTable_List(_tbl);
    return std::span(prizes).first(std::min<size_t>(prizes.size(), GACHA_LIST_ARRAY_SIZE));
}

}  // namespace

void SaveDataManager::Gacha_Initialize() {
    m_gacha.m_util_i = {};
    m_gacha.m_util_i[GACHA_UTIL_TBL_ID] = -1;
}

void SaveDataManager::GachaTbl_Initialize() { m_gacha.m_tbl_sh = {}; }
void SaveDataManager::GachaList_Initialize() { m_gacha.m_list_sh = {}; }

void SaveDataManager::GachaList_Initialize(int _tbl) {
    const auto prizes = Prizes(_tbl);
    for (size_t i = 0; i < m_gacha.m_list_sh.size(); ++i) {
        // Entries past the last prize are zeroed: going from ten prizes to six clears 6 to 9,
        // which would otherwise still count in the total.
        m_gacha.m_list_sh[i][GACHA_LIST_SH_STOCK] = i < prizes.size() ? static_cast<int16_t>(prizes[i].Stock) : 0;
    }
}

int SaveDataManager::Gacha_GetTbl() {
    if (m_gacha.m_util_i[GACHA_UTIL_TBL_ID] == -1) {
        Gacha_SetRandomTbl(-1);
        // Saved at once, so that the chosen box is still the same after a restart.
        SaveLoadProc(true, FILE_SHARE);
    }
    return m_gacha.m_util_i[GACHA_UTIL_TBL_ID];
}

void SaveDataManager::Gacha_SetRandomTbl(int _tbl_id) {
    if (_tbl_id == -1) _tbl_id = LoadDataManager::Instance()->GachaTbl_GetRandomTbl(false, -1);
    m_gacha.m_util_i[GACHA_UTIL_TBL_ID] = _tbl_id;
    if (_tbl_id == -1) {
        GachaList_Initialize();
        return;
    }
    GachaTbl_AddAppearance(_tbl_id);
    GachaList_Initialize(_tbl_id);
}

void SaveDataManager::Gacha_SetFirst() {
    if (m_gacha.m_util_i[GACHA_UTIL_TBL_ID] != -1) return;
    Gacha_SetRandomTbl(0);
    SaveLoadProc(true, FILE_SHARE);
}

int SaveDataManager::GachaTbl_GetAppearance(int _id) const {
    return m_gacha.m_tbl_sh[_id][GACHA_TBL_SH_APPEARANCE_CNT];
}

void SaveDataManager::GachaTbl_AddAppearance(int _id) {
    int16_t& cnt = m_gacha.m_tbl_sh[_id][GACHA_TBL_SH_APPEARANCE_CNT];
    // Stops at the top, since one more would wrap to a negative count.
    if (cnt < INT16_MAX) ++cnt;
}

int SaveDataManager::GachaList_GetStock(int _p) const { return m_gacha.m_list_sh[_p][GACHA_LIST_SH_STOCK]; }

void SaveDataManager::GachaList_SubStock(int _id) {
    int16_t& stock = m_gacha.m_list_sh[_id][GACHA_LIST_SH_STOCK];
    if (stock > 0) --stock;
}

int SaveDataManager::GachaList_GetTotalStock() const {
    return std::accumulate(m_gacha.m_list_sh.begin(), m_gacha.m_list_sh.end(), 0,
                           [](int sum, const auto& entry) { return sum + entry[GACHA_LIST_SH_STOCK]; });
}

int SaveDataManager::GachaList_GetTotalRankStock(int _rank) {
    // A box without prizes is replaced here, so this getter can change the box and its stock.
    if (Prizes(Gacha_GetTbl()).empty()) Gacha_SetRandomTbl(-1);
    int sum = 0;
    const auto prizes = Prizes(Gacha_GetTbl());
    for (int i = 0; i < std::ssize(prizes); ++i) {
        if (prizes[i].Rank == _rank) sum += GachaList_GetStock(i);
    }
    return sum;
}

// False as soon as one prize still in stock is at its holding limit; prizes that have run out
// don't matter.
bool SaveDataManager::Gacha_CanDraw() {
    const auto prizes = Prizes(Gacha_GetTbl());
    for (int i = 0; i < std::ssize(prizes); ++i) {
        const int item = prizes[i].Item;
        if (GachaList_GetStock(i) > 0 && Item_IsHaveCntLimitOver(Item_GetItemTypeAtID(item), item)) return false;
    }
    return true;
}

bool SaveDataManager::Gacha_CanDrawQuartz(int _draw_cnt) const {
    return Item_IsFreeSpace(eItem_Type::Quartz, _draw_cnt, -1);
}

// Draws without putting back. Stocks of 2, 0 and 1 give the tickets 0, 0 and 2, so prize 0 holds
// two of three. Both lists receive prize indexes, _ret_over those of draws where pieces had to be
// sold. The gold returned has already been credited by Item_AddOrSell.
int SaveDataManager::Gacha_DrawGacha(std::vector<int>& _ret, std::vector<int>& _ret_over, int _cnt) {
    _ret.clear();
    _ret_over.clear();
    const auto prizes = Prizes(Gacha_GetTbl());
    std::vector<int> tickets;  // one for each piece that is left
    // A negative stock would turn into a huge count for insert, hence the max.
    for (int i = 0; i < std::ssize(prizes); ++i) tickets.insert(tickets.end(), std::max(0, GachaList_GetStock(i)), i);

    int gold = 0;
    for (; _cnt > 0 && !tickets.empty(); --_cnt) {
        const int ticket = Random::Int(0, static_cast<int>(tickets.size()));
        const int entry = tickets[ticket];
        tickets.erase(tickets.begin() + ticket);

        const int item = prizes[entry].Item;
        const sItemSale sale = Item_AddOrSell(Item_GetItemTypeAtID(item), item, prizes[entry].Count);
        gold += sale.m_gold;
        GachaList_SubStock(entry);
        _ret.push_back(entry);
        if (sale.m_cnt > 0) _ret_over.push_back(entry);
    }
    return gold;
}

bool SaveDataManager::Gacha_Save() {
    m_auto_private();
    const int slot = Sys_GetSaveSlotP();
    if (slot == 0) return SaveLoadProc(true, FILE_AUTO);
    if (!SaveLoadProc(true, FILE_AUTO + slot)) return false;
    // A failure here isn't reported, since the manual slot already holds the game. Being written
    // last, the autosave becomes the continue file.
    SaveLoadProc(true, FILE_AUTO);
    return true;
}

void SaveDataManager::Gacha_SetResetTime(int _time) {
    m_gacha.m_util_i[GACHA_UTIL_RESET_TIME] = std::clamp(_time, 0, RESET_TIME_MAX);
}
// Ends at 0: 30 seconds left less 45 gives 0.
void SaveDataManager::Gacha_SubResetTime(int _time) { Gacha_SetResetTime(Gacha_GetResetTime() - _time); }
int SaveDataManager::Gacha_GetResetTime() const { return m_gacha.m_util_i[GACHA_UTIL_RESET_TIME]; }
