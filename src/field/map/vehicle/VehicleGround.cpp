/*
 * Judges the heights under a vehicle in two passes: first each point by itself, then the spread
 * between the lowest and the highest.
 */
#include "field/map/vehicle/VehicleGround.h"

#include "field/map/data/FieldTileMap.h"

namespace {

constexpr int STEP_PEAK = 0;

}  // namespace

VehicleGround::eVerdict VehicleGround::Check(std::span<const int> _steps, bool _is_world_map, bool _allow_sea) {
    using Heights = FieldTileMapSerializeData;
    for (const int step : _steps) {
        const bool is_water = step >= Heights::STEP_KAIGAN;
        if (step == FieldTileMap::NO_STEP || (is_water && !_allow_sea)) return eVerdict::TooTight;
        if (step == STEP_PEAK && _is_world_map) return eVerdict::OnPeak;
    }
    // The span must hold at least one height, because minmax has no result for an empty range.
    const auto [lowest, highest] = std::ranges::minmax(_steps);
    return highest - lowest < Heights::STEP_SURPASS_NUMBER ? eVerdict::Fits : eVerdict::TooTight;
}
