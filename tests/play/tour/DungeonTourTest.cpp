// The Bottomless Cave: a run, its areas, and its bottom

#include "app/base/ConstantName.h"
#include "battle/scene/BattleScene.h"
#include "play/tour/Tour.h"
#include "sample/Story.h"
#include "savedata/SaveColumns.h"
#include "ui/UIManager.h"

using namespace Sample;
using namespace Story;
using enum BattleCycle::eTurn;

namespace {

// Neither can be mistaken for the values of a fresh run, which starts at level 1, so they show
// whether the normal game has come back.
constexpr int LEVEL_ABOVE = 40, GOLD_ABOVE = 4321;  // of the normal game

SaveDataManager& Save() { return Game::Save(); }

GameOptions AtTheDeepStairs() {
    return {.Map = CAVE,
            .Location = 1,
            .Flags = {FLG_LAMP_TAKEN, FLG_LORD_BEATEN, FIRE_FREED, ConstantName::FLG_TUTO_BTL},
            .Party = {AKI, MINAMO, KAGARI, IWAO},
            .Prepare = [] { Save().User_SetGold(GOLD_ABOVE); }};
}

// Needs a game made with AtTheDeepStairs, and returns on the first floor of a new run.
void BeginARun(Tourist& you) {
    constexpr Cell DEEP_STAIRS = {15, 2};
    you.Examine(DEEP_STAIRS);
    you.Listen("deep_stairs", {GO_DOWN});
    you.Arrive(DUNGEON);
}

// Holds once a run is over: the party is back in the cave, and the gold and level of before have
// replaced those of the run.
void ExpectTheNormalGame() {
    EXPECT_EQ(Game::MapName(), CAVE);
    EXPECT_FALSE(Save().Rogue_IsEnable());
    EXPECT_EQ(Save().User_GetGold(), GOLD_ABOVE);
    EXPECT_EQ(Save().Chr_GetLv(AKI), LEVEL_ABOVE);
}

/// Walks onto the stairs, through whatever happens on the way, and answers their question.
void TakeTheStairs(Tourist& you, int answer) {
    const auto is_asked = [] { return UIManager::Instance()->Select_IsEnabled(); };
    // A battle or a talk can cut the walk short. If the question does not come within 10 frames,
    // Resume deals with what is in the way and the walk is tried again, up to 100 times.
    for (int tries = 0; tries < 100 && !is_asked(); ++tries) {
        you.WalkTo(Game::NpcCell(WAY_DOWN));
        if (!you.Until(is_asked, 10)) you.Resume();
    }
    you.Listen("stairs", {answer});
    you.Step(30);
    you.WaitUntilFree();
}

/// Opens the first chest of this kind on the floor. Returns false when there is none.
bool OpenOnThisFloor(Tourist& you, int kind) {
    // The call returns the next chest from the given index on, and a negative number after the
    // last, so p + 1 moves on past the present one.
    for (int p = Save().Rogue_TrsrGetCreateID(0); p >= 0; p = Save().Rogue_TrsrGetCreateID(p + 1)) {
        if (Save().Rogue_TrsrGetAnim(p) != kind) continue;
        you.Examine(Game::CellOfFeet(Save().Rogue_TrsrGetPos(p)));
        you.TalkThrough();
        you.Settle();
        return !Save().Rogue_TrsrCheckClose(p);
    }
    return false;
}

TEST_F(Tour, ADungeonRunWithARestart) {
    constexpr int FIT_FOR_THE_KEEPER = 20;
    // A pointer, because Restart returns another Tourist and the one from before must not be used
    // after it.
    Tourist* you = &StartSaved("9_dungeon", AtTheDeepStairs(), LEVEL_ABOVE);
    BeginARun(*you);
    you->LookAt("name_ctrl/name", "dungeon");
    EXPECT_EQ(Save().Chr_GetLv(AKI), 1);
    you->OpenMap();
    you->Look("map_of_the_dungeon");
    you->Choose("mapmenu_ctrl/back_btn");
    EXPECT_TRUE(OpenOnThisFloor(*you, ROGUE_OBJ_TYPE_ALY));
    you->Look("dungeon_ally");
    // Chance decides which of the two the ally is, so either will do.
    EXPECT_TRUE(Save().Chr_IsEntry(KAGARI) || Save().Chr_IsEntry(IWAO));
    EXPECT_TRUE(OpenOnThisFloor(*you, ROGUE_OBJ_TYPE_ITEM)) << "the first floor of an area always has chests";
    you->Look("dungeon_chest");
    TakeTheStairs(*you, GO_DOWN);
    // The place of the stairs on the second floor, kept to show that the restart brings back the
    // same floor and does not roll a new one.
    const Cell stairs = Game::NpcCell(WAY_DOWN);

    you = &Restart();
    you->Look("dungeon_after_the_restart");
    EXPECT_EQ(Save().Rogue_GetLevel(), 2);
    EXPECT_EQ(Game::NpcCell(WAY_DOWN), stairs);
    // The last descent starts on the floor before the Keeper's, so the loop ends on the Keeper's
    // own floor.
    for (int floor = 2; floor < FLOORS_A_KEEPER; ++floor) TakeTheStairs(*you, GO_DOWN);
    you->TalkTo(STATUE);
    you->Listen("statue");
    BattleGame::SetLevel({AKI, MINAMO}, FIT_FOR_THE_KEEPER);
    you->SetTopic("keeper");
    you->TalkTo(KEEPER);
    you->Resume();
    you->Look("dungeon_after_the_keeper");
    TakeTheStairs(*you, GO_UP);

    you->Look("back_in_the_cave");
    ExpectTheNormalGame();
    // The first check saw the game in memory. After a restart the same must be true of what was
    // saved.
    Restart();
    ExpectTheNormalGame();
}

/// Chance decides the order of the areas, so runs are begun anew until one has this area on that floor.
void GoDownToArea(Tourist& you, int area, int floor) {
    do {
        Save().Rogue_Revert();
        // Each setup leads one floor deeper, without any walking. For floor 10 it stops at 9,
        // looks at the area there, and starts over from the top if it is the wrong one. This
        // relies on both floors lying in the same area, and GoDownTo then takes the last step.
        do {
            Save().Rogue_Setup(true);
        } while (Save().Rogue_GetLevel() < floor - 1);
    } while (Save().Rogue_GetTileSetID() != area);
    GoDownTo(you, floor);
}

TEST_F(Tour, TheAreasOfTheDungeon) {
    Tourist& you = StartSaved("12_areas", AtTheDeepStairs(), LEVEL_ABOVE);
    BeginARun(you);
    // The position of a name is the number of its area, and the floors are 10, 20, 30 and 40, each
    // with a Keeper to talk to.
    for (int area = 0, floor = 10; const std::string name : {"rock", "moss", "crystal", "halls"}) {
        GoDownToArea(you, area++, floor);
        you.Look(name);
        you.SetTopic(name);
        you.TalkTo(KEEPER);
        you.WaitFor("his line", [] { return !BattleGame::WaitingLine().empty(); });
        you.Look(name + "_keeper");
        you.TalkThrough();
        you.AutoUntil(TURN_FINISH);  // lost, which costs nothing down here
        you.WaitFor("a word on the defeat", [] { return !BattleGame::WaitingLine().empty(); });
        you.TalkThrough();
        // A defeat by a Keeper must leave the run on the same floor, or the next round could not
        // go on from here.
        EXPECT_EQ(Save().Rogue_GetLevel(), floor);
        floor += 10;
    }
    you.SetTopic("deep");
    BattleGame::SetLevel({AKI, MINAMO}, ConstantName::CHR_LV_MAX);
    // Random battles are needed for the search below, and the highest level makes sure of the win.
    Game::Events().ms_EV_EF_OFF(ConstantName::FLG_CANCEL_ENCNT);
    you.LookForTrouble(Game::CellOfFeet(Save().Rogue_GetStartPos()), Game::LeaderCell());
    you.Look("deep_battle");
    you.Win();
    you.OpenMap();
    you.Look("map_of_a_deep_floor");
}

TEST_F(Tour, TheBottomOfTheDungeon) {
    Tourist& you = StartSaved("13_bottom", AtTheDeepStairs(), LEVEL_ABOVE);
    BeginARun(you);
    GoDownTo(you, LAST_FLOOR);
    you.Look("ember");
    // The two join a run through chests, and this test opens none, so they are added by hand. It
    // has to happen before SetLevel, which raises all four.
    for (const int id : {KAGARI, IWAO}) {
        Save().Chr_SetEntry(id, true);
        Save().Party_Entry(id, false);
    }
    BattleGame::SetLevel({AKI, MINAMO, KAGARI, IWAO}, ConstantName::CHR_LV_MAX);
    you.SetTopic("last_keeper");
    you.TalkTo(KEEPER);
    you.Resume();
    you.TalkThrough();
    EXPECT_TRUE(you.HasRead(u"底はあった"));
    you.Look("back_in_the_cave");
    ExpectTheNormalGame();
    Restart();
    // Things found in a run stay behind with it, but this prize must be in the normal game,
    // exactly once, even after a restart.
    EXPECT_EQ(Save().Item_GetCnt(eItem_Type::Armr, EMBERBIRD_CLOAK), 1);
}

}  // namespace
