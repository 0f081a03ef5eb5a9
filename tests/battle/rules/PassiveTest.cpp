/*
 * Checks when passives fire, how often, and how long the flags they or skills leave behind stay in
 * force. A passive is a row of the PASSIVE table put into a slot of its owner; Psv_Check goes
 * through the slots for one timing and returns false after something has fired, so callers repeat
 * it until it returns true. The queue of the battle does the same one frame at a time. Flags live
 * in a list of the battle and are read whenever a status is asked for, which is why most tests on
 * them simply look at the defence, 100 without any flag.
 */
#include "battle/rules/BattleFixture.h"
#include "battle/rules/ePsv_Flg_Ext.h"
#include "event/EventManager.h"

namespace {

class PassiveTest : public BattleFixture {
protected:
    /// A passive that heals its owner: the simplest thing that shows.
    int Healing(Cells cells) {
        const int id = Passive({{"effect.kind", static_cast<int>(eSkl_Eff::B_HP_Heal)},
                                {"effect.target", static_cast<int>(eTgt::Self)},
                                {"effect.rate", 100},
                                {"effect.value1", 10},
                                {"timing", static_cast<int>(ePsv_Tim::Action)}});
        // Written over the basic row, so a test can replace the timing or even the kind of effect
        // and keep the rest.
        Set("PASSIVE", id, cells);
        return id;
    }
    /// A skill that raises the defence of the whole party for so many turns of its user.
    int Wall(int turns) {
        // Each call makes a new skill, and flags of different skills add up. The value is 30 %, so
        // a defence of 100 becomes 130.
        return Skill({{"calc", 0},
                      {"range", static_cast<int>(eSkl_Range::Aly_All)},
                      {"effect.kind", static_cast<int>(eSkl_Eff::C_Sts)},
                      {"effect.target", static_cast<int>(eTgt::Flg)},
                      {"effect.condition_target", static_cast<int>(eTgt::Tgt)},
                      {"effect.rate", 100},
                      {"effect.turns", turns},
                      {"effect.value1", static_cast<int>(eFlgSts::DF)},
                      {"effect.value2", 30}});
    }
    void Queue(ePsv_Tim tim, int val, Chr_Root& chr) {
        // The queue keeps an entry until it returns true, which is just what Psv_Check gives when
        // nothing is left to fire. The character is held by reference and has to outlive the
        // queue; this and the timing are copied.
        m_btl.Psv_Add_ProcList([=, this, &chr] { return m_btl.Psv_Check(tim, val, chr, false); });
    }
};

}  // namespace

TEST_F(PassiveTest, QueueGoesOnBehindWhatItShowed) {
    Begin(1, 1);
    for (int slot = 0; slot < 2; ++slot) Aly(0).Psv_SetID(slot, Healing({}));
    Aly(0).m_hp = 50;
    Queue(ePsv_Tim::Action, 0, Aly(0));
    // The argument is the value that m_turn takes once the queue has run empty.
    m_btl.Psv_Start_ProcList(85);
    EXPECT_EQ(m_btl.m_turn, BattleRules::TURN_PSV_PROC);

    std::vector<int> hp;
    // The limit of 9 frames ends the test with a failure instead of an endless loop if the queue
    // never finishes.
    while (m_btl.m_turn == BattleRules::TURN_PSV_PROC && hp.size() < 9) {
        m_btl.Psv_Run_ProcList();
        hp.push_back(Aly(0).m_hp);
    }
    // One passive per frame: the first heals to 60, the second to 70, and a third frame finds
    // nothing more and hands over to 85. That last frame plays nothing, hence two in m_played.
    EXPECT_EQ(hp, (std::vector{60, 70, 70}));
    EXPECT_EQ(m_btl.m_turn, 85);
    EXPECT_EQ(m_btl.m_played, 2);

    m_btl.Psv_Start_ProcList(86);  // nothing queued: no frame is spent
    EXPECT_EQ(m_btl.m_turn, 86);
}

