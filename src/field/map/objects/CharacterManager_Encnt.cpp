/*
 * Decides, as the leader walks, whether a battle begins. Cheap checks come first: a leader must
 * exist, no script may have switched encounters off, and enough ground must have been covered.
 * Then the encounter areas are asked in list order, and the first one that both triggers and
 * yields an encounter starts the battle.
 */
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/objects/EncountController.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

// Counting the leader's steps towards the next encounter

namespace {

/// Only the world map has a sea with enemies of its own.
bool IsOnWater(eRider rider, const Rect& leader) {
    if (rider != eRider::Didoze || UserCacheManager::m_map_id != ConstantName::MAP_WORLD_MAP_ID) return false;
    // The tile under the leader's centre decides, so a vehicle that merely overlaps the shore with
    // its edge does not change the result.
    return FieldTileMap::Instance()->GetStep(leader.Center()) >= FieldTileMapSerializeData::STEP_KAIGAN;
}

}  // namespace

void CharacterManager::Encnt_CheckEncnt(MapScene& _map, eRider _rider) {
    MainPlayerController* leader = MainPlayer_GetCtrl();
    if (!leader || EventManager::Instance()->CheckFlg(ConstantName::FLG_CANCEL_ENCNT)) return;
    if (!leader->CheckMoveDistanceOverOneChipSize()) return;
    const LoadDataManager& data = *LoadDataManager::Instance();
    SaveDataManager& save = *SaveDataManager::Instance();
    // In a dungeon the count is compared with a limit: if that is 3, encounters stop once 3 have
    // been counted.
    if (save.Rogue_IsEnable() && save.Rogue_GetEncCnt() >= data.Rogue_GetEncntLimit()) return;

    const Rect rect = GetMainCollRect();
    const bool is_on_water = IsOnWater(_rider, rect);
    for (const auto& area : Encnt_GetList()) {
        if (!area->IsEncnt(rect, _rider, is_on_water)) continue;
        save.Rogue_AddEncCnt();
        const int encounter = data.Encnt_Tbl_GetUseID_FromCtrID(area->GetTblNumber());
        // An area without a usable encounter does not end the search; the next area in the list
        // still gets its turn.
        if (encounter == -1) continue;
        UserCacheManager::SetEncntTbl(area->GetCtrlP(), encounter, false);
        _map.Btl_StartProc(false, false);
        // All areas start counting afresh, including those the loop had not reached, so that steps
        // gathered before the battle do not set off another right after it.
        for (const auto& other : Encnt_GetList()) other->StepReset();
        return;
    }
}
