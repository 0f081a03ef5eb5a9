/*
 * Edits UTF-16 text in a vector used as plain storage: the text is its first m_bufferPos units,
 * and whatever lies behind them is left over. Changes end in Clear or Append, which also mark the
 * cached string as outdated. Positions and lengths count char16_t units, not characters.
 */
#include "app/base/FastString.h"

#include <algorithm>
#include <array>
#include <cstddef>

#include "app/base/Util_Extension.h"

void FastString::Reserve(size_t _add) {
    if (m_bufferPos + _add <= m_buffer.size()) return;
    // With size 32, position 30 and 5 more units, this takes the larger of 37 and 64. The sum
    // alone is always enough; doubling makes later growth rare.
    m_buffer.resize(std::max(m_buffer.size() + _add, m_buffer.size() * 2));
}

FastString& FastString::Clear() {
    m_bufferPos = 0;
    m_isStringGenerated = false;
    return *this;
}

FastString& FastString::Set(std::u16string_view _str) { return Clear().Append(_str); }

FastString& FastString::Append(std::u16string_view _value) {
    Reserve(_value.size());
    std::ranges::copy(_value, m_buffer.begin() + static_cast<ptrdiff_t>(m_bufferPos));
    m_bufferPos += _value.size();
    m_isStringGenerated = false;
    return *this;
}

FastString& FastString::Append(int32_t _value) {
    // Room for the sign and ten digits of -2147483648.
    std::array<char16_t, 11> digits;
    auto first = digits.end();
    const bool negative = _value < 0;
    // Negating as unsigned also works for the lowest value, which has no positive int32_t.
    uint32_t rest = negative ? 0u - static_cast<uint32_t>(_value) : static_cast<uint32_t>(_value);
    // Runs at least once, so that 0 gives "0".
    do *--first = static_cast<char16_t>(u'0' + rest % 10);
    while ((rest /= 10) != 0);
    if (negative) *--first = u'-';
    return Append(std::u16string_view(first, digits.end()));
}

FastString& FastString::Replace(std::u16string_view _old, std::u16string_view _new) {
    m_replacement.clear();
    size_t done = 0;
    for (size_t found; (found = View().find(_old, done)) != std::u16string_view::npos; done = found + _old.size()) {
        m_replacement.insert(m_replacement.end(), m_buffer.begin() + static_cast<ptrdiff_t>(done),
                             m_buffer.begin() + static_cast<ptrdiff_t>(found));
        m_replacement.insert(m_replacement.end(), _new.begin(), _new.end());
    }
    // Since `_old` is not empty, a match would have moved done past 0.
    if (done == 0) return *this;
    m_replacement.insert(m_replacement.end(), m_buffer.begin() + static_cast<ptrdiff_t>(done),
                         m_buffer.begin() + static_cast<ptrdiff_t>(m_bufferPos));
    return Set({m_replacement.data(), m_replacement.size()});
}

const std::u16string& FastString::ToString() const {
    if (!m_isStringGenerated) m_stringGenerated = View();
    m_isStringGenerated = true;
    return m_stringGenerated;
}

bool FastString::EndsWith(std::u16string_view _b) const { return Util_Extension::FastEndsWith(View(), _b); }

std::u16string FastString::Substring(int _startIndex, int _length) const {
    // A start beyond the text throws std::out_of_range; a length that is too long is cut.
    return std::u16string(View().substr(static_cast<size_t>(_startIndex), static_cast<size_t>(_length)));
}

int FastString::IndexOf(std::u16string_view _value, int _startIndex) const {
    const size_t found = View().find(_value, static_cast<size_t>(_startIndex));
    return found == std::u16string_view::npos ? -1 : static_cast<int>(found);
}

int FastString::LastIndexOf(std::u16string_view _value, int _startIndex) const {
    // The + 1 includes the unit at `_startIndex`: in "abcabc", "abc" is found at 3 from index 5,
    // but at 0 from index 4.
    const size_t found = View().substr(0, static_cast<size_t>(_startIndex) + 1).rfind(_value);
    return found == std::u16string_view::npos ? -1 : static_cast<int>(found);
}
