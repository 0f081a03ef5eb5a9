/*
 * Checks what a victory pays: gold, experience, drops, points and learned skills. Each test
 * adjusts the tables or the save, then calls Win(), which stages a finished battle and lets
 * BattleRewards collect from it. The save lives on between the victories of a test, so gold, items
 * and the count towards the next point add up. Experience has a step of its own: GrantExp() is
 * called before levels are checked.
 */
#include "battle/scene/ending/BattleRewards.h"

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "battle/rules/BattleFixture.h"
#include "masterdata/MasterFixture.h"
#include "savedata/SaveColumns.h"

namespace {

using testing::ElementsAre;
using Util_Game::eItemEff;

constexpr int ROW = 0, NO_AREA = -1, MEADOW = 0;
constexpr int DEWDROP = 0, BAT = 1, DEW = 600, WING = 629, CHARM = 630;

/// Aki has beaten a bat and two dewdrops, which are worth 123 gold and 50 experience together.
class BattleRewardsTest : public SampleGame {
protected:
    BattleRewardsTest() {
        Set("ENEMY", BAT, {{"gold", 23}, {"exp", 10}, {"drop_rate", 100}});
        Set("ENEMY", DEWDROP, {{"gold", 50}, {"exp", 20}, {"drop_rate", 100}, {"drop_max", 1}, {"drop_shrinks", 0}});
        // Rates of 100 % leave the sums as they are, so a test sees only the change that it makes
        // itself.
        Set("ENCOUNT", ROW, {{"gold", 100}, {"exp", 100}});
        Tables.ChrSkl_UpdLearn();
        UserCacheManager::m_encnt_rogue_boss = false;
    }
    // No fighting takes place; the list of dead enemies alone stands for the victory. Without an
    // area, only the enemies' own drops are expected.
    BattleRewards Win(int area = NO_AREA) {
        TestBattle battle;
        battle.Aly_Create(std::vector{0});
        battle.Eny_Create({DEWDROP, DEWDROP, BAT, -1, -1});
        // The bat fell first, and the order of the drops is expected to follow from that.
        battle.m_dead_eny_ids = {BAT, DEWDROP, DEWDROP};
        BattleRewards rewards;
        rewards.Collect(battle, area, ROW);
        return rewards;
    }
    /// Gives the party a material with a bonus in per cent.
    void Hold(eItemEff effect, int percent) {
        // Materials start at item 600, so item 630 is row 30 of their table.
        Set("MATERIAL", CHARM - DEW, {{"effect", static_cast<int>(effect)}, {"amount", percent}});
        // The charm is added on the first call only; later calls just change its bonus, as a
        // second one could count twice.
        if (!std::exchange(m_has_charm, true)) Save.Item_Add(eItem_Type::Matl, CHARM, 1);
        Save.ItemEff_SetNeedUpd();
    }

private:
    bool m_has_charm = false;
};

TEST_F(BattleRewardsTest, BonusesAndRatesAreCutOffInTurn) {
    // The bonus comes first, then the rate, and each result is cut off. Experience of 50 with 15 %
    // more is 57, and 150 % of that is 85; in one go it would be 86. A bonus below zero is
    // ignored: 50 at a rate of 50 % gives 25, not 20.
    const struct {
        eItemEff m_effect;
        int m_bonus, m_rate, m_gold, m_exp;
    } CASES[] = {
        {eItemEff::Gold, 0, 100, 123, 50},   {eItemEff::Gold, 10, 100, 135, 50}, {eItemEff::Gold, 10, 150, 202, 75},
        {eItemEff::Gold, -20, 100, 123, 50}, {eItemEff::Exp, 15, 100, 123, 57},  {eItemEff::Exp, 15, 150, 184, 85},
        {eItemEff::Exp, -20, 50, 61, 25},
    };
    for (const auto& c : CASES) {
        SCOPED_TRACE(testing::Message() << "bonus " << c.m_bonus << ", rate " << c.m_rate);
        Hold(c.m_effect, c.m_bonus);
        Set("ENCOUNT", ROW, {{"gold", c.m_rate}, {"exp", c.m_rate}});
        // Gold from the earlier cases is still in the save, so only the difference counts.
        const int before = Save.User_GetGold();
        const BattleRewards rewards = Win();
        EXPECT_EQ(Save.User_GetGold() - before, c.m_gold);
        EXPECT_EQ(rewards.m_exps.at(0).m_exp, c.m_exp);
    }
}

// Bonuses from boots and from the set are added before they are applied: 10 and 20 % turn 123 gold
// into 159, whereas one after the other would give 162.
TEST_F(BattleRewardsTest, GearAndSetBonusesCountInAllThreeSums) {
    constexpr int BOOTS = 300, RAW_FIRE = 400, RAW_WATER = 403, SET_OF_TWO_STATUS_STONES = 2, CERTAIN = 9'900;
    Save.Chr_SetEqp(0, 3, Save.Item_Add(eItem_Type::Boots, BOOTS, 1));
    Save.Chr_SetEqp(0, 4, Save.Item_Add(eItem_Type::Quartz, RAW_FIRE, 1));
    Save.Chr_SetEqp(0, 5, Save.Item_Add(eItem_Type::Quartz, RAW_WATER, 1));
    // A bonus of 9,900 per cent lifts a rate of 1 to 100, which makes the bat's drop certain,
    // while the dewdrops' rate of 0 stays at 0.
    Set("ENEMY", BAT, {{"drop_rate", 1}});
    Set("ENEMY", DEWDROP, {{"drop_rate", 0}});
    const struct {
        eItemEff m_effect;
        int m_boots, m_set, m_gold, m_exp;
        size_t m_drops;
    } CASES[] = {
        {eItemEff::Gold, 10, 0, 135, 50, 0},      {eItemEff::Gold, 10, 20, 159, 50, 0},
        {eItemEff::Exp, 10, 20, 123, 65, 0},      {eItemEff::Drop, CERTAIN, 0, 123, 50, 1},
        {eItemEff::Drop, 0, CERTAIN, 123, 50, 1},
    };
    for (const auto& c : CASES) {
        SCOPED_TRACE(testing::Message() << "boots " << c.m_boots << ", set " << c.m_set);
        const int effect = static_cast<int>(c.m_effect);
        Set("BOOTS", 0, {{"effect.kind", effect}, {"effect.amount", c.m_boots}});
        Set("QUARTZ_BONUS", SET_OF_TWO_STATUS_STONES, {{"option.effect", effect}, {"option.amount", c.m_set}});
        const BattleRewards rewards = Win();
        EXPECT_EQ(rewards.m_gold, c.m_gold);
        EXPECT_EQ(rewards.m_exps.at(0).m_exp, c.m_exp);
        EXPECT_EQ(rewards.m_drops.size(), c.m_drops);
    }
}

TEST_F(BattleRewardsTest, DropsKeepTheirOrderAndAreListedWithoutRoom) {
    using sDrop = BattleRewards::sDrop;
    EXPECT_FALSE(Win().m_is_bag_full);
    // Fills the stack of wings, so the next wing finds no room.
    Save.Item_Add(eItem_Type::Matl, WING, 9999);
    const BattleRewards rewards = Win();
    // Both dewdrops share one entry with a count of 2. The wing is listed first although its id is
    // higher and it no longer fits.
    EXPECT_THAT(rewards.m_drops, ElementsAre(sDrop{WING, 1}, sDrop{DEW, 2}));
    EXPECT_TRUE(rewards.m_is_bag_full);
}

TEST_F(BattleRewardsTest, ABattleWithoutRewardsStillHasTheAreasDropsAndPoints) {
    Events.ms_EV_EF_ON(ConstantName::FLG_CANCEL_EDIT);
    // Only slot 1 can drop, and it does so for certain, so the result does not depend on luck.
    for (int slot = 0; slot < 5; ++slot) Set("ENC_LIST", MEADOW, {{"item.rate", slot == 1 ? 100 : 0, slot}});
    std::vector<int> points;
    for (int battle = 0; battle < 4; ++battle) {
        const BattleRewards rewards = Win(MEADOW);
        EXPECT_EQ(rewards.m_gold, 0);
        EXPECT_EQ(rewards.m_exps.at(0).m_exp, 0);
        EXPECT_THAT(rewards.m_drops, ElementsAre(BattleRewards::sDrop{CHARM, 1}));
        points.push_back(rewards.m_billPoint);
    }
    // The third victory brings the point, even though these battles pay neither gold nor
    // experience.
    EXPECT_THAT(points, ElementsAre(0, 0, 1, 0));
}

TEST_F(BattleRewardsTest, APointThatNoLongerFitsIsNotShown) {
    // Leaves room for exactly one more point. The third victory takes it, and the sixth, which
    // would bring the next, has to show 0.
    Save.Sys_AddBillPoint(SaveDataManager::BILL_POINT_MAX - 1);
    std::vector<int> points;
    for (int battle = 0; battle < 6; ++battle) points.push_back(Win().m_billPoint);
    EXPECT_THAT(points, ElementsAre(0, 0, 1, 0, 0, 0));
}

TEST_F(BattleRewardsTest, ADungeonRunPaysByLevelAndWithoutGold) {
    Save.Rogue_Setup(false);
    for (int row = 0; row < 10; ++row) Set("EXP", row, {{"need", 100}, {"enemies", 4}, {"battles", 2}});
    const BattleRewards rewards = Win();
    EXPECT_EQ(rewards.m_gold, 0);
    // Each division is cut off: 100 / 8 is 12, three enemies make 36, and 70 % of that is 25.
    // Cutting off only at the end would give 26.
    EXPECT_EQ(rewards.m_exps.at(0).m_exp, 25) << "70 % of three times 100 / 8";
}

TEST_F(BattleRewardsTest, OnlyThoseWhoFoughtLearnAndRise) {
    constexpr int TRIPLE_THRUST = 6, CLEANSING_WIND = 10, LEVEL = 7;
    int exp = 0;
    // Adds up the needs of levels 1 to 6, which is exactly what it takes to reach level 7.
    for (int level = 1; level < LEVEL; ++level) exp += Tables.EXP_GetNextNeedVal(level, 0);
    // The two dewdrops bring 40, so the bat gives the rest and 3 more; those 3 must remain after
    // the rise.
    Set("ENEMY", BAT, {{"exp", exp - 40 + 3}});
    // This character belongs to the party but is not in the battle that Win() sets up, so it must
    // stay at level 1 and learn nothing.
    Save.Chr_SetEntry(1, false);
    const BattleRewards rewards = Win();
    std::vector<int> skills;
    for (const auto [chr_id, skl_id] : rewards.GetLearned()) {
        EXPECT_EQ(chr_id, 0);
        skills.push_back(skl_id);
    }
    // Other skills may be learned on the way to level 7, so only these two are required.
    EXPECT_THAT(skills, testing::IsSupersetOf({TRIPLE_THRUST, CLEANSING_WIND}));

    rewards.GrantExp();
    EXPECT_EQ(Save.Chr_GetLv(0), LEVEL);
    EXPECT_EQ(Save.m_chr_i[0][CHR_I_EXP], 3);
    EXPECT_EQ(Save.Chr_GetLv(1), 1);
}

}  // namespace
