#pragma once

#include "platform/object/Random.h"

/// Returns a random number from 0 to 99.
inline int Roll100() { return Random::Int(0, 100); }

/// Returns true with a chance in per cent. It uses no random number if the result is certain.
inline bool RollRate(int _rate) { return _rate >= 100 || (_rate > 0 && Roll100() < _rate); }
