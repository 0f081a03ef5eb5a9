#pragma once

#include "battle/rules/BattleTest.h"
#include "battle/rules/Chr_Aly.h"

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

inline void ExpectSound(AutoBattle& btl) {
    btl.ForEach([](const Chr_Root& chr) {
        EXPECT_GE(chr.m_hp, 0);
        EXPECT_LE(chr.m_hp, chr.Sts_HP_GetMax());
        EXPECT_GE(chr.m_sp, 0);
        if (!chr.IsAlive()) EXPECT_EQ(chr.m_hp, 0);
    });
}

/// Plays a battle to its end and answers whether the party won.
inline bool Play(AutoBattle& btl, uint64_t seed) {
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
