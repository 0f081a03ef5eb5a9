// What lies off the story's road: commands, defeat and escape in battle, the vehicles and the dungeon

#include "app/base/ConstantName.h"
#include "battle/scene/BattleScene.h"
#include "field/map/MapScene.h"
#include "play/tour/Tour.h"
#include "sample/Story.h"
#include "ui/UIManager.h"

using namespace Sample;
using namespace Story;
using enum BattleCycle::eTurn;
using enum GamePadController::Key;

namespace {

constexpr int STRONG = 40;  // a level at which every battle is short

/// Walks to and fro until a battle begins.
void LookForTrouble(Tourist& you, Cell one, Cell other) {
    for (int turn = 0; turn < 100 && Game::IsFree(); ++turn) you.WalkTo(turn % 2 == 0 ? one : other);
    you.WaitForCommand();
}

void GiveCommands(Tourist& you) {
    you.Look("battle_commands");
    you.Choose("cmd_space/skill");
    you.Look("battle_skills");
    you.Choose("over_windows/back_btn");
    you.Choose("cmd_space/attack");
    you.Look("battle_target");
    you.Press("cmd_space/attack");
    you.Step(20);
    you.Look("battle_attack");
    you.WaitForCommand();
    you.Choose("opt_space/spd");
    you.Choose("opt_space/log");
    you.Look("battle_log");
    you.Choose("over_windows/back_btn");
}

void Escape(Tourist& you) {
    you.Choose("opt_space/escape");
    you.Look("battle_escape_question");
    you.Choose("check_space/yes");
    you.Look("battle_escaped");
    you.Choose("result_space/ok");
    you.WaitUntilFree();
}

TEST_F(Tour, CommandsEscapeANewSkillDefeatAndRetry) {
    constexpr Cell BY_THE_GATE = {20, 16}, MEADOW = {24, 16}, LAIR = {12, 7};
    Tourist& you = StartSaved(
        "4_battles",
        {.Map = WORLD, .Location = 0, .Flags = {WORLD_SEEN, ConstantName::FLG_TUTO_BTL}, .Encounters = true});
    LookForTrouble(you, MEADOW, BY_THE_GATE);
    GiveCommands(you);
    Escape(you);
    EXPECT_EQ(Game::MapName(), WORLD);

    std::vector<std::string> messages;
    you.SetTopic("new_skill");
    for (int fights = 0; fights < 12 && messages.empty(); ++fights) {
        LookForTrouble(you, MEADOW, BY_THE_GATE);
        you.AutoUntil(TURN_RESULT_PROC);
        messages = you.LeaveResult();
    }
    EXPECT_THAT(messages, testing::Contains(testing::HasSubstr("新しいスキル")));

    // Two beginners are no match for the Lord.
    Game::Events().ms_EV_EF_ON(ConstantName::FLG_CANCEL_ENCNT);
    you.Leave({34, 9}, CAVE);
    you.Look("cave_without_oil");
    you.Examine(LAIR);
    you.Listen("lord");
    you.AutoUntil(TURN_GAMEOVER);
    you.Step(90);
    you.Look("defeat");
    you.Choose("window/retry");
    you.Look("retry_question");
    you.Choose(Game::MESSAGE_YES);
    you.WaitForState(TURN_QUEST_EFF_AFTER);
    EXPECT_TRUE(BattleGame::Btl().IsChrAlive(true, 0));
    you.AutoUntil(TURN_GAMEOVER);
    you.Step(90);
    you.Choose("window/title");
    you.Look("give_up_question");
    you.Choose(Game::MESSAGE_YES);
    you.OpenTitleMenu();
    you.Choose("btns/continue");
    you.WaitUntilFree();
    EXPECT_FALSE(IsOn(FLG_LORD_BEATEN));
}

TEST_F(Tour, BySeaAndSky) {
    constexpr int FLG_QUEST_DEW_DONE = 523, ISLAND_CHEST = 8, DESERT_CHEST = 10;
    constexpr Cell ISLAND = {14, 6}, PEAKS = {44, 6}, DESERT = {40, 25};
    Tourist& you = StartSaved("8_vehicles", {.Flags = {WORLD_SEEN, FLG_QUEST_DEW_DONE, AIRSHIP}});
    you.OpenMap();
    you.Look("map_of_the_town");
    you.Choose("mapmenu_ctrl/back_btn");
    you.TalkTo(FERRYMAN);
    you.Listen("ferryman");
    you.Arrive(WORLD);
    you.WaitUntilFree();
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Didoze);
    you.Look("at_sea");
    EXPECT_TRUE(you.WalkTo(ISLAND));
    GetOff(you);
    EXPECT_TRUE(OpenChest(you, ISLAND_CHEST));
    you.LookAt("log_btn", "island_chest");
    you.Choose("log_btn");
    you.Look("found_quartz");
    you.PushKeys({Cross});
    you.WaitUntilFree();

