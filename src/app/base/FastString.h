#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// A buffer for texts that change all the time. It only grows, so filling it again allocates nothing.
class FastString {
public:
    explicit FastString(int _initialCapacity = 32) : m_buffer(static_cast<size_t>(_initialCapacity)) {}

    FastString& Clear();
    FastString& Set(std::u16string_view _str);
    FastString& Append(std::u16string_view _value);
    FastString& Append(int32_t _value);
    /// Replaces every occurrence from left to right, without searching the inserted text. `_old` must not be empty.
    FastString& Replace(std::u16string_view _old, std::u16string_view _new);

    /// Returns a view that is valid until the next change.
    std::u16string_view View() const { return {m_buffer.data(), m_bufferPos}; }
    /// Returns the text as a string, which is cached until the next change.
    const std::u16string& ToString() const;
    int Length() const { return static_cast<int>(m_bufferPos); }
    int Capacity() const { return static_cast<int>(m_buffer.size()); }

    bool Equals(std::u16string_view _b) const { return View() == _b; }
    /// Returns true if either text ends with the other.
    bool EndsWith(std::u16string_view _b) const;
    std::u16string Substring(int _startIndex, int _length) const;
    /// Returns -1 if the value is not found.
    int IndexOf(std::u16string_view _value, int _startIndex = 0) const;
    /// Finds the last occurrence that ends at or before `_startIndex`, or returns -1.
    int LastIndexOf(std::u16string_view _value, int _startIndex) const;

private:
    void Reserve(size_t _add);

    std::vector<char16_t> m_buffer, m_replacement;
    size_t m_bufferPos = 0;
    mutable std::u16string m_stringGenerated;
    mutable bool m_isStringGenerated = false;
};
