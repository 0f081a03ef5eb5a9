#pragma once

/// Tells the player that the back key does nothing here, once for each press. The flag is its user's memory of the
/// press; one that is already set keeps the notice back until the next press.
void NoticeBackKey(bool& _repeat_cancel);
