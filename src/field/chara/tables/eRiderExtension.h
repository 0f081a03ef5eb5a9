#pragma once

enum class eRider : int;

namespace eRiderExtension {

/// How many times faster than on foot the party travels.
float GetSpdRate(eRider _e);

}  // namespace eRiderExtension
