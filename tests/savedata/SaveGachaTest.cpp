/*
 * Draws from a small prize box and checks what follows: stock, items and gold, the files the draw
 * is saved to, and the way back when saving fails. The last test takes bill points through their
 * limit and through a save and load of file 0. The fixture's new game comes first, then the prize
 * tables, and Gacha_SetFirst chooses box 0 last.
 */
#include <gmock/gmock.h>

#include "platform/object/Random.h"
#include "savedata/SaveFixture.h"

using enum eItem_Type;

class SaveGachaTest : public SaveFixture {
protected:
    SaveGachaTest() {
        Random::Seed(1);
        load_m.Table("GACHA_TBL").Resize(2);
        // Row 0 leaves "again" unset, so once box 0 is used up, this is the one that can follow.
        Row("GACHA_TBL", 1, {{"id", 1}, {"again", 1}});
        MasterTable& prizes = load_m.Table("GACHA");
        prizes.Resize(4);
        // Rows 0 to 2 make up box 0 with 2 + 0 + 1 = 3 draws in stock. Row 0 hands out three
        // pieces of weapon 10 at a time.
        Row("GACHA", 0, {{"item", 10}, {"count", 3}, {"stock", 2}, {"rank", 1}});
        Row("GACHA", 1, {{"item", 600}, {"stock", 0}, {"rank", 2}});
        Row("GACHA", 2, {{"item", 601}, {"stock", 1}, {"rank", 2}});
        Row("GACHA", 3, {{"box", 1}, {"item", 602}, {"stock", 5}});
        load_m.Prepare(prizes);
        Row("WEAPON", 10, {{"sell", 7}});
        save_m.Gacha_SetFirst();
    }
    std::vector<int> m_ret, m_over;
};

TEST_F(SaveGachaTest, DrawsUseTheBoxUpAndSellWhatDoesNotFit) {
    EXPECT_EQ(save_m.Gacha_GetTbl(), 0);
    EXPECT_EQ(save_m.GachaTbl_GetAppearance(0), 1);
    EXPECT_EQ(save_m.GachaList_GetTotalStock(), 3);
    EXPECT_EQ(save_m.GachaList_GetTotalRankStock(1), 2);
    save_m.Item_SetCnt(Wpn, 10, 95);
    save_m.User_SetGold(100);
    // Eleven draws are asked for, but the stock ends after three. Row 0 comes twice, and of its
    // six pieces 95 + 4 = 99 fit, so the other two are sold for 7 each. The first three fit whole,
    // which is why row 0 is in m_over once.
    EXPECT_EQ(save_m.Gacha_DrawGacha(m_ret, m_over, 11), 14);  // six pieces, four of which fit
    EXPECT_THAT(m_ret, testing::UnorderedElementsAre(0, 0, 2));
    EXPECT_THAT(m_over, testing::ElementsAre(0));
    EXPECT_EQ(save_m.Item_GetCnt(Wpn, 10), 99);
    EXPECT_EQ(save_m.Item_GetCnt(Matl, 1), 1);
    EXPECT_EQ(save_m.User_GetGold(), 114);
    EXPECT_EQ(save_m.GachaList_GetTotalStock(), 0);

    save_m.Gacha_SetRandomTbl(-1);
    EXPECT_EQ(save_m.Gacha_GetTbl(), 1) << "the other one may not come again";
    EXPECT_FALSE(save_m.Gacha_CanDraw() && save_m.Item_IsHaveCntLimitOver(Matl, 602));
}

TEST_F(SaveGachaTest, DrawIsSavedWithTheGameItBelongsTo) {
    save_m.User_SetGold(1);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 3));
    const auto older_game = ReadFile(3);

    save_m.Priv_Initialize(false);
    save_m.Priv_FirstPlaySetup(false);
    // Gacha_Save has to run this callback before it writes, or slot 0 would not show map 9.
    save_m.m_auto_private.Add(save_m, [&] { save_m.User_SetMapID(9); });
    EXPECT_TRUE(save_m.Gacha_Save());
    EXPECT_EQ(save_m.Slot_GetMapID(0), 9) << "where the party is now";
    EXPECT_EQ(ReadFile(3), older_game) << "a new game has no slot yet";
    EXPECT_EQ(ReadFile(1), Image());

    // Loading file 3 ties the game to that slot. Writing file 1 afterwards doesn't untie it, so
    // the draw still reaches file 3.
    ASSERT_TRUE(save_m.SaveLoadProc(false, 3));
    save_m.User_SetGold(2);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 1));
    EXPECT_TRUE(save_m.Gacha_Save());
    EXPECT_EQ(ReadFile(3), Image());

    // The autosave, after a session with another game in another slot
    ASSERT_TRUE(save_m.SaveLoadProc(true, 4) && save_m.SaveLoadProc(true, 0));
    const auto other_game = ReadFile(4);
    ASSERT_TRUE(save_m.SaveLoadProc(false, 0) && save_m.SaveLoadProc(false, 1));
    // Slots count from 0, so file 3 is slot 2. Loading the autosave brings back this slot,
    // although file 4 was saved later.
    EXPECT_EQ(save_m.Sys_GetSaveSlotP(), 2);
    save_m.User_SetGold(3);
    EXPECT_TRUE(save_m.Gacha_Save());
    EXPECT_EQ(ReadFile(3), Image());
    EXPECT_EQ(ReadFile(4), other_game);
}

TEST_F(SaveGachaTest, FailedSaveUndoesTheDraw) {
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    const auto game = Image(), share = Image(0);
    const Blocked blocked(2);
    // The backup must be taken before the draw, as it is the state that Priv_Rollback returns to.
    // Both the game and the shared data have to match their old images afterwards.
    save_m.Priv_CreateBackup();
    save_m.Gacha_DrawGacha(m_ret, m_over, 2);
    EXPECT_NE(Image(), game);
    ASSERT_FALSE(save_m.Gacha_Save());
    save_m.Priv_Rollback();
    save_m.Priv_ReleaseBackup();
    EXPECT_EQ(Image(), game);
    EXPECT_EQ(Image(0), share);
}

TEST_F(SaveGachaTest, PointsStopAtTheirLimitAndSurvive) {
    for (int won = 1; won <= 7; ++won) {
        save_m.Sys_EncountAdd();
        if (save_m.Sys_CanGetBillPoint()) save_m.Sys_GetFreeBillPoint();
    }
    EXPECT_EQ(save_m.Sys_GetBillPoint(), 2);
    // 2 + 13989 = 13991, and 20 more would make 14011, which is cut to 14000.
    save_m.Sys_AddBillPoint(13989);
    save_m.Sys_AddBillPoint(20);
    EXPECT_EQ(save_m.Sys_GetBillPoint(), 14000);
    save_m.Sys_UseBillPoint(10);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 0));
    // Spent after the save, so the load must bring back 14000 - 10 = 13990. Sys_Initialize makes
    // sure that the number comes from the file and not from memory.
    save_m.Sys_UseBillPoint(100);
    save_m.Sys_Initialize();
    ASSERT_TRUE(save_m.SaveLoadProc(false, 0));
    EXPECT_EQ(save_m.Sys_GetBillPoint(), 13990);
}
