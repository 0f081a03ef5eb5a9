/*
 * Checks how the damage of a blow is worked out, how the hits of one attack add up on its target
 * and how a death is settled afterwards. A test calls Begin for a fresh battle, changes the state
 * it needs and then either calls a calculation of Chr_Root directly or has Act play a whole skill.
 * Rolls scripts the random draws in the order in which the rules make them, so a check added to or
 * moved in the rules shifts the numbers behind it. The expected values build on characters with
 * 100 HP, attack 200 and defence 100.
 */
#include "battle/rules/BattleFixture.h"
#include "battle/rules/Chr_Aly.h"

namespace {

class DamageTest : public BattleFixture {
protected:
    using sHit = Chr_Root::sHit;

    // Always ally 0 against enemy 0, so the setup of a case has to change these two. A blow that
    // misses or is dodged returns MISS_DMG instead of an amount.
    int Hit(sHit hit) { return Chr_Root::Calc_Dmg_Val(m_btl, Aly(0), Eny(0), hit); }
};

}  // namespace

TEST_F(DamageTest, ValueOfAHit) {
    struct sCase {
        const char* m_name;
        sHit m_hit;
        // Lists just the draws that are really made. A hit rate of 100 or of 0 needs no roll, a
        // miss or a dodge ends the list, and m_skip_dodge takes the dodge roll away: "just hit"
        // needs 79, 0, 100, 99, but "sure" only 100, 99.
        std::vector<int> m_rolls;  // hit below 100 %, dodge, spread, critical
        int m_dmg;
        // Does nothing by default, so the loop can call it for each case; calling an empty
        // std::function would throw.
        std::function<void(Chr_Root& user, Chr_Root& tgt)> m_setup = [](Chr_Root&, Chr_Root&) {};
    };
    // Makes a setup that lays a status flag on the target. The values are copied into the inner
    // lambda because it runs in the loop below, after this call has returned.
    const auto lay = [this](eFlgSts sts, int val) {
        return [this, sts, val](Chr_Root&, Chr_Root& tgt) { Flag(tgt, eSkl_Eff::C_Sts, static_cast<int>(sts), val); };
    };
    const auto buf = [this](eBuf e) {
        return [this, e](Chr_Root&, Chr_Root& tgt) { tgt.Buf_Add(m_btl, e, 103, 0, false, nullptr, false, 0); };
    };
    // A roll succeeds when it is below the chance: 9 against 10 is critical, 10 is not. Fractions
    // are cut off, so the lowest spread gives 75 * 90 % = 67.5, hence 67, and a critical blow 75 *
    // 150 % = 112.5, hence 112. The attacker's own element adds a fifth, 75 to 90. A cut of 40 %
    // leaves 45, while one of 150 % stops at 0 and does not turn into healing. Invincibility stops
    // a plain blow but not B_Dmg_Fix_HP, which still takes 70 to bring the target from 100 to 30
    // HP.
    const sCase CASES[] = {
        {"plain", {.m_pow = 100}, {0, 100, 99}, 75},
        {"lowest spread", {.m_pow = 100}, {0, 90, 99}, 67},
        {"piercing", {.m_pent = true, .m_pow = 100}, {0, 100, 99}, 200},
        {"of the attacker's element", {.m_pow = 100, .m_elem = eElem::Ground}, {0, 100, 99}, 90},
        {"the attacker's alone",
         {.m_pow = 100, .m_elem = eElem::Water},
         {0, 100, 99},
         90,
         [](Chr_Root& user, Chr_Root&) { user.m_elem = eElem::Water; }},
        {"of the target's element",
         {.m_pow = 100, .m_elem = eElem::Water},
         {0, 100, 99},
         75,
         [](Chr_Root&, Chr_Root& tgt) { tgt.m_elem = eElem::Water; }},
        {"scaled by a status",
         {.m_pow = 100, .m_sts_pow = Chr_Root::eStsUP::Spd, .m_sts_pow_val = 50},
         {0, 100, 99},
         85},
        {"critical", {.m_pow = 100, .m_add_cr = 10}, {0, 100, 9}, 112},
        {"just not critical", {.m_pow = 100, .m_add_cr = 10}, {0, 100, 10}, 75},
        {"missed", {.m_pow = 100, .m_hit_rate = 80}, {80}, BattleRules::MISS_DMG},
        {"just hit", {.m_pow = 100, .m_hit_rate = 80}, {79, 0, 100, 99}, 75},
        {"never hits", {.m_pow = 100, .m_hit_rate = 0}, {}, BattleRules::MISS_DMG},
        {"dodged", {.m_pow = 100}, {19}, BattleRules::MISS_DMG, buf(eBuf::Buf_Dodge)},
        {"sure", {.m_pow = 100, .m_skip_dodge = true}, {100, 99}, 75, buf(eBuf::Buf_Dodge)},
        {"weakened attacker",
         {.m_pow = 100},
         {0, 100, 99},
         45,
         [this](Chr_Root& user, Chr_Root&) { user.Buf_Add(m_btl, eBuf::Debuf_Atk, 103, 0, false, nullptr, false, 0); }},
        {"guarded", {.m_pow = 100}, {0, 100, 99}, 37, [](Chr_Root&, Chr_Root& tgt) { tgt.SetGuard(); }},
        {"invincible", {.m_pow = 100}, {0, 100, 99}, 0, buf(eBuf::Support_Invincible)},
        {"cut", {.m_pow = 100}, {0, 100, 99}, 45, lay(eFlgSts::Dmg_Cut, 40)},
        {"cut beyond everything", {.m_pow = 100}, {0, 100, 99}, 0, lay(eFlgSts::Dmg_Cut, 150)},
        {"limited to half the HP", {.m_pow = 100}, {0, 100, 99}, 50, lay(eFlgSts::Dmg_Limit, 50)},
        {"element resisted",
         {.m_pow = 100, .m_elem = eElem::Water},
         {0, 100, 99},
         60,
         lay(eFlgSts::Rst_Elem_Water, 20)},
        {"down to an amount",
         {.m_skl_eff = eSkl_Eff::B_Dmg_Fix_HP, .m_pow = 30},
         {0},
         70,
         buf(eBuf::Support_Invincible)},
        {"part of the maximum", {.m_skl_eff = eSkl_Eff::B_Dmg_Rate, .m_pow = 30}, {0}, 30},
        {"part of what is left",
         {.m_skl_eff = eSkl_Eff::B_Dmg_Rate_Now, .m_pow = 30},
         {0},
         15,
         [](Chr_Root&, Chr_Root& tgt) { tgt.m_hp = 50; }},
    };
    for (const sCase& c : CASES) {
        SCOPED_TRACE(c.m_name);
        Begin(1, 1);
        // Each case starts without flags, so that one laid for an earlier case cannot change its
        // value.
        m_btl.m_psv_flg_list.clear();
        // The bonus of a critical blow in percent, on which the 112 of the critical case rests.
        Aly(0).m_cr_at_def = 50;
        c.m_setup(Aly(0), Eny(0));
        // Comes after the setup, so that the script begins with the first draw of the blow itself,
        // whatever the setup may have drawn.
        const Rolls rolls(c.m_rolls);
        EXPECT_EQ(Hit(c.m_hit), c.m_dmg);
    }
}

