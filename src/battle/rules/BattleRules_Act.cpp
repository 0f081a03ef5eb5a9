/*
 * Carries out one attack or skill, from paying SP to the last follow-up, and records what the
 * screen shows. Calc_Act_Attack drives it: each pass of its loop announces a skill, applies the
 * main effect to the targets and then the secondary effects, and Act_Derive either ends the action
 * or loads the next skill into the user's action and sPass. Recorded views carry
 * m_turn_proc_order, which starts at 0 and advances between steps, so reordering steps also
 * reorders what is shown. _skip_calc is shared with the caller and says that there is nothing to
 * calculate.
 */
#include "app/base/ConstantName.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Aly.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/TruncToInt.h"
#include "battle/rules/eSklEff_Ext.h"
#include "battle/rules/eSkl_Range_Ext.h"

using namespace ConstantName;

namespace {

using eItemEff = Util_Game::eItemEff;
using eActView = eBtl_ActView;
using eCant = eBtl_SklCant;

constexpr int MOTION_MOVE = ALY_MOTION_ATK_PREV;  // steps forward, and back
constexpr float LABEL_DELAY_ALY = 0.5f;
constexpr int DERIVE_PASS_MAX = 100;  // limit on follow-ups, in case skills name each other in a cycle

// Any reason without a case of its own, even None, is shown as Not_Flg, so this is called only
// after a refusal.
eActView RefusalLabel(eCant cant) {
    switch (cant) {
        case eCant::Found:
            return eActView::Not_Found;
        case eCant::Silence:
            return eActView::Silence;
        case eCant::SP:
            return eActView::SP_Short;
        default:
            return eActView::Not_Flg;
    }
}

}  // namespace

/// The state carried from one skill of an action to its follow-up.
struct BattleRules::sPass {
    int m_skl_id;
    bool m_is_first = true;
    bool m_is_told = true;
    // When true, CalcSkl_MainProc does not pass its targets to CalcTgt_Skl_Add.
    bool m_skip_tgt_save = false;
    // Stays -1 for allies and after a black out, so their effects refer to no motion entry.
    int m_ac_entry_id = -1;
    int m_tgt_p = -1;  ///< the last one acted on
    // Set once, from the first skill of the chain. A third skill still aims by the first one, not
    // by the second.
    eSkl_Range m_root_range = eSkl_Range::None;
    int m_root_tgt = -1;
    int m_derive_cnt = 0;
    // Sum of the follow-up delays so far: delays of 0.5 and 0.3 put the second follow-up at 0.8.
    float m_eff_delay = 0;
};

// Called once per action, before the loop and not between follow-ups, so the kill count and hit
// lists are not cleared here in mid-chain.
void BattleRules::Skl_Reset_PrevCalc() {
    m_skl_kill_cnt = 0;
    m_skl_same_tgt_hit_aly.clear();
    m_skl_same_tgt_hit_eny.clear();
    for (const bool is_aly : {true, false}) {
        for (const auto& chr : GetSide(is_aly)) chr->Buf_ResetSklAddTemp();
    }
}

// The results of the first secondary effect, for the conditions of later ones

void BattleRules::Skl_Reset_Eff1Ret() {
    m_skl_eff1_ret = false;
    m_skl_eff1_rets = {};
}

// A result of false still sets m_skl_eff1_ret, which tells "failed on this one" from "nothing
// recorded yet". The index made from side and slot must match GetHolderP, which Skl_Check_Eff1Ret
// reads with.
void BattleRules::Skl_Set_Eff1Ret(bool _aly, int _p, bool _enable) {
    m_skl_eff1_ret = true;
    m_skl_eff1_rets[Chr_Root::HolderP(_aly, _p)] = _enable;
}

bool BattleRules::Skl_Check_Eff1Ret(const Chr_Root& _chr) const { return m_skl_eff1_rets[_chr.GetHolderP()]; }

// The action

