/*
 * Checks the states a combatant can carry: whether they land, how long they stay, what they do on
 * its turn and what removes them. Tests add a state through Add or Buf_Add, let Buf_Proc apply the
 * effects of a turn and Buf_TurnUpdate count the turns down, then look at what is left. Chances
 * are fixed by Rolls, which also proves how many draws a rule makes. Turn counts above 100 carry
 * Chr_Root::BUF_RST_SKIP: 103 means three turns that no resistance can refuse.
 */
#include "battle/rules/BattleFixture.h"
#include "battle/rules/Chr_Aly.h"

namespace {

class BuffTest : public BattleFixture {
protected:
    void SetUp() override { Begin(2, 2); }
    // Answers whether the state landed. Leaving out the user means that nobody is named as its
    // source.
    bool Add(Chr_Root& chr, eBuf e, int turn, Chr_Root* user = nullptr) {
        return chr.Buf_Add(m_btl, e, turn, 100, false, user, true, 0);
    }
    /// How many turns each entry of a kind has left.
    static std::vector<int> Turns(const Chr_Root& chr, eBuf e) {
        // Entries come out in the order they are stored, so a second poison shows up as {3, 2} and
        // not as {2, 3}.
        std::vector<int> turns;
        for (const auto& bufs : chr.Buf_Get()) {
            for (const auto& buf : bufs) {
                if (buf.m_type == e) turns.push_back(buf.m_turn);
            }
        }
        return turns;
    }
};

}  // namespace

TEST_F(BuffTest, AddRefreshRefuseResist) {
    struct sCase {
        const char* m_name;
        eBuf m_e;
        int m_held, m_turn;  // turns of an entry that is there before, and of the new one
        int m_split;
        std::vector<int> m_rolls;
        std::vector<int> m_turns;
        bool m_protected = false;
    };
    // A roll below m_split resists: against 30, 29 is refused and 30 lands. Buffs draw nothing, so
    // "new" lands even at 100. Protection refuses before any draw, which is why its list of rolls
    // is empty at a resistance of 0, yet the 102 of "sure" passes both.
    const sCase CASES[] = {
        {"new", eBuf::Buf_Atk, 0, 3, 100, {}, {3}},
        {"longer", eBuf::Buf_Atk, 3, 5, 0, {}, {5}},
        {"equal", eBuf::Buf_Atk, 3, 3, 0, {}, {3}},
        {"shorter", eBuf::Buf_Atk, 3, 2, 0, {}, {3}},
        {"a second poison", eBuf::Bad_Poison, 3, 2, 30, {30}, {3, 2}},
        {"resisted", eBuf::Bad_Silence, 0, 2, 30, {29}, {}},
        {"not resisted", eBuf::Bad_Silence, 0, 2, 30, {30}, {2}},
        {"sure", eBuf::Bad_Silence, 0, 102, 100, {}, {2}, true},
        {"protected", eBuf::Bad_Silence, 0, 2, 0, {}, {}, true},
    };
    for (const sCase& c : CASES) {
        SCOPED_TRACE(c.m_name);
        Begin(1, 1);
        Chr_Root& chr = Eny(0);
        chr.m_split_def = c.m_split;
        // What is there beforehand is added before Rolls exists, and with the skip, so it uses up
        // none of the values meant for the new entry.
        if (c.m_held > 0) Add(chr, c.m_e, c.m_held + Chr_Root::BUF_RST_SKIP);
        if (c.m_protected) Add(chr, eBuf::Support_Protect, 3);
        const Rolls rolls(c.m_rolls);
        Add(chr, c.m_e, c.m_turn);
        EXPECT_EQ(Turns(chr, c.m_e), c.m_turns);
    }
}

TEST_F(BuffTest, DebuffsLowerTheirOwnStatus) {
    // Each debuff takes 30 % off one status and leaves the other two alone: 200 becomes 140, 100
    // becomes 70 and 40 becomes 28.
    const std::pair<eBuf, std::array<int, 3>> CASES[] = {
        {eBuf::Debuf_Atk, {140, 100, 40}}, {eBuf::Debuf_Def, {200, 70, 40}}, {eBuf::Debuf_Spd, {200, 100, 28}}};
    for (const auto& [debuff, statuses] : CASES) {
        Begin(1, 1);
        Chr_Root& chr = Eny(0);
        Add(chr, debuff, 103);
        EXPECT_EQ((std::array{chr.Sts_Atk_Get(m_btl, true, true, 0), chr.Sts_Df_Get(m_btl), chr.Sts_Spd_Get(m_btl)}),
                  statuses);
    }
}

