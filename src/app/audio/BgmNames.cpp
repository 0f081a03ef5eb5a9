/*
 * Builds music file names, padding what remains of the number to two digits.
 */
#include "app/audio/BgmNames.h"

std::string BgmNames::GetFileName(int _index) {
    if (_index < 0) return "";
    const std::string digits = std::to_string(_index % FIRST_JINGLE);
    return (_index < FIRST_JINGLE ? "bgm" : "jingle") + std::string(digits.size() < 2 ? "0" : "") + digits;
}
