/*
 * Runs small made-up jobs through the loading manager and reads what the loading screen shows. A
 * job yields numbers and counts finished steps; from both the gauge forms a percentage, while
 * pointer input stays off until the job ends. One test covers the numbers of the gauge, the other
 * a screen that stays after its job and is taken over by the next one.
 */
#include "app/scene/LoadingManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/base/Util_Game.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"
#include "play/Play.h"
#include "play/Texts.h"

namespace {

using testing::ElementsAre;

/// Yields what is given; a step ends after each negative number below -1.
constexpr float STEP_ENDS = -2;
Task Job(std::vector<float> yields) {
    for (const float value : yields) {
        // Only exactly -2 counts a step; any other value, -5 included, is yielded as it is.
        if (value == STEP_ENDS) {
            LoadingManager::CountStep();
        } else {
            co_yield value;
        }
    }
}

class LoadingManagerTest : public testing::Test {
protected:
    static PlayOptions Options() {
        PlayOptions options;
        options.FirstScene = "unique/Scenes/Map";  // nothing loads there by itself
        return options;
    }
    LoadingManager& Loading() { return *Util_Game::GetSingletonObjectComponent<LoadingManager>(); }
    /// The numbers that the gauge shows one after another, until the job has ended.
    std::vector<int> Gauge() {
        std::vector<int> shown;
        while (Loading().IsNowLoading()) {
            const int now = std::stoi(TextOf("GaugeSpace/number/text"));
            // A number that stands for several frames is noted once.
            if (shown.empty() || shown.back() != now) shown.push_back(now);
            m_play.Step();
        }
        return shown;
    }
    Play m_play{Options()};
};

TEST_F(LoadingManagerTest, TheGaugeShowsStepsAndTheirFractions) {
    // The gauge starts at 1. With 4 steps, one finished step is 25 and a yield of 0.5 adds half of
    // the next 25, so 37.5 shows as 37. Three steps counted where 2 were announced still end at
    // 100.
    const struct {
        std::vector<float> Yields;
        int Steps;
        std::vector<int> Shown;
    } cases[] = {{{-1, STEP_ENDS, -1, STEP_ENDS, -1, STEP_ENDS, -1}, 3, {1, 33, 66, 100}},
                 {{STEP_ENDS, 0.5f, -1}, 4, {1, 37, 100}},
                 {{-5, STEP_ENDS, STEP_ENDS, STEP_ENDS, 0}, 2, {1, 100}},
                 {{}, 5, {1, 100}}};
    for (const auto& one : cases) {
        Loading().StartJob([&] { return Job(one.Yields); }, one.Steps, true);
        EXPECT_FALSE(PointerInput::IsEnabled());
        EXPECT_EQ(Gauge(), one.Shown);
        EXPECT_TRUE(PointerInput::IsEnabled());
        EXPECT_FALSE(Loading().IsCanvasExist());
    }
}

TEST_F(LoadingManagerTest, TheNextJobGoesOnWithTheScreenThatStayed) {
    const auto alpha = [&] { return m_play.Get<CanvasGroup>("Canvas_Loading").Alpha(); };
    Loading().StartJob([] { return Job({-1, -1}); }, 1, false, true);
    EXPECT_EQ(alpha(), 0);
    while (Loading().IsNowLoading()) m_play.Step();
    EXPECT_FALSE(m_play.Shows("LoadText")) << "a short load shows only the night";
    m_play.Step(60);
    EXPECT_EQ(alpha(), 1);
    EXPECT_TRUE(m_play.Shows("LoadText"));
    EXPECT_FALSE(m_play.Shows("GaugeSpace"));
    const std::u16string caption = m_play.Get<Text>("LoadText").Get();

    Loading().StartJob([] { return Job({-1, STEP_ENDS, -1}); }, 2, true);
    // No new fade: the night that the first job left is already full.
    EXPECT_EQ(alpha(), 1);
    EXPECT_TRUE(m_play.Shows("GaugeSpace"));
    EXPECT_THAT(Gauge(), ElementsAre(1, 50, 100));
    EXPECT_FALSE(caption.empty());
}

}  // namespace
