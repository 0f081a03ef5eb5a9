#pragma once

#include <string_view>

#include "platform/asset/Assets.h"

/// Reads built-in binary files.
namespace TwLib_System {

constexpr std::string_view BIN_PATH = "Bin/";

/// Returns a file's bytes, or nullopt if it is missing.
std::optional<AssetBytes> GetLoadResourceBuffer(std::string_view _file_name);

}  // namespace TwLib_System
