/*
 * Holds layer names as compile-time constants, so that a misspelt identifier fails to compile
 * where a misspelt string would not. Identifiers drop the slash that some of the strings contain,
 * as MapUnder does for "Map/Under".
 */
#pragma once

#include <string_view>

/// The sorting layers that program code names, from back to front.
namespace SortingLayerIDs {

constexpr std::string_view BattleBG = "BattleBG";
constexpr std::string_view MapTileGround = "Map/TileGround";
constexpr std::string_view MapUnder = "Map/Under";
constexpr std::string_view Default = "Default";
constexpr std::string_view MapTileOverlay = "Map/TileOverlay";
constexpr std::string_view MapOverlay = "Map/Overlay";
constexpr std::string_view BattleChara = "BattleChara";
constexpr std::string_view BattleViewData = "BattleViewData";
constexpr std::string_view BattleOrder = "Battle/Order";
constexpr std::string_view Interface = "Interface";
constexpr std::string_view TitleEffect = "Title/Effect";
constexpr std::string_view Menu = "Menu";

}  // namespace SortingLayerIDs
