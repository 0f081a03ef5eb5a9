/*
 * Walks through the sample town the way a player would and checks what the conversations leave
 * behind. A test builds a Game, with flags, party or items standing in for the story so far, then
 * talks, examines or walks. TalkThrough reads the pending messages to their end before the next
 * action, and only then are flags, gold, map or chests looked at. The numbers of people and flags
 * come from Story.h. Several tests end with a check that the log has stayed empty.
 */
#include <gmock/gmock.h>

#include <set>

#include "battle/rules/Chr_Aly.h"
#include "field/map/MapScene.h"
#include "play/BattleGame.h"
#include "sample/Story.h"

using namespace Sample;
using namespace Story;
using testing::IsEmpty;

constexpr int END_THE_JOURNEY = 1;  // the answer to the elder's question

namespace {

class Listener : public Game {
public:
    using Game::Game;
    // A set, so a line that is seen waiting in many frames counts once. Its size is the number of
    // different lines heard since the last clear().
    std::set<std::string> Heard;

protected:
    void Read() override {
        if (const std::string line = BattleGame::WaitingLine(); !line.empty()) Heard.insert(line);
    }
};

}  // namespace

TEST(Leeside, EverybodyHasSomethingToSay) {
    Game game;
    for (const int person : {FERRYMAN, WOMAN, BEEKEEPER, GATEKEEPER, FARMER}) {
        game.TalkTo(person);
        // The cell is noted while the message is still open. The 150 steps must therefore pass
        // before TalkThrough, or the speaker would be allowed to move on.
        const Cell place = Game::NpcCell(person);
        game.Step(150);
        EXPECT_EQ(Game::NpcCell(person), place) << person << " walks off while speaking";
        game.TalkThrough();
    }
    EXPECT_TRUE(IsOn(SWIMMER));
    EXPECT_TRUE(IsOn(FERRY_CALLED));
    game.Examine({17, 11});
    EXPECT_FALSE(Game::IsFree()) << "the shopkeeper answers across his counter";
    game.TalkThrough();
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(Leeside, MinimapAndBagComeBackOnceTheOpeningsLastMessageHasBeenRead) {
    // The callback may run while the constructor is still at work, when game cannot be used yet.
    // The pointer stays null until then and makes it return early. Both variables are declared
    // before game so that they outlive the callback that refers to them.
    const Game* opening = nullptr;
    int frames_too_early = 0;
    Game game({.Opening = true, .Program = {.AfterFrame = [&] {
                                    if (!opening || IsOn(QUEST_LORD)) return;
                                    // Shows gives a bool, so a frame adds 1 if the button is
                                    // visible before QUEST_LORD is on. One such frame is enough to
                                    // fail the test.
                                    frames_too_early += game.Shows("menu_btn_ctrl");
                                }}});
    opening = &game;
    game.TalkThrough();
    game.Step(20);
    EXPECT_EQ(frames_too_early, 0);
    EXPECT_TRUE(game.Shows("menu_btn_ctrl"));
}

TEST(Leeside, ATapOnTheShopkeeperLeadsToTheFrontOfHisCounter) {
    // The cells lie in one column, from y 8 behind the stall to y 12 in front of it. A tap on 9,
    // 10 or 11 must end at 12.
    constexpr Cell BEHIND_THE_STALL = {17, 8}, FACE = {17, 9}, FEET = {17, 10}, COUNTER = {17, 11}, IN_FRONT = {17, 12};
    Game game;
    for (const Cell tapped : {FACE, FEET, COUNTER}) {
        // Without this, the second and third tap would start where the first walk ended, already
        // in front of the counter, and prove nothing.
        game.PutLeader(BEHIND_THE_STALL);
        game.TapAt(Game::InWindow(tapped));
        game.Step(150);
        EXPECT_EQ(Game::LeaderCell(), IN_FRONT) << tapped;
    }
}

TEST(Leeside, TheFerrymanCallsOnlyThoseWhoCanSeeHim) {
    constexpr int GATE = 1;
    Game game({.Location = GATE, .Flags = {FERRY_MET}});
    game.Walk({0, 1}, 30);
    EXPECT_TRUE(Game::IsFree());
    // The result is not checked, because a remark on the way can end the walk before its goal. The
    // flag below tells whether the ferryman has called.
    game.WalkTo({11, 9});
    game.TalkThrough();
    EXPECT_TRUE(IsOn(FERRY_CALLED));
}

TEST(Leeside, NobodyVanishesBehindTheAwningOfTheStall) {
    Game game;
    // Only row 9 is closed. The cell {17, 8}, one row further back, has to stay reachable, as the
    // next check shows. Naming Cell in the first element lets the compiler deduce the type of the
    // list.
    for (const Cell hidden : {Cell{16, 9}, {17, 9}, {18, 9}}) EXPECT_FALSE(game.WalkTo(hidden)) << hidden;
    EXPECT_TRUE(game.WalkTo({17, 8}));
}

TEST(Leeside, ChestsDoorsAndSignsCanBeReached) {
    Game game;
    for (const int chest : {1, 0, 11, 12}) EXPECT_TRUE(OpenChest(game, chest)) << "chest " << chest;
    const Cell doors[] = {{4, 12}, {20, 11}, {22, 18}, {8, 21}, {35, 21}, {38, 7}};
    for (const Cell door : doors) {
        game.Examine(door);
        // Not being free means that a message has opened. It has to be read before the next door
        // can be examined.
        EXPECT_FALSE(Game::IsFree()) << door;
        game.TalkThrough();
    }
    for (const Cell sign : {Cell{37, 29}, Cell{18, 26}, Cell{13, 7}, Cell{14, 10}}) {
        game.Examine(sign);
        EXPECT_FALSE(Game::IsFree()) << sign;
        game.TalkThrough();
    }
    EXPECT_TRUE(Game::Field().Save_IsEnable());
}

TEST(Leeside, TheOldStoneTeachesIwaoToStandLikeOne) {
    constexpr int STONE_STANCE = 14;
    Game game({.Flags = {IWAO_JOINED}, .Prepare = [] { Game::Save().Chr_SetEntry(IWAO, false); }});
    // ChrSkl_UpdLearn has to run first, since it brings the learned skills up to date with the
    // flags and the save. The skill list is then built anew for each call, so the same check
    // serves before and after the stone.
    const auto knows = [&] {
        LoadDataManager::Instance()->ChrSkl_UpdLearn();
        const std::vector<int> skills = Chr_Aly(true, 0, IWAO).Skl_GetIDs();
        return std::ranges::count(skills, STONE_STANCE) > 0;
    };
    EXPECT_FALSE(knows());
    game.Examine({37, 29});
    game.TalkThrough();
    EXPECT_TRUE(knows());
}

TEST(Leeside, TheHenCanBeChasedIntoThePen) {
    Game game;
    game.PutLeader({22, 20});
    // Ends as soon as the hen is home, and after 20 short walks at the latest, so that a hen that
    // gets stuck fails the test instead of hanging it.
    for (int steps = 0; steps < 20 && !IsOn(HEN_HOME); ++steps) game.Walk({0, -1}, 8);
    game.TalkThrough();
    EXPECT_TRUE(IsOn(HEN_HOME));
}

TEST(Leeside, ChiyosTeaOpensTheLakeAndItsIsland) {
    constexpr int DEW_SHARD = 600, ISLAND_CHEST = 8;
    Game game({.Flags = {WORLD_SEEN}, .Prepare = [] { Game::Save().Item_Add(eItem_Type::Matl, DEW_SHARD, 1); }});
    // Taken before the first talk. Over all three talks the gold may grow by exactly 120, so a
    // second payment would show.
    const int gold = Game::Save().User_GetGold();
    for (int talks = 0; talks < 3; ++talks) {  // asked, shown, and not paid twice
        game.TalkTo(CHILD);
        game.TalkThrough();
    }
    EXPECT_TRUE(IsOn(QUEST_DEW_PAID));
    EXPECT_EQ(Game::Save().User_GetGold(), gold + 120);

    game.TalkTo(FERRYMAN);
    game.TalkThrough();
    game.WaitUntilFree();
    // An assertion that stops the test, because the rider, the island cell and the chest below
    // make sense on the world map only.
    ASSERT_EQ(Game::MapName(), WORLD);
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Didoze);
    game.Shot("world_lake");
    EXPECT_TRUE(game.WalkTo({14, 6}));
    GetOff(game);
    EXPECT_TRUE(OpenChest(game, ISLAND_CHEST));
}

