#pragma once

#include <string>

/// Maps music numbers to file names: 0 to 16, jingles from 1000. Tables and scripts use the numbers, AudioManager the
/// names.
class BgmNames {
public:
    using eBgmNames = int;
    static constexpr eBgmNames None = -1;

    // Both return an empty name for an unknown number.

    static std::string GetFileName(int _index);  ///< "bgm00"
    static std::string GetDataName(int _index);  ///< "bgm00_title"

    // No music is built in.

    static bool CheckRes(int) { return false; }
    static std::string GetResPath(int) { return ""; }
};
