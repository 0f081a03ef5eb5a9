/*
 * Checks how areas, loot and objects of a dungeon floor are drawn from the tables, with the random
 * numbers laid down by the tests. A Draws object supplies these numbers and is kept alive across
 * the call that uses them. Weights fills the list of candidates and Draw picks from it, so a draw
 * depends on the Weights call before it. The tests shrink and overwrite tables first, so that the
 * expected weights can be worked out by hand.
 */
#include "masterdata/MasterFixture.h"

using testing::ElementsAre;

namespace {

class DungeonFloorTest : public SampleGame {
protected:
    /// Weights of all candidates, by row.
    std::vector<int> Weights(int level, int type, bool rare = false) {
        Tables.Rogue_AllocItemID(m_ids, m_rates, m_total, level, type, rare);
        return m_rates;
    }
    // Picks from the lists that the last call of Weights left, so pass the same type as there. The
    // pick may also shorten the lists.
    int Draw(int type, int drawn) {
        const Draws draws({drawn});
        return Tables.Rogue_GetItemID(m_ids, m_rates, m_total, type, 0);
    }
    std::vector<int> m_ids, m_rates;
    int m_total = 0;
};

TEST_F(DungeonFloorTest, AreasAlternateUntilTheLastOne) {
    const auto next = [&](int area, int level, const std::vector<int>& drawn) {
        const Draws draws(drawn);
        return Tables.Rogue_GetAreaID(area, level);
    };
    EXPECT_EQ(next(-1, 1, {3}), 3);
    // Area 2 was the last one, so a drawn 2 leads past it to 3.
    EXPECT_EQ(next(2, 6, {2}), 3) << "not the same again";
    EXPECT_EQ(next(2, 46, {}), LoadDataManager::ROGUE_AREA_LAST);
    Tables.Table("FLOOR.areas").Resize(1);
    EXPECT_EQ(next(0, 6, {}), 0) << "there is no other one";
}

TEST_F(DungeonFloorTest, LootDependsOnTheFloor) {
    Tables.Table("FLOOR.weapons").Resize(2);
    Set("FLOOR.weapons", 0, {{"id", 4}, {"rate", 2}, {"from", 10}, {"to", 20}});
    // With normal at 0, this row is a candidate only when rare loot is asked for.
    Set("FLOOR.weapons", 1, {{"id", 5}, {"rate", 1}, {"normal", 0}});
    Tables.Table("FLOOR.materials").Resize(3);
    for (int trend = 0; trend < 3; ++trend) {
        Set("FLOOR.materials", trend, {{"id", trend}, {"rate", 3}, {"trend", trend}});
    }
    constexpr int WEAPONS = LoadDataManager::ROGUE_ITEM_TYPE_WPN, MATERIALS = LoadDataManager::ROGUE_ITEM_TYPE_MAT;
    // Below its first floor the weapon stays in the list with weight 0. From floor 10 to 20 its
    // rate of 2 weighs 2000.
    EXPECT_THAT(Weights(9, WEAPONS), ElementsAre(0));
    EXPECT_THAT(Weights(10, WEAPONS), ElementsAre(2000));
    EXPECT_THAT(Weights(20, WEAPONS, true), ElementsAre(2000, 1000));
    // All three have rate 3, so 3000 is the full weight. The trend 2 rises from 60 on floor 1 to
    // 600 on floor 10, while trend 0 falls to 300.
    EXPECT_THAT(Weights(1, MATERIALS), ElementsAre(3000, 3000, 60));
    EXPECT_THAT(Weights(10, MATERIALS), ElementsAre(300, 3000, 600));
    // Uses the weights 300, 3000 and 600 from the line before: 0 to 299 belong to material 0, so
    // 300 is the first number for material 1.
    EXPECT_EQ(Draw(MATERIALS, 300), 1);
}

TEST_F(DungeonFloorTest, WhatThePartyHasDoesNotComeAgain) {
    constexpr int ARMOUR = LoadDataManager::ROGUE_ITEM_TYPE_ARMR, PASSIVES = LoadDataManager::ROGUE_ITEM_TYPE_SKL,
                  ALLIES = LoadDataManager::ROGUE_ITEM_TYPE_ALY;
    Tables.Table("FLOOR.armour").Resize(2);
    for (const int row : {0, 1}) Set("FLOOR.armour", row, {{"id", row + 1}, {"rate", 3 - 2 * row}});
    EXPECT_THAT(Weights(1, ARMOUR, true), ElementsAre(3000, 1000));
    // Item 101 is armour 1, so only armour 2 with its 1000 remains.
    Save.Item_Add(eItem_Type::Armr, 101, 1);
    EXPECT_THAT(Weights(1, ARMOUR, true), ElementsAre(1000));
    EXPECT_EQ(Draw(ARMOUR, 0), 2);

    EXPECT_THAT(Weights(1, ALLIES), ElementsAre(1000, 1000));
    Save.Chr_SetEntry(2, true);
    EXPECT_THAT(Weights(1, ALLIES), ElementsAre(1000));
    EXPECT_EQ(Draw(ALLIES, 999), 3);

    const size_t passives = Weights(1, PASSIVES).size();
    const int first = Draw(PASSIVES, 0);
    // Drawing a passive skill takes it out of the list, so the same number drawn again, without a
    // new call of Weights, gives another one.
    EXPECT_EQ(m_ids.size(), passives - 1);
    EXPECT_NE(Draw(PASSIVES, 0), first) << "nobody learns the same one twice";
    Tables.Table("FLOOR.jobs").Resize(0);
    Weights(1, LoadDataManager::ROGUE_ITEM_TYPE_JOB);
    EXPECT_EQ(Tables.Rogue_GetItemID(m_ids, m_rates, m_total, LoadDataManager::ROGUE_ITEM_TYPE_JOB, 0), -1);
}

TEST_F(DungeonFloorTest, ObjectsAndTheirLootAreRolled) {
    Set("FLOOR.objects", 0, {{"rate", 20}, {"min", 1}, {"max", 3}});
    const auto objects = [&](bool always, int factor, const std::vector<int>& drawn) {
        const Draws draws(drawn);
        return Tables.Rogue_GetObjCreateLength(0, always, factor);
    };
    // A rate of 20 times the factor 2 makes 40: a drawn 39 succeeds and 40 fails. The second
    // number is then the count, between 1 and 3.
    EXPECT_EQ(objects(false, 2, {39, 2}), 2);
    EXPECT_EQ(objects(false, 2, {40}), 0);
    EXPECT_EQ(objects(true, 0, {99, 1}), 1);

    Tables.Table("FLOOR.loot").Resize(4);
    // The weights are 0, 5, 0 and 5, so the numbers 0 to 4 give kind 1 and 5 to 9 give kind 3.
    for (int kind = 0; kind < 4; ++kind) Set("FLOOR.loot", kind, {{"weight", kind % 2 * 5}});
    const auto loot = [&](int kind, int level) {
        const Draws draws({kind, level});
        return Tables.Rogue_GetItemType();
    };
    // The tens of each result are the kind and the units the level: 29 gives level 0 and 30 level
    // 1, 93 gives 4 and 94 gives 5.
    EXPECT_THAT((std::vector{loot(0, 29), loot(4, 30), loot(5, 93), loot(9, 94)}), ElementsAre(10, 11, 34, 35));
}

}  // namespace
