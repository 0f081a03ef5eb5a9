/*
 * Carries out one effect of a skill or a passive on targets that were chosen beforehand.
 * CalcSkl_SubProc first registers the visual effect and then branches by group: buffs, instant
 * effects or lasting flags. Instant effects go target by target through CalcSkl_ActOn, which calls
 * the matching calculation. Results that later effects need stay in members: the entries of the
 * visual effects, the number of buffs that took hold and the outcome kept by Skl_Set_Eff1Ret.
 */
#include <algorithm>

#include "battle/rules/BattleRules.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/eBuf_Ext_Ext.h"
#include "battle/rules/eSklEff_Ext.h"
#include "masterdata/LoadDataManager.h"

namespace {

using eBuf = Util_Game::eBuf;
using eBuf_Grp = Util_Game::eBuf_Ext;
using eSkl_Eff = Util_Game::eSkl_Eff;

constexpr int ALL = 99;  // more entries than a combatant can have

}  // namespace

void BattleRules::CalcSkl_SubProc(eTgt_List _list, int _p, Chr_Root& _user, const sSubEff& _sub) {
    // The events of passives are dealt with in Psv_Proc and do not get here. An event has no
    // targets to work on, so it ends at this point.
    if (!_sub.m_is_psv && eSklEff_Ext::IsEvt(_sub.m_eff)) {
        if (CalcSkl_EvtSet(_sub.m_id, _sub.m_psv_eff_p, eEvt::Skl) >= 0) CalcSkl_EvtPlay();
        return;
    }
    // Has to run first, because CalcSkl_SubProc_Act links its numbers to the entries made here.
    CalcSkl_EffEntry(_list, _p, _sub);
    switch (eSklEff_Ext::GetEffType(_sub.m_eff)) {
        case eSkl_Eff_Group::Buf:
            return CalcSkl_SubProc_Buf(_list, _p, _user, _sub);
        case eSkl_Eff_Group::Proc:
            return CalcSkl_SubProc_Act(_list, _p, _user, _sub);
        case eSkl_Eff_Group::Flg:
            return CalcSkl_SubProc_Flg(_list, _p, _user, _sub);
        case eSkl_Eff_Group::None:
            return;
    }
}

void BattleRules::CalcSkl_EffEntry(eTgt_List _list, int _p, const sSubEff& _sub) {
    // The index here is that of the target in its list. -1 remains for targets that get no visual
    // effect of their own.
    m_skl_proc_eff_entry.fill(-1);
    int eff_id = _sub.m_eff_id;
    const TgtSub& tgts = CalcTgt_Get(_list, _p);
    for (size_t a = 0; a < tgts.size() && eff_id != -1; ++a) {
        // Effects for the fallen pass over the living, and all others pass over the fallen.
        if (IsChrAlive(tgts[a].m_aly, tgts[a].m_p) == eSklEff_Ext::IsDeadSelect(_sub.m_eff)) continue;
        m_skl_proc_eff_entry[a] = ViewCtrl_Eff_Register(tgts[a].m_aly, tgts[a].m_p, eff_id, _sub.m_eff_once, false,
                                                        false, _sub.m_ac_entry_id, _sub.m_delay, _sub.m_proc_order);
        // An effect that plays once for all belongs to the first suitable target; the -1 then ends
        // the loop.
        if (_sub.m_eff_once) eff_id = -1;
    }
}

// Buffs

/// Returns the extra turns that quartz give to a skill's buff.
int BattleRules::Buf_TurnBonus(const Chr_Root& _user, const sSubEff& _sub) const {
    if (_sub.m_is_psv) return 0;
    const auto bonus = [&](int type) {
        return _user.Sts_Get_SklEff(_user.Act_GetSklGroup(), Util_Game::eItemEff::Skl_Buf_Turn_Add, type);
    };
    // Which buff it is decides about the bonus. The random and the converting effect carry it in a
    // value, the others have it fixed by their type.
    const eBuf e = _sub.m_eff == eSkl_Eff::A_Buf_Rnd          ? static_cast<eBuf>(_sub.m_val_1)
                   : _sub.m_eff == eSkl_Eff::A_Change_Buf_Buf ? static_cast<eBuf>(_sub.m_val_2)
                                                              : eSklEff_Ext::GetBufType(_sub.m_eff);
    // Type 0 counts for any buff, 1 for good and -1 for bad ones. With 2 for type 0 and 1 for type
    // -1, a bad buff lasts three turns longer.
    return bonus(0) + (e == eBuf::None ? 0 : bonus(eBuf_Ext::IsMinus(e) ? -1 : 1));
}

