/*
 * Holds a combatant's base values and works out from them the values in force. Sts_SetDef stores
 * the base values, and the getters apply lasting flags and active buffs anew on each call, so no
 * stored result has to be refreshed when a buff ends. Attack, defence and speed go through Scaled,
 * which works in per cent, while split, dodge and critical rate add points. Skill values, target
 * rating and the resistance rolls of the action counter build on these getters.
 */
#include <algorithm>
#include <cstdint>

#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Root.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"

namespace {

using eBuf = Util_Game::eBuf;
using eFlgSts = Util_Game::eSkl_Eff_FlgSts;
using eConstant = LoadDataManager::eConstant;

// Upper limit of m_hp_break in per cent of m_hp_max: 1000 HP allow a break of 700.
constexpr int HP_BREAK_MAX_RATE = 70;

/// What changes a status in per cent, besides its own lasting flags.
struct sScale {
    eFlgSts m_sts;
    bool m_at_df;  ///< flags on attack and defence together count too
    eBuf m_up, m_down;
    eConstant m_up_rate, m_down_rate;
};

constexpr sScale ATTACK = {
    eFlgSts::AT, true, eBuf::Buf_Atk, eBuf::Debuf_Atk, eConstant::Buf_Atk_Up, eConstant::Buf_Atk_Down};
constexpr sScale DEFENCE = {
    eFlgSts::DF, true, eBuf::Buf_Def, eBuf::Debuf_Def, eConstant::Buf_Def_Up, eConstant::Buf_Def_Down};
constexpr sScale SPEED = {eFlgSts::Spd,           false, eBuf::Buf_Spd, eBuf::Debuf_Spd, eConstant::Buf_Spd_Up,
                          eConstant::Buf_Spd_Down};

// Each rate applies to the result so far, so rates compound: 100 with a flag of 10, an
// attack-and-defence flag of 10 and a buff of 20 goes 110, 121, 145.2 and returns 145. Fractions
// are dropped only at the end. True for `down` or `up` lets the debuff or buff count.
int Scaled(const BattleRules& btl, const Chr_Root& chr, const sScale& scale, int base, bool down, bool up) {
    auto r = static_cast<float>(base);
    auto add_flg = [&](eFlgSts sts) {
        const int rate = chr.Sts_GetFlg(btl, sts, down, up);
        if (rate != 0) r = r + r * static_cast<float>(rate) / 100;
    };
    add_flg(scale.m_sts);
    if (scale.m_at_df) add_flg(eFlgSts::AT_DF);
    if (up && chr.Buf_Enable(scale.m_up)) r = r + r * (Const(scale.m_up_rate) / 100);
    // Dividing by -100 turns a positive rate into a cut: 120 with a rate of 20 becomes 96.
    if (down && chr.Buf_Enable(scale.m_down)) r = r + r * (Const(scale.m_down_rate) / -100);
    return TruncToInt(r);
}

}  // namespace

void Chr_Root::Sts_SetDef(const std::function<int(eChr_Sts)>& _val) {
    m_hp = m_hp_max = m_hp_prev = _val(eChr_Sts::HP);
    m_hp_break = 0;
    m_at_def = _val(eChr_Sts::AT);
    m_df_def = _val(eChr_Sts::DF);
    m_spd_def = _val(eChr_Sts::Spd);
    m_split_def = _val(eChr_Sts::Split);
    m_dodge_def = _val(eChr_Sts::Dodge);
    m_cr_def = _val(eChr_Sts::CR);
    m_cr_at_def = _val(eChr_Sts::CR_AT);
    m_acter_proc_counter = 0;
    Sts_Acter_Spd_Set(static_cast<float>(m_spd_def));
}

// HP and SP

void Chr_Root::Sts_HP_SetBreak(int _val) {
    const int cap = TruncToInt(static_cast<float>(m_hp_max) * HP_BREAK_MAX_RATE / 100);
    // The inner max keeps the upper bound from falling below 0, as std::clamp is undefined when
    // its bounds are reversed.
    m_hp_break = std::clamp(_val, 0, std::max(cap, 0));
    // HP is only cut here; a smaller break later does not give it back.
    m_hp = std::min(m_hp, Sts_HP_GetMax());
}

float Chr_Root::Sts_HP_GetRate() const {
    const int max = Sts_HP_GetMax();
    return max > 0 ? static_cast<float>(m_hp) / static_cast<float>(max) : 0;
}