TEST(Leeside, TheEldersLessonEndsWithOrWithoutEnforcing) {
    for (const bool enforces : {true, false}) {
        Game game({.Flags = {FLG_LAMP_TAKEN, QUARTZ_TAUGHT}});
        game.TalkTo(ELDER);
        game.TalkThrough();
        game.Step(90);
        ASSERT_TRUE(Game::Field().Menu_IsEnable());
        EXPECT_TRUE(IsOn(ENFORCE_LESSON));
        if (enforces) {
            // Sets the flag directly in place of enforcing something in the menu. The other pass
            // leaves the menu with the cross and confirms with yes. Either way the lesson's flag
            // has to go off.
            Game::Events().ms_EV_EF_ON(ENFORCE_DONE);
        } else {
            game.Push(Game::CROSS);
            game.Step(40);
            game.Tap("btn_space/yes");
        }
        game.WaitUntilFree();
        EXPECT_FALSE(IsOn(ENFORCE_LESSON));
    }
}

TEST(Leeside, WhoWaitsForSomethingSaysSoOnlyOnce) {
    constexpr int SHOPKEEPER = 2, LATER = 1, NOT_YET = 0;
    Listener game({.Flags = {FLG_LORD_BEATEN, FLG_LORD_THANKED, QUARTZ_TAUGHT}, .Party = {AKI}});
    // The number beside each person is how many different lines the first visit brings: 2 from the
    // elder and 3 from the shopkeeper. The second visit has to bring just 1.
    for (const auto& [person, first_visit] : {std::pair{ELDER, 2u}, {SHOPKEEPER, 3u}}) {
        for (const size_t lines : {first_visit, 1u}) {
            game.Heard.clear();
            game.TalkTo(person);
            game.TalkThrough({LATER, NOT_YET});
            EXPECT_EQ(game.Heard.size(), lines) << person;
            if (Game::Field().Shop_IsEnable()) game.Back();
            game.WaitUntilFree();
        }
    }
}

