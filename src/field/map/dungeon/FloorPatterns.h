#pragma once

/// The patterns that cover the ground of a dungeon floor, by number.
namespace FloorPatterns {

constexpr int BARE = 0;
/// Patterns that every tile set has: a worn trail, and darker ground.
constexpr int TRAIL = 1000, SHADE = 1001;
/// The first patterns grow or gather by themselves, like moss and gravel. Somebody has built the others.
constexpr bool IsBuilt(int pattern) { return pattern > 3 && pattern < TRAIL; }

}  // namespace FloorPatterns
