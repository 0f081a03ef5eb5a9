#pragma once

#include <string>

/// Music by number: 0 to 16, jingles from 1000. Tables and scripts name it that way, files and AudioManager by file
/// name.
class BgmNames {
public:
    using eBgmNames = int;
    static constexpr eBgmNames None = -1;

    // Empty for a number that names no music

    static std::string GetFileName(int _index);  ///< "bgm00"
    static std::string GetDataName(int _index);  ///< "bgm00_title"

    // No music is built in.

    static bool CheckRes(int) { return false; }
    static std::string GetResPath(int) { return ""; }
};
