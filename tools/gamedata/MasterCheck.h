#pragma once

#include "gamedata/MasterSource.h"
#include "gamedata/ScriptSources.h"

/// Checks what the program assumes about its static tables: that each number refers to an existing row, item or flag,
/// and that the save files have room for it.
void CheckMaster(const std::vector<MasterSource>& tables, const ScriptSources& scripts, Compilation& compilation);
