/*
 * Checks what closing the game does to its textures, its autosave and the program itself. Tests of
 * the first kind bring a Game to a chosen moment by scripts, buttons or direct calls, and then
 * destroy it or call CloseGame(), whose answer and effect on the autosave file are compared with
 * what that moment allows. The last two run a whole Program through RunUntilClosed() instead: a
 * component beside the game brings the closing about, while the Close callback counts the requests
 * and gives a fixed answer.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>

#include "app/start/GameStart.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "platform/Program.h"
#include "platform/draw/Texture.h"
#include "platform/file/Files.h"
#include "sample/Story.h"
#include "savedata/SaveDataManager.h"

using namespace Sample;

namespace {

/// Ends the terminal in which the program runs: nobody reads its output, then it hears of it.
class TerminalEnd : public Component {
    void OnStart() override {
        int pipe_ends[2];
        ASSERT_EQ(pipe(pipe_ends), 0);
        // Without a reader, the write below fails with EPIPE and also raises SIGPIPE. That signal
        // ends a process by default, so the expected -1 is reached only when it is ignored or
        // handled.
        close(pipe_ends[0]);
        EXPECT_EQ(write(pipe_ends[1], "a", 1), -1);
        close(pipe_ends[1]);
        std::raise(SIGHUP);
    }
};

/// Closes the window in every frame, as somebody in a hurry does.
class ClosedWindow : public Component {
    void OnStep() override {
        SDL_Event closed = {.type = SDL_QUIT};
        SDL_PushEvent(&closed);
    }
};

/// Runs a program with a component of that type beside the game, which answers each time that it is to close. Returns
/// how often it was asked.
template <class T>
int RunUntilClosed(Closing answer) {
    // The folder must outlive the program that saves into it. Program is a temporary that is gone
    // at the end of its own statement, well before this local is destroyed.
    const TestFolder saves;
    int asked = 0;
    ProgramOptions options;
    options.Save = saves.Root();
    options.Window = {96, 54};
    options.Offscreen = options.Simulated = true;
    options.Build = [] {
        BuildGame();
        Object::Create("hand").Add<T>();
    };
    // The callback holds references to two locals, which is enough because Run() has returned
    // before they go out of scope.
    options.Close = [&] {
        ++asked;
        return answer;
    };
    Program(options).Run();
    return asked;
}

}  // namespace

// A task that a component steps by hand keeps its home in memory, so it must not outlast that component.
TEST(Quit, FreesEverythingWhateverTaskIsBeingSteppedByHand) {
    const std::pair<const char*, void (*)(Game&)> MOMENTS[] = {
        {"a script has made a person",
         [](Game& game) { game.StartScript("EV_C_CREATE 100 0 20 18 0\nEV_C_CREATE_WAIT"); }},
        {"the airship takes off", [](Game&) { Game::Field().Rider_SetupUI(eRider::Ruro, true, true); }}};
    {
        const Game first;
    }  // the renderer keeps a few textures from now on
    for (const auto& [moment, reach] : MOMENTS) {
        // Measured anew for each moment, so that textures left behind by one are not blamed on the
        // next.
        const size_t before = Texture::LiveBytes();
        {
            Game game({.Map = WORLD, .Flags = {FLG_WORLD_SEEN, Story::AIRSHIP}});
            reach(game);
            // Five more frames bring the task under way. The block then destroys the game in the
            // middle of it, and the bytes are compared after that.
            game.Step(5);
        }
        EXPECT_EQ(Texture::LiveBytes(), before) << moment;
    }
}

TEST(Quit, ClosingTheWindowSavesWhereverThePlayerIsFree) {
    // The amount serves as a mark: it is set in memory after the game has started, so finding it
    // in the autosave shows that closing has written the file.
    constexpr int GOLD = 777;
    const auto change_map = [](Game& game, const char16_t* map) {
        game.Field().Load_RequestMapChange(map, -1, true, false, true, false);
    };
    const struct {
        const char* What;
        std::function<void(Game&)> Reach;
        // Tells whether the autosave must hold the marked gold in the end. Rows with false must
        // become ready to close as well, but with another amount in the file.
        bool Saves;
    } MOMENTS[] = {
        {"walking", [](Game& game) { game.Walk({1, 0}, 5); }, true},
        {"the question whether to leave", [](Game& game) { game.Back(); }, true},
        {"the map", [](Game& game) { game.Push(Game::L1), game.Step(30); }, true},
        {"the menu fades in", [](Game& game) { game.Push(Game::TRIANGLE); }, true},
        {"the menu", [](Game& game) { game.OpenMenu(); }, true},
        {"the menu fades out", [](Game& game) { game.OpenMenu(), game.Push(Game::CROSS), game.Step(3); }, true},
        {"boarding", [](Game& game) { game.Field().Rider_SetupUI(eRider::Didoze, true, true), game.Step(); }, true},
        {"a map change begins", [&](Game& game) { change_map(game, WORLD); }, true},
        {"a map change", [&](Game& game) { change_map(game, WORLD), game.Step(32); }, true},
        {"a script's menu", [](Game& game) { game.Field().Menu_Proc_Init(true), game.Step(60); }, false},
        {"a script's message", [](Game& game) { game.StartScript("EV_SYS_MES 0 \"a\"/\"a\"\nEV_SYS_MES_WAIT"); },
         false},
        {"a name is entered",
         [](Game& game) { game.StartScript("EV_MAP_NAME_INPUT 0\nEV_MAP_NAME_INPUT_WAIT"), game.Step(30); }, false},
        {"a shop", [](Game& game) { game.StartScript("EV_MAP_SHOP_ON 1"), game.Step(30); }, true},
        {"a save screen", [](Game& game) { game.StartScript("EV_MAP_SAVE_UI_ON 0\nEV_MAP_SAVE_UI_WAIT"); }, true},
        {"a fight begins", [](Game& game) { game.Field().Btl_StartProc(false, false), game.Step(); }, false},
        {"a fight", [](Game& game) { game.StartBattle(0); }, false},
        {"the autosave is about to be loaded",
         [](Game& game) { game.OpenMenu(), game.Field().Menu_GetCtrl()->RequestLoad(SaveDataManager::FILE_AUTO); },
         false},
    };
    for (const auto& [what, reach, saves] : MOMENTS) {
        Game game({.Map = TOWN});
        game.Save().User_SetGold(GOLD);
        reach(game);
        // Closing may need several frames, for example until a menu has faded, so CloseGame() is
        // asked repeatedly until it is ready or the limit of 180 is reached.
        EXPECT_TRUE(game.Until([] { return CloseGame() == Closing::Ready; }, 180)) << what;
        // Loading has to succeed in the rows with false too, so those need an autosave from before
        // the closing. The gold is read after the load and thus comes from the file, not from the
        // value set above.
        ASSERT_TRUE(game.Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
        EXPECT_EQ(game.Save().User_GetGold() == GOLD, saves) << what;
    }
}

TEST(Quit, NoHalfOfASceneIsSavedInAnyFrame) {
    constexpr int ONE_WINDOW = 20;
    Game game({.Program = {.Pad = true}});
    const std::filesystem::path autosave = Files::DataFolder() / "SD_PRIVATE_1.sav";
    CharacterManager::Instance()->NPC_SetPos(Story::HEN, 22, 26);  // she calls, lays a stone and gives it
    game.WaitFor("the hen's call", [] { return Story::IsOn(Story::HEN_HOME); });
    // Removed once the event is running, so that a file found in the loop can only have been
    // written during the event.
    std::filesystem::remove(autosave);
    for (int frame = 0; Game::Events().GetPlayingCnt() > 0; ++frame) {
        ASSERT_LT(frame, 100 * ONE_WINDOW);
        // The answer doesn't matter here, since a refusal is as good as a delay. What counts is
        // that no file appears.
        CloseGame();
        ASSERT_FALSE(std::filesystem::exists(autosave)) << "in frame " << frame;
        // Circle is pushed in frames 0, 20, 40 and so on, to get past the event's messages. With
        // the limit of 2000 frames that makes at most 100 pushes.
        frame % ONE_WINDOW == 0 ? game.Push(Game::CIRCLE) : game.Step();
    }
    // With the event over, a single call must both agree and write the file, without further
    // frames.
    EXPECT_EQ(CloseGame(), Closing::Ready);
    EXPECT_TRUE(std::filesystem::exists(autosave));
}

TEST(Quit, NothingIsSavedWhileTheFieldComesBackBehindAScriptsMenu) {
    Game game({.Program = {.Pad = true}});
    const std::filesystem::path autosave = Files::DataFolder() / "SD_PRIVATE_1.sav";
    game.StartScript("EV_MENU_OPEN\nEV_MENU_OPEN_WAIT\nEV_MENU_CLOSE\nEV_MENU_CLOSE_WAIT");
    std::filesystem::remove(autosave);
    // The script counts as playing until its last wait is over, so the loop covers the opening,
    // the closing and the field's return.
    while (Game::Events().GetPlayingCnt() > 0) {
        CloseGame();
        ASSERT_FALSE(std::filesystem::exists(autosave)) << "in turn " << Game::Field().GetTurnState();
        game.Step();
    }
    EXPECT_TRUE(game.Until([] { return CloseGame() == Closing::Ready; }, 60));
    EXPECT_TRUE(std::filesystem::exists(autosave));
}

TEST(Quit, AGameThatCantBeSavedStaysOpen) {
    Game game({.Map = TOWN});
    const std::filesystem::path autosave = Files::DataFolder() / "SD_PRIVATE_1.sav";
    std::filesystem::remove(autosave);
    // A directory that isn't empty now has the autosave's name, so it can neither be opened for
    // writing nor be replaced by a file.
    std::filesystem::create_directories(autosave / "in the way");
    EXPECT_EQ(CloseGame(), Closing::Unsaved);
}

// The component asks again in the next frame. The first refusal keeps the program open, and the
// second request ends it although the answer is still Unsaved.
TEST(Quit, WhoeverInsistsClosesAGameThatCantBeSaved) { EXPECT_EQ(RunUntilClosed<ClosedWindow>(Closing::Unsaved), 2); }

TEST(Quit, TheGameIsAskedToSaveWhenItsTerminalCloses) {
    // A signal ignored by the parent process stays ignored in its children, and then raising it
    // would have no effect.
    std::signal(SIGHUP, SIG_DFL);  // the tests themselves may run under "nohup"
    EXPECT_GE(RunUntilClosed<TerminalEnd>(Closing::Ready), 1);
}
