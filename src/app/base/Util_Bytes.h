#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// Integers and texts in binary files. Integers are big-endian and unsigned: whoever stored a signed one casts it back.
/// The caller moves its position on by the size of each field.
namespace Util {

/// A field that does not lie inside its buffer, or a text that no field can hold.
class ByteFieldError : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

int32_t ConnectRead(std::span<const uint8_t> _buf, int _pos, int _read_byte);
int64_t ConnectReadL(std::span<const uint8_t> _buf, int _pos, int _read_byte);
/// The low bytes of the value; what does not fit is dropped.
void ConnectWrite(int32_t _src, std::span<uint8_t> _buf, int _pos, int _write_byte);
void ConnectWriteL(int64_t _src, std::span<uint8_t> _buf, int _pos, int _write_byte);

/// A length in two bytes, then the text in Shift_JIS. An empty text was stored as none.
std::optional<std::u16string> ConnectReadString(std::span<const uint8_t> _buf, int _pos);
/// Answers how many bytes the field took.
int ConnectWriteString(std::u16string_view _str, std::span<uint8_t> _buf, int _pos);
int GetStringByteLength(std::u16string_view _str);

/// A character that Shift_JIS lacks becomes "?".
std::vector<uint8_t> EncodingStrintToByte(std::u16string_view _str);
/// Bytes that are no character become U+30FB.
std::u16string EncodingByteToString(std::span<const uint8_t> _byte);
std::u16string ByteConvertStringToShiftJIS(std::span<const uint8_t> _buf, int _pos, int _read_cnt);
/// Without control characters and whatever else a save file can't carry.
std::u16string RemoveUnusableByShiftjis(std::u16string_view _str);

}  // namespace Util
