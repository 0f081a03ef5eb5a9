#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// Reads and writes integers and texts in binary files. Integers are big-endian and unsigned; cast signed ones back.
/// The caller advances its position by the size of each field.
namespace Util {

/// Thrown for a field that lies outside its buffer, or a text that no field can hold.
class ByteFieldError : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

int32_t ConnectRead(std::span<const uint8_t> _buf, int _pos, int _read_byte);
int64_t ConnectReadL(std::span<const uint8_t> _buf, int _pos, int _read_byte);
/// Writes the low `_write_byte` bytes of the value and drops the rest.
void ConnectWrite(int32_t _src, std::span<uint8_t> _buf, int _pos, int _write_byte);
void ConnectWriteL(int64_t _src, std::span<uint8_t> _buf, int _pos, int _write_byte);

/// Reads a two-byte length and a Shift_JIS text. Returns nullopt for an empty text.
std::optional<std::u16string> ConnectReadString(std::span<const uint8_t> _buf, int _pos);
/// Writes a length and a text. Returns the number of bytes written.
int ConnectWriteString(std::u16string_view _str, std::span<uint8_t> _buf, int _pos);
int GetStringByteLength(std::u16string_view _str);

/// Encodes a text as Shift_JIS. A character that it lacks becomes "?".
std::vector<uint8_t> EncodingStrintToByte(std::u16string_view _str);
/// Decodes Shift_JIS. Invalid bytes become U+30FB.
std::u16string EncodingByteToString(std::span<const uint8_t> _byte);
std::u16string ByteConvertStringToShiftJIS(std::span<const uint8_t> _buf, int _pos, int _read_cnt);
/// Removes control characters and anything else that a save file cannot store.
std::u16string RemoveUnusableByShiftjis(std::u16string_view _str);

}  // namespace Util
