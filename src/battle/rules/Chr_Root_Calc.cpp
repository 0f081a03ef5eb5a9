/*
 * Works out damage, healing, revival and death for a character and applies them to its HP, SP and
 * life flags. Amounts and effects are separate steps: Calc_Dmg_Val and Calc_HpHeal_Val compute a
 * number and leave marks for passives, while Calc_Dmg and Calc_HpHeal change the HP and queue the
 * display. A deadly blow just raises m_is_over_kill, and Check_Dead must be called afterwards to
 * carry out the death. Death and revival keep the count of dead enemies in step through
 * m_first_dead.
 */
#include <algorithm>
#include <cstdint>
#include <limits>

#include "app/base/ConstantName.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Root.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"
#include "masterdata/eElem_Ext.h"

namespace {

using eSkl_Eff = Util_Game::eSkl_Eff;
using eFlgSts = Util_Game::eSkl_Eff_FlgSts;
using eItemEff = Util_Game::eItemEff;
using eBuf = Util_Game::eBuf;
using eElem = Util_Game::eElem;
using eConstant = LoadDataManager::eConstant;

// Separate bits, so they can be added into one value: a normal attack with a good element is 1 + 4
// = 5.
constexpr int TYPE_ATK_NORMAL = 1, TYPE_SKL = 2, TYPE_ELEM_GOOD = 4, TYPE_ELEM_BAD = 8;

int HitType(const Chr_Root::sHit& hit) {
    return (hit.m_atk_normal ? TYPE_ATK_NORMAL : 0) + (hit.m_atk_skl ? TYPE_SKL : 0);
}

/// Raises `c` by `rate` per cent, at most by `max`. A rate of 0 or less changes nothing.
float Raised(float c, int rate, int max) {
    return rate >= 1 ? c + c * static_cast<float>(std::min(rate, max)) / 100 : c;
}
// The cap of 100 means a reduction can reach 0 but can't flip the sign: 200 at a rate of 30 gives
// 140, at 150 it gives 0.
float Lowered(float c, int rate) { return rate >= 1 ? c + c * static_cast<float>(std::min(rate, 100)) / -100 : c; }

// Takes val times rate in 64 bits, as large HP times a per cent could overflow an int.
float Rate(int64_t val, int64_t rate) { return static_cast<float>(val * rate) / 100; }

// Rolls to hit first, then to dodge. The skill element is noted even if the attack misses, and the
// target remembers its attacker once the hit roll succeeds, even if it then dodges. Only a dodge
// sets m_is_dodge, which tells it apart from a plain miss.
bool IsLanded(BattleRules& btl, Chr_Root& user, Chr_Root& tgt, Chr_Root::sHit& hit) {
    if (hit.m_atk_skl) user.Psv_Set_SklElem(hit.m_elem);
    if (!RollRate(hit.m_hit_rate)) return false;
    tgt.SetSelfAtkTgt(user);
    if (hit.m_skip_dodge || Roll100() >= tgt.Sts_Dodge_Get(btl)) return true;
    hit.m_is_dodge = true;
    tgt.Psv_Set_DodgeSet(HitType(hit));
    user.Psv_Set_DodgeGet(HitType(hit));
    return false;
}

/// Computes the base damage from attack and defence, and rolls for a critical hit.
float FormulaDmg(BattleRules& btl, Chr_Root& user, Chr_Root& tgt, Chr_Root::sHit& hit) {
    const auto df = static_cast<float>(tgt.Sts_Df_Get(btl));
    const float df_const = Data().Const_Get_Value(eConstant::Def_Const);
    const float df_divide = Data().Const_Get_Value(eConstant::Def_Divide);
    const auto at = static_cast<float>(user.Sts_Atk_Get(btl, hit.m_down_disable, true, hit.m_atk_add));
    const auto sts = static_cast<float>(user.Sts_GetSklVal(btl, hit.m_sts_pow, user.m_is_aly, true, true));
    const auto spread = static_cast<float>(Random::Int(90, 101));
    const auto pow = static_cast<float>(hit.m_pow);

    // A piercing hit treats defence as 0 in both places below, the share let through and the flat
    // deduction.
    const float d = hit.m_pent ? 0 : df;
    // The share that gets through, in thousandths: a defence equal to df_const gives 500, so half.
    const float through = df_const / (d + df_const) * 1000;
    const float by_at = pow * at / 100;
    const float by_sts = static_cast<float>(hit.m_sts_pow_val) * sts / 100 * pow / 100;
    // With power 100, attack 200, no extra stat, defence 100, df_const 100 and df_divide 2, this
    // is 500 * (200 - 50) / 1000 = 75 at a spread of 100.
    float c = through * ((by_at + by_sts) - d / df_divide) / 1000 * spread / 100;
    // A high defence can push the result below 0, which would later heal the target.
    if (c < 0) c = 0;
    // The summed chance is clamped, so penalties below 0 or bonuses above 100 are harmless. A
    // critical bonus of 50 turns 75 into 112.5.
    if (Roll100() < std::clamp(hit.m_add_cr + user.Sts_CR_Get(btl), 0, 100)) {
        hit.m_is_cr = true;
        c = c + c * static_cast<float>(user.Sts_CrAt_Get(btl)) / 100;
    }
    return c;
}

/// Applies element, gear, guard and lasting flags to the base damage.
float Modified(float c, const BattleRules& btl, const Chr_Root& user, const Chr_Root& tgt, Chr_Root::sHit& hit) {
    // Besides scaling the damage, this records the element result in the hit, which LeaveMarks
    // reads later.
    if (Util_Game::Elem_IsGood(hit.m_elem, tgt.m_elem)) {
        hit.m_is_good_elem = true;
        c = c * (Data().Const_Get_Value(eConstant::Elem_Good) / 100);
    }
    if (Util_Game::Elem_IsBad(hit.m_elem, tgt.m_elem)) {
        hit.m_is_bad_elem = true;
        c = c * (Data().Const_Get_Value(eConstant::Elem_Bad) / 100);
    }
    if (hit.m_elem == user.m_elem) c = c * (Data().Const_Get_Value(eConstant::Elem_Match) / 100);

    const eFlgSts rst = eElem_Ext::GetResistType(hit.m_elem);
    if (rst != eFlgSts::None) c = Lowered(c, tgt.Sts_GetFlg(btl, rst));
    if (hit.m_elem != eElem::None) {
        // Not limited: gear that resists more than everything turns an attack into healing.
        const int gear = tgt.Sts_GetItemVal(eItemEff::Elem_Rst, static_cast<int>(hit.m_elem));
        // Resistance of 150 turns 200 into -100, and the steps after this one scale that negative
        // value too.
        if (gear >= 1) c = c + c * static_cast<float>(gear) / -100;
    }
    if (!tgt.m_is_aly && Data().Eny_IsBoss(tgt.m_self_id)) {
        const int boss = user.Sts_GetItemVal(eItemEff::Boss_Dmg, -1);
        if (boss >= 1) c = c + c * static_cast<float>(boss) / 100;
    }
    if (tgt.m_is_guard) c = c * 0.5f;
    if (tgt.Buf_Enable(eBuf::Support_Invincible)) c = 0;
    return Lowered(c, tgt.Sts_GetFlg(btl, eFlgSts::Dmg_Cut));
}

// Must run after the damage is computed, since it reads the critical and element flags set on the
// way. m_psv_atk governs the attack marks alone; critical, buff and element marks are left
// regardless.
void LeaveMarks(Chr_Root& user, Chr_Root& tgt, const Chr_Root::sHit& hit) {
    const int type = HitType(hit);
    if (hit.m_psv_atk) {
        const int at_type = type + (hit.m_is_good_elem ? TYPE_ELEM_GOOD : 0) + (hit.m_is_bad_elem ? TYPE_ELEM_BAD : 0);
        user.Psv_Set_ATSet(at_type);
        tgt.Psv_Set_ATGet(at_type);
    }
    if (hit.m_is_cr) {
        user.Psv_Set_CRSet(type);
        tgt.Psv_Set_CRGet(type);
        user.SetCR();
    }
    tgt.Psv_Set_ATGetBuffs(user.Buf_Get());
    if (hit.m_elem != eElem::None) tgt.Psv_Set_ElemGet(hit.m_elem);
}

}  // namespace

