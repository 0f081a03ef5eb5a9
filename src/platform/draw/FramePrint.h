#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string_view>
#include <type_traits>
#include <vector>

/// A number for everything that a frame draws, in its order. Two frames with the same number look the same.
class FramePrint {
public:
    /// Takes numbers and structures of them that have no padding.
    template <class... Values>
    void Add(const Values&... values) {
        (AddAll(std::span<const Values>(&values, 1)), ...);
    }
    template <class Value>
    void Add(const std::vector<Value>& list) {
        Add(list.size());
        AddAll(std::span<const Value>(list));
    }
    bool operator==(const FramePrint&) const = default;

private:
    template <class Value>
    void AddAll(std::span<const Value> list) {
        static_assert(std::is_trivially_copyable_v<Value>);
        constexpr uint64_t SPREAD = 0x9E3779B97F4A7C15;  // makes the order count
        const std::string_view bytes(reinterpret_cast<const char*>(list.data()), list.size_bytes());
        m_value = (m_value ^ std::hash<std::string_view>()(bytes)) * SPREAD;
    }

    uint64_t m_value = 0;
};
