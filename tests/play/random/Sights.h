#pragma once

#include <string_view>
#include <vector>

/// Names what the running game shows: its scene, map, vehicle, screens and windows.
namespace Sights {

constexpr std::string_view BATTLE = "scene: battle", MENU = "menu: top";

/// Returns all names, in the order for a report.
std::vector<std::string_view> All();
/// Returns the names of what shows now.
std::vector<std::string_view> Now();

}  // namespace Sights