/// Removes the buffs that are to be converted, and returns their amount.
int BattleRules::Buf_Exchange(Chr_Root& _tgt, int _selector, int _proc_order) {
    // The selector is either a group or one single buff. A single one counts as 1 if the target
    // had it.
    if (!eBuf_Ext_Ext::IsGroup(_selector)) {
        const auto e = static_cast<eBuf>(_selector);
        if (!_tgt.Buf_Enable(e)) return 0;
        _tgt.Buf_Release(e);
        return 1;
    }
    // Counted before the release, since afterwards there is nothing left to count.
    const int cnt = _tgt.Buf_GetCnt(_selector);
    const auto group = static_cast<eBuf_Grp>(_selector);
    switch (group) {
        case eBuf_Grp::Plus_Buf:
        case eBuf_Grp::Plus_Sup:
        case eBuf_Grp::Plus:
            // The two flags say which kinds go: the plain group clears both, while Plus_Buf and
            // Plus_Sup each switch the other kind off.
            _tgt.Buf_ReleasePlus(*this, ALL, group != eBuf_Grp::Plus_Sup, group != eBuf_Grp::Plus_Buf, _proc_order);
            break;
        case eBuf_Grp::Minus_DeBuf:
        case eBuf_Grp::Minus_Bad:
        case eBuf_Grp::Minus:
        case eBuf_Grp::Minus_StopSkip:
            // Works like the good buffs above, with one more flag through which Minus_StopSkip is
            // passed on.
            _tgt.Buf_ReleaseMinus(*this, ALL, group != eBuf_Grp::Minus_Bad, group != eBuf_Grp::Minus_DeBuf,
                                  group == eBuf_Grp::Minus_StopSkip, _proc_order);
            break;
        case eBuf_Grp::Stop:
            _tgt.Buf_ReleaseStop(ALL);
            break;
        case eBuf_Grp::Split_Dmg:
            _tgt.Buf_ReleaseSplit(ALL);
            break;
    }
    return cnt;
}

void BattleRules::CalcSkl_SubProc_Buf(eTgt_List _list, int _p, Chr_Root& _user, const sSubEff& _sub) {
    // The bonus turns are worked out once and hold for all targets and repetitions.
    const int turn = _sub.m_turn + Buf_TurnBonus(_user, _sub);
    const auto add = [&](Chr_Root& tgt, int e, int turns, int val, bool skip_turn) {
        const bool is_on =
            tgt.Buf_Add(*this, static_cast<eBuf>(e), turns, val, !_sub.m_is_psv, &_user, skip_turn, _sub.m_proc_order);
        // Only the first effect stores its outcome per target. With repetitions, the last attempt
        // is the one that remains.
        if (_p == 0) Skl_Set_Eff1Ret(tgt.m_is_aly, tgt.m_chr_p, is_on);
        return is_on ? 1 : 0;
    };
    // Works on a copy, so a change to the target lists while buffs are being added cannot disturb
    // the loops.
    const TgtSub tgts = CalcTgt_Get(_list, _p);
    if (_sub.m_eff == eSkl_Eff::A_Change_Buf_Buf) {
        for (const cTgt_Temp& tgt : tgts) {
            Chr_Root& chr = GetChr(tgt.m_aly, tgt.m_p);
            // One new buff is added for each one removed: three converted buffs lead to three
            // calls.
            for (int cnt = Buf_Exchange(chr, _sub.m_val_1, _sub.m_proc_order); cnt > 0; --cnt) {
                add(chr, _sub.m_val_2, turn + Chr_Root::BUF_RST_SKIP, _sub.m_val_3, false);
            }
        }
        return;
    }

    // Counts afresh for each buff effect, over all targets and repetitions: two rounds on three
    // targets can reach 6. CalcSkl_Heal_SP multiplies by it.
    m_skl_buf_success_cnt = 0;
    const bool is_rnd = _sub.m_eff == eSkl_Eff::A_Buf_Rnd;
    // The range of repetitions is written as one number, 203 for two or three.
    const int repeat = is_rnd ? Random::Int(_sub.m_val_3 / 100, _sub.m_val_3 % 100 + 1) : 1;
    for (int k = 0; k < repeat; ++k) {
        for (const cTgt_Temp& tgt : tgts) {
            Chr_Root& chr = GetChr(tgt.m_aly, tgt.m_p);
            if (is_rnd) {
                m_skl_buf_success_cnt += add(chr, _sub.m_val_1, turn, _sub.m_val_2, !_sub.m_is_psv);
            } else if (_sub.m_eff == eSkl_Eff::A_Buf_TwoWhichOne) {
                // The upper bound is exclusive, so this is an even choice between the two buffs,
                // made anew for each target.
                const int e = Random::Int(0, 2) == 0 ? _sub.m_val_1 : _sub.m_val_2;
                m_skl_buf_success_cnt += add(chr, e, turn, 100, true);
            } else {
                const int e = static_cast<int>(eSklEff_Ext::GetBufType(_sub.m_eff));
                m_skl_buf_success_cnt += add(chr, e, turn, _sub.m_val_1, true);
            }
        }
    }
}

