#pragma once

#include <string_view>

#include "platform/asset/Assets.h"

/// Reads the binary files that travel inside the program.
namespace TwLib_System {

constexpr std::string_view BIN_PATH = "Bin/";

/// The file as it was stored; none when there is no such file.
std::optional<AssetBytes> GetLoadResourceBuffer(std::string_view _file_name);

}  // namespace TwLib_System