TEST_F(BuffTest, LastsExactlyItsTurns) {
    for (const eBuf e : {eBuf::Buf_Atk, eBuf::Debuf_Def, eBuf::Bad_Poison, eBuf::Support_Auto_Heal}) {
        Add(Aly(0), e, 103, &Aly(1));
        int turns = 0;
        // A turn is one update before the action and one after it. An entry must count down in
        // just one of them, or it would be gone before three turns. The limit of 9 ends the loop
        // if a state never runs out.
        for (; Aly(0).Buf_Enable(e) && turns < 9; ++turns) {
            Aly(0).Buf_TurnUpdate(m_btl, 0, true);
            Aly(0).Buf_TurnUpdate(m_btl, 0, false);
        }
        EXPECT_EQ(turns, 3) << static_cast<int>(e);
    }
}

TEST_F(BuffTest, EnemiesResistByTheirTable) {
    // SetUp has already created the enemy, so this relies on the resistance being read from the
    // table when a state is added. Repetition 5 covers the defence debuff and 6 covers sleep.
    Set("ENEMY", 0, {{"resist", 40, 5}, {"resist", 70, 6}});
    for (const auto& [e, resistance] : {std::pair(eBuf::Debuf_Def, 40), std::pair(eBuf::Bad_Sleep, 70)}) {
        const Rolls rolls({resistance - 1, resistance});
        EXPECT_FALSE(Add(Eny(0), e, 3));
        EXPECT_TRUE(Add(Eny(0), e, 3));
    }
}

TEST_F(BuffTest, PoisonWakesNobody) {
    Add(Eny(0), eBuf::Bad_Sleep, 103);
    Add(Eny(0), eBuf::Bad_Poison, 103);
    // Poison takes 5 % of 100 HP. Damage from Calc_Dmg would end the sleep, as CureDispelAndTurns
    // shows, but this loss must not.
    m_btl.Buf_Proc(false, 0);
    EXPECT_EQ(Eny(0).m_hp, 95);
    EXPECT_TRUE(Eny(0).Buf_Enable(eBuf::Bad_Sleep));
}

TEST_F(BuffTest, GearHealsAndCuresItsWearer) {
    Chr_Aly& chr = static_cast<Chr_Aly&>(Aly(0));
    chr.Status_AddItemVal(Util_Game::eItemEff::Auto_Heal, -1, 5);
    chr.Status_AddItemVal(Util_Game::eItemEff::Dispel, -1, 40);
    chr.m_hp = 50;
    Add(chr, eBuf::Debuf_Atk, 103);
    // One draw for each Buf_Proc against a chance of 40: 40 fails and 39 cures. The healing of 5
    // comes both times, so HP goes from 50 to 55 and then 60.
    const Rolls rolls({40, 39});
    for (const bool is_cured : {false, true}) {
        m_btl.Buf_Proc(true, 0);
        EXPECT_EQ(chr.Buf_Enable(eBuf::Debuf_Atk), !is_cured);
        EXPECT_EQ(chr.m_hp, is_cured ? 60 : 55);
    }
}

TEST_F(BuffTest, HealBlockStopsAutoHeal) {
    Eny(0).m_hp = 50;
    Add(Eny(0), eBuf::Support_Auto_Heal, 3);
    Add(Eny(0), eBuf::Bad_Heal_Block, 103);
    // Without the block, auto heal would add 10 % of 100 HP and end at 60.
    m_btl.Buf_Proc(false, 0);
    EXPECT_EQ(Eny(0).m_hp, 50);
}

TEST_F(BuffTest, SlotsRunOut) {
    // Twelve draws: ten poisons that land, the eleventh that finds no room, and the sleep. The
    // roll therefore comes before the search for a free slot, and moving it would leave values
    // over.
    const Rolls rolls(std::vector(12, 99));
    int held = 0;
    while (Add(Eny(0), eBuf::Bad_Poison, 3)) ++held;
    EXPECT_EQ(held, 10);
    EXPECT_FALSE(Add(Eny(0), eBuf::Bad_Sleep, 3));
    EXPECT_EQ(Eny(0).Buf_GetPoisonDmg(), 50);
}

