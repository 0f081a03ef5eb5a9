/*
 * Plays stretches of the journey in the running game. A test starts a Game on a map with the flags
 * that the story would have set by then, moves the leader by taps, held directions or whole walks,
 * and checks the map, the cell, the flags or the scene it ends in. Two helpers work on the data
 * instead: one searches the collision of a map, the other gathers what fights can yield.
 */
#include <gmock/gmock.h>

#include <deque>
#include <set>

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "battle/scene/IBattleScene.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/objects/EncountController.h"
#include "masterdata/MasterSchemas.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/object/Clock.h"
#include "play/Texts.h"
#include "sample/Story.h"

using namespace Sample;
using namespace Story;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

// Takes the exit as a cell of the present map and the arrival as a cell of the next one. Any talk
// at the arrival is played to its end before the cell is compared. A wrong map ends this helper
// but not the calling test, whose next steps still run.
void ExpectArrival(Game& game, Cell exit, const std::u16string& map, Cell arrival) {
    Travel(game, exit);
    game.Until([&] { return Game::MapName() == map; }, 120);
    game.TalkThrough();
    ASSERT_EQ(Game::MapName(), map) << "through " << exit;
    EXPECT_EQ(Game::LeaderCell(), arrival) << "through " << exit;
}

/// Returns whether the leader fits through all the way to that cell, with the vehicle that it rides.
bool FitsThroughTo(Cell goal) {
    // Quarter cells are fine enough to find ways that do not run through the middle of a cell.
    constexpr float STEP = Util_Game::CELL_SIZE / 4;
    const MainPlayerController& leader = Game::Leader();
    const Vec2 start = leader.GetPosition();
    const auto place = [&](std::pair<int, int> steps) {
        return start + Vec2{STEP * static_cast<float>(steps.first), STEP * static_cast<float>(steps.second)};
    };
    // Places are kept as whole numbers of steps from the start and not as positions, so the same
    // place reached by two ways compares as equal without rounding errors.
    std::set<std::pair<int, int>> reached = {{0, 0}};
    // A breadth-first search: the oldest open place is looked at first and its free neighbours
    // join the end. If the goal cannot be reached, this ends when the walls have closed in all
    // that can be, so the map must be bounded by collision.
    for (std::deque<std::pair<int, int>> open = {{0, 0}}; !open.empty(); open.pop_front()) {
        const auto [x, y] = open.front();
        if (Game::CellOfFeet(place({x, y})) == goal) return true;
        for (const auto& next : {std::pair{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}}) {
            // Each step is tested as a move from its own starting place. A blocked neighbour is
            // not marked as reached, so it can still be entered from another side.
            if (reached.contains(next) || leader.Coll_IsCollision(place(next), place({x, y}))) continue;
            reached.insert(next);
            open.push_back(next);
        }
    }
    return false;
}

/// Returns what enemies leave and what is found after victories, everywhere that fights are met at present.
std::set<int> Spoils() {
    constexpr int FIGHTS = 500;  // enough to meet the rarest enemy
    constexpr int SLOTS = 5;     // for the items of a place, and for the enemies of a fight
    LoadDataManager& data = *LoadDataManager::Instance();
    std::set<int> items;
    for (int area = 0; area < data.Table("ENC_LIST").Length(); ++area) {
        // A flag number of zero means that nothing switches the area off. Otherwise the area is
        // skipped while its flag is on, so the result depends on the progress of the running game.
        const int off_flag = data.Encnt_List_GetDisableFlg(area, 0);
        if (off_flag != 0 && IsOn(off_flag)) continue;
        for (int slot = 0; slot < SLOTS; ++slot) items.insert(data.Encnt_List_GetDropItem(area, slot));
        for (int fight = 0; fight < FIGHTS; ++fight) {
            // The row is drawn again for each fight, which is why the fights are repeated.
            const int row = data.Encnt_Tbl_GetUseID_FromCtrID(data.Encnt_List_GetTblID(area));
            for (int slot = 0; slot < SLOTS; ++slot) {
                // A negative number is a slot without an enemy and must not be used as a row of
                // the table.
                const int enemy = data.Encnt_Tbl_GetEnyID(row, slot);
                if (enemy >= 0) items.insert(data.Table("ENEMY").Int(enemy, MasterSchemas::ENEMY["drop"]));
            }
        }
    }
    return items;
}

}  // namespace