    you.OpenMap();
    you.Choose("rider_btn");
    you.Look("vehicles");
    you.Choose("def_setup_btn");
    you.Look("vehicle_default");
    you.Choose("btns/sky");
    you.Choose("btns/sky");
    you.Look("vehicle_question");
    you.Choose(Game::MESSAGE_YES);
    you.WaitUntilFree();
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Ruro);
    you.SetTopic("peaks");
    Travel(you, PEAKS);
    you.Look("in_the_sky");
    Travel(you, DESERT);
    GetOff(you);
    EXPECT_TRUE(OpenChest(you, DESERT_CHEST));
    you.Look("desert");
}

/// Walks onto the stairs, through whatever happens on the way, and answers their question.
void TakeTheStairs(Tourist& you, int answer) {
    const auto is_asked = [] { return UIManager::Instance()->Select_IsEnabled(); };
    for (int tries = 0; tries < 100 && !is_asked(); ++tries) {
        you.WalkTo(Game::NpcCell(WAY_DOWN));
        if (!you.Until(is_asked, 10)) you.Resume();
    }
    you.Listen("stairs", {answer});
    you.Step(30);
    you.WaitUntilFree();
}

TEST_F(Tour, ADungeonRunWithARestart) {
    constexpr int DOWN = 0, UP = 1, KEEPER = 1050, KEEPERS_FLOOR = 5, FIT_FOR_THE_KEEPER = 20;
    constexpr Cell DEEP_STAIRS = {15, 2};
    Tourist* you = &StartSaved("9_dungeon",
                               {
                                   .Map = CAVE,
                                   .Location = 1,
                                   .Flags = {FLG_LAMP_TAKEN, FLG_LORD_BEATEN, FIRE_FREED, ConstantName::FLG_TUTO_BTL},
                                   .Party = {AKI, MINAMO, KAGARI, IWAO},
                                   .Prepare = [] { Game::Save().User_SetGold(4321); },
                               },
                               STRONG);
    you->Examine(DEEP_STAIRS);
    you->Listen("deep_stairs");
    you->Arrive(DUNGEON);
    you->LookAt("name_ctrl/name", "dungeon");
    you->OpenMap();
    you->Look("map_of_the_dungeon");
    you->Choose("mapmenu_ctrl/back_btn");
    TakeTheStairs(*you, DOWN);
    const Cell stairs = Game::NpcCell(WAY_DOWN);

    you = &Restart();
    you->Look("dungeon_after_the_restart");
    EXPECT_EQ(Game::Save().Rogue_GetLevel(), 2);
    EXPECT_EQ(Game::NpcCell(WAY_DOWN), stairs);
    for (int floor = 2; floor < KEEPERS_FLOOR; ++floor) TakeTheStairs(*you, DOWN);
    BattleGame::SetLevel({AKI, MINAMO}, FIT_FOR_THE_KEEPER);
    you->SetTopic("keeper");
    you->TalkTo(KEEPER);
    you->Resume();
    you->Look("dungeon_after_the_keeper");
    TakeTheStairs(*you, UP);

    you->Look("back_in_the_cave");
    for (const char* when : {"after the run", "after a restart"}) {
        SCOPED_TRACE(when);
        EXPECT_EQ(Game::MapName(), CAVE);
        EXPECT_FALSE(Game::Save().Rogue_IsEnable());
        EXPECT_EQ(Game::Save().User_GetGold(), 4321);
        EXPECT_EQ(Game::Save().Chr_GetLv(AKI), STRONG);
        Restart();
    }
}

}  // namespace
