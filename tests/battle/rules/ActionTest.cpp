/*
 * Runs single actions through the battle rules and checks their price, their effect on the
 * fighters and the records that they leave for the display. A test fills rows of the data tables,
 * builds both sides with Begin, lets somebody act and then reads the fighters or m_turn_views.
 * Where chance matters, Rolls fixes the rolls in the order in which the rules ask for them, so a
 * new or moved roll in the rules upsets these tests even if the odds stay the same.
 */
#include "battle/rules/BattleFixture.h"
#include "battle/rules/Chr_Aly.h"
#include "savedata/SaveDataManager.h"

namespace {

class ActionTest : public BattleFixture {
protected:
    using eSkl_Cant = eBtl_SklCant;
    using eActView = eBtl_ActView;

    /// Gives the first ally a learned skill.
    int Learn(Cells cells) {
        const int id = Skill(cells);
        Aly(0).m_skls.push_back({id, Chr_Aly::SKL_KIND_CHR, id});
        return id;
    }
    static constexpr int REVIVAL = static_cast<int>(eSkl_Type::Revival);
};

}  // namespace

TEST_F(ActionTest, Usability) {
    const int USE_CNT = static_cast<int>(ePsv_Flg::Skl_Use_Cnt), HP_DOWN = static_cast<int>(ePsv_Flg::HP_Down);
    struct sCase {
        const char* m_name;
        std::vector<sCell> m_cells;
        eSkl_Cant m_cant;
        int m_grp = Chr_Aly::SKL_KIND_CHR;
        bool m_silent = false, m_eny = false;
        int m_used = 0;
    };
    // The cases also fix which reason wins: nobody to revive comes before silence, silence before
    // missing SP, and missing SP together with a failed condition has an answer of its own. An
    // ally starts with 40 SP, so 40 is enough and 41 is not. Silence leaves an ally the normal
    // attack, but not an enemy.
    const sCase CASES[] = {
        {"plain", {}, eSkl_Cant::None},
        {"just enough SP", {{"SP", 40}}, eSkl_Cant::None},
        {"too little SP", {{"SP", 41}}, eSkl_Cant::SP},
        {"enemies pay nothing", {{"SP", 41}}, eSkl_Cant::None, -1, false, true},
        {"nobody to revive, whatever else", {{"type", REVIVAL}, {"SP", 41}}, eSkl_Cant::Found, -1, true},
        {"silent", {{"SP", 41}}, eSkl_Cant::Silence, Chr_Aly::SKL_KIND_CHR, true},
        {"silent, normal attack", {}, eSkl_Cant::None, Chr_Aly::SKL_KIND_NORMAL, true},
        {"silent enemy, normal attack", {}, eSkl_Cant::Silence, Chr_Aly::SKL_KIND_NORMAL, true, true},
        {"condition", {{"use", HP_DOWN}, {"use_value", 50}}, eSkl_Cant::Flg},
        {"used once of two",
         {{"use", USE_CNT}, {"use_value", 2}},
         eSkl_Cant::None,
         Chr_Aly::SKL_KIND_CHR,
         false,
         false,
         1},
        {"used up and short of SP",
         {{"use", USE_CNT}, {"use_value", 2}, {"SP", 41}},
         eSkl_Cant::SP_And_Flg,
         Chr_Aly::SKL_KIND_CHR,
         false,
         false,
         2},
    };
    for (const sCase& c : CASES) {
        SCOPED_TRACE(c.m_name);
        Begin(2, 1);
        // A new skill for each case, so no cell of an earlier case lingers. With both allies alive
        // nobody can be revived.
        const int id = Learn({});
        for (const sCell& cell : c.m_cells) Set("SKILL", id, {cell});
        Chr_Root& user = c.m_eny ? Eny(0) : Aly(0);
        if (c.m_silent) user.Buf_Add(m_btl, eBuf::Bad_Silence, 109, 0, false, nullptr, false, 0);
        for (int k = 0; k < c.m_used; ++k) user.Skl_AddUseCnt(id, c.m_grp);
        EXPECT_EQ(BattleRules::Skl_IsCanUse(m_btl, user, id, c.m_grp), c.m_cant);
    }
}

