#pragma once

#include <string>

/// Maps music numbers to file names: 7 is "bgm07" and 1007 "jingle07". Tables and scripts use the numbers, AudioManager
/// the names.
class BgmNames {
public:
    using eBgmNames = int;
    static constexpr eBgmNames None = -1, FIRST_JINGLE = 1000;

    /// Returns an empty name for a negative number.
    static std::string GetFileName(int _index);
};
