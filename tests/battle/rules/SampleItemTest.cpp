/*
 * Puts every named item of every kind to the test, one at a time, by comparing two snapshots of
 * what the first character and the party gain from items. Strength() flattens skills, stats,
 * reward bonuses and item effects into one vector, so a change in a single number is enough to
 * pass. Pieces that are worn are measured against an empty slot, and materials against the bag as
 * it was before they were added.
 */
#include "battle/rules/Chr_Aly.h"
#include "masterdata/MasterFixture.h"

namespace {

using Util_Game::eItemEff;

class SampleItemTest : public SampleGame {
protected:
    /// Everything about the first character and the rewards of a victory that an item may change.
    std::vector<int> Strength() {
        // Comes before the first read, because gear and bag change between two snapshots and the
        // summed item effects must follow.
        Save.ItemEff_SetNeedUpd();
        constexpr int TYPE_LAST = 138;  // the last group of buffs
        const Chr_Aly aki(true, 0, 0);
        std::vector<int> values = aki.Skl_GetIDs();
        values.push_back(aki.Psv_GetID(0));
        for (int sts = 0; sts < static_cast<int>(eChr_Sts::None); ++sts) {
            values.push_back(Save.Chr_Sts_GetVal(0, static_cast<eChr_Sts>(sts)));
        }
        for (const eItemEff reward : {eItemEff::Exp, eItemEff::Gold, eItemEff::Drop}) {
            values.push_back(Save.ItemEff_GetValue(reward, -1) + Save.ItemEff_GetEqpVal(0, reward, -1));
        }
        // Types -1 to 138 make 140 steps with two values each, so every effect adds 280 numbers.
        for (int eff = static_cast<int>(eItemEff::Heal_Plus); eff < static_cast<int>(eItemEff::Max); ++eff) {
            for (int type = -1; type <= TYPE_LAST; ++type) {
                values.push_back(aki.Sts_GetItemVal(static_cast<eItemEff>(eff), type));
                values.push_back(aki.Sts_Get_QuartzBonus(static_cast<eItemEff>(eff), type));
            }
        }
        return values;
    }
};

TEST_F(SampleItemTest, EachChangesSomethingWhereItIsFound) {
    // Indexed by kind, so each kind needs an entry here; row 5 of kind 2 is item 205.
    constexpr int FIRST_ID[] = {0, 100, 200, 300, 400, 600};
    Save.Rogue_Setup(false);  // materials help on dungeon floors, and everything else helps there too
    for (int kind = 0; kind < static_cast<int>(eItem_Type::Max); ++kind) {
        const auto type = static_cast<eItem_Type>(kind);
        for (int row = 0; row < Tables.Item_GetArrayLength(type); ++row) {
            if (Tables.Item_GetName(type, row).empty()) continue;  // a gap in the numbers
            const bool is_worn = type != eItem_Type::Matl;
            // The piece from the previous row would otherwise still be worn and hide what the new
            // one adds.
            if (is_worn) Save.Chr_SetEqp(0, kind, LoadDataManager::ITEM_NONE);
            const std::vector<int> before = Strength();
            const int piece = Save.Item_Add(type, FIRST_ID[kind] + row, 1);
            if (is_worn) Save.Chr_SetEqp(0, kind, piece);
            EXPECT_NE(Strength(), before) << "item " << FIRST_ID[kind] + row;
        }
    }
}

}  // namespace
