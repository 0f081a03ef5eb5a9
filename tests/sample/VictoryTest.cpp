// The sample game's battles, really fought, and what follows them on the field

#include <gmock/gmock.h>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "battle/scene/BattleScene.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "play/BattleGame.h"
#include "sample/Story.h"
#include "savedata/SaveColumns.h"

using namespace Sample;
using namespace Story;
using testing::IsEmpty;

namespace {

constexpr int STRONG = 60;  // a level at which every battle is short

bool IsThere(int npc) { return CharacterManager::Instance()->NPC_GetTransform(npc)->IsActiveInScene(); }

/// In the dungeon an enemy's values come from its growth.
void SetKeepersAttack(int percent) {
    // The index of the attack among the growth values. WeakenKeepers lowers the indexes 0, 1 and 2
    // together, while this helper leaves health and defence as they are.
    constexpr int ATTACK = 1;
    LoadDataManager::Instance()->Table("ENEMY").Set(KEEPERS_ROW, "growth.percent", percent, ATTACK);
}

}  // namespace

TEST(Victory, TheLordLeavesAndTheFireIsFreed) {
    constexpr int LORD = 2, HEART_OF_FIRE = 2;
    // The folder outlives both games. The inner block ends the first game before the second one
    // starts from the same save folder, so whatever the second knows has come from the file.
    const TestFolder folder;
    {
        BattleGame game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}, .Program = {.Save = folder.Root()}}, STRONG);
        game.PutLeader({12, 9});
        game.Examine({12, 7});
        game.TalkThrough();
        game.Win();
        game.TalkThrough();
        game.Shot("cave_after_the_lord");
        EXPECT_TRUE(IsOn(FIRE_FREED));
        EXPECT_TRUE(Game::Save().Item_IsHave(eItem_Type::Quartz, HEART_OF_FIRE)) << "as the album says";
        EXPECT_FALSE(IsThere(LORD));
        EXPECT_TRUE(game.WalkTo({14, 4}));
        EXPECT_THAT(game.Log(), IsEmpty());
    }
    Game game({.LoadFile = SaveDataManager::FILE_AUTO, .Program = {.Save = folder.Root()}});
    game.TalkThrough();
    EXPECT_FALSE(IsThere(LORD)) << "the victory was autosaved";
}

