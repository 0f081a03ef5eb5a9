/*
 * Chooses the action of the combatant whose turn it is in auto battle and leaves it in the m_auto_
 * fields. Auto_Calc tries a scripted action first, then the table's fixed actions, then skill
 * types in order of urgency, and ends with a normal attack. For a type, Auto_IsWanted judges the
 * situation, and Auto_Use picks a skill and its target and stores them through Auto_Decide.
 * m_auto_tgt_p is also an input: it must hold the attack target before Dispel, Jam or attack
 * skills are considered.
 */
#include <algorithm>
#include <cstdint>

#include "battle/rules/BattleRules.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"
#include "battle/rules/eBtl_AI_Ext.h"
#include "battle/rules/eSkl_Range_Ext.h"

namespace {

constexpr float PERCENT = 100;
/// A combatant at or below this HP rate is worth healing: no level heals earlier.
constexpr float HEAL_RATE = eBtl_AI_Ext::GetPercent(eBtl_AI::Heal, 3) / PERCENT;

// Compared with the result of GetActFixType, so the numbers must stay as they are.
enum eActFix { FIX_ATTACK = 0, FIX_GUARD = 1, FIX_SKL = 2 };

}  // namespace

void BattleRules::Auto_Calc(bool _is_second, bool _fix_reset) {
    Chr_Root& user = GetChr(m_act_order.m_is_aly, m_act_order.m_chr_p);
    m_auto_second_proc = _is_second;
    // Cleared on the first run only, so a second run can still see what the first one selected.
    if (!_is_second) user.m_skl_first_auto_sel = -1;
    // If a scripted skill finds no target, the script stays set and the choice goes on as usual.
    if (user.IsActFix() && Auto_FixSetup(user)) {
        if (_fix_reset) user.ResetActFix();
        return;
    }
    if (Auto_ActFix(user)) return;

    const bool can_revive =
        Auto_IsWanted(user, eSkl_Type::Revival) && user.Skl_SpecTypeHas(*this, eSkl_Type::Revival, true);
    // Fails if an ally is short of SP, because Auto_GetSklTgt then returns -1.
    if (can_revive && Auto_Use(user, eSkl_Type::Revival, -1)) return;
    const bool can_heal = user.Skl_SpecTypeHas(*this, eSkl_Type::Heal, false);
    // A combatant that only lacks the SP to revive attacks until it has enough.
    if (can_revive && !can_heal) return Auto_UseNormal(user);
    if (can_heal && Auto_IsWanted(user, eSkl_Type::Heal) && Auto_Use(user, eSkl_Type::Heal, -1)) return;
    for (const eSkl_Type type : {eSkl_Type::Cure, eSkl_Type::Assist}) {
        if (Auto_Try(user, type)) return;
    }
    // Dispel and Jam act on this target, and Auto_IsWanted looks at its buffs, so it is chosen
    // before them.
    m_auto_tgt_p = Auto_GetAtkTgt(user, !user.m_is_aly);
    for (const eSkl_Type type : {eSkl_Type::Dispel, eSkl_Type::Jam}) {
        if (Auto_Try(user, type)) return;
    }
    // A failed Auto_Use changes no decision field, so the normal attack still gets the target
    // chosen above.
    if (!Auto_Use(user, eSkl_Type::ATK, -1)) Auto_Decide(eAct::Attack, user.m_skl_id_normal, -1, m_auto_tgt_p);
}

void BattleRules::Auto_Decide(eAct _act, int _skl_id, int _skl_grp, int _tgt_p) {
    m_auto_act = _act;
    m_auto_atk_normal = _act == eAct::Attack;
    m_auto_skl_id = _skl_id;
    m_auto_skl_grp = _skl_grp;
    m_auto_tgt_p = _tgt_p;
}

void BattleRules::Auto_UseNormal(Chr_Root& _user) {
    Auto_Decide(eAct::Attack, _user.m_skl_id_normal, -1, Auto_GetAtkTgt(_user, !_user.m_is_aly));
}

// The situation is judged first, so Assist and Jam use up a roll even if the combatant has no such
// skill.
bool BattleRules::Auto_Try(Chr_Root& _user, eSkl_Type _type) {
    return Auto_IsWanted(_user, _type) && _user.Skl_SpecTypeHas(*this, _type, false) && Auto_Use(_user, _type, -1);
}

