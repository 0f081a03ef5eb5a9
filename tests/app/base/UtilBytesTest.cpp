#include "app/base/Util_Bytes.h"

#include <gtest/gtest.h>

namespace {

using Bytes = std::vector<uint8_t>;

TEST(UtilBytes, Integers) {
    const Bytes ones = {0xFF, 0xFF, 0xFF, 0xFE};
    const struct {
        int Pos, Count;
        int64_t Value;
    } reads[] = {{0, 1, 255}, {2, 2, 65534}, {0, 4, -2}, {0, 0, 0}, {9, 0, 0}};
    for (const auto& read : reads) EXPECT_EQ(Util::ConnectRead(ones, read.Pos, read.Count), read.Value);
    EXPECT_EQ(Util::ConnectReadL(ones, 0, 4), 0xFFFFFFFE);

    Bytes written(8);
    Util::ConnectWrite(0x12345678, written, 0, 4);
    Util::ConnectWrite(0x12345678, written, 4, 2);
    Util::ConnectWrite(-2, written, 6, 2);
    EXPECT_EQ(written, (Bytes{0x12, 0x34, 0x56, 0x78, 0x56, 0x78, 0xFF, 0xFE}));
    EXPECT_EQ(static_cast<int16_t>(Util::ConnectRead(written, 6, 2)), -2);
}

TEST(UtilBytes, FieldsOutsideTheBufferThrow) {
    Bytes buffer = {0, 9, 'a'};
    EXPECT_THROW(Util::ConnectRead(buffer, 2, 2), Util::ByteFieldError);
    EXPECT_THROW(Util::ConnectRead(buffer, -1, 1), Util::ByteFieldError);
    EXPECT_THROW(Util::ConnectWrite(1, buffer, 3, 1), Util::ByteFieldError);
    EXPECT_THROW(Util::ConnectReadString(buffer, 0), Util::ByteFieldError);
    EXPECT_THROW(Util::ConnectWriteString(u"ab", buffer, 0), Util::ByteFieldError);
    Bytes large(70000);
    EXPECT_THROW(Util::ConnectWriteString(std::u16string(40000, u'あ'), large, 0), Util::ByteFieldError);
}

TEST(UtilBytes, Strings) {
    Bytes buffer(8, 0x55);
    EXPECT_EQ(Util::ConnectWriteString(u"風A", buffer, 1), 5);
    EXPECT_EQ(buffer, (Bytes{0x55, 0, 3, 0x95, 0x97, 'A', 0x55, 0x55}));
    EXPECT_EQ(Util::ConnectReadString(buffer, 1), u"風A");
    EXPECT_EQ(Util::GetStringByteLength(u"風A"), 5);

    EXPECT_EQ(Util::ConnectWriteString(u"", buffer, 0), 2);
    EXPECT_EQ(Util::ConnectReadString(buffer, 0), std::nullopt);
}

TEST(UtilBytes, ShiftJis) {
    // A text, its bytes, and what comes back
    const struct {
        std::u16string_view Text;
        Bytes Code;
        std::u16string_view Back;
    } cases[] = {
        {u"ｱ゜", {0xB1, 0x81, 0x4B}, u"ｱ゜"},
        {u"ソ表", {0x83, 0x5C, 0x95, 0x5C}, u"ソ表"},
        {u"～〜", {0x81, 0x60, 0x81, 0x60}, u"～～"},  // two characters share the code
        {u"①髙", {0x87, 0x40, 0xEE, 0xE0}, u"①髙"},
        {u"滌漾", {0x9F, 0xFC, 0xE0, 0x40}, u"滌漾"},  // the gap between the lead bytes
        {u"한", {'?'}, u"?"},
    };
    for (const auto& [text, code, back] : cases) {
        EXPECT_EQ(Util::EncodingStrintToByte(text), code);
        EXPECT_EQ(Util::EncodingByteToString(code), back);
    }
    // Nothing follows the lead byte, or no trail byte
    EXPECT_EQ(Util::EncodingByteToString(Bytes{'a', 0x95, 0x20, 0x95}), u"a・ ・");
}

TEST(UtilBytes, Cleaning) {
    EXPECT_EQ(Util::RemoveUnusableByShiftjis(u""), u"");
    EXPECT_EQ(Util::RemoveUnusableByShiftjis(u"旅人\nAb\x7F"), u"旅人Ab");
    EXPECT_EQ(Util::RemoveUnusableByShiftjis(u"한 旅"), u"한 旅");  // nothing had to go
}

}  // namespace
