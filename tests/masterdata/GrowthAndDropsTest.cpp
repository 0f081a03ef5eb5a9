/*
 * Checks the arithmetic of growth and drops: experience into levels, levels into statuses and
 * skills, and chances into items that land in the save. Each test overwrites a few cells of the
 * sample game and compares the getters with results worked out by hand. Where chance plays a part,
 * a Draws list supplies the numbers, and an empty list proves that the case is decided without
 * one. A successful drop changes the save itself, so the cases on enemies' drops clear the item's
 * count first.
 */
#include "battle/rules/BattleEnums.h"
#include "masterdata/MasterFixture.h"

using testing::ElementsAre;

namespace {

using GrowthTest = SampleGame;
using DropTest = SampleGame;

TEST_F(GrowthTest, ExperienceCarriesOverUntilTheLastLevel) {
    // Row n holds what level n + 1 needs for the next one, so row 97 is the step from 98 to 99.
    Set("EXP", 0, {{"need", 100}});
    Set("EXP", 1, {{"need", 200}});
    Set("EXP", 97, {{"need", 500}});
    // Character 1 needs 150 for the first step where character 0 needs 100, so 149 stays at level
    // 1 and 151 leaves 1 over.
    Set("CHARA_STATUS", 1, {{"exp", 150}});
    struct Case {
        int Level, Has, Gets, Character, EndLevel, Left;
    };
    // From level 1, 350 pays 100 and 200 and leaves 50 at level 3. The step to 99 takes nothing
    // off: 10 + 700 stays 710, although the row asks for 500.
    for (const Case& c :
         {Case{1, 0, 350, 0, 3, 50}, Case{1, 20, 79, 0, 1, 99}, Case{1, 20, 80, 0, 2, 0}, Case{1, 0, 149, 1, 1, 149},
          Case{1, 0, 151, 1, 2, 1}, Case{98, 10, 700, 0, 99, 710}, Case{99, 5, 0, 0, 99, 5}}) {
        int level = 0, left = 0;
        Tables.EXP_AddProc(c.Level, level, c.Has, c.Gets, left, c.Character);
        EXPECT_THAT(std::pair(level, left), testing::Pair(c.EndLevel, c.Left)) << c.Level << " + " << c.Gets;
    }
    EXPECT_EQ(Tables.EXP_GetNextNeedVal(0, 0), 0);
    EXPECT_EQ(Tables.EXP_GetRoguLikeEnyGuide(200), 1);
}

TEST_F(GrowthTest, StatusesGrowWithTheLevel) {
    const auto grown = [&](int level, int up) {
        std::vector<int> values;
        for (const eGrow_Sts e : {eGrow_Sts::HP, eGrow_Sts::AT, eGrow_Sts::DF, eGrow_Sts::SPD}) {
            values.push_back(Tables.Grow_Value(level, up, e));
        }
        return values;
    };
    // The values fit level * up, raised by 4 % per level for AT and by 1 % for DF, with fractions
    // cut: 7 * 1.04 is 7.28 and gives 7. HP gets nothing at level 1.
    EXPECT_THAT(grown(1, 100), ElementsAre(0, 104, 101, 100));
    EXPECT_THAT(grown(1, 7), ElementsAre(0, 7, 7, 7));
    EXPECT_THAT(grown(10, 5), ElementsAre(90, 70, 55, 50));  // 20 % for each level above the first
    // The third number of a cell is the slot within the column. Slot 1 belongs to AT, and growth
    // row 0 there means no growth.
    Set("CHARA_STATUS", 0, {{"growth", 0, 1}, {"SPD_first", 10}, {"SPD_last", 30}});
    EXPECT_EQ(Tables.Grow_Calc(0, 50, eGrow_Sts::AT), 0);
    // The rate is the gain over the first value: 30 - 10 = 20 spread over 98 steps, of which level
    // 50 has taken 49.
    EXPECT_THAT((std::vector{Tables.Chr_GetSpdRate(0, 1), Tables.Chr_GetSpdRate(0, 50), Tables.Chr_GetSpdRate(0, 99)}),
                ElementsAre(0, 10, 20));
}

TEST_F(GrowthTest, EnemiesOfADungeonFloorGrowToo) {
    Set("GROW.enemies", 0, {{"HP", 5}, {"AT", 5}, {"DF", 5}, {"SPD", 5}});
    for (const int status : {0, 1, 2, 3}) Set("ENEMY", 0, {{"growth.percent", 100, status}});
    std::vector<int> values;
    for (const eChr_Sts e : {eChr_Sts::HP, eChr_Sts::AT, eChr_Sts::DF, eChr_Sts::Spd, eChr_Sts::CR}) {
        values.push_back(Tables.Eny_GetSts(0, e, true, 10));
    }
    // CR doesn't grow: it is the same with and without the dungeon's growth.
    EXPECT_THAT(values, ElementsAre(85, 90, 55, 50, Tables.Eny_GetSts(0, eChr_Sts::CR, false, 10)));
    Set("ENEMY", 0, {{"growth.percent", 50, 0}, {"growth.row", 0, 1}});
    // 50 % of the 85 from above is 42.5, cut to 42.
    EXPECT_EQ(Tables.Eny_GetSts(0, eChr_Sts::HP, true, 10), 42);
    EXPECT_EQ(Tables.Eny_GetSts(0, eChr_Sts::AT, true, 10), 0);
}

TEST_F(GrowthTest, SkillsAreLearnedAndLost) {
    for (const int character : {1, 2}) Save.Chr_SetEntry(character, false);
    EXPECT_TRUE(Tables.ChrSkl_UpdLearn());
    EXPECT_FALSE(Tables.ChrSkl_UpdLearn());
    const auto listed = [&](int character, int level) {
        std::vector<int> skills;
        // The position isn't handed back in, so the tables remember it between calls. A walk has
        // to begin with true, goes on with false and ends at a negative position.
        for (int p = Tables.ChrSkl_GetLearnedP(character, level, true); p >= 0;
             p = Tables.ChrSkl_GetLearnedP(character, level, false)) {
            skills.push_back(Tables.ChrSkl_GetSklID(p));
        }
        return skills;
    };
    EXPECT_THAT(listed(2, 11), testing::Contains(5));
    EXPECT_THAT(listed(2, 12), testing::Not(testing::Contains(5))) << "the stronger dance takes its place";
    EXPECT_THAT(listed(1, 1), ElementsAre(8));
    // Id 630 is row 30 of the materials. Owning it opens a skill, but the list changes only
    // through the next ChrSkl_UpdLearn, which reports true when something was added.
    Save.Item_Add(eItem_Type::Matl, 630, 1);
    EXPECT_TRUE(Tables.ChrSkl_UpdLearn());
    EXPECT_THAT(listed(1, 1), ElementsAre(8, 9)) << "the seed of life teaches another one";

    // This is a walk of the same kind, over what the step from level 2 to 3 teaches: one skill,
    // then -1.
    EXPECT_EQ(Tables.ChrSkl_GetSklID(Tables.ChrSkl_IsLearnLvUp(1, true, 2, 3)), 11);
    EXPECT_EQ(Tables.ChrSkl_IsLearnLvUp(1, false, 2, 3), -1);
    EXPECT_EQ(Tables.ChrSkl_IsLearnLvUp(1, true, 3, 4), -1);
}

TEST_F(DropTest, EnemiesDropByChance) {
    Set("MATERIAL", 0, {{"limit", 99}});
    struct Case {
        int Rate, Shrink, Owned, Min, Max, Bonus;
        std::vector<int> Drawn;
        eEnemyDrop Result;
        int Count;
    };
    using enum eEnemyDrop;
    // Each item owned shrinks the rate again: 50 with two owned is 50 * 0.5 * 0.5 = 12.5, so 11
    // passes and 12 fails. A maximum below the minimum gives the minimum without a draw. A bonus
    // can't lift a rate of 0. With 97 owned, three more still count as a success, though the save
    // stops at 99.
    for (const Case& c : {Case{50, 50, 2, 1, 1, 0, {11}, Success, 1}, Case{50, 50, 2, 1, 1, 0, {12}, RateOut, 0},
                          Case{50, 50, 0, 1, 1, 0, {49}, Success, 1}, Case{100, 100, 0, 2, 1, 0, {}, Success, 2},
                          Case{99, 100, 0, 1, 1, 100, {99}, Success, 1}, Case{0, 100, 0, 1, 1, 500, {}, RateOut, 0},
                          Case{100, 100, 0, 1, 3, 0, {3}, Success, 3}, Case{100, 100, 0, 0, 0, 0, {}, NoItemCnt, 0},
                          Case{100, 100, 97, 3, 3, 0, {}, Success, 3}, Case{100, 100, 99, 1, 1, 0, {}, NoSpace, 1}}) {
        Set("ENEMY", 0,
            {{"drop", 600},
             {"drop_rate", c.Rate},
             {"drop_shrink", c.Shrink},
             {"drop_shrinks", 1},
             {"drop_min", c.Min},
             {"drop_max", c.Max}});
        Save.Item_SetCnt(eItem_Type::Matl, 0, 0);
        if (c.Owned > 0) Save.Item_Add(eItem_Type::Matl, 600, c.Owned);
        int item = 0, count = 0;
        const Draws draws(c.Drawn);
        EXPECT_EQ(Tables.Eny_GetDrop(0, item, count, false, c.Bonus, Save), c.Result) << c.Rate << " " << c.Owned;
        // Item and count are filled in on a failure too: RateOut names the item with a count of 0,
        // and NoSpace even keeps the count that found no room.
        EXPECT_THAT(std::pair(item, count), testing::Pair(600, c.Count));
        const int given = c.Result == Success ? c.Count : 0;
        EXPECT_EQ(Save.Item_GetCnt(eItem_Type::Matl, 0), std::min(99, c.Owned + given));
    }
    int item = 0, count = 0;
    EXPECT_EQ(Tables.Eny_GetDrop(0, item, count, true, 0, Save), NoData) << "enemies leave no passive skills behind";
}

TEST_F(DropTest, TheAlbumNamesWhatEachEnemyDrops) {
    for (int enemy = 0; enemy < Tables.Table("ENEMY").Length(); ++enemy) {
        int item = 0, count = 0;
        // The result is ignored on purpose: the roll may fail, but the item's id is written either
        // way, and that is what the album is compared with.
        Tables.Eny_GetDrop(enemy, item, count, false, 0, Save);
        EXPECT_EQ(Tables.Mnstr_GetDropID_Item(Tables.Eny_GetMonsterID(enemy)), item) << "enemy " << enemy;
    }
}

TEST_F(DropTest, PlacesDropByChanceToo) {
    Set("ENC_LIST", 0, {{"item.id", 600, 0}, {"item.rate", 60, 0}, {"item.min", 2, 0}, {"item.max", 2, 0}});
    int item = 0, count = 0;
    {
        // The block ends these draws before the next list takes over, so each list answers for its
        // own call. 60 isn't below a rate of 60 and fails.
        const Draws draws({60});
        EXPECT_EQ(Tables.Encnt_List_GetDrop(0, 0, item, count, 0, Save), eEnemyDrop::RateOut);
    }
    const Draws none({});
    EXPECT_EQ(Tables.Encnt_List_GetDrop(0, 0, item, count, 100, Save), eEnemyDrop::Success) << "60 % and as much again";
    EXPECT_EQ(Save.Item_GetCnt(eItem_Type::Matl, 0), 2);
    EXPECT_EQ(Tables.Encnt_List_GetDrop(0, 4, item, count, 0, Save), eEnemyDrop::NoData);
}

}  // namespace
