#pragma once

#include <algorithm>
#include <map>
#include <vector>

/// Several values under each key, in the order in which they were added.
template <class TKey, class TValue>
class MultiDictionary {
public:
    /// Returns the values of a key, adding an empty list if the key is new.
    std::vector<TValue>& Item(const TKey& _key) { return m_multi_dic[_key]; }
    int GetValuesCount(const TKey& _key) const {
        const auto found = m_multi_dic.find(_key);
        return found == m_multi_dic.end() ? 0 : static_cast<int>(found->second.size());
    }
    void EntryKey(const TKey& _key) { Item(_key); }
    void Add(const TKey& _key, TValue _value) { Item(_key).push_back(std::move(_value)); }
    bool RemoveKey(const TKey& _key) { return m_multi_dic.erase(_key) > 0; }
    void Clear() { m_multi_dic.clear(); }
    bool Contains(const TKey& _key, const TValue& _value) const {
        const auto found = m_multi_dic.find(_key);
        return found != m_multi_dic.end() && std::ranges::find(found->second, _value) != found->second.end();
    }

private:
    std::map<TKey, std::vector<TValue>> m_multi_dic;
};
