/*
 * Steps a battle through its turn states: a phase applies its part of the rules and then requests
 * the next state, either directly or through the queue of passives. The counters pick an actor,
 * whose buffs, action, deaths and after-effects follow in turn, until the end of the turn leads
 * back to the counters. m_act_order carries the actor and the action from phase to phase, so the
 * phases depend on their order. m_turn_proc_order is the position given to the view records.
 */
#include "battle/rules/BattleCycle.h"

#include "battle/rules/Chr_Eny.h"
#include "battle/rules/eBuf_Ext.h"
#include "masterdata/MasterEnums.h"

namespace {

/// Puts a reacting combatant ahead of every ordinary counter.
constexpr float REACT_BONUS = 1000;
/// The records of an action play after those of the passives that precede it.
constexpr int ORDER_ACTION = 2;
constexpr int ORDER_BUF_STEP = 3;
constexpr int AT_SET_NORMAL = 1, AT_SET_SKL = 2;

// Takes the combatant's present speed as the growth of its action counter, so a changed speed has
// no effect on the counter before this runs.
void ResetGrowth(const BattleRules& btl, Chr_Root& chr) {
    chr.Sts_Acter_Spd_Set(static_cast<float>(chr.Sts_Spd_Get(btl)));
}

}  // namespace

void BattleCycle::Cycle_Step(int _turn) {
    switch (_turn) {
        case TURN_CMD_INIT_ALY:
            return Cmd_Init_AlyTurn();
        case TURN_CMD_INIT_ENY:
            return Cmd_Init_EnyTurn();
        case TURN_CALC_ORDER:
            return Calc_Turn_Order();
        case TURN_CALC_PROC_ACT_COUNT:
            return Calc_Turn_Act_Count();
        case TURN_CALC_PROC_GET_TURN:
            return Calc_Turn_Get_Turn();
        case TURN_CALC_PROC_BUF_PREV:
            // This state only passes on, which gives RequestTurnChange one more run before the
            // buffs are processed.
            return RequestTurnChange(TURN_CALC_PROC_BUF, false);
        case TURN_CALC_PROC_BUF:
            return Buf_Proc();
        case TURN_CALC_PROC_PREV:
            return Calc_Turn_Prev();
        case TURN_CALC_PROC_MAIN_PREV:
            return Calc_Turn_Act_Prev();
        case TURN_CALC_PROC_MAIN:
            return Calc_Turn_Act();
        case TURN_CALC_PROC_DEAD:
            return Calc_Turn_Dead(TURN_CALC_PROC_AFTER);
        case TURN_CALC_PROC_AFTER:
            return Calc_Turn_After();
        case TURN_CALC_PROC_DEAD_PROC_AFTER:
            return Calc_Turn_Dead(TURN_CALC_PROC_BUF_TURN_AFTER_PREV);
        case TURN_CALC_PROC_BUF_TURN_AFTER_PREV:
            return RequestTurnChange(TURN_CALC_PROC_BUF_TURN_AFTER, false);
        case TURN_CALC_PROC_BUF_TURN_AFTER:
            return Buf_Proc_Turn_After();
        case TURN_CALC_PROC_REACT:
            return Calc_Turn_React();
        case TURN_CALC_PROC_TURN_END:
            return Calc_Turn_End();
        case TURN_CALC_PROC_DEAD_TURN_END:
            return Calc_Turn_Dead(TURN_CALC_ORDER);
        case TURN_PSV_PROC:
            return Psv_Run_ProcList();
        default:
            return;
    }
}

// Endings

bool BattleCycle::TurnCalc_DeadCheck(bool _turn_change_cancel) {
    // Defeat takes precedence: if both sides have fallen, is_lost is true and the battle ends in
    // TURN_LOSE.
    const bool is_lost = GetAlyAliveCnt() == 0;
    if (!is_lost && GetEnyAliveCnt() > 0) return false;
    if (_turn_change_cancel) return true;

    bool is_last_boss = false;
    // A single enemy of this kind is enough, and it also outranks the skipped result screen below.
    for (int p = 0; p < GetChrCnt(false); ++p) is_last_boss |= GetEny(p).IsSkipDeadStaging();
    const int win = is_last_boss ? TURN_WIN_LAST_BOSS : IsResultSkipped() ? TURN_WIN_RESULT_SKIP : TURN_WIN;
    RequestTurnChange(is_lost ? TURN_LOSE : win, false);
    return true;
}

