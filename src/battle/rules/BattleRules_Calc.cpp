/*
 * Works out what damage, healing, revival and instant death do to a combatant, and registers the
 * numbers that the scene shows for them. CalcSkl_Dmg lets HitOf gather what its hits have in
 * common, rolls the hits one by one, applies their sum in a single step and then lets
 * CalcSkl_Drain heal the user. Healing of HP goes the same way: values per hit for the display,
 * one sum for the target. Kills and targets hit are noted in members along the way, where
 * SpecialPow, KillCnt and later effects of the action read them, so the order of effects changes
 * results.
 */
#include <algorithm>
#include <cstdint>
#include <cstdlib>

#include "app/base/ConstantName.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"

namespace {

using eItemEff = Util_Game::eItemEff;
using eSkl_Eff = Util_Game::eSkl_Eff;
using eElem = Util_Game::eElem;

constexpr int64_t DMG_MAX = 99'999'999;  // so that an action's damage fits into an int

// The effects for critical hits are numbered in a row from EFF_CR_NORMAL, with the element's enum
// value as the offset. An element outside Ground to Wind gets the normal one.
int CrEffID(eElem elem) {
    return ConstantName::EFF_CR_NORMAL + (elem >= eElem::Ground && elem <= eElem::Wind ? static_cast<int>(elem) : 0);
}

// Both parameters are 64 bits wide, so a large damage times its rate cannot overflow an int before
// the division. Percent(30, 250) gives 75, and the arguments may be swapped.
int Percent(int64_t val, int64_t rate) { return TruncToInt(static_cast<float>(val * rate) / 100); }

/// Returns true for effects that cannot be dodged, whatever the skill says.
bool IsAlwaysSure(eSkl_Eff e) {
    return e == eSkl_Eff::B_Dmg_Rate || e == eSkl_Eff::B_Dmg_Fix || e == eSkl_Eff::B_Dmg_Fix_HP;
}

// One hit as it will be displayed. The value may be the marker MISS_DMG, so it must not be added
// up unchecked.
struct sHitVal {
    int m_val;
    bool m_is_cr;
};

}  // namespace

// Stores one entry per hit on a position, duplicates included, since Skl_Get_SameTgtHit counts
// them. Positions repeat on both sides, hence the two lists. Once SKL_SAME_TGT_HIT_LEN entries are
// held, further ones are dropped and the count stops growing.
void BattleRules::Skl_Add_SameTgtHit(const Chr_Root& _chr) {
    std::vector<int>& hits = _chr.m_is_aly ? m_skl_same_tgt_hit_aly : m_skl_same_tgt_hit_eny;
    if (hits.size() < SKL_SAME_TGT_HIT_LEN) hits.push_back(_chr.m_chr_p);
}

int BattleRules::Skl_Get_SameTgtHit(const Chr_Root& _chr) const {
    return static_cast<int>(
        std::ranges::count(_chr.m_is_aly ? m_skl_same_tgt_hit_aly : m_skl_same_tgt_hit_eny, _chr.m_chr_p));
}

void BattleRules::RegisterNum(const Chr_Root& _tgt, int _val, eViewCtrl_Num _e, const sCalc& _calc, int _proc_order,
                              int _digit, bool _is_cr, int _eff_id) {
    // MISS_DMG is a marker and not an amount: it becomes the number 0 of the kind Miss, so callers
    // can pass the value of a hit on without testing it.
    const bool is_miss = _val == MISS_DMG;
    ViewCtrl_Num_Register(_tgt.m_is_aly, _tgt.m_chr_p, is_miss ? 0 : _val, is_miss ? eViewCtrl_Num::Miss : _e,
                          _calc.m_eff_entry_id, _digit, _is_cr, _calc.m_add_delay, _eff_id, _proc_order);
}

/// Records a kill for passives and for later effects of the action.
void BattleRules::SetKill(Chr_Root& _user, Chr_Root& _tgt, eElem _elem, int _type, bool _is_skl) {
    // A combatant that kills itself is recorded as Self, which keeps such a death apart from one
    // by another's attack.
    _tgt.SetupAtDead(_user.IsSame(_tgt) ? ePsv_TempDead::Self : ePsv_TempDead::Atk, _elem, _user.m_is_aly,
                     _user.m_chr_p);
    _user.Psv_Set_KillTgt(_tgt.m_chr_p, _type);
    _user.Psv_Set_KillCnt();
    // Kills by passives stay out of this counter; they are found only in the user's own one.
    // KillCnt picks between the two.
    if (_is_skl) ++m_skl_kill_cnt;
}

