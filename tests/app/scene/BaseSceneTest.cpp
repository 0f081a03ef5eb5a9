/*
 * Plays a game that starts on the map and checks what a scene and the scene manager tell others. A
 * scene counts as changing until the loading job that brought it has ended, so the first test
 * steps the game frame by frame and asks at each one. The second opens and destroys scenes by
 * hand, where the newest one still alive has to be the current one.
 */
#include "app/scene/BaseScene.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/scene/LoadingManager.h"
#include "app/scene/UserSceneManager.h"
#include "platform/scene/Scenes.h"
#include "play/Play.h"

namespace {

/// A scene of the game with nothing in it.
class BaseSceneTest : public testing::Test {
protected:
    static PlayOptions Options() {
        PlayOptions options;
        options.FirstScene = "unique/Scenes/Map";
        return options;
    }
    static BaseScene* Now() { return UserSceneManager::Instance()->GetScene<BaseScene>(); }
    Play m_play{Options()};
};

TEST_F(BaseSceneTest, AChangeLastsUntilItsLoadingJobHasEnded) {
    BaseScene* old = Now();
    ASSERT_TRUE(old);
    while (old->IsNowSceneChange()) m_play.Step();
    auto& loading = *Util_Game::GetSingletonObjectComponent<LoadingManager>();
    UserSceneManager& scenes = *UserSceneManager::Instance();
    const auto change = [&] { return scenes.ChangeSceneAsync(eUserSceneKind::Map, false, SceneMode::Single); };
    loading.StartJob(change, 1, false);
    EXPECT_FALSE(old->IsNowSceneChange());  // it has come long ago
    ASSERT_TRUE(m_play.Until([&] { return Now() && Now() != old; }, 60));
    BaseScene& scene = *Now();
    while (loading.IsNowLoading()) {
        EXPECT_TRUE(scene.IsNowSceneChange());
        m_play.Step();
    }
    EXPECT_TRUE(scene.IsNowSceneChange());  // once more, in the frame that sees the end
    // The call above used up the last true: asking twice in the frame that sees the end gives two
    // different answers.
    EXPECT_FALSE(scene.IsNowSceneChange());
    // A job that changes no scene leaves this one settled.
    loading.StartJob([] { return Util::DelayFunc_Frame(1, nullptr); }, 1, false);
    EXPECT_FALSE(scene.IsNowSceneChange());
}

TEST_F(BaseSceneTest, TheLastSceneThatOpenedIsTheCurrentOne) {
    UserSceneManager& scenes = *UserSceneManager::Instance();
    BaseScene* below = Now();
    Object& top = Object::Create("top");
    auto& above = top.Add<BaseScene>();
    EXPECT_EQ(Now(), &above);
    // Registering the lower scene again must not lift it above the newer one.
    scenes.Register(*below, eUserSceneKind::Title);  // is there already
    EXPECT_EQ(Now(), &above);
    top.DestroyNow();
    EXPECT_EQ(Now(), below);
    below->Owner().DestroyNow();
    EXPECT_EQ(Now(), nullptr);
}

}  // namespace