// Returns the damage without touching HP, or MISS_DMG if the hit doesn't land, in which case
// LeaveMarks isn't reached. A negative result heals when passed to Calc_Dmg.
int Chr_Root::Calc_Dmg_Val(BattleRules& _btl, Chr_Root& _user, Chr_Root& _tgt, sHit& _hit) {
    if (!IsLanded(_btl, _user, _tgt, _hit)) return BattleRules::MISS_DMG;

    const bool is_fix_hp = _hit.m_skl_eff == eSkl_Eff::B_Dmg_Fix_HP;
    bool is_formula = false;
    float c = 0;
    switch (_hit.m_skl_eff) {
        case eSkl_Eff::B_Dmg_Fix_HP:
            // The damage that brings the target to exactly m_pow HP: 500 HP and a power of 100
            // give 400. A target below that value gets a negative result, so 50 HP gives -50 and
            // rises to 100.
            c = static_cast<float>(int64_t{_tgt.m_hp} - _hit.m_pow);
            break;
        case eSkl_Eff::B_Dmg_Rate_Now:
            c = Rate(_hit.m_pow, _tgt.m_hp);
            break;
        case eSkl_Eff::B_Dmg_Rate:
            c = Rate(_hit.m_pow, _tgt.Sts_HP_GetMax());
            break;
        default:
            is_formula = true;
            c = FormulaDmg(_btl, _user, _tgt, _hit);
    }
    if (is_formula) c = Modified(c, _btl, _user, _tgt, _hit);
    // Damage bonuses also apply to the rate effects, but not to the fixed HP effect, which would
    // then miss its target value.
    if (!is_fix_hp) c = Raised(c, _user.Sts_GetFlg(_btl, eFlgSts::Dmg_Add), 999);
    if (is_formula) {
        const int limit = _tgt.Sts_GetFlg(_btl, eFlgSts::Dmg_Limit);
        const float max = static_cast<float>(limit) / 100 * static_cast<float>(_tgt.Sts_HP_GetMax());
        // A limit of 30 with 1000 max HP caps the hit at 300. With a limit in force the lower
        // bound of 0 also removes any healing from gear.
        if (limit >= 1) c = std::max(std::min(c, max), 0.0f);
    }
    // Modified already covers this for formula damage; here it stops the rate effects as well.
    // Fixed HP damage goes through.
    if (!is_fix_hp && _tgt.Buf_Enable(eBuf::Support_Invincible)) c = 0;
    LeaveMarks(_user, _tgt, _hit);
    return TruncToInt(c);
}

