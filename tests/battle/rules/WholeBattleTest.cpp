#include "battle/rules/BattleTest.h"
#include "battle/rules/Chr_Aly.h"
#include "savedata/SaveDataManager.h"

namespace {

/// The turn states of a battle without anything to see: automatic on both sides.
class AutoBattle : public TestBattle {
public:
    enum eTurn {
        START = 11,
        END = 6,
        COMMAND = 13,
        SPEED = 21,
        COUNT = 80,
        GET = 81,
        BUF = 83,
        PREV = 84,
        ACT = 86,
        DEAD = 87,
        AFTER = 88,
        AFTER_DEAD = 89,
        REACT = 92,
        TURN_END = 93,
        END_DEAD = 94
    };

    void Step() {
        if (m_turn != TURN_PSV_PROC && m_turn != START && IsDecided()) {
            m_turn = END;
            return;
        }
        m_turn_views.clear();
        switch (m_turn) {
            case START:
                ForEach([&](Chr_Root& chr) { Queue(ePsv_Tim::Btl_Start, 0, chr); });
                return Psv_Start_ProcList(SPEED);
            case SPEED:
                ForEach([&](Chr_Root& chr) { chr.Sts_Acter_Spd_Set(static_cast<float>(chr.Sts_Spd_Get(*this))); });
                m_turn = COUNT;
                return;
            case COUNT:
                return Count();
            case GET:
                return GetTurn();
            case BUF:
                return BufBefore();
            case COMMAND:
                Calc_SetChrAct_Auto(Actor());
                Calc_Initialize();
                m_turn = PREV;
                return;
            case PREV:
                return BeforeAction();
            case ACT:
                return Action();
            case DEAD:
                return Settle(AFTER);
            case AFTER:
                Calc_PsvTimSetup(PSV_TIM_ACT_NEXT, m_act_order.m_is_aly, m_act_order.m_chr_p, m_act_order.m_act);
                return Psv_Start_ProcList(AFTER_DEAD);
            case AFTER_DEAD:
                return Settle(REACT);
            case REACT:
                Actor().Buf_TurnUpdate(*this, 0, false);
                m_turn = Actor().CanReact() ? GET : TURN_END;
                return Actor().SetReact(false);
            case TURN_END:
                Queue(ePsv_Tim::Turn_End, 0, Actor());
                return Psv_Start_ProcList(END_DEAD);
            case END_DEAD:
                return Settle(SPEED);
            case TURN_PSV_PROC:
                return Psv_Run_ProcList();
            default:
                FAIL() << "state " << m_turn;
        }
    }

    template <class F>
    void ForEach(F f) {
        for (const auto& chr : m_alys) f(*chr);
        for (const auto& chr : m_enys) f(*chr);
    }
    Chr_Root& Actor() { return GetChr(m_act_order.m_is_aly, m_act_order.m_chr_p); }
    bool IsDecided() const { return GetAlyAliveCnt() == 0 || GetEnyAliveCnt() == 0; }

