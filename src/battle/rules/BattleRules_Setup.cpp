/*
 * Checks whether a combatant may use a skill, and writes the chosen action and its targets into
 * the combatant. Calc_Initialize opens the turn of the one that m_act_order names and leaves the
 * decision to Auto_Calc where needed. All setters go through Act_Setup, where -1 stands for no
 * skill or no target.
 */
#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Aly.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/ePsv_Flg_Ext.h"
#include "battle/rules/eSklEff_Ext.h"
#include "battle/rules/eSkl_Range_Ext.h"

namespace {

// The number of uses depends on skill and group, so it is compared here; a value of 3 permits uses
// at counts 0 to 2. Other conditions share the test of the passives.
bool IsUseFlg(BattleRules& btl, Chr_Root& user, int skl_id, int grp) {
    const eBtl_PsvFlg flg = Data().Skl_GetUseFlg(skl_id);
    const int val = Data().Skl_GetUseFlgVal(skl_id);
    if (flg == eBtl_PsvFlg::Skl_Use_Cnt) return user.Skl_GetUseCnt(skl_id, grp) < val;
    return ePsv_Flg_Ext::IsFlg(flg, user, val, user.GetHolderP(), Chr_Root::PSV_SLOT_SKL, btl, user.m_is_aly,
                               user.m_chr_p);
}

}  // namespace

eBtl_SklCant BattleRules::Skl_IsCanUse(BattleRules& _btl, Chr_Root& _user, int _skl_id, int skl_grp) {
    const bool is_aly = _user.m_is_aly;
    // A skill for the fallen has no target while everybody on the user's side is alive.
    if (Data().Skl_IsTgtDeadOnly(_skl_id) && _btl.GetChrAliveCnt(is_aly) == _btl.GetChrCnt(is_aly)) {
        return eSkl_Cant::Found;
    }
    const bool is_normal = is_aly && skl_grp == Chr_Aly::SKL_KIND_NORMAL;
    // Silence still leaves an ally its normal attack, but makes no such exception for enemies.
    if (_user.Buf_Enable(eBuf::Bad_Silence) && !is_normal) return eSkl_Cant::Silence;

    const int reduction = _user.Sts_Get_SklEff(skl_grp, Util_Game::eItemEff::Skl_Consume_SP_Down, 0);
    // Only allies need SP. A cost of 30 with a reduction of 10 asks for 20.
    const bool is_sp_short = is_aly && _user.m_sp < Data().Skl_GetSP(_skl_id) - reduction;
    if (IsUseFlg(_btl, _user, _skl_id, skl_grp)) return is_sp_short ? eSkl_Cant::SP : eSkl_Cant::None;
    return is_sp_short ? eSkl_Cant::SP_And_Flg : eSkl_Cant::Flg;
}

void BattleRules::Calc_SetChrAct_Atk(Chr_Root& _user, int _skl_id, int _skl_grp, bool _is_normal, bool _tgt_aly,
                                     int _tgt_p, eAct _act) {
    const eSkl_Eff eff = Data().Skl_GetCalc(_skl_id);
    const eSkl_Range range = Data().Skl_GetRange(_skl_id);
    const bool is_dead = eSklEff_Ext::IsDeadSelect(eff);
    _user.Act_Setup(_act, _skl_id, _skl_grp, _is_normal, false, _tgt_aly, Data().Skl_GetVal(_skl_id, 0), eff, is_dead);
    // Old targets must go before new ones are added, or the action would also strike those of an
    // earlier choice.
    CalcTgt_Skl_Reset(_user.m_is_aly, _user.m_chr_p);

    const auto add = [&](int tgt_p) {
        // Positions that do not exist are dropped, so an action can end up without a target.
        if (!IsSlot(_tgt_aly, tgt_p)) return;
        _user.Act_AddTgt(tgt_p);
        CalcTgt_Skl_Add(_user.m_is_aly, _user.m_chr_p, _tgt_aly, tgt_p, 0);
    };
    if (eSkl_Range_Ext::IsRangeAll(range)) {
        for (int tgt_p = 0; tgt_p < GetChrCnt(_tgt_aly); ++tgt_p) add(tgt_p);
    } else if (eSkl_Range_Ext::GetRndCnt(range) > 0) {
        add(TgtSel_GetRndTgt(_tgt_aly, is_dead));
    } else {
        add(_tgt_p);
    }
}

void BattleRules::Calc_SetChrAct_Atk(Chr_Root& _user, int _skl_id, int _skl_grp, eAct _act) {
    // A skill aimed at enemies flips the user's side, any other keeps it: an ally's attack gives
    // true != true and so the enemies' side.
    const bool tgt_aly = _user.m_is_aly != eSkl_Range_Ext::IsTgtEny(Data().Skl_GetRange(_skl_id));
    Calc_SetChrAct_Atk(_user, _skl_id, _skl_grp, m_auto_atk_normal, tgt_aly, m_auto_tgt_p, _act);
}

void BattleRules::Calc_SetChrAct_Guard(Chr_Root& _user) {
    _user.Act_Setup(eAct::Guard, -1, -1, false, false, _user.m_is_aly, -1, eSkl_Eff::None_0, false);
    _user.SetGuard();
}

void BattleRules::Calc_SetChrAct_Auto(Chr_Root& _user) {
    _user.Act_Setup(eAct::Auto, -1, -1, false, false, _user.m_is_aly, -1, eSkl_Eff::None_0, false);
}

void BattleRules::Calc_Initialize() {
    Chr_Root& user = GetChr(m_act_order.m_is_aly, m_act_order.m_chr_p);
    // Enemies always act on their own, so this has to come before the test for eAct::Auto below.
    if (!user.m_is_aly) Calc_SetChrAct_Auto(user);
    user.TurnInitialize();
    if (user.Act_GetAct() == eAct::Auto) {
        Auto_Calc(false, false);
        // A guard protects from now on. Everything else is decided again right before the action.
        if (m_auto_act == eAct::Guard) {
            Calc_SetChrAct_Guard(user);
            user.ResetActFix();
        }
    }
    // Read last, because a guard decided above has replaced eAct::Auto by now.
    m_act_order.m_act = user.Act_GetAct();
}
