/*
 * Reads encounter areas from ENC_LIST and enemy groups from ENCOUNT, and makes the random choices
 * for them. Areas carry a group number, and the pickers select among the ENCOUNT rows whose group
 * equals the number they are given. The enemies of a chosen row are then drawn into
 * UserCacheManager, which also supplies the row for the battle music. Both tables share
 * BattleEvent for the events at the start and end of a battle.
 */
#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/cache/UserCacheManager.h"
#include "masterdata/GiveRolledItem.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "masterdata/PickWeighted.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

constexpr int FIRST_FLOOR_ENEMIES = 2;  // no more than that on the first floor of a dungeon

}  // namespace

int LoadDataManager::Encnt_List_GetTblID(int _p) const { return Int(_p, ENC_LIST["group"]); }
auto LoadDataManager::Encnt_List_GetType(int _p) const -> eEncnt_Type {
    return Enum<eEncnt_Type>(_p, ENC_LIST["terrain"]);
}
int LoadDataManager::Encnt_List_GetBtlBg(int _p) const { return Int(_p, ENC_LIST["background"]); }
int LoadDataManager::Encnt_List_GetMenuBG(int _p) const { return Int(_p, ENC_LIST["menu"]); }
int LoadDataManager::Encnt_List_GetDisableFlg(int _p, int _slot) const { return Int(_p, ENC_LIST["off"], _slot); }
// A width or height of 0 or less marks an area without bounds, so Encnt_List_GetRect has no usable
// rectangle for it.
bool LoadDataManager::Encnt_List_IsAllCollision(int _p) const {
    return Int(_p, ENC_LIST["w"]) <= 0 || Int(_p, ENC_LIST["h"]) <= 0;
}
Rect LoadDataManager::Encnt_List_GetRect(int _p) const { return CellRect(_p, ENC_LIST["x"]); }
int LoadDataManager::Encnt_List_GetCreateLength(int _map_id) const {
    return At(ENC_LIST["map"]).CountRows(ENC_LIST["map"], _map_id);
}
// _create_cnt selects one among the areas of the same map; Encnt_List_GetCreateLength tells how
// many there are.
int LoadDataManager::Encnt_List_GetCtrlID(int _map_id, int _create_cnt) const {
    return At(ENC_LIST["map"]).FindRow(ENC_LIST["map"], _map_id, _create_cnt);
}
std::u16string LoadDataManager::Encnt_List_GetEvt(int _p, bool start_evt) const {
    return BattleEvent(_p, start_evt ? ENC_LIST["begin"] : ENC_LIST["end"]);
}
int LoadDataManager::Encnt_List_GetDropItem(int _p, int _slot) const { return Int(_p, ENC_LIST["item.id"], _slot); }
int LoadDataManager::Encnt_List_GetDropMin(int _p, int _slot) const { return Int(_p, ENC_LIST["item.min"], _slot); }
int LoadDataManager::Encnt_List_GetDropMax(int _p, int _slot) const { return Int(_p, ENC_LIST["item.max"], _slot); }
int LoadDataManager::Encnt_List_GetDropRate(int _p, int _slot) const { return Int(_p, ENC_LIST["item.rate"], _slot); }

// Tells an empty slot (NoData) from a failed roll (RateOut). The count is cleared first, so both
// report 0 items, but _drop_id keeps the item's id after a failed roll.
auto LoadDataManager::Encnt_List_GetDrop(int _p, int _slot, int& _drop_id, int& _drop_cnt, int _drop_add_rate,
                                         SaveDataManager& save_m) const -> eEnemyDrop {
    _drop_cnt = 0;
    _drop_id = Encnt_List_GetDropItem(_p, _slot);
    if (_drop_id < 0) return eEnemyDrop::NoData;
    int rate = Encnt_List_GetDropRate(_p, _slot);
    // Tested before the bonus, so a bonus can't bring a rate of 0 to life.
    if (rate <= 0) return eEnemyDrop::RateOut;
    // The bonus is a percentage of the rate itself, not added points: 80 with a bonus of 25
    // becomes 80 + 20 = 100, which then needs no roll.
    if (_drop_add_rate > 0) rate += static_cast<int>(static_cast<float>(_drop_add_rate * rate) / 100);
    if (rate < 100 && Random::Int(0, 100) >= rate) return eEnemyDrop::RateOut;
    return GiveRolledItem(_drop_id, Encnt_List_GetDropMin(_p, _slot), Encnt_List_GetDropMax(_p, _slot), _drop_cnt,
                          save_m);
}

int LoadDataManager::Encnt_Tbl_GetLength() const { return At(ENCOUNT["group"]).Length(); }
int LoadDataManager::Encnt_Tbl_GetCtrlID(int _p) const { return Int(_p, ENCOUNT["group"]); }
int LoadDataManager::Encnt_Tbl_GetID(int _p) const { return Int(_p, ENCOUNT["number"]); }
int LoadDataManager::Encnt_Tbl_GetRate_Min(int _p) const { return Int(_p, ENCOUNT["steps_min"]); }
int LoadDataManager::Encnt_Tbl_GetRate_Max(int _p) const { return Int(_p, ENCOUNT["steps_max"]); }
int LoadDataManager::Encnt_Tbl_GetBtlBG(int _p) const { return Int(_p, ENCOUNT["background"]); }
int LoadDataManager::Encnt_Tbl_GetResultBGM(int _p) const { return Int(_p, ENCOUNT["result_music"]); }
bool LoadDataManager::Encnt_Tbl_IsEscDisable(int _p) const {
    return Enum<eEncTbl_Esc>(_p, ENCOUNT["escape"]) == eEncTbl_Esc::Disable;
}
bool LoadDataManager::Encnt_Tbl_IsEscSuccess(int _p) const {
    return Enum<eEncTbl_Esc>(_p, ENCOUNT["escape"]) == eEncTbl_Esc::Success;
}
float LoadDataManager::Encnt_Tbl_GetExpRate(int _p) const { return Hundredths(_p, ENCOUNT["exp"]); }
float LoadDataManager::Encnt_Tbl_GetGoldRate(int _p) const { return Hundredths(_p, ENCOUNT["gold"]); }
int LoadDataManager::Encnt_Tbl_GetEnyID(int _p, int _eny_p) const { return Int(_p, ENCOUNT["enemy.id"], _eny_p); }
int LoadDataManager::Encnt_Tbl_GetEnyRate(int _p, int _eny_p) const { return Int(_p, ENCOUNT["enemy.rate"], _eny_p); }
std::u16string LoadDataManager::Encnt_Tbl_GetEvt(int _p, bool start_evt) const {
    return BattleEvent(_p, start_evt ? ENCOUNT["begin"] : ENCOUNT["end"]);
}