TEST(Leeside, WhoeverBeatTheLordAloneHearsNoOldStory) {
    Game game({.Flags = {FLG_LORD_BEATEN, FLG_LORD_THANKED}, .Party = {AKI}});
    game.TalkTo(ELDER);
    game.TalkThrough({END_THE_JOURNEY});
    EXPECT_TRUE(IsOn(GAME_CLEAR)) << "the elder offers the ending, not the oil";
    EXPECT_FALSE(IsOn(FLG_LAMP_TAKEN));
}

TEST(Leeside, TheHomecomingPaysOnceAndOffersTheEnding) {
    Game game({.Location = 1, .Flags = {FLG_LAMP_TAKEN, QUEST_LORD, FLG_LORD_BEATEN}});
    game.TalkThrough();
    EXPECT_TRUE(IsOn(AIRSHIP));
    EXPECT_TRUE(IsOn(QUEST_LORD_PAID));
    // Noted after the reward has been paid, so that arriving in the town must leave the amount as
    // it is.
    const int gold = Game::Save().User_GetGold();
    game.GoToMap(TOWN);
    game.TalkThrough();
    EXPECT_EQ(Game::Save().User_GetGold(), gold);

    game.TalkTo(ELDER);
    game.TalkThrough();
    EXPECT_FALSE(IsOn(GAME_CLEAR));
    game.TalkTo(ELDER);
    game.TalkThrough({END_THE_JOURNEY});
    EXPECT_TRUE(IsOn(GAME_CLEAR));
    EXPECT_TRUE(Game::Field().Save_IsEnable());
    // Loads the autosave over the running game. The test itself never saves, so GAME_CLEAR can be
    // on afterwards only if the ending was autosaved.
    ASSERT_TRUE(Game::Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
    EXPECT_TRUE(IsOn(GAME_CLEAR)) << "whoever closes the game at the last words has ended the journey too";
    EXPECT_THAT(game.Log(), IsEmpty());
}
