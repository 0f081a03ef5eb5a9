/*
 * Checks what characters get from their gear and how the stock of items behaves, using tables
 * small enough to work out by hand. Status tests fill rows, put gear on through Chr_SetEqp and
 * compare Chr_Sts_GetVal with the sum. Stock tests go through Item_Add, Item_Sub and Item_Release,
 * where weapons are counted by row while quartz have a record for each piece. The last test starts
 * the game over, with and without carrying things along.
 */
#include <gmock/gmock.h>

#include <climits>

#include "app/base/Util_Game.h"
#include "savedata/SaveFixture.h"

namespace {

using enum eItem_Type;
using eEff = Util_Game::eItemEff;

int Val(eEff _e) { return static_cast<int>(_e); }

}  // namespace

class SaveGearTest : public SaveFixture {
protected:
    // Returns the record of the new piece, which Chr_SetEqp and the level and EXP calls take
    // instead of the table row. A new piece has level 1, so _lv - 1 levels are added.
    int AddQuartz(int _row, int _lv = 1) {
        const int p = save_m.Item_Add(eItem_Type::Quartz, 400 + _row, 1);
        save_m.Item_AddLevel(eItem_Type::Quartz, p, _lv - 1);
        return p;
    }
    // AT with gear. Fields set in _eqp stand in for what is worn, and the rest stays as it is.
    int At(const sEqpSet& _eqp = {}) { return save_m.Chr_Sts_GetVal(CHR, eChr_Sts::AT, true, _eqp); }
    static constexpr int CHR = 1;
};