float Chr_Root::Sts_HP_GetRate_Virtual(int _hp) const {
    const int max = Sts_HP_GetMax();
    return max > 0 ? std::clamp(static_cast<float>(_hp) / static_cast<float>(max), 0.0f, 1.0f) : 0;
}

// The share of HP lost in whole per cent: a rate of 0.25 gives 75.
int Chr_Root::Sts_HP_GetRate_RateUpValue() const { return TruncToInt((1 - Sts_HP_GetRate()) * 100); }

void Chr_Root::Sts_SP_Add(int _val) {
    m_sp += _val;
    // Gains are not capped; the maximum rises with them, so 8 of 10 plus 5 becomes 13 of 13.
    m_sp_max = std::max(m_sp_max, m_sp);
}

void Chr_Root::Sts_SP_Lost(int _val) {
    m_sp_prev = m_sp;
    m_sp = std::clamp(m_sp - _val, 0, m_sp_max);
}

bool Chr_Root::Sts_SP_UseSklLost(int _skl_id, int _reduction) {
    const int cost = LoadDataManager::Instance()->Skl_GetSP(_skl_id) - _reduction;
    // A cost of 12 with a reduction of 3 needs 9 SP. If SP falls short, nothing changes and the
    // caller gets false.
    if (m_sp < cost) return false;
    Sts_SP_Lost(cost);
    return true;
}

// Effective values

int Chr_Root::Sts_GetFlg(const BattleRules& _btl, eSkl_Eff_FlgSts _sts, bool down_disable, bool up_disable) const {
    return _btl.PsvFlg_ExistsFlgSts(_sts, *this, down_disable, up_disable);
}

int Chr_Root::Sts_Atk_Get(const BattleRules& _btl, bool down_disable, bool up_disable, int add) const {
    // `add` joins the base before scaling, so the percentages act on it too. Passing true for
    // down_disable or up_disable makes Scaled count the debuff or buff.
    return Scaled(_btl, *this, ATTACK, add + m_at_def, down_disable, up_disable);
}

int Chr_Root::Sts_Df_Get(const BattleRules& _btl) const { return Scaled(_btl, *this, DEFENCE, m_df_def, true, true); }

int Chr_Root::Sts_Spd_Get(const BattleRules& _btl) const { return Scaled(_btl, *this, SPEED, m_spd_def, true, true); }

int Chr_Root::Sts_Split_Get(const BattleRules& _btl) const {
    return m_split_def + Sts_GetFlg(_btl, eSkl_Eff_FlgSts::Split);
}

int Chr_Root::Sts_Dodge_Get(const BattleRules& _btl) const {
    auto r = static_cast<float>(m_dodge_def + Sts_GetFlg(_btl, eSkl_Eff_FlgSts::Dodge));
    // Added as points, not per cent: 5 from the base, 10 from flags and 20 from the buff make 35.
    if (Buf_Enable(eBuf::Buf_Dodge)) r = r + Const(eConstant::Buf_Dodge_Up);
    return TruncToInt(r);
}

int Chr_Root::Sts_CR_Get(const BattleRules& _btl) const {
    auto r = static_cast<float>(m_cr_def + Sts_GetFlg(_btl, eSkl_Eff_FlgSts::CR));
    if (Buf_Enable(eBuf::Buf_Critical)) r = r + Const(eConstant::Buf_CR_Up);
    return TruncToInt(r);
}

int Chr_Root::Sts_CrAt_Get(const BattleRules& _btl) const {
    // A lasting flag doubles the base value; the skills are balanced for it.
    const int add = Sts_GetFlg(_btl, eSkl_Eff_FlgSts::CR_AT);
    // A base of 50 and a flag of 20 give 120; with a flag of 0 the result is 50.
    return add != 0 ? m_cr_at_def + add + m_cr_at_def : m_cr_at_def;
}

