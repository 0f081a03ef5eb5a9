/*
 * Checks what a chest gives, what the save remembers of it, and when it can be seen, blocks the
 * way or refuses to open. The fixture writes row 0 of the treasure table, marks that chest as
 * untaken and enters the town again, so that the map is built from the new row. Most tests then
 * open it as a player would, while a few call SetOpen directly. The dungeon test at the end
 * changes the floor's object table before the game starts instead.
 */
#include "field/map/objects/TreasureController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/cache/UserCacheManager.h"
#include "battle/scene/IBattleScene.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "play/Game.h"
#include "play/Texts.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr Cell CHEST = {15, 13};
constexpr int WEAPON = 4, QUARTZ = 401, MATERIAL = 630;

/// The town's first chest, moved onto the square and filled by the test.
class TreasureControllerTest : public testing::Test {
protected:
    TreasureController& Put(eTrsr kind, int item, int count, std::vector<std::pair<const char*, int>> more = {}) {
        MasterTable& table = LoadDataManager::Instance()->Table("TREASURE");
        // The standard columns go behind the caller's and are written last, so they win if a
        // column is given twice. Columns that a call leaves out keep their value from an earlier
        // Put in the same test.
        more.insert(
            more.end(),
            {{"x", CHEST.x}, {"y", CHEST.y}, {"kind", static_cast<int>(kind)}, {"item", item}, {"count", count}});
        for (const auto& [column, value] : more) table.Set(0, column, value);
        // Both this and the map change must follow the table edits and come before Chest(): a
        // chest marked as taken by an earlier case would otherwise come up open.
        m_save.Trsr_SetFree(0);
        m_game.GoToMap(Sample::TOWN);
        return Chest();
    }
    static TreasureController& Chest() { return *Object::FindTag("Map/TreasureData")->GetBelow<TreasureController>(); }
    void Open() {
        // Cell rows grow downwards, so y + 1 is the square below the chest and the leader has to
        // face up.
        m_game.PutLeader({CHEST.x, CHEST.y + 1}, ePlayDir::Up);
        m_game.Examine(CHEST);
    }

    // Must stay declared before m_save, which is initialised from it.
    Game m_game;
    SaveDataManager& m_save = m_game.Save();
};

TEST_F(TreasureControllerTest, GivesItsContentsOnce) {
    // For gold and points the item column holds the amount and the count is ignored: 500 with a
    // count of 2 gives 500, not 1000. Only the material is multiplied by its count.
    const struct {
        eTrsr Kind;
        int Item, Count, Gain;
        std::function<int()> Have;
    } CASES[] = {
        {eTrsr::Item, MATERIAL, 3, 3, [&] { return m_save.Item_CalcFillSpace(eItem_Type::Matl, MATERIAL); }},
        {eTrsr::Gold, 500, 2, 500, [&] { return m_save.User_GetGold(); }},
        {eTrsr::Bill_Point, 70, 2, 70, [&] { return m_save.Sys_GetBillPoint(); }},
    };
    for (const auto& one : CASES) {
        Put(one.Kind, one.Item, one.Count);
        const int before = one.Have();
        Open();
        m_game.Step(30);
        m_game.Shot("field_chest");
        EXPECT_EQ(one.Have(), before + one.Gain);
        // Entering the town again without Put keeps the taken mark, so the second Open has to
        // leave the amount as it is.
        m_game.GoToMap(Sample::TOWN);
        Open();
        EXPECT_EQ(one.Have(), before + one.Gain);
    }
}

TEST_F(TreasureControllerTest, PointsAreNotGivenAgainAfterALostGame) {
    constexpr int POINTS = 70;
    Put(eTrsr::Bill_Point, POINTS, 1);
    Open();
    m_game.Step(30);
    // Passing false loads a file. The test never saves by itself, so both the points and the taken
    // mark must have been written when the chest was opened.
    for (const int file : {SaveDataManager::FILE_SHARE, SaveDataManager::FILE_AUTO}) {
        ASSERT_TRUE(m_save.SaveLoadProc(false, file));
    }
    EXPECT_EQ(m_save.Sys_GetBillPoint(), POINTS);
    EXPECT_FALSE(m_save.Trsr_IsFree(0));
}

TEST_F(TreasureControllerTest, StaysClosedWhenTheBagIsFullAndSaysWhy) {
    const struct {
        eItem_Type Type;
        int Item;
        const char* Text;
    } CASES[] = {{eItem_Type::Wpn, WEAPON, "武器がいっぱいで"}, {eItem_Type::Quartz, QUARTZ, "クォーツがいっぱいです"}};
    for (const auto& one : CASES) {
        const TreasureController& chest = Put(eTrsr::Item, one.Item, 1);
        // Fills the bag until one more piece no longer fits, with 5000 tries as a bound. Quartz is
        // spread over 30 neighbouring numbers, 401 to 430, while the weapon is added again and
        // again under the same number.
        for (int i = 0; i < 5000 && m_save.Item_IsFreeSpace(one.Type, 1, one.Item); ++i) {
            m_save.Item_Add(one.Type, one.Item + (one.Type == eItem_Type::Quartz ? i % 30 : 0), 1);
        }
        Open();
        m_game.Step(40);
        m_game.Shot("field_chest_full");
        EXPECT_THAT(Message(), testing::HasSubstr(one.Text));
        m_game.TalkThrough();
        EXPECT_TRUE(chest.IsClosed());
        EXPECT_TRUE(m_save.Trsr_IsFree(0));
    }
}