TEST_F(DamageTest, GearProtectsFromAnElementAndStrikesBosses) {
    // Has to stand before Begin, which builds the enemies from the table; enemy 1 stays an
    // ordinary one for comparison.
    Set("ENEMY", 0, {{"boss", 1}});
    Begin(1, 2);
    Chr_Aly& chr = static_cast<Chr_Aly&>(Aly(0));
    // A resistance of 20 % to Water turns 75 into 60 and leaves Wind alone; 20 % more against
    // bosses turns 75 into 90.
    chr.Status_AddItemVal(Util_Game::eItemEff::Elem_Rst, static_cast<int>(eElem::Water), 20);
    chr.Status_AddItemVal(Util_Game::eItemEff::Boss_Dmg, -1, 20);
    const auto dmg = [this](Chr_Root& user, Chr_Root& tgt, eElem elem) {
        const Rolls rolls({0, 100, 99});
        sHit hit{.m_pow = 100, .m_elem = elem};
        return Chr_Root::Calc_Dmg_Val(m_btl, user, tgt, hit);
    };
    EXPECT_EQ(dmg(Eny(0), chr, eElem::Water), 60);
    EXPECT_EQ(dmg(Eny(0), chr, eElem::Wind), 75);
    EXPECT_EQ(dmg(chr, Eny(0), eElem::Water), 90);
    EXPECT_EQ(dmg(chr, Eny(1), eElem::Water), 75) << "no boss";
}