TEST(Journey, TheRoadLeadsToTheCaveAndBack) {
    Game game({.Location = 1});
    ExpectArrival(game, {16, 32}, WORLD, {20, 16});
    game.Shot("world_road");
    ExpectArrival(game, {34, 9}, CAVE, {22, 33});
    game.Shot("cave_without_oil");
    ExpectArrival(game, {22, 35}, WORLD, {34, 11});
    game.Walk({1, 0}, 4);
    // Walk counts y upwards, while the y of a cell grows downwards: {0, 1} leads from row 11 up to
    // the mouth in row 9. The four frames to the right before it put the leader off the middle of
    // the mouth.
    game.Walk({0, 1}, 60);
    game.WaitUntilFree();
    ASSERT_EQ(Game::MapName(), CAVE) << "who stands half beside the mouth gets in by keys too";
    ExpectArrival(game, {22, 35}, WORLD, {34, 11});
    ExpectArrival(game, {20, 14}, TOWN, {16, 27});
    EXPECT_NE(Game::NpcCell(GATEKEEPER), Game::LeaderCell());
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(Journey, ATapOnTheVillagesRoofsLeadsThroughItsGate) {
    Game game({.Map = WORLD, .Flags = {WORLD_SEEN}});
    game.PutLeader({20, 17});
    // The tapped cell lies one row above the gate at {20, 14}, so the way has to be bent to the
    // gate instead of ending at the wall.
    game.TapAt(Game::InWindow({20, 13}));
    EXPECT_TRUE(game.Until([] { return Game::MapName() == TOWN; }, 300));
}

TEST(Journey, OnASlowMachineADiagonalAlongTheHousesFindsTheGateToo) {
    Game game({.Map = WORLD, .Flags = {WORLD_SEEN}});
    // A few frames to the left shift the start, so that the diagonal meets the houses at three
    // different places.
    for (int steps_aside = 0; steps_aside < 3; ++steps_aside) {
        game.PutLeader({18, 15});
        game.Walk({-1, 0}, steps_aside);
        // At scale 4 a frame covers four times the time, so the leader moves in longer steps that
        // could miss the gate. The scale is set back before the assertion, since a failure would
        // otherwise leave the clock fast for later tests.
        Clock::SetScale(4);
        game.Walk({1, 1}, 30);
        Clock::SetScale(1);
        game.WaitUntilFree();
        ASSERT_EQ(Game::MapName(), TOWN) << steps_aside;
        game.GoToMap(WORLD);
    }
}

TEST(Journey, TheDesertIsReachedOnFootAndTheHeightOnlyByAir) {
    constexpr int HEIGHT_CHESTS[] = {9, 15}, DESERT_CHEST = 10;
    constexpr Cell HEIGHT = {39, 16}, HEIGHT_STONE = {37, 17}, PEAKS = {44, 6};
    Game game({.Map = WORLD, .Location = 2, .Flags = {WORLD_SEEN, AIRSHIP}});
    EXPECT_FALSE(game.WalkTo(HEIGHT));
    // Opened before the airship is boarded, which proves that the desert can be reached on foot.
    EXPECT_TRUE(OpenChest(game, DESERT_CHEST));
    game.Shot("world_desert");

    ASSERT_TRUE(Game::Field().Rider_CheckRide(eRider::Ruro));
    Game::Field().Rider_SetupUI(eRider::Ruro, true, true);
    // Boarding takes a while, and the leader has to be free again before it can travel.
    game.Step(10);
    game.WaitUntilFree();
    Travel(game, PEAKS);
    EXPECT_TRUE(IsOn(PEAKS_SEEN));
    game.Shot("world_peaks");
    Travel(game, HEIGHT);
    // The chests and the stone are used on foot, so the leader leaves the airship first.
    GetOff(game);
    for (const int chest : HEIGHT_CHESTS) EXPECT_TRUE(OpenChest(game, chest)) << "chest " << chest;
    game.Examine(HEIGHT_STONE);
    EXPECT_FALSE(Game::IsFree()) << "the stone beside it speaks";
}

TEST(Journey, TheMeadowsEnemiesStayOutOfTheSands) {
    constexpr int MEADOW = 1, SANDS = 8;
    const struct {
        Cell Place;
        int Enemies;
    } places[] = {{{20, 17}, MEADOW}, {{40, 25}, MEADOW}, {{50, 16}, MEADOW},
                  {{46, 21}, SANDS},  {{61, 23}, SANDS},  {{50, 33}, SANDS}};
    Game game({.Map = WORLD, .Flags = {WORLD_SEEN}});
    for (const auto& [place, enemies] : places) {
        game.PutLeader(place);
        std::vector<int> met;
        for (const Ref<EncountController>& area : CharacterManager::Instance()->Encnt_GetList()) {
            if (area->IsEncNeed(Game::Leader().Coll_GetRect(), eRider::None, false))
                met.push_back(area->GetTblNumber());
        }
        // Exactly one area must answer at each place: a gap between two areas fails here just as
        // an overlap does.
        EXPECT_THAT(met, ElementsAre(enemies)) << "at " << place;
    }
}

TEST(Journey, WhatTheCavesMonstersLeaveIsFoundElsewhereOnceItIsCalm) {
    constexpr int LORD_MET = 500, CAVE_CALM = 502, SCORPION_STONE = 411, DEEP_EYE_STONE = 431;
    const Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN, KAGARI_JOINED, IWAO_JOINED, FOUR_TOGETHER, LORD_MET}});
    const std::set<int> before = Spoils();
    // Makes sure that the cave's two stones are among the finds beforehand. Without them the
    // comparison below would hold even if they could never be found again.
    ASSERT_THAT(before, IsSupersetOf({SCORPION_STONE, DEEP_EYE_STONE}));
    for (const int flag : {FLG_LORD_BEATEN, CAVE_CALM}) Game::Events().ms_EV_EF_ON(flag);
    // Finds may be added once the cave is calm, but none may disappear.
    EXPECT_THAT(Spoils(), IsSupersetOf(before));
}

