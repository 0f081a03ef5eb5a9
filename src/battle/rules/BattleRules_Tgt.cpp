/*
 * Builds and filters the lists of combatants that a battle effect acts on. CalcTgt_Add picks one
 * of three helpers by the range its target kind falls in, and these append to a sub-list of
 * m_tgt_list through TgtAppend or copy another list over it. CalcTgt_IsFlg and CalcTgt_ProcPrev
 * then thin the sub-list by condition or by chance. A second store, m_tgt_skl_temp, holds skill
 * targets per user, with index 0 for the main ones; it must be filled through CalcTgt_Skl_Add
 * before the kinds that start from skill targets can find any.
 */
#include <algorithm>

#include "battle/rules/BattleRules.h"
#include "battle/rules/Roll.h"
#include "battle/rules/ePsv_Flg_Ext.h"
#include "battle/rules/eSkl_Range_Ext.h"
#include "battle/rules/eTgtList_Ext.h"
#include "battle/rules/eTgt_Ext.h"
#include "masterdata/LoadDataManager.h"

namespace {

// The list must not be empty, as there would be no element to refer to. The result points into the
// list, so it must not outlive it.
template <class T>
const T& PickRandom(const std::vector<T>& list) {
    return list[Random::Int(0, static_cast<int>(list.size()))];
}

bool Contains(const BattleRules::TgtSub& sub, const cTgt_Temp& tgt) { return std::ranges::count(sub, tgt) > 0; }

}  // namespace

void BattleRules::CalcTgt_Initialize() {
    m_tgt_list = {};
    m_tgt_skl_temp = {};
}

void BattleRules::CalcTgt_Reset(eTgt_List _type) { m_tgt_list[static_cast<int>(_type)] = {}; }

// Filling a list

void BattleRules::TgtAppend(TgtSub& _sub, const Chr_Root& _tgt, const Chr_Root* _user, bool skip_dead) const {
    // A full list or a repeated target is dropped silently, so callers can append without checking
    // first.
    const cTgt_Temp tgt{_tgt.m_chr_p, _tgt.m_is_aly};
    if (_sub.size() >= TGT_TEMP_LEN || Contains(_sub, tgt)) return;
    // Despite its name, skip_dead set to true lets dead combatants in. With false, a dead one
    // still gets in if no user is given or if it is the user itself.
    if (_tgt.m_is_alive || skip_dead || !_user || _user->IsSame(_tgt)) _sub.push_back(tgt);
}

void BattleRules::TgtAppend(TgtSub& _sub, bool _tgt_aly, int _tgt_p, const Chr_Root* _user) const {
    // The slot is tested before GetChr because callers pass computed slots, such as -1 for the
    // lower neighbour of slot 0.
    if (IsSlot(_tgt_aly, _tgt_p)) TgtAppend(_sub, GetChr(_tgt_aly, _tgt_p), _user, false);
}

BattleRules::TgtSub BattleRules::TgtCandidates(const Chr_Root& _user, eTgt_SklTgt _skl_tgt) const {
    using enum eBtl_SklTgt;
    // The comparisons here rely on the enum order, with Main first and Sub_Alive last. A value
    // outside that range yields no candidates.
    if (_skl_tgt < Main || _skl_tgt > Sub_Alive) return {};
    const bool is_main = _skl_tgt != Sub && _skl_tgt != Sub_Alive;
    const bool is_sub = _skl_tgt != Main && _skl_tgt != Main_Alive;
    const bool only_alive = _skl_tgt == Main_Alive || _skl_tgt == All_Alive || _skl_tgt == Sub_Alive;
    TgtSub found;
    // Index 0 holds the main targets and the higher ones the sub targets. Main visits just 0, Sub
    // starts at 1, and All runs from 0 to TGT_SKL_SUB_LEN - 1.
    for (int p = is_main ? 0 : 1; p < (is_sub ? TGT_SKL_SUB_LEN : 1); ++p) {
        for (const cTgt_Temp& tgt : m_tgt_skl_temp[_user.GetHolderP()][p]) {
            if (only_alive && !IsChrAlive(tgt.m_aly, tgt.m_p)) continue;
            // One combatant can stand in several of the lists, so duplicates are removed here;
            // otherwise it would have a better chance in a random draw.
            if (found.size() < TGT_TEMP_LEN && !Contains(found, tgt)) found.push_back(tgt);
        }
    }
    return found;
}

