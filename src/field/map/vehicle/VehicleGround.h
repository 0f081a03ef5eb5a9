#pragma once

#include <span>

/// Where vehicles may be boarded and left, by the heights of the ground under them.
namespace VehicleGround {

constexpr int SEA_LEVEL = 2;  ///< the level from which the sea vehicle leaves the land

enum class eVerdict {
    Fits,
    TooTight,  ///< over a step, the edge of the map or a sea that may not be entered
    OnPeak,    ///< on the mountains of the world map, which only flight crosses
};

/// `_steps` are the heights at the points of the vehicle's rectangle. The first point that refuses decides.
eVerdict Check(std::span<const int> _steps, bool _is_world_map, bool _allow_sea);

}  // namespace VehicleGround
