/*
 * Plays the way from the program's start to the title and into the map as a player would, and
 * checks what is shown, stored and asked. A Play is stepped frame by frame until an element
 * appears or a scene opens, then tapped, and the outcome is read from the elements' texts, the
 * scene kind or the save data. Tests that need a second start give two Plays the same folder and
 * end the first one before the second begins. Windows take input only after fading in, hence the
 * few steps between waiting and tapping.
 */
#include <fcntl.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/file.h>
#include <unistd.h>

#include "TestFolder.h"
#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/scene/LoadingManager.h"
#include "app/scene/UserSceneManager.h"
#include "app/start/LogoScene.h"
#include "app/start/TitleScene.h"
#include "platform/asset/AssetGroups.h"
#include "platform/device/Device.h"
#include "platform/interface/CanvasGroup.h"
#include "play/Play.h"
#include "play/Texts.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsSupersetOf;

template <class Scene>
Scene* Open() {
    return UserSceneManager::Instance()->GetScene<Scene>();
}

// A missing scene counts as not open, so this can be polled while one scene replaces another.
bool IsOpen(eUserSceneKind kind) {
    const auto* scene = Open<BaseScene>();
    return scene && scene->SelfKind == kind;
}

/// From the touch prompt into the menu.
void OpenTitleMenu(Play& play) {
    ASSERT_TRUE(play.Until([&] { return play.Shows("main/touch"); }));
    play.Step(40);  // touches before are ignored
    play.TapAt({480, 300});
    ASSERT_TRUE(play.Until([&] { return play.Get<CanvasGroup>("main/menu").Interactable; }, 60));
}

TEST(StartTest, LogLinesNeverLandInAConnectionOfTheGame) {
    const int errors = dup(STDERR_FILENO);
    // A new descriptor gets the lowest free number, so the next file or connection that is opened
    // would become number 2 and receive whatever is written to the error output. The start must
    // therefore fill the gap with /dev/null.
    close(STDERR_FILENO);
    const Play play;
    EXPECT_EQ(std::filesystem::read_symlink("/proc/self/fd/2"), "/dev/null");
    // Gives the error output back to the tests that follow.
    dup2(errors, STDERR_FILENO);
    close(errors);
}

TEST(StartTest, TheGaugeCountsEveryStageOfTheStartUp) {
    Play play;
    ASSERT_TRUE(play.Until([&] { return play.Shows("check/window/yes"); }));
    play.Step(10);
    play.Tap("check/window/yes");
    ASSERT_TRUE(play.Until([] { return Elements::Find("GaugeSpace") != nullptr; }));  // it is shown a little later
    std::vector<std::string> gauge;
    // Keeps each text once for as long as it stays, so the frames "1", "1", "13" leave "1" and
    // "13".
    for (; !IsOpen(eUserSceneKind::Title); play.Step()) {
        const std::string now = TextOf("GaugeSpace/number/text");
        if (gauge.empty() || gauge.back() != now) gauge.push_back(now);
    }
    EXPECT_THAT(gauge, IsSupersetOf({"1", "13", "28", "86", "100"}));  // groups, managers, master tables
    // Looks at the last value but one: of 1, 13, 28, 86 and 100 that is index 3, the 86. The gauge
    // must not have crept close to its end before the last stage is done.
    EXPECT_LE(std::stoi(gauge.at(gauge.size() - 2)), 90);
}

TEST(StartTest, LogosFollowOneAnotherUnderTheStoredSettings) {
    const TestFolder folder;
    PlayOptions options;
    options.Save = folder.Root();
    {
        Play play(options);
        play.Step();
        // Stored as a percentage; the second program must turn 30 into the volume 0.3 after its
        // first step.
        SaveDataManager::Instance()->Sys_SetBgmVolume(30);
        ASSERT_TRUE(SaveDataManager::Instance()->SaveLoadProc(true, SaveDataManager::FILE_SHARE));
    }
    Play play(options);
    LogoSceneObject& settings = *Open<LogoScene>()->SelfData;
    // Done before the first step, while the scene has not begun to go through its list. The copy
    // of the single logo makes two of them.
    settings.Logos.push_back(settings.Logos.front());
    play.Step();
    EXPECT_FLOAT_EQ(AudioManager::Instance()->BGM_GetVolume(), 0.3f);
    int frames = 0;
    const auto& loading = *Util_Game::GetSingletonObjectComponent<LoadingManager>();
    // The sum of 2.9 s is 174 frames at 60 per second, and the tolerance of 0.1 s allows 6 more or
    // fewer. The limit of 600 ends the loop should loading never begin.
    for (; !loading.IsNowLoading() && frames < 600; ++frames) play.Step();
    EXPECT_NEAR(frames / 60.0, 2.9, 0.1);  // waits of 0.5 and 0.25 s, two logos of 1 s, 0.15 s for the backdrop
}

