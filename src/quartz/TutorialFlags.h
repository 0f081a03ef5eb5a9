#pragma once

/// The event flags that carry the player through the two quartz tutorials.
namespace TutorialFlags {

bool IsOn(int _flg);
void Set(int _flg);
/// Clears `_from` and sets `_to`. Returns false, and changes nothing, when `_from` was off.
bool Advance(int _from, int _to);

}  // namespace TutorialFlags
