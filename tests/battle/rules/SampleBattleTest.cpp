#include "battle/rules/AutoBattle.h"
#include "masterdata/MasterFixture.h"
#include "savedata/SaveColumns.h"

namespace {

constexpr int AKI = 0, MINAMO = 1;

class SampleBattleTest : public MasterFixture {
protected:
    /// How many of some battles against a party of the encounter table the automatic mode wins.
    int Win(int row, const std::vector<int>& party = {0, 1, 2, 3}, int battles = BATTLES) {
        std::array<int, BattleRules::ENY_MAX> ids;
        for (int k = 0; k < BattleRules::ENY_MAX; ++k) ids[k] = Tables.Encnt_Tbl_GetEnyID(row, k);
        int won = 0;
        for (int seed = 0; seed < battles; ++seed) {
            AutoBattle btl;
            btl.Aly_Create(party);
            btl.Eny_Create(ids);
            won += Play(btl, static_cast<uint64_t>(seed)) ? 1 : 0;
        }
        return won;
    }
    static constexpr int BATTLES = 5;
};

}  // namespace

TEST_F(SampleBattleTest, EveryEncounterCanBeWon) {
    constexpr int EXPERIENCED = 10, FIRST_FIGHTS = 60;
    LoadSample();
    Save.Priv_Initialize(false);
    for (int id = 0; id < 4; ++id) Save.Chr_SetEntry(id, false);
    Tables.ChrSkl_UpdLearn();
    EXPECT_EQ(Win(0, {AKI, MINAMO}, FIRST_FIGHTS), FIRST_FIGHTS) << "a party's first enemies";
    for (int id = 0; id < 4; ++id) Save.m_chr_sh[id][CHR_SH_LV] = EXPERIENCED;
    Tables.ChrSkl_UpdLearn();
    for (int row = 0; row < Tables.Encnt_Tbl_GetLength(); ++row) EXPECT_GT(Win(row), 0) << "encounter " << row;
}