// The steps build on each other. The attack buff adds 30 %, 200 to 260, and the second bool of
// Sts_Atk_Get decides whether it counts. The flag AT_DF then halves both values, 260 to 130 and
// 100 to 50, until the disabling flag takes it out of force.
TEST_F(DamageTest, BuffsAndFlagsOnStatuses) {
    Begin(1, 1);
    Chr_Root& chr = Aly(0);
    chr.Buf_Add(m_btl, eBuf::Buf_Atk, 3, 0, false, nullptr, false, 0);
    EXPECT_EQ(chr.Sts_Atk_Get(m_btl, true, true, 0), 260);
    EXPECT_EQ(chr.Sts_Atk_Get(m_btl, true, false, 0), 200);
    chr.Buf_Add(m_btl, eBuf::Buf_Critical, 3, 0, false, nullptr, false, 0);
    EXPECT_EQ(chr.Sts_CR_Get(m_btl), 30);
    Flag(chr, eSkl_Eff::C_Sts, static_cast<int>(eFlgSts::AT_DF), -50);
    EXPECT_EQ(chr.Sts_Atk_Get(m_btl, true, true, 0), 130);
    EXPECT_EQ(chr.Sts_Df_Get(m_btl), 50);
    Flag(chr, eSkl_Eff::C_Sts_Disable, static_cast<int>(eFlgSts::AT_DF));
    EXPECT_EQ(chr.Sts_Df_Get(m_btl), 100);
    // A dead companion counts, lost HP too.
    Flag(Eny(0), eSkl_Eff::C_Sts_RateUp, static_cast<int>(eFlgSts::DF), 2);
    // A quarter of the HP is lost and the flag gives 2 % for each lost percent: 100 + 2 * 25 =
    // 150.
    Eny(0).m_hp = 75;
    EXPECT_EQ(Eny(0).Sts_Df_Get(m_btl), 150);
}

TEST_F(DamageTest, HitsOfOneAttack) {
    const int triple = Skill({{"value", 40}, {"hits", 3}, {"hit_rate", 80}});
    constexpr int MISS = BattleRules::MISS_DMG;
    struct sCase {
        const char* m_name;
        std::vector<int> m_rolls;  // black-out, then for each hit: hit, dodge, spread, critical
        std::vector<int> m_numbers;
        int m_hp;
        eSkl_Eff m_flg = eSkl_Eff::None_0;
    };
    // A miss uses up one roll, a hit four, so the scripts differ in length. Immunity does not save
    // the rolls: both hits are drawn in full and then show 0. Absorbed hits still show 15, but the
    // HP rise.
    const sCase CASES[] = {
        {"one of three misses", {0, 0, 0, 100, 99, 80, 0, 0, 100, 99}, {15, MISS, 15}, 70},
        {"all miss", {0, 80, 80, 80}, {MISS, MISS, MISS}, 100},
        {"immune", {0, 0, 0, 100, 99, 0, 0, 100, 99, 80}, {0, 0, MISS}, 100, eSkl_Eff::C_Dmg_Disable},
        {"absorbed", {0, 0, 0, 100, 99, 80, 80}, {15, MISS, MISS}, 95, eSkl_Eff::C_Dmg_Absorb},
    };
    for (const sCase& c : CASES) {
        SCOPED_TRACE(c.m_name);
        Begin(1, 1);
        m_btl.m_turn_views.clear();
        m_btl.m_psv_flg_list.clear();
        if (c.m_flg != eSkl_Eff::None_0) Flag(Eny(0), c.m_flg, 0);
        // Leaves room for the healing, 80 + 15 = 95, which would not show at full HP.
        if (c.m_flg == eSkl_Eff::C_Dmg_Absorb) Eny(0).m_hp = 80;
        const Rolls rolls(c.m_rolls);
        Act(Aly(0), triple, 0);
        EXPECT_EQ(m_btl.Numbers(), c.m_numbers);
        EXPECT_EQ(Eny(0).m_hp, c.m_hp);
    }
}

