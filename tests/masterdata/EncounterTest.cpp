/*
 * Checks which enemies a row of ENCOUNT puts into its five slots, how a row is drawn by weight and
 * flags, and which script belongs to a fight. Roll fixes the random numbers and reads the outcome
 * from UserCacheManager, whose static ids and reuse flag are shared state that carries over from
 * one call to the next.
 */
#include "app/cache/UserCacheManager.h"
#include "field/map/objects/EncountController.h"
#include "masterdata/MasterFixture.h"

using testing::ElementsAre;

namespace {

class EncounterTest : public SampleGame {
protected:
    /// A row with five slots of this enemy and these rates.
    std::vector<int> Roll(const std::array<int, 5>& rates, const std::vector<int>& drawn) {
        for (int slot = 0; slot < 5; ++slot) {
            Set("ENCOUNT", 0, {{"enemy.id", 3, slot}, {"enemy.rate", rates[static_cast<size_t>(slot)], slot}});
        }
        // Lives until the return, so its destructor also proves which slots drew a number at all.
        const Draws draws(drawn);
        Tables.Encnt_Tbl_GetEnyIDs(0);
        const auto& ids = UserCacheManager::m_encnt_eny_ids;
        return {ids.begin(), ids.end()};
    }
};

TEST_F(EncounterTest, EachSlotRollsForItself) {
    // Only the two rates of 50 draw: 50 isn't below 50 and fails, 49 passes. Rates of 0 and of 100
    // or more are settled without a draw.
    EXPECT_THAT(Roll({0, 50, 100, 120, 50}, {50, 49}), ElementsAre(-1, -1, 3, 3, 3));
    EXPECT_THAT(Roll({0, 50, 20, 0, 0}, {99, 99}), ElementsAre(-1, 3, -1, -1, -1)) << "somebody must come";
    EXPECT_THAT(Roll({50, 20, 0, 0, 0}, {99, 99}), ElementsAre(3, -1, -1, -1, -1));

    UserCacheManager::m_encnt_eny_ids = {7, 7, -1, -1, -1};
    // The flag makes the next call keep the ids as they stand, without a draw. That call uses it
    // up, so the second Roll fills the slots anew.
    UserCacheManager::m_encnt_eny_id_use = true;
    EXPECT_THAT(Roll({100, 100, 100, 100, 100}, {}), ElementsAre(7, 7, -1, -1, -1)) << "a fight that is tried again";
    EXPECT_THAT(Roll({100, 100, 100, 100, 100}, {}), ElementsAre(3, 3, 3, 3, 3));
}

TEST_F(EncounterTest, TheFirstDungeonFloorHasAtMostTwoEnemies) {
    Save.Rogue_Setup(false);
    EXPECT_THAT(Roll({100, 100, 100, 100, 100}, {}), ElementsAre(3, 3, -1, -1, -1));
    Save.Rogue_Setup(true);
    EXPECT_THAT(Roll({100, 100, 100, 100, 100}, {}), ElementsAre(3, 3, 3, 3, 3));
}

TEST_F(EncounterTest, FightsAreDrawnByWeightAndFlags) {
    MasterTable& table = Tables.Table("ENCOUNT");
    table.Resize(3);
    Set("ENCOUNT", 0, {{"group", 4}, {"number", 1}, {"weight", 30}});
    Set("ENCOUNT", 1, {{"group", 4}, {"number", 2}, {"weight", 70}, {"flag", 500}});
    Set("ENCOUNT", 2, {{"group", 4}, {"number", 3}, {"weight", 10}, {"skip_flag", 501}});
    const auto pick = [&](int drawn, bool with_flags) {
        const Draws draws({drawn});
        return with_flags ? Tables.Encnt_Tbl_GetUseID_FromCtrID(4) : Tables.Encnt_Tbl_GetArrNumFromCtrl(4);
    };
    // The weights add up to 110: 0 to 29 is row 0, 30 to 99 is row 1 and 100 to 109 is row 2.
    EXPECT_THAT((std::vector{pick(29, false), pick(30, false), pick(100, false)}), ElementsAre(0, 1, 2));
    // Row 1 still waits for flag 500, so 30 falls to row 2, which now follows right behind row 0.
    EXPECT_THAT((std::vector{pick(29, true), pick(30, true)}), ElementsAre(0, 2));
    Events.ms_EV_EF_ON(500);
    Events.ms_EV_EF_ON(501);
    // Flag 500 brings row 1 in and flag 501 takes row 2 out, which leaves 30 + 70 and makes 99 the
    // last number of row 1.
    EXPECT_THAT((std::vector{pick(29, true), pick(99, true)}), ElementsAre(0, 1));
    EXPECT_EQ(Tables.Encnt_Tbl_GetArrNumFromCtrl(5), -1);
    EXPECT_EQ(Tables.Encnt_Tbl_GetArrNumFromCtrlAndID(4, 3), 2);
}

TEST_F(EncounterTest, BattleScriptsEndWithTheirFlag) {
    Set("ENCOUNT", 0, {{"begin", 1}, {"begin_off", 500}, {"end", -1}});
    EXPECT_EQ(Tables.Encnt_Tbl_GetEvt(0, true), u"EV_LORD_CHANGE");
    EXPECT_EQ(Tables.Encnt_Tbl_GetEvt(0, false), u"");
    Events.ms_EV_EF_ON(500);
    EXPECT_EQ(Tables.Encnt_Tbl_GetEvt(0, true), u"");
    EXPECT_EQ(Tables.Encnt_List_GetEvt(EncountController::ROGUE_CHECKER, true), u"") << "a dungeon has none";
}

}  // namespace
