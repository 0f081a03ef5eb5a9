/*
 * Filters the party order down to the members who may enter battle, skipping positions with a
 * negative id; the result can be empty.
 */
#include "savedata/BattleMembers.h"

#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

std::vector<int> GetBattleMembers() {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    std::vector<int> members;
    for (int order = 0; order < save_m.Party_GetEntryCnt(); ++order) {
        const int id = save_m.Party_GetChrIDSpecOrder(order, false);
        if (id >= 0 && LoadDataManager::Instance()->Chr_IsCanEntryBattle(id)) members.push_back(id);
    }
    return members;
}
