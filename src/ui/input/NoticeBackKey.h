#pragma once

/// Tells the player that the back key does nothing here, once per press. The caller keeps the flag between frames; if
/// it is already set, no notice shows until the next press.
void NoticeBackKey(bool& _repeat_cancel);
