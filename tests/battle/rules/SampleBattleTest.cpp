/*
 * Plays whole battles with the sample data to show that they can be won, that they end, and that
 * bosses change their form properly. AutoBattle acts for both sides; each battle gets its party,
 * then its enemies, then a fixed seed, so a result can be repeated. Win counts the victories over
 * several seeds, while BossBattle steps in between two steps to carry out a change of form. Levels
 * and members are written straight into the save data before the party is created.
 */
#include "battle/rules/AutoBattle.h"
#include "masterdata/MasterFixture.h"
#include "savedata/SaveColumns.h"

namespace {

using eBuf = Util_Game::eBuf;

constexpr int AKI = 0, MINAMO = 1;
constexpr int LORD = 4, LORD_AWAKENED = 5, KEEPER = 10, GOLDEN_DEW = 11, KEEPER_ABLAZE = 12;

/// A battle in which a boss takes its second form as in the scene: between two steps, and only if it stands.
class BossBattle : public AutoBattle {
public:
    int CalcSkl_EvtSet(int, int, eEvt) override { return 0; }
    void CalcSkl_EvtPlay() override { m_is_asked = true; }
    void Step() {
        Chr_Root& boss = GetChr(false, 0);
        // The request comes up in the middle of a step and is carried out at the start of the
        // next. If the boss has fallen by then, it is dropped.
        if (m_is_asked && boss.IsAlive()) {
            EXPECT_GT(boss.m_hp, 0) << "it would fall at once";
            ++m_changes;
            // Any id other than LORD leads to KEEPER_ABLAZE, so this only suits battles against
            // these two bosses. The character stays the same object, and references to it remain
            // valid.
            boss.EnyChangeID(boss.GetID() == LORD ? LORD_AWAKENED : KEEPER_ABLAZE, false);
        }
        m_is_asked = false;
        AutoBattle::Step();
    }

    int m_changes = 0;

private:
    bool m_is_asked = false;
};

class SampleBattleTest : public MasterFixture {
protected:
    /// How many of some battles against a party of the encounter table the automatic mode wins.
    int Win(int row, const std::vector<int>& party = {0, 1, 2, 3}, int battles = BATTLES) {
        std::array<int, BattleRules::ENY_MAX> ids;
        for (int k = 0; k < BattleRules::ENY_MAX; ++k) ids[k] = Tables.Encnt_Tbl_GetEnyID(row, k);
        int won = 0;
        // A new battle for each seed, so nothing carries over and a lost one can be played again
        // by its number.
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
    constexpr int MEADOW = 0, LAKE = 2;
    for (const int row : {MEADOW, LAKE}) {
        // At the level they start with, the first two must win all 60 battles; later encounters
        // only need one win in five.
        EXPECT_EQ(Win(row, {AKI, MINAMO}, FIRST_FIGHTS), FIRST_FIGHTS) << "a party's first enemies, encounter " << row;
    }
    for (int id = 0; id < 4; ++id) Save.m_chr_sh[id][CHR_SH_LV] = EXPERIENCED;
    // The levels were written directly, so the learned skills have to be brought up to date with
    // them.
    Tables.ChrSkl_UpdLearn();
    for (int row = 0; row < Tables.Encnt_Tbl_GetLength(); ++row) EXPECT_GT(Win(row), 0) << "encounter " << row;
}

TEST_F(SampleBattleTest, EveryAreaHasEnemiesWhoeverHasJoined) {
    constexpr int KAGARI_JOINED = 507, IWAO_JOINED = 508, FOUR_TOGETHER = 516;
    LoadSample();
    for (int area = 0; area < Tables.Table("ENC_LIST").Length(); ++area) {
        // Each bit stands for one event flag, so 0 to 7 covers all combinations: 5 sets the first
        // and the third.
        for (int joined = 0; joined < 8; ++joined) {
            Events.ms_EV_EF_SET(KAGARI_JOINED, joined & 1);
            Events.ms_EV_EF_SET(IWAO_JOINED, joined & 2);
            Events.ms_EV_EF_SET(FOUR_TOGETHER, joined & 4);
            EXPECT_GE(Tables.Encnt_Tbl_GetUseID_FromCtrID(Tables.Encnt_List_GetTblID(area)), 0)
                << "area " << area << ", friends " << joined;
        }
    }
}

TEST_F(SampleBattleTest, ABossTakesItsSecondFormOnceWhateverFellsIt) {
    constexpr int STRONG = 99, RIPOSTE = 3, ARMOUR = 0, BOMB = 2000, SURE = Chr_Root::BUF_RST_SKIP;
    LoadSample();
    Save.Priv_Initialize(false);
    for (const int id : {AKI, MINAMO}) {
        Save.Chr_SetEntry(id, false);
        Save.m_chr_sh[id][CHR_SH_LV] = STRONG;
    }
    // Makes the counter of this armour certain to strike, so the case COUNTER does not depend on
    // luck.
    Set("ARMOR", ARMOUR, {{"passive", RIPOSTE}});
    Set("PASSIVE", RIPOSTE, {{"effect.rate", 100}});
    enum eCause { BLOW, BURST, COUNTER };
    for (const int id : {LORD, KEEPER}) {
        for (const eCause cause : {BLOW, BURST, COUNTER}) {
            SCOPED_TRACE(testing::Message() << "enemy " << id << ", cause " << cause);
            BossBattle btl;
            btl.Aly_Create(std::vector{AKI, MINAMO});
            // The places left empty need -1, since 0 is itself the id of an enemy.
            btl.Eny_Create({id, -1, -1, -1, -1});
            Chr_Root& boss = btl.GetChr(false, 0);
            // Lets the boss act at once: only then can its blow be countered, or the bomb go off
            // before the party has struck it down.
            if (cause != BLOW) boss.Sts_Acter_Proc_Counter_Set(Chr_Root::ACT_PERMIT_VALUE);
            if (cause == BURST) {
                boss.Buf_Add(btl, eBuf::Bad_Bomb, SURE + 1, BOMB, true, &btl.GetChr(true, 0), false, 0);
            }
            Random::Seed(1);
            while (!btl.IsOver()) btl.Step();
            EXPECT_EQ(btl.m_changes, 1);
            EXPECT_EQ(btl.GetDeadEnyLength(), 1);
            EXPECT_EQ(btl.GetDeadEnyID(0), boss.GetID()) << "the reward is that of the second form";
        }
    }
}

TEST_F(SampleBattleTest, AFightInWhichNobodyCanHurtTheOtherEnds) {
    constexpr int THICK = 5000;
    LoadSample();
    Save.Priv_Initialize(false);
    Save.Chr_SetEntry(MINAMO, false);
    AutoBattle btl;
    btl.Aly_Create(std::vector{MINAMO});
    btl.Eny_Create({GOLDEN_DEW, -1, -1, -1, -1});
    // Far more defence than either side can overcome. It is added to the finished characters, so
    // both sides have to be created first.
    btl.ForEachChr([](Chr_Root& chr) { chr.Sts_Df_AddDef(THICK); });
    // True is what Win counts as a victory, so the battle must not only end but end in favour of
    // the party.
    EXPECT_TRUE(Play(btl, 1));
}