// Applies computed damage and returns true just for the blow that newly marks the character for
// death, so further hits on it return false.
bool Chr_Root::Calc_Dmg(BattleRules& _btl, Chr_Root* _user, int _dmg, bool is_cr, bool is_dodge, bool _sleep_skip,
                        int _proc_order) {
    // A landed hit wakes the sleeper unless _sleep_skip is set.
    if (Buf_Enable(eBuf::Bad_Sleep) && !is_dodge && !_sleep_skip) {
        _btl.TurnView_Add_ActView(m_is_aly, m_chr_p, eBtl_ActView::Buf_Cure, static_cast<int>(eBuf::Bad_Sleep), 0, 0,
                                  _proc_order);
        Buf_Release(eBuf::Bad_Sleep);
    }
    m_recive_dmg = _dmg;
    if (_user) _user->AddSklMainDmg(_dmg);
    m_hp_prev = m_hp;
    // The difference is taken in 64 bits so extreme damage can't wrap around. The inner max keeps
    // the upper bound at 0 or more, because std::clamp needs its bounds in order.
    m_hp = static_cast<int>(std::clamp<int64_t>(int64_t{m_hp} - _dmg, 0, std::max(Sts_HP_GetMax(), 0)));

    const bool was_over_kill = m_is_over_kill;
    if (m_hp == 0 && m_is_alive) {
        // An enemy with this id can't be killed by damage: it stays at 1 HP and isn't marked for
        // death.
        if (!m_is_aly && m_self_id == ConstantName::ENY_ID_DEAD_CANCEL) {
            m_hp = 1;
        } else {
            m_is_over_kill = true;
        }
    }
    _btl.ViewCtrl_Add_ChrDmg(m_is_aly, m_chr_p, _proc_order, false);
    _btl.ViewCtrl_Add_HpUI(m_is_aly, m_chr_p, -_dmg, _proc_order, is_cr, is_dodge, false, false);
    return m_is_over_kill && !was_over_kill;
}