/// Checks the chosen skill again and pays its SP. If it cannot be used, shows why.
bool BattleRules::Act_Pay(Chr_Root& _user, int _skl_id, int _skl_grp) {
    eSkl_Cant cant = Skl_IsCanUse(*this, _user, _skl_id, _skl_grp);
    const int sp = _user.m_sp;
    // Payment is tried only if the check passed, because && stops at the first false. A payment
    // that fails is reported as a lack of SP.
    if (cant == eSkl_Cant::None &&
        !_user.Sts_SP_UseSklLost(_skl_id, _user.Sts_Get_SklEff(_skl_grp, eItemEff::Skl_Consume_SP_Down, 0))) {
        cant = eSkl_Cant::SP;
    }
    if (cant != eSkl_Cant::None) {
        TurnView_Add_ActView(_user.m_is_aly, _user.m_chr_p, RefusalLabel(cant), -1, 0, 0, m_turn_proc_order);
        return false;
    }
    // The slot goes to the ally UI without a side. That works because Calc_Act_Attack asks only
    // allies to pay.
    if (_user.m_sp != sp) AlyUI_QueueSPGauge(_user.m_chr_p, sp, _user.m_sp, _user.m_sp_max);
    // Reached only after payment, so refused attempts do not advance a quest.
    const int quest_id = _user.Skl_GetQuestID(_skl_id);
    if (quest_id >= 0) Save().Achv_UpdateSkl(quest_id, 1);
    return true;
}

void BattleRules::Act_Announce(const Chr_Root& _user, eAct _act, const sPass& _pass) {
    if (_act != eAct::Attack && _act != eAct::Skl) return;
    eActView view = eActView::Skl;
    int id = _pass.m_skl_id;
    // A normal attack is named after the ally's weapon. Without a weapon, and for enemies, it
    // takes the name of the normal skill.
    if (_act == eAct::Attack) {
        const int wpn = _user.m_is_aly ? Save().Chr_Eqp_GetWpn(_user.m_self_id) : -1;
        view = wpn >= 0 ? eActView::AtkNormal_Eqp : eActView::AtkNormal_Skl;
        id = wpn >= 0 ? wpn : _user.m_skl_id_normal;
    }
    if (_pass.m_is_first) {
        const float delay = _user.m_is_aly ? LABEL_DELAY_ALY : 0;
        TurnView_Add_ActView(_user.m_is_aly, _user.m_chr_p, view, id, delay, 0, m_turn_proc_order);
    } else {
        // Nobody steps out for a follow-up. Its name comes with the blow.
        TurnView_Add_ActViewAt(_user.m_is_aly, _user.m_chr_p, view, id, _pass.m_eff_delay, 0, m_turn_proc_order);
    }
}

/// Records the actor's motion. Returns the entry that an enemy's effects refer to.
int BattleRules::Act_Move(const Chr_Root& _user, int _skl_id) {
    const int slot = _user.m_chr_p;
    if (!_user.m_is_aly) {
        int motion = _user.Act_IsAtkNormal() ? Data().Eny_GetDefMotion(_user.m_self_id)
                                             : Data().Eny_GetSklMotion(_user.m_self_id, _skl_id);
        if (motion == -1) motion = ENY_MOTION_ATK;
        return ViewCtrl_Add_ChrAct(false, slot, motion, -1, m_turn_proc_order);
    }
    const int motion = _skl_id >= 0 ? Data().Skl_Get_MotionID(_skl_id) : ALY_MOTION_ATK_NORMAL;
    // Each stage takes its own number so that they follow one another. Without a black out the
    // label has 0, the step forward 1, the motion 2 and the step back 3. After the caller's own
    // increment the effects get 5, or 4 if there is no step back.
    ViewCtrl_Add_ChrAct_Prev(true, slot, MOTION_MOVE, true, m_turn_proc_order++);
    ViewCtrl_Add_ChrAct(true, slot, motion, _skl_id, m_turn_proc_order++);
    if (Data().Chr_NeedEffMove(_user.m_self_id)) {
        ViewCtrl_Add_ChrAct_Prev(true, slot, MOTION_MOVE, false, m_turn_proc_order++);
    }
    return -1;
}

/// Returns the first valid replacement on that side for a target that is gone, or -1.
int BattleRules::Act_FindOther(Chr_Root& _user, bool _tgt_aly) {
    for (int tgt_p = 0; tgt_p < GetChrCnt(_tgt_aly); ++tgt_p) {
        // Equal means the wrong state: a living one for a skill that selects the dead, or a dead
        // one for any other skill.
        if (IsChrAlive(_tgt_aly, tgt_p) == _user.Act_CanDeadSel()) continue;
        _user.Act_AddTgt(tgt_p, true);
        if (!_tgt_aly) EnyUI_QueueShow(tgt_p);
        return tgt_p;
    }
    return -1;
}

