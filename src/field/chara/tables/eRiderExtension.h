#pragma once

enum class eRider : int;

namespace eRiderExtension {

/// Returns how many times faster than on foot the party travels.
float GetSpdRate(eRider _e);
/// Returns how many times larger than on foot the leader's shadow is.
float GetShadowScale(eRider _e);

}  // namespace eRiderExtension