TEST_F(TreasureControllerTest, ATapOnItsIconTurnsTheLeaderAndTheNextOneOpens) {
    const TreasureController& chest = Put(eTrsr::Gold, 5, 1);
    m_game.PutLeader({CHEST.x - 1, CHEST.y}, ePlayDir::Left);
    // The leader stands left of the chest and looks away from it, so the first tap only turns him
    // and the chest is still closed; the second opens it.
    for (const bool stays_closed : {true, false}) {
        m_game.Step(20);
        m_game.TapAt(m_game.IconInWindow(CHEST));
        EXPECT_EQ(chest.IsClosed(), stays_closed);
    }
}

TEST_F(TreasureControllerTest, BlocksUnlessItIsHiddenForGood) {
    // A closed chest that is hidden still blocks if it will appear once opened (1, 0). Only with
    // both set (1, 1) can it be walked through from the start. After opening, blocking follows
    // opened_hidden alone.
    for (const int closed_hidden : {0, 1}) {
        for (const int opened_hidden : {0, 1}) {
            TreasureController& chest =
                Put(eTrsr::Gold, 5, 1, {{"closed_hidden", closed_hidden}, {"opened_hidden", opened_hidden}});
            EXPECT_EQ(chest.Get_AnimCtrl()->IsViewEnable(), !closed_hidden);
            EXPECT_EQ(chest.Coll_IsBlocking(), !closed_hidden || !opened_hidden);
            chest.SetOpen();
            EXPECT_EQ(chest.Get_AnimCtrl()->IsViewEnable(), !opened_hidden);
            EXPECT_EQ(chest.Coll_IsBlocking(), !opened_hidden);
        }
    }
    // A wide one blocks its second cell too.
    Put(eTrsr::Gold, 5, 1, {{"w", 2}, {"closed_hidden", 0}});
    // The chest covers columns 15 and 16. Coming from column 18, the leader has to stop at 17;
    // with only the first cell blocked he would get to 16.
    m_game.PutLeader({CHEST.x + 3, CHEST.y});
    m_game.Walk({-1, 0}, 40);
    EXPECT_EQ(m_game.LeaderCell(), (Cell{CHEST.x + 2, CHEST.y}));
}

TEST_F(TreasureControllerTest, AMonsterComesOutOnce) {
    constexpr int ENCOUNTER = 1;
    Put(eTrsr::Eny, ENCOUNTER, 1);
    Open();
    m_game.WaitFor("the battle", IBattleScene::Current);
    EXPECT_EQ(UserCacheManager::m_encnt_tbl_p, ENCOUNTER);
    m_game.LeaveBattle();
    // The chest is looked up afresh because the battle lies between this and the Put that returned
    // the first reference.
    EXPECT_FALSE(Chest().IsClosed());
}

TEST(DungeonChestTest, AnAllyJoinsAndAJobGivesNothing) {
    constexpr int ALLY = 3, JOB = 4;  // rows of the floor's objects, and the chests' pictures
    Game game({.Map = Sample::DUNGEON, .Party = {Sample::AKI}, .Prepare = [] {
                   // A rate of 100 and a minimum of 1 are there so that the floor has both kinds
                   // to find.
                   MasterTable& objects = LoadDataManager::Instance()->Table("FLOOR.objects");
                   for (const int row : {ALLY, JOB}) {
                       for (const auto& [column, value] : {std::pair{"rate", 100}, {"min", 1}, {"max", 2}})
                           objects.Set(row, column, value);
                   }
               }});
    game.TalkThrough();
    const SaveDataManager& save = game.Save();
    const int free_weapons = save.Item_CalcFreeSpace(eItem_Type::Wpn, WEAPON);
    const std::vector<TreasureController*> chests =
        Object::FindTag("Map/TreasureData")->AllBelow<TreasureController>(true);
    // The job comes first because the ally's welcome takes control from the player, which is
    // checked right after opening, with no frame in between.
    for (const int kind : {JOB, ALLY}) {
        const auto found =
            std::ranges::find(chests, kind, [](const auto* chest) { return chest->Get_AnimCtrl()->AnimNumber; });
        ASSERT_NE(found, chests.end()) << kind;
        const int id = (*found)->GetItemID();
        (*found)->SetOpen();
        EXPECT_FALSE((*found)->Coll_IsBlocking());
        if (kind == JOB) EXPECT_EQ(save.Item_CalcFreeSpace(eItem_Type::Wpn, WEAPON), free_weapons);
        if (kind == JOB) continue;
        EXPECT_GT(save.Party_GetChrOrder(id), 0);
        EXPECT_FALSE(game.Field().IsPlayerFree()) << "no encounter comes before the welcome";
    }
}

}  // namespace