    int m_actions = 0;

private:
    void Queue(ePsv_Tim tim, int val, Chr_Root& chr) {
        Psv_Add_ProcList([=, this, &chr] { return Psv_Check(tim, val, chr, false); });
    }
    void Settle(int next) {
        ForEach([&](Chr_Root& chr) { chr.Check_Dead(*this); });
        Psv_Start_ProcList(next);
    }
    void Count() {
        float best = Chr_Root::ACT_PERMIT_VALUE;
        Chr_Root* actor = nullptr;
        ForEach([&](Chr_Root& chr) {
            if (!chr.IsAlive()) return;
            if (chr.CanReact()) chr.Sts_Acter_Proc_Counter_Add(1000.0f);
            const float counter = chr.Sts_Acter_Proc_Counter_Add();
            if (actor ? counter <= best : counter < best) return;
            best = counter;
            actor = &chr;
        });
        if (!actor) return;
        m_act_order = {actor->m_chr_p, actor->m_is_aly};
        actor->SetReact(false);
        m_turn = GET;
    }
    void GetTurn() {
        EXPECT_TRUE(Actor().IsAlive());
        m_turn_proc_order = 0;
        Calc_Initialize();
        ForEach([](Chr_Root& chr) {
            chr.Psv_CmdPrev_Initialize();
            chr.Psv_Turn_Initialize();
        });
        const int turn = Actor().TurnCntAdd(1);
        Actor().Sts_Acter_Init();
        if (m_act_order.m_is_aly && turn > 1) Actor().Calc_SpHeal_TurnEnd();
        Queue(ePsv_Tim::Turn_Get, turn, Actor());
        Queue(ePsv_Tim::Turn_When, turn, Actor());
        Psv_Start_ProcList(BUF);
    }
    void BufBefore() {
        m_turn_proc_order = 0;
        Buf_Proc(m_act_order.m_is_aly, m_act_order.m_chr_p);
        Actor().Check_Dead(*this);
        if (!Actor().IsAlive()) return Psv_Start_ProcList(TURN_END);
        Actor().Buf_TurnUpdate(*this, m_turn_proc_order, true);
        m_act_order.m_stun_stop = Actor().Buf_StopEnable();
        Psv_Start_ProcList(m_act_order.m_is_aly && !m_act_order.m_stun_stop ? COMMAND : PREV);
    }
    void BeforeAction() {
        if (m_act_order.m_act == eAct::Auto) {
            Auto_Calc(true, true);
            m_act_order.m_act = m_auto_act;
            if (m_auto_act == eAct::Guard) {
                Calc_SetChrAct_Guard(Actor());
            } else {
                Calc_SetChrAct_Atk(Actor(), m_auto_skl_id, m_auto_skl_grp, m_auto_act);
            }
        }
        if (m_act_order.m_act == eAct::Attack) Actor().Psv_Set_ATSet(1);
        if (m_act_order.m_act == eAct::Skl) Actor().Psv_Set_ATSet(2);
        Calc_PsvTimSetup(PSV_TIM_ACT_PREV, m_act_order.m_is_aly, m_act_order.m_chr_p, m_act_order.m_act);
        Psv_Start_ProcList(ACT);
    }
    void Action() {
        ForEach([&](Chr_Root& chr) { chr.Check_Dead(*this); });
        CalcTgt_Skl_Reset(m_act_order.m_is_aly, m_act_order.m_chr_p);
        if (Actor().IsAlive()) {
            Actor().Psv_Act_Set();
            bool skip_calc = false;
            if (!m_act_order.m_stun_stop && m_act_order.m_act != eAct::Guard) {
                Calc_Act_Attack(Actor(), skip_calc);
                ++m_actions;
            }
        }
        PsvFlg_SklTurnProc(m_act_order.m_is_aly, m_act_order.m_chr_p);
        Psv_Start_ProcList(DEAD);
    }
};

void ExpectSound(AutoBattle& btl) {
    btl.ForEach([](const Chr_Root& chr) {
        EXPECT_GE(chr.m_hp, 0);
        EXPECT_LE(chr.m_hp, chr.Sts_HP_GetMax());
        EXPECT_GE(chr.m_sp, 0);
        if (!chr.IsAlive()) EXPECT_EQ(chr.m_hp, 0);
    });
}

/// Plays a battle to its end and answers whether the party won.
bool Play(AutoBattle& btl, uint64_t seed) {
    constexpr int FRAMES_MAX = 200'000;
    Random::Seed(seed);
    btl.m_turn = AutoBattle::START;
    for (int frame = 0; btl.m_turn != AutoBattle::END; ++frame) {
        btl.Step();
        ExpectSound(btl);
        if (frame > FRAMES_MAX || testing::Test::HasFailure()) {
            ADD_FAILURE() << "no end with seed " << seed << " after " << btl.m_actions << " actions";
            return false;
        }
    }
    EXPECT_GT(btl.m_actions, 0);
    return btl.GetAlyAliveCnt() > 0;
}

}  // namespace

