#pragma once

#include "app/base/Util.h"
#include "platform/object/Clock.h"

/// The slow swing shared by everything that waits for the player, so that all of it moves in step.
namespace IdleSwing {

constexpr float SPEED = 100, WIDTH = 30;

/// Returns a value that goes from 0 to 1 and back every 0.6 seconds.
inline float Phase() {
    return Util::Pingpong(static_cast<float>(std::fmod(Clock::Now() * SPEED, 2 * WIDTH)), WIDTH) / WIDTH;
}
/// Returns the swing as an offset from -15 to 15 units.
inline float Offset() { return Phase() * WIDTH - WIDTH / 2; }

}  // namespace IdleSwing
