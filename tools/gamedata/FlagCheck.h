#pragma once

#include "gamedata/ScriptSources.h"

/// Reports constants that name an event flag which another constant or the program has already taken. Two parts of the
/// story that share a flag without knowing would disturb each other.
void CheckFlags(const ScriptSources& scripts, Compilation& compilation);