TEST(Journey, TheCavesChestsAndIwaoComeBeforeTheLord) {
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN, KAGARI_JOINED}, .Party = {AKI, MINAMO, KAGARI}});
    game.Shot("cave_mouth");
    for (const int chest : {13, 14}) EXPECT_TRUE(OpenChest(game, chest)) << "chest " << chest;
    game.TalkTo(WANDERER);
    game.Shot("cave_camp");
    // The talk in the camp comes in two parts, and Iwao has joined after the second.
    game.TalkThrough();
    game.TalkThrough();
    EXPECT_TRUE(Game::Save().Chr_IsEntry(IWAO));
    EXPECT_TRUE(IsOn(FOUR_TOGETHER));
    for (const int chest : {6, 7, 2, 3, 4}) EXPECT_TRUE(OpenChest(game, chest)) << "chest " << chest;

    EXPECT_FALSE(game.WalkTo({14, 4})) << "the Lord blocks the only way to the stairs";
    game.Examine({12, 7});
    game.Shot("cave_lord");
    game.TalkThrough();
    // The talk with the Lord must end in a battle scene.
    EXPECT_TRUE(IBattleScene::Current());
}

TEST(Journey, TheTurtleFitsThroughTheCave) {
    constexpr Cell FIRST_STAIRS = {34, 25}, CAMP = {26, 17}, CRYSTALS = {34, 6}, SECOND_STAIRS = {5, 12}, HALL = {6, 8};
    Game game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}});
    Game::Save().User_SetRiderEnable(true, eRider::Didoze);
    // The search does not move the leader, so each goal is tried from the same place at the mouth.
    for (const Cell goal : {FIRST_STAIRS, CAMP, CRYSTALS, SECOND_STAIRS, HALL})
        EXPECT_TRUE(FitsThroughTo(goal)) << goal;
}