/// Applies the skill's main effect to all its targets. Returns true if it missed all of them.
bool BattleRules::Act_OnTargets(Chr_Root& _user, sPass& _pass, int _hit_cnt, bool& _skip_calc) {
    const int id = _pass.m_skl_id;
    const bool tgt_aly = _user.Act_IsTgtAly();
    int eff_id = id >= 0 ? Data().Skl_GetEffID(id) : -1;
    int acted = 0, missed = 0;
    const auto act_on = [&](int tgt_p) {
        ++acted;
        _pass.m_tgt_p = tgt_p;
        // The target still counts as acted on, so no replacement is sought and a follow-up can aim
        // at it, but nothing is calculated.
        if (_skip_calc) return;
        int entry = -1;
        if (eff_id != -1) {
            entry = ViewCtrl_Eff_Register(tgt_aly, tgt_p, eff_id, Data().Skl_IsEffOneDraw(id),
                                          Data().Skl_IsEffOneDraw_Target(id), Data().Skl_IsEffOneDraw_Center(id),
                                          _pass.m_ac_entry_id, _pass.m_eff_delay, m_turn_proc_order);
            // Later targets then register no effect and pass -1 as their entry.
            if (Data().Skl_IsEffOneDraw(id)) eff_id = -1;
        }
        missed += CalcSkl_MainProc(_user, GetChr(tgt_aly, tgt_p), _hit_cnt, entry, _pass.m_skip_tgt_save) ? 1 : 0;
    };
    for (int k = 0, cnt = _user.Act_GetTgtLen(); k < cnt; ++k) {
        const int tgt_p = _user.Act_GetTgtP(k);
        // Tested just before each target is handled, so one that died earlier in this loop is
        // passed over.
        if (IsChrAlive(tgt_aly, tgt_p) != _user.Act_CanDeadSel()) act_on(tgt_p);
    }
    // A replacement is sought only if no chosen target was valid. With two chosen and one dead,
    // only the living one is hit.
    if (acted == 0) {
        const int other = Act_FindOther(_user, tgt_aly);
        if (other >= 0) {
            act_on(other);
        } else {
            _skip_calc = true;
            _pass.m_tgt_p = -1;
        }
    }
    // Without the first test, 0 misses out of 0 targets would count as missing all of them.
    return acted > 0 && missed == acted;
}

/// Sets up the follow-up of a skill. Returns false if there is none.
bool BattleRules::Act_Derive(Chr_Root& _user, sPass& _pass, int _skl_grp) {
    const int id = _pass.m_skl_id;
    if (id < 0) return false;
    const int next = Data().Skl_IsDerive(id, _user, _user.GetHolderP(), Chr_Root::PSV_SLOT_SKL, *this, _user.m_is_aly,
                                         _user.m_chr_p, _pass.m_derive_cnt);
    if (next < 0) return false;
    // Raised after Skl_IsDerive has read it, so the check on the first skill sees 0.
    if (Data().Skl_GetDeriveFlg(id) == ePsv_Flg::DeriveCnt) ++_pass.m_derive_cnt;
    _pass.m_is_told = Data().Skl_IsDeriveShowText(id);
    if (_pass.m_is_first) {
        _pass.m_root_range = Data().Skl_GetRange(id);
        _pass.m_root_tgt = _pass.m_tgt_p;
    }
    _pass.m_skip_tgt_save = !Data().Skl_IsDeriveResetTgt(id);
    // The delay belongs to the next skill, while the text, count and target flags are read from
    // the current one.
    _pass.m_eff_delay += Data().Skl_GetDeriveDelayTime(next);

    const eSkl_Range range = Data().Skl_GetRange(next);
    // Ranges are seen from the user. For an enemy using a range on Eny this is false != true, so
    // the target is on the ally side.
    const bool tgt_aly = _user.m_is_aly != eSkl_Range_Ext::IsTgtEny(range);
    const bool is_dead = eSklEff_Ext::IsDeadSelect(Data().Skl_GetCalc(next));
    const int tgt_p = GetDeriveSklTarget(range, _user, _pass.m_root_range, _pass.m_root_tgt, tgt_aly, is_dead);
    // CalcSkl_MainProc and CalcSkl_CheckEff read the skill from the user's action, not from sPass,
    // so the action and m_skl_id must change together.
    Calc_SetChrAct_Atk(_user, next, _skl_grp, false, tgt_aly, tgt_p, eAct::Attack);
    _pass.m_skl_id = next;
    _pass.m_is_first = false;
    return true;
}

