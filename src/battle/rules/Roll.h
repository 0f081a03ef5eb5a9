#pragma once

#include "platform/object/Random.h"

/// One draw from 0 to 99.
inline int Roll100() { return Random::Int(0, 100); }

/// Draws only for a chance that isn't decided anyway.
inline bool RollRate(int _rate) { return _rate >= 100 || (_rate > 0 && Roll100() < _rate); }