TEST(Victory, ADefeatByTheLordLeadsBackToTheCave) {
    constexpr int LORD = 2, TURN_BACK = 1, LORD_TOO_STRONG = 509;
    BattleGame game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}}, 1);
    game.PutLeader({12, 9});
    game.Examine({12, 7});
    // The first answer turns back, so no battle starts and the lord can be examined again below.
    game.TalkThrough({TURN_BACK});
    EXPECT_TRUE(Game::IsFree()) << "nobody has to fight";

    // Two rounds, because the first defeat must leave the lord in place and the flags off, ready
    // for another try.
    for (int defeats = 0; defeats < 2; ++defeats) {
        game.Examine({12, 7});
        game.TalkThrough();
        game.AutoUntil(BattleCycle::TURN_FINISH);
        // Current() is asked first, as there may be no map while the battle is still being left.
        // The flag and the open message then show that the script after the defeat has begun.
        game.WaitFor("the cave", [] { return MapScene::Current() && IsOn(LORD_TOO_STRONG) && !Game::IsFree(); });
        game.TalkThrough();
        EXPECT_FALSE(IsOn(LORD_TOO_STRONG) || IsOn(ConstantName::FLG_BTL_GAMEOVER_SKIP));
        EXPECT_TRUE(IsThere(LORD));
    }
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(Victory, TheMonsterInTheChestComesOnce) {
    constexpr int MONSTER_CHEST = 5;
    BattleGame game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}}, STRONG);
    game.Examine({9, 16});
    // Noted after Examine, when the leader already stands at the chest and looks at it. The battle
    // must bring back this cell and this direction, not those from before the walk.
    const Cell place = Game::LeaderCell();
    const Vec2 facing = Game::Leader().GetAnimDirection();
    game.WaitForCommand();
    EXPECT_EQ(BattleGame::Btl().m_encnt_tbl_id, ENC_GOLDEN_DEW);
    game.Win();
    game.Shot("cave_after_the_chest");
    EXPECT_EQ(Game::LeaderCell(), place);
    EXPECT_EQ(Game::Leader().GetAnimDirection(), facing);
    EXPECT_FALSE(Game::Save().Trsr_IsFree(MONSTER_CHEST));
    // The chest is open by now, so examining it again must bring neither a message nor a battle.
    game.Examine({9, 16});
    EXPECT_TRUE(Game::IsFree());
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(Victory, TheKeeperGuardsTheWayDownUntilHeIsBeaten) {
    const TestFolder folder;
    const PlayOptions program = {.Save = folder.Root()};
    {
        BattleGame game({.Map = DUNGEON, .Program = program}, 1);
        game.Step(60);
        // The music of a floor without a Keeper, kept for the comparison after the victory.
        const std::string music_of_free_floors = AudioManager::Instance()->BGM_GetPlayingName();
        GoDownTo(game, FLOORS_A_KEEPER);
        // The warning comes once. A trigger that went on firing would keep chests shut and steps uncounted.
        const Cell keeper = Game::NpcCell(KEEPER), start = Game::LeaderCell();
        // Three cells from the Keeper the warning opens. After it has been read, 30 more frames on
        // the same spot must stay quiet.
        game.PutLeader({keeper.x, keeper.y + 3});
        EXPECT_FALSE(Game::IsFree());
        game.TalkThrough();
        EXPECT_FALSE(game.Until([] { return !Game::IsFree(); }, 30));

        game.PutLeader(start);
        // Uses up the fights of this floor. The defeat has to lower the count again, which the
        // check against most_fights shows further down.
        const int most_fights = LoadDataManager::Instance()->Rogue_GetEncntLimit();
        while (Game::Save().Rogue_GetEncCnt() < most_fights) Game::Save().Rogue_AddEncCnt();
        // With 5000 percent attack the Keeper beats the party of level 1. Later the same helper
        // sets 1 percent and the levels rise to 60, which turns the second fight into a victory.
        SetKeepersAttack(5000);
        const std::filesystem::path autosave = folder.Root() / "SD_PRIVATE_1.sav";
        // Removes the older autosave, so that a file found after the talk must have been written
        // during it, before the battle is played out.
        std::filesystem::remove(autosave);
        game.TalkTo(KEEPER);
        game.TalkThrough();
        EXPECT_TRUE(std::filesystem::exists(autosave)) << "whoever stops here keeps what the floor has brought";
        game.AutoUntil(BattleCycle::TURN_FINISH);
        game.WaitFor("a word on the defeat", [] { return !BattleGame::WaitingLine().empty(); });
        game.TalkThrough();
        game.Shot("dungeon_keeper");
        EXPECT_TRUE(IsThere(KEEPER));
        EXPECT_FALSE(IsThere(WAY_DOWN));
        EXPECT_LT(Game::Save().Rogue_GetEncCnt(), most_fights) << "nobody is left to train with";

        for (const int id : {AKI, MINAMO}) Game::Save().m_chr_sh[id][CHR_SH_LV] = STRONG;
        SetKeepersAttack(1);
        game.TalkTo(KEEPER);
        game.TalkThrough();
        game.AutoUntil(BattleCycle::TURN_RESULT_PROC);
        game.Step(600);  // the fanfare is over
        EXPECT_EQ(AudioManager::Instance()->BGM_GetPlayingName(), music_of_free_floors);
        game.LeaveResult();
        game.Shot("dungeon_after_the_keeper");
        EXPECT_FALSE(IsThere(KEEPER));
        EXPECT_TRUE(IsThere(WAY_DOWN));
        EXPECT_THAT(game.Log(), IsEmpty());
    }
    // Starts from the autosave alone. The Keeper must still be gone, and going down once leads
    // from floor 5 to floor 6, which has a way down again.
    Game game({.LoadFile = SaveDataManager::FILE_AUTO, .Program = program});
    EXPECT_FALSE(IsThere(KEEPER));
    game.WalkTo(Game::NpcCell(WAY_DOWN));
    game.TalkThrough({GO_DOWN});
    game.WaitUntilFree();
    EXPECT_EQ(Game::Save().Rogue_GetLevel(), 6);
    EXPECT_TRUE(IsThere(WAY_DOWN));
}

