#pragma once

/// How experience turns into the levels of a quartz. `_id` is a row of the quartz table, and `_exp` is always the total
/// since level 1.
namespace QuartzLevel {

/// Returns 0 for a quartz that has only one level.
int GetExpPerLevel(int _id);
int GetLevel(int _id, int _exp);
/// Returns the experience that is missing for the next level, and 0 at the last one.
int GetExpToNext(int _id, int _exp);
/// Returns the experience that a piece gives when it is fed to another.
int GetMaterialValue(int _id, int _exp);

}  // namespace QuartzLevel
