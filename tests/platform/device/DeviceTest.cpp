/*
 * Checks the sums that fit a window to the screen, how long a toast stays, and the calls that
 * Bridge records. The window tests only pass sizes in and compare the results. The toast and
 * bridge tests work on shared static state, so the order of their steps matters.
 */
#include "platform/device/Device.h"

#include <gtest/gtest.h>

#include "platform/device/Bridge.h"
#include "platform/object/Clock.h"

namespace {

// On 1280x1024 the width decides, 1280 * 9 / 16 = 720; on 1920x540 the height does, 540 * 16 / 9 =
// 960. The result stops at 3840x2160.
TEST(DeviceTest, TheWindowIsTheLargestOfItsShapeThatFits) {
    const struct {
        Vec2 Screen, Window;
    } cases[] = {{{2560, 1440}, {2560, 1440}},
                 {{5120, 2880}, {3840, 2160}},
                 {{1280, 1024}, {1280, 720}},
                 {{1920, 540}, {960, 540}}};
    for (const auto& [screen, window] : cases) EXPECT_EQ(Device::LargestWindow(screen), window) << screen.x;
}

// The expected places leave 12 for the borders and 40 for the title bar: (2560 - 1920 - 12) / 2 =
// 314 and (1440 - 1080 - 40) / 2 = 160. Where room is short the picture shrinks in its own shape.
TEST(DeviceTest, TheWindowOpensWhollyBetweenPanelsAndWithRoomForItsFrame) {
    const struct {
        const char* What;
        Vec2 Picture;
        Rect Free, Window;
    } cases[] = {{"plenty of room", {1920, 1080}, {0, 0, 2560, 1440}, {314, 160, 1920, 1080}},
                 {"the title bar takes some height", {1366, 768}, {0, 0, 1366, 768}, {29, 0, 1295, 728}},
                 {"the borders take some width", {1280, 720}, {0, 0, 1280, 1024}, {0, 135, 1268, 713}},
                 {"panels above and to the left", {1920, 1080}, {64, 32, 1856, 1048}, {90, 32, 1792, 1008}}};
    for (const auto& [what, picture, free, window] : cases) {
        EXPECT_EQ(Device::FirstPlace(picture, free), window) << what;
    }
}

TEST(DeviceTest, AToastShowsForTwoSecondsOfRealTime) {
    Device::Toast(u"first");
    // Stops game time, so only real time can end a toast. The second one starts its own two
    // seconds: it still shows after 1.5 and is gone after 2.1.
    Clock::SetScale(0);
    Clock::Advance(1.5f);
    Device::Toast(u"second");
    Clock::Advance(1.5f);
    EXPECT_EQ(Device::ToastText(), u"second");
    Clock::Advance(0.6f);
    EXPECT_EQ(Device::ToastText(), u"");
    // The clock is shared, so the scale of 0 would otherwise stay for later tests.
    Clock::Reset();
}

TEST(BridgeTest, RecordsCallsAndGivesRegisteredAnswers) {
    Bridge::SetAnswer("Advert", "isLoaded",
                      [](const BridgeValues& arguments) { return BridgeValue(Bridge::AsInt(arguments.at(0)) == 2); });
    const BridgeObject advert = Bridge::New("Advert", {Bridge::Activity(), u"unit"});
    EXPECT_FALSE(Bridge::AsBool(Bridge::Call(advert, "isLoaded", {int64_t{1}})));
    EXPECT_TRUE(Bridge::AsBool(Bridge::Call(advert, "isLoaded", {int64_t{2}})));
    EXPECT_EQ(Bridge::AsText(Bridge::CallStatic("Terms", "version")), u"");
    Bridge::Release(advert);
    // A released object neither answers nor is recorded: the list below has two calls of isLoaded,
    // not three.
    EXPECT_FALSE(Bridge::AsBool(Bridge::Call(advert, "isLoaded", {int64_t{2}})));

    std::vector<std::string> calls;
    for (const BridgeCall& call : Bridge::Calls()) calls.push_back(call.Class + "." + call.Method);
    EXPECT_EQ(calls, (std::vector<std::string>{"Advert.<new>", "Advert.isLoaded", "Advert.isLoaded", "Terms.version"}));
}

}  // namespace
