/*
 * Plays the game frame by frame and checks that windows of the player, event scripts, battles and
 * map changes wait for one another without blocking or getting lost. A parameterised test crosses
 * the things to open with the things that may begin and with the number of frames between them;
 * the single tests after it each play one such meeting by hand. Story flags carry the result: a
 * script raises one as its last command, and the test reads it once the game has gone on. Flags
 * outlast the script that raised them, so whoever reuses a game has to clear them between tries.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/scene/UserSceneManager.h"
#include "app/start/TitleScene.h"
#include "battle/scene/IBattleScene.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/LeaderInput.h"
#include "field/map/MapScene.h"
#include "field/map/objects/TreasureController.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/object/Utf.h"
#include "play/Game.h"
#include "sample/Story.h"
#include "ui/UIManager.h"

using namespace Sample;

// Whoever has opened something finishes first: the player's window before the field, and a script before both.

namespace {

// The scripts below spell DONE out as 900, and DONE + 1 as 901, in their text. Whoever changes the
// number has to change those texts too.
constexpr int FLG_WARP_TOWN = 510, FLG_WARP_CAVE = 511, DONE = 900;
constexpr Cell GREEN = {14, 20}, CHEST = {15, 13};
constexpr int SECOND = 60;

bool IsInBattle() { return IBattleScene::Current() != nullptr; }
bool IsAtTitle() { return UserSceneManager::Instance()->GetScene<TitleScene>() != nullptr; }
// A message that a script has put up is not a question to the player, so it doesn't count as open,
// and GetOn reads it with CIRCLE instead of going back.
bool IsAsked() { return UIManager::Instance()->SysMes_IsEnabled() && !UIManager::Instance()->SysMes_IsEvtEnabled(); }
// There may be no field at all, so its windows are asked for only when there is one. The question
// and the list belong to the UIManager and are asked for either way. A talk or the entry of a name
// doesn't count as open.
bool IsOpen() {
    const MapScene* field = MapScene::Current();
    const bool is_on_field = field && (field->MapMenu_IsEnabled() || field->Menu_IsEnable() || field->Save_IsEnable());
    return is_on_field || IsAsked() || UIManager::Instance()->List_IsEnabled();
}

/// A chest with a monster in it.
void PrepareChest() {
    // The first pair has to name its type, because the others are bare braces from which nothing
    // can be deduced. All the values go into row 0 of the table.
    for (const auto& [column, value] :
         {std::pair{"x", CHEST.x}, {"y", CHEST.y}, {"kind", static_cast<int>(eTrsr::Eny)}, {"item", 1}}) {
        LoadDataManager::Instance()->Table("TREASURE").Set(0, column, value);
    }
}

/// A player in town who opens something with a key while something else begins.
class HastyGame : public Game {
public:
    HastyGame()
        : Game({.Flags = {FLG_WARP_TOWN, FLG_WARP_CAVE, FLG_LAMP_TAKEN},
                .Prepare = PrepareChest,
                .Program = {.Pad = true}}) {}

    /// Goes back through whatever is open, as a player does who sees that something else goes on, and reads on. Fails
    /// when the game takes no input any more.
    void GetOn(const std::function<bool()>& reached) {
        // Until comes before each press, so no key is pressed any more once the state is reached.
        // CROSS closes what is open, CIRCLE reads on or confirms. After 60 presses the loop gives
        // up, and the check below it reports that.
        for (int presses = 0; presses < 60 && !Until(reached, 30); ++presses) {
            IsOpen() ? Push(CROSS) : Push(CIRCLE);
        }
        EXPECT_TRUE(reached());
    }
    /// Puts everything back for the next try.
    void ComeBack() {
        // The order matters: the scripts go first, and the flags are cleared only after the talks
        // are read, or something still running could raise them again. The hen is back in her pen
        // before HEN_HOME goes off, since she would otherwise still stand where her trigger fires.
        Events().DeleteAllEventer();  // one may still have something to open
        if (IsInBattle()) LeaveBattle();
        if (MapName() != TOWN) GoToMap(TOWN);
        TalkThrough();
        WaitUntilFree();
        CharacterManager::Instance()->NPC_SetPos(Story::HEN, 18, 24);
        for (const int flag : {DONE, Story::HEN_HOME}) Events().ms_EV_EF_OFF(flag);
        CharacterManager::Instance()->Trsr_AllClose();
    }
    // Stops one press short of the warp's question, so that the table below can time that last
    // CIRCLE against the beginning. The steps in between give each screen time to come up before
    // the next tap.
    void ChooseWarp() {
        Push(L1);
        Step(25);
        for (const char* path : {"escape_btn", "warp_ctrl/window/list/view/content/1"}) {
            Tap(path);
            Step(25);
        }
    }
};

// The way to a window is kept apart from the press that opens it, since only the press is timed.
// Plain function pointers are enough because no lambda captures anything, and they let the table
// be constexpr.
struct Opened {
    const char* What;
    void (*Prepare)(HastyGame&);  // up to the last press
    void (*Press)(HastyGame&);
};
constexpr Opened OPENED[] = {
    {"the question", [](HastyGame&) {}, [](HastyGame& game) { game.Back(); }},
    {"the menu", [](HastyGame&) {}, [](HastyGame& game) { game.Push(Game::TRIANGLE); }},
    {"the map", [](HastyGame&) {}, [](HastyGame& game) { game.Push(Game::L1); }},
    {"the question of a warp", [](HastyGame& game) { game.ChooseWarp(); },
     [](HastyGame& game) { game.Push(Game::CIRCLE); }},
    {"a list", [](HastyGame&) {},
     [](HastyGame& game) {
         // Both entries jump to the same label, so the script ends the same way whichever of them
         // is chosen.
         game.StartScript("EV_SELECT_LIST 0 0 \"One\" done \"Back\" done\nEV_SELECT_LIST_WAIT\ndone:");
     }},
    {"the save screen", [](HastyGame&) {},
     [](HastyGame& game) { game.StartScript("EV_MAP_SAVE_UI_ON 0\nEV_MAP_SAVE_UI_WAIT"); }},
};

// HasCome tells that the beginning has had its full effect, not just that it has started: the
// talk, for one, must have raised its flag and left the player free. Only a battle counts as soon
// as it is there. Place is where the leader stands for it.
struct Beginning {
    const char* What;
    void (*Begin)(HastyGame&);
    bool (*HasCome)();
    Cell Place = GREEN;

    friend std::ostream& operator<<(std::ostream& out, const Beginning& beginning) { return out << beginning.What; }
};
constexpr Beginning BEGINNINGS[] = {
    {"PersonsTrigger", [](HastyGame&) { CharacterManager::Instance()->NPC_SetPos(Story::HEN, 22, 26); },
     [] { return Story::IsOn(Story::HEN_HOME) && Game::IsFree(); }},
    {"Talk",
     [](HastyGame& game) {
         // The flag comes after both talks, so a talk that never gets read to its end leaves DONE
         // off.
         game.StartScript("EV_TALK 1 0 \"\" \"One.%w\"\nEV_TALK 1 0 \"\" \"Two.%w%F\"\nEV_EF_ON 900");
     },
     [] { return Story::IsOn(DONE) && Game::IsFree(); }},
    {"Battle", [](HastyGame& game) { game.StartScript("EV_BATTLE_ENCOUNT 1 0"); }, IsInBattle},
    {"MapChange", [](HastyGame& game) { game.StartScript("EV_MAP_CHANGE_2 \"W00_風の国\" 0"); },
     [] { return Game::MapName() == WORLD && Game::IsFree(); }},
    {"MonsterInAChest", [](HastyGame& game) { game.Push(Game::CIRCLE); }, IsInBattle, {CHEST.x, CHEST.y + 1}},
};

class RightOfWayOf : public testing::TestWithParam<Beginning> {};
// What becomes a part of the test's name, where GoogleTest takes only letters, digits and
// underscores. The names in OPENED are used for traces alone and may have spaces.
INSTANTIATE_TEST_SUITE_P(Beginnings, RightOfWayOf, testing::ValuesIn(BEGINNINGS),
                         [](const auto& info) { return std::string(info.param.What); });

// Makes 54 tries for each beginning, 6 things to open by 9 delays, all in one running game.
TEST_P(RightOfWayOf, ComesInTheEndWhateverThePlayerOpens) {
    const Beginning& beginning = GetParam();
    HastyGame game;
    for (const Opened& opened : OPENED) {
        // In frames from the key to the beginning: before it, with it, in the fade of the menu, and long after.
        for (const int later : {-1, 0, 1, 2, 5, 10, 15, 20, 40}) {
            SCOPED_TRACE(std::to_string(later) + " frames after " + opened.What);
            game.ComeBack();
            // The leader looks up because the chest at (15, 13) is opened from the cell below it,
            // (15, 14).
            game.PutLeader(beginning.Place, ePlayDir::Up);
            opened.Prepare(game);
            // With -1 the beginning comes first and the press follows without a frame between
            // them. With 20 the press comes first, 19 frames go by, and then the beginning is
            // called.
            if (later < 0) beginning.Begin(game);
            if (later >= 0) opened.Press(game);
            game.Step(std::max(later - 1, 0));
            if (later < 0) opened.Press(game);
            if (later >= 0) beginning.Begin(game);
            game.Step(SECOND);
            // An open window that waits for the player while a script holds him, or while the map
            // loads, would leave both sides waiting for each other.
            EXPECT_FALSE(IsOpen() && (game.Events().IsPlayerStop() || game.Field().Load_IsProc()));
            game.GetOn(beginning.HasCome);
            // HasCome may be true with a window still up, as for a battle, so this is asked
            // separately.
            EXPECT_FALSE(IsOpen());
            // The next try would start from whatever this one has left behind, so the first
            // failure ends the test.
            if (HasFailure()) return game.Shot("right_of_way");
        }
    }
    EXPECT_THAT(game.Log(), testing::IsEmpty());
}

// On the free field the back key brings up a question. A key that acted again while held would
// therefore close the window and then open something new, and the game would not be free.
TEST(RightOfWay, OnePressOfTheBackKeyClosesOneThingHoweverLongItIsHeld) {
    constexpr int LONG = 3 * SECOND;
    HastyGame game;
    game.StartScript("EV_MAP_SAVE_UI_ON 0\nEV_MAP_SAVE_UI_WAIT");
    game.Step(SECOND);
    ASSERT_TRUE(game.Field().Save_IsEnable());
    game.Back(LONG);
    EXPECT_TRUE(game.IsFree()) << "the save screen";

    game.OpenMenu();
    game.Back(LONG);
    EXPECT_TRUE(game.IsFree()) << "the menu";

    game.Push(Game::L1);
    game.Step(SECOND);
    game.Back(LONG);
    EXPECT_TRUE(game.IsFree()) << "the map";

    // The flag lies between two messages: DONE shows that the first is closed, and the enabled
    // window shows that the same long press has spared the second.
    game.StartScript("EV_SYS_MES 0 \"1\"\nEV_SYS_MES_WAIT\nEV_EF_ON 900\nEV_SYS_MES 0 \"2\"\nEV_SYS_MES_WAIT");
    game.Step(SECOND);
    game.Back(LONG);
    EXPECT_TRUE(Story::IsOn(DONE) && UIManager::Instance()->SysMes_IsEnabled()) << "a message";
    game.Back();
    game.WaitUntilFree();
    // Holding the key must only stop it from acting again; its first effect on the field has to
    // remain.
    game.Back(LONG);
    EXPECT_TRUE(IsAsked()) << "on the field it still asks";
}

// The save screen follows the message at once, so the press that closes the one could reach the
// other. A slot chosen that way would show up as a question.
TEST(RightOfWay, ThePressThatClosesAMessageChoosesNoSlotBehindIt) {
    HastyGame game;
    game.StartScript("EV_SYS_MES 0 \"1\"\nEV_SYS_MES_WAIT\nEV_MAP_SAVE_UI_ON 0\nEV_MAP_SAVE_UI_WAIT");
    game.Step(SECOND);
    game.Push(Game::CIRCLE);
    game.Step(SECOND);
    EXPECT_TRUE(game.Field().Save_IsEnable());
    EXPECT_FALSE(IsAsked());
}

TEST(RightOfWay, AKeyThatLeadsTheLeaderAnswersNoQuestion) {
    HastyGame game;
    game.PutLeader(GREEN);
    // Only the label first leads past the command that raises flag 900; second lies behind it.
    // DONE thus tells which answer was given.
    game.StartScript(
        "EV_WAIT 30\nEV_SELECT_3 \"?\" \"1\" \"2\"\nEV_SELECT_WAIT\nEV_CHECK_NUMBER first second\nfirst:\nEV_EF_ON "
        "900\nsecond:");
    // The direction is held for 120 frames and the question comes up on the way, after a wait of
    // 30, so the key is still down when the cursor could take it.
    game.Walk({1, 0}, 2 * SECOND);
    ASSERT_TRUE(UIManager::Instance()->Select_IsEnabled());
    game.Push(Game::CIRCLE);
    game.WaitUntilFree();
    EXPECT_TRUE(Story::IsOn(DONE)) << "the cursor has moved";
}

TEST(RightOfWay, AQuestionHidesTheGoalOfTheWalkThatItEnds) {
    Game game;
    game.PutLeader(GREEN);
    game.StartScript("EV_WAIT 30\nEV_SELECT_3 \"?\" \"1\" \"2\"\nEV_SELECT_WAIT");
    const SpriteRenderer& goal = *game.Field().Get<LeaderInput>()->m_move_guide_fix;
    // The goal lies four cells to the right. After 5 frames the leader is on his way; the script's
    // wait of 30 ends within the next 60, and the question cuts the walk short.
    game.TapAt(Game::InWindow({GREEN.x + 4, GREEN.y}));
    game.Step(5);
    EXPECT_TRUE(goal.IsShown());
    game.Step(SECOND);
    ASSERT_TRUE(UIManager::Instance()->Select_IsEnabled());
    EXPECT_FALSE(goal.IsShown());
}

// The hen enters the trigger during a talk and has left it again before the talk is read. Her call
// must still come, so the trigger has to remember her rather than look where she stands
// afterwards.
TEST(RightOfWay, ATriggerWaitsForATalkAndIsHeardAfterwards) {
    HastyGame game;
    game.StartScript("EV_TALK 1 0 \"\" \"One.%w%F\"");
    game.Step(SECOND);
    CharacterManager& people = *CharacterManager::Instance();
    people.NPC_SetPos(Story::HEN, 22, 26);
    game.Step(10);
    people.NPC_SetPos(Story::HEN, 18, 24);  // she walks on through her pen
    game.Step(SECOND);
    EXPECT_FALSE(Story::IsOn(Story::HEN_HOME));
    game.Push(Game::CIRCLE);
    game.WaitFor("the hen's call", [] { return Story::IsOn(Story::HEN_HOME); });
    game.Step(SECOND);
    EXPECT_TRUE(game.Events().IsPlayerStop());
    game.TalkThrough();
}

TEST(RightOfWay, ATriggerAndAnotherScriptWaitUntilANameHasBeenEntered) {
    HastyGame game;
    game.StartScript("EV_MAP_NAME_INPUT 0\nEV_MAP_NAME_INPUT_WAIT");
    game.StartScript("EV_MAP_SAVE_UI_ON 0\nEV_MAP_SAVE_UI_WAIT");
    game.Step(SECOND);
    CharacterManager::Instance()->NPC_SetPos(Story::HEN, 22, 26);
    game.Step(SECOND);
    EXPECT_FALSE(Story::IsOn(Story::HEN_HOME));
    // The window for the name isn't among those that IsOpen knows, so this says that the second
    // script's save screen is still held back.
    EXPECT_FALSE(IsOpen());
    game.Tap("Canvas_InputField/window/confirm");
    game.Step(SECOND);
    game.Tap(Game::MESSAGE_YES);
    game.WaitFor("the save screen", IsOpen);
    game.GetOn([] { return Story::IsOn(Story::HEN_HOME) && Game::IsFree(); });
}

// After 240 frames "One." is up and no flag is on. The first press brings "More.", and the other
// script may not slip in between; the second press raises 900 and lets "Two." come; the third
// raises 901.
TEST(RightOfWay, TalksOfSeveralScriptsAreReadOneAfterTheOther) {
    HastyGame game;
    const auto are_read = [](bool first, bool second) {
        return Story::IsOn(DONE) == first && Story::IsOn(DONE + 1) == second;
    };
    game.StartScript("EV_WAIT 120");
    game.StartScript("EV_TALK 1 0 \"\" \"One.%w\"\nEV_TALK 1 0 \"\" \"More.%w\"\nEV_EF_ON 900");
    game.StartScript("EV_TALK 2 0 \"\" \"Two.%w\"\nEV_EF_ON 901");
    game.Step(4 * SECOND);
    EXPECT_TRUE(are_read(false, false));
    game.Push(Game::CIRCLE);
    game.Step(2 * SECOND);
    EXPECT_TRUE(are_read(false, false));
    game.Push(Game::CIRCLE);
    game.Step(2 * SECOND);
    EXPECT_TRUE(are_read(true, false) && game.Events().IsPlayerStop());
    game.Push(Game::CIRCLE);
    game.WaitUntilFree();
    EXPECT_TRUE(are_read(true, true));
}

TEST(RightOfWay, NothingBeginsWhileAScriptLeadsThePlayer) {
    constexpr Cell GOAL = {GREEN.x, GREEN.y - 3};
    HastyGame game;
    const std::function<void()> inputs[] = {[&] { game.Push(Game::TRIANGLE); }, [&] { game.Push(Game::L1); },
                                            [&] { game.Back(); }, [&] { game.PushKey(Game::Key::Down); }};
    // The way of three cells up, from (14, 20) to (14, 17), is written out in the script and has
    // to match GREEN and GOAL. Each input falls 5 frames into it, and the number printed on
    // failure is the input's index.
    for (const auto& press : inputs) {
        game.PutLeader(GREEN);
        game.StartScript("EV_PLAYER_MOVE 14 17\nEV_PLAYER_MOVE_WAIT\nEV_EF_ON 900");
        game.Step(5);
        press();
        game.WaitFor("the end of the way", [] { return Story::IsOn(DONE); });
        EXPECT_TRUE(Game::LeaderCell() == GOAL && !IsOpen()) << &press - inputs;
        game.WaitUntilFree();
        game.Events().ms_EV_EF_OFF(DONE);
    }
}

TEST(RightOfWay, TheNextMapComesUpWhateverElseStillRuns) {
    HastyGame game;
    for (const char* script : {"EV_MAP_ITEM_GET 1 600 1\nEV_MAP_ITEM_GET_WAIT", "EV_WAIT_FLG 901",
                               "EV_SYS_MES 0 \"1\"\nEV_SYS_MES_WAIT", "EV_TALK 1 0 \"\" \"One.%w\""}) {
        game.StartScript(std::string(script) + "\nEV_EF_ON 900");
        // Going to whichever of the two maps isn't the current one makes every round a real
        // change. The script started before must still reach its last command afterwards.
        game.GoToMap(game.MapName() == TOWN ? WORLD : TOWN);
        // Only the script that waits for flag 901 needs this; it is raised after the change so
        // that the wait lasts through it.
        game.Events().ms_EV_EF_ON(901);
        game.GetOn([] { return Story::IsOn(DONE) && Game::IsFree(); });
        for (const int flag : {DONE, 901}) game.Events().ms_EV_EF_OFF(flag);
    }
}

TEST(RightOfWay, AnAnswerThatComesTooLateDoesNothing) {
    HastyGame game;
    game.Back();
    game.Step(SECOND);
    ASSERT_TRUE(IsAsked());
    game.Field().RequestChangeTitleScene();
    game.WaitFor("the title", IsAtTitle);
    game.Step(SECOND);
    // The message window belongs to the UIManager and not to the field, so an answer can still
    // arrive after the field has given way to the title. It is given by hand here and must not
    // lead away from there.
    UIManager::Instance()->SysMes_Finish(true, false);
    game.Step(SECOND);
    EXPECT_TRUE(IsAtTitle());
}

// The script starts right after the key, with no step in between, so the question and the way to
// the title come up together.
TEST(RightOfWay, AScriptLeadsToTheTitleFromUnderTheQuestion) {
    HastyGame game;
    game.Back();
    game.StartScript("EV_MAP_GOTO_TITLE");
    game.WaitFor("the title", IsAtTitle);
    EXPECT_FALSE(IsAsked());
}

}  // namespace