TEST_F(ActionTest, RefusedSkillCostsNothing) {
    Begin(1, 1);
    const int id = Learn({{"SP", 50}});
    Act(Aly(0), id, 0, eAct::Skl);
    EXPECT_EQ(m_btl.Labels(), std::vector{eActView::SP_Short});
    EXPECT_EQ(Aly(0).m_sp, 40);
    EXPECT_EQ(Aly(0).Skl_GetUseCnt(id, Chr_Aly::SKL_KIND_CHR), 0);
    EXPECT_EQ(Eny(0).m_hp, 100);
}

TEST_F(ActionTest, SkillCostsItsSPAndCountsAsUsed) {
    for (const int cost : {15, 40}) {
        Begin(1, 1);
        // Each round learns a new skill, so the saved count starts from nothing both times.
        const int id = Learn({{"SP", cost}});
        Act(Aly(0), id, 0, eAct::Skl);
        EXPECT_EQ(Aly(0).m_sp, 40 - cost);
        EXPECT_EQ(Aly(0).Skl_GetUseCnt(id, Chr_Aly::SKL_KIND_CHR), 1);
        EXPECT_EQ(SaveDataManager::Instance()->Achv_GetSklValue(id), 1) << "quests count it too";
        EXPECT_LT(Eny(0).m_hp, 100) << "for " << cost << " SP";
    }
}

TEST_F(ActionTest, Healing) {
    // The skill heals 30 here. Gear worth 50 gives 30 x 1.5 = 45, and a user of the skill's
    // element gives 30 x 1.2 = 36; the same element on the target adds nothing.
    const std::tuple<const char*, std::function<void()>, int> CASES[] = {
        {"plain", [] {}, 30},
        {"the target's gear adds to it",
         [&] { static_cast<Chr_Aly&>(Aly(1)).Status_AddItemVal(Util_Game::eItemEff::Heal_Plus, -1, 50); }, 45},
        {"blocked", [&] { Aly(1).Buf_Add(m_btl, eBuf::Bad_Heal_Block, 103, 0, false, nullptr, false, 0); }, 0},
        {"of the user's element", [&] { Aly(0).m_elem = eElem::Water; }, 36},
        {"of the target's element", [&] { Aly(1).m_elem = eElem::Water; }, 30},
    };
    for (const auto& [name, setup, healed] : CASES) {
        Begin(2, 1);
        const int id = Learn({{"type", static_cast<int>(eSkl_Type::Heal)},
                              {"calc", static_cast<int>(eSkl_Eff::B_HP_Heal)},
                              {"value", 30},
                              {"element", static_cast<int>(eElem::Water)},
                              {"range", static_cast<int>(eSkl_Range::Aly)}});
        Aly(1).m_hp = 10;
        // Runs only now because the lambdas change fighters that Begin has just made.
        setup();
        Act(Aly(0), id, 1, eAct::Skl);
        EXPECT_EQ(Aly(1).m_hp, 10 + healed) << name;
    }
}

TEST_F(ActionTest, DeadTargetFallsBackAndRecordsPlayInOrder) {
    Begin(1, 3);
    // Skill 0 needs an effect to show, as order.at(Show_Eff) below throws when no such record
    // exists.
    Set("SKILL", 0, {{"shown", 9}});
    Kill(Eny(0));
    Act(Aly(0), 0, 0);
    EXPECT_EQ(m_btl.m_shown_eny, 1);
    EXPECT_LT(Eny(1).m_hp, 100);
    EXPECT_EQ(Eny(2).m_hp, 100);

    using enum eBtl_TurnView;
    std::map<eBtl_TurnView, int> order;
    // emplace keeps the first record of each kind, so a later one of the same kind does not move
    // its place.
    for (const sTurnViewData& view : m_btl.m_turn_views) order.emplace(view.m_proc, view.m_proc_order);
    EXPECT_LT(order.at(Show_Act), order.at(Chr_Act_Prev));
    EXPECT_LT(order.at(Chr_Act_Prev), order.at(Chr_Act));
    EXPECT_LT(order.at(Chr_Act), order.at(Show_Eff));
    // Equal orders mean that effect, number and HP bar play together.
    EXPECT_EQ(order.at(Show_Eff), order.at(Show_Num));
    EXPECT_EQ(order.at(Show_Num), order.at(Chr_HP_UI));
}