int Chr_Root::Sts_GetSklVal(const BattleRules& _btl, eStsUP _type, bool _user_aly, bool down_disable,
                            bool up_disable) const {
    switch (_type) {
        case eStsUP::Level:
            return m_is_aly ? SaveDataManager::Instance()->Chr_GetLv(m_self_id) : m_level;
        case eStsUP::HP_Max:
            return Sts_HP_GetMax();
        case eStsUP::HP:
            return m_hp;
        case eStsUP::HP_Rate:
            return TruncToInt(Sts_HP_GetRate() * 100);
        case eStsUP::HP_Down: {
            const int lost = 100 - std::clamp(TruncToInt(Sts_HP_GetRate() * 100), 0, 100);
            // At 25 per cent HP, `lost` is 75, so an attack of 200 gives 150. The product is
            // formed in 64 bits so that a large attack cannot overflow it. The caller's two
            // switches are not used here.
            return TruncToInt(static_cast<float>(int64_t{Sts_Atk_Get(_btl, true, true, 0)} * lost) / 100);
        }
        case eStsUP::AT:
            return Sts_Atk_Get(_btl, down_disable, up_disable, 0);
        case eStsUP::DF:
            return Sts_Df_Get(_btl);
        case eStsUP::Spd:
            return Sts_Spd_Get(_btl);
        case eStsUP::SP:
            return m_sp;
        case eStsUP::Btl:
            return GetBtlPower();
        case eStsUP::PT_Alive:
            return _btl.GetChrAliveCnt(_user_aly);
        case eStsUP::PT_Death:
            return _btl.GetChrDeadCnt(_user_aly, false);
    }
    return 0;
}

int Chr_Root::StsEff_ConvToSts(eSkl_Eff_FlgSts _sts) const {
    switch (_sts) {
        case eSkl_Eff_FlgSts::AT:
            return m_at_def;
        case eSkl_Eff_FlgSts::DF:
            return m_df_def;
        case eSkl_Eff_FlgSts::Spd:
            return m_spd_def;
        case eSkl_Eff_FlgSts::Split:
            return m_split_def;
        case eSkl_Eff_FlgSts::Dodge:
            return m_dodge_def;
        case eSkl_Eff_FlgSts::CR:
            return m_cr_def;
        case eSkl_Eff_FlgSts::CR_AT:
            return m_cr_at_def;
        default:
            return 0;
    }
}

// Works on base values, so buffs do not move it: HP 1000, attack 100, defence 50, speed 10 and a
// break of 100 give 2100.
int Chr_Root::GetBtlPower() const { return m_hp_max + 5 * m_at_def + 10 * m_df_def + 20 * m_spd_def - m_hp_break; }

int Chr_Root::GetAutoTgtRatingVal(eElem _atk_elem) const {
    constexpr int ASLEEP = -15;  // a sleeping target is left alone
    int rating = Buf_Enable(eBuf::Bad_Sleep) ? ASLEEP : 0;
    if (Util_Game::Elem_IsGood(_atk_elem, m_elem)) rating += 2;
    if (Buf_Enable(eBuf::Debuf_Def)) rating += 2;
    // The thresholds stack: HP at 30 per cent passes two of them and earns 2 points. All bonuses
    // together reach 7 at most, so a sleeping target ends at 0.
    for (const float rate : {0.6f, 0.4f, 0.2f}) {
        if (Sts_HP_GetRate() <= rate) ++rating;
    }
    return std::max(rating, 0);
}

// The action counter

float Chr_Root::Sts_Acter_Proc_Counter_Add(float _add) {
    return m_acter_proc_counter = std::max(m_acter_proc_counter + _add, 0.0f);
}

bool Chr_Root::Sts_Acter_Proc_Counter_Add(int _add, BattleRules& _btl, int _proc_order) {
    if (_add == 0) return true;
    // Only a reduction can be resisted, and a higher split value makes that likelier. This
    // overload leaves m_acter_proc_counter alone; the caller learns from the result whether the
    // change goes through.
    const bool is_resisted = _add < 0 && Roll100() < Sts_Split_Get(_btl);
    const auto view = is_resisted ? eBtl_ActView::Act_Counter_Resist : eBtl_ActView::Act_Counter;
    _btl.TurnView_Add_ActView(m_is_aly, m_chr_p, view, is_resisted ? 0 : _add, 0, 0, _proc_order);
    return !is_resisted;
}

// Returns the change needed to reach _val and stores nothing. From 80 to 30 that is -50, or 0 if
// the reduction is resisted.
float Chr_Root::Sts_Acter_Proc_Counter_Set(float _val, const BattleRules& _btl) const {
    if (_val < m_acter_proc_counter && Roll100() < Sts_Split_Get(_btl)) return 0;
    return _val - m_acter_proc_counter;
}

float Chr_Root::Sts_Acter_Plus_Minus_Add(float _add) {
    m_acter_plus_minus += _add;
    m_acter_proc_counter = std::max(m_acter_proc_counter, 0.0f);
    return m_acter_plus_minus;
}
