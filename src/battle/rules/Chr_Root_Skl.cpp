/*
 * Decides which of the combatant's skills can be used now and looks up their slots in m_skls.
 * Skl_IsCanUse is the shared test: Skl_SpecTypeHas stops at the first skill that passes, while
 * Skl_GetUsableSklID gathers all that pass and lets Skl_Pick choose. The rest are lookups by slot
 * or skill id, where a slot's group may matter too.
 */
#include <algorithm>

#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Root.h"
#include "masterdata/LoadDataManager.h"

bool Chr_Root::Skl_IsCanUse(BattleRules& _btl, int _skl_id, int _grp, bool _skip_sp_check, bool _skip_rnd) {
    if (Skl_CantUse(_btl, _skl_id) || !Skl_IsCanUse_Tbl(_btl, _skl_id, _skip_rnd)) return false;
    // The SP reason alone can be waived by _skip_sp_check; any other reason still refuses the
    // skill.
    const eBtl_SklCant cant = BattleRules::Skl_IsCanUse(_btl, *this, _skl_id, _grp);
    return cant == eBtl_SklCant::None || (_skip_sp_check && cant == eBtl_SklCant::SP);
}

bool Chr_Root::Skl_CantUse_IsFlg(BattleRules& _btl, int _flg_id, int _skl_id) {
    // A flag id of 0 or less means no condition, so it does not block the skill.
    return _flg_id > 0 && _btl.CalcTgt_IsActFlg(eBtl_TgtList::Act_Cant, _flg_id, *this, _skl_id);
}

bool Chr_Root::Skl_IsCandidate(const sSklSlot& _skl, eSkl_Type _type) const {
    return LoadDataManager::Instance()->Skl_GetType(_skl.m_id) == _type && Skl_IsAutoAllowed(_skl.m_id);
}

bool Chr_Root::Skl_SpecTypeHas(BattleRules& _btl, eSkl_Type _type, bool _skip_sp_check) {
    return std::ranges::any_of(m_skls, [&](const sSklSlot& skl) {
        return Skl_IsCandidate(skl, _type) && Skl_IsCanUse(_btl, skl.m_id, skl.m_group, _skip_sp_check, true);
    });
}

int Chr_Root::Skl_GetUsableSklID(BattleRules& _btl, eSkl_Type _type, bool _is_second) {
    std::vector<int> usable;
    for (size_t p = 0; p < m_skls.size(); ++p) {
        const sSklSlot& skl = m_skls[p];
        // On the second pick, the skill chosen first is tested with _skip_rnd set; the others are
        // tested as usual.
        const bool is_repeat = _is_second && skl.m_id == m_skl_first_auto_sel;
        if (Skl_IsCandidate(skl, _type) && Skl_IsCanUse(_btl, skl.m_id, skl.m_group, false, is_repeat)) {
            usable.push_back(static_cast<int>(p));
        }
    }
    return Skl_Pick(_btl, usable, _type, _is_second);
}

int Chr_Root::Skl_GetGroup(int _p) const {
    return _p >= 0 && _p < static_cast<int>(m_skls.size()) ? m_skls[_p].m_group : -1;
}

// An enemy's skills have no group, so any group finds them.

int Chr_Root::Skl_GetUseCnt(int _skl_id, int _grp) const {
    for (const sSklSlot& skl : m_skls) {
        if (skl.m_id == _skl_id && (skl.m_group < 0 || skl.m_group == _grp)) return skl.m_use_cnt;
    }
    return 0;
}

void Chr_Root::Skl_AddUseCnt(int _skl_id, int _grp) {
    for (sSklSlot& skl : m_skls) {
        // There is no early exit, so every matching slot is counted, while Skl_GetUseCnt reads the
        // first.
        if (skl.m_id == _skl_id && (skl.m_group < 0 || skl.m_group == _grp)) ++skl.m_use_cnt;
    }
}

int Chr_Root::Skl_GetArrP(int _skl_id) const {
    // Groups are ignored: the first slot with the id wins, and Skl_GetQuestID inherits that
    // choice.
    auto found = std::ranges::find(m_skls, _skl_id, &sSklSlot::m_id);
    return found == m_skls.end() ? -1 : static_cast<int>(found - m_skls.begin());
}

std::vector<int> Chr_Root::Skl_GetIDs() const {
    std::vector<int> ids;
    for (const sSklSlot& skl : m_skls) ids.push_back(skl.m_id);
    return ids;
}

int Chr_Root::Skl_GetQuestID(int _skl_id) const {
    const int p = Skl_GetArrP(_skl_id);
    return p < 0 ? -1 : m_skls[p].m_quest_id;
}