TEST_F(PassiveTest, EventIsUsedUpForOnePassiveOnly) {
    Begin(1, 1);
    const int counter = Healing({{"condition.kind", static_cast<int>(ePsv_Flg::Atk_Get)}});
    Aly(0).Psv_SetID(0, counter);
    Aly(0).Psv_SetID(1, counter);
    Aly(0).m_hp = 50;
    Aly(0).Psv_Set_ATGet(1);
    // Two checks are enough for both passives. The other four would heal beyond 70 if a blow could
    // be answered again by a passive that has already used it.
    for (int k = 0; k < 6; ++k) m_btl.Psv_Check(ePsv_Tim::Action, 0, Aly(0), false);
    EXPECT_EQ(Aly(0).m_hp, 70) << "each passive fires once for one blow";
}

TEST_F(PassiveTest, WhatKeepsAPassiveFromFiring) {
    struct sCase {
        const char* m_name;
        std::vector<sCell> m_cells;
        int m_fired;  // in three checks
        std::function<void(Chr_Root&)> m_setup = [](Chr_Root&) {};
        // Told as often as fired unless a case says otherwise. The initializer reads m_fired, so
        // this member has to stay behind it.
        int m_told = m_fired;
    };
    const int HP_DOWN = static_cast<int>(ePsv_Flg::HP_Down), AND = 0, OR = 1;
    // Every case changes one thing about a passive that would otherwise heal in each of the three
    // checks. At 20 HP the condition HP_Down 10 fails; the second condition holds, so OR lets the
    // passive fire and AND does not. The last two cases still fire three times and differ only in
    // how often the label appears.
    const sCase CASES[] = {
        {"always ready", {}, 3},
        {"limited", {{"count", 2}}, 2},
        {"cool time", {{"cool_time", 2}}, 1},
        {"other timing", {{"timing_value", 1}}, 0},
        {"asleep",
         {},
         0,
         [this](Chr_Root& chr) { chr.Buf_Add(m_btl, eBuf::Bad_Sleep, 109, 0, false, nullptr, false, 0); }},
        {"asleep but awake inside",
         {{"asleep", 1}},
         3,
         [this](Chr_Root& chr) { chr.Buf_Add(m_btl, eBuf::Bad_Sleep, 109, 0, false, nullptr, false, 0); }},
        {"dead", {}, 0, [this](Chr_Root& chr) { Kill(chr); }},
        {"condition fails", {{"condition.kind", HP_DOWN}, {"condition.value", 10}}, 0},
        {"one of two holds",
         {{"condition.kind", HP_DOWN}, {"condition.value", 10}, {"combine", OR}, {"condition.target", 3, 1}},
         3},
        {"both have to hold",
         {{"condition.kind", HP_DOWN}, {"condition.value", 10}, {"combine", AND}, {"condition.target", 3, 1}},
         0},
        {"no chance", {{"effect.rate", 0}}, 0},
        {.m_name = "tells of itself once", .m_cells = {{"once", 1}}, .m_fired = 3, .m_told = 1},
        {.m_name = "silent", .m_cells = {{"silent", 1}}, .m_fired = 3, .m_told = 0},
    };
    for (const sCase& c : CASES) {
        SCOPED_TRACE(c.m_name);
        Begin(1, 1);
        const int id = Healing({});
        for (const sCell& cell : c.m_cells) Set("PASSIVE", id, {cell});
        Aly(0).Psv_SetID(0, id);
        // Low enough for three heals of 10 to take effect, yet above the 10 % that the failing
        // condition asks for.
        Aly(0).m_hp = 20;
        // Has to follow the line above, or the case "dead" would get its HP back.
        c.m_setup(Aly(0));
        // Drops what the setup has recorded, so that only numbers and labels of the passive are
        // counted.
        m_btl.m_turn_views.clear();
        for (int k = 0; k < 3; ++k) {
            // One check means calling until nothing fires any more. A passive that is always ready
            // fires once in such a round, which gives 3 in all and not an endless loop.
            while (!m_btl.Psv_Check(ePsv_Tim::Action, 0, Aly(0), false)) {
            }
        }
        EXPECT_EQ(m_btl.Numbers().size(), static_cast<size_t>(c.m_fired));
        EXPECT_EQ(std::ranges::count(m_btl.Labels(), eBtl_ActView::Psv), c.m_told);
    }
}

