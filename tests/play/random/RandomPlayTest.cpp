#include <gmock/gmock.h>

#include <sstream>

#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "platform/asset/Template.h"
#include "platform/file/Files.h"
#include "play/BattleGame.h"
#include "play/random/RandomPlay.h"
#include "play/random/Sights.h"
#include "play/random/Watchdog.h"
#include "savedata/SaveDataManager.h"

using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

/// A game in town that has been saved once, for a test to spoil.
class SpoiledPlay : public testing::Test {
protected:
    void SetUp() override {
        Game::Save().Auto_All(true, true);
        ASSERT_TRUE(Game::Save().SaveLoadProc(true, SaveDataManager::FILE_SLOT_LAST));
        m_watchdog.CheckSaves();
    }
    void ExpectFault(const char* fault, long frames) {
        EXPECT_THAT([&] { m_play.PlayOn(m_game, m_watchdog, frames); },
                    ThrowsMessage<std::runtime_error>(HasSubstr(fault)));
    }

    Game m_game{{.Program = {.Window = {640, 360}, .Pad = true}}};
    std::ostringstream m_progress;
    RandomPlay m_play{1, m_progress};
    Watchdog m_watchdog;
};

/// Each change of the game leads a seed elsewhere. So that a short play does not depend on luck, the menu and a battle
/// are brought on unless the player has found them in its first seconds. The play ends when it is back from both.
void LeadThroughMenuAndBattle(RandomPlay& play) {
    constexpr long FRAMES_LEFT_ALONE = 600;
    const Figures& figures = play.GetFigures();
    if (figures.Frames < FRAMES_LEFT_ALONE || !Game::IsFree()) return;
    if (figures.Openings(Sights::MENU) == 0) return Game::Field().RequestChangeMenuScene();
    if (figures.Openings(Sights::BATTLE) > 0) return play.Stop();
    UserCacheManager::SetEncntTbl(-1, 0, false);
    Game::Field().Btl_StartProc(false, false);
}

}  // namespace

TEST(RandomPlay, AShortPlayThroughFieldMenuAndBattleIsCleanAndComesAgainWithItsSeed) {
    constexpr long SEED = 1, MOST_FRAMES = 18'000;
    std::ostringstream progress;
    RandomPlay first(SEED, progress), second(SEED, progress);
    for (RandomPlay* play : {&first, &second}) {
        play->AfterFrame = [play] { LeadThroughMenuAndBattle(*play); };
        play->Run(MOST_FRAMES);
        ASSERT_LT(play->GetFigures().Frames, MOST_FRAMES) << "the player does not get through a menu and a battle";
    }
    EXPECT_EQ(first.GetFigures().Checksum, second.GetFigures().Checksum);
    EXPECT_EQ(first.GetPlayer().Latest(), second.GetPlayer().Latest());
}

TEST_F(SpoiledPlay, AScriptThatHoldsThePlayerForEverIsAHangAlthoughPeopleWalkAbout) {
    m_game.StartScript("EV_C_INPUT_DISABLE\nagain:\nEV_WAIT 1\nEV_JUMP again 0");
    ExpectFault("a hang", Watchdog::LOST_FRAMES + 60);  // the restart that is due by then must wait
    EXPECT_GE(m_play.GetFigures().Frames, Watchdog::HANG_FRAMES);
}

TEST_F(SpoiledPlay, AMessageThatAlwaysComesAgainIsATrapAlthoughItTakesInput) {
    m_game.StartScript(R"(EV_C_INPUT_DISABLE
again:
EV_SYS_MES 0 "?"
EV_SYS_MES_WAIT
EV_WAIT 20
EV_JUMP again 0)");
    ExpectFault("a trap", Watchdog::LOST_FRAMES + 60);
}

TEST_F(SpoiledPlay, AMissingAssetIsALineInTheLog) {
    Assets::Get<Template>("Prefabs/Nothing");
    ExpectFault("a line in the log: no asset at Prefabs/Nothing", 1);
}

TEST_F(SpoiledPlay, ASaveThatIsCutShortOrGoneNoLongerLoads) {
    const auto file = Files::DataFolder() / SaveDataManager::CreateSaveDataFileName(SaveDataManager::FILE_SLOT_LAST);
    std::filesystem::resize_file(file, 100);
    ExpectFault("a save no longer loads", 1);
    std::filesystem::remove(file);
    ExpectFault("a save no longer loads", 1);
}
