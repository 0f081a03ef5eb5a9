#pragma once

#include <functional>

#include "platform/object/Task.h"

/// Calls `_set` once a frame with the part of the game time that has passed, from 0 on and last of all with 1.
/// With a time of 0 or less it is over within its start.
Task TimedChange(float _seconds, std::function<void(float _rate)> _set);
