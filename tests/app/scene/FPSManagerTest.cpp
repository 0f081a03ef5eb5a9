/*
 * Moves a simulated clock and checks what a frame adds: whole seconds to the saved play time, and
 * one to a frame counter that wraps. The save manager, the FPS manager and their start calls must
 * come before the first frame.
 */
#include "app/scene/FPSManager.h"

#include <gtest/gtest.h>

#include "platform/device/Device.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

namespace {

class FPSManagerTest : public testing::Test {
protected:
    void SetUp() override {
        Clock::Reset();
        Object& managers = Object::Create("managers");
        m_save = managers.Add<SaveDataManager>();
        managers.Add<FPSManager>();
        World::RunStarts();
    }
    void TearDown() override { World::End(); }
    int PlayTimeAfter(float frame) {
        Clock::Advance(frame);
        World::RunSteps();
        return m_save->User_GetPlayTime();
    }

    Ref<SaveDataManager> m_save;
};

TEST_F(FPSManagerTest, CountsSecondsOfPlayButNotThoseInTheBackground) {
    const int before = m_save->User_GetPlayTime();
    EXPECT_EQ(PlayTimeAfter(0.4f) - before, 0);
    EXPECT_EQ(PlayTimeAfter(0.4f) - before, 0);
    // 0.4 + 0.4 + 0.4 = 1.2, so one second is counted and 0.2 kept.
    EXPECT_EQ(PlayTimeAfter(0.4f) - before, 1);
    World::TellPause(true);
    World::TellPause(false);
    // The first frame after a pause holds the whole absence, so its 100 seconds are dropped.
    EXPECT_EQ(PlayTimeAfter(100) - before, 1);
    EXPECT_EQ(PlayTimeAfter(0.9f) - before, 2) << "0.2 s were left over";
}

TEST_F(FPSManagerTest, TheFrameCounterStartsAgainAfterAMillion) {
    FPSManager::m_total_frame_cnt = 999998;
    PlayTimeAfter(0.1f);
    EXPECT_EQ(FPSManager::m_total_frame_cnt, 999999);
    PlayTimeAfter(0.1f);
    EXPECT_EQ(FPSManager::m_total_frame_cnt, 0);
}

}  // namespace