// Lasting flags

void BattleRules::CalcSkl_SubProc_Flg(eTgt_List _list, int _p, const Chr_Root& _user, const sSubEff& _sub) {
    const TgtSub& tgts = CalcTgt_Get(_list, _p);
    if (tgts.empty()) return;
    const cTgt_Temp& first = tgts.front();
    // One flag stands for the whole effect. As soon as a second position on the first target's
    // side is among the targets, it covers that side as a whole.
    const bool is_all = std::ranges::any_of(
        tgts, [&](const cTgt_Temp& tgt) { return tgt.m_aly == first.m_aly && tgt.m_p != first.m_p; });

    int turn = _sub.m_turn;
    bool is_calc_turn = false;
    const bool is_self = first == cTgt_Temp{_user.m_chr_p, _user.m_is_aly};
    // Only a flag that the user puts on itself alone, for a limited time, gets its turns adjusted.
    // A duration of 0 becomes 1, because the countdown in PsvFlg_SklTurnProc skips anything below
    // 1 and would never remove a skill's flag.
    if (is_self && !is_all && turn != PSV_FLG_SKL_TURN_INFINIT) {
        is_calc_turn = turn > 0;
        if (turn <= 0) ++turn;
    }
    // A skill has no passive slot of its own: its id keeps its flags apart.
    const int slot_p = _sub.m_psv_slot_p + (_sub.m_is_psv ? 0 : _sub.m_id);
    const int held = PsvFlg_ExistsIfArrayP(_sub.m_is_psv, _user.m_is_aly, _user.m_chr_p, slot_p, _sub.m_psv_eff_p);
    // For passives the data decide whether repeated use adds up; for skills the kind of effect
    // does.
    const bool is_stacking = _sub.m_is_psv ? LoadDataManager::Instance()->Psv_Eff_IsDup(_sub.m_id, _sub.m_psv_eff_p)
                                           : _sub.m_eff == eSkl_Eff::C_Sts_SklDup;
    // An active passive is checked several times a turn; do not announce it again.
    if (held >= 0 && !is_stacking && _sub.m_is_psv) return;
    // Only these change a status at once, and some statuses have no name to show.
    const bool is_sts = _sub.m_eff == eSkl_Eff::C_Sts || _sub.m_eff == eSkl_Eff::C_Sts_SklDup;
    const auto sts = static_cast<eSkl_Eff_FlgSts>(_sub.m_val_1);
    if (is_sts && !eSklEff_Ext::GetFlgStsName(sts).empty()) {
        for (const cTgt_Temp& tgt : tgts) GetChr(tgt.m_aly, tgt.m_p).Buf_Sts_Add(sts, _sub.m_val_2);
    }
    if (held < 0) {
        // The stacking variant is stored as plain C_Sts, the form that PsvFlg_ExistsFlgSts adds
        // up.
        PsvFlg_Add({.m_is_psv = _sub.m_is_psv,
                    .m_user_aly = _user.m_is_aly,
                    .m_user_p = _user.m_chr_p,
                    .m_slot_p = slot_p,
                    .m_eff_p = _sub.m_psv_eff_p,
                    .m_tgt_aly = first.m_aly,
                    .m_tgt_p = first.m_p,
                    .m_tgt_all = is_all,
                    .m_eff = _sub.m_eff == eSkl_Eff::C_Sts_SklDup ? eSkl_Eff::C_Sts : _sub.m_eff,
                    .m_val_1 = _sub.m_val_1,
                    .m_val_2 = _sub.m_val_2,
                    .m_val_3 = _sub.m_val_3,
                    .m_skl_turn = turn,
                    .m_psv_calc_turn = is_calc_turn});
        return;
    }
    // A flag that does not stack stays as it is, its remaining turns included.
    if (!is_stacking) return;
    sPsvFlg& flg = m_psv_flg_list[held];
    // The value that grows is the one holding the amount. If m_val_1 names a status, it must stay,
    // and m_val_2 goes from 10 to 20 when 10 is added.
    if (eSklEff_Ext::GetFlgValP(_sub.m_eff)) {
        flg.m_val_2 += _sub.m_val_2;
    } else {
        flg.m_val_1 += _sub.m_val_1;
    }
}