TEST_F(PassiveTest, RevivesItsOwnerOnce) {
    Begin(1, 1);
    // Replaces timing and effect of the healing passive; the count of 1 is what makes the second
    // fall final.
    Aly(0).Psv_SetID(0, Healing({{"timing", static_cast<int>(ePsv_Tim::Dead)},
                                 {"effect.kind", static_cast<int>(eSkl_Eff::B_Revival)},
                                 {"effect.value1", 30},
                                 {"count", 1}}));
    for (const bool is_revived : {true, false}) {
        Aly(0).Calc_Dmg(m_btl, &Eny(0), 500, false, false, false, 0);
        // Nothing here queues the passive by hand: the fall itself puts it into the queue, which
        // is then run to its end. The first time it brings the owner back with 30 HP, the second
        // time it is used up and the HP stay at 0.
        Aly(0).Check_Dead(m_btl);
        m_btl.Psv_Start_ProcList(88);
        while (m_btl.m_turn == BattleRules::TURN_PSV_PROC) m_btl.Psv_Run_ProcList();
        EXPECT_EQ(Aly(0).IsAlive(), is_revived);
        EXPECT_EQ(Aly(0).m_hp, is_revived ? 30 : 0);
    }
}

TEST_F(PassiveTest, DefenceForThePartyLastsThreeTurnsOfItsMaker) {
    Begin(3, 1);
    Act(Aly(0), Wall(3), 0);
    // The defence is read before the turn is counted, so it has to hold with 3, 2 and 1 turns left
    // and be gone after the third. The action of ally 1 must not count, or the flag would end too
    // early.
    for (int turn = 0; turn < 3; ++turn) {
        for (int p = 0; p < 3; ++p) EXPECT_EQ(Aly(p).Sts_Df_Get(m_btl), 130) << "turn " << turn << ", ally " << p;
        m_btl.PsvFlg_SklTurnProc(true, 1);  // somebody else's action
        m_btl.PsvFlg_SklTurnProc(true, 0);
    }
    EXPECT_EQ(Aly(1).Sts_Df_Get(m_btl), 100);
    EXPECT_EQ(Eny(0).Sts_Df_Get(m_btl), 100);
}

TEST_F(PassiveTest, WhatCountsItsMakersTurnsEndsWhenTheMakerFalls) {
    constexpr int FOR_THE_WHOLE_BATTLE = BattleRules::PSV_FLG_SKL_TURN_INFINIT;
    // A flag with a number of turns depends on its maker to count them, so it goes with the maker:
    // 130 falls to 100. One for the whole battle counts nothing and stays at 130.
    for (const auto& [turns, df] : {std::pair(3, 100), std::pair(FOR_THE_WHOLE_BATTLE, 130)}) {
        Begin(2, 1);
        m_btl.m_psv_flg_list.clear();
        Act(Aly(0), Wall(turns), 0);
        Aly(0).Calc_Dmg(m_btl, &Eny(0), 500, false, false, false, 0);
        // The maker has no HP left, but until Check_Dead settles the death the flag is still in
        // force.
        EXPECT_EQ(Aly(1).Sts_Df_Get(m_btl), 130);
        Aly(0).Check_Dead(m_btl);
        EXPECT_EQ(Aly(1).Sts_Df_Get(m_btl), df) << turns << " turns";
    }
}

TEST_F(PassiveTest, LastingFlagStacksAndEndsOnlyWhenItMay) {
    // The passive is checked twice at 40 HP and once at 100. With m_duplicate the second check
    // adds another 10 %, 110 to 120. With m_remove the flag is taken back as soon as the condition
    // fails, 110 to 100; without it the flag outlives its condition.
    const struct {
        int m_duplicate, m_remove, m_while_hurt, m_healed;
    } CASES[] = {{0, 0, 110, 110}, {1, 0, 120, 120}, {0, 1, 110, 100}};
    for (const auto& c : CASES) {
        Begin(1, 1);
        m_btl.m_psv_flg_list.clear();
        Aly(0).Psv_SetID(0, Healing({{"condition.kind", static_cast<int>(ePsv_Flg::HP_Down)},
                                     {"condition.value", 50},
                                     {"effect.kind", static_cast<int>(eSkl_Eff::C_Sts)},
                                     {"effect.turns", BattleRules::PSV_FLG_SKL_TURN_INFINIT},
                                     {"effect.value1", static_cast<int>(eFlgSts::DF)},
                                     {"effect.value2", 10},
                                     {"effect.duplicate", c.m_duplicate},
                                     {"effect.remove", c.m_remove}}));
        // Repeats the check until nothing fires, since laying or removing the flag may take more
        // than one call.
        const auto defence_after_check = [&](int hp) {
            Aly(0).m_hp = hp;
            while (!m_btl.Psv_Check(ePsv_Tim::Action, 0, Aly(0), false)) {
            }
            return Aly(0).Sts_Df_Get(m_btl);
        };
        EXPECT_EQ(defence_after_check(40), 110);
        EXPECT_EQ(defence_after_check(40), c.m_while_hurt);
        EXPECT_EQ(defence_after_check(100), c.m_healed);
    }
}

