/*
 * Builds effect file names and holds the paths of the built-in effects.
 */
#include "app/audio/SeNames.h"

std::string SeNames::GetFileName(int _index) {
    constexpr size_t LENGTH = 3;
    const std::string digits = std::to_string(_index);
    // The checks come first because LENGTH - digits.size() would wrap around for four digits; 47
    // gets one zero.
    return _index < 0 || digits.size() > LENGTH ? "" : "se" + std::string(LENGTH - digits.size(), '0') + digits;
}

std::string SeNames::GetResPath(int _index) {
    switch (_index) {
        case 0:
            return "SE/se000";
        case 1:
            return "SE/se001";
        case SE096_CURSOR:
            return "SE/se096_cursor";
        default:
            return "";
    }
}

bool SeNames::CheckRes(int _index) { return !GetResPath(_index).empty(); }
