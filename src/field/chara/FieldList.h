#pragma once

#include <algorithm>
#include <vector>

#include "platform/object/Ref.h"

/// The field objects of one kind, each at most once, in the order in which they entered.
/// An object takes itself out when it is destroyed.
template <class T>
class FieldList {
public:
    void Entry(T& _item) {
        if (std::ranges::find(m_items, &_item, &Ref<T>::Get) == m_items.end()) m_items.emplace_back(_item);
    }
    void Remove(const T& _item) {
        std::erase_if(m_items, [&_item](const Ref<T>& item) { return !item || item.Get() == &_item; });
    }
    void Clear() { m_items.clear(); }

    /// Returns null outside the list.
    T* At(int _p) const { return _p >= 0 && _p < Count() ? m_items[static_cast<size_t>(_p)].Get() : nullptr; }
    /// Returns the position of the first object that passes the test, or -1.
    template <class Test>
    int Find(Test _test) const {
        for (int p = 0; p < Count(); ++p) {
            if (_test(*At(p))) return p;
        }
        return -1;
    }
    template <class Test>
    bool Any(Test _test) const {
        return Find(_test) >= 0;
    }
    int Count() const { return static_cast<int>(m_items.size()); }
    bool Empty() const { return m_items.empty(); }
    auto begin() const { return m_items.begin(); }
    auto end() const { return m_items.end(); }

private:
    std::vector<Ref<T>> m_items;
};
