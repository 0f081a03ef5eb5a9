#include "app/services/Review.h"

#include "app/base/ConstantName.h"
#include "platform/device/Device.h"
#include "savedata/SaveDataManager.h"

void Review::RequestReview(bool, bool _flg_on) {
    Device::OpenAddress(ConstantName::STORE_ADDRESS);
    if (!_flg_on) return;
    SaveDataManager::Instance()->Sys_SetReviewUsed(1);
    SaveDataManager::Instance()->Auto_All(true, false);
}

bool Review::CheckCanReviewEvent() { return !SaveDataManager::Instance()->Sys_GetReviewUsed(); }
