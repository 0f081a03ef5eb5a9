#pragma once

#include "battle/rules/BattleRules.h"

/// The order of a battle's turns: who acts next, and which rules run in which phase of a turn. It draws nothing.
/// The derived class owns the current state, calls `Cycle_Step` with it once a frame, and shows what the `On...` hooks
/// report. It also takes an ally's command in `TURN_CMD_INIT` and goes on with `TURN_CALC_PROC_PREV`.
class BattleCycle : public BattleRules {
public:
    /// The turn states. `TURN_PSV_PROC` belongs to the rules.
    enum eTurn : int {
        // Set-up and exit
        TURN_CREATE_UI = 0,
        TURN_BG_EFF_LOAD_WAIT = 1,
        TURN_ALY_EFF_LOAD_WAIT = 2,
        TURN_ENY_EFF_LOAD_WAIT = 3,
        TURN_INIT = 4,
        TURN_FINISH = 6,
        TURN_FINISH_AFTER = 7,
        // The opening, and an ally's command
        TURN_CMD_INIT_PREV = 10,
        TURN_CMD_INIT_ALY = 11,
        TURN_CMD_INIT_ENY = 12,
        TURN_CMD_INIT = 13,
        TURN_CMD_PREV = 14,
        TURN_CMD_STACK = 15,
        TURN_CMD_PSV_NEXT = 16,
        TURN_CMD = 18,
        TURN_TGT_SEL = 20,
        TURN_CALC_ORDER = 21,
        TURN_QUEST_EFF_INIT = 30,
        TURN_QUEST_EFF_AFTER = 31,
        TURN_TUTORIAL = 60,
        // Endings
        TURN_LOSE = 63,
        TURN_GAMEOVER = 66,
        TURN_WIN = 70,
        TURN_WIN_RESULT_SKIP = 71,
        TURN_WIN_LAST_BOSS = 72,
        TURN_RESULT_PROC = 74,
        // One combatant's turn
        TURN_CALC_PROC_ACT_COUNT = 80,
        TURN_CALC_PROC_GET_TURN = 81,
        TURN_CALC_PROC_BUF_PREV = 82,
        TURN_CALC_PROC_BUF = 83,
        TURN_CALC_PROC_PREV = 84,
        TURN_CALC_PROC_MAIN_PREV = 85,
        TURN_CALC_PROC_MAIN = 86,
        TURN_CALC_PROC_DEAD = 87,
        TURN_CALC_PROC_AFTER = 88,
        TURN_CALC_PROC_DEAD_PROC_AFTER = 89,
        TURN_CALC_PROC_BUF_TURN_AFTER_PREV = 90,
        TURN_CALC_PROC_BUF_TURN_AFTER = 91,
        TURN_CALC_PROC_REACT = 92,
        TURN_CALC_PROC_TURN_END = 93,
        TURN_CALC_PROC_DEAD_TURN_END = 94,
        /// Waits for the staging, then enters the state that was asked for.
        TURN_VIEW = 100,
    };

    /// Runs one frame of a state that belongs to the cycle; does nothing in any other state.
    void Cycle_Step(int _turn);

    /// Returns true when one side has fallen, and then requests the ending unless `_turn_change_cancel` is set.
    bool TurnCalc_DeadCheck(bool _turn_change_cancel);
    /// End the battle whatever the two sides look like. With `_psv_set` a running passive queue ends there too.
    void TurnChange_Win(bool _psv_set) { TurnChange_End(TURN_WIN, _psv_set); }
    void TurnChange_Lose(bool _psv_set) { TurnChange_End(TURN_LOSE, _psv_set); }

    using BattleRules::Buf_Proc;
    Chr_Root& Actor() const { return GetChr(m_act_order.m_is_aly, m_act_order.m_chr_p); }
    /// Visits both sides in slot order, allies first.
    template <class F>
    void ForEachChr(F _visit) const {
        for (const auto& chr : m_alys) _visit(*chr);
        for (const auto& chr : m_enys) _visit(*chr);
    }

protected:
    // What the player shall see of the cycle

    /// The action counters have grown by one frame.
    virtual void OnCountersMoved() {}
    virtual void OnActorFound() {}
    virtual void OnTurnGot() {}
    /// The acting ally has regained `_amount` SP, starting from `_from`.
    virtual void OnSPRegained(int /*_from*/, int /*_amount*/) {}
    /// The action is over; the actor may be about to act again.
    virtual void OnReaction() {}
    virtual void OnTurnEnded() {}
    virtual void OnBufsChanged(const Chr_Root& /*_chr*/) {}
    /// Whether a victory goes without the result screen.
    virtual bool IsResultSkipped() const { return false; }

    // What RequestTurnChange has to do for the cycle

    /// Returns the state to enter for a request: once an ending was forced, it replaces every state of the fight.
    int TurnOrForcedEnd(int _turn) const;
    /// Reports the combatants whose buff icons are out of date.
    void Buf_Upd();
    /// Whether a bomb waits to go off out of turn.
    bool Buf_IsNeedUse() const;
    /// Sets off those bombs; returns true when there was one.
    bool Buf_ProcNeedUse();

private:
    void TurnChange_End(int _turn, bool _psv_set);
    void Psv_Queue(ePsv_Tim _tim, int _val, Chr_Root& _chr);
    void Psv_StartBattle(bool _is_aly, int _next_turn);
    void Cmd_Init_AlyTurn() { Psv_StartBattle(true, TURN_CMD_INIT_ENY); }
    void Cmd_Init_EnyTurn() { Psv_StartBattle(false, TURN_CMD_PREV); }
    void Calc_Turn_Counter();
    void Calc_Turn_Order();
    void Calc_Turn_Act_Count();
    void Calc_Turn_Get_Turn();
    void Buf_Proc();
    void Calc_Turn_Prev();
    void Calc_Turn_Act_Prev();
    void Calc_Turn_Act();
    void Calc_Turn_Sleep();
    void Calc_Turn_Dead(int _next_turn);
    void Calc_Turn_After();
    void Buf_Proc_Turn_After();
    void Calc_Turn_React();
    void Calc_Turn_End();

    /// The ending that a script or a surrender asked for, -1 while there is none.
    int m_forced_end = -1;
};
