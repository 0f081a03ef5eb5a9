#pragma once

#include "gamedata/MasterSource.h"

/// Finds what the program takes for granted about its static tables: that a number means a row, an item or a flag, and
/// that the save files have room for it.
void CheckMaster(const std::vector<MasterSource>& tables, Compilation& compilation);
