#pragma once

/// The bottom of the dungeon.
constexpr int ROGUE_LAST_LEVEL = 50;