TEST_F(PassiveTest, AHeadStartEndsWithItsLastTurn) {
    Begin(1, 1);
    // The flag itself has no end. It goes because the timing holds only up to turn 2 and the
    // effect is marked for removal, so the check on turn 3 takes it back. On turn 2 the timing
    // holds again, but the flag does not stack.
    Aly(0).Psv_SetID(0, Healing({{"timing", static_cast<int>(ePsv_Tim::Turn_Until)},
                                 {"timing_value", 2},
                                 {"effect.kind", static_cast<int>(eSkl_Eff::C_Sts)},
                                 {"effect.turns", BattleRules::PSV_FLG_SKL_TURN_INFINIT},
                                 {"effect.value1", static_cast<int>(eFlgSts::DF)},
                                 {"effect.value2", 10},
                                 {"effect.remove", 1}}));
    for (const auto& [turn, defence] : {std::pair(1, 110), std::pair(2, 110), std::pair(3, 100)}) {
        // The timing is compared with the turn count of the owner, so this has to be set before
        // the check.
        Aly(0).SetTurnCnt(turn);
        while (!m_btl.Psv_Check(ePsv_Tim::Turn_Get, turn, Aly(0), false)) {
        }
        EXPECT_EQ(Aly(0).Sts_Df_Get(m_btl), defence) << "turn " << turn;
    }
}

TEST_F(PassiveTest, SkillUsedTwiceStacksItsFlagOnlyWhenItMay) {
    // The kind of effect alone decides: C_Sts used twice by the same skill counts once and gives
    // 110, C_Sts_SklDup counts each use and gives 120.
    for (const auto& [kind, defence] : {std::pair(eSkl_Eff::C_Sts, 110), std::pair(eSkl_Eff::C_Sts_SklDup, 120)}) {
        Begin(2, 1);
        m_btl.m_psv_flg_list.clear();
        const int harden = Skill({{"calc", 0},
                                  {"range", static_cast<int>(eSkl_Range::Self)},
                                  {"effect.kind", static_cast<int>(kind)},
                                  {"effect.target", static_cast<int>(eTgt::Self)},
                                  {"effect.condition_target", static_cast<int>(eTgt::Self)},
                                  {"effect.rate", 100},
                                  {"effect.turns", 3},
                                  {"effect.value1", static_cast<int>(eFlgSts::DF)},
                                  {"effect.value2", 10}});
        for (int k = 0; k < 2; ++k) Act(Aly(0), harden, 0);
        EXPECT_EQ(Aly(0).Sts_Df_Get(m_btl), defence);
        // A different skill, so its 30 % is added in both cases: 140 and 150.
        Act(Aly(0), Wall(3), 0);
        EXPECT_EQ(Aly(0).Sts_Df_Get(m_btl), defence + 30) << "another skill's adds up";
        EXPECT_EQ(Aly(1).Sts_Df_Get(m_btl), 130) << "the first was for its user alone";
    }
}

TEST_F(PassiveTest, OnlyAStatusThatChangesAndHasANameIsAnnounced) {
    const struct {
        eSkl_Eff m_kind;
        // What it means depends on the kind: a status for the first three, a way of absorbing for
        // the last, which must not be taken for a status and announced as one.
        int m_val;
        int m_labels;
    } CASES[] = {{eSkl_Eff::C_Sts, static_cast<int>(eFlgSts::DF), 1},
                 {eSkl_Eff::C_Sts, static_cast<int>(eFlgSts::Rst_Death), 0},
                 {eSkl_Eff::C_Sts_DeadCnt, static_cast<int>(eFlgSts::AT), 0},
                 {eSkl_Eff::C_Dmg_Absorb, static_cast<int>(Util_Game::eSkl_Absorb::All), 0}};
    for (const auto& c : CASES) {
        Begin(1, 1);
        const int skill = Skill({{"calc", 0},
                                 {"range", static_cast<int>(eSkl_Range::Self)},
                                 {"effect.kind", static_cast<int>(c.m_kind)},
                                 {"effect.target", static_cast<int>(eTgt::Self)},
                                 {"effect.condition_target", static_cast<int>(eTgt::Self)},
                                 {"effect.rate", 100},
                                 {"effect.value1", c.m_val},
                                 {"effect.value2", 10}});
        Act(Aly(0), skill, 0);
        EXPECT_EQ(Aly(0).Get_Sts_Buf_Length(), c.m_labels) << "kind " << static_cast<int>(c.m_kind);
    }
}