TEST_F(ActionTest, TheEffectsOfABlackOutWaitForTheLight) {
    Begin(1, 1);
    for (const bool is_dark : {false, true}) {
        // Drops the records of the round before, or find would meet the old effect first.
        m_btl.m_turn_views.clear();
        // 100 makes the black-out certain and 0 rules it out, so no roll has to be fixed.
        Act(Eny(0), Skill({{"shown", 9}, {"black_out", is_dark ? 100 : 0}}), 0);
        const auto effect = std::ranges::find(m_btl.m_turn_views, eBtl_TurnView::Show_Eff, &sTurnViewData::m_proc);
        ASSERT_NE(effect, m_btl.m_turn_views.end());
        EXPECT_EQ(effect->m_i4 == -1, is_dark) << "whether the enemy's motion starts it";
    }
}

TEST_F(ActionTest, RevivalFindsTheDead) {
    Begin(3, 1);
    const int id = Learn({{"type", REVIVAL},
                          {"calc", static_cast<int>(eSkl_Eff::B_Revival)},
                          {"value", 50},
                          {"range", static_cast<int>(eSkl_Range::Aly)}});
    Kill(Aly(2));
    Act(Aly(0), id, 1, eAct::Skl);  // aimed at one who lives
    EXPECT_TRUE(Aly(2).IsAlive());
    EXPECT_EQ(Aly(2).m_hp, 50);
}

TEST_F(ActionTest, FollowUpsChainAndEnd) {
    Begin(1, 3);
    // Whatever HP the target has, this skill leaves it 1, so an HP of 1 tells whom the follow-up
    // has hit.
    const int poke = Skill({{"calc", static_cast<int>(eSkl_Eff::B_Dmg_Fix_HP)}, {"value", 1}});
    const int first =
        Skill({{"value", 1}, {"follow", poke}, {"follow_condition", 101}, {"follow_value", 1}, {"follow_name", 1}});
    Act(Aly(0), first, 2, eAct::Skl);
    const auto name = std::ranges::find(m_btl.m_turn_views, poke, &sTurnViewData::m_i2);
    ASSERT_NE(name, m_btl.m_turn_views.end());
    EXPECT_EQ(name->m_delay, 0) << "it comes with the blow";
    EXPECT_EQ(Eny(2).m_hp, 1) << "the follow-up hits the first skill's target";
    EXPECT_EQ(Eny(0).m_hp, 100);

    // Now the skill follows itself under a condition that always holds. Act has to return all the
    // same, so a chain without an end would hang the test here.
    Set("SKILL", poke, {{"follow", poke}, {"follow_condition", static_cast<int>(ePsv_Flg::Always)}});
    Act(Aly(0), poke, 0);
    EXPECT_EQ(Eny(0).m_hp, 1);
}

TEST_F(ActionTest, SecondaryEffectsNeedOneHit) {
    // Chances succeed when the roll is below the rate: with a hit rate of 50 a 49 hits and a 50
    // misses, and with an effect rate of 60 a 59 poisons.
    const int storm = Skill({{"value", 10},
                             {"hit_rate", 50},
                             {"range", static_cast<int>(eSkl_Range::Eny_All)},
                             {"effect.kind", static_cast<int>(eSkl_Eff::A_Poison)},
                             {"effect.target", static_cast<int>(eTgt::Flg)},
                             {"effect.condition_target", static_cast<int>(eTgt::Tgt)},
                             {"effect.rate", 60},
                             {"effect.turns", 103}});
    Begin(1, 2);
    {
        // Black-out; the first enemy is hit (dodge, spread, critical), the second is missed; only the first can be
        // poisoned.
        const Rolls rolls({0, 49, 0, 100, 99, 50, 59});
        Act(Aly(0), storm, -1);
    }
    EXPECT_TRUE(Eny(0).Buf_Enable(eBuf::Bad_Poison));
    EXPECT_FALSE(Eny(1).Buf_Enable(eBuf::Bad_Poison));
    // After the roll for the black-out both enemies are missed, so no roll for the poison is asked
    // for and the count stays at 1.
    const Rolls rolls({0, 50, 50});
    Act(Aly(0), storm, -1);
    EXPECT_EQ(Eny(0).Buf_GetEnableCnt(eBuf::Bad_Poison), 1);
}

