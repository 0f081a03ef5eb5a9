/*
 * Rolls an amount, then searches downward for the largest part of it that the bag accepts.
 */
#include "masterdata/GiveRolledItem.h"

#include "masterdata/LoadDataManager.h"
#include "platform/object/Random.h"
#include "savedata/SaveDataManager.h"

eEnemyDrop GiveRolledItem(int item_id, int min, int max, int& count, SaveDataManager& save_m) {
    count = min < max ? Random::Int(min, max + 1) : min;
    if (count <= 0) return eEnemyDrop::NoItemCnt;
    const eItem_Type kind = LoadDataManager::Item_GetArrType(item_id);
    // With 5 rolled and room for 3, the tries are 5, 4 and 3, and count stays 5.
    for (int fitting = count; fitting > 0; --fitting) {
        if (!save_m.Item_IsFreeSpace(kind, fitting, item_id)) continue;
        save_m.Item_Add(kind, item_id, fitting);
        return eEnemyDrop::Success;
    }
    return eEnemyDrop::NoSpace;
}