void BattleCycle::TurnChange_End(int _turn, bool _psv_set) {
    // Stored before the request so that the ending also replaces whatever state a phase still
    // running asks for afterwards.
    m_forced_end = _turn;
    if (_psv_set) m_psv_next_turn = _turn;
    RequestTurnChange(_turn, false);
}

int BattleCycle::TurnOrForcedEnd(int _turn) const {
    // Covers the states 10 to 21 and 80 to 94. With a forced end of 70, a request for 80 becomes
    // 70, while 74 for the result passes unchanged; otherwise the ending could never move on.
    const bool is_fight = (_turn >= TURN_CMD_INIT_PREV && _turn <= TURN_CALC_ORDER) ||
                          (_turn >= TURN_CALC_PROC_ACT_COUNT && _turn <= TURN_CALC_PROC_DEAD_TURN_END);
    return is_fight && m_forced_end >= 0 ? m_forced_end : _turn;
}

// Who acts next

void BattleCycle::Psv_Queue(ePsv_Tim _tim, int _val, Chr_Root& _chr) {
    // The check runs later, from the queue. The timing and value are copied, but the combatant is
    // held by reference and must outlive the queue.
    Psv_Add_ProcList([=, this, &_chr] { return Psv_Check(_tim, _val, _chr, false); });
}

void BattleCycle::Psv_StartBattle(bool _is_aly, int _next_turn) {
    m_turn_proc_order = 0;
    for (const auto& chr : GetSide(_is_aly)) Psv_Queue(ePsv_Tim::Btl_Start, 0, *chr);
    TurnCalc_ViewProc();
    Psv_Start_ProcList(_next_turn);
}

void BattleCycle::Calc_Turn_Counter() {
    ForEachChr([this](Chr_Root& chr) { ResetGrowth(*this, chr); });
}

void BattleCycle::Calc_Turn_Order() {
    Calc_Turn_Counter();
    RequestTurnChange(TURN_CALC_PROC_ACT_COUNT, false);
}

// Repeats each frame until a living combatant's counter reaches ACT_PERMIT_VALUE. If several
// arrive together, the highest acts. Equal counters go to the one visited first, so an ally comes
// before an enemy and a lower slot before a higher one.
void BattleCycle::Calc_Turn_Act_Count() {
    Chr_Root* actor = nullptr;
    ForEachChr([&](Chr_Root& chr) {
        if (!chr.IsAlive()) return;
        if (chr.CanReact()) chr.Sts_Acter_Proc_Counter_Add(REACT_BONUS);
        const float counter = chr.Sts_Acter_Proc_Counter_Add();
        if (counter < Chr_Root::ACT_PERMIT_VALUE) return;
        if (!actor || counter > actor->Sts_Acter_Proc_Counter_Get()) actor = &chr;
    });
    OnCountersMoved();
    if (!actor) {
        // The last fighters can fall to a passive at a turn's end, and then no counter would ever arrive.
        if (GetAlyAliveCnt() + GetEnyAliveCnt() == 0) TurnCalc_DeadCheck(false);
        return;
    }
    // Replaces the whole record, so the action and the sleep mark of the previous turn do not
    // carry over.
    m_act_order = {actor->m_chr_p, actor->m_is_aly};
    actor->SetReact(false);
    OnActorFound();
    TurnCalc_ViewProc();
    RequestTurnChange(TURN_CALC_PROC_GET_TURN, false);
}

// The phases of a turn

void BattleCycle::Calc_Turn_Get_Turn() {
    m_turn_proc_order = 0;
    Calc_Initialize();
    ForEachChr([](Chr_Root& chr) {
        chr.Psv_CmdPrev_Initialize();
        chr.Psv_Turn_Initialize();
    });
    Chr_Root& actor = Actor();
    const int turn = actor.TurnCntAdd(1);
    actor.Sts_Acter_Init();
    OnTurnGot();
    // A count of 1 is the actor's first turn, which brings no SP; allies regain some from the
    // second turn on.
    if (actor.m_is_aly && turn != 1) {
        // Read before the regain is calculated, so the hook gets the old value: with 20 SP and a
        // regain of 15 it receives 20 and 15.
        const int from = actor.Sts_SP_Get();
        const int amount = actor.Calc_SpHeal_TurnEnd();
        OnSPRegained(from, amount);
        ViewCtrl_Num_Register(true, actor.m_chr_p, amount, eViewCtrl_Num::SP_Heal, -1, 0, false, 0, -1,
                              m_turn_proc_order);
        TurnCalc_ViewProc();
    }
    Psv_Queue(ePsv_Tim::Turn_Get, turn, actor);
    Psv_Queue(ePsv_Tim::Turn_When, turn, actor);
    Psv_Start_ProcList(TURN_CALC_PROC_BUF_PREV);
}