TEST_F(DamageTest, PowerThatDependsOnTheTarget) {
    // The HP line is tested anew before each blow. With -50 the first blow finds 550 of 1000 HP,
    // above half, and does 90; the next finds 460 and does 138. With 50 it is the other way round.
    // B_Dmg_SameTgt adds 20 for each earlier blow, so the power goes 100, 120, 140.
    const struct {
        eSkl_Eff m_calc;
        int m_val_2, m_val_3;
        std::vector<int> m_numbers;  // 90 for a power of 100, 138 for 140
    } CASES[] = {{eSkl_Eff::B_Dmg_Buf, static_cast<int>(eBuf::Bad_Poison), 20, {138, 138, 138}},
                 {eSkl_Eff::B_Dmg_HPLine, -50, 40, {90, 138, 138}},
                 {eSkl_Eff::B_Dmg_HPLine, 50, 40, {138, 90, 90}},
                 {eSkl_Eff::B_Dmg_SameTgt, 20, 0, {90, 114, 138}}};
    for (const auto& c : CASES) {
        // Of the user's element, sure to hit, and followed by itself twice
        const int skill = Skill({{"calc", static_cast<int>(c.m_calc)},
                                 {"value", c.m_val_2, 1},
                                 {"value", c.m_val_3, 2},
                                 {"element", static_cast<int>(eElem::Ground)},
                                 {"no_dodge", 1},
                                 {"follow_condition", 101},
                                 {"follow_value", 2}});
        // The skill follows itself, so its id has to exist before this cell can be written.
        Set("SKILL", skill, {{"follow", skill}});
        Begin(1, 1);
        // Enough HP for three blows, at most 3 * 138 = 414, with the start at 55 % just above the
        // line.
        Eny(0).m_hp_max = 1000;
        Eny(0).m_hp = 550;
        for (int k = 0; k < 2; ++k) Eny(0).Buf_Add(m_btl, eBuf::Bad_Poison, 103, 0, false, nullptr, false, 0);
        m_btl.m_turn_views.clear();
        const Rolls rolls({0, 100, 99, 100, 99, 100, 99});  // black-out, then for each blow: spread, critical
        Act(Aly(0), skill, 0);
        EXPECT_EQ(m_btl.Numbers(), c.m_numbers) << "calculation " << static_cast<int>(c.m_calc);
    }
}

TEST_F(DamageTest, WhoAbsorbsIsNeverTheWorseForIt) {
    // Brings everybody to 50 HP, so it heals whoever has less.
    const int level = Skill({{"calc", static_cast<int>(eSkl_Eff::B_Dmg_Fix_HP)}, {"value", 50}});
    Begin(1, 1);
    Flag(Eny(0), eSkl_Eff::C_Dmg_Absorb, 0);
    Eny(0).m_hp = 20;
    Act(Aly(0), level, 0);
    // Going from 20 to 50 HP is a damage of 20 - 50 = -30; simply adding that as absorbed damage
    // would leave -10.
    EXPECT_EQ(Eny(0).m_hp, 50);
}

