/*
 * Collects the skills of a character or a fighter and hands them to the list. Show keeps the full
 * records in m_skills and gives the base class only id and group, in the same order, because
 * SetCell finds a record again by its place.
 */
#include "menu/skill/SklScroll.h"

#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Aly.h"
#include "masterdata/LoadDataManager.h"
#include "menu/skill/SkillDelta.h"
#include "savedata/SaveDataManager.h"

COMPONENT(SklScroll)

namespace {

constexpr Util_Game::eItemEff SP_DOWN = Util_Game::eItemEff::Skl_Consume_SP_Down;

}  // namespace

void SklScroll::Register(int _chr_id) {
    LoadDataManager& load_m = *LoadDataManager::Instance();
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    std::vector<SklNode::sSkill> skills;
    // Drops negative ids, so a quartz with fewer than two skills leaves no gap.
    const auto add = [&](int id, int group) {
        if (id < 0) return;
        skills.push_back(
            {_chr_id, id, group, SkillDelta::GetBonus(SkillDelta::GetChrSkill(_chr_id, id, group), SP_DOWN, 0)});
    };
    const int level = save_m.Chr_GetLv(_chr_id);
    // The true of the first call starts the search, and the calls with false continue it.
    for (int p = load_m.ChrSkl_GetLearnedP(_chr_id, level, true); p >= 0;
         p = load_m.ChrSkl_GetLearnedP(_chr_id, level, false)) {
        add(load_m.ChrSkl_GetSklID(p), Chr_Aly::SKL_KIND_CHR);
    }
    int group = Chr_Aly::SKL_KIND_QUARTZ;
    for (const int quartz : save_m.Chr_Eqp_GetQuartzes(_chr_id, false, false)) {
        if (quartz >= 0) {
            add(load_m.Quartz_GetSkillID(quartz, 0), group);
            add(load_m.Quartz_GetSkillID(quartz, 1), group);
        }
        // Empty sockets count as well, since GetChrSkill works out the socket from the group. A
        // quartz in the third socket gets SKL_KIND_QUARTZ + 2 even if the second is empty.
        ++group;
    }
    Show(std::move(skills));
}

void SklScroll::Register(BattleRules& _btl, Chr_Aly& _aly) {
    const std::vector<int> ids = _aly.Skl_GetIDs(), groups = _aly.Skl_GetGroups();
    std::vector<SklNode::sSkill> skills;
    for (size_t i = 0; i < ids.size(); ++i) {
        skills.push_back({_aly.GetID(), ids[i], groups[i], _aly.Sts_Get_SklEff(groups[i], SP_DOWN, 0),
                          BattleRules::Skl_IsCanUse(_btl, _aly, ids[i], groups[i])});
    }
    Show(std::move(skills));
}

void SklScroll::Show(std::vector<SklNode::sSkill> _skills) {
    // Has to be in place before Rebuild, as the cells are filled from it.
    m_skills = std::move(_skills);
    std::vector<sListEntry> entries;
    for (const SklNode::sSkill& skill : m_skills) entries.push_back({skill.m_skl_id, skill.m_group});
    Rebuild(std::move(entries));
}

void SklScroll::SetCell(Object& _cell, sListEntry _entry, int _place) {
    _cell.Get<SklNode>()->Setup(_entry.m_index < 0 ? SklNode::sSkill() : m_skills[static_cast<size_t>(_place)]);
}
