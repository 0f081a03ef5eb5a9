/*
 * Checks the party's twelve places and the records a game keeps: quests, stories, achievements,
 * gold, time and place. Party tests set the places with Set, make one change and read them back
 * with Get, where -1 is an empty place. Quests and stories follow event flags, but a changed flag
 * shows its effect after Qst_Upd, so the tests call it between setting flags and asking for news.
 */
#include <climits>

#include "savedata/SaveFixture.h"

class SavePartyTest : public SaveFixture {
protected:
    SavePartyTest() {
        load_m.Table("CHARA_STATUS").Resize(16);
        // Characters 1 to 13 join, one more than the party has places. 14 and 15 stay out, which
        // the case of entering before joining needs.
        for (int id = 1; id < 14; ++id) save_m.Chr_SetEntry(id, false);
    }
    void Set(const std::vector<int>& _ids) {
        // Clears all the places first, also of the new game's character 0, so that nothing is left
        // behind a shorter list.
        for (int p = 0; p < 12; ++p) save_m.Party_Release(p, true);
        for (int p = 0; p < std::ssize(_ids); ++p) save_m.Party_EntryByPos(p, _ids[p]);
    }
    std::vector<int> Get() {
        std::vector<int> ids;
        for (int p = 0; p < 12; ++p) ids.push_back(save_m.Party_GetChrIDSpecPos(p));
        while (!ids.empty() && ids.back() == -1) ids.pop_back();
        return ids;
    }
    const std::vector<int> FULL = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12};
};

TEST_F(SavePartyTest, ChangesKeepOrderAndLocks) {
    // Each case sets m_before, runs m_change and compares the places with m_after. A full party
    // shows who has to give way: entering with true replaces the last member, while interrupting
    // at place 0 moves all back by one and pushes 12 out.
    const struct {
        const char* m_what;
        std::vector<int> m_before;
        std::function<void()> m_change;
        std::vector<int> m_after;
    } CASES[] = {
        {"align", {3, -1, 5, -1, 4}, [&] { save_m.Party_Align(); }, {3, 5, 4}},
        {"enter the first gap", {3, -1, 5}, [&] { save_m.Party_Entry(9, false); }, {3, 9, 5}},
        {"enter twice", {3, 5}, [&] { save_m.Party_Entry(5, false); }, {3, 5}},
        {"enter before joining", {3}, [&] { save_m.Party_Entry(15, false); }, {3}},
        {"enter a full party", FULL, [&] { save_m.Party_Entry(13, false); }, FULL},
        {"take the last place", FULL, [&] { save_m.Party_Entry(13, true); }, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13}},
        {"sort", {7, 4}, [&] { save_m.Party_EntryAndSort(2); }, {2, 4, 7}},
        {"interrupt", {3, 5, 6}, [&] { save_m.Party_EntryByInterrupt(9, 1); }, {3, 9, 5, 6}},
        {"interrupt a full party",
         FULL,
         [&] { save_m.Party_EntryByInterrupt(13, 0); },
         {13, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}},
        {"replace", {3, 5}, [&] { save_m.Party_ReplacePos(0, 2); }, {-1, 5, 3}},
        {"release a locked member",
         {3, 5},
         [&] {
             save_m.Party_LockingAllChr();
             // With the locks on, none of these three may change a place: neither removing 3, nor
             // putting 4 over 5, nor releasing place 1.
             save_m.Party_SpecChrIfRelease(3);
             save_m.Party_EntryByPos(1, 4);
             save_m.Party_Release(1, false);
         },
         {3, 5}},
        {"disable a locked member",
         {3, 5},
         [&] {
             save_m.Party_LockingAllChr();
             // Disabling takes a character out in spite of the lock. Enabling him again doesn't
             // give him his place back, so a gap remains.
             save_m.Chr_SetEnable(3, false);
             save_m.Chr_SetEnable(3, true);
         },
         {-1, 5}},
    };
    for (const auto& c : CASES) {
        // Locks of the case before would keep Set from placing the new members.
        save_m.Chr_AllPartyLockOFF();
        Set(c.m_before);
        c.m_change();
        EXPECT_EQ(Get(), c.m_after) << c.m_what;
    }
}