TEST_F(DamageTest, KillCountsOnceAndIsSettledLater) {
    const int strong = Skill({{"value", 1000}});
    // The follow-up hits the same target, which has already been brought down.
    Set("SKILL", strong, {{"follow", strong}, {"follow_condition", 101}, {"follow_value", 1}});
    Begin(1, 1);
    Act(Aly(0), strong, 0);
    EXPECT_EQ(m_btl.m_skl_kill_cnt, 1);
    EXPECT_EQ(Aly(0).Psv_Get_KillCnt(0, 0), 1);
    // Damage alone does not make anybody dead: the kill is counted at once, but IsAlive stays true
    // until Check_Dead settles it.
    EXPECT_TRUE(Eny(0).IsAlive());

    Eny(0).Buf_Add(m_btl, eBuf::Buf_Atk, 3, 0, false, nullptr, false, 0);
    Eny(0).Calc_HpHeal(m_btl, 40, 0);  // too late
    Eny(0).SetReact(true);
    // Only the call that settles the death returns true. It also clears the HP healed in between,
    // the buffs and the extra turn, and enters the enemy in the list of the dead.
    EXPECT_TRUE(Eny(0).Check_Dead(m_btl));
    EXPECT_FALSE(Eny(0).Check_Dead(m_btl));
    EXPECT_FALSE(Eny(0).IsAlive());
    EXPECT_FALSE(Eny(0).CanReact()) << "the dead get no extra turn";
    EXPECT_EQ(Eny(0).m_hp, 0);
    EXPECT_EQ(Eny(0).Buf_GetCnt(132), 0);
    EXPECT_EQ(m_btl.m_dead_eny_ids, std::vector{0});
    EXPECT_FALSE(Eny(0).Calc_Dmg(m_btl, &Aly(0), 0, false, false, false, 0)) << "nobody dies twice";

    // Revival takes the enemy off that list again, and the next Check_Dead finds nothing left to
    // settle.
    EXPECT_EQ(Eny(0).Calc_Revival(m_btl, 50, 0), 50);
    EXPECT_FALSE(Eny(0).Check_Dead(m_btl));
    EXPECT_TRUE(Eny(0).IsAlive());
    EXPECT_EQ(m_btl.GetDeadEnyLength(), 0);
}

TEST_F(DamageTest, BloodAndInstantDeath) {
    const int vampire = Skill({{"calc", static_cast<int>(eSkl_Eff::B_Dmg_Blood)}, {"value", 20, 1}});
    const int thirsty = Skill({{"effect.kind", static_cast<int>(eSkl_Eff::B_HP_Heal_Dmg)},
                               {"effect.target", static_cast<int>(eTgt::Self)},
                               {"effect.condition_target", static_cast<int>(eTgt::Self)},
                               {"effect.rate", 100},
                               {"effect.value1", 20}});
    Begin(1, 2);
    // Both ways of draining give 20 % of 75, so 50 + 15 = 65. The second blow meets an enemy with
    // 25 HP left and still heals 15: the share is taken of the whole damage, not of the HP it
    // could take.
    for (const int skill : {vampire, thirsty}) {
        Aly(0).m_hp = 50;
        const Rolls rolls({0, 0, 100, 99});
        Act(Aly(0), skill, 0);
        EXPECT_EQ(Aly(0).m_hp, 65);
    }

    // Equal power: 50 %. A weaker one has half of its share.
    Rolls rolls({49, 50, 12});
    EXPECT_TRUE(Chr_Root::Calc_Death(m_btl, Aly(0), Eny(1)));
    EXPECT_FALSE(Chr_Root::Calc_Death(m_btl, Aly(0), Eny(1)));
    // The share is 1000 / (1000 + 2900), about 25 %, and half of that is 12 after cutting, so a
    // roll of 12 just fails.
    Aly(0).m_hp_max = Aly(0).m_at_def = Aly(0).m_spd_def = 0;  // 1000 against 2900
    EXPECT_FALSE(Chr_Root::Calc_Death(m_btl, Aly(0), Eny(1)));
}
