#pragma once

#include <algorithm>
#include <vector>

/// Returns the index of the first entry of a pool that `_is_free` accepts. When there is no such entry, the pool grows
/// by the one that `_make` returns.
template <class T, class IsFree, class Make>
int TakeFree(std::vector<T>& _pool, IsFree _is_free, Make _make) {
    const auto index = std::ranges::find_if(_pool, _is_free) - _pool.begin();
    if (index == std::ssize(_pool)) _pool.push_back(_make());
    return static_cast<int>(index);
}