// Damage

/// Returns the power of an effect that depends on the situation, or `_pow` for any other.
int BattleRules::SpecialPow(const Chr_Root& _user, const Chr_Root& _tgt, const sCalc& _calc, int _pow,
                            int _dmg_sum) const {
    switch (_calc.m_eff) {
        case eSkl_Eff::B_Dmg_Buf:
            // With m_pow_1 50, m_pow_3 10 and three buffs of the kind m_pow_2 on the target, the
            // power is 80.
            return _calc.m_pow_1 + _calc.m_pow_3 * _tgt.Buf_GetCnt(_calc.m_pow_2);
        case eSkl_Eff::B_Dmg_HPLine: {
            // The target loses its HP only after the last hit, so later hits judge the HP that
            // would be left after the damage summed up so far.
            const float rate =
                _dmg_sum == 0 ? _tgt.Sts_HP_GetRate() : _tgt.Sts_HP_GetRate_Virtual(_tgt.m_hp - _dmg_sum);
            const float line = static_cast<float>(std::abs(_calc.m_pow_2)) / 100;
            // The sign of m_pow_2 chooses the direction: -30 gives the bonus at 30 percent HP or
            // less, 30 gives it at 30 percent or more.
            return (_calc.m_pow_2 < 0 ? rate <= line : rate >= line) ? _calc.m_pow_1 + _calc.m_pow_3 : _pow;
        }
        case eSkl_Eff::B_Dmg_SameTgt:
            // CalcSkl_Dmg notes the target only after its hits are rolled, so this counts earlier
            // blows alone. With 100 and 20, the third blow on one target has a power of 140.
            return _calc.m_is_psv ? _pow : _calc.m_pow_1 + _calc.m_pow_2 * Skl_Get_SameTgtHit(_tgt);
        case eSkl_Eff::B_Dmg_Tgt_Cnt_Rate: {
            const int cnt = _user.Act_GetTgtLen();
            // The bonus is shared out among the action's targets: 90 adds 30 for each of three.
            // The test keeps an action without targets from dividing by zero.
            return _calc.m_pow_1 + _calc.m_pow_3 + (cnt > 0 ? _calc.m_pow_2 / cnt : 0);
        }
        default:
            return _pow;
    }
}

/// Returns the values that all hits of a damaging effect share.
Chr_Root::sHit BattleRules::HitOf(Chr_Root& _user, Chr_Root& _tgt, const sCalc& _calc) {
    const int id = _calc.m_id;
    // Passives and negative ids have no skill data to look up, so each query of the skill's data
    // below depends on this flag.
    const bool is_skl = !_calc.m_is_psv && id >= 0;
    const bool is_main_skl = is_skl && _calc.m_skl_main;
    const bool is_sure_bonus =
        !_calc.m_is_psv && _user.Sts_Get_SklEff(_user.Act_GetSklGroup(), eItemEff::Skl_Absolute_Hit, 0) > 0;

    Chr_Root::sHit hit;
    // At most one of these two is set, and neither for a passive. CalcSkl_Dmg hands both to the
    // target's checks for disabled and absorbed damage.
    hit.m_atk_normal = is_skl && _user.Act_IsAtkNormal();
    hit.m_atk_skl = is_skl && !hit.m_atk_normal;
    hit.m_psv_atk = is_skl && Data().Skl_GetType(id) == eSkl_Type::ATK;
    hit.m_skl_eff = _calc.m_eff;
    hit.m_pent = is_main_skl ? Data().Skl_IsPent(id, _user, _tgt, _user.GetHolderP(), Chr_Root::PSV_SLOT_SKL, *this,
                                                 _user.m_is_aly, _user.m_chr_p)
                             : _calc.m_eff == eSkl_Eff::B_Dmg_Pent;
    hit.m_sts_pow = _calc.m_sts_pow;
    hit.m_sts_pow_val = _calc.m_sts_pow_val;
    hit.m_elem = _calc.m_elem;
    hit.m_add_cr = is_main_skl ? Data().Skl_GetCR(id) : 0;
    hit.m_down_disable = _calc.m_eff != eSkl_Eff::B_Dmg_Debuf_Disable;
    // Any one of the three is enough to rule out a dodge: the user's bonus, the skill's data or
    // the kind of effect.
    hit.m_skip_dodge = is_sure_bonus || (is_skl && Data().Skl_IsDodgeDisable(id)) || IsAlwaysSure(_calc.m_eff);
    // Only the main part of a skill uses the hit rate from its data. Added effects, passives and
    // users with the sure hit bonus get 100.
    hit.m_hit_rate = is_main_skl && !is_sure_bonus ? Data().Skl_GetHitRate(id) : 100;
    return hit;
}

