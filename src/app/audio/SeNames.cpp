#include "app/audio/SeNames.h"

namespace {

constexpr int LAST = 129;

}  // namespace

std::string SeNames::GetFileName(int _index) {
    if (_index < 0 || _index > LAST) return "";
    const std::string digits = std::to_string(_index);
    return "se" + std::string(3 - digits.size(), '0') + digits;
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
