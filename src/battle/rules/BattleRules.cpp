/*
 * Builds the two sides of a battle and answers questions about who stands or has fallen. Creation
 * fixes the slot numbers by which the other methods find a combatant.
 */
#include "battle/rules/BattleRules.h"

#include <algorithm>

#include "battle/rules/Chr_Aly.h"
#include "battle/rules/Chr_Eny.h"
#include "masterdata/LoadDataManager.h"

BattleRules::BattleRules() = default;
BattleRules::~BattleRules() = default;

// A refused id takes no slot, so the allies stay numbered from 0 without gaps.
void BattleRules::Aly_Create(std::span<const int> _chr_ids) {
    m_alys.clear();
    for (const int id : _chr_ids) {
        if (GetChrCnt(true) == ALY_MAX) return;
        if (!LoadDataManager::Instance()->Chr_IsCanEntryBattle(id)) continue;
        m_alys.push_back(std::make_unique<Chr_Aly>(true, GetChrCnt(true), id));
    }
}

// Slots close up, but the place in the encounter is passed along: {-1, 7, -1, 9, -1} gives slots 0
// and 1 with places 1 and 3.
void BattleRules::Eny_Create(const std::array<int, ENY_MAX>& _eny_ids) {
    m_enys.clear();
    m_dead_eny_ids.clear();
    for (int encnt_p = 0; encnt_p < ENY_MAX; ++encnt_p) {
        const int id = _eny_ids[encnt_p];
        if (id >= 0) m_enys.push_back(std::make_unique<Chr_Eny>(false, GetChrCnt(false), id, _eny_ids, encnt_p));
    }
}

// The unchecked cast relies on `Aly_Create` filling this side; `_p` must be a valid slot.
Chr_Aly& BattleRules::GetAly(int _p) const { return static_cast<Chr_Aly&>(*m_alys[_p]); }
Chr_Eny& BattleRules::GetEny(int _p) const { return static_cast<Chr_Eny&>(*m_enys[_p]); }

int BattleRules::GetChrAliveCnt(bool _is_aly) const {
    return static_cast<int>(std::ranges::count_if(GetSide(_is_aly), [](const auto& chr) { return chr->m_is_alive; }));
}

int BattleRules::GetChrDeadCnt(bool _is_aly, bool _skip_summon) const {
    return static_cast<int>(std::ranges::count_if(GetSide(_is_aly), [&](const auto& chr) {
        return !chr->m_is_alive && (!chr->m_is_summon || (!_skip_summon && !chr->m_is_summon_first));
    }));
}

// Drops just the earliest entry, so a second fallen enemy with the same id stays listed.
void BattleRules::RemoveEnyDeadCnt(int _id) {
    auto found = std::ranges::find(m_dead_eny_ids, _id);
    if (found != m_dead_eny_ids.end()) m_dead_eny_ids.erase(found);
}
