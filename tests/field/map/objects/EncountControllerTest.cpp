/*
 * Checks when walking brings on a battle: which areas of a map count a step, when a count is full,
 * which area wins and what holds an encounter back. SetAreas rewrites two master tables from the
 * Prepare hook, so the game starts with the test's own rows. The first two tests question single
 * controllers through AreaAt, whose index is the row number. The others play the game, and where
 * the winner matters they read the static UserCacheManager fields that name it.
 */
#include "field/map/objects/EncountController.h"

#include <gtest/gtest.h>

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "play/Game.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int TOWN_ID = 77, FLAG = 900;
constexpr Rect SOMEWHERE = {1, -1, 0.24f, 0.24f};

struct Area {
    int Steps = 0;
    eEncnt_Type Terrain = eEncnt_Type::Riku;
    int OffFlag = 0;
    bool HasEnemies = true;
    int Width = 0;  ///< cells from the map's left edge; 0 is the whole map
};

/// Gives the town areas of the test's own, each with the encounter of the same row.
void SetAreas(const std::vector<Area>& areas) {
    LoadDataManager& tables = *LoadDataManager::Instance();
    MasterTable &list = tables.Table("ENC_LIST"), &encounters = tables.Table("ENCOUNT");
    list.Resize(static_cast<int>(areas.size()));
    for (int row = 0; const Area& area : areas) {
        for (const auto& [column, value] : {std::pair{"map", TOWN_ID},
                                            {"group", 50 + row},
                                            {"terrain", static_cast<int>(area.Terrain)},
                                            {"x", 0},
                                            {"y", 0},
                                            {"w", area.Width},
                                            {"h", area.Width ? 30 : 0}}) {
            list.Set(row, column, value);
        }
        // The flag moves through the three slots with the row, so row 3 uses slot 0 and row 4 slot
        // 1. The unused slots must be 0.
        for (int slot = 0; slot < 3; ++slot) list.Set(row, "off", slot == row % 3 ? area.OffFlag : 0, slot);
        // The group number ties this row to the area above. Equal bounds leave nothing to chance
        // in the number of steps, and FLAG, which these tests leave unset, keeps an encounter
        // without enemies from firing.
        for (const auto& [column, value] : {std::pair{"group", 50 + row},
                                            {"steps_min", area.Steps},
                                            {"steps_max", area.Steps},
                                            {"flag", area.HasEnemies ? 0 : FLAG},
                                            {"skip_flag", 0}}) {
            encounters.Set(row, column, value);
        }
        ++row;
    }
}

EncountController& AreaAt(int row) { return *CharacterManager::Instance()->Encnt_GetList().At(row); }

TEST(EncountControllerTest, AnAreaCountsOnlyForItsVehicleItsFlagsAndItsRectangle) {
    Game game({.Prepare = [] {
        SetAreas({{},
                  {.Terrain = eEncnt_Type::Umi},
                  {.Terrain = eEncnt_Type::Ruro},
                  {.OffFlag = FLAG},
                  {.OffFlag = -FLAG},
                  {.Width = 4},
                  {.Width = 5}});
    }});
    // Each digit in Counting is a row that counts. While FLAG is unset, a positive off flag leaves
    // row 3 in force and a negative one switches row 4 off. The sea vehicle on land gets the same
    // areas as a leader on foot.
    const struct {
        eRider Rider;
        bool IsOnWater;
        std::string Counting;
    } CASES[] = {{eRider::None, false, "036"},
                 {eRider::Ruro, false, "2"},
                 {eRider::Didoze, true, "1"},
                 {eRider::Didoze, false, "036"}};
    for (const auto& one : CASES) {
        std::string counting;
        for (int row = 0; row < 7; ++row) {
            if (AreaAt(row).IsEncNeed(SOMEWHERE, one.Rider, one.IsOnWater)) counting += std::to_string(row);
        }
        EXPECT_EQ(counting, one.Counting);
    }
}

TEST(EncountControllerTest, TheStepThatDrawsTheTargetCountsAsZero) {
    Game game({.Prepare = [] { SetAreas({{.Steps = 0}, {.Steps = 3}}); }});
    // With a target of 3 the first call draws it and counts 0, the next three count 1, 2 and 3,
    // and the fourth call fires. The fifth draws again, so the pattern repeats every four calls.
    for (const auto& [row, expected] : {std::pair{0, "!!!!!!!!"}, {1, "...!...!"}}) {
        std::string steps;
        for (int i = 0; i < 8; ++i) steps += AreaAt(row).IsEncnt(SOMEWHERE, eRider::None, false) ? '!' : '.';
        EXPECT_EQ(steps, expected);
    }
}