TEST(Victory, TheLastKeeperEndsTheRunWithAGift) {
    // The run starts from the cave with the party at STRONG. Both are checked at the end, because
    // the run has to give back the map and the levels of the normal game.
    BattleGame game({.Map = CAVE, .Flags = {FLG_LAMP_TAKEN}}, STRONG);
    game.GoToMap(DUNGEON);
    GoDownTo(game, LAST_FLOOR);
    WeakenKeepers();
    // Raises the levels inside the run only. When it is over, Aki must be back at 60, so nothing
    // of this may leak into the normal game.
    for (const int id : {AKI, MINAMO}) Game::Save().m_chr_sh[id][CHR_SH_LV] = ConstantName::CHR_LV_MAX;
    game.TalkTo(KEEPER);
    game.TalkThrough();
    game.AutoUntil(BattleCycle::TURN_RESULT_PROC);
    // Taps through the result screen, waiting up to 45 frames for the map after each look. The
    // limit of 20 taps keeps a screen that never closes from hanging the test.
    for (int taps = 0; taps < 20 && !game.Until(MapScene::Current, 45); ++taps) game.TapAnywhere();
    game.WaitFor("the last message", [&] { return game.Shows("Canvas_SysMes/cvs_group/window"); });
    EXPECT_FALSE(IsThere(WAY_DOWN));
    game.TalkThrough();
    EXPECT_EQ(Game::MapName(), CAVE);
    EXPECT_EQ(Game::Save().Chr_GetLv(AKI), STRONG) << "the normal game is back";
    EXPECT_EQ(Game::Save().Item_GetCnt(eItem_Type::Armr, EMBERBIRD_CLOAK), 1);

    game.GoToMap(DUNGEON);
    // The finished run must not leave its last floor behind: a new one has to start without a
    // message.
    EXPECT_TRUE(Game::IsFree()) << "the next run does not end at once";
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(Victory, TheSwimmerMeetsFishAndSwimsOn) {
    BattleGame game({.Flags = {WORLD_SEEN, SWIMMER, SWIMMER + 1, SWIMMER + 2}, .Encounters = true}, STRONG);
    game.StartScript(R"(EV_MAP_GOTO_SEA "W00_風の国" 16 9)");
    game.WaitUntilFree();
    // Swims to and fro between x 13 on even turns and x 16 on odd ones until something takes away
    // control. With no encounter in 40 turns, the wait for a command below has to fail.
    for (int turn = 0; turn < 40 && Game::IsFree(); ++turn) game.WalkTo({turn % 2 ? 16 : 13, 9});
    // Read as soon as control is lost and before the battle is waited for, since the swimmer has
    // to come back to exactly this position, not just to the same cell.
    const Vec2 place = Game::Leader().GetPosition();
    game.WaitForCommand();
    game.Shot("battle_at_sea");
    EXPECT_EQ(BattleGame::Btl().m_encnt_tbl_id, ENC_FISH);
    game.Win();
    game.Shot("world_after_the_fish");
    EXPECT_EQ(Game::Field().Rider_GetType(), eRider::Didoze);
    EXPECT_EQ(Game::Leader().GetPosition(), place);
    EXPECT_TRUE(game.WalkTo({15, 9}));
}
