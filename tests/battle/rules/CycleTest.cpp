/*
 * Runs whole battles through AutoBattle and checks the order of turns and what happens at their
 * edges. Each test steps m_cycle to a chosen phase, interferes there if it needs to, and looks at
 * the state after further steps. The tests use m_cycle throughout, not the fixture's own m_btl.
 */
#include <gmock/gmock.h>

#include "battle/rules/AutoBattle.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Two allies and two enemies of equal speed, who can't bring each other down.
class CycleTest : public BattleFixture {
protected:
    CycleTest() {
        constexpr int STURDY = 30000;
        Skill({});
        for (int id = 0; id < 2; ++id) {
            Set("CHARA_STATUS", id, {{"HP", STURDY}});
            Set("ENEMY", id, {{"HP", STURDY}});
            SaveDataManager::Instance()->Chr_SetEntry(id, false);
        }
        m_cycle.Aly_Create(std::vector{0, 1});
        m_cycle.Eny_Create({0, 1, -1, -1, -1});
    }
    void StepUntil(int turn) {
        // At least one step is taken even if the phase is already right, so calling this again
        // moves on to the next turn. The limit turns a battle that hangs into a failed test.
        for (int frame = 0; frame < 1000 && (frame == 0 || m_cycle.m_turn != turn); ++frame) m_cycle.Step();
        ASSERT_EQ(m_cycle.m_turn, turn);
    }
    /// Who gets the next turns: "A0" is the first ally, "E1" the second enemy.
    std::string Turns(int count) {
        std::string turns;
        for (int i = 0; i < count; ++i) {
            // In this phase the next actor has been chosen but hasn't acted yet.
            StepUntil(BattleCycle::TURN_CALC_PROC_GET_TURN);
            turns += (m_cycle.Actor().m_is_aly ? "A" : "E") + std::to_string(m_cycle.Actor().m_chr_p) + " ";
        }
        return turns;
    }

    AutoBattle m_cycle;
};

TEST_F(CycleTest, EqualCountersGoToTheEarlierSlot) { EXPECT_EQ(Turns(8), "A0 A1 E0 E1 A0 A1 E0 E1 "); }

TEST_F(CycleTest, AReactionJumpsTheQueue) {
    EXPECT_EQ(Turns(1), "A0 ");
    m_cycle.GetChr(true, 0).SetReact(true);
    m_cycle.GetChr(false, 1).SetReact(true);
    // Both reactions come before A1, which was next in line, and A1 and E0 then follow as usual. A
    // reaction counts as a turn of its own, hence the 2 below.
    EXPECT_EQ(Turns(4), "A0 E1 A1 E0 ");
    EXPECT_EQ(m_cycle.GetTurnCnt(true, 0), 2);
}

TEST_F(CycleTest, ASleeperLosesItsAction) {
    m_cycle.ForEachChr([this](Chr_Root& chr) {
        chr.Buf_Add(m_cycle, eBuf::Bad_Sleep, Chr_Root::BUF_RST_SKIP + 1, 0, false, nullptr, false, 0);
    });
    for (int turn = 0; turn < 4; ++turn) {
        StepUntil(BattleCycle::TURN_CALC_PROC_TURN_END);
        EXPECT_EQ(m_cycle.m_act_order.m_act, eAct::Buf_Stop);
    }
    m_cycle.ForEachChr([](const Chr_Root& chr) { EXPECT_EQ(chr.Sts_HP_Get(), chr.Sts_HP_GetMax()); });
}

TEST_F(CycleTest, WhoFallsBeforeItsActionDoesNothing) {
    StepUntil(BattleCycle::TURN_CALC_PROC_MAIN);
    m_cycle.Actor().Vanish();
    // The first actor is an ally, so an action that still went ahead would show in the HP of the
    // enemies.
    m_cycle.Step();
    for (const auto& enemy : m_cycle.m_enys) EXPECT_EQ(enemy->Sts_HP_Get(), enemy->Sts_HP_GetMax());
}

TEST_F(CycleTest, StatusesEndWithTheTurnsOfTheirCarrier) {
    Chr_Root& carrier = m_cycle.GetChr(true, 0);
    constexpr eBuf BEFORE_AND_AFTER_ITS_ACTION[] = {eBuf::Bad_Poison, eBuf::Debuf_Atk};
    for (const eBuf e : BEFORE_AND_AFTER_ITS_ACTION) {
        carrier.Buf_Add(m_cycle, e, Chr_Root::BUF_RST_SKIP + 2, 0, false, nullptr, false, 0);
    }
    for (const int left : {1, 0}) {
        // Four turns are one round. It stops when E1 is chosen, by which time the carrier, first
        // in the order, has finished exactly one more turn.
        Turns(4);
        for (const eBuf e : BEFORE_AND_AFTER_ITS_ACTION) EXPECT_EQ(carrier.Buf_GetTurn(e), left);
    }
}

TEST_F(CycleTest, SPComesBackFromTheSecondTurnOn) {
    Chr_Root& ally = m_cycle.GetChr(true, 0);
    ally.m_sp = 0;
    ally.m_sp_max = 100;
    ally.m_sp_cure_def = 7;
    Turns(2);
    EXPECT_EQ(ally.m_sp, 0);
    // These are E0, E1, A0 and A1, so the ally has now had its second turn and gains 7 once.
    Turns(4);
    EXPECT_EQ(ally.m_sp, 7);
}

TEST_F(CycleTest, ALossBeatsAWinAndAForcedEndHolds) {
    StepUntil(BattleCycle::TURN_CALC_PROC_MAIN);
    m_cycle.TurnChange_Win(true);
    // The win was forced, so this later request is ignored.
    m_cycle.RequestTurnChange(BattleCycle::TURN_CALC_PROC_DEAD, false);
    EXPECT_EQ(m_cycle.m_turn, BattleCycle::TURN_WIN);

    m_cycle.ForEachChr([](Chr_Root& chr) { chr.SetDeath(); });
    // Set directly, because a request would be refused as above. With both sides dead, the check
    // has to choose the loss.
    m_cycle.m_turn = BattleCycle::TURN_CALC_PROC_ACT_COUNT;
    m_cycle.Step();
    EXPECT_EQ(m_cycle.m_turn, BattleCycle::TURN_LOSE);
}

}  // namespace