namespace {

// A flag for All matches whatever the attack is. The narrower flags count only if the attack is of
// that sort, so a hit that is neither normal nor skill can match All alone.
bool IsCorrectDmg(eSkl_Eff e, const BattleRules& btl, const Chr_Root& chr, bool atk_normal, bool atk_skl) {
    constexpr int ALL = static_cast<int>(Util_Game::eSkl_Absorb::All);
    constexpr int NORMAL = static_cast<int>(Util_Game::eSkl_Absorb::Atk_Normal);
    constexpr int SKILL = static_cast<int>(Util_Game::eSkl_Absorb::Atk_Skill);
    auto exists = [&](int attack) { return btl.PsvFlg_Exists(e, attack, chr.m_is_aly, chr.m_chr_p); };
    return exists(ALL) || (atk_normal && exists(NORMAL)) || (atk_skl && exists(SKILL));
}

}  // namespace

bool Chr_Root::IsDisableDmg(const BattleRules& _btl, bool _atk_normal, bool _atk_skl) const {
    return IsCorrectDmg(eSkl_Eff::C_Dmg_Disable, _btl, *this, _atk_normal, _atk_skl);
}

bool Chr_Root::IsAbsorbDmg(const BattleRules& _btl, bool _atk_normal, bool _atk_skl) const {
    return IsCorrectDmg(eSkl_Eff::C_Dmg_Absorb, _btl, *this, _atk_normal, _atk_skl);
}

// Healing

int Chr_Root::Calc_HpHeal_Val(const BattleRules& _btl, const Chr_Root& _user, Chr_Root& _tgt, int _power,
                              eStsUP _sts_power, int _sts_power_val, bool _psv_need) {
    const auto sts = static_cast<float>(_user.Sts_GetSklVal(_btl, _sts_power, _user.m_is_aly, true, true));
    // Two per cent parts: power 20 of 1000 max HP gives 200, and a stat share of 50 on 300 adds
    // 150, so 350 in total.
    const float val = static_cast<float>(_power) * static_cast<float>(_tgt.Sts_HP_GetMax()) / 100 +
                      static_cast<float>(_sts_power_val) * sts / 100;
    return Calc_HpHeal_Val(_tgt, val, _psv_need);
}

int Chr_Root::Calc_HpHeal_Val(Chr_Root& _tgt, float _val, bool _psv_need) {
    // The mark is left before the heal block is tested, so a blocked heal of 0 leaves it too.
    if (!_psv_need) _tgt.Psv_Set_HpHeal();
    return _tgt.Buf_Enable(eBuf::Bad_Heal_Block) ? 0 : TruncToInt(_val);
}

void Chr_Root::Calc_HpHeal(BattleRules& _btl, int _val, int _proc_order) {
    // Keeps the full amount, even if the clamp below lets less of it through.
    m_recive_heal = _val;
    m_hp_prev = m_hp;
    m_hp = static_cast<int>(std::clamp<int64_t>(int64_t{m_hp} + _val, 0, std::max(Sts_HP_GetMax(), 0)));
    _btl.ViewCtrl_Add_HpUI(m_is_aly, m_chr_p, _val, _proc_order, false, false, false, false);
}

// Returns the amount asked for, not the amount gained: 90 of 100 SP plus 30 ends at 100 and still
// returns 30.
int Chr_Root::Calc_SpHeal(int _val, bool _is_turn_end, bool _need_psv) {
    m_sp_prev = m_sp;
    m_sp = static_cast<int>(std::clamp<int64_t>(int64_t{m_sp} + _val, 0, m_sp_max));
    if (!_is_turn_end && _need_psv) Psv_Set_SpHeal();
    return _val;
}

// Revival and death

int Chr_Root::Calc_Revival(BattleRules& _btl, int _rate, int _proc_order) {
    if (m_is_alive || m_is_summon) return 0;
    const int hp = std::min(Sts_HP_GetMax(), TruncToInt(Rate(Sts_HP_GetMax(), _rate)));
    // A rate too small for a whole point doesn't revive: 1 per cent of 50 HP is cut to 0, and the
    // character stays dead with its state unchanged.
    if (hp < 1) return hp;
    m_recive_heal = hp;
    m_hp_prev = m_hp;
    m_hp = hp;
    m_is_alive = true;
    // For enemies, m_first_dead being false means the death has been counted. Revival takes it
    // back and sets the flag again, so the next death counts anew.
    if (!m_is_aly && !m_first_dead) {
        m_first_dead = true;
        _btl.RemoveEnyDeadCnt(m_self_id);
    }
    _btl.ViewCtrl_Add_HpUI(m_is_aly, m_chr_p, _rate, _proc_order, false, false, true, false);
    _btl.ViewCtrl_Add_Revival(m_is_aly, m_chr_p, _rate, _proc_order);
    Psv_Set_Revival();
    return hp;
}