TEST_F(SaveGearTest, StatusAddsUpLevelGearMaterialsAndBonus) {
    load_m.Table("GROW.characters").Resize(1);
    Row("GROW.characters", 0, {{"AT", 2}, {"HP", 2}});
    Row("CHARA_STATUS", CHR, {{"HP", 300}, {"AT", 100}, {"growth", 1, 0}, {"growth", 1, 1}});
    Row("WEAPON", 6, {{"value", 30}});
    Row("WEAPON", 7, {{"value", 50}});
    Row("RING", 2,
        {{"effect.kind", Val(eEff::AT), 0},
         {"effect.amount", 5, 0},
         {"effect.kind", Val(eEff::AT_Rate), 1},
         {"effect.amount", 10, 1}});
    Row("QUARTZ", 3,
        {{"effect.kind", Val(eEff::AT)}, {"effect.amount", 2}, {"growth", 0}, {"level", 5}, {"element", 3}});
    load_m.Table("QUARTZ_GROW").Resize(1);
    // One step for each level above the first: step 0 gives 3 at level 2, step 1 gives 4 at level
    // 3. Step 2 isn't reached by the level 3 piece below.
    for (int step = 0; step < 3; ++step) {
        Row("QUARTZ_GROW", 0, {{"step.effect", Val(eEff::AT), step}, {"step.amount", 3 + step, step}});
    }
    load_m.Table("QUARTZ_BONUS").Resize(1);
    Row("QUARTZ_BONUS", 0,
        {{"option.effect", Val(eEff::AT_Rate)},
         {"option.amount", 10},
         {"condition.what", 1},
         {"condition.value", 3},
         {"condition.need", 1}});
    Row("MATERIAL", 4, {{"effect", Val(eEff::AT)}, {"amount", 1}});

    save_m.m_chr_sh[CHR][CHR_SH_LV] = 10;
    EXPECT_EQ(At(), 128);
    // The weapon's value joins the level's own AT before rates apply: 128 + 30 = 158.
    save_m.Chr_SetEqp(CHR, 0, 6);
    save_m.Item_SetCnt(Wpn, 6, 1);
    save_m.Item_Add(Wpn, 6, 1);
    EXPECT_EQ(At(), 158);
    // Ring IDs start at 200, so this is row 2. Its rate of 10 raises the 158, its flat 5 is added
    // afterwards unraised, and the fraction is dropped.
    save_m.Item_Add(Ring, 202, 1);
    save_m.Chr_SetEqp(CHR, 2, 2);
    EXPECT_EQ(At(), 178);  // 5 + 158 * 1.1 = 178.8
    // Asking for two pieces of element 3 keeps the bonus out at first, so the quartz's own 9 shows
    // alone.
    load_m.Table("QUARTZ_BONUS").Set(0, "condition.need", 2);
    save_m.Chr_SetEqp(CHR, 4, AddQuartz(3, 3));
    EXPECT_EQ(At(), 187);  // and 2 + 3 + 4
    // One piece is enough now, and the bonus rate adds to the ring's: 10 + 10 = 20, not 1.1 * 1.1.
    load_m.Table("QUARTZ_BONUS").Set(0, "condition.need", 1);
    EXPECT_EQ(At(), 203);  // 14 + 158 * 1.2
    save_m.Item_Add(Matl, 604, 2);
    EXPECT_EQ(At(), 203) << "materials count from the next battle or menu on";
    // Material effects are kept as a sum that is renewed on request. Two pieces of amount 1 make
    // the flat part 14 + 2 = 16.
    save_m.ItemEff_SetNeedUpd();
    EXPECT_EQ(At(), 205);

    EXPECT_EQ(save_m.Chr_Sts_GetVal(CHR, eChr_Sts::AT, false), 128);
    // The gear's whole share: 205 - 128 = 77.
    EXPECT_EQ(save_m.Chr_Sts_GetEqp_Val(CHR, eChr_Sts::AT), 77);
    int own = 0;
    // With true the call answers the rates, 10 + 10, and with false the flat amounts, 5 + 9 + 2.
    // The weapon's 30 comes back apart from both, in own.
    EXPECT_EQ(save_m.Chr_Sts_GetEqp_Add(CHR, eChr_Sts::AT, true, own), 20);
    EXPECT_EQ(save_m.Chr_Sts_GetEqp_Add(CHR, eChr_Sts::AT, false, own), 16);
    EXPECT_EQ(own, 30);

    // Previews
    save_m.Item_Add(Wpn, 7, 1);
    EXPECT_EQ(At({.m_wpn = 7}), 229);                   // 16 + 178 * 1.2
    // Without the ring, its flat 5 and its rate of 10 both go, which leaves 9 + 2 = 11 and the
    // bonus rate.
    EXPECT_EQ(At({.m_ring = sEqpSet::EQP_NONE}), 184);  // 11 + 158 * 1.1
    // Taking off the one quartz ends the bonus too, so the ring's 5 and the materials' 2 remain
    // beside the ring's rate. The call also writes to the array: the last three places go in as -1
    // and come out as -9999.
    std::array<int, 5> quartzes = {sEqpSet::EQP_NONE, -1, -1, -1, -1};
    EXPECT_EQ(At({.m_quartzes = &quartzes}), 180);  // 7 + 158 * 1.1
    EXPECT_THAT(quartzes, testing::ElementsAre(9999, -1, -9999, -9999, -9999));
    // Weapon row 7 without a record, so without socketed quartz: 7 + 178 * 1.1
    EXPECT_EQ(At({.m_data_only = true, .m_data_p = 7}), 202);
    // Previews must leave the worn gear and its status as they were.
    EXPECT_EQ(At(), 205);
}

TEST_F(SaveGearTest, StatusHasLimits) {
    Row("CHARA_STATUS", CHR, {{"CR", 99}, {"AT", 100}});
    Row("RING", 0,
        {{"effect.kind", Val(eEff::CR), 0},
         {"effect.amount", 20, 0},
         {"effect.kind", Val(eEff::AT_Rate), 1},
         {"effect.amount", -200, 1}});
    save_m.Item_Add(Ring, 200, 1);
    save_m.Chr_SetEqp(CHR, 2, 0);
    // 99 + 20 = 119 is cut to 100. Below, a rate of -200 would turn AT 100 into -100, which is
    // raised to 0.
    EXPECT_EQ(save_m.Chr_Sts_GetVal(CHR, eChr_Sts::CR), 100);
    EXPECT_EQ(At(), 0);
}

