#pragma once

#include "battle/rules/BattleFixture.h"
#include "battle/rules/Chr_Aly.h"

/// The game's turn cycle without anything to see, automatic on both sides.
class AutoBattle : public TestBattle {
public:
    AutoBattle() { m_turn = TURN_CMD_INIT_ALY; }

    void RequestTurnChange(int _turn, bool) override {
        Buf_Upd();
        Buf_ProcNeedUse();
        m_turn = TurnOrForcedEnd(_turn);
    }
    /// Of all records only a change of an action counter has an effect of its own when it is played.
    void TurnCalc_ViewProc() override {
        for (const sTurnViewData& view : m_turn_views) {
            if (view.m_proc != eTurnView::Show_Act || view.m_i1 != static_cast<int>(eActView::Act_Counter)) continue;
            GetChr(view.m_tgt_aly, view.m_tgt_p).Sts_Acter_Proc_Counter_Add(static_cast<float>(view.m_i2));
        }
        m_turn_views.clear();
    }

    void Step() {
        if (m_turn == TURN_CMD_PREV) return RequestTurnChange(TURN_CALC_ORDER, false);
        if (m_turn == TURN_CALC_PROC_MAIN) ++m_actions;
        if (m_turn != TURN_CMD_INIT) return Cycle_Step(m_turn);
        if (TurnCalc_DeadCheck(false)) return;
        Calc_SetChrAct_Auto(Actor());
        Calc_Initialize();
        RequestTurnChange(TURN_CALC_PROC_PREV, false);
    }
    bool IsOver() const { return m_turn >= TURN_LOSE && m_turn <= TURN_WIN_LAST_BOSS; }

    int m_actions = 0;
};

inline void ExpectSound(AutoBattle& btl) {
    btl.ForEachChr([](const Chr_Root& chr) {
        EXPECT_GE(chr.m_hp, 0);
        EXPECT_LE(chr.m_hp, chr.Sts_HP_GetMax());
        EXPECT_GE(chr.m_sp, 0);
        if (!chr.IsAlive()) EXPECT_EQ(chr.m_hp, 0);
    });
}

/// Plays a battle to its end and returns whether the party won.
inline bool Play(AutoBattle& btl, uint64_t seed) {
    constexpr int FRAMES_MAX = 200'000;
    Random::Seed(seed);
    for (int frame = 0; !btl.IsOver(); ++frame) {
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
