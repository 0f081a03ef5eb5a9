#pragma once

#include <functional>

#include "platform/object/Task.h"

/// Calls `set` once a frame with the share of `seconds` that has passed in game time: first with 0, last with
/// exactly 1. With 0 seconds or less it ends in its first step.
Task TimedChange(float seconds, std::function<void(float rate)> set);

/// Waits for so many seconds of game time.
Task WaitSeconds(float seconds);
