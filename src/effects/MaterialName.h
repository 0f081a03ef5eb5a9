#pragma once

/// The fixed materials, by their index in MaterialManagerObject.
namespace MaterialName {

constexpr int UIDefaultCustom = 0;
constexpr int UIDefaultCustomGray = 1;
constexpr int Tw_XmlAnimDefault = 2;

}  // namespace MaterialName