TEST_F(BattleTest, WholeBattles) {
    const auto eff = [](eSkl_Eff e) { return static_cast<int>(e); };
    const int FLG = static_cast<int>(eTgt::Flg), TGT = static_cast<int>(eTgt::Tgt);
    const int ALY = static_cast<int>(eSkl_Range::Aly), ALL = static_cast<int>(eSkl_Range::Eny_All);
    const int ALWAYS = static_cast<int>(ePsv_Flg::Always);
    const auto with = [&](int id, eSkl_Eff e, int rate, int turns, int val) {
        Set("SKILL", id,
            {{"effect.kind", eff(e)},
             {"effect.target", FLG},
             {"effect.condition_target", TGT},
             {"effect.rate", rate},
             {"effect.turns", turns},
             {"effect.value1", val}});
        return id;
    };
    const std::vector<int> own = {
        Skill({{"value", 70}, {"range", ALL}, {"element", 3}, {"SP", 20}}),
        Skill({{"value", 40}, {"hits", 3}, {"hit_rate", 80}, {"SP", 10}}),
        Skill({{"type", 1}, {"calc", eff(eSkl_Eff::B_HP_Heal)}, {"value", 30}, {"range", ALY}, {"SP", 10}}),
        Skill({{"type", 2}, {"calc", eff(eSkl_Eff::B_Revival)}, {"value", 50}, {"range", ALY}, {"SP", 30}}),
        with(Skill({{"type", 6}, {"calc", 0}, {"range", 11}, {"SP", 15}}), eSkl_Eff::A_Buf_Atk, 100, 3, 0),
    };
    const int chain = Skill({{"value", 50}, {"follow", 0}, {"follow_condition", 101}, {"follow_value", 1}});
    const std::vector<int> theirs = {with(Skill({{"value", 80}}), eSkl_Eff::A_Poison, 60, 3, 0),
                                     with(Skill({{"type", 4}, {"calc", 0}}), eSkl_Eff::A_Stun, 50, 2, 0),
                                     with(Skill({{"value", 60}}), eSkl_Eff::A_Bomb, 80, 2, 150), chain};
    const int counter = Passive({{"timing", static_cast<int>(ePsv_Tim::Action_Eny)},
                                 {"timing_value", 1},
                                 {"condition.kind", static_cast<int>(ePsv_Flg::Atk_Get)},
                                 {"effect.rate", 50},
                                 {"effect.kind", eff(eSkl_Eff::B_Dmg)},
                                 {"effect.value1", 50},
                                 {"effect.target", static_cast<int>(eTgt::Self_AtkTgt)}});
    const int rises = Passive({{"timing", static_cast<int>(ePsv_Tim::Dead)},
                               {"condition.kind", ALWAYS},
                               {"count", 1},
                               {"effect.kind", eff(eSkl_Eff::B_Revival)},
                               {"effect.target", 3},
                               {"effect.rate", 100},
                               {"effect.value1", 50}});
    std::vector<int> party;
    for (int id = 0; id < 4; ++id) {
        Set("CHARA_STATUS", id, {{"HP", 120}, {"AT", 40}, {"DF", 15}, {"CR", 5}, {"CR_AT", 50}, {"dodge", 5}});
        for (int type = 1; type < 5; ++type) Set("CHARA_STATUS", id, {{"ai", id + 1, type}});
        SaveDataManager::Instance()->Chr_SetEntry(id, false);
        party.push_back(id);
    }
    for (int id = 0; id < 5; ++id) {
        Set("ENEMY", id, {{"HP", 80}, {"AT", 26}, {"DF", 10}, {"SPD", 35 + id}, {"CR", 5}, {"CR_AT", 50}});
        for (int k = 0; k < 4; ++k) Set("ENEMY", id, {{"skill.id", theirs[k], k}, {"skill.use_value", 70, k}});
        for (int k = 0; k < 4; ++k) Set("ENEMY", id, {{"skill.use", 0, k}, {"ai", 3, k + 1}});
    }
    Set("ENEMY", 1, {{"passive", counter}});
    Set("ENEMY", 2, {{"passive", rises}});

    int won = 0;
    constexpr int BATTLES = 40;
    for (int seed = 0; seed < BATTLES && !HasFailure(); ++seed) {
        AutoBattle btl;
        btl.Aly_Create(party);
        for (const auto& chr : btl.m_alys) {
            for (const int id : own) chr->m_skls.push_back({id, Chr_Aly::SKL_KIND_CHR, id});
        }
        btl.Eny_Create({0, 1, seed % 2 == 0 ? 2 : -1, seed % 3 == 0 ? 0 : -1, 4});
        won += Play(btl, static_cast<uint64_t>(seed)) ? 1 : 0;
    }
    EXPECT_GT(won, 0);
}