/// Adds targets for the kinds that start from the targets of the user's skill.
void BattleRules::TgtAdd_SklTgt(TgtSub& _sub, eTgt _e, eTgt_SklTgt _skl_tgt, const Chr_Root& _user) const {
    const TgtSub found = TgtCandidates(_user, _skl_tgt);
    if (_e >= eTgt::Tgt_Rnd) {
        // The number of draws comes from the distance to Tgt_Rnd: the kind itself gives 1, a kind
        // three places later gives 4. Draws may hit the same target twice and TgtAppend drops the
        // repeat, so fewer targets than draws can result.
        const int cnt = static_cast<int>(_e) - static_cast<int>(eTgt::Tgt_Rnd) + 1;
        for (int k = 0; k < cnt && !found.empty(); ++k) {
            const cTgt_Temp& tgt = PickRandom(found);
            TgtAppend(_sub, tgt.m_aly, tgt.m_p, &_user);
        }
        return;
    }
    for (const cTgt_Temp& tgt : found) {
        // Tgt adds just the target, Tgt_Adjacent just the slots beside it, and the kinds between
        // Tgt and Tgt_Rnd other than Tgt_Adjacent add both. Neighbours are passed without a user,
        // so dead ones are accepted too.
        if (_e != eTgt::Tgt_Adjacent) TgtAppend(_sub, tgt.m_aly, tgt.m_p, &_user);
        if (_e == eTgt::Tgt) continue;
        TgtAppend(_sub, tgt.m_aly, tgt.m_p + 1, nullptr);
        TgtAppend(_sub, tgt.m_aly, tgt.m_p - 1, nullptr);
    }
}