// A follow-up on one target keeps the first skill's target if both aim at the same side. Otherwise
// a target is drawn at random, as for an Eny follow-up to a Self skill, which has no enemy to
// inherit.
int BattleRules::GetDeriveSklTarget(eSkl_Range _skl_range, const Chr_Root& _chr, eSkl_Range _root_range, int _root_tgt,
                                    bool _tgt_aly, bool _dead_only) const {
    const bool is_root_eny = _root_range == eSkl_Range::Eny || _root_range == eSkl_Range::Eny_Rnd;
    const bool is_root_aly =
        _root_range == eSkl_Range::Aly || _root_range == eSkl_Range::Aly_Rnd || _root_range == eSkl_Range::Self;
    switch (_skl_range) {
        case eSkl_Range::Self:
            return _chr.m_chr_p;
        case eSkl_Range::None:
        case eSkl_Range::Eny_All:
        case eSkl_Range::Aly_All:
            return -1;
        case eSkl_Range::Eny:
            // The target may have died since. Act_OnTargets then finds it invalid and looks for
            // another.
            if (is_root_eny) return _root_tgt;
            break;
        case eSkl_Range::Aly:
            if (is_root_aly) return _root_tgt;
            break;
        default:
            break;
    }
    return TgtSel_GetRndTgt(_tgt_aly, _dead_only);
}

void BattleRules::Calc_Act_Attack(Chr_Root& _user, bool& _skip_calc) {
    Skl_Reset_PrevCalc();
    m_turn_proc_order = 0;
    const eAct act = _user.Act_GetAct();
    const int grp = _user.Act_GetSklGroup();
    sPass pass{.m_skl_id = _user.Act_GetSklID()};
    const bool is_chosen_skl = _user.m_is_aly && act == eAct::Skl && pass.m_skl_id != _user.m_skl_id_normal;
    // A refusal ends the whole action before any motion is recorded or any use is counted.
    if (is_chosen_skl && !Act_Pay(_user, pass.m_skl_id, grp)) return;

    // Asked before Skl_AddUseCnt below, so the count does not yet include this use.
    const bool is_black_out =
        pass.m_skl_id >= 0 && Data().Skl_IsProcBlackOut(pass.m_skl_id, _user.Skl_GetUseCnt(pass.m_skl_id, grp));
    if (is_black_out) TurnView_AddBlackOut(_user.m_is_aly, _user.m_chr_p, true, m_turn_proc_order++);

    for (int k = 0; k < DERIVE_PASS_MAX; ++k) {
        if (pass.m_is_told) Act_Announce(_user, act, pass);
        ++m_turn_proc_order;
        if (pass.m_is_first) {
            pass.m_ac_entry_id = Act_Move(_user, pass.m_skl_id);
            ++m_turn_proc_order;
            if (is_black_out) {
                TurnView_AddBlackOut(_user.m_is_aly, _user.m_chr_p, false, m_turn_proc_order++);
                pass.m_ac_entry_id = -1;  // the motion would start the effects while it is still dark
            }
        }
        _user.ResetSklMainDmg();
        const int id = pass.m_skl_id;
        const int hit_cnt = id >= 0 ? Data().Skl_GetHit(id) : 1;
        const bool all_miss = Act_OnTargets(_user, pass, hit_cnt, _skip_calc);
        ++m_turn_proc_order;
        // Only a first skill without any target leaves nothing to stage.
        if (!pass.m_is_first) _skip_calc = false;

        // Must follow the main effect, whose result decides which secondary effects remain. A
        // skill with 3 hits gets 3 rounds of them if Skl_IsAddEffHit is set, otherwise one.
        if (id >= 0) CalcSkl_CheckEff(_user, pass.m_ac_entry_id, all_miss, Data().Skl_IsAddEffHit(id) ? hit_cnt : 1);
        ++m_turn_proc_order;
        // A follow-up counts as a use of its own, under the group of the skill that began the
        // chain.
        _user.Skl_AddUseCnt(id, grp);
        if (!Act_Derive(_user, pass, grp)) return;
    }
}

