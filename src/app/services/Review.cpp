/*
 * Sends the player to the store page and records the visit through SaveDataManager, which
 * CheckCanReviewEvent reads before a script may ask.
 */
#include "app/services/Review.h"

#include "app/base/ConstantName.h"
#include "platform/device/Bridge.h"
#include "platform/device/Device.h"
#include "savedata/SaveDataManager.h"

bool Review::HasStore() { return Bridge::AsBool(Bridge::CallStatic("vesmor.talwick.emberlake.TW_Util", "HasStore")); }

void Review::RequestReview(bool, bool _flg_on) {
    // The page opens on every call; only the record depends on `_flg_on`.
    Device::OpenAddress(ConstantName::STORE_ADDRESS);
    if (!_flg_on) return;
    SaveDataManager::Instance()->Sys_SetReviewUsed(1);
    SaveDataManager::Instance()->Auto_All(true, false);
}

bool Review::CheckCanReviewEvent() { return HasStore() && !SaveDataManager::Instance()->Sys_GetReviewUsed(); }