TEST_F(ActionTest, EffectOnTheUserNeedsAHitUnlessItIsMarked) {
    // The effect has a rate of 100, so only the hit and the mark decide: a miss stops it, unless
    // show.miss is 1.
    const struct {
        int m_hit_rate, m_after_miss;
        bool m_fires;
    } CASES[] = {{0, 0, false}, {100, 0, true}, {0, 1, true}};
    for (const auto& [hit_rate, after_miss, fires] : CASES) {
        Begin(1, 1);
        Act(Aly(0),
            Skill({{"hit_rate", hit_rate},
                   {"show.miss", after_miss},
                   {"effect.kind", static_cast<int>(eSkl_Eff::A_Buf_Atk)},
                   {"effect.target", static_cast<int>(eTgt::Self)},
                   {"effect.condition_target", static_cast<int>(eTgt::Self)},
                   {"effect.rate", 100},
                   {"effect.turns", 3}}),
            0);
        EXPECT_EQ(Aly(0).Buf_Enable(eBuf::Buf_Atk), fires);
    }
}

TEST_F(ActionTest, TimeIsStolenOrTheTargetIsSeenToResist) {
    constexpr int RESISTANCE = 50;
    const int theft = Skill({{"type", static_cast<int>(eSkl_Type::Assist)},
                             {"calc", 0},
                             {"effect.kind", static_cast<int>(eSkl_Eff::B_Act_Counter_Absorb)},
                             {"effect.target", static_cast<int>(eTgt::Flg)},
                             {"effect.condition_target", static_cast<int>(eTgt::Tgt)},
                             {"effect.rate", 100},
                             {"effect.value1", 30}});
    // A resistance of 50 wins against a roll of 49 and loses against 50.
    Set("ENEMY", 0, {{"split", RESISTANCE}});
    Begin(1, 1);
    // Writes the counter changes as text: when the enemy loses 30 and the ally gains the same 30,
    // that is "E-30A30". Old records are cleared first, so each call tells of one action.
    const auto changes = [&](int roll) {
        m_btl.m_turn_views.clear();
        const Rolls rolls({0, roll});
        Act(Aly(0), theft, 0);
        std::string changes;
        for (const sTurnViewData& view : m_btl.m_turn_views) {
            const auto label = static_cast<eActView>(view.m_i1);
            if (view.m_proc != eBtl_TurnView::Show_Act) continue;
            if (label == eActView::Act_Counter) changes += (view.m_tgt_aly ? "A" : "E") + std::to_string(view.m_i2);
            if (label == eActView::Act_Counter_Resist) changes += view.m_tgt_aly ? "A resists" : "E resists";
        }
        return changes;
    };
    EXPECT_EQ(changes(RESISTANCE), "E-30A30");
    EXPECT_EQ(changes(RESISTANCE - 1), "E resists");
}

TEST_F(ActionTest, GuardEndsWithTheNextOwnTurn) {
    Begin(1, 1);
    Eny(0).SetActFix(1, -1);
    // The enemy is put on turn by hand, and both calls below open a turn of its own. The first
    // takes the fixed act and guards; the second ends that guard.
    m_btl.m_act_order = {0, false};
    m_btl.Calc_Initialize();
    EXPECT_EQ(m_btl.m_act_order.m_act, eAct::Guard);
    EXPECT_TRUE(Eny(0).IsGuard());
    m_btl.Calc_Initialize();
    EXPECT_FALSE(Eny(0).IsGuard());
}