/// Heals the user by its share of the damage that it dealt.
void BattleRules::CalcSkl_Drain(Chr_Root& _user, int _dmg, const sCalc& _calc) {
    // Two shares add up here: the one from the user's items and, for B_Dmg_Blood, the effect's own
    // m_pow_2.
    const int drain =
        _user.Sts_GetItemVal(eItemEff::Blood, -1) + (_calc.m_eff == eSkl_Eff::B_Dmg_Blood ? _calc.m_pow_2 : 0);
    if (!_user.m_is_alive || drain < 1) return;
    // The heal takes an order number of its own, one after that of the damage it comes from.
    ++m_turn_proc_order;
    const int heal = Percent(drain, std::max(_dmg, 0));  // an attack that healed its target takes nothing back
    _user.Calc_HpHeal(*this, heal, m_turn_proc_order);
    RegisterNum(_user, heal, eViewCtrl_Num::HP_Heal, _calc, m_turn_proc_order);
}

// Returns true if at least one hit landed and the damage was carried out. `_all_miss` tells about
// the rolls alone, and it keeps its old value if the target was already dead.
bool BattleRules::CalcSkl_Dmg(Chr_Root& _user, Chr_Root& _tgt, bool& _all_miss, const sCalc& _calc) {
    if (!_tgt.m_is_alive) return false;
    const bool is_skl = !_calc.m_is_psv && _calc.m_id >= 0;
    const bool is_each_hit = is_skl && _calc.m_skl_main && Data().Skl_IsAddEffHit(_calc.m_id);
    const Chr_Root::sHit base = HitOf(_user, _tgt, _calc);

    const bool is_disabled = _tgt.IsDisableDmg(*this, base.m_atk_normal, base.m_atk_skl);
    // Only the main part of a skill strikes several times; an added effect or a passive strikes
    // once.
    const int hit_cnt = _calc.m_skl_main ? _calc.m_hit_cnt : 1;
    std::vector<sHitVal> vals;
    int pow = _calc.m_pow_1;
    int64_t sum = 0;
    bool is_landed = false, any_cr = false, any_miss = false, is_good_elem = false;
    for (int i = 0; i < hit_cnt; ++i) {
        // The first hit fixes the power for all, unless the skill's data ask for a new calculation
        // at each hit.
        if (i == 0 || is_each_hit) pow = SpecialPow(_user, _tgt, _calc, pow, static_cast<int>(sum));
        // Each hit starts from a fresh copy, because Calc_Dmg_Val reports the critical hit and the
        // good element in this struct.
        Chr_Root::sHit hit = base;
        hit.m_pow = pow;
        int val = Chr_Root::Calc_Dmg_Val(*this, _user, _tgt, hit);
        if (val == MISS_DMG) {
            any_miss = true;
        } else {
            // A target that takes no damage has still been hit: the value 0 is shown, and the
            // attack does not count as a miss.
            if (is_disabled) val = 0;
            sum += val;
            is_landed = true;
        }
        any_cr |= hit.m_is_cr;
        is_good_elem |= hit.m_is_good_elem;
        // Hits beyond CALC_VAL_LEN get no number on the screen, but their damage is already in the
        // sum.
        if (vals.size() < CALC_VAL_LEN) vals.push_back({val, hit.m_is_cr});
    }
    _all_miss = !is_landed;
    // The sum is kept in 64 bits and limited only here, so many strong hits cannot overflow on the
    // way. It may be negative, if the target is healed by the element, for example.
    const int dmg = static_cast<int>(std::clamp<int64_t>(sum, -DMG_MAX, DMG_MAX));

    if (!_calc.m_is_psv) Skl_Add_SameTgtHit(_tgt);
    // A damage below 0 heals already.
    if (dmg >= 0 && _tgt.IsAbsorbDmg(*this, base.m_atk_normal, base.m_atk_skl)) {
        _tgt.Calc_HpHeal(*this, dmg, m_turn_proc_order);
        for (size_t i = 0; i < vals.size(); ++i) {
            RegisterNum(_tgt, vals[i].m_val, eViewCtrl_Num::HP_Heal, _calc, m_turn_proc_order, static_cast<int>(i));
        }
    } else if (_calc.m_eff == eSkl_Eff::B_Dmg && _calc.m_pow_1 == 0) {
        // A plain damage effect without power only finds out whether it hits. It leaves the HP
        // alone, shows no number and drains nothing, and the caller reads the outcome from
        // `_all_miss`.
        return false;
    } else {
        // This also runs when every hit missed, then with damage 0 and any_miss set.
        const bool is_kill = _tgt.Calc_Dmg(*this, &_user, dmg, any_cr, any_miss, false, m_turn_proc_order);
        for (size_t i = 0; i < vals.size(); ++i) {
            const sHitVal& hit = vals[i];
            RegisterNum(_tgt, hit.m_val, eViewCtrl_Num::Dmg, _calc, m_turn_proc_order, static_cast<int>(i), hit.m_is_cr,
                        hit.m_is_cr ? CrEffID(_calc.m_elem) : -1);
            // The record is about single hits and not their sum, and only allies can set it.
            if (_user.m_is_aly && hit.m_val != MISS_DMG) SaveDataManager::Instance()->Achv_UpdateMaxDmg(hit.m_val);
        }
        if (is_kill) {
            // The critical hit and the good element may come from different hits of the attack;
            // together they also set the combined flag.
            const int type = (any_cr ? KILL_TYPE_CR : 0) | (is_good_elem ? KILL_TYPE_ELEM : 0) |
                             (any_cr && is_good_elem ? KILL_TYPE_CR_ELEM : 0);
            SetKill(_user, _tgt, _calc.m_elem, type, is_skl);
        }
    }

    if (is_landed) CalcSkl_Drain(_user, dmg, _calc);
    return is_landed;
}