// Instant effects

void BattleRules::CalcSkl_SubProc_Act(eTgt_List _list, int _p, Chr_Root& _user, const sSubEff& _sub) {
    const TgtSub tgts = CalcTgt_Get(_list, _p);
    if (tgts.empty()) return;
    // A negative value means random cures: -3 draws three times, and each draw takes one bad buff
    // from one target. The same target can be drawn again, and a draw on one without bad buffs is
    // spent.
    if (_sub.m_eff == eSkl_Eff::B_Cure && _sub.m_val_1 < 0) {
        constexpr int DRAWS_MAX = 101;
        // The cap keeps an extreme value from turning into an endless row of draws.
        for (int k = std::min(-_sub.m_val_1, DRAWS_MAX); k > 0; --k) {
            const cTgt_Temp& tgt = tgts[Random::Int(0, static_cast<int>(tgts.size()))];
            GetChr(tgt.m_aly, tgt.m_p).Buf_ReleaseMinus(*this, 1, true, true, false, _sub.m_proc_order);
        }
        return;
    }
    // The targets share these values. m_tgt_len serves to split healing among them, and only the
    // effect entry differs from one to the next.
    sCalc calc{.m_is_psv = _sub.m_is_psv,
               .m_id = _sub.m_id,
               .m_eff = _sub.m_eff,
               .m_pow_1 = _sub.m_val_1,
               .m_pow_2 = _sub.m_val_2,
               .m_pow_3 = _sub.m_val_3,
               .m_sts_pow = _sub.m_sts_pow,
               .m_sts_pow_val = _sub.m_sts_pow_val,
               .m_tgt_len = static_cast<int>(tgts.size()),
               .m_add_delay = _sub.m_delay,
               .m_proc_order = _sub.m_proc_order};
    for (size_t a = 0; a < tgts.size(); ++a) {
        calc.m_eff_entry_id = m_skl_proc_eff_entry[a];
        CalcSkl_ActOn(_user, GetChr(tgts[a].m_aly, tgts[a].m_p), _p == 0, calc);
    }
}