TEST_F(SaveGearTest, LifeGrowsWithThePresentLevel) {
    load_m.Table("GROW.characters").Resize(1);
    load_m.Table("CONSTANT").Resize(20);
    Row("CONSTANT", 0, {{"a", 10}, {"c", 1}});
    Row("GROW.characters", 0, {{"HP", 2}});
    Row("CHARA_STATUS", CHR, {{"HP", 300}, {"growth", 1, 0}});
    save_m.m_chr_sh[CHR][CHR_SH_LV] = 10;
    const int phy = save_m.Chr_Sts_GetVal(CHR, eChr_Sts::Phy);
    EXPECT_GT(phy, 0);
    EXPECT_EQ(save_m.Chr_Sts_GetVal(CHR, eChr_Sts::HP), 300 + phy);
    // The last argument changes nothing here: life is still 300 plus the Phy worked out at level
    // 10.
    EXPECT_EQ(save_m.Chr_Sts_GetVal(CHR, eChr_Sts::HP, true, {}, 1), 300 + phy);
}

TEST_F(SaveGearTest, AllyGetsEveryEffectOfRingBootsAndQuartz) {
    Row("WEAPON", 1, {{"value", 3}});
    Row("BOOTS", 1, {{"effect.kind", Val(eEff::Blood)}, {"effect.type", 4}, {"effect.amount", 7}});
    save_m.Item_Add(Wpn, 1, 1);
    save_m.Item_Add(Boots, 301, 1);
    save_m.Chr_SetEqp(CHR, 0, 1);
    save_m.Chr_SetEqp(CHR, 3, 1);
    std::vector<std::array<int, 3>> found;
    save_m.ItemEff_AddEqp(CHR, [&](eEff eff, int type, int val) {
        if (val != 0) found.push_back({Val(eff), type, val});
    });
    // The weapon's value of 3 isn't reported as an effect, so the boots' entry stands alone.
    // Asking for type -1 below finds it although its type is 4.
    EXPECT_THAT(found, testing::ElementsAre(std::array{Val(eEff::Blood), 4, 7}));
    EXPECT_EQ(save_m.ItemEff_GetEqpVal(CHR, eEff::Blood, -1), 7);
}

TEST_F(SaveGearTest, StacksStopAtTheirLimit) {
    // Item_Add answers the row, or -1 if not everything fitted, and even then the stack is filled:
    // 97 + 5 gives -1 and 99. Taking away too much stops at 0 and still answers the row. INT_MAX
    // and INT_MIN make sure that neither a sum nor a change of sign overflows.
    const struct {
        int m_held, m_add, m_answer, m_cnt;
    } CASES[] = {
        {97, 2, 5, 99}, {97, 5, -1, 99}, {5, -2, 5, 3}, {5, -9, 5, 0}, {5, INT_MAX, -1, 99}, {0, INT_MIN, 5, 0},
    };
    for (const auto& c : CASES) {
        save_m.Item_SetCnt(Wpn, 5, c.m_held);
        EXPECT_EQ(save_m.Item_Add(Wpn, 5, c.m_add), c.m_answer) << c.m_add;
        EXPECT_EQ(save_m.Item_GetCnt(Wpn, 5), c.m_cnt) << c.m_add;
    }
    save_m.Item_SetCnt(Matl, 5, 3);
    EXPECT_TRUE(save_m.Item_GetNewFlg(Matl, 5));
    // Letting one of the three go also ends their being new.
    save_m.Item_Release(Matl, 5, 1);
    EXPECT_FALSE(save_m.Item_GetNewFlg(Matl, 5));
    // Item_Sub takes the item ID, 605, where the calls around it take row 5. Asking for more than
    // is left empties the stack.
    save_m.Item_Sub(Matl, 605, 5);
    EXPECT_FALSE(save_m.Item_IsHave(Matl, 5));
    EXPECT_EQ(save_m.Item_Add(static_cast<eItem_Type>(9), 5, 1), -1);
}