TEST_F(PassiveTest, Timings) {
    using enum ePsv_Tim;
    struct sCase {
        // The first pair is what the passive is set to, the second is the moment for which the
        // battle asks.
        ePsv_Tim m_tim;
        int m_val;
        ePsv_Tim m_asked;
        int m_asked_val;
        bool m_acter_aly;
        bool m_fires;  // on the third turn of an ally
    };
    // The two need not be equal. A passive for Atk also answers to Atk_Normal, and Turn_Until 3
    // already holds at Btl_Start, while Turn_When 3 answers to Turn_Get but not to Action although
    // it is the third turn. Dead ignores its value. A negative value of Flg asks for the event
    // flag to be off, so the last two cases need flag 7 to be off here.
    const sCase CASES[] = {
        {Btl_Start, 0, Btl_Start, 0, false, true},
        {Action, 1, Action, 1, false, true},
        {Action, 1, Action, 0, false, false},
        {Atk, 0, Atk_Normal, 0, false, true},
        {Action_Eny, 1, Always, 2, false, true},
        {Action_Eny, 1, Always, 2, true, false},
        {Action_Aly, 0, Always, 1, true, true},
        {Action_AllChr, 1, Always, 1, false, false},
        {TurnCnt_ActAfter, 3, Action, 1, false, true},
        {TurnCnt_ActAfter, 0, Action, 1, false, false},
        {TurnCnt_ActAfter, -1, Action, 1, false, true},
        {Turn_When, 3, Turn_Get, 3, false, true},
        {Turn_When, 3, Action, 0, false, false},
        {Turn_Until, 3, Btl_Start, 0, false, true},
        {Turn_Until, 2, Turn_Get, 3, false, false},
        {Turn_From, 3, Turn_Get, 3, false, true},
        {Turn_From, 4, Turn_Get, 3, false, false},
        {Turn_During, 2, Turn_End, 0, false, false},
        {Turn_Get, 0, Turn_Get, 3, false, true},
        {Turn_Get, 2, Turn_Get, 3, false, false},
        {Dead, 5, Dead, 0, false, true},
        {Always, 0, Dead, 0, false, false},
        {Flg, -7, Flg, 0, false, true},
        {Flg, 7, Flg, 0, false, false},
    };
    Begin(1, 1);
    Aly(0).SetTurnCnt(3);
    const int id = Passive({});
    for (const sCase& c : CASES) {
        // One row serves all cases. Both cells are written each time, so nothing of the case
        // before remains.
        Set("PASSIVE", id, {{"timing", static_cast<int>(c.m_tim)}, {"timing_value", c.m_val}});
        EXPECT_EQ(Data().Psv_IsTim(m_btl, c.m_asked, c.m_asked_val, id, 0, true, 0, c.m_acter_aly), c.m_fires)
            << static_cast<int>(c.m_tim) << " " << c.m_val << " asked for " << static_cast<int>(c.m_asked);
    }
}