// The main effect. Returns true if the target was missed.

bool BattleRules::CalcSkl_MainProc(Chr_Root& _user, Chr_Root& _tgt, int _hit_cnt, int _eff_entry_id,
                                   bool _skip_tgt_save) {
    const int id = _user.Act_GetSklID();
    if (id < 0) return false;
    const auto bonus = [&](eItemEff e, int type) { return _user.Sts_Get_SklEff(_user.Act_GetSklGroup(), e, type); };
    // Both bonuses work on the base value: 200 with a rate of 25 and a flat 10 gives 50 + 200 + 10
    // = 260. The flat part is not raised by the rate.
    const auto raised = [](int pow, int rate, int flat) {
        return TruncToInt(static_cast<float>(pow) * static_cast<float>(rate) / 100 + static_cast<float>(pow) +
                          static_cast<float>(flat));
    };
    const eSkl_Eff eff = Data().Skl_GetCalc(id);
    sCalc calc{.m_skl_main = true,
               .m_id = id,
               .m_eff = eff,
               .m_pow_1 = _user.Act_GetSklVal(),
               .m_pow_2 = Data().Skl_GetVal(id, 1),
               .m_pow_3 = Data().Skl_GetVal(id, 2),
               .m_sts_pow = static_cast<eStsUP>(Data().Skl_GetPowSts(id)),
               .m_sts_pow_val = Data().Skl_GetPowStsVal(id),
               .m_hit_cnt = _hit_cnt,
               .m_eff_entry_id = _eff_entry_id,
               .m_proc_order = m_turn_proc_order,
               .m_elem = Data().Skl_GetElem(id)};
    // This effect carries its element in the skill's second value. The element must be settled
    // here, before the bonuses below are looked up by it.
    if (eff == eSkl_Eff::B_Dmg_Elem) calc.m_elem = static_cast<eElem>(calc.m_pow_2);
    if (calc.m_elem == eElem::None) calc.m_elem = eElem::Normal;

    // Landing and missing are separate results. Only CalcSkl_Dmg can report a miss; a heal that
    // does not land merely keeps its target out of the list. Effects that none of the branches
    // handle count as landed.
    bool is_landed = true, is_missed = false;
    if (eSklEff_Ext::IsDmg(eff)) {
        const int elem = static_cast<int>(calc.m_elem);
        const int range = eSkl_Range_Ext::IsRangeAll(Data().Skl_GetRange(id)) ? 1 : 0;
        // Rates are summed before use: 10, 5 and 10 make 25, so 200 becomes 250, not the 254 that
        // raising it three times would give.
        calc.m_pow_1 = raised(calc.m_pow_1,
                              bonus(eItemEff::Skl_Power_Up_Rate, 0) + bonus(eItemEff::Skl_Power_Up_Range_Rate, range) +
                                  bonus(eItemEff::Skl_Power_Up_Elem_Rate, elem),
                              bonus(eItemEff::Skl_Power_Up, 0) + bonus(eItemEff::Skl_Power_Up_Range, range) +
                                  bonus(eItemEff::Skl_Power_Up_Elem, elem));
        is_landed = CalcSkl_Dmg(_user, _tgt, is_missed, calc);
    } else if (eSklEff_Ext::IsHeal(eff)) {
        calc.m_pow_1 =
            raised(calc.m_pow_1, bonus(eItemEff::Skl_Heal_Power_Up_Rate, 0), bonus(eItemEff::Skl_Heal_Power_Up, 0));
        is_landed = CalcSkl_Heal_HP(_user, _tgt, calc);
    } else if (eSklEff_Ext::IsSpHeal(eff)) {
        is_landed = CalcSkl_Heal_SP(_user, _tgt, calc);
    } else if (eff == eSkl_Eff::B_Revival) {
        is_landed = CalcSkl_Revival(_tgt, calc);
    }
    if (is_landed && !_skip_tgt_save) {
        CalcTgt_Skl_Add(_user.m_is_aly, _user.m_chr_p, _tgt.m_is_aly, _tgt.m_chr_p, 0);
    }
    return is_missed;
}