void BattleCycle::Buf_Proc() {
    m_turn_proc_order = 0;
    Chr_Root& actor = Actor();
    Buf_Proc(actor.m_is_aly, actor.m_chr_p);
    // The buffs may have killed the actor, so this comes before the choice of the next state. A
    // dead actor goes straight to the end of the turn.
    actor.Check_Dead(*this);

    int next = TURN_CALC_PROC_TURN_END;
    if (actor.IsAlive()) {
        const bool is_asleep = actor.Buf_StopEnable();
        m_act_order.m_stun_stop = is_asleep;
        // A sleeping ally is not asked for a command, so the action is filled in here. A sleeping
        // enemy goes through the normal planning and is stopped by m_stun_stop in Calc_Turn_Act.
        if (is_asleep && actor.m_is_aly) m_act_order.m_act = eAct::Buf_Stop;
        // Only an ally who is awake goes to the command input; enemies and sleepers continue with
        // the calculation.
        next = actor.m_is_aly && !is_asleep ? TURN_CMD_INIT : TURN_CALC_PROC_PREV;
        actor.Buf_TurnUpdate(*this, m_turn_proc_order, true);
    }
    TurnCalc_ViewProc();
    Psv_Start_ProcList(next);
}

void BattleCycle::Calc_Turn_Prev() {
    m_turn_proc_order = 0;
    Chr_Root& actor = Actor();
    // A reference into m_act_order, so an automatic choice is written back and the later phases
    // see the real action instead of Auto.
    eAct& act = m_act_order.m_act;
    if (act == eAct::Auto) {
        Auto_Calc(true, true);
        act = m_auto_act;
        if (act == eAct::Attack || act == eAct::Skl) Calc_SetChrAct_Atk(actor, m_auto_skl_id, m_auto_skl_grp, act);
        if (act == eAct::Guard) Calc_SetChrAct_Guard(actor);
    }
    if (act == eAct::Attack) actor.Psv_Set_ATSet(AT_SET_NORMAL);
    if (act == eAct::Skl) actor.Psv_Set_ATSet(AT_SET_SKL);
    // Needs the final action, and therefore has to stay below the resolution of Auto.
    Calc_PsvTimSetup(PSV_TIM_ACT_PREV, actor.m_is_aly, actor.m_chr_p, act);
    Psv_Start_ProcList(TURN_CALC_PROC_MAIN_PREV);
}

/// The second request replaces the first, so the passives of these deaths run with the next queue, after the action.
void BattleCycle::Calc_Turn_Act_Prev() {
    Calc_Turn_Dead(TURN_CALC_PROC_MAIN);
    if (TurnCalc_DeadCheck(false)) return;
    RequestTurnChange(TURN_CALC_PROC_MAIN, false);
}

void BattleCycle::Calc_Turn_Act() {
    m_turn_proc_order = ORDER_ACTION;
    Chr_Root& actor = Actor();
    CalcTgt_Skl_Reset(actor.m_is_aly, actor.m_chr_p);
    if (!actor.IsAlive()) {
        // An actor that fell before acting is sent back to the buff phase, where the failed life
        // check leads on to the end of the turn.
        RequestTurnChange(TURN_CALC_PROC_BUF, false);
        PsvFlg_SklTurnProc(actor.m_is_aly, actor.m_chr_p);
        return;
    }
    actor.Psv_Act_Set();
    bool skip_view = false;
    // Sleep is tested before the action, so it overrides an attack that was already planned.
    // Actions such as Guard have nothing to do at this point.
    if (m_act_order.m_stun_stop) {
        Calc_Turn_Sleep();
    } else if (m_act_order.m_act == eAct::Attack || m_act_order.m_act == eAct::Skl) {
        Calc_Act_Attack(actor, skip_view);
    }
    PsvFlg_SklTurnProc(actor.m_is_aly, actor.m_chr_p);
    if (!skip_view) TurnCalc_ViewProc();
    Psv_Start_ProcList(TURN_CALC_PROC_DEAD);
}

