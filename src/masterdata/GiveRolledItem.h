#pragma once

#include "masterdata/MasterEnums.h"

class SaveDataManager;

/// Rolls how many pieces of an item drop and adds as many as fit to the bag.
/// `count` is set to the rolled number, even if fewer fitted.
eEnemyDrop GiveRolledItem(int item_id, int min, int max, int& count, SaveDataManager& save_m);