// Carries out an instant effect on one target. Effects with a calculation of their own go to the
// CalcSkl methods, the rest act on the target directly, and kinds not listed do nothing.
void BattleRules::CalcSkl_ActOn(Chr_Root& _user, Chr_Root& _tgt, bool _is_first_eff, const sCalc& _calc) {
    const int val_1 = _calc.m_pow_1, val_2 = _calc.m_pow_2, order = _calc.m_proc_order;
    bool all_miss = false;
    switch (_calc.m_eff) {
        case eSkl_Eff::B_HP_Heal:
        case eSkl_Eff::B_HP_Heal_Dmg:
        case eSkl_Eff::B_HP_Heal_LostHP:
        case eSkl_Eff::B_HP_Heal_AlyDead:
            CalcSkl_Heal_HP(_user, _tgt, _calc);
            break;
        case eSkl_Eff::B_SP_Heal:
        case eSkl_Eff::B_SP_Heal_Alive:
        case eSkl_Eff::B_SP_Heal_Buf:
        case eSkl_Eff::B_SP_Heal_KillCnt:
            CalcSkl_Heal_SP(_user, _tgt, _calc);
            break;
        case eSkl_Eff::B_Dmg:
        case eSkl_Eff::B_Dmg_Pent:
        case eSkl_Eff::B_Dmg_Rate:
        case eSkl_Eff::B_Dmg_Blood:
        case eSkl_Eff::B_Dmg_HP_Break:
        case eSkl_Eff::B_Dmg_Fix:
        case eSkl_Eff::B_Dmg_Buf:
        case eSkl_Eff::B_Dmg_HPLine:
        case eSkl_Eff::B_Dmg_SameTgt:
        case eSkl_Eff::B_Dmg_Fix_HP:
            CalcSkl_Dmg(_user, _tgt, all_miss, _calc);
            break;
        case eSkl_Eff::B_Death:
            // The outcome is stored under the user and not the target, and whichever effect of the
            // skill this is. A first value of 1 makes the death certain.
            Skl_Set_Eff1Ret(_user.m_is_aly, _user.m_chr_p, CalcSkl_Death(_user, _tgt, val_1 == 1, _calc));
            break;
        case eSkl_Eff::B_Revival:
            CalcSkl_Revival(_tgt, _calc);
            break;
        case eSkl_Eff::B_Cure:
            _tgt.Buf_ReleaseMinus(*this, val_1, true, true, false, order);
            break;
        case eSkl_Eff::B_Dispel:
            // Asked before the release, as the good buffs may be gone afterwards.
            if (_is_first_eff) Skl_Set_Eff1Ret(_tgt.m_is_aly, _tgt.m_chr_p, _tgt.Buf_PlusEnable(true, true));
            _tgt.Buf_ReleasePlus(*this, val_1, true, true, order);
            break;
        case eSkl_Eff::B_Cure_Stop:
            _tgt.Buf_ReleaseStop(val_1);
            break;
        case eSkl_Eff::B_Buf_Plus_Turn:
            _tgt.Buf_Plus_TurnAdd(val_1);
            break;
        case eSkl_Eff::B_Buf_Minus_Turn:
            _tgt.Buf_Minus_TurnAdd(val_1, false);
            break;
        case eSkl_Eff::B_Buf_Minus_Turn_SkipStop:
            _tgt.Buf_Minus_TurnAdd(val_1, true);
            break;
        case eSkl_Eff::B_Buf_LostTurn:
            if (val_1 == 1) _tgt.Buf_TurnLost(eBuf::Bad_Bomb);
            break;
        case eSkl_Eff::B_PsvReset:
            // Here the first value is the id of the passive to reset.
            Psv_ProcReset(_tgt, val_1);
            break;
        case eSkl_Eff::B_TurnCntReset:
            _tgt.SetTurnCnt(0);
            break;
        case eSkl_Eff::B_Act_Counter_Calc:
            _tgt.Sts_Acter_Plus_Minus_Add(static_cast<float>(val_1));
            _tgt.Sts_Acter_Proc_Counter_Add(val_1, *this, order);
            break;
        case eSkl_Eff::B_Act_Counter_Calc_Kill:
            // With 10 and 5, two kills change the counter by 20.
            _tgt.Sts_Acter_Proc_Counter_Add(val_1 + KillCnt(_user, _calc.m_is_psv) * val_2, *this, order);
            break;
        case eSkl_Eff::B_Act_Counter_Fix:
            Acter_Counter_Fix(_tgt, val_1, order);
            break;
        case eSkl_Eff::B_Act_Counter_Absorb:
            Acter_Counter_Absorb(_user, _tgt, val_1, order);
            break;
        case eSkl_Eff::B_Turn_Get:
            // Passing the state of life on means that a fallen target gets no extra turn.
            _tgt.SetReact(_tgt.m_is_alive);
            break;
        default:
            break;
    }
}

// Sets the target's action counter to a fixed value and shows the change.
void BattleRules::Acter_Counter_Fix(Chr_Root& _tgt, int _val, int _proc_order) {
    const auto val = static_cast<float>(_val);
    const float change = _tgt.Sts_Acter_Proc_Counter_Set(val, *this);
    if (change != 0) {
        // The change goes into the running total. If nothing changed although the counter is still
        // above the value, the target resisted, and that is shown instead; if it was already at or
        // below the value, there is nothing to show.
        _tgt.Sts_Acter_Plus_Minus_Add(change);
    } else if (_tgt.m_acter_proc_counter <= val) {
        return;
    }
    TurnView_Add_ActView(_tgt.m_is_aly, _tgt.m_chr_p,
                         change != 0 ? eActView::Act_Counter : eActView::Act_Counter_Resist, TruncToInt(change), 0, 0,
                         _proc_order);
}

void BattleRules::Acter_Counter_Absorb(Chr_Root& _user, Chr_Root& _tgt, int _val, int _proc_order) {
    // The user gains only if the target's loss took effect, so a target that withstands it gives
    // nothing away. Both sides then move by the same amount.
    if (!_tgt.Sts_Acter_Proc_Counter_Add(-_val, *this, _proc_order)) return;
    _user.Sts_Acter_Proc_Counter_Add(_val, *this, _proc_order);
    const auto val = static_cast<float>(_val);
    _tgt.Sts_Acter_Plus_Minus_Add(-val);
    _user.Sts_Acter_Plus_Minus_Add(val);
}
