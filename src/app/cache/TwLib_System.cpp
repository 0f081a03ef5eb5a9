/*
 * Reads a built-in file by putting the binary folder before its name.
 */
#include "app/cache/TwLib_System.h"

#include <string>

std::optional<AssetBytes> TwLib_System::GetLoadResourceBuffer(std::string_view _file_name) {
    return Assets::Bytes(std::string(BIN_PATH).append(_file_name));
}
