#include <gmock/gmock.h>

#include <sstream>

#include "event/EventManager.h"
#include "platform/asset/Template.h"
#include "platform/file/Files.h"
#include "play/random/RandomPlay.h"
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

}  // namespace

TEST(RandomPlay, AShortPlayIsCleanAndComesAgainWithItsSeed) {
    constexpr long SEED = 1, FRAMES = 3000;
    std::ostringstream progress;
    RandomPlay first(SEED, progress), second(SEED, progress);
    first.Run(FRAMES);
    second.Run(FRAMES);
    EXPECT_EQ(first.GetFigures().Frames, FRAMES);
    // Standing on a map is three sights. Whether the player leaves the menu again in time is a matter of luck.
    EXPECT_GE(first.GetFigures().Openings("field: walking"), 1);
    EXPECT_GE(first.GetFigures().SightsSeen(), 10u) << "the player never gets to anything";
    EXPECT_EQ(first.GetFigures().Checksum, second.GetFigures().Checksum);
    EXPECT_EQ(first.GetPlayer().Latest(), second.GetPlayer().Latest());
}

TEST_F(SpoiledPlay, AScriptThatHoldsThePlayerForEverIsAHangAlthoughPeopleWalkAbout) {
    m_game.StartScript("EV_C_INPUT_DISABLE\nagain:\nEV_WAIT 1\nEV_JUMP again 0");
    ExpectFault("a hang", Watchdog::HANG_FRAMES + 300);
    EXPECT_GE(m_play.GetFigures().Frames, Watchdog::HANG_FRAMES);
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
