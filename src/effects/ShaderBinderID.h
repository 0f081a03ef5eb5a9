#pragma once

namespace ShaderBinder {

/// The shaders of special effects, by their index in ShaderBinderProperty.
namespace ShaderBinderID {

constexpr int LiquidWaveBG = 0;
constexpr int LiquidWaveBG_Hole = 1;
constexpr int NoiseBlur_Vertical = 2;
constexpr int CharaShadow = 3;
constexpr int PostDarkness = 4;
constexpr int PostGrayScale = 5;

}  // namespace ShaderBinderID

}  // namespace ShaderBinder
