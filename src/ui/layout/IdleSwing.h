#pragma once

#include "app/base/Util.h"
#include "platform/object/Clock.h"

/// The slow to and fro of everything that waits for the player, in step with each other.
namespace IdleSwing {

constexpr float SPEED = 100, WIDTH = 30;

/// 0 to 1 and back every 0.6 seconds.
inline float Phase() {
    return Util::Pingpong(static_cast<float>(std::fmod(Clock::Now() * SPEED, 2 * WIDTH)), WIDTH) / WIDTH;
}
/// From -15 to 15 units.
inline float Offset() { return Phase() * WIDTH - WIDTH / 2; }

}  // namespace IdleSwing