TEST(EncountControllerTest, TheFirstAreaWithEnemiesFiresAndAllBeginAnew) {
    Game game({.Encounters = true,
               .Prepare = [] { SetAreas({{.HasEnemies = false}, {.Steps = 4}, {.Steps = 3}, {.Steps = 3}}); }});
    game.PutLeader({12, 14});
    game.Axis("5thAxis", 1);
    game.WaitFor("an encounter", [&] { return !game.IsFree(); }, 120);
    // From column 12 the step onto 13 counts 0 and the one onto 16 counts 3. Rows 2 and 3 are then
    // both due and the earlier wins; row 0 was due at once but has no enemies, and row 1 needs one
    // step more.
    EXPECT_EQ(game.LeaderCell(), (Cell{16, 14}));
    EXPECT_EQ(UserCacheManager::m_encnt_list_p, 2);
    EXPECT_EQ(UserCacheManager::m_encnt_tbl_p, 2);
}

TEST(EncountControllerTest, AMonsterChestComesBeforeTheEncounterOfTheSameStep) {
    constexpr Cell CHEST = {15, 13};
    constexpr int CHESTS_ENCOUNTER = 1;
    const auto prepare = [&] {
        SetAreas({{.Steps = 0}});
        // The chest names encounter 1 while the area's own is row 0, so the number read at the end
        // tells which of the two came first.
        for (const auto& [column, value] : {std::pair{"x", CHEST.x},
                                            {"y", CHEST.y},
                                            {"kind", static_cast<int>(eTrsr::Eny)},
                                            {"item", CHESTS_ENCOUNTER}}) {
            LoadDataManager::Instance()->Table("TREASURE").Set(0, column, value);
        }
    };
    Game game({.Prepare = prepare});
    // The steps are counted up while encounters are off, so one is due in the first frame that allows it.
    game.PutLeader({CHEST.x, CHEST.y + 3});
    game.Walk({0, 1}, 60);
    game.Events().ms_EV_EF_OFF(ConstantName::FLG_CANCEL_ENCNT);
    CharacterManager::Instance()->MainPlayer_SetFrontCheck(true);
    // A single update made by hand lets the chest and the overdue encounter compete in the same
    // frame.
    CharacterManager::Instance()->DoUpdate(game.Field(), false, false);
    EXPECT_FALSE(game.Save().Trsr_IsFree(0));
    EXPECT_EQ(UserCacheManager::m_encnt_tbl_p, CHESTS_ENCOUNTER);
}

TEST(EncountControllerTest, NobodyAttacksALeaderWhomAScriptLeads) {
    Game game({.Encounters = true, .Prepare = [] { SetAreas({{.Steps = 0}}); }});
    game.PutLeader({14, 20});
    game.StartScript("EV_PLAYER_MOVE 14 17\nEV_PLAYER_MOVE_WAIT\nEV_TALK_PLAYER 100 0 \"\" \"Here.%w%F\"");
    game.WaitFor("the words", [&] { return game.Events().IsPlayerStop(); }, 600);
    // With a target of 0 a battle would be due on each cell, so arriving at row 17 shows that none
    // broke in.
    EXPECT_EQ(game.LeaderCell(), (Cell{14, 17}));
}

TEST(EncountControllerTest, ADungeonFloorHasALimitOfEncounters) {
    Game game({.Map = Sample::DUNGEON, .Encounters = true});
    game.TalkThrough();
    const auto pace = [&] {
        // The directions form a zigzag that closes after four turns, which keeps the leader near
        // his starting place. It ends early once a battle takes control away.
        for (int turn = 0; turn < 40 && game.IsFree(); ++turn)
            game.Walk({turn % 2 ? 1.f : -1.f, turn % 4 < 2 ? 1.f : -1.f}, 20);
    };
    // Stopping one below the limit leaves room for exactly one more encounter: the first pacing
    // must meet it, the second must meet none.
    while (game.Save().Rogue_GetEncCnt() < LoadDataManager::Instance()->Rogue_GetEncntLimit() - 1)
        game.Save().Rogue_AddEncCnt();
    pace();
    ASSERT_FALSE(game.IsFree());
    game.LeaveBattle();
    pace();
    EXPECT_TRUE(game.IsFree());
}

}  // namespace