// Expects the column right after the event to hold the flag that turns it off, for begin and end
// in both tables. An off flag of 0 means there is none. The result is empty for a negative event
// or one turned off.
std::u16string LoadDataManager::BattleEvent(int row, MasterColumn event) const {
    if (row >= At(event).Length()) return u"";  // a dungeon floor is an area without a row
    const int off_flag = Int(row, event + 1);
    if (Int(row, event) < 0 || (off_flag != 0 && CheckFlg(off_flag))) return u"";
    return BtlEvt_GetEvt(Int(row, event));
}

// Takes the encounter from m_encnt_tbl_p, which has to be set before the call.
void LoadDataManager::Encnt_Tbl_BtlBgmPlay() const {
    const int music = Int(UserCacheManager::m_encnt_tbl_p, ENCOUNT["music"]);
    AudioManager::Instance()->BGM_Play(BgmNames::GetFileName(music));
}

// Returns the first row that matches both numbers, or -1.
int LoadDataManager::Encnt_Tbl_GetArrNumFromCtrlAndID(int _ctrl, int _id) const {
    for (int p = 0; p < Encnt_Tbl_GetLength(); ++p) {
        if (Encnt_Tbl_GetCtrlID(p) == _ctrl && Encnt_Tbl_GetID(p) == _id) return p;
    }
    return -1;
}

// Draws by weight among the rows of the group; rows of other groups weigh 0. Flags are not
// considered here, unlike in Encnt_Tbl_GetUseID_FromCtrID.
int LoadDataManager::Encnt_Tbl_GetArrNumFromCtrl(int _ctrl) const {
    return PickWeighted(Encnt_Tbl_GetLength(),
                        [&](int p) { return Encnt_Tbl_GetCtrlID(p) == _ctrl ? Int(p, ENCOUNT["weight"]) : 0; });
}

int LoadDataManager::Encnt_Tbl_GetUseID_FromCtrID(int _ctrl_id) const {
    return PickWeighted(Encnt_Tbl_GetLength(), [&](int p) {
        const int skip_flag = Int(p, ENCOUNT["skip_flag"]);
        // A row takes part while its flag is set and its skip flag is not. A skip flag of 0 stands
        // for none and must not be checked.
        const bool is_eligible = Encnt_Tbl_GetCtrlID(p) == _ctrl_id && CheckFlg(Int(p, ENCOUNT["flag"])) &&
                                 (skip_flag == 0 || !CheckFlg(skip_flag));
        return is_eligible ? Int(p, ENCOUNT["weight"]) : 0;
    });
}

// Fills all five slots of the cache, with -1 for an empty one. A rate below 1 empties the slot, 1
// to 99 is rolled, and 100 or more needs no roll. If nobody is left, the first slot that was
// rolled gets its enemy back: with rates of 30 and 50 both failing, slot 0 is filled. Without any
// rolled slot the group stays empty.
void LoadDataManager::Encnt_Tbl_GetEnyIDs(int _index) const {
    // The flag says that the cached enemies were chosen beforehand. It is used up here, so the
    // next call draws again.
    if (UserCacheManager::m_encnt_eny_id_use) {
        UserCacheManager::m_encnt_eny_id_use = false;
        return;
    }
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const bool is_first_floor = save_m.Rogue_IsEnable() && save_m.Rogue_GetLevel() == 1;
    std::array<int, 5>& ids = UserCacheManager::m_encnt_eny_ids;
    int kept = 0, first_drawn = -1;
    for (int slot = 0; slot < static_cast<int>(ids.size()); ++slot) {
        int& id = ids[static_cast<size_t>(slot)];
        id = Encnt_Tbl_GetEnyID(_index, slot);
        const int rate = Encnt_Tbl_GetEnyRate(_index, slot);
        if (id >= 0 && rate >= 1 && rate < 100) {
            // Noted before the roll, since the slot is needed precisely when the roll fails.
            if (first_drawn < 0) first_drawn = slot;
            if (Random::Int(0, 100) >= rate) id = -1;
        }
        // The limit counts enemies that were kept, not slots: if slot 0 fails its roll, slots 1
        // and 2 can still both be filled.
        if (rate < 1 || (is_first_floor && kept == FIRST_FLOOR_ENEMIES)) id = -1;
        // Adds 1 for a filled slot, after every test that could have emptied it.
        kept += id >= 0;
    }
    // A battle needs somebody to fight.
    if (kept == 0 && first_drawn >= 0) ids[static_cast<size_t>(first_drawn)] = Encnt_Tbl_GetEnyID(_index, first_drawn);
}