TEST(Journey, TheBeatenLordLeavesThePitOpen) {
    Game game({.Map = CAVE, .Location = 1, .Flags = {FLG_LAMP_TAKEN, FLG_LORD_BEATEN, WORLD_SEEN}});
    game.TalkThrough();
    EXPECT_TRUE(IsOn(FIRE_FREED));
    EXPECT_TRUE(game.WalkTo({12, 8}));
    game.Shot("cave_fire");
    ExpectArrival(game, {10, 2}, WORLD, {43, 23});
    // Starts up to seven frames further down and then holds up and left for 90 frames, so the
    // slide along the cliff passes the pit on slightly different lines. Falling in would take away
    // the leader's freedom.
    for (int steps_aside = 0; steps_aside < 8; ++steps_aside) {
        game.PutLeader({43, 22});
        game.Walk({0, -1}, steps_aside);
        game.Walk({-1, 1}, 90);
        ASSERT_TRUE(game.IsFree()) << "the way along the cliff only passes the pit, " << steps_aside;
    }
    game.PutLeader({44, 22});
    // The pit is at {40, 22}, in the same row as start and goal, so a straight line would run into
    // it.
    EXPECT_TRUE(game.WalkTo({37, 22})) << "a tap leads around the pit";
    game.PutLeader({39, 21});
    // The tap aims across the pit, and after three frames another goal replaces it, so the leader
    // has to turn while it is close to the rim.
    game.TapAt(Game::InWindow({43, 21}));
    game.Step(3);
    EXPECT_TRUE(game.WalkTo({39, 24})) << "and so does one that turns the leader at its rim";
    // The pit must still work for somebody who means to enter it, so the tests around it do not
    // pass merely because it is closed.
    ExpectArrival(game, {40, 22}, CAVE, {14, 4});
}

TEST(Journey, EveryAllyOfTheDungeonJoinsWithALine) {
    Game game({.Map = DUNGEON});
    const MasterTable& allies = LoadDataManager::Instance()->Table("FLOOR.allies");
    for (int row = 0; row < allies.Length(); ++row) {
        const std::u16string script = u"EV_ALLY_" + Util::ToText(allies.Int(row, MasterSchemas::FLOOR_ALLY["id"]));
        // The script name is built from the ally's id, so a row of the table without a matching
        // script gives a negative result here.
        EXPECT_GE(Game::Events().SetEventer(u"ev_RogueLike", script), 0) << Utf8(script);
        game.WaitFor("the line", [] { return !Message().empty(); });
        // The line is finished before the next script starts, so that each ally's message is seen
        // on its own.
        game.TalkThrough();
    }
}

TEST(Journey, TheTurtleWaitsAboveTheBottomlessCave) {
    Game game({.Map = CAVE, .Location = 1, .Flags = {FLG_LAMP_TAKEN, FLG_LORD_BEATEN, FIRE_FREED, SWIMMER}});
    Game::Field().Rider_SetupUI(eRider::Didoze, true, true);
    game.Step(10);
    game.WaitUntilFree();
    game.GoToMap(DUNGEON);
    // The dungeon takes the leader off the turtle and clears SWIMMER with it. Coming back to the
    // cave has to restore both, since one without the other would leave the ride and the flag in
    // disagreement.
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::None);
    EXPECT_FALSE(IsOn(SWIMMER));
    game.GoToMap(CAVE, 1);
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Didoze);
    EXPECT_TRUE(IsOn(SWIMMER));
}