TEST_F(SavePartyTest, RankLeavesOutGaps) {
    Set({3, -1, 5});
    // The position counts the gap and the order doesn't, so 5 stands at position 2 but is second
    // in order, which is 1. With true, Party_GetChrIDSpecOrder counts gaps as well and finds place
    // 1 empty.
    EXPECT_EQ(save_m.Party_GetChrPosFromID(5), 2);
    EXPECT_EQ(save_m.Party_GetChrOrder(5), 1);
    EXPECT_EQ(save_m.Party_GetChrIDSpecOrder(1, false), 5);
    EXPECT_EQ(save_m.Party_GetChrIDSpecOrder(1, true), -1);
    EXPECT_EQ(save_m.Party_GetChrIDSpecOrder(2, false), -1);
    EXPECT_EQ(save_m.Party_GetChrOrder(4), -1);
    EXPECT_TRUE(save_m.Chr_IsCanDelete(3));
    Set({3});
    // The last member can't be deleted, but 5, who isn't in the party now, can.
    EXPECT_FALSE(save_m.Chr_IsCanDelete(3));
    EXPECT_TRUE(save_m.Chr_IsCanDelete(5));
}

TEST_F(SavePartyTest, QuestGoesFromReleaseToReward) {
    load_m.Table("QUEST").Resize(3);
    for (int p = 0; p < 3; ++p) {
        Row("QUEST", p, {{"release", 100 + p}, {"clear", 110 + p}, {"reward", 120 + p}, {"gold", 50}, {"item", 600}});
    }
    // An item of -1 means that the quest gives gold alone.
    Row("QUEST", 1, {{"item", -1}});
    Row("QUEST", 2, {{"lost", 130}});
    save_m.Qst_Upd();
    EXPECT_EQ(save_m.Qst_GetNewReleaseP(), -1);

    for (const int flg : {101, 102}) evt_m.ms_EV_EF_ON(flg);
    save_m.Qst_Upd();
    // Quests 1 and 2 are both new. The first call answers the lower one and uses up the news, so
    // the second gives -1, yet both still count as new in Qst_GetNewCnt.
    EXPECT_EQ(save_m.Qst_GetNewReleaseP(), 1);
    EXPECT_EQ(save_m.Qst_GetNewReleaseP(), -1);
    EXPECT_TRUE(save_m.Qst_IsRelease(1) && save_m.Qst_IsNew(1) && !save_m.Qst_IsRelease(0));
    EXPECT_EQ(save_m.Qst_GetNewCnt(0), 2);
    save_m.Qst_NewOff(1);
    EXPECT_FALSE(save_m.Qst_CheckNewReward());

    // Quests 1 and 2 are both cleared, but flag 130 also marks quest 2 as lost, so the reward is
    // 50 and not 100.
    for (const int flg : {111, 112, 130}) evt_m.ms_EV_EF_ON(flg);
    save_m.Qst_Upd();
    EXPECT_EQ(save_m.Qst_GetNewClearP(), 1);
    EXPECT_FALSE(save_m.Qst_IsNew(1)) << "seen once";
    EXPECT_TRUE(save_m.Qst_CheckNewReward());
    int gold;
    std::vector<int> item;
    save_m.Qst_GetReward(gold, item);
    EXPECT_EQ(gold, 50) << "the lost one gives nothing";
    EXPECT_TRUE(item.empty());
    EXPECT_TRUE(save_m.Qst_IsReward(1) && evt_m.CheckFlg(121));
    // Paying out sets reward flag 121, so nothing is left to collect. Quest 0 was never released,
    // which keeps all from being clear.
    EXPECT_EQ(save_m.Qst_GetSumGold(), 0);
    EXPECT_FALSE(save_m.Qct_CheckAllClear());
}

