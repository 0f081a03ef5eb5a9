/*
 * Gives the factors by which a ride changes speed and shadow; a value other than Ruro and Didoze
 * leaves both at 1.
 */
#include "field/chara/tables/eRiderExtension.h"

#include "savedata/SaveDataManager.h"

float eRiderExtension::GetSpdRate(eRider _e) {
    constexpr float RIDER_ADD_SPD_DIDOZE_INIT = 1.125f, RIDER_ADD_SPD_DIDOZE = 1.25f, RIDER_ADD_SPD_RURO = 2;
    if (_e == eRider::Ruro) return RIDER_ADD_SPD_RURO;
    if (_e != eRider::Didoze) return 1;
    // Of the speeds only this one depends on the save, so it can rise from 1.125 to 1.25 during a
    // game.
    return SaveDataManager::Instance()->User_IsDidozeReleaseLevel(1) ? RIDER_ADD_SPD_DIDOZE : RIDER_ADD_SPD_DIDOZE_INIT;
}

float eRiderExtension::GetShadowScale(eRider _e) {
    constexpr float SHADOW_SCALE_DIDOZE = 1.5f, SHADOW_SCALE_RURO = 3;
    return _e == eRider::Ruro ? SHADOW_SCALE_RURO : _e == eRider::Didoze ? SHADOW_SCALE_DIDOZE : 1;
}
