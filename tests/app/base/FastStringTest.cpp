#include "app/base/FastString.h"

#include <gtest/gtest.h>

namespace {

TEST(FastString, Grows) {
    FastString text(4);
    text.Append(u"12345678");
    EXPECT_EQ(text.Capacity(), 12);
    text.Append(u"9012").Append(u"3");
    EXPECT_EQ(text.Capacity(), 24);
    EXPECT_EQ(text.Clear().Capacity(), 24);
    EXPECT_EQ(text.Length(), 0);
}

TEST(FastString, Integers) {
    FastString text;
    text.Append(0).Append(u" ").Append(-305).Append(u" ").Append(INT32_MAX).Append(u" ").Append(INT32_MIN);
    EXPECT_EQ(text.ToString(), u"0 -305 2147483647 -2147483648");
}

TEST(FastString, Replace) {
    const struct {
        std::u16string_view Text, Old, New, Result;
    } cases[] = {
        {u"a%%%b", u"%%", u"%", u"a%%b"},
        {u"abab", u"ab", u"", u""},
        {u"ab", u"abc", u"x", u"ab"},
        {u"1-2", u"-", u" and ", u"1 and 2"},
    };
    FastString text(2);
    for (const auto& [before, old_part, new_part, after] : cases) {
        // A stale character behind the text must not complete a match.
        text.Set(u"abcabc").Set(before).Replace(old_part, new_part);
        EXPECT_EQ(text.ToString(), after);
    }
}

TEST(FastString, Queries) {
    FastString text;
    text.Set(u"x%F x%F");
    EXPECT_TRUE(text.EndsWith(u"%F"));
    EXPECT_TRUE(FastString().Set(u"%F").EndsWith(u"x%F"));
    EXPECT_EQ(text.IndexOf(u"x", 1), 4);
    EXPECT_EQ(text.IndexOf(u"y"), -1);
    EXPECT_EQ(text.LastIndexOf(u"%F", 5), 1);
    EXPECT_EQ(text.Substring(1, 2), u"%F");
}

}  // namespace
