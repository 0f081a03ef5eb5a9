#pragma once

#include <vector>

#include "menu/common/EntryScroll.h"
#include "menu/skill/SklNode.h"

class BattleRules;
class Chr_Aly;

/// The list of a character's skills. An entry is a skill id with its group (Chr_Aly::SKL_KIND_...).
class SklScroll : public EntryScroll {
public:
    /// Lists what the character has learned and what its quartz grant.
    void Register(int _chr_id);
    /// Lists a fighter's skills; those that it can't use now are greyed.
    void Register(BattleRules& _btl, Chr_Aly& _aly);

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    void Show(std::vector<SklNode::sSkill> _skills);

    std::vector<SklNode::sSkill> m_skills;  // by place in the list
};