TEST_F(SavePartyTest, StoryIsToldOnce) {
    load_m.Table("STORY").Resize(2);
    Row("STORY", 0, {{"flag", 100}});
    // Flag 0 means no condition, so this story is released by the first Qst_Upd. Row 0 waits for
    // flag 100, which stays off here.
    Row("STORY", 1, {{"flag", 0}});
    // Saved before Qst_Upd, so the file doesn't know the story yet and it can be news again after
    // the load.
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    save_m.Qst_Upd();
    ASSERT_TRUE(save_m.SaveLoadProc(false, 2));
    EXPECT_EQ(save_m.Story_GetNewReleaseP(), -1) << "news of the game before";
    save_m.Qst_Upd();
    EXPECT_EQ(save_m.Story_GetNewReleaseP(), 1);
    EXPECT_EQ(save_m.Story_GetNewCnt(), 1);
    save_m.Story_NewOff(1);
    save_m.Qst_Upd();
    EXPECT_EQ(save_m.Story_GetNewReleaseP(), -1);
}

TEST_F(SavePartyTest, RecordsStopAtTheirEnds) {
    // There is room for 30 enemies, so the last one, ID 30, gets no record and answers -1. For ID
    // 3, 9998 + 5 is cut to 9999.
    for (int id = 0; id < 31; ++id) save_m.Achv_UpdEny(id, 9998);
    save_m.Achv_UpdEny(3, 5);
    EXPECT_EQ(save_m.Achv_GetEnyValue(3), 9999);
    EXPECT_EQ(save_m.Achv_GetEnyValue(30), -1);
    save_m.Achv_UpdEnyKill(5);
    save_m.Achv_UpdEnyKill(INT_MAX);
    // Answers whether the bit changed, so a second call for the same bit gives false.
    EXPECT_TRUE(save_m.Achv_UpdateBitOn(ACHV_KIND_BIT_BUY_ITEM, 0));
    EXPECT_FALSE(save_m.Achv_UpdateBitOn(ACHV_KIND_BIT_BUY_ITEM, 0));
    EXPECT_FALSE(save_m.Achv_CheckBit(ACHV_KIND_BIT_BUY_ITEM, 0)) << "asks whether bit 0 is clear";
    EXPECT_TRUE(save_m.Achv_CheckBit(ACHV_KIND_BIT_BUY_ITEM, -5));
    EXPECT_EQ(save_m.Achv_GetBitCnt(ACHV_KIND_BIT_BUY_ITEM, 10), 1);
}

TEST_F(SavePartyTest, GoldTimeAndPlace) {
    save_m.User_SetGold(300);
    save_m.User_AddGold(-500);
    EXPECT_EQ(save_m.User_GetGold(), 0);
    save_m.User_SetGold(99999949);
    save_m.User_AddGold(100);
    save_m.User_AddGold(INT_MIN / 2);
    EXPECT_EQ(save_m.User_GetGold(), 0);
    // The gain of 100 is what counts towards the total. User_SetGold doesn't add to it, and losses
    // don't lower it.
    EXPECT_EQ(save_m.User_GetTotalGold(), 100);
    save_m.User_SetGold(1234567);
    EXPECT_EQ(save_m.User_GetGoldString(), u"1,234,567 G");

    EXPECT_EQ(SaveDataManager::User_GetPlayTimeString(59), u"0:00:59");
    save_m.User_AddPlayTime(INT_MAX);
    EXPECT_EQ(save_m.User_GetPlayTimeString(), u"999:59:59");

    save_m.User_SetPlayerPos({1.234567f, -2});
    // The position is rounded when it is set, so 1.234567 comes back as 1.23457.
    EXPECT_EQ(save_m.User_GetPlayerPos(), (Vec2{1.23457f, -2}));
    const auto before = Image();
    save_m.User_OverwriteClearData();
    // Without m_user_clear_overwrite the call must not change a byte of the save. With it, the
    // party's map becomes 77.
    EXPECT_EQ(Image(), before);
    save_m.m_user_clear_overwrite = true;
    save_m.User_OverwriteClearData();
    EXPECT_EQ(save_m.User_GetMapID(), 77);

    save_m.User_SetRiderEnable(false, eRider::Ruro);
    EXPECT_EQ(save_m.User_GetRiderType(), eRider::None);
    save_m.User_SetDidozeLevel(1, true);
    save_m.User_SetDidozeLevel(3, true);
    save_m.User_SetDidozeLevel(4, true);
    // Levels 1, 3 and 4 are on but 2 isn't, and the answer is 1, not the highest one set.
    EXPECT_EQ(save_m.User_GetDidozeLevel(), 1);
    EXPECT_FALSE(save_m.User_IsRuroRelease());
}
