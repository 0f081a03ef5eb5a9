/*
 * Moves integers and Shift_JIS texts between byte buffers and program values. Every buffer access
 * of the Connect functions goes through one bounds check, which throws before a byte is touched.
 * Texts are stored as a two-byte length and the encoded bytes, so the string functions build on
 * both the integer functions and the codec. Decoding computes a table position from a byte pair,
 * while encoding uses a reverse map built from the same table on first use.
 */
#include "app/base/Util_Bytes.h"

#include <algorithm>
#include <unordered_map>

#include "app/base/SjisTable.h"

namespace {

constexpr int ROW_LENGTH = 94;
constexpr char16_t NO_CHARACTER = u'・';
constexpr uint8_t NO_CODE = '?';
constexpr int STRING_LENGTH_BYTES = 2;
constexpr size_t STRING_LENGTH_MAX = 0xFFFF;

// The two ranges hold 31 and 16 lead bytes. Each lead covers two rows, which gives the 94 rows of
// the table.
constexpr bool IsLead(uint8_t byte) { return (byte >= 0x81 && byte <= 0x9F) || (byte >= 0xE0 && byte <= 0xEF); }
// Without 0x7F, 188 trail bytes remain: 94 places for each of a lead byte's two rows.
constexpr bool IsTrail(uint8_t byte) { return byte >= 0x40 && byte <= 0xFC && byte != 0x7F; }
constexpr bool IsHalfKana(uint8_t byte) { return byte >= 0xA1 && byte <= 0xDF; }
constexpr bool IsSingle(uint8_t byte) { return (byte >= 0x20 && byte <= 0x7E) || IsHalfKana(byte); }
// Distance from a half-width katakana byte to its Unicode character: 0xA1 maps to U+FF61.
constexpr int HALF_KANA = 0xFF61 - 0xA1;

// Finds the character of a byte pair, or 0 if the trail is invalid or the place is empty. For 0x82
// 0xA0 the row is 1 * 2 + 1 = 3 and the place is 1. The subtractions close the gaps in the code:
// lead 0xE0 follows 0x9F, and trail 0x80 follows 0x7E. The lead must already have passed IsLead,
// because the row is not checked.
char16_t Decode(uint8_t lead, uint8_t trail) {
    if (!IsTrail(trail)) return 0;
    const int row = (lead - (lead >= 0xE0 ? 0xC1 : 0x81)) * 2 + (trail >= 0x9F ? 1 : 0);
    const int place = trail >= 0x9F ? trail - 0x9F : trail - (trail > 0x7F ? 0x41 : 0x40);
    const std::u16string_view characters = SjisTable::ROWS[row];
    return static_cast<size_t>(place) < characters.size() ? characters[static_cast<size_t>(place)] : u'\0';
}

// Inverse of Decode: row 3, place 1 gives lead 0x82 and trail 0xA0. Both must change together.
uint16_t CodeAt(int row, int place) {
    const int lead = row / 2 + (row / 2 < 0x1F ? 0x81 : 0xC1);
    const int trail = row % 2 == 1 ? place + 0x9F : place + (place >= 0x3F ? 0x41 : 0x40);
    return static_cast<uint16_t>(lead << 8 | trail);
}

const std::unordered_map<char16_t, uint16_t>& Codes() {
    static const auto codes = [] {
        // These characters are common alternative mappings of six codes.
        std::unordered_map<char16_t, uint16_t> found = {{u'〜', 0x8160}, {u'‖', 0x8161}, {u'−', 0x817C},
                                                        {u'¢', 0x8191},  {u'£', 0x8192}, {u'¬', 0x81CA}};
        for (int row = 0; row < ROW_LENGTH; ++row) {
            for (int place = 0; place < static_cast<int>(SjisTable::ROWS[row].size()); ++place) {
                const char16_t character = SjisTable::ROWS[row][static_cast<size_t>(place)];
                // Zero marks an empty place. try_emplace keeps an existing entry, so the codes
                // listed above win over the table, and a character that occurs twice keeps its
                // first position.
                if (character) found.try_emplace(character, CodeAt(row, place));
            }
        }
        return found;
    }();
    return codes;
}

template <class Byte>
std::span<Byte> Slice(std::span<Byte> buf, int pos, int count) {
    // An empty field succeeds at any position, since this comes before the position check.
    if (count <= 0) return {};
    // Comparing with the remaining space avoids an addition that could overflow. In a buffer of 10
    // bytes, position 8 leaves 2, so a count of 3 throws.
    if (pos < 0 || static_cast<size_t>(pos) > buf.size() ||
        static_cast<size_t>(count) > buf.size() - static_cast<size_t>(pos)) {
        throw Util::ByteFieldError("a field outside its buffer");
    }
    return buf.subspan(static_cast<size_t>(pos), static_cast<size_t>(count));
}

}  // namespace

int64_t Util::ConnectReadL(std::span<const uint8_t> _buf, int _pos, int _read_byte) {
    uint64_t value = 0;
    // The first byte is the most significant: 01 02 reads as 258. Beyond eight bytes, the earliest
    // ones are shifted out.
    for (uint8_t byte : Slice(_buf, _pos, _read_byte)) value = value << 8 | byte;
    return static_cast<int64_t>(value);
}

