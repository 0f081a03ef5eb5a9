/*
 * Runs the states that act on a combatant by themselves: bomb, auto heal and poison. The first
 * Buf_Proc may release bad states through an item effect and then tries the three in order; the
 * second applies one state and records its label, effect and number.
 */
#include "battle/rules/BattleRules.h"
#include "battle/rules/Roll.h"
#include "battle/rules/eBuf_Ext.h"

void BattleRules::Buf_Proc(bool _user_aly, int _user_p) {
    constexpr int ALL = 100;
    Chr_Root& chr = GetChr(_user_aly, _user_p);
    const int dispel = chr.Sts_GetItemVal(Util_Game::eItemEff::Dispel, -1);
    if (dispel >= 1 && Roll100() < dispel) chr.Buf_ReleaseMinus(*this, ALL, true, true, false, 0);

    for (const eBuf e : {eBuf::Bad_Bomb, eBuf::Support_Auto_Heal, eBuf::Bad_Poison}) {
        // Tested before each state, since the bomb may have killed the combatant, who must not be
        // healed afterwards.
        if (!chr.m_is_alive || chr.m_is_over_kill) return;
        Buf_Proc(e, _user_aly, _user_p, false, m_turn_proc_order);
        // A state that acted has already raised the counter once: from 5 it reaches 7, otherwise
        // 6.
        ++m_turn_proc_order;
    }
}

bool BattleRules::Buf_Proc(eBuf _buf, bool _user_aly, int _user_p, bool _skip_view, int _proc_order) {
    constexpr float NUM_DELAY = 2;
    Chr_Root& chr = GetChr(_user_aly, _user_p);
    const bool is_heal = _buf == eBuf::Support_Auto_Heal;
    const bool is_due = _buf == eBuf::Bad_Bomb ? chr.Buf_CheckRunCntDown(_buf) : chr.Buf_Enable(_buf);
    // The item effect heals a living combatant even without the buff.
    const bool is_item_heal = is_heal && chr.m_is_alive && chr.Sts_GetItemVal(Util_Game::eItemEff::Auto_Heal, -1) >= 1;
    if (!is_due && !is_item_heal) return false;

    const int val = is_heal                  ? chr.Buf_GetAutoHealVal()
                    : _buf == eBuf::Bad_Bomb ? chr.Buf_GetBombDmg()
                                             : chr.Buf_GetPoisonDmg();
    ++m_turn_proc_order;
    TurnView_Add_ActView(_user_aly, _user_p, eActView::Buf_Proc, static_cast<int>(_buf), 0, 0, _proc_order);
    const int entry =
        ViewCtrl_Eff_Register(_user_aly, _user_p, eBuf_Ext::GetEffID(_buf), false, false, false, -1, 0, _proc_order);
    if (is_heal) {
        chr.Calc_HpHeal(*this, val, _proc_order);
    } else if (chr.Calc_Dmg(*this, nullptr, val, false, false, true, _proc_order)) {
        chr.SetupAtDead(ePsv_TempDead::Buf, eElem::None, _user_aly, _user_p);
    }
    ViewCtrl_Num_Register(_user_aly, _user_p, val, is_heal ? eViewCtrl_Num::HP_Heal : eViewCtrl_Num::Dmg, entry, 0,
                          false, NUM_DELAY, -1, _proc_order);
    if (!_skip_view) TurnCalc_ViewProc();
    return true;
}
