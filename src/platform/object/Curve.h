#pragma once

#include <vector>

/// A value over time, given by keys. The end values hold outside the keys; without keys it is 0.
class Curve {
public:
    struct Key {
        float Time = 0, Value = 0;
    };

    Curve() = default;
    Curve(std::vector<Key> keys, bool smooth = false) : m_keys(std::move(keys)), m_smooth(smooth) {}

    float At(float time) const;
    bool Empty() const { return m_keys.empty(); }

private:
    std::vector<Key> m_keys;
    bool m_smooth = false;
};