// Healing

bool BattleRules::CalcSkl_Heal_HP(Chr_Root& _user, Chr_Root& _tgt, const sCalc& _calc) {
    if (!_tgt.m_is_alive) return false;
    int pow = _calc.m_pow_1;
    int fixed = 0;
    const bool is_fixed = _calc.m_eff == eSkl_Eff::B_HP_Heal_Dmg || _calc.m_eff == eSkl_Eff::B_HP_Heal_LostHP;
    if (_calc.m_eff == eSkl_Eff::B_HP_Heal_Dmg) {
        const int dmg = _user.m_skl_main_dmg;
        // With m_pow_2 at 1 the targets share the healing: 900 damage at 50 percent gives 150 to
        // each of three. Otherwise each of them gets 450.
        fixed = Percent(pow, _calc.m_pow_2 == 1 ? dmg / std::max(_calc.m_tgt_len, 1) : dmg);
    } else if (_calc.m_eff == eSkl_Eff::B_HP_Heal_LostHP) {
        // The user first pays this share of its current HP, and the target is healed by the price.
        // The payment has no attacker, and if it kills the user, the death counts as its own
        // doing.
        fixed = Percent(pow, _user.m_hp);
        const bool is_kill = _user.Calc_Dmg(*this, nullptr, fixed, false, false, true, _calc.m_proc_order);
        RegisterNum(_user, _user.m_recive_dmg, eViewCtrl_Num::Dmg, {}, 0);
        if (is_kill) _user.SetupAtDead(ePsv_TempDead::Self, eElem::None, _user.m_is_aly, _user.m_chr_p);
    } else if (_calc.m_eff == eSkl_Eff::B_HP_Heal_AlyDead) {
        pow += _calc.m_pow_2 * GetChrDeadCnt(_user, false);
    }

    // The bonus belongs to the one who is healed, not to the healer, and a passive's healing goes
    // without it.
    const int bonus = _calc.m_is_psv ? 0 : _tgt.Sts_GetItemVal(eItemEff::Heal_Plus, -1);
    const int hit_cnt = _calc.m_skl_main ? _calc.m_hit_cnt : 1;
    std::vector<int> vals;
    float sum = 0;
    for (int i = 0; i < hit_cnt; ++i) {
        float c = 0;
        if (is_fixed) {
            // Heal exactly what was dealt or paid, without bonuses.
            c = static_cast<float>(Chr_Root::Calc_HpHeal_Val(_tgt, static_cast<float>(fixed), _calc.m_is_psv));
        } else {
            const int val = Chr_Root::Calc_HpHeal_Val(*this, _user, _tgt, pow, _calc.m_sts_pow, _calc.m_sts_pow_val,
                                                      _calc.m_is_psv);
            // With a bonus of 20, a value of 150 becomes 180. The result stays a float until the
            // sum is complete, so the rounded numbers on the screen need not add up exactly to the
            // HP healed.
            c = static_cast<float>(val) + static_cast<float>(Percent(bonus, val));
            if (_user.m_elem == _calc.m_elem) c = c * Data().Const_Get_Value(eConstant::Elem_Match) / 100;
        }
        if (vals.size() < CALC_VAL_LEN) vals.push_back(TruncToInt(c));
        sum += c;
    }
    _tgt.Calc_HpHeal(*this, TruncToInt(sum), _calc.m_proc_order);
    for (size_t i = 0; i < vals.size(); ++i) {
        RegisterNum(_tgt, vals[i], eViewCtrl_Num::HP_Heal, _calc, _calc.m_proc_order, static_cast<int>(i));
    }
    return true;
}

