#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The platform's log: standard error on a desktop.
class Log {
public:
    static void Line(std::string_view text);
    /// Returns the lines logged so far, for tests.
    static const std::vector<std::string>& Lines();
    static void Clear();
};