TEST_F(BuffTest, CountdownBeforeAndAfterTheAction) {
    Chr_Root& chr = Aly(0);
    Add(chr, eBuf::Buf_Def, 1, &chr);  // on itself, during its own turn
    Add(chr, eBuf::Buf_Atk, 1, &Aly(1));
    Add(chr, eBuf::Support_Auto_Heal, 2, &chr);
    // The end of the turn in which a combatant buffs itself doesn't count, so its one-turn defence
    // survives. The other ally's buff has no such grace and ends here.
    chr.Buf_TurnUpdate(m_btl, 0, false);
    EXPECT_TRUE(chr.Buf_Enable(eBuf::Buf_Def));
    EXPECT_FALSE(chr.Buf_Enable(eBuf::Buf_Atk));
    // Auto heal counts down in the update before the action, the two buffs in the one after it.
    chr.Buf_TurnUpdate(m_btl, 0, true);
    EXPECT_EQ(chr.Buf_GetTurn(eBuf::Support_Auto_Heal), 1);
    chr.Buf_TurnUpdate(m_btl, 0, false);
    EXPECT_FALSE(chr.Buf_Enable(eBuf::Buf_Def));
}

TEST_F(BuffTest, OwnTurnWithBombAutoHealAndPoison) {
    Chr_Root& chr = Eny(0);
    chr.m_hp = 60;
    chr.Buf_Add(m_btl, eBuf::Bad_Bomb, 101, 15, false, &Aly(0), true, 0);  // 30 by the ally's attack
    Add(chr, eBuf::Support_Auto_Heal, 103);
    Add(chr, eBuf::Bad_Poison, 103);
    // The bomb's damage is fixed when it is laid, at 15 % of an attack of 200, so the rise to 1000
    // must not change the 30. HP then goes 60 - 30 + 10 - 5 = 35.
    Aly(0).m_at_def = 1000;
    m_btl.m_turn_views.clear();
    m_btl.Buf_Proc(false, 0);
    EXPECT_EQ(m_btl.Numbers(), (std::vector{30, 10, 5}));
    EXPECT_EQ(chr.m_hp, 35);
    chr.Buf_TurnUpdate(m_btl, 0, true);
    EXPECT_FALSE(chr.Buf_Enable(eBuf::Bad_Bomb));

    // Killed by a bomb: nothing else ticks.
    chr.Buf_Add(m_btl, eBuf::Bad_Bomb, 101, 100, false, &Aly(0), true, 0);
    // The second bomb was laid after the rise, so it deals 100 % of 1000. Earlier views are
    // dropped, or Numbers would list the first turn too.
    m_btl.m_turn_views.clear();
    m_btl.Buf_Proc(false, 0);
    EXPECT_EQ(m_btl.Numbers(), std::vector{1000});
    EXPECT_TRUE(chr.Check_Dead(m_btl));
}

TEST_F(BuffTest, CureDispelAndTurns) {
    Chr_Root& chr = Aly(0);
    for (const eBuf e : {eBuf::Debuf_Atk, eBuf::Bad_Sleep, eBuf::Bad_Bomb, eBuf::Buf_Atk, eBuf::Support_Protect}) {
        Add(chr, e, 105);
    }
    // A count of 1 removes the attack debuff alone; the sleep and the bomb have to remain for the
    // checks below.
    chr.Buf_ReleaseMinus(m_btl, 1, true, true, false, 0);
    EXPECT_FALSE(chr.Buf_Enable(eBuf::Debuf_Atk));
    chr.Buf_Minus_TurnAdd(3, true);  // a bomb comes closer, a sleeper is spared
    EXPECT_EQ(chr.Buf_GetTurn(eBuf::Bad_Bomb), 2);
    EXPECT_EQ(chr.Buf_GetTurn(eBuf::Bad_Sleep), 5);
    EXPECT_FALSE(chr.m_buf_use_bomb);
    // The bomb has 2 turns left and loses 3. Instead of just vanishing, it is marked as due to go
    // off.
    chr.Buf_Minus_TurnAdd(3, true);
    EXPECT_TRUE(chr.m_buf_use_bomb);
    // Even with room for 99 removals, these flags reach the support state but not the attack buff.
    chr.Buf_ReleasePlus(m_btl, 99, false, true, 0);
    EXPECT_FALSE(chr.Buf_Enable(eBuf::Support_Protect));
    EXPECT_TRUE(chr.Buf_Enable(eBuf::Buf_Atk));

    chr.Calc_Dmg(m_btl, nullptr, 0, false, true, false, 0);
    EXPECT_TRUE(chr.Buf_Enable(eBuf::Bad_Sleep)) << "a dodged hit wakes nobody";
    chr.Calc_Dmg(m_btl, nullptr, 1, false, false, false, 0);
    EXPECT_FALSE(chr.Buf_Enable(eBuf::Bad_Sleep));
}