// Changes the SP of either side, but returns true only for an ally, since nothing is displayed for
// an enemy. The amount may be negative.
bool BattleRules::CalcSkl_Heal_SP(Chr_Root& _user, Chr_Root& _tgt, const sCalc& _calc) {
    if (!_tgt.m_is_alive) return false;
    int val = _calc.m_pow_1;
    switch (_calc.m_eff) {
        case eSkl_Eff::B_SP_Heal:
            // The upper bound of Random::Int is exclusive, hence the + 1: 10 and 15 draw from 10
            // to 15. If m_pow_2 is not above m_pow_1, the amount is fixed.
            if (val < _calc.m_pow_2) val = Random::Int(val, _calc.m_pow_2 + 1);
            break;
        case eSkl_Eff::B_SP_Heal_Alive:
            val += _calc.m_pow_2 * GetChrAliveCnt(_tgt);
            break;
        case eSkl_Eff::B_SP_Heal_Buf:
            // CalcSkl_SubProc_Buf leaves this count behind, so the buff effect has to run before
            // this one.
            val += _calc.m_pow_2 * m_skl_buf_success_cnt;
            break;
        case eSkl_Eff::B_SP_Heal_KillCnt:
            val += _calc.m_pow_2 * KillCnt(_user, _calc.m_is_psv);
            break;
        default:
            break;
    }
    _tgt.Calc_SpHeal(val, false, val >= 0);
    if (!_tgt.m_is_aly) return false;
    ViewCtrl_Add_SpUI(_tgt.m_chr_p, _calc.m_proc_order, val, true);
    RegisterNum(_tgt, val, eViewCtrl_Num::SP_Heal, _calc, _calc.m_proc_order);
    return true;
}

// A passive reads the counter that the user keeps for it, a skill the kills that SetKill has
// counted.
int BattleRules::KillCnt(const Chr_Root& _user, bool _is_psv) const {
    return _is_psv ? _user.Psv_Get_KillCnt(_user.GetHolderP(), Chr_Root::PSV_SLOT_SKL) : m_skl_kill_cnt;
}

// Revival and death

bool BattleRules::CalcSkl_Revival(Chr_Root& _tgt, const sCalc& _calc) {
    // Unlike the other effects, this one does not turn away a fallen target. A result of 0 or less
    // means that nobody was revived, and no number appears.
    const int val = _tgt.Calc_Revival(*this, _calc.m_pow_1, _calc.m_proc_order);
    if (val <= 0) return false;
    RegisterNum(_tgt, val, eViewCtrl_Num::HP_Heal, _calc, _calc.m_proc_order);
    return true;
}

// Deals the target's maximum HP as damage. A death that is resisted still passes through Calc_Dmg
// with 0 and shows a 0. The return value says whether the death took hold; only is_kill tells
// whether the target fell, and only then is a kill recorded.
bool BattleRules::CalcSkl_Death(Chr_Root& _user, Chr_Root& _tgt, bool _skip_rst, const sCalc& _calc) {
    if (!_tgt.m_is_alive) return false;
    _tgt.SetSelfAtkTgt(_user);
    const bool is_death = Chr_Root::Calc_Death(*this, _user, _tgt) || _skip_rst;
    const int dmg = is_death ? _tgt.Sts_HP_GetMax() : 0;
    const bool is_kill = _tgt.Calc_Dmg(*this, &_user, dmg, false, false, false, _calc.m_proc_order);
    RegisterNum(_tgt, dmg, eViewCtrl_Num::Dmg, _calc, 0);
    if (is_kill) SetKill(_user, _tgt, eElem::None, 0, !_calc.m_is_psv && _calc.m_id >= 0);
    return is_death;
}
