#pragma once

/// Render layers of objects; a camera draws some of them.
namespace LayerName {

constexpr int Default = 0;
constexpr int UI = 5;
constexpr int Default_Minimap = 8;  // on the field and in the minimap's picture
constexpr int Minimap_Only = 9;

}  // namespace LayerName
