#pragma once

#include "masterdata/MasterEnums.h"

class SaveDataManager;

/// The end of every drop: how many pieces there are, and as many of them as fit go into the bag.
/// `count` becomes the rolled number, even if less fitted.
eEnemyDrop GiveRolledItem(int item_id, int min, int max, int& count, SaveDataManager& save_m);
