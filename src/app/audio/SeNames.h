#pragma once

#include <string>

/// Sound effects by number, as the whole game names them: 0 to 129.
class SeNames {
public:
    using eSeNames = int;
    static constexpr eSeNames None = -1, SE096_CURSOR = 96;

    static std::string GetFileName(int _index);  ///< "se047"; empty for a number that names no effect
    /// The few that are built in, so that menus sound before anything was downloaded.
    static bool CheckRes(int _index);
    static std::string GetResPath(int _index);  ///< empty for all others
};