void BattleCycle::Calc_Turn_Sleep() {
    const bool is_aly = m_act_order.m_is_aly;
    const int p = m_act_order.m_chr_p;
    TurnView_Add_ActView(is_aly, p, eActView::Buf_Proc, static_cast<int>(eBuf::Bad_Sleep), 0, 0, m_turn_proc_order);
    ViewCtrl_Eff_Register(is_aly, p, eBuf_Ext::GetEffID(eBuf::Bad_Sleep), false, false, false, -1, 0,
                          m_turn_proc_order);
    // From here on the planned action is gone, and Calc_Turn_After sets up its passives for
    // Buf_Stop instead.
    m_act_order.m_act = eAct::Buf_Stop;
}

void BattleCycle::Calc_Turn_Dead(int _next_turn) {
    m_turn_proc_order = 0;
    // All deaths are checked before the queue starts, so that the passives they trigger are in it.
    ForEachChr([this](Chr_Root& chr) { chr.Check_Dead(*this); });
    Psv_Start_ProcList(_next_turn);
    TurnCalc_ViewProc();
}

void BattleCycle::Calc_Turn_After() {
    if (TurnCalc_DeadCheck(false)) return;
    m_turn_proc_order = ORDER_ACTION;
    Calc_PsvTimSetup(PSV_TIM_ACT_NEXT, m_act_order.m_is_aly, m_act_order.m_chr_p, m_act_order.m_act);
    Psv_Start_ProcList(TURN_CALC_PROC_DEAD_PROC_AFTER);
}

void BattleCycle::Buf_Proc_Turn_After() {
    Actor().Buf_TurnUpdate(*this, m_turn_proc_order, false);
    RequestTurnChange(TURN_CALC_PROC_REACT, false);
}

void BattleCycle::Calc_Turn_React() {
    if (TurnCalc_DeadCheck(false)) return;
    OnReaction();
    // The last boss's change resumes here, and a begin script can ask for it before anybody has had a turn.
    if (m_act_order.m_chr_p < 0) return RequestTurnChange(TURN_CMD_INIT_ALY, false);
    // Read before the mark is cleared, or the extra turn would be lost. Acting again leads
    // directly to TURN_CALC_PROC_GET_TURN, past the counters and the turn-end passives.
    const bool acts_again = Actor().CanReact();
    Actor().SetReact(false);
    RequestTurnChange(acts_again ? TURN_CALC_PROC_GET_TURN : TURN_CALC_PROC_TURN_END, false);
}

void BattleCycle::Calc_Turn_End() {
    if (TurnCalc_DeadCheck(false)) return;
    Psv_Queue(ePsv_Tim::Turn_End, 0, Actor());
    ResetGrowth(*this, Actor());
    OnTurnEnded();
    Psv_Start_ProcList(TURN_CALC_PROC_DEAD_TURN_END);
}

// Buff icons and bombs

void BattleCycle::Buf_Upd() {
    m_turn_proc_order += ORDER_BUF_STEP;
    ForEachChr([this](Chr_Root& chr) {
        if (!chr.Buf_NeedSpriteUpdate()) return;
        OnBufsChanged(chr);
        // Cleared after the report, so one change is shown once.
        chr.Buf_ClearUpdateFlg();
    });
}

bool BattleCycle::Buf_IsNeedUse() const {
    bool is_due = false;
    ForEachChr([&](const Chr_Root& chr) { is_due |= chr.IsAlive() && chr.m_buf_use_bomb; });
    return is_due;
}

bool BattleCycle::Buf_ProcNeedUse() {
    if (!Buf_IsNeedUse()) return false;
    ForEachChr([this](Chr_Root& chr) {
        // Buf_IsNeedUse only tells that somebody has a bomb due, so each combatant is tested
        // again.
        if (!chr.IsAlive() || !chr.m_buf_use_bomb) return;
        // Cleared before the bomb is processed, so that a mark set anew during it is kept.
        chr.m_buf_use_bomb = false;
        Buf_Proc(eBuf::Bad_Bomb, chr.m_is_aly, chr.m_chr_p, true, 0);
        chr.Buf_ReleaseCntDown(eBuf::Bad_Bomb);
    });
    TurnCalc_ViewProc();
    return true;
}
