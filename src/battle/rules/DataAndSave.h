#pragma once

#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

// The static tables and the saved state, in short, for the files of battle.

inline LoadDataManager& Data() { return *LoadDataManager::Instance(); }
inline SaveDataManager& Save() { return *SaveDataManager::Instance(); }
inline float Const(LoadDataManager::eConstant _e) { return Data().Const_Get_Value(_e); }