/// Returns true if the situation calls for skills of a type.
bool BattleRules::Auto_IsWanted(const Chr_Root& _user, eSkl_Type _type) const {
    const auto any = [&](auto is_match) {
        return std::ranges::any_of(GetSide(_user.m_is_aly), [&](const auto& chr) { return is_match(*chr); });
    };
    const auto percent = [&](eAI_Type type) { return eBtl_AI_Ext::GetPercent(type, Auto_GetLevel(_user, type)); };
    switch (_type) {
        case eSkl_Type::Revival:
            return any([&](const Chr_Root& chr) { return !chr.m_is_alive && !chr.m_is_summon && !chr.IsSame(_user); });
        case eSkl_Type::Heal: {
            const float limit = static_cast<float>(percent(eAI_Type::Heal)) / PERCENT;
            // A limit of 0 switches healing off for that level. With 50 percent the limit is 0.5,
            // and a living member at a rate of 0.4 calls for a heal.
            return limit > 0 &&
                   any([&](const Chr_Root& chr) { return chr.m_is_alive && chr.Sts_HP_GetRate() <= limit; });
        }
        case eSkl_Type::Cure:
            return any([](const Chr_Root& chr) { return chr.Buf_MinusEnable(true, true, false); });
        case eSkl_Type::Assist:
            return RollRate(percent(eAI_Type::Assist));
        case eSkl_Type::Dispel:
            // The slot is checked first because GetChr needs a valid one.
            return IsSlot(!_user.m_is_aly, m_auto_tgt_p) &&
                   GetChr(!_user.m_is_aly, m_auto_tgt_p).Buf_PlusEnable(true, true);
        case eSkl_Type::Jam:
            return RollRate(percent(eAI_Type::Jamming));
        default:
            return true;
    }
}

/// Chooses a skill of a type, unless one is given, and its target.
bool BattleRules::Auto_Use(Chr_Root& _user, eSkl_Type _type, int _skl_id) {
    const bool is_given = _skl_id >= 0;
    if (!is_given) _skl_id = _user.Skl_GetUsableSklID(*this, _type, m_auto_second_proc);
    // The normal skill is turned down here so that Auto_Calc records it as an Attack and not as a
    // Skl.
    if (_skl_id < 0 || (_type == eSkl_Type::ATK && _skl_id == _user.m_skl_id_normal)) return false;
    const int tgt_p = Auto_GetSklTgt(_user, _type, _skl_id);
    if (tgt_p < 0) return false;
    // A group is asked for only if the skill was chosen here. A given skill gets -1.
    Auto_Decide(eAct::Skl, _skl_id, is_given ? -1 : _user.Skl_GetUsableSklGrp(), tgt_p);
    return true;
}

/// Returns the slot that a skill is best used on, or -1 if nobody needs it.
int BattleRules::Auto_GetSklTgt(const Chr_Root& _user, eSkl_Type _type, int _skl_id) const {
    const auto slot = [](const Chr_Root* chr) { return chr ? chr->m_chr_p : -1; };
    const auto is_any = [](const Chr_Root&) { return true; };
    const auto power = [](const Chr_Root& chr) { return chr.GetBtlPower(); };
    const bool is_aly = _user.m_is_aly;
    if (_type == eSkl_Type::Revival) {
        if (is_aly && _user.m_sp < Data().Skl_GetSP(_skl_id)) return -1;
        const auto is_dead = [&](const Chr_Root& chr) {
            return !chr.m_is_alive && !chr.m_is_summon && !chr.IsSame(_user);
        };
        return slot(PickBest(is_aly, is_dead, power));
    }
    if (_type == eSkl_Type::Cure) {
        return slot(
            PickBest(is_aly, is_any, [](const Chr_Root& chr) { return chr.Buf_GetCntMinus(true, true, false); }));
    }
    if (eSkl_Range_Ext::IsTgtSelf(Data().Skl_GetRange(_skl_id))) return _user.m_chr_p;
    if (_type == eSkl_Type::Heal) {
        // HEAL_RATE may be wider than the limit that called for the heal. That does no harm, since
        // the lowest rate scores highest once negated: 0.2 gives -0.2, above -0.5.
        const auto is_hurt = [](const Chr_Root& chr) { return chr.m_is_alive && chr.Sts_HP_GetRate() <= HEAL_RATE; };
        return slot(PickBest(is_aly, is_hurt, [](const Chr_Root& chr) { return -chr.Sts_HP_GetRate(); }));
    }
    return _type == eSkl_Type::Assist ? slot(PickBest(is_aly, is_any, power)) : m_auto_tgt_p;
}

/// Sets up an action that a script has fixed. Returns false if it is not possible now.
bool BattleRules::Auto_FixSetup(Chr_Root& _user) {
    switch (_user.GetActFixType()) {
        case FIX_ATTACK:
            Auto_UseNormal(_user);
            return true;
        case FIX_GUARD:
            Auto_Decide(eAct::Guard, -1, -1, m_auto_tgt_p);
            return true;
        case FIX_SKL: {
            const int skl_id = _user.GetActFixID();
            const eSkl_Type type = Data().Skl_GetType(skl_id);
            const bool is_own_side = type == eSkl_Type::Heal || type == eSkl_Type::Revival || type == eSkl_Type::Cure ||
                                     type == eSkl_Type::Assist;
            // Has to come before Auto_GetSklTgt, which returns m_auto_tgt_p for these types unless
            // the skill targets the user itself.
            if (!is_own_side) m_auto_tgt_p = Auto_GetAtkTgt(_user, !_user.m_is_aly);
            // Can fail if nobody needs the skill, and Auto_Calc then chooses freely.
            if (is_own_side) return Auto_Use(_user, type, skl_id);
            Auto_Decide(eAct::Skl, skl_id, -1, Auto_GetSklTgt(_user, type, skl_id));
            return true;
        }
        default:
            return true;
    }
}