TEST_F(PassiveTest, Conditions) {
    // Everything is prepared once and the cases only read it, so their order does not matter.
    Begin(3, 2);
    Chr_Root &chr = Aly(1), &dead_ally = Aly(2), &enemy = Eny(0), &dead_enemy = Eny(1);
    using enum eBtl_PsvFlg;
    struct sCase {
        ePsv_Flg m_flg;
        int m_val;
        bool m_holds;
    };
    // The tested ally: character 1, 40 of 100 HP, asleep and twice poisoned, struck by a critical skill of Water that
    // came from an attacker with an attack buff; it resisted a silence; one of three allies and one of two enemies are
    // dead. The owner is ally 0.
    const sCase CASES[] = {
        {Always, 0, true},
        {None, 0, false},
        {HP_Up, 40, true},
        {HP_Up, 41, false},
        {HP_Down, 40, true},
        {HP_Down_Real, 39, false},
        {Status_Under, 0, true},
        {Status_HalfUnder, 0, true},
        {Status_Over, 3, false},
        {Buf, 11, true},
        {Buf, 134, true},
        {Buf, 133, false},
        {Buf_None, 130, true},
        {Buf_Get, 130, true},
        {Buf_Get, 0, false},
        {Buf_Mins_Cnt, 3, true},
        {Buf_Mins_Cnt, 4, false},
        {Buf_Plus_Cnt, 0, false},
        {Buf_Rst, 0, true},
        {Elem_Get, 2, true},
        {Elem_Get_None, 2, false},
        {Atk_Get, 0, true},
        {Atk_Get, 2, true},
        {Atk_Get, 1, false},
        {Atk_Get, 7, false},
        {CR_Get, 2, true},
        {Dodge_Set, 0, false},
        {Kill, 0, false},
        {Dead, 0, false},
        {Aly, 1, true},
        {Aly, 0, false},
        {Aly_Alive, 1, true},
        {Aly_DeadCnt, 1, true},
        {Aly_DeadCnt, 2, false},
        {Aly_DeadCnt, -1, true},
        {Aly_DeadHalf, 0, true},
        {Eny_DeadCnt, 1, true},
        {Boss, 1, false},
        {Turn_Same, 4, true},
        {MainEffTgtCnt, 2, true},
        {MainEffTgtCnt, 101, true},
        {MainEffTgtCnt, 3, false},
        {Eff1_Ret, 1, false},
        {Flg, 7, true},
        {Flg, -7, false},
        {Sp_Heal, 0, false},
    };
    EventManager::Instance()->ms_EV_EF_ON(7);
    chr.m_hp = 40;
    chr.SetTurnCnt(4);
    // The enumerators brought in above include Kill, which hides the method of the fixture; hence
    // the explicit this.
    this->Kill(dead_ally);
    this->Kill(dead_enemy);
    // Each poison counts for itself, so Buf_Mins_Cnt holds for 3 and fails for 4.
    for (const eBuf e : {eBuf::Bad_Sleep, eBuf::Bad_Poison, eBuf::Bad_Poison}) {
        chr.Buf_Add(m_btl, e, 109, 0, false, nullptr, false, 0);
    }
    // Has to come before the blow, which is to be struck by somebody who carries a buff.
    enemy.Buf_Add(m_btl, eBuf::Buf_Atk, 9, 0, false, nullptr, false, 0);
    // Two targets of one skill, for MainEffTgtCnt: 2 holds, 3 does not.
    m_btl.CalcTgt_Skl_Add(true, 0, false, 0, 0);
    m_btl.CalcTgt_Skl_Add(true, 0, false, 1, 0);
    {
        // The blow draws the first three: not dodged, full spread, and 0, which is below the
        // critical chance of 1. The 99 is left for the silence.
        const Rolls rolls({0, 100, 0, 99});
        Chr_Root::sHit hit{.m_atk_skl = true, .m_pow = 10, .m_elem = eElem::Water, .m_add_cr = 1, .m_psv_atk = true};
        Chr_Root::Calc_Dmg_Val(m_btl, enemy, chr, hit);
        // With 100 here a roll of 99 still resists. It is raised only now, after the sleep and the
        // poisons have been laid.
        chr.m_split_def = 100;
        chr.Buf_Add(m_btl, eBuf::Bad_Silence, 3, 0, false, &enemy, false, 0);
    }
    for (const sCase& c : CASES) {
        EXPECT_EQ(ePsv_Flg_Ext::IsFlg(c.m_flg, chr, c.m_val, 0, 2, m_btl, true, 0), c.m_holds)
            << "condition " << static_cast<int>(c.m_flg) << " with " << c.m_val;
    }
    // Uses the blow up for passive 2 alone, so it has to come after the table, whose cases ask in
    // the name of the same passive.
    ePsv_Flg_Ext::Reset(Atk_Get, chr, 0, 0, 2);
    EXPECT_FALSE(ePsv_Flg_Ext::IsFlg(Atk_Get, chr, 0, 0, 2, m_btl, true, 0));
    EXPECT_TRUE(ePsv_Flg_Ext::IsFlg(Atk_Get, chr, 0, 0, 3, m_btl, true, 0)) << "another passive still sees the blow";
}
