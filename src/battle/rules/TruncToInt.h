#pragma once

#include <limits>

/// Truncates towards zero, clamped to the range of int. NaN becomes 0.
constexpr int TruncToInt(float _val) {
    constexpr float END = 2147483648.0f;
    if (_val != _val) return 0;
    if (_val >= END) return std::numeric_limits<int>::max();
    if (_val <= -END) return std::numeric_limits<int>::min();
    return static_cast<int>(_val);
}