/// Tries the table's fixed actions for a character or enemy. The first one that applies is used.
bool BattleRules::Auto_ActFix(Chr_Root& _user) {
    constexpr int ENY_ACT_LEN = 3;
    const int id = _user.m_self_id;
    if (!_user.m_is_aly) {
        for (int k = 0; k < ENY_ACT_LEN; ++k) {
            if (Auto_ActFix(_user, Data().Eny_GetActSklID(id, k), Data().Eny_GetActFlgID(id, k),
                            Data().Eny_GetActTgt(id, k))) {
                return true;
            }
        }
        return false;
    }
    // An ally's rows have no fixed number; a negative row ends the list.
    for (int k = 0;; ++k) {
        const int row = Data().ActChr_GetArrP_FromFirst(id, k);
        if (row < 0) return false;
        if (Auto_ActFix(_user, Data().ActChr_GetSklID(row), Data().ActChr_GetFlgID(row), Data().ActChr_GetTgt(row))) {
            return true;
        }
    }
}

bool BattleRules::Auto_ActFix(Chr_Root& _user, int _skl_id, int _flg_id, eTgt _tgt) {
    if (_skl_id < 0 || _flg_id < 0 || (_user.m_is_aly && !_user.Skl_IsHas(_skl_id))) return false;
    if (Skl_IsCanUse(*this, _user, _skl_id, -1) != eSkl_Cant::None) return false;
    if (!CalcTgt_IsActFlg(eTgt_List::Act_Flg, _flg_id, _user, _skl_id)) return false;
    // The target is taken from the front of this list, so entries from an earlier attempt must be
    // gone.
    CalcTgt_Reset(eTgt_List::Act_Proc);
    if (!CalcTgt_Add(eTgt_List::Act_Proc, 0, _tgt, eTgt_SklTgt::All, _user, _skl_id)) return false;
    Auto_Decide(eAct::Skl, _skl_id, -1, CalcTgt_Get(eTgt_List::Act_Proc, 0).front().m_p);
    return true;
}

/// Returns the level of auto battle. A party that is clearly winning holds back.
int BattleRules::Auto_GetLevel(const Chr_Root& _user, eAI_Type _type) const {
    // Only allies hold back. With enemies at 300 of 1000 HP the rate 0.3 takes off 1, and a power
    // of 500 against 2000 gives 0.25 and takes off 2, so level 3 becomes 0.
    int level = _user.GetAutoAI(_type);
    if (_user.m_is_aly) {
        // Totals of the other side
        int64_t hp = 0, hp_max = 0, power = 0, own_power = 0;
        for (const auto& chr : GetSide(false)) {
            if (!chr->IsAliveCntContain()) continue;
            hp += chr->m_hp;
            hp_max += chr->m_hp_max;
            if (chr->m_is_alive) power += chr->GetBtlPower();
        }
        for (const auto& chr : GetSide(true)) {
            if (chr->m_is_alive) own_power += chr->GetBtlPower();
        }
        // Falls back to 1, which lowers nothing, if either total is 0.
        const auto ratio = [](int64_t a, int64_t b) {
            return a > 0 && b > 0 ? static_cast<float>(a) / static_cast<float>(b) : 1;
        };
        const float hp_rate = ratio(hp, hp_max), power_rate = ratio(power, own_power);
        level -= hp_rate <= 0.2f ? 2 : hp_rate <= 0.4f ? 1 : 0;
        level -= power_rate <= 0.35f ? 2 : power_rate <= 0.7f ? 1 : 0;
    }
    return level;
}

int BattleRules::Auto_GetAtkTgt(const Chr_Root& _user, bool _tgt_aly) {
    // A target set for the party comes before any rating. Once it is gone it is cleared, and later
    // calls choose by rating again.
    if (_user.m_is_aly && !_tgt_aly && m_cmd_auto_tgt_p != -1) {
        if (IsSlot(false, m_cmd_auto_tgt_p) && IsChrAlive(false, m_cmd_auto_tgt_p)) return m_cmd_auto_tgt_p;
        m_cmd_auto_tgt_p = -1;
    }
    struct sRated {
        int m_rating, m_p;
    };
    std::vector<sRated> found;
    for (const auto& chr : GetSide(_tgt_aly)) {
        if (chr->m_is_alive) found.push_back({chr->GetAutoTgtRatingVal(_user.m_elem), chr->m_chr_p});
    }
    if (found.empty()) return 0;
    // Best rating first; equal ratings keep the order of the side.
    std::ranges::stable_sort(found, std::greater(), &sRated::m_rating);
    const float even = 100 / static_cast<float>(found.size());
    const int level = _user.GetAutoAI(eAI_Type::Atk);
    for (const sRated& tgt : found) {
        // Each target gets an even share plus a bonus for its rating: with 4 targets, level 2 and
        // rating 5, that is 25 + 2 * 5 * 3 = 55. If every roll fails, the best rated one is taken.
        if (RollRate(TruncToInt(even + static_cast<float>(level * tgt.m_rating) * 3.0f))) return tgt.m_p;
    }
    return found.front().m_p;
}
