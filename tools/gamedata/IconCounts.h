#pragma once

#include <string_view>

#include "gamedata/Compiler.h"

/// The folders that a compiler lists in its COMPILER line to use IconCounts.
#define ICON_FOLDERS "builtin/AssetObjects", "builtin/Interface/Field", "builtin/Prefabs/Field"

/// How many cells the icon sheets have, how many icons there are for the statuses of fighters, and how many shadows an
/// NPC can choose from. Where a sheet's own file is missing or broken, every number passes: that mistake is for
/// DataCheck to tell.
struct IconCounts {
    explicit IconCounts(const Compilation& compilation);
    int Things, Quartz, Skills, Statuses, Minimap, Shadows;
};