/// Adds targets for the kinds that search one side.
void BattleRules::TgtAdd_Side(TgtSub& _sub, eTgt _e, const Chr_Root& _user) const {
    // Kinds ordered before Eny search the user's own side, the rest the opposite one. For an enemy
    // user, an Eny kind therefore searches the allies.
    const bool is_aly = _e < eTgt::Eny ? _user.m_is_aly : !_user.m_is_aly;
    const auto add_if = [&](auto filter, bool skip_dead) {
        for (const auto& chr : GetSide(is_aly)) {
            if (filter(*chr)) TgtAppend(_sub, *chr, &_user, skip_dead);
        }
    };
    const auto add_best = [&](int cnt, auto key) {
        // Picks are remembered apart from _sub, which may hold earlier targets or refuse new ones.
        // Without this the second round would find the same combatant again. With one living
        // candidate and cnt 2, the second round finds nobody and stops.
        TgtSub taken;
        for (int k = 0; k < cnt; ++k) {
            const auto is_free = [&](const Chr_Root& chr) {
                return chr.m_is_alive && !Contains(taken, {chr.m_chr_p, chr.m_is_aly});
            };
            const Chr_Root* best = PickBest(is_aly, is_free, key);
            if (!best) return;
            taken.push_back({best->m_chr_p, best->m_is_aly});
            TgtAppend(_sub, *best, &_user, false);
        }
    };
    // Makes one draw among the living who pass the filter. If the drawn one is already in the
    // list, nothing is added and no new draw follows.
    const auto add_random = [&](auto filter) {
        std::vector<const Chr_Root*> found;
        for (const auto& chr : GetSide(is_aly)) {
            if (chr->m_is_alive && filter(*chr)) found.push_back(chr.get());
        }
        if (!found.empty()) TgtAppend(_sub, *PickRandom(found), &_user, false);
    };
    const auto is_any = [](const Chr_Root&) { return true; };
    const auto is_alive = [](const Chr_Root& chr) { return chr.m_is_alive; };
    // Dead summons do not count as dead targets.
    const auto is_dead = [](const Chr_Root& chr) { return !chr.m_is_alive && !chr.m_is_summon; };
    const auto is_other = [&](const Chr_Root& chr) { return chr.m_is_alive && !chr.IsSame(_user); };
    const auto hp = [](const Chr_Root& chr) { return chr.Sts_HP_GetRate(); };
    // The sign is turned so that the lowest HP rate becomes the best key: rates 0.3 and 0.8 become
    // -0.3 and -0.8, and -0.3 is the greater.
    const auto wounds = [](const Chr_Root& chr) { return -chr.Sts_HP_GetRate(); };
    const auto power = [](const Chr_Root& chr) { return chr.GetBtlPower(); };
    switch (_e) {
        case eTgt::Aly:
        case eTgt::Aly_All:
        case eTgt::Eny:
        case eTgt::Eny_All:
            // The filter accepts everyone, but TgtAppend still refuses the dead, except a dead
            // user on its own side.
            return add_if(is_any, false);
        case eTgt::Aly_Alive:
        case eTgt::Aly_Alive_All:
        case eTgt::Eny_Alive:
        case eTgt::Eny_Alive_All:
            return add_if(is_alive, false);
        case eTgt::Aly_Dead:
        case eTgt::Aly_Dead_All:
        case eTgt::Eny_Dead:
        case eTgt::Eny_Dead_All:
            // The second argument must be true here, or TgtAppend would refuse the dead combatants
            // just found.
            return add_if(is_dead, true);
        case eTgt::Aly_Self_Other:
            return add_if(is_other, false);
        case eTgt::Aly_HP_Min:
        case eTgt::Eny_HP_Min:
            return add_best(1, wounds);
        case eTgt::Aly_HP_Min_2:
        case eTgt::Eny_HP_Min_2:
            return add_best(2, wounds);
        case eTgt::Eny_HP_Max:
            return add_best(1, hp);
        case eTgt::Aly_BtlPow_Max:
        case eTgt::Eny_BtlPow_Max:
            return add_best(1, power);
        case eTgt::Aly_Rnd:
        case eTgt::Eny_Rnd:
            return add_random(is_any);
        case eTgt::Aly_Rnd_SelfOther:
            return add_random(is_other);
        default:
            return;
    }
}

