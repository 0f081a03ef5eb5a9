#pragma once

enum class eRider : int;

namespace eRiderExtension {

/// How many times faster than on foot the party travels.
float GetSpdRate(eRider _e);
/// How many times larger than on foot the leader's shadow is.
float GetShadowScale(eRider _e);

}  // namespace eRiderExtension