// Secondary effects

void BattleRules::CalcSkl_CheckEff(Chr_Root& _user, int _ac_entry_id, bool _all_miss, int _hit_cnt) {
    // Cleared for each skill, so the conditions of a follow-up do not see results from the skill
    // before it.
    Skl_Reset_Eff1Ret();
    CalcTgt_Reset(eTgt_List::Skl_Flg);
    CalcTgt_Reset(eTgt_List::Skl_Proc);
    const int id = _user.Act_GetSklID();
    for (int k = 0; k < SKL_EFF_LEN; ++k) {
        if (_all_miss && !Data().Skl_Eff_IsMissShot(id, k)) continue;
        const int rate = _user.Sts_Get_SklEff(_user.Act_GetSklGroup(), eItemEff::Skl_SubEff_Rate_Up, 0) +
                         Data().Skl_Eff_GetRate(id, k);
        const eSkl_Eff eff = Data().Skl_Eff_GetType(id, k);
        // The rate alone cannot rule out an empty slot, because the bonus is added there too: a
        // rate of 0 with a bonus of 10 gives 10.
        if (rate < 1 || eSklEff_Ext::GetEffType(eff) == eSkl_Eff_Group::None) continue;

        // Asked with k + 1, so the first secondary effect is number 1. A fixed target overrides
        // the table both for the condition and for the effect.
        const bool is_fixed = _user.IsActFixTgt(k + 1);
        const eTgt flg_tgt = is_fixed ? eTgt::FixTgt : Data().Skl_Eff_GetTgtFlg(id, k);
        const eTgt tgt = is_fixed ? eTgt::Flg : Data().Skl_Eff_GetTgtProc(id, k);
        const eTgt_SklTgt skl_tgt = Data().Skl_Eff_GetTgtType(id, k);
        // An effect whose condition fails takes no order number, since continue also skips the
        // increment at the end.
        if (!CalcTgt_IsFlg(eTgt_List::Skl_Flg, k, flg_tgt, skl_tgt, Data().Skl_Eff_GetFlg(id, k),
                           Data().Skl_Eff_GetFlgVal(id, k), Chr_Root::PSV_SLOT_SKL, _user, -1)) {
            continue;
        }
        // Targets and rate are handled anew for each hit, and a failure skips only that hit. The
        // hits of one effect share an order number, as the counter moves on after this loop.
        for (int hit = 0; hit < _hit_cnt; ++hit) {
            CalcTgt_Add(eTgt_List::Skl_Proc, k, tgt, skl_tgt, _user, -1);
            if (!CalcTgt_ProcPrev(eTgt_List::Skl_Proc, k, rate)) continue;
            CalcSkl_SubProc(eTgt_List::Skl_Proc, k, _user,
                            {.m_psv_slot_p = Chr_Root::PSV_SLOT_SKL,
                             .m_psv_eff_p = k,
                             .m_id = id,
                             .m_eff = eff,
                             .m_val_1 = Data().Skl_Eff_GetVal(id, k, 0),
                             .m_val_2 = Data().Skl_Eff_GetVal(id, k, 1),
                             .m_val_3 = Data().Skl_Eff_GetVal(id, k, 2),
                             .m_sts_pow = static_cast<eStsUP>(Data().Skl_Eff_GetPowerSts(id, k)),
                             .m_sts_pow_val = Data().Skl_Eff_GetPowerStsVal(id, k),
                             .m_turn = Data().Skl_Eff_GetTurn(id, k),
                             .m_eff_id = Data().Skl_Eff_GetEffID(id, k),
                             .m_eff_once = Data().Skl_Eff_IsEffOneDraw(id, k),
                             .m_ac_entry_id = _ac_entry_id,
                             .m_delay = Data().Skl_Eff_GetDelay(id, k),
                             .m_proc_order = m_turn_proc_order});
            CalcTgt_Skl_Add(eTgt_List::Skl_Proc, k, _user.m_is_aly, _user.m_chr_p);
        }
        ++m_turn_proc_order;
    }
}