/// Adds targets for the kinds that name single combatants or another list.
void BattleRules::TgtAdd_Named(eTgt_List _type, int _p, eTgt _e, Chr_Root& _user, int _auto_id) {
    TgtSub& sub = TgtOf(_type, _p);
    switch (_e) {
        case eTgt::FixTgt: {
            if (eTgtList_Ext::IsSkipFixTgt(_type)) return;
            const int entry = _p + 1;
            // The bits are read before the reset because the loop below needs them. Lists that
            // skip fixed targets return earlier and leave the entry untouched.
            const uint32_t slots = _user.GetActFixTgtP(entry);
            _user.ResetActFixTgt(entry);
            for (int slot = 0; slot < ENY_MAX; ++slot) {
                // Bit n stands for slot n, so a value of 5 names slots 0 and 2.
                if ((slots >> slot & 1) != 0) TgtAppend(sub, _user.GetActFixTgtAly(entry), slot, &_user);
            }
            return;
        }
        case eTgt::Flg:
        case eTgt::Flg_One:
            if (eTgtList_Ext::IsSkipFlgTgt(_type)) return;
            // Replaces whatever the sub-list held with the same sub-list of the source type, which
            // must have been filled earlier. Since sub is a reference, the next line sees the
            // copied targets.
            CalcTgt_Copy(_type, _p, eTgtList_Ext::GetP_Flg(_type), _p);
            if (_e == eTgt::Flg_One && !sub.empty()) sub = {PickRandom(sub)};
            return;
        case eTgt::Self:
            return TgtAppend(sub, _user, &_user, false);
        case eTgt::Self_Killer:
            // Applies to a dead user. The killer must still be alive, unless the user killed
            // itself.
            if (!_user.m_is_alive) TgtAppend(sub, _user.m_killer_aly, _user.m_killer_p, &_user);
            return;
        case eTgt::Self_AtkTgt:
            if (_user.m_self_atk_tgt_enable) {
                TgtAppend(sub, _user.m_self_atk_tgt_aly, _user.m_self_atk_tgt_p, &_user);
            }
            return;
        case eTgt::Eff_1:
            // Later sub-lists take over sub-list 0 of the source type, so that one has to be
            // filled first. For _p 0 nothing changes.
            if (_p > 0) CalcTgt_Copy(_type, _p, eTgtList_Ext::GetP_Eff_1(_type), 0);
            return;
        case eTgt::AutoRating: {
            if (_auto_id < 0) return;
            const eSkl_Range range = LoadDataManager::Instance()->Skl_GetRange(_auto_id);
            // The range is relative to the user: an ally with an enemy range gives false, the
            // enemy side, while an enemy with the same range gives true, the ally side.
            const bool tgt_aly = _user.m_is_aly != eSkl_Range_Ext::IsTgtEny(range);
            return TgtAppend(sub, tgt_aly, Auto_GetAtkTgt(_user, tgt_aly), &_user);
        }
        case eTgt::Chr_1:
        case eTgt::Chr_2:
        case eTgt::Chr_3:
        case eTgt::Chr_4: {
            // The offset from Chr_1 is the wanted m_self_id, so Chr_1 looks for 0. The search
            // covers the allies whichever side the user is on.
            const int id = static_cast<int>(_e) - static_cast<int>(eTgt::Chr_1);
            const auto is_wanted = [id](const auto& chr) { return chr->m_is_alive && chr->m_self_id == id; };
            const auto found = std::ranges::find_if(m_alys, is_wanted);
            if (found != m_alys.end()) TgtAppend(sub, **found, &_user, false);
            return;
        }
        default:
            return;
    }
}

// Dispatches by enum ranges, so moving a kind within eTgt can send it to another helper. The
// result tells whether the sub-list holds anyone, including targets from earlier calls, not
// whether this call added one.
bool BattleRules::CalcTgt_Add(eTgt_List _type, int _p, eTgt _e, eTgt_SklTgt _skl_tgt, Chr_Root& _user, int _auto_id) {
    TgtSub& sub = TgtOf(_type, _p);
    if (_e >= eTgt::Tgt && _e <= eTgt::Tgt_Rnd_4) {
        TgtAdd_SklTgt(sub, _e, _skl_tgt, _user);
    } else if (_e >= eTgt::Aly && _e <= eTgt::Eny_BtlPow_Max) {
        TgtAdd_Side(sub, _e, _user);
    } else {
        TgtAdd_Named(_type, _p, _e, _user, _auto_id);
    }
    return !sub.empty();
}

void BattleRules::CalcTgt_Copy(eTgt_List _d_p0, int _d_p1, eTgt_List _cpy_p0, int _cpy_p1) {
    TgtOf(_d_p0, _d_p1) = CalcTgt_Get(_cpy_p0, _cpy_p1);
}

// Filtering

bool BattleRules::CalcTgt_IsFlg(eTgt_List _type, int _p, eTgt _e, ePsv_Flg _flg, int _flg_val, int _psv_slot_p,
                                const Chr_Root& _user) {
    TgtSub& sub = TgtOf(_type, _p);
    const int holder = _user.GetHolderP();
    const auto fails = [&](const cTgt_Temp& tgt) {
        return !ePsv_Flg_Ext::IsFlg(_flg, GetChr(tgt.m_aly, tgt.m_p), _flg_val, holder, _psv_slot_p, *this,
                                    _user.m_is_aly, _user.m_chr_p);
    };
    // An all-equal kind is all or nothing: if one of three targets fails, the list is emptied. For
    // other kinds the two that pass remain.
    if (!eTgt_Ext::IsAllEqual(_e)) {
        std::erase_if(sub, fails);
    } else if (std::ranges::any_of(sub, fails)) {
        sub.clear();
    }
    // The reset comes after the filter, so it reaches just the targets that passed.
    if (eTgtList_Ext::IsFlgReset(_type)) {
        for (const cTgt_Temp& tgt : sub) {
            ePsv_Flg_Ext::Reset(_flg, GetChr(tgt.m_aly, tgt.m_p), _flg_val, holder, _psv_slot_p);
        }
    }
    return !sub.empty();
}