int Chr_Root::Calc_Revival_Buf(BattleRules& _btl, int _proc_order) {
    return Calc_Revival(_btl, m_buf_val_revival, _proc_order);
}

// The counterpart of Calc_Revival for summoned characters, which that method refuses. Returns 0 if
// the character is alive or isn't a summon, otherwise its new HP.
int Chr_Root::Calc_Summon(BattleRules& _btl, int _hp_rate, bool _skip_view, int _proc_order) {
    if (m_is_alive || !m_is_summon) return 0;
    m_is_alive = true;
    m_hp_prev = m_hp;
    m_hp = m_recive_heal = std::min(Sts_HP_GetMax(), TruncToInt(Rate(_hp_rate, Sts_HP_GetMax())));
    m_is_summon_first = false;
    if (!_skip_view) {
        _btl.ViewCtrl_Add_HpUI(m_is_aly, m_chr_p, m_hp, 0, false, false, false, false);
        _btl.ViewCtrl_Add_Revival(m_is_aly, m_chr_p, m_hp, _proc_order);
    }
    return m_hp;
}

bool Chr_Root::Calc_Death(const BattleRules& _btl, const Chr_Root& _user, const Chr_Root& _tgt) {
    const int user_pow = _user.GetBtlPower();
    const int tgt_pow = _tgt.GetBtlPower();
    int chance = 100;
    if (tgt_pow > 0) {
        // Equal power gives 50, double power gives 100. A weaker user is halved once more: 50
        // against 100 gives 25, then 12.
        chance = TruncToInt(static_cast<float>(user_pow) / static_cast<float>(tgt_pow) * 50);
        if (user_pow < tgt_pow) chance /= 2;
    }
    if (Roll100() >= chance) return false;
    const int rst = _tgt.Sts_GetFlg(_btl, eFlgSts::Rst_Death);
    // Resistance gets a roll of its own after the chance has succeeded; below 1 there is no roll.
    return rst < 1 || Roll100() >= rst;
}

// Carries out a death that Calc_Dmg has marked. The flags are cleared first, so a second call
// returns false and the death isn't processed twice.
bool Chr_Root::Check_Dead(BattleRules& _btl) {
    if (!m_is_over_kill || !m_is_alive) return false;
    m_is_alive = m_is_over_kill = m_is_react = false;
    // Something may have healed it since the blow.
    m_hp = 0;
    Psv_Dead_Set(ePsv_TempDead::None, eElem::None);
    if (!m_is_aly && m_first_dead) {
        m_first_dead = false;
        _btl.AddEnyDeadCnt(m_self_id);
    }
    Buf_ReleaseAll();
    _btl.PsvFlg_SklTurnProc(m_is_aly, m_chr_p, std::numeric_limits<int>::max());
    // The passive check is queued, not run here. The stored function keeps this object and _btl by
    // reference, so both must outlive the list entry.
    _btl.Psv_Add_ProcList([this, &_btl] { return _btl.Psv_Check(ePsv_Tim::Dead, GetTurnCnt(), *this, false); });
    _btl.ViewCtrl_Add_ChrDmg(m_is_aly, m_chr_p, 0, true);
    _btl.ViewCtrl_Add_HpUI(m_is_aly, m_chr_p, 0, 0, false, false, false, true);
    return true;
}

// Check_Dead calls Psv_Dead_Set again with None, while the killer fields keep what is stored here.
void Chr_Root::SetupAtDead(ePsv_TempDead _type, eElem _elem, bool _killer_aly, int _killer_p) {
    Psv_Dead_Set(_type, _elem);
    m_killer_aly = _killer_aly;
    m_killer_p = _killer_p;
}

// Stores side and position instead of a pointer, so nothing can dangle.
void Chr_Root::SetSelfAtkTgt(const Chr_Root& _tgt) {
    m_self_atk_tgt_enable = true;
    m_self_atk_tgt_aly = _tgt.m_is_aly;
    m_self_atk_tgt_p = _tgt.m_chr_p;
}

// Takes the character out without the steps of Check_Dead: no dead count, no queued passive check
// and no view.
void Chr_Root::Vanish() {
    m_hp = 0;
    m_is_alive = m_is_over_kill = m_is_react = false;
    Buf_ReleaseAll();
}
