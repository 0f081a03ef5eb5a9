/*
 * Bundles the FlashSetting entries into one Settings object, as a plain list.
 */
#pragma once

#include <vector>

#include "effects/FlashSetting.h"
#include "platform/asset/Settings.h"

class FlashManagerObject : public Settings {
public:
    std::vector<FlashSetting> SettingList;  ///< by eFlashType
    FIELDS(SettingList)
};
