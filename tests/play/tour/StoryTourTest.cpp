// The road from the first start to the ending. Its legs are written once, and played by touch or with a pad alone.

#include "app/base/ConstantName.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/event/BattleEnemyChange.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "platform/device/Device.h"
#include "platform/interface/CanvasGroup.h"
#include "play/tour/Tour.h"
#include "sample/Story.h"

using namespace Sample;
using namespace Story;
using enum GamePadController::Key;

namespace {

constexpr int FIT_FOR_THE_LORD = 20;  // a level that spares the twenty fights before him

// Declines the download first: that leads to the question whether to leave, and a second No
// returns to the first question, where the download is accepted. The keys in braces make the same
// choice when a pad is used.
void FromTheLogoToTheTitle(Tourist& you) {
    you.Step(60);
    you.Look("logo");
    you.LookAt("check/window/yes", "download_question");
    you.Choose("check/window/no", {Cross});
    you.Look("download_declined");
    you.Choose("exit/window/no", {Cross});
    you.TapOrPush("check/window/yes", Game::CIRCLE);
    you.WaitFor("the download", [&] { return you.Shows("canvas/load"); });
    you.Step(10);
    you.Look("download");
    you.LookAt("GaugeSpace", "loading");
    you.WaitFor("the title",
                [&] { return you.Shows("main/touch") && you.Get<CanvasGroup>("main/touch").Alpha() > 0.9f; });
    you.Look("title");
    you.OpenTitleMenu();
    you.Look("title_menu");
}

/// A new player steers by the stick on the screen. The tour goes by taps.
void ChooseTapToMove(Tourist& you) {
    you.Choose("btns/option");
    you.Look("title_settings");
    // The setting lies outside the visible part of the list, so it has to be scrolled to before it
    // can be tapped.
    you.ScrollTo("game_space/view", "move/touch");
    you.Choose("move/touch");
    you.Choose("config/root/panel_back_btn/back_btn");
    EXPECT_EQ(Game::Save().Sys_GetMoveType(), eSys_Move::Touch);
}

// Besides the screens, this checks what the opening has to leave behind for the later legs: Minamo
// in the party and the quest given.
void WatchTheOpening(Tourist& you) {
    you.Choose("btns/new", {Circle});
    you.Arrive(TOWN);
    you.Listen("opening");
    EXPECT_TRUE(Game::Save().Chr_IsEntry(MINAMO));
    EXPECT_TRUE(IsOn(QUEST_LORD));
    you.LookAt("name_ctrl/name", "town");
}

// The elder is asked a question first, which must not set the flag, so that the offer can be heard
// again. The second talk takes the lamp. The numbers are places in the list of answers, from 0.
void TakeTheEldersGift(Tourist& you) {
    constexpr int TAKE = 0, ASK = 1;
    you.TalkTo(ELDER);
    you.Listen("elder", {ASK});
    EXPECT_FALSE(IsOn(FLG_LAMP_TAKEN));
    you.TalkTo(ELDER);
    you.Listen("elder", {TAKE});
    EXPECT_TRUE(IsOn(FLG_LAMP_TAKEN));
}

void OpenTheTownsChest(Tourist& you) {
    constexpr int GOLD_CHEST = 1, ITS_GOLD = 250;
    const int gold = Game::Save().User_GetGold();
    EXPECT_TRUE(OpenChest(you, GOLD_CHEST));
    you.LookAt("log_btn", "chest");
    // The exact sum is compared, so a chest that pays twice or not at all fails here.
    EXPECT_EQ(Game::Save().User_GetGold(), gold + ITS_GOLD);
}

/// Kagari joins, gives a quartz and opens the menu for her lesson.
void LearnToSetQuartz(Tourist& you) {
    const auto read_page = [&] {
        you.Look("quartz_lesson");
        you.TurnPage();
    };
    you.TalkTo(SMITH);
    you.Listen("smith");
    EXPECT_TRUE(Game::Save().Chr_IsEntry(KAGARI));
    // A failed ASSERT leaves only this function, so the steps below aren't tried without a menu,
    // but the caller goes on with its next leg.
    ASSERT_TRUE(Game::Field().Menu_IsEnable());
    you.LookAt(Game::MESSAGE_YES, "quartz_lesson_question");
    you.Choose(Game::MESSAGE_YES, {Circle});
    you.Look("quartz_lesson");
    you.Choose("desc_btn_ok", {Circle});
    you.Look("quartz_lesson");
    you.Choose("btn_quartz", {Circle});
    you.Choose("eqp_btn_eqp", {Circle});
    // The number of pages read between two choices follows the lesson's script. One page too few
    // leaves the text in the way of the next button.
    read_page();
    read_page();
    you.Choose("sockets/socket_0", {Circle});
    you.Look("quartz_lesson");
    you.Choose("eqp_btn_change", {Circle});
    read_page();
    you.Choose("list_cvs/view/content/0", {Circle});
    you.Look("quartz_lesson");
    you.Choose("unique_btns/action_0", {Circle});
    read_page();
    you.Choose("eqp_bonus_delta_btn", {Square});
    read_page();
    you.Choose("quartz_bonus_ctrl/panel_back_btn/back_btn", {Cross});
    read_page();
    read_page();
    you.WaitUntilFree();
    EXPECT_TRUE(IsOn(QUARTZ_TAUGHT));
    // An empty socket holds -1.
    EXPECT_NE(Game::Save().Chr_Eqp_GetQuartzes(AKI, true, true)[0], -1);
}

// The legs build on each other: the elder's gift and Kagari's lesson are part of the state that
// the saved starts of the later tests set by flags. Moving by taps is chosen only when touch is
// used, as a pad doesn't need it.
void BeginInLeeside(Tourist& you) {
    FromTheLogoToTheTitle(you);
    if (!you.IsPadAlone()) ChooseTapToMove(you);
    WatchTheOpening(you);
    TakeTheEldersGift(you);
    OpenTheTownsChest(you);
    LearnToSetQuartz(you);
}

/// The party earns its first level in the meadow, and is given the others.
void WalkToTheCave(Tourist& you) {
    constexpr Cell GATE = {16, 32}, CAVE_MOUTH = {34, 9}, MEADOW[] = {{20, 16}, {24, 16}};
    you.SetTopic("road");
    you.Leave(GATE, WORLD);
    you.TalkThrough();
    you.Look("world");
    // Walks to and fro between two places, turn % 2 picking them in turn, until battles on the way
    // bring Aki to level 2. After 100 walks it gives up, and the check below fails. Encounters
    // have to be switched on for this.
    for (int turn = 0; turn < 100 && Game::Save().Chr_GetLv(AKI) == 1; ++turn) Travel(you, MEADOW[turn % 2]);
    EXPECT_GT(Game::Save().Chr_GetLv(AKI), 1);
    you.Look("world_after_the_battle");
    // Iwao isn't among them, as he joins only in the cave.
    BattleGame::SetLevel({AKI, MINAMO, KAGARI}, FIT_FOR_THE_LORD);
    you.Leave(CAVE_MOUTH, CAVE);
    you.LookAt("name_ctrl/name", "cave");
}

// The talk with the wanderer has to come first, since it brings Iwao into the party. The fight
// then has two stages: the first enemy, 4, is replaced by 5 in the same place during the battle.
void BeatTheLord(Tourist& you) {
    constexpr Cell LAIR = {12, 7};
    constexpr int LORD = 4, LORD_AWAKENED = 5;
    you.SetTopic("cave");
    you.TalkTo(WANDERER);
    you.Listen("wanderer");
    you.TalkThrough();
    EXPECT_TRUE(Game::Save().Chr_IsEntry(IWAO));
    EXPECT_TRUE(IsOn(FOUR_TOGETHER));

    you.SetTopic("cave");
    you.Examine(LAIR);
    you.Listen("lord");
    you.WaitForState(BattleCycle::TURN_QUEST_EFF_AFTER);
    you.Step(30);
    you.Look("lord_entrance");
    EXPECT_EQ(BattleGame::Btl().GetChr(false, 0).GetID(), LORD);
    // The new enemy's id alone isn't enough: the battle must also have come back to the choice of
    // the next turn, so that the picture shows him after the change.
    you.AutoUntil([] {
        return BattleGame::Btl().GetChr(false, 0).GetID() == LORD_AWAKENED &&
               BattleGame::State() == BattleCycle::TURN_CALC_PROC_GET_TURN;
    });
    you.Look("lord_awakened");
    you.AutoUntil(BattleCycle::TURN_RESULT_PROC);
    you.LeaveResult();
    you.TalkThrough();
    you.Look("cave_after_the_lord");
    EXPECT_TRUE(IsOn(FLG_LORD_BEATEN));
    EXPECT_TRUE(IsOn(FIRE_FREED));
}

/// Out of the cave and into the town, both by the map menu.
void GoHome(Tourist& you) {
    you.OpenMap();
    you.Look("map_of_the_cave");
    you.Choose("escape_btn", {Circle});
    you.Look("escape_question");
    // Right moves the pad's cursor to Yes before Circle confirms it.
    you.Choose(Game::MESSAGE_YES, {Right, Circle});
    you.Arrive(WORLD);
    you.OpenMap();
    you.Look("map_of_the_world");
    you.Choose("escape_btn", {Circle});
    you.Look("warp_list");
    // The town is the first place in the list.
    you.Choose("warp_ctrl/window/list/view/content/0", {Circle});
    you.Look("warp_question");
    you.Choose(Game::MESSAGE_YES, {Right, Circle});
    you.Arrive(TOWN);
    you.Listen("homecoming");
    // The reward is given by the talk on arrival, so it can be checked only after Listen.
    EXPECT_TRUE(IsOn(QUEST_LORD_PAID));
}

void WatchTheEnding(Tourist& you) {
    // Answers to two different questions, given in this order; that both are 1 is a coincidence.
    constexpr int NO_LESSON = 1, END_THE_JOURNEY = 1;
    you.TalkTo(ELDER);
    you.Listen("ending", {NO_LESSON, END_THE_JOURNEY});
    EXPECT_TRUE(IsOn(GAME_CLEAR));
    you.LookAt("slots/slot_1", "ending_save");
    // The game is saved to slot 1, which HomecomingEndingAndCarryOver later continues and carries
    // over.
    you.Choose("slots/slot_1", {Circle});
    you.Look("ending_save_question");
    you.Choose(Game::MESSAGE_YES, {Right, Circle});
    you.Choose("save/root/panel_back_btn/back_btn", {Cross});
    you.Look("ending_question");
    you.Choose(Game::MESSAGE_YES, {Right, Circle});
    you.OpenTitleMenu();
    you.Look("title_after_the_ending");
    EXPECT_TRUE(Game::Save().Slot_IsExist(1, true));
}

/// What a player takes along into a new story. Each kind of thing counts once.
struct Belongings {
    // Names are kept in a set, so ten of one thing equal a single one and only missing or added
    // kinds make a difference.
    std::set<std::u16string> Things;
    int HP, Attack;
    bool MinamoRaisesTheFallen;
};

// Quartz is left out, so these tests don't compare it.
constexpr eItem_Type STACKS[] = {eItem_Type::Wpn, eItem_Type::Armr, eItem_Type::Ring, eItem_Type::Boots,
                                 eItem_Type::Matl};

void FindOneOfEverything() {
    const LoadDataManager& data = *LoadDataManager::Instance();
    for (const eItem_Type kind : STACKS) {
        for (int row = 0; row < data.Item_GetArrayLength(kind); ++row) {
            // Rows without a name are skipped, as they stand for no item.
            if (!data.Item_GetName(kind, row).empty())
                Game::Save().Item_Add(kind, LoadDataManager::Item_GetID(kind, row), 1);
        }
    }
}

Belongings LookThroughBelongings(Game& game) {
    constexpr int REKINDLE = 5;
    game.OpenMenu();  // whoever can learn something new does so there
    game.CloseMenu();
    SaveDataManager& save = Game::Save();
    // The effects of equipment have to be worked out again before HP and attack are read, or old
    // values could be compared.
    save.ItemEff_SetNeedUpd();
    std::set<std::u16string> things;
    for (const eItem_Type kind : STACKS) {
        for (int row = 0; row < SaveDataManager::Item_GetArraySize(kind); ++row) {
            if (save.Item_GetCnt(kind, row) > 0) things.insert(LoadDataManager::Instance()->Item_GetName(kind, row));
        }
    }
    return {things, save.Chr_Sts_GetVal(AKI, eChr_Sts::HP), save.Chr_Sts_GetVal(AKI, eChr_Sts::AT),
            save.ChrSkl_IsLearnd(REKINDLE)};
}

// Unlike the tests that start from a save, this carries one game through all legs, so each begins
// with what the one before really left.
void PlayItAll(Tourist& you) {
    BeginInLeeside(you);
    WalkToTheCave(you);
    BeatTheLord(you);
    GoHome(you);
    WatchTheEnding(you);
}

TEST_F(Tour, ADownloadThatFails) {
    const TestFolder empty_server;
    Tourist& you = StartFirst("0_no_server", {.Server = empty_server.Root()});
    you.LookAt("check/window/yes", "download_question");
    you.Choose("check/window/yes");
    you.WaitFor("the failure", [&] { return you.Shows("failed/window/yes"); });
    you.Settle();
    // The log is taken and checked here because this failure is expected; each of its lines has to
    // be about the server.
    EXPECT_THAT(you.TakeLog(), testing::Each(testing::HasSubstr("the server can't be read")));
    you.Look("download_failed");
    you.Choose("failed/window/yes");
    // Without the download the game can't go on, so the only answer asks the device to quit.
    EXPECT_TRUE(Device::WantsToQuit());
}

TEST_F(Tour, FromTheLogoThroughLeeside) { BeginInLeeside(StartFirst("1_leeside")); }

TEST_F(Tour, TheRoadTheCaveAndTheLord) {
    // The state after BeginInLeeside, without playing it. Iwao is missing because BeatTheLord
    // checks that he joins.
    Tourist& you = StartSaved("2_journey", {.Flags = {FLG_LAMP_TAKEN, QUEST_LORD, KAGARI_JOINED, QUARTZ_TAUGHT},
                                            .Party = {AKI, MINAMO, KAGARI},
                                            .Encounters = true});
    WalkToTheCave(you);
    BeatTheLord(you);
    EXPECT_TRUE(you.HasRead(u"これで四人そろった")) << "the line that follows Iwao's joining";
}

// Starts just after the lord is beaten and ends in a second story begun from the cleared save.
// Belongings are looked through once in each story. The bag gets one of everything beforehand, so
// that a kind lost on the way shows up.
TEST_F(Tour, HomecomingEndingAndCarryOver) {
    constexpr int FLG_WARP_TOWN = 510;
    Tourist& you = StartSaved("3_ending",
                              {.Map = CAVE,
                               .Location = 1,
                               .Flags = {FLG_LAMP_TAKEN, QUEST_LORD, KAGARI_JOINED, QUARTZ_TAUGHT, WORLD_SEEN,
                                         FLG_WARP_TOWN, FLG_LORD_BEATEN, FIRE_FREED},
                               .Party = {AKI, MINAMO, KAGARI, IWAO},
                               .Prepare = FindOneOfEverything},
                              FIT_FOR_THE_LORD);
    GoHome(you);
    WatchTheEnding(you);

    constexpr Cell AFTER_THE_ENDING = {18, 20}, OPEN_GROUND = {12, 15};
    you.Choose("btns/continue");
    you.WaitUntilFree();
    you.Look("town_after_the_ending");
    EXPECT_EQ(Game::LeaderCell(), AFTER_THE_ENDING);
    EXPECT_TRUE(IsOn(FLG_LORD_BEATEN));
    EXPECT_EQ(Game::Save().Chr_GetLv(AKI), FIT_FOR_THE_LORD);
    EXPECT_TRUE(you.WalkTo(OPEN_GROUND));
    // Not const, because one thing is taken out before the comparison.
    Belongings kept = LookThroughBelongings(you);
    you.Back();
    you.LookAt(Game::MESSAGE_YES, "back_key_question");
    you.Choose(Game::MESSAGE_YES);
    you.OpenTitleMenu();

    you.Choose("btns/load");
    you.Look("title_load");
    you.ChooseRow("slots/slot_1", "buttons/take_over_btn");
    you.Look("load_a_cleared_game");
    you.Choose("buttons/take_over_btn");
    you.Look("carry_over");
    you.Choose("check_carry_over_space/window/yes");
    you.Arrive(TOWN);
    you.Listen("anew");
    you.Look("town_anew");
    // Progress is forgotten while the level stays, which tells a carried-over story from a plain
    // load of the slot.
    EXPECT_FALSE(IsOn(FLG_LORD_BEATEN));
    EXPECT_EQ(Game::Save().Chr_GetLv(AKI), FIT_FOR_THE_LORD);
    EXPECT_NE(Game::LeaderCell(), AFTER_THE_ENDING);
    EXPECT_TRUE(you.WalkTo(OPEN_GROUND));
    const Belongings now = LookThroughBelongings(you);
    // erase returns 1 only if the thing was there, so this both proves that the old story had it
    // and removes it. The rest has to match exactly.
    EXPECT_EQ(kept.Things.erase(u"つゆのかけら"), 1) << "Chiyo asks for it again";
    EXPECT_EQ(now.Things, kept.Things);
    EXPECT_EQ(std::pair(now.HP, now.Attack), std::pair(kept.HP, kept.Attack));
    EXPECT_TRUE(now.MinamoRaisesTheFallen);
}

// The same legs as by touch, but each choice uses its keys, so a screen that a pad can't handle
// stops the tour here.
TEST_F(Tour, TheWholeStoryWithAPadAlone) { PlayItAll(StartFirst("pad", {.PadAlone = true})); }

TEST_F(Tour, TheWholeStoryInEnglish) {
    Tourist& you = StartFirst("english", {.Language = "en"});
    PlayItAll(you);
    // The line heard when Iwao joins, as proof that the talk itself is in English.
    EXPECT_TRUE(you.HasRead(u"Now we are four"));
}

}  // namespace
