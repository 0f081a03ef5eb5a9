#include "app/base/Util.h"

#include <gtest/gtest.h>

#include "app/base/MultiDictionary.h"
#include "app/base/Util_Game.h"
#include "app/base/eColorList.h"
#include "platform/object/Clock.h"

namespace {

TEST(Util, Ranges) {
    EXPECT_FLOAT_EQ(Util::Map(15, 0, 10, 100, 200), 250);
    EXPECT_FLOAT_EQ(Util::Map_Clamp(15, 0, 10, 100.f, 200.f), 200);
    EXPECT_EQ(Util::Map(5, 0, 10, Vec2{0, 10}, Vec2{2, 20}), (Vec2{1, 15}));
    EXPECT_EQ(Util::Clamp_Loop(-1, 0, 5), 5);
    EXPECT_EQ(Util::Clamp_Loop(6, 0, 5), 0);
    EXPECT_EQ(Util::Clamp_Loop_Overflow(-2, 0, 5), 4);
    EXPECT_EQ(Util::Clamp_Loop_Overflow(8, 0, 5), 2);
    const float ways[][2] = {{0, 0}, {3, 3}, {5, 3}, {8, 0}, {-1, 1}};
    for (const auto& [time, value] : ways) EXPECT_FLOAT_EQ(Util::Pingpong(time, 4), value);
    EXPECT_FLOAT_EQ(Util::Pingpong_Corr(3, 4, 0, 0.5f), 0);  // too large a jump
    EXPECT_TRUE(Util::ApproximatelyEqual(1, 1 + Util::Epsilon()));
    EXPECT_FALSE(Util::ApproximatelyEqual(0, 2 * Util::Epsilon()));
}

TEST(Util, Bits) {
    std::array<int32_t, 2> bits{};
    Util::BitOn(31, bits);
    Util::BitOn(33, bits);
    Util::BitSwitch(33, bits);
    Util::BitSwitch(34, bits);
    EXPECT_EQ(bits, (std::array<int32_t, 2>{INT32_MIN, 4}));
    EXPECT_TRUE(Util::CheckFlg(0, bits));
    EXPECT_TRUE(Util::CheckFlg(34, bits));
    EXPECT_TRUE(Util::CheckFlg(-33, bits));
    EXPECT_FALSE(Util::CheckFlg(-34, bits));
    Util::BitOn(64, bits);  // outside
    EXPECT_FALSE(Util::BitCheck(64, bits));
    EXPECT_FALSE(Util::BitCheck(-1, bits));
    EXPECT_EQ(Util::BitOff(1, Util::BitOn(33, 4)), 4);  // one word knows 32 bits
}

TEST(Util, Texts) {
    const std::pair<int, std::u16string_view> numbers[] = {
        {999, u"999"}, {1000, u"1,000"}, {1234567, u"1,234,567"}, {-1500, u"-1500"}};
    for (const auto& [value, text] : numbers) EXPECT_EQ(Util::ConvSeparator_1000(value), text);
    EXPECT_EQ(Util::ConvColorText(u"a", {1, 0, 0.5f, 1}), u"<color=#FF007FFF>a</color>");
    EXPECT_EQ(Util::ReplaceText(u"【値】/【値】", u"【値】", u"3"), u"3/3");
    EXPECT_EQ(eColorListExtension::GetString(Util::eColorList::Orange), u"FFA500");
    EXPECT_EQ(eColorListExtension::GetColor(static_cast<Util::eColorList>(-1)), (Color{1, 1, 1, 1}));
}

TEST(Util, DelayedCalls) {
    int calls = 0;
    const auto steps = [&](Task task) {
        int count = 1;
        for (calls = 0; task.Step(); ++count) {
            EXPECT_EQ(calls, 0);
            Clock::Advance(0.4f);
        }
        EXPECT_EQ(calls, 1);
        return count;
    };
    const auto call = [&] { ++calls; };
    EXPECT_EQ(steps(Util::DelayFunc_Frame(2, call)), 3);
    EXPECT_EQ(steps(Util::DelayFunc_Frame(0, call)), 1);
    EXPECT_EQ(steps(Util::DelayFunc_Time(1, false, call)), 4);
    EXPECT_EQ(steps(Util::DelayFunc_Time(0, true, call)), 1);
}

TEST(UtilGame, Cells) {
    using namespace Util_Game;
    const struct {
        int X, Y;
        bool Corner;
        Vec2 Place;
    } cells[] = {{0, 0, false, {0.12f, -0.24f}},
                 {2, 3, false, {0.6f, -0.96f}},
                 {0, 0, true, {0, 0}},
                 {-2, 0, false, {0.48f, -0.24f}}};
    for (const auto& [x, y, corner, place] : cells) {
        const Vec2 found = ConvertGridToMapCoordinate(x, y, corner);
        EXPECT_NEAR(found.x, place.x, 1e-5f);
        EXPECT_NEAR(found.y, place.y, 1e-5f);
    }
    const Vec2 center = VectorMapChipCenterConvert({0.3f, -0.3f});
    EXPECT_NEAR(center.x, 0.36f, 1e-5f);
    EXPECT_NEAR(center.y, -0.36f, 1e-5f);
    const Rect rect = ConvertGridToMapRect(-1, 2, 3, 4);
    EXPECT_NEAR(rect.x, -0.36f, 1e-5f);
    EXPECT_NEAR(rect.height, 0.96f, 1e-5f);

    int x = 0, y = 0;
    ConvertMapCoordinateToGrid({0.24f * 3 + 0.1f, -(0.24f * 5 + 0.2f)}, x, y, true, true);
    EXPECT_EQ(std::pair(x, y), std::pair(3, 6));
    ConvertMapCoordinateToGrid({0.24f * 3 + 0.12f, 0}, x, y, true, false);  // half-way
    EXPECT_EQ(x, -3);
}

enum class eWithGap { First = 1, Second, Tenth = 10 };
ENUM(eWithGap, First, Second, Tenth)

TEST(UtilGame, Counts) {
    EXPECT_EQ(Util::GetEnumLength<eWithGap>(), 3);
    EXPECT_EQ(Util_Game::CheckWordsCnt(u"aaa", u"aa"), 2);
    EXPECT_EQ(Util_Game::CheckWordsCnt(u"aaa", u""), 0);
    EXPECT_EQ(Util_Game::CheckWordsCnt(std::u16string(200, u'a'), u"a"), 100);

    MultiDictionary<int, int> dictionary;
    dictionary.Add(1, 5);
    dictionary.Add(1, 5);
    EXPECT_EQ(dictionary.GetValuesCount(1), 2);
    EXPECT_FALSE(dictionary.Contains(2, 5));
    EXPECT_FALSE(dictionary.RemoveKey(2));
    EXPECT_TRUE(dictionary.RemoveKey(1));
}

TEST(UtilGame, EnglishWrap) {
    const std::pair<std::u16string_view, std::u16string_view> messages[] = {
        {u"Hello there.", u"Hello there. "},
        {u"Good day to you, friend. We sail at dawn.", u"Good day to you, friend. We %rsail at dawn. "},
        {u"Look out!%w%cIt comes from the north.%F", u"Look out! %w%cIt comes from the north.%w%F"},
        {u"<color=red>Hi</color> 100%", u"<color=red>Hi</color> 100%  "},
        {u"%is broken", u"%is broken  "},
        {u"Sunfish, moonfish, starfish, cuttlefish.", u"Sunfish, moonfish, starfish, cuttlefish. "},
        // A sentence of one word stays when the next one begins a page
        {u"Grandmother took a lantern with her to sea? Really... Yes, and I row the boat...",
         u"Grandmother took a lantern %rwith her to sea? %w%cReally... Yes, and I row the %rboat..."},
        // Three lines a page, and a span that a page break cuts
        {u"Take %is:1f this old lamp that my grandmother carried through the whole cave when she was young%ie.",
         u"Take %is:1f this old lamp %rthat my grandmother carried %rthrough the whole cave when %ie%w%c"
         u"%is:1fshe was young%ie."},
    };
    for (const auto& [message, wrapped] : messages) {
        const auto width = [](std::u16string_view text) { return 10.f * static_cast<float>(text.size()); };
        EXPECT_EQ(Util_Game::LFConv_EN(0, message, width), wrapped);
    }
}

}  // namespace