TEST_F(SaveGearTest, QuartzAreSinglePieces) {
    Row("QUARTZ", 0, {{"limit", 2}, {"locked", 1}});
    Row("QUARTZ", 1, {{"limit", 999}});
    // The row's limit lets two of the three in, and they take records 0 and 1. ADD_LIMIT therefore
    // doesn't mean that nothing was added.
    EXPECT_EQ(save_m.Item_Add(Quartz, 400, 3), SaveDataManager::ADD_LIMIT);
    EXPECT_EQ(save_m.Item_GetCnt(Quartz, 0), 2);
    EXPECT_TRUE(save_m.Item_IsLock(Quartz, 1));
    EXPECT_EQ(save_m.Item_GetTakeID(Quartz, 1), 1);

    // A freed record passes on neither its lock nor its wearer.
    save_m.Chr_SetEqp(CHR, 4, 1);
    EXPECT_EQ(save_m.Item_GetEqpUserID(Quartz, 1), CHR);
    save_m.Item_Release(Quartz, 1, 1);
    // The answer is the record used, here the one just freed.
    EXPECT_EQ(save_m.Item_Add(Quartz, 401, 1), 1);
    EXPECT_FALSE(save_m.Item_IsLock(Quartz, 1));
    EXPECT_EQ(save_m.Item_GetEqpUserID(Quartz, 1), -1);

    EXPECT_TRUE(save_m.Item_IsFreeSpace(Quartz, 99, -1));
    // Two pieces are held already. The row's limit of 999 would allow 499 more, so it is the room
    // for records that runs out, and what fits is still added.
    EXPECT_EQ(save_m.Item_Add(Quartz, 401, 499), SaveDataManager::ADD_NO_ROOM);
    EXPECT_EQ(save_m.Item_CalcFreeSpace(Quartz, 401), 0);
    save_m.Item_Sub(Quartz, 401, 498);
    EXPECT_EQ(save_m.Item_CalcFillSpace(Quartz, 401), 2);
}

TEST_F(SaveGearTest, FeedingRaisesQuartzLevelByLevel) {
    Row("QUARTZ", 0, {{"level", 3}, {"need_exp", 200}});
    // Going from level 1 to 3 needs 200 in all, 100 for each level. So 150 gives level 2 with 50
    // left over, and whatever exceeds 200 is dropped, INT_MAX included. Each case feeds a new
    // piece, so no EXP carries over.
    const struct {
        int m_exp, m_level, m_left, m_all;
    } CASES[] = {{99, 1, 99, 99}, {150, 2, 50, 150}, {250, 3, 0, 200}, {INT_MAX, 3, 0, 200}};
    for (const auto& c : CASES) {
        const int p = AddQuartz(0);
        save_m.Item_GiveEXP(eItem_Type::Quartz, p, c.m_exp);
        EXPECT_EQ(save_m.Item_GetLevel(eItem_Type::Quartz, p), c.m_level) << c.m_exp;
        EXPECT_EQ(save_m.Item_GetEXP(eItem_Type::Quartz, p, false), c.m_left) << c.m_exp;
        EXPECT_EQ(save_m.Item_GetEXP(eItem_Type::Quartz, p, true), c.m_all) << c.m_exp;
    }
}

TEST_F(SaveGearTest, PassiveSkillsAreRememberedAsHeld) {
    EXPECT_FALSE(save_m.Item_IsHave(Psv, 0));
    save_m.Item_Add(Psv, 0, 1);
    EXPECT_TRUE(save_m.Item_IsHave(Psv, 0));
    EXPECT_FALSE(save_m.Item_IsHave(Psv, 1));
    // Row -1 stands for no item and has to give 0.
    EXPECT_EQ(save_m.Item_GetLeft(Psv, -1), 0);
    EXPECT_FALSE(save_m.Item_IsHaveCntLimitOver(Psv, 0));
}

