#pragma once

#include <string>

/// Maps the numbers of sound effects, 0 to 999, to file names.
class SeNames {
public:
    using eSeNames = int;
    static constexpr eSeNames None = -1, SE096_CURSOR = 96;

    /// Returns a name such as "se047", or an empty one for any other number.
    static std::string GetFileName(int _index);
    /// Returns true for the few built-in effects, which let menus sound before anything is downloaded.
    static bool CheckRes(int _index);
    /// Returns the path of a built-in effect, or an empty one for all others.
    static std::string GetResPath(int _index);
};