/// The README shows these lines as its example.
TEST(StartTest, ExampleOfAPlayedTest) {
    Play play;
    play.Until([&] { return play.Shows("check/window/yes"); });  // the download's question
    play.Step(10);                                               // it takes input once it has faded in
    play.Tap("check/window/yes");
    EXPECT_TRUE(play.Until([&] { return play.Shows("main/touch"); }));
    play.Picture("build/pictures/title.png");
}

TEST(StartTest, DownloadsWhatIsMissingAfterAQuestion) {
    // Reads the number behind the mark; stod stops at the unit that follows it. The mark takes
    // several bytes in UTF-8, so its size is skipped rather than one character.
    const auto offered_mb = [] {
        const std::string text = TextOf("check/window/text"), mark = "約";
        return std::stod(text.substr(text.find(mark) + mark.size()));
    };
    const TestFolder folder;
    PlayOptions options;
    options.Save = folder.Root();
    {
        Play play(options);
        ASSERT_TRUE(play.Until([&] { return play.Shows("check/window/yes"); }));
        play.Step(10);
        // Read while the window is open, because the size can be compared with the cache only
        // after the download.
        const double asked_for = offered_mb();
        // Refusing leads to the question whether to quit, and refusing that one as well leads back
        // to the first.
        play.Tap("check/window/no");
        play.Step(10);
        EXPECT_FALSE(play.Shows("check"));
        play.Tap("exit/window/no");
        play.Step(10);
        EXPECT_FALSE(play.Shows("exit"));
        play.Tap("check/window/yes");
        ASSERT_TRUE(play.Until([&] { return play.Shows("canvas/load"); }, 60));
        // The shown number may pause but must not fall, so each value is held against that of the
        // frame before.
        for (int last = 0, now = 0; play.Shows("canvas/load"); last = now, play.Step()) {
            now = std::stoi(TextOf("canvas/load/window/text"));
            ASSERT_GE(now, last);
        }
        EXPECT_TRUE(play.Until([&] { return IsOpen(eUserSceneKind::Init); }));
        // The cache is converted to units of 1024 * 1024 bytes, and 0.05 allows for an offer
        // rounded to one decimal.
        EXPECT_NEAR(asked_for, static_cast<double>(AssetGroups::CacheBytes()) / (1024 * 1024), 0.05);
    }
    {
        Play play(options);
        // Waiting for either outcome lets an unwanted question fail the test at once instead of
        // after the whole wait.
        ASSERT_TRUE(play.Until([&] { return play.Shows("check") || IsOpen(eUserSceneKind::Init); }));
        EXPECT_FALSE(play.Shows("check"));
    }
    // With one group gone from the cache, the next start must offer that group alone and not the
    // whole download.
    for (const auto& entry : std::filesystem::directory_iterator(folder.Root() / "cache")) {
        if (entry.path().filename().string().starts_with("effects_player_")) std::filesystem::remove_all(entry);
    }
    // Nothing exists at this path, so the download fails once it has been agreed to.
    options.Server = folder.Root() / "nowhere";
    Play play(options);
    ASSERT_TRUE(play.Until([&] { return play.Shows("check/window/yes"); }));
    play.Step(10);
    EXPECT_EQ(offered_mb(), 0.1) << "the smallest group";
    play.Tap("check/window/yes");
    ASSERT_TRUE(play.Until([&] { return play.Shows("failed/window/yes"); }, 120));
    play.Step(10);
    play.Tap("failed/window/yes");
    EXPECT_TRUE(play.Until(Device::WantsToQuit, 30));
}

TEST(StartTest, ASecondProgramSaysSoAndEnds) {
    const TestFolder folder;
    const int other_program = open(folder.Root().c_str(), O_RDONLY | O_DIRECTORY);
    // The lock belongs to this opening of the folder, not to the process, so it shuts out the Play
    // below although both run in the same process.
    ASSERT_EQ(flock(other_program, LOCK_EX), 0);
    {
        Play play({.Save = folder.Root()});
        ASSERT_TRUE(play.Until([&] { return play.Shows("notice/window/yes"); }, 10));
        EXPECT_THAT(TextOf("notice/window/text"), HasSubstr("すでに起動しています"));
        play.Picture("build/pictures/already_running.png");
        play.Tap("notice/window/yes");
        EXPECT_TRUE(play.Until(Device::WantsToQuit, 10));
    }
    // The refused program must leave no trace, neither a save nor a cache, in a folder that
    // another one is using.
    EXPECT_TRUE(std::filesystem::is_empty(folder.Root()));
    close(other_program);  // as a crash does
    Play play({.Save = folder.Root()});
    EXPECT_TRUE(IsOpen(eUserSceneKind::Logo));
}

