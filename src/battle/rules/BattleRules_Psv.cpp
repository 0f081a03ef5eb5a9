/*
 * Tests passives at given moments of the battle, carries out the effects of those that trigger and
 * keeps the lasting flags that effects leave behind. Checks wait as steps in m_psv_proc_list, and
 * Psv_Run_ProcList works them off. A step that has something to show returns false and is called
 * again later, so its position is kept in the m_psv_temp_arr_p members, which must be cleared
 * before another step starts. Psv_Check goes through a combatant's slots, and Psv_RunEffect and
 * Psv_Proc pass each effect on to CalcSkl_SubProc. The flags in m_psv_flg_list are found by their
 * origin, added up for a status and counted down by turns.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/eSklEff_Ext.h"

// The queue

void BattleRules::Psv_ResumeReset() { m_psv_temp_arr_p = m_psv_temp_arr_p_aly = m_psv_temp_arr_p_eny = 0; }

// Slips the queued checks in before `_next_turn`. The steps have to be in the queue already: with
// an empty queue the battle goes straight on to `_next_turn`.
void BattleRules::Psv_Start_ProcList(int _next_turn) {
    Psv_ResumeReset();
    m_psv_next_turn = _next_turn;
    RequestTurnChange(m_psv_proc_list.empty() ? _next_turn : TURN_PSV_PROC, false);
}

void BattleRules::Psv_Run_ProcList() {
    while (!m_psv_proc_list.empty()) {
        // A copy, since a step may append others.
        const PsvStep step = m_psv_proc_list.front();
        // The step stays at the front with its resume positions untouched, so the next call
        // continues where it stopped.
        if (!step()) return;
        // Only a finished step clears the positions; otherwise the next one would skip the first
        // combatants or slots.
        Psv_ResumeReset();
        m_psv_proc_list.pop_front();
    }
    // Taken out and cleared before the request, so that nothing set during that call is wiped
    // afterwards.
    const int next = m_psv_next_turn;
    m_psv_next_turn = -1;
    RequestTurnChange(next, false);
}

// Queues the checks around one action: first the acting combatant's general ones, then those for a
// guard or an attack, then the permanent passives of everybody, and last its conditions. The steps
// run later and hold a reference to the combatant, which must therefore outlive the queue.
void BattleRules::Calc_PsvTimSetup(int _tim_val, bool _user_aly, int _user_p, eAct _act) {
    Chr_Root& user = GetChr(_user_aly, _user_p);
    const auto add = [&](ePsv_Tim tim, int val) {
        Psv_Add_ProcList([this, tim, val, &user] { return Psv_Check(tim, val, user, false); });
    };
    const int skl_id = user.Act_GetSklID();
    // The id is tested before the lookup, since an action without a skill, such as a guard,
    // carries -1.
    const bool is_atk = user.Act_IsAtkNormal() || (skl_id >= 0 && Data().Skl_GetType(skl_id) == eSkl_Type::ATK);
    const auto always = _tim_val == PSV_TIM_ACT_PREV ? ePsv_Tim_Always::Act_Before : ePsv_Tim_Always::Act_After;

    add(ePsv_Tim::Action, _tim_val);
    if (_act == eAct::Guard) {
        add(ePsv_Tim::Guard, _tim_val);
    } else if (is_atk) {
        add(ePsv_Tim::Atk, _tim_val);
    }
    Psv_Add_ProcList([this, always] { return Psv_Check_All(ePsv_Tim::Always, static_cast<int>(always)); });
    add(ePsv_Tim::Flg, 0);
}

// Checks. One that has something to show returns early, and resumes at the next passive when it is called again.

bool BattleRules::Psv_Check_All(ePsv_Tim _tim, int _tim_val) {
    // The position is a member taken by reference. When a check returns false it does not move on,
    // because the same combatant may have further passives after the one just shown.
    const auto check_side = [&](bool is_aly, int& resume_p) {
        for (; resume_p < GetChrCnt(is_aly); ++resume_p) {
            if (!Psv_Check(_tim, _tim_val, GetChr(is_aly, resume_p), m_act_order.m_is_aly)) return false;
        }
        return true;
    };
    // Allies come first. When the enemies' side is resumed, the allies' counter already stands at
    // its end and that loop does nothing.
    if (!check_side(true, m_psv_temp_arr_p_aly) || !check_side(false, m_psv_temp_arr_p_eny)) return false;
    m_psv_temp_arr_p_aly = m_psv_temp_arr_p_eny = 0;
    return true;
}

// Tells whether a passive may be tested at all: it needs a filled slot, no cooldown left, a user
// whose state allows it, uses to spare and the right moment.
bool BattleRules::Psv_IsReady(ePsv_Tim _tim, int _tim_val, const Chr_Root& _user, int _slot_p, bool _acter_aly) {
    const int id = _user.Psv_GetID(_slot_p);
    if (id < 0 || _user.Psv_GetCoolTime(_slot_p) > 0) return false;
    const bool is_dead = !_user.m_is_alive && _user.IsAliveCntContain();
    if (is_dead && !Data().Psv_IsDeadUse(id)) return false;
    if (_user.Buf_StopEnable() && !Data().Psv_IsStopUse(id)) return false;
    // A limit below 1 means that the passive may be used without end.
    const int limit = Data().Psv_GetCnt(id);
    if (limit >= 1 && _user.Psv_GetCnt(_slot_p) >= limit) return false;
    return Data().Psv_IsTim(*this, _tim, _tim_val, id, _slot_p, _user.m_is_aly, _user.m_chr_p, _acter_aly);
}

/// Tests a passive's conditions. Returns the index of the one that triggered it, or -1.
int BattleRules::Psv_DecideFlg(Chr_Root& _user, int _id, int _slot_p) {
    const auto holds = [&](int k) {
        eTgt tgt = Data().Psv_GetFlgTgt(_id, k);
        // The second condition can refer to the first one's target; this puts the real kind of
        // target in its place.
        if (tgt == eTgt::Condition1_Tgt) tgt = Data().Psv_GetFlgTgt(_id, 0);
        return CalcTgt_IsFlg(eTgt_List::Psv_Flg, 0, tgt, Data().Psv_GetTgtType(_id, k), Data().Psv_GetFlg(_id, k),
                             Data().Psv_GetFlgVal(_id, k), _slot_p, _user, -1);
    };
    const ePsv_Flg_Multiple multiple = Data().Psv_GetFlgMultiple(_id);
    const bool is_first = holds(0);
    // The second condition is evaluated only if the result still depends on it. When both hold
    // under And, the answer is 1, so the effects take the target type of the second condition;
    // under Or a first condition that holds wins.
    if (multiple == ePsv_Flg_Multiple::Only || (multiple == ePsv_Flg_Multiple::Or && is_first))
        return is_first ? 0 : -1;
    if (multiple == ePsv_Flg_Multiple::And && !is_first) return -1;
    return holds(1) ? 1 : -1;
}

bool BattleRules::Psv_RunEffect(Chr_Root& _user, int _id, int _slot_p, int _eff_p, int _flg_p) {
    // Targets are looked for before the dice are rolled, so an effect without any target uses up
    // neither a roll nor a count.
    if (!CalcTgt_Add(eTgt_List::Psv_Proc, _eff_p, Data().Psv_Eff_GetTgt(_id, _eff_p),
                     Data().Psv_GetTgtType(_id, _flg_p), _user, -1) ||
        !RollRate(Data().Psv_Eff_GetRate(_id, _eff_p))) {
        return false;
    }
    // Counted before the effect runs, since Psv_Proc reads the count to decide about the blackout.
    _user.Psv_AddCnt(_slot_p, _eff_p);
    Psv_Proc(_user, _id, _slot_p, _eff_p);
    _user.Psv_ResetCoolTime(_slot_p);
    return true;
}

// Goes through the slots from the resume position. It returns true once all are done, and false
// after a passive that has to be shown first.
bool BattleRules::Psv_Check(ePsv_Tim _tim, int _tim_val, Chr_Root& _user, bool _acter_aly) {
    for (int slot_p = m_psv_temp_arr_p; slot_p < Chr_Root::PSV_LEN; ++slot_p) {
        if (!Psv_IsReady(_tim, _tim_val, _user, slot_p, _acter_aly)) continue;
        const int id = _user.Psv_GetID(slot_p);
        // Clears what the previous passive left in the target lists and flags, so that it cannot
        // leak into this one.
        Skl_Reset_Eff1Ret();
        CalcTgt_Reset(eTgt_List::Psv_Flg);
        CalcTgt_Reset(eTgt_List::Psv_Proc);
        m_psv_view_request = m_psv_skip_show_eff = false;

        const int flg_p = Psv_DecideFlg(_user, id, slot_p);
        // Effects on the condition's targets look for them in the sub-list of their own number.
        if (flg_p >= 0) CalcTgt_Copy(eTgt_List::Psv_Flg, 1, eTgt_List::Psv_Flg, 0);
        std::array<bool, Chr_Root::PSV_EFF_LEN> is_on{};
        for (int eff_p = 0; eff_p < Chr_Root::PSV_EFF_LEN; ++eff_p) {
            is_on[eff_p] = flg_p >= 0 && Psv_RunEffect(_user, id, slot_p, eff_p, flg_p);
        }
        // A second pass for effects that did not run this time. If the data ask for it, their
        // lasting flag goes, which is how a bonus ends when its condition no longer holds.
        for (int eff_p = 0; eff_p < Chr_Root::PSV_EFF_LEN; ++eff_p) {
            if (is_on[eff_p] || !Data().Psv_Eff_IsRemove(id, eff_p)) continue;
            PsvFlg_RemovePsv(_user.m_is_aly, _user.m_chr_p, slot_p, eff_p);
        }
        // The passives of the battle's start show together, when the scene plays next.
        if (m_psv_view_request && _tim != ePsv_Tim::Btl_Start) {
            TurnCalc_ViewProc();
            // Resumes behind the passive just shown, or it would trigger again. After the last
            // slot, the next call finds nothing left and returns true.
            m_psv_temp_arr_p = slot_p + 1;
            RequestTurnChange(TURN_PSV_PROC, true);
            return false;
        }
    }
    m_psv_temp_arr_p = 0;
    return true;
}

// One effect of a passive

void BattleRules::Psv_Announce(const Chr_Root& _user, int _id, int _label_order, int _eff_order) {
    // Makes Psv_Check stop after this passive, so that the label and the effect registered here
    // get played.
    m_psv_view_request = true;
    TurnView_Add_ActView(_user.m_is_aly, _user.m_chr_p, eActView::Psv, _id, 0, 0, _label_order);
    ViewCtrl_Eff_Register(_user.m_is_aly, _user.m_chr_p, ConstantName::EFF_PSV_ACTIVE_ID, false, false, false, -1, 0,
                          _eff_order);
}

void BattleRules::Psv_Proc(Chr_Root& _user, int _id, int _slot_p, int _eff_p) {
    const eSkl_Eff eff = Data().Psv_Eff_GetType(_id, _eff_p);
    // Some passives are never announced, others only the first time in a turn, which
    // Psv_SetNowTurnUse notes at the end.
    const bool is_silent =
        Data().Psv_IsViewSkip(_id) || (Data().Psv_IsViewOnce(_id) && _user.Psv_GetNowTurnUse(_slot_p, _eff_p));
    // A passive with several effects is announced by the first of them only.
    const bool is_told = !is_silent && !m_psv_skip_show_eff;
    if (eSklEff_Ext::IsEvt(eff)) {
        // An event that cannot be set leaves the flags alone, so a later effect can still announce
        // the passive.
        if (CalcSkl_EvtSet(_id, _eff_p, eEvt::Psv) < 0) return;
        if (is_told && eff != eSkl_Eff::B_Event_NonView) Psv_Announce(_user, _id, 0, 0);
        m_psv_skip_show_eff = true;
        CalcSkl_EvtPlay();
        return;
    }
    const bool is_black_out = Data().Psv_IsProcBlackOut(_id, _user.Psv_GetCnt(_slot_p));
    // The order numbers are handed out in sequence. Starting from 5 with a blackout and an
    // announcement: 5 darkens, 6 is the label, 7 its effect, 8 the passive's own effect and 9
    // brings the light back. An effect that takes numbers itself, such as a drain, moves the end
    // further back.
    if (is_black_out) TurnView_AddBlackOut(_user.m_is_aly, _user.m_chr_p, true, m_turn_proc_order++);
    if (is_told) {
        Psv_Announce(_user, _id, m_turn_proc_order, m_turn_proc_order + 1);
        m_turn_proc_order += 2;
    }
    m_psv_skip_show_eff = true;

    CalcSkl_SubProc(eTgt_List::Psv_Proc, _eff_p, _user,
                    {.m_is_psv = true,
                     .m_psv_slot_p = _slot_p,
                     .m_psv_eff_p = _eff_p,
                     .m_id = _id,
                     .m_eff = eff,
                     .m_val_1 = Data().Psv_Eff_GetVal(_id, _eff_p, 0),
                     .m_val_2 = Data().Psv_Eff_GetVal(_id, _eff_p, 1),
                     .m_val_3 = Data().Psv_Eff_GetVal(_id, _eff_p, 2),
                     .m_sts_pow = static_cast<eStsUP>(Data().Psv_Eff_GetPwrSts(_id, _eff_p)),
                     .m_sts_pow_val = Data().Psv_Eff_GetPwrStsVal(_id, _eff_p),
                     .m_turn = Data().Psv_Eff_GetTurn(_id, _eff_p),
                     .m_eff_id = is_silent ? -1 : Data().Psv_Eff_GetEffID(_id, _eff_p),
                     .m_eff_once = !is_silent && Data().Psv_Eff_IsEffOnce(_id, _eff_p),
                     .m_delay = Data().Psv_Eff_GetDelay(_id, _eff_p),
                     .m_proc_order = m_turn_proc_order});
    ++m_turn_proc_order;
    if (is_black_out) TurnView_AddBlackOut(_user.m_is_aly, _user.m_chr_p, false, m_turn_proc_order++);
    const eSkl_Eff_Group group = eSklEff_Ext::GetEffType(eff);
    // Buffs and instant effects have to be played even if the passive is silent. A lasting flag
    // alone does not stop the battle.
    if (group == eSkl_Eff_Group::Buf || group == eSkl_Eff_Group::Proc) m_psv_view_request = true;
    _user.Psv_SetNowTurnUse(_slot_p, _eff_p);
}

// Returns a passive to its unused state in each slot that holds it: the use count, if it has a
// limit, and its lasting flags.
void BattleRules::Psv_ProcReset(Chr_Root& _user, int _id) {
    for (int slot_p = 0; slot_p < Chr_Root::PSV_LEN; ++slot_p) {
        // A negative id must not get through, since it would match the empty slots.
        if (_id < 0 || _user.Psv_GetID(slot_p) != _id) continue;
        for (int eff_p = 0; eff_p < Chr_Root::PSV_EFF_LEN; ++eff_p) {
            if (Data().Psv_GetCnt(_id) >= 1) _user.Psv_ResetCnt(slot_p, eff_p);
            PsvFlg_RemovePsv(_user.m_is_aly, _user.m_chr_p, slot_p, eff_p);
        }
    }
}

// Lasting flags

int BattleRules::PsvFlg_ExistsIfArrayP(bool _is_psv, bool _user_aly, int _user_p, int _slot_p, int _eff_p) const {
    // These five fields together identify a flag. The index is valid only until the list changes.
    for (size_t p = 0; p < m_psv_flg_list.size(); ++p) {
        const sPsvFlg& flg = m_psv_flg_list[p];
        if (flg.m_is_psv == _is_psv && flg.m_user_aly == _user_aly && flg.m_user_p == _user_p &&
            flg.m_slot_p == _slot_p && flg.m_eff_p == _eff_p) {
            return static_cast<int>(p);
        }
    }
    return -1;
}

void BattleRules::PsvFlg_RemovePsv(bool _user_aly, int _user_p, int _slot_p, int _eff_p) {
    const int flg = PsvFlg_ExistsIfArrayP(true, _user_aly, _user_p, _slot_p, _eff_p);
    if (flg >= 0) PsvFlg_Remove(flg);
}

// Looks for an effect with this first value that applies to the target, no matter who caused it.
bool BattleRules::PsvFlg_Exists(eSkl_Eff _e, int _val, bool _tgt_aly, int _tgt_p) const {
    for (const sPsvFlg& flg : m_psv_flg_list) {
        if (flg.m_eff == _e && flg.m_val_1 == _val && flg.IsOn(_tgt_aly, _tgt_p)) return true;
    }
    return false;
}

// Adds up what the flags on a combatant give to one status. Passing false for minus_disable leaves
// out negative amounts, and false for plus_disable positive ones.
int BattleRules::PsvFlg_ExistsFlgSts(eSkl_Eff_FlgSts _sts, const Chr_Root& _chr, bool minus_disable,
                                     bool plus_disable) const {
    // The lowest limit on damage counts; everything else adds up.
    const bool is_limit = _sts == eSkl_Eff_FlgSts::Dmg_Limit;
    int sum = is_limit ? 100 : 0;
    bool is_counted = false;
    for (const sPsvFlg& flg : m_psv_flg_list) {
        if (flg.m_val_1 != static_cast<int>(_sts) || !flg.IsOn(_chr.m_is_aly, _chr.m_chr_p)) continue;
        int add = 0;
        switch (flg.m_eff) {
            case eSkl_Eff::C_Sts:
                add = flg.m_val_2;
                break;
            case eSkl_Eff::C_Sts_RateUp:
                add = _chr.Sts_HP_GetRate_RateUpValue() * flg.m_val_2;
                break;
            case eSkl_Eff::C_Sts_DeadCnt:
                add = GetChrDeadCnt(_chr, false) * flg.m_val_2;
                break;
            case eSkl_Eff::C_Sts_Disable:
                // A single flag of this kind cancels the whole status, including what was added
                // before it.
                return 0;
            default:
                continue;
        }
        if (add == 0 || (add < 0 && !minus_disable) || (add > 0 && !plus_disable)) continue;
        // The sign of m_val_3 makes it an upper or a lower bound: four fallen at 10 each give 40,
        // which a bound of 30 cuts to 30. A 0 sets no bound.
        if (flg.m_val_3 >= 1) add = std::min(add, flg.m_val_3);
        if (flg.m_val_3 < 0) add = std::max(add, flg.m_val_3);
        sum = is_limit ? std::min(sum, add) : sum + add;
        is_counted = true;
    }
    // Without any flag that counts, even the limit on damage gives 0 and not its starting value of
    // 100.
    return is_counted ? sum : 0;
}

void BattleRules::PsvFlg_SklTurnProc(bool _user_aly, int _user_p, int _turns) {
    // Runs backwards, so that a removal does not shift the entries still to be visited.
    for (int p = static_cast<int>(m_psv_flg_list.size()) - 1; p >= 0; --p) {
        sPsvFlg& flg = m_psv_flg_list[p];
        // A skill's flag counts down in any case, a passive's only if CalcSkl_SubProc_Flg marked
        // it. Flags with less than one turn are not counted at all.
        const bool is_counting = !flg.m_is_psv || flg.m_psv_calc_turn;
        if (!is_counting || flg.m_user_aly != _user_aly || flg.m_user_p != _user_p || flg.m_skl_turn < 1) continue;
        if ((flg.m_skl_turn -= _turns) < 1) PsvFlg_Remove(p);
    }
}