TEST_F(SaveGearTest, LeftAreThoseNobodyWears) {
    save_m.Item_Add(Wpn, 9, 3);
    save_m.Chr_SetEqp(1, 0, 9);
    save_m.Chr_SetEqp(2, 0, 9);
    // Three held less two worn. Character 2 counts as a wearer without having joined.
    EXPECT_EQ(save_m.Item_GetLeft(Wpn, 9), 1);
    save_m.Chr_SetEntry(1, false);
    save_m.Item_Add(Wpn, 8, 1);
    save_m.Item_Sub(Wpn, 9, 3);  // as a script does that takes the old one away first
    // The swap works although no weapon 9 is in stock any more, and it uses up the single weapon
    // 8.
    save_m.Chr_EqpSwap(1, 0, 9, 8);
    EXPECT_EQ(save_m.Chr_Eqp_GetWpn(1), 8);
    save_m.Chr_EqpSwap(2, 0, 9, 8);
    EXPECT_EQ(save_m.m_chr_sh[2][CHR_SH_EQUIP_WPN], 9) << "never joined, and none is left";

    // Whoever leaves takes his own piece along, and no other.
    save_m.Item_Add(Wpn, 8, 1);
    // Two of weapon 8 are held, one of them worn by character 1. He takes that one, so 2 - 1 = 1
    // stays.
    save_m.Chr_Release(1, false, true, false);
    EXPECT_EQ(save_m.Item_GetCnt(Wpn, 8), 1);
    EXPECT_EQ(save_m.Chr_Eqp_GetWpn(1), -1);
}

TEST_F(SaveGearTest, NewGameAndCarryOver) {
    // Comes from the fixture's CHARA_STATUS row 0: level 3, weapon 5 and armour ID 103, which is
    // row 3.
    EXPECT_TRUE(evt_m.CheckFlg(1));
    EXPECT_EQ(save_m.Party_GetChrIDSpecPos(0), 0);
    EXPECT_EQ(save_m.Chr_GetLv(0), 3);
    EXPECT_EQ(save_m.Chr_Eqp_GetWpn(0), 5);
    EXPECT_EQ(save_m.Chr_Eqp_GetArmr(0), 3);

    save_m.User_AddGold(50);
    save_m.m_chr_sh[0][CHR_SH_LV] = 40;
    save_m.Mnstr_SetRelease(3);
    save_m.Achv_UpdEny(1, 1);
    // Each pair lies on both sides of a border: carrying over drops weapon 10 and material 28 but
    // keeps weapon 11 and material 29.
    for (const int row : {10, 11}) save_m.Item_Add(Wpn, row, 1);
    for (const int row : {28, 29}) save_m.Item_Add(Matl, 600 + row, 1);
    save_m.Priv_Initialize(true);
    save_m.Priv_FirstPlaySetup(false);
    EXPECT_EQ(save_m.User_GetGold(), 50);
    // The second setup must not put a carried character back to the table's level 3.
    EXPECT_EQ(save_m.Chr_GetLv(0), 40);
    EXPECT_TRUE(save_m.Mnstr_IsRelease(3));
    EXPECT_EQ(save_m.Achv_GetEnyIndex(1), -1);
    EXPECT_FALSE(save_m.Item_IsHave(Wpn, 10) || save_m.Item_IsHave(Matl, 28));
    EXPECT_TRUE(save_m.Item_IsHave(Wpn, 11) && save_m.Item_IsHave(Matl, 29));

    // Without carry-over the gold goes, but the total ever earned stays. The level is 0 and not 3
    // because Priv_FirstPlaySetup isn't called this time.
    save_m.Priv_Initialize(false);
    EXPECT_EQ(save_m.User_GetGold(), 0);
    EXPECT_EQ(save_m.User_GetTotalGold(), 50);
    EXPECT_EQ(save_m.Chr_GetLv(0), 0);
    EXPECT_FALSE(save_m.Mnstr_IsRelease(3) || save_m.Item_IsHave(Wpn, 11));
}
