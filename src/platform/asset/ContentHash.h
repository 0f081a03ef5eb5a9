#pragma once

#include <cstdint>
#include <cstdio>
#include <span>
#include <string>

/// Hashes a file's content, to detect damage and to tell versions apart. The data build puts a pack's hash into its
/// name.
class ContentHash {
public:
    void Add(std::span<const uint8_t> bytes) {
        constexpr uint64_t PRIME = 0x100000001B3;
        for (const uint8_t byte : bytes) m_sum = (m_sum ^ byte) * PRIME;
    }
    uint64_t Value() const { return m_sum; }
    std::string Text() const {
        char text[17];
        std::snprintf(text, sizeof text, "%016llx", static_cast<unsigned long long>(m_sum));
        return text;
    }

private:
    uint64_t m_sum = 0xCBF29CE484222325;
};
