/*
 * Checks what items turn into for the player: bonuses for quartzes worn together, summed effects,
 * lines of text, the lists of a shop and the boxes of the gacha. Some getters take one id that
 * covers the kinds of items, others a kind and a row, and the tests move between the two. Cells
 * changed within a test stay changed for its later expectations, so their order matters.
 */
#include "masterdata/MasterFixture.h"
#include "masterdata/eItemEff_Ext.h"

using testing::ElementsAre;
using testing::IsEmpty;
using Util_Game::eItemEff;

namespace {

using QuartzBonusTest = SampleGame;
using ItemTextTest = SampleGame;
using GachaTableTest = SampleGame;

TEST_F(QuartzBonusTest, OfEachKindTheBestRankCounts) {
    std::vector<int> worn;
    // Places 0 and 1 are two quartzes of the same id. What Item_Add returns is kept, because the
    // bonuses are looked up by that and not by the id.
    for (const int id : {400, 400, 401, 403, 407}) worn.push_back(Save.Item_Add(eItem_Type::Quartz, id, 1));
    const auto bonuses = [&](std::vector<int> places) {
        // The search gets five places, and those that the test doesn't fill hold ITEM_NONE.
        std::vector<int> quartzes(5, LoadDataManager::ITEM_NONE);
        std::ranges::transform(places, quartzes.begin(), [&](int p) { return worn[static_cast<size_t>(p)]; });
        return Tables.QuartzBonus_FindBonus(quartzes);
    };
    EXPECT_THAT(bonuses({}), IsEmpty());
    EXPECT_THAT(bonuses({0}), IsEmpty());
    EXPECT_THAT(bonuses({0, 2}), ElementsAre(0, 2)) << "two of fire, two for the status";
    // The third quartz of fire brings row 1, which pushes out row 0 of the same kind. Rows 2 and 3
    // are of other kinds and stand beside it.
    EXPECT_THAT(bonuses({0, 1, 2}), ElementsAre(1, 2, 3)) << "three of fire, and two that monsters left";
    // The album number decides the order.
    Set("QUARTZ_BONUS", 1, {{"album", 9}});
    // The same three rows as before; only row 1 moves to the end with its album number of 9.
    EXPECT_THAT(bonuses({0, 1, 2}), ElementsAre(2, 3, 1));
    // Rows 0 and 1 now have the same rank, so the earlier row wins and row 1 drops out.
    Set("QUARTZ_BONUS", 0, {{"rank", 2}});
    EXPECT_THAT(bonuses({0, 1, 2}), ElementsAre(0, 2, 3)) << "of equal ranks the first";
    Set("QUARTZ_BONUS", 2, {{"condition.what", 3, 0}});
    EXPECT_THAT(bonuses({0, 1}), ElementsAre(0, 3)) << "a condition that nobody knows never holds";
}

TEST_F(QuartzBonusTest, GrowthAndBonusesAddUpByKindAndType) {
    // The effects of the levels from 0 up to the given one are added. Level 0 alone gives 1, and
    // -1 stands before the first level and gives 0.
    EXPECT_EQ(Tables.ItemGrow_GetItemEff(0, 8, eItemEff::AT, 0), 1 + 2 + 3 + 3 + 4 + 4);
    EXPECT_EQ(Tables.ItemGrow_GetItemEff(0, 0, eItemEff::AT, 0), 1);
    EXPECT_EQ(Tables.ItemGrow_GetItemEff(0, -1, eItemEff::AT, 0), 0);
    EXPECT_EQ(Tables.ItemGrow_GetItemEff(2, 8, eItemEff::Skl_Power_Up_Elem, 3), 6);
    // The type has to match for an effect that is bound to an element: type 3 gives 6, type 2
    // nothing. AT ignores it, which is why type 5 still finds its 14 below.
    EXPECT_EQ(Tables.ItemGrow_GetItemEff(2, 8, eItemEff::Skl_Power_Up_Elem, 2), 0);
    EXPECT_EQ(Tables.QuartzBonus_GetItemEff(1, eItemEff::AT, 5), 14);
    EXPECT_EQ(Tables.QuartzBonus_GetItemEff(1, eItemEff::Skl_Power_Up_Elem, 3), 10);
}

TEST_F(ItemTextTest, EffectsReadAsLines) {
    struct Case {
        eItemEff Kind;
        int Type, Amount;
        const char16_t *Line, *Name, *ShortName, *SortName;
    };
    // The four texts come from separate lookups and may be missing one by one: Blood has a line
    // and a sort name but no name. The type chooses the wording, as -1 does for harmful effects or
    // 3 for fire, while the sort name knows only the kind. The unknown kind 28 gives an empty sort
    // name, None the word for nothing.
    for (const Case& c : {
             Case{eItemEff::AT, 0, 5, u"攻撃力 +5", u"攻撃力", u"攻撃力", u"攻撃力"},
             Case{eItemEff::AT, 0, -5, u"攻撃力 -5", u"攻撃力", u"攻撃力", u"攻撃力"},
             Case{eItemEff::HP_Rate, 0, 7, u"最大HP +7%", u"最大HP", u"最大HP", u"最大HP%"},
             Case{eItemEff::Skl_Consume_SP_Down, 0, -3, u"消費SP --3", u"消費SP減少", u"消費SP減少", u"消費SP"},
             Case{eItemEff::Blood, 0, 4, u"吸血 +4%", u"なし", u"なし", u"吸血"},
             Case{eItemEff::None, 0, 0, u"なし", u"なし", u"なし", u"なし"},
             Case{eItemEff::None_1, 0, 4, u"", u"なし", u"なし", u"なし"},
             Case{static_cast<eItemEff>(28), 0, 4, u"", u"なし", u"なし", u""},
             Case{eItemEff::Elem_Rst, 3, -8, u"火耐性 -8%", u"火耐性", u"火耐性", u"属性耐性"},
             Case{eItemEff::Skl_Buf_Turn_Add, 0, 1, u"状態効果の付与ターン数 +1", u"状態効果の付与ターン数増加",
                  u"全状態効果", u"付与ターン数増加"},
             Case{eItemEff::Skl_Buf_Turn_Add, -1, 1, u"マイナス効果の付与ターン数 +1",
                  u"マイナス効果の付与ターン数増加", u"マイナス効果", u"付与ターン数増加"},
             Case{eItemEff::Skl_Power_Up_Range_Rate, 1, 5, u"全体攻撃スキルの威力 +5%", u"全体攻撃スキルの威力増加",
                  u"全体攻撃威力", u"範囲攻撃威力増加%"},
         }) {
        EXPECT_EQ(eItemEff_Ext::GetEqpText(c.Kind, c.Type, c.Amount), c.Line);
        EXPECT_EQ(eItemEff_Ext::GetName(c.Kind, c.Type), c.Name);
        EXPECT_EQ(eItemEff_Ext::GetShortName(c.Kind, c.Type), c.ShortName);
        EXPECT_EQ(eItemEff_Ext::GetSortName(c.Kind), c.SortName);
    }
    // The type counts only where it tells effects apart: AT is AT with either type, but
    // resistances to two elements are different effects.
    EXPECT_TRUE(eItemEff_Ext::IsEqual(eItemEff::AT, 1, eItemEff::AT, 2));
    EXPECT_FALSE(eItemEff_Ext::IsEqual(eItemEff::Elem_Rst, 1, eItemEff::Elem_Rst, 2));
}

TEST_F(ItemTextTest, OneIdNamesEveryKindOfItem) {
    // An id is the first id of its kind plus the row: 514 is 400 + 114 and 632 is 600 + 32.
    // Quartzes run past 499, so the hundreds digit alone doesn't tell the kind.
    for (const auto& [table, row, id] : {std::tuple("WEAPON", 8, 8),
                                         {"ARMOR", 2, 102},
                                         {"RING", 2, 202},
                                         {"BOOTS", 2, 302},
                                         {"QUARTZ", 114, 514},
                                         {"MATERIAL", 32, 632}}) {
        Tables.Table(table).Set(row, "name", u"A");
        EXPECT_EQ(Tables.Item_GetName(id), u"A");
    }
    EXPECT_EQ(Tables.Item_GetName(-1), u"");
    EXPECT_EQ(Tables.Item_GetName(LoadDataManager::ITEM_NONE), u"");

    EXPECT_EQ(Tables.Item_GetEff_Text(eItem_Type::Ring, 2, 1), u"防御力 -5");
    EXPECT_EQ(Tables.Item_GetVal(eItem_Type::Matl, 0), 0);
    // Without a passive skill the name is the word for nothing, but the text is empty.
    EXPECT_EQ(Tables.Armr_GetPsvName(0), u"なし");
    EXPECT_EQ(Tables.Armr_GetPsvText(0), u"");
    EXPECT_EQ(Tables.Armr_GetPsvName(2), Tables.Psv_GetName(Tables.Armr_GetPsvID(2)));
    EXPECT_EQ(Tables.Wpn_GetElem(8), Util_Game::eElem::Fire);
    EXPECT_EQ(Tables.Quartz_GetSkillID(2, 0), 5);
    EXPECT_EQ(Tables.Quartz_GetSkillID(0, 0), -1) << "it raises a status";
}

TEST_F(ItemTextTest, ShopsSellByKind) {
    // The shop's number is the slot within the column "sold".
    constexpr int NEW_SHOP = 15;
    const auto sell = [&](int row, int item) { Set("SHOP", row, {{"item", item}, {"sold", 1, NEW_SHOP}}); };
    sell(0, 3);
    sell(1, 600);
    sell(2, 1);
    std::vector<int> ids;
    Tables.Shop_GetItemIDs(NEW_SHOP, eItem_Type::Wpn, ids);
    // The order is that of the rows in SHOP, not of the ids.
    EXPECT_THAT(ids, ElementsAre(3, 1));
    Tables.Shop_GetItemIDs(NEW_SHOP, eItem_Type::Matl, ids);
    EXPECT_THAT(ids, ElementsAre(3, 1, 600)) << "behind those that are there";
    EXPECT_FALSE(Tables.Shop_CheckItemIDs(NEW_SHOP, eItem_Type::Quartz));
    sell(3, 400);
    EXPECT_TRUE(Tables.Shop_CheckItemIDs(NEW_SHOP, eItem_Type::Quartz));
}

TEST_F(GachaTableTest, ABoxComesAgainOnlyWhereItMay) {
    int of_all_ranks = 0;
    for (int rank = 1; rank <= 5; ++rank) of_all_ranks += Tables.Gacha_GetRankStock(0, rank);
    // The stock of a box is the sum over its ranks 1 to 5, and a box that doesn't exist has 0.
    EXPECT_EQ(Tables.Gacha_GetStock(0), of_all_ranks);
    EXPECT_GE(of_all_ranks, 11) << "the large draw";
    EXPECT_EQ(Tables.Gacha_GetItem_ID(0, 99), -1);
    EXPECT_EQ(Tables.Gacha_GetStock(9), 0);

    Set("GACHA_TBL", 0, {{"again", 0}});
    Set("GACHA_TBL", 1, {{"again", 1}, {"flag", 0}});
    const auto next = [&](bool not_the_same, int now, const std::vector<int>& drawn) {
        const Draws draws(drawn);
        return Tables.GachaTbl_GetRandomTbl(not_the_same, now);
    };
    EXPECT_EQ(next(false, -1, {0}), 0);
    // Row 0 may not come again once it has appeared, so the same draw of 0 now lands on row 1.
    Save.GachaTbl_AddAppearance(0);
    EXPECT_EQ(next(false, 1, {0}), 1);
    // Row 0 is used up and row 1 is the current one, so nothing is left to choose from and no
    // number is drawn.
    EXPECT_EQ(next(true, 1, {}), -1) << "none is left";
}

}  // namespace