bool BattleRules::CalcTgt_IsFlg(eTgt_List _type, int _p, eTgt _e, eTgt_SklTgt _skl_tgt, ePsv_Flg _flg, int _flg_val,
                                int _psv_slot_p, Chr_Root& _user, int _auto_id) {
    // Leftovers from an earlier use would otherwise be tested along with the new targets.
    TgtOf(_type, _p).clear();
    return CalcTgt_Add(_type, _p, _e, _skl_tgt, _user, _auto_id) &&
           CalcTgt_IsFlg(_type, _p, _e, _flg, _flg_val, _psv_slot_p, _user);
}

bool BattleRules::CalcTgt_IsActFlg(eTgt_List _type, int _flg_id, Chr_Root& _user, int _skl_id) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    return CalcTgt_IsFlg(_type, 0, data.ActFlg_GetTgt(_flg_id), eTgt_SklTgt::All, data.ActFlg_GetFlg(_flg_id),
                         data.ActFlg_GetFlgVal(_flg_id), Chr_Root::PSV_SLOT_SKL, _user, _skl_id);
}

bool BattleRules::CalcTgt_ProcPrev(eTgt_List _type, int _p, int _rate) {
    TgtSub& sub = TgtOf(_type, _p);
    // Each target gets its own roll, so some may drop out while others stay.
    std::erase_if(sub, [_rate](const cTgt_Temp&) { return !RollRate(_rate); });
    return !sub.empty();
}

// The targets of a combatant's skill

void BattleRules::CalcTgt_Skl_Reset(bool _user_aly, int _user_p) {
    m_tgt_skl_temp[Chr_Root::HolderP(_user_aly, _user_p)] = {};
}

void BattleRules::CalcTgt_Skl_Add(bool _user_aly, int _user_p, bool _tgt_aly, int _tgt_p, int _p) {
    // _p is 0 for main targets and 1 or more for sub targets. Neither life nor slot is checked
    // here; that happens when the list is read for targeting.
    TgtSub& sub = m_tgt_skl_temp[Chr_Root::HolderP(_user_aly, _user_p)][_p];
    const cTgt_Temp tgt{_tgt_p, _tgt_aly};
    if (sub.size() < TGT_SKL_TEMP_LEN && !Contains(sub, tgt)) sub.push_back(tgt);
}

void BattleRules::CalcTgt_Skl_Add(eTgt_List _type, int _p, bool _user_aly, int _user_p) {
    for (const cTgt_Temp& tgt : CalcTgt_Get(_type, _p)) {
        // The shift by one keeps index 0 for the main targets, so _p + 1 must stay below
        // TGT_SKL_SUB_LEN.
        CalcTgt_Skl_Add(_user_aly, _user_p, tgt.m_aly, tgt.m_p, _p + 1);
    }
}

int BattleRules::CalcTgt_Skl_GetCnt(bool _user_aly, int _user_p, int _p) const {
    return static_cast<int>(m_tgt_skl_temp[Chr_Root::HolderP(_user_aly, _user_p)][_p].size());
}

int BattleRules::TgtSel_GetRndTgt(bool _tgt_aly, bool _dead_only) const {
    std::vector<int> found;
    for (const auto& chr : GetSide(_tgt_aly)) {
        if (_dead_only ? !chr->m_is_alive && !chr->m_is_summon : chr->m_is_alive) found.push_back(chr->m_chr_p);
    }
    // With nobody suitable the result is 0, the same value as a real pick of slot 0.
    return found.empty() ? 0 : PickRandom(found);
}
