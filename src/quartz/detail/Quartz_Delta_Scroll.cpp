/*
 * Turns the levels of a quartz into list entries, which SetCell hands to the row nodes.
 */
#include "quartz/detail/Quartz_Delta_Scroll.h"

#include "masterdata/LoadDataManager.h"
#include "quartz/detail/Quartz_Delta_LV_Node.h"

COMPONENT(Quartz_Delta_Scroll)

void Quartz_Delta_Scroll::Register(int _id, int _level) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const int last = load_m.Quartz_GetItemGrow(_id) < 0 ? 1 : load_m.Quartz_GetMaxLevel(_id);
    std::vector<int> levels;
    // Level 1 gets no row. A quartz without growth has a last level of 1, so its list stays empty.
    for (int level = 2; level <= last; ++level) levels.push_back(level);
    m_level = _level;
    Rebuild(levels, _id);
}

void Quartz_Delta_Scroll::SetCell(Object& _cell, sListEntry _entry, int) {
    _cell.Get<Quartz_Delta_LV_Node>()->Setup(_entry.m_group, _entry.m_index, m_level);
}