TEST(TitleTest, OffersWhatTheSaveSlotsAllow) {
    PlayOptions options;
    options.FirstScene = "unique/Scenes/Debug";  // without any group, which keeps nobody waiting
    Play play(options);
    // The names come in the order of this list, so the comparisons below check which buttons are
    // shown and not where they stand.
    const auto shown = [&] {
        std::vector<std::string> names;
        for (const char* name : {"continue", "new", "load", "option", "debug"}) {
            if (play.Shows(std::string("btns/") + name)) names.emplace_back(name);
        }
        return names;
    };
    const auto back_to_title = [&] {
        TitleScene* title = Open<TitleScene>();
        const auto revert = [title] {
            return title->RevertToTitleScene([title] { return title->ChangeTitleScene(); }, 2, eEffectCtrl::Title);
        };
        EXPECT_FALSE(revert());  // nobody has asked for it
        play.Back();
        play.Step(20);
        ASSERT_TRUE(UIManager::Instance()->SysMes_IsEnabled());
        title->RevertToTitleScene_Entry();  // closes the question whether to quit, without an answer
        EXPECT_TRUE(revert());
        EXPECT_FALSE(UIManager::Instance()->SysMes_IsEnabled());
        // A new title scene replaces the old one. The old pointer is just compared here and never
        // followed, as its scene may be gone.
        ASSERT_TRUE(play.Until([&] { return Open<TitleScene>() && Open<TitleScene>() != title; }));
        EXPECT_FALSE(Device::WantsToQuit());
    };
    OpenTitleMenu(play);
    EXPECT_THAT(shown(), ElementsAre("new", "option"));

    // One ordinary slot is enough for "load", whereas "continue" appears only with the autosave
    // written further below.
    ASSERT_TRUE(SaveDataManager::Instance()->SaveLoadProc(true, 3));
    back_to_title();
    OpenTitleMenu(play);
    EXPECT_THAT(shown(), ElementsAre("new", "load", "option"));

    SaveDataManager::Instance()->Priv_IsFirstPlay();
    SaveDataManager::Instance()->User_SetPlayerData(ConstantName::MAP_FIRST_NAME, {2.8f, -3.4f}, {});
    ASSERT_TRUE(SaveDataManager::Instance()->SaveLoadProc(true, SaveDataManager::FILE_AUTO));
    back_to_title();
    OpenTitleMenu(play);
    EXPECT_THAT(shown(), ElementsAre("continue", "new", "load", "option"));

    // A new game would overwrite the autosave, so it asks.
    play.Tap("btns/new");
    play.Step(10);
    EXPECT_THAT(Message(), HasSubstr("本当に最初から始めてもよろしいですか？"));
    play.Push(0);  // two hasty presses of the confirm key don't cost it
    play.Step(30);
    EXPECT_TRUE(IsOpen(eUserSceneKind::Title));
    play.Tap("btns/new");
    play.Step(10);
    play.Tap("Canvas_SysMes/cvs_group/window/btn_space/yes");
    EXPECT_TRUE(play.Until([&] { return IsOpen(eUserSceneKind::Map); }));
}

TEST(TitleTest, LoadsASlotThatCanBeRead) {
    const TestFolder folder;
    PlayOptions options;
    options.FirstScene = "unique/Scenes/Debug";
    options.Save = folder.Root();
    {
        Play play(options);
        OpenTitleMenu(play);
        SaveDataManager& save = *SaveDataManager::Instance();
        save.Priv_IsFirstPlay();
        save.Priv_FirstPlaySetup(false);
        save.User_SetMapID(1);
        save.User_SetGold(777);
        save.Sys_SetSaveSlotP(1);
        // Files 1 and 3 get the same contents and appear as slot_0 and slot_2 in the menu, one
        // lower than their numbers.
        ASSERT_TRUE(save.SaveLoadProc(true, 1) && save.SaveLoadProc(true, 3) && save.SaveLoadProc(true, 0));
    }
    // Spoiled after the first program has ended, so that it can't write the file again.
    folder.Write(SaveDataManager::CreateSaveDataFileName(1), "not a game");

    Play play(options);
    OpenTitleMenu(play);
    EXPECT_FALSE(play.Shows("btns/continue"));
    ASSERT_TRUE(SaveDataManager::Instance()->SaveLoadProc(false, 0));  // as the logo does
    const auto press = [&](std::string_view path) {
        play.Tap(path);
        play.Step(20);
    };
    press("btns/load");
    press("slots/slot_0");
    press("slots/slot_0");
    press("buttons/yes");
    // The unreadable slot must give a message and leave the title usable, for the other slot is
    // chosen right afterwards.
    EXPECT_EQ(Message(), "セーブデータの読み書きに失敗しました");
    press("Canvas_SysMes/cvs_group/window/btn_space/yes");

    press("slots/slot_2");
    play.Picture("build/pictures/title_load.png");
    press("slots/slot_2");
    press("buttons/yes");
    EXPECT_TRUE(play.Until([&] { return IsOpen(eUserSceneKind::Map); }));
    // This program has not set the gold itself, so the amount must come from file 3.
    EXPECT_EQ(SaveDataManager::Instance()->User_GetGold(), 777);
}

}  // namespace