int32_t Util::ConnectRead(std::span<const uint8_t> _buf, int _pos, int _read_byte) {
    // Keeps the low 32 bits, so four FF bytes give -1, while two give 65535.
    return static_cast<int32_t>(ConnectReadL(_buf, _pos, _read_byte));
}

void Util::ConnectWriteL(int64_t _src, std::span<uint8_t> _buf, int _pos, int _write_byte) {
    const std::span<uint8_t> field = Slice(_buf, _pos, _write_byte);
    // Fills the field from its last byte backwards: 258 in two bytes writes 02, then 01. The shift
    // keeps the sign, so a negative value fills a wider field with FF.
    for (auto byte = field.rbegin(); byte != field.rend(); ++byte, _src >>= 8) *byte = static_cast<uint8_t>(_src);
}

void Util::ConnectWrite(int32_t _src, std::span<uint8_t> _buf, int _pos, int _write_byte) {
    ConnectWriteL(_src, _buf, _pos, _write_byte);
}

std::optional<std::u16string> Util::ConnectReadString(std::span<const uint8_t> _buf, int _pos) {
    const int length = ConnectRead(_buf, _pos, STRING_LENGTH_BYTES);
    // The length field still takes two bytes, which the caller must skip for an empty text too.
    if (length == 0) return std::nullopt;
    return ByteConvertStringToShiftJIS(_buf, _pos + STRING_LENGTH_BYTES, length);
}

int Util::ConnectWriteString(std::u16string_view _str, std::span<uint8_t> _buf, int _pos) {
    const std::vector<uint8_t> bytes = EncodingStrintToByte(_str);
    if (bytes.size() > STRING_LENGTH_MAX) throw ByteFieldError("a text too long for its field");
    const int length = static_cast<int>(bytes.size());
    // The whole field is checked before the length is written, so a text that does not fit leaves
    // the buffer unchanged.
    const std::span<uint8_t> field = Slice(_buf, _pos, length + STRING_LENGTH_BYTES);
    ConnectWrite(length, field, 0, STRING_LENGTH_BYTES);
    std::ranges::copy(bytes, field.begin() + STRING_LENGTH_BYTES);
    return length + STRING_LENGTH_BYTES;
}

int Util::GetStringByteLength(std::u16string_view _str) {
    // Must match what ConnectWriteString returns, so it encodes the text instead of counting
    // characters: one two-byte character and one ASCII letter need 3 + 2 = 5 bytes.
    return static_cast<int>(EncodingStrintToByte(_str).size()) + STRING_LENGTH_BYTES;
}

std::vector<uint8_t> Util::EncodingStrintToByte(std::u16string_view _str) {
    std::vector<uint8_t> bytes;
    bytes.reserve(_str.size() * 2);
    for (char16_t character : _str) {
        if (character < 0x80) {
            bytes.push_back(static_cast<uint8_t>(character));
        } else if (character >= 0xFF61 && character <= 0xFF9F) {
            bytes.push_back(static_cast<uint8_t>(character - HALF_KANA));
        } else if (const auto code = Codes().find(character); code != Codes().end()) {
            bytes.push_back(static_cast<uint8_t>(code->second >> 8));
            bytes.push_back(static_cast<uint8_t>(code->second));
        } else {
            bytes.push_back(NO_CODE);
        }
    }
    return bytes;
}

std::u16string Util::EncodingByteToString(std::span<const uint8_t> _byte) {
    std::u16string text;
    text.reserve(_byte.size());
    for (size_t i = 0; i < _byte.size(); ++i) {
        const uint8_t byte = _byte[i];
        if (byte < 0x80) {
            text += static_cast<char16_t>(byte);
        } else if (IsHalfKana(byte)) {
            text += static_cast<char16_t>(byte + HALF_KANA);
        } else if (const char16_t found = IsLead(byte) && i + 1 < _byte.size() ? Decode(byte, _byte[i + 1]) : u'\0') {
            text += found;
            // Skips the trail byte as well. A failed pair does not get here, so its second byte is
            // examined on its own: 0x82 0x20 gives the replacement character and then a space.
            ++i;
        } else {
            text += NO_CHARACTER;
        }
    }
    return text;
}

std::u16string Util::ByteConvertStringToShiftJIS(std::span<const uint8_t> _buf, int _pos, int _read_cnt) {
    return EncodingByteToString(Slice(_buf, _pos, _read_cnt));
}

std::u16string Util::RemoveUnusableByShiftjis(std::u16string_view _str) {
    const std::vector<uint8_t> bytes = EncodingStrintToByte(_str);
    std::vector<uint8_t> usable;
    usable.reserve(bytes.size());
    // True while the next byte must complete a pair, since a trail byte can have the same value as
    // a lead or a single byte.
    bool expect_trail = false;
    for (uint8_t byte : bytes) {
        // Control bytes fail both tests and are dropped, line feeds and tabs included: "A", tab,
        // "B" becomes "AB".
        if (expect_trail ? !IsTrail(byte) : !IsSingle(byte) && !IsLead(byte)) {
            expect_trail = false;
            continue;
        }
        usable.push_back(byte);
        // A trail byte ends its pair even if its value is also in the lead range.
        expect_trail = !expect_trail && IsLead(byte);
    }
    // If nothing was removed, return the input, so that no character turns into "?".
    return usable.size() == bytes.size() ? std::u16string(_str) : EncodingByteToString(usable);
}
