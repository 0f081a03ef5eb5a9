#pragma once

#include <limits>

/// Towards zero. A value beyond the integers becomes the last one, and no number becomes 0.
constexpr int TruncToInt(float _val) {
    constexpr float END = 2147483648.0f;
    if (_val != _val) return 0;
    if (_val >= END) return std::numeric_limits<int>::max();
    if (_val <= -END) return std::numeric_limits<int>::min();
    return static_cast<int>(_val);
}