TEST(Journey, WhoStandsBeforeTheCavesFireIsNotCoveredByIt) {
    constexpr int FIRE = 3;
    constexpr Cell BEHIND = {12, 3}, BEFORE = {12, 5};
    Game game({.Map = CAVE, .Location = 1, .Flags = {FLG_LAMP_TAKEN, FLG_LORD_BEATEN, FIRE_FREED}});
    const auto order_of_leader_at = [&game](Cell cell) {
        game.PutLeader(cell);
        // The order depends on where the leader stands, so it gets two frames to follow the new
        // place. The higher order is the one drawn in front.
        game.Step(2);
        return Game::Leader().Get<Chara_GraphicInterface>()->GetMeshRenderer()->Order();
    };
    const int fire = CharacterManager::Instance()->NPC_GetAnimCtrl(FIRE)->GetMeshRenderer()->Order();
    EXPECT_LT(order_of_leader_at(BEHIND), fire);
    EXPECT_GT(order_of_leader_at(BEFORE), fire);
}

TEST(Journey, TheWayDownAsksWheneverSomebodyStepsOnIt) {
    Game game({.Map = CAVE, .Location = 1, .Flags = {FLG_LAMP_TAKEN, FLG_LORD_BEATEN, FIRE_FREED}});
    game.Examine({15, 2});
    game.TalkThrough({GO_DOWN});
    game.WaitUntilFree();
    ASSERT_EQ(Game::MapName(), DUNGEON);
    game.Shot("dungeon");

    // Holds for this floor only. After going down, the cell is asked for again.
    const Cell stairs = Game::NpcCell(WAY_DOWN);
    const auto step_on_them = [&] {
        // Whether the walk reaches its goal is not looked at; what counts is that the question
        // appears within ten frames.
        game.WalkTo(stairs);
        game.WaitFor("the question", [] { return !Game::IsFree(); }, 10);
    };
    const auto answer = [&](int number) {
        game.TalkThrough({number});
        // Gives what the answer sets off time to begin. Otherwise the leader could still count as
        // free before the floor changes, and the wait would end too early.
        game.Step(30);
        game.WaitUntilFree();
    };
    step_on_them();
    answer(STAY);
    game.Shot("dungeon_stairs");
    EXPECT_FALSE(game.Until([] { return !Game::IsFree(); }, 60)) << "who has declined may stand there";
    EXPECT_TRUE(game.WalkTo({stairs.x - 1, stairs.y}));
    // Start and goal lie on either side of the stairs, so the straight way would step on them and
    // raise the question again.
    EXPECT_TRUE(game.WalkTo({stairs.x + 1, stairs.y})) << "a tap leads around the stairs";

    step_on_them();
    // Thirty quick presses answer whatever is selected at first, which must not be the way down.
    for (int presses = 0; presses < 30; ++presses) game.Push(Game::CIRCLE);
    EXPECT_EQ(Game::Save().Rogue_GetLevel(), 1) << "a hasty press leads nowhere";
    // The leader has to step off first, because standing on the stairs does not raise the question
    // a second time.
    EXPECT_TRUE(game.WalkTo({stairs.x - 1, stairs.y}));
    step_on_them();
    answer(GO_DOWN);
    EXPECT_EQ(Game::Save().Rogue_GetLevel(), 2);
    game.WalkTo(Game::NpcCell(WAY_DOWN));
    answer(GO_UP);
    // Going up from the second floor leads out to the cave, not to the first floor.
    EXPECT_EQ(Game::MapName(), CAVE);
    // The extra parentheses keep the macro from splitting its arguments at the comma inside the
    // braces.
    EXPECT_EQ(Game::LeaderCell(), (Cell{14, 4}));
    EXPECT_THAT(game.Log(), IsEmpty());
}
